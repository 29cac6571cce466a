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
	std::string words;  // over a place: in place of an entry, from its first frame on
	// Over a place: who waits there, higher than their own name; with nobody, what it is for.
	void ShowWaiting(const std::string& name);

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
	bool somebodyWaits_ = false;
	engine::Ref<engine::Label> name_;
	engine::Ref<OnlineCustomization> look_;

	BOOST_DESCRIBE_CLASS(NameTag, (engine::Component), (), (), (plate, entry, height, farthest))
};

}  // namespace game
