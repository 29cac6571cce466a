#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

class OnlineCustomization;

// Shows a player's name over their figure to all the others; or over a place what it is for.
class NameTag : public engine::Component {
public:
	// Over a place: another text, which may speak of {name}.
	void Say(const std::string& key, const std::string& name = "");
	const std::string& Entry() const { return entry; }

protected:
	void Started() override;
	void LateFrame() override;
	void Disabled() override;
	void Destroyed() override;

private:
	engine::Asset<engine::Template> plate;
	std::string entry;     // of "GameStrings", for a place
	float height = 2.15f;  // metres
	float farthest = 45;   // metres from the view
	engine::Ref<engine::Label> name_;
	engine::Ref<OnlineCustomization> look_;

	BOOST_DESCRIBE_CLASS(NameTag, (engine::Component), (), (), (plate, entry, height, farthest))
};

}  // namespace game
