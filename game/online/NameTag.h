#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

class OnlineCustomization;

// Shows a player's name over their figure to all the others.
class NameTag : public engine::Component {
protected:
	void Started() override;
	void LateFrame() override;
	void Disabled() override;
	void Destroyed() override;

private:
	engine::Asset<engine::Template> plate;
	float height = 2.15f;  // metres
	float farthest = 45;   // metres from the view
	engine::Ref<engine::Label> name_;
	engine::Ref<OnlineCustomization> look_;

	BOOST_DESCRIBE_CLASS(NameTag, (engine::Component), (), (), (plate, height, farthest))
};

}  // namespace game
