#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Slider;
}

namespace game {

class PlayerControllor;

// Shows over the player's head how much breath is left, as long as it isn't all.
class Player_UI : public engine::Component {
protected:
	void Started() override;
	void LateFrame() override;
	void Disabled() override;
	void Destroyed() override;

private:
	engine::Asset<engine::Template> staminaSlider;
	float height_ = 2.2f;  // metres over the feet
	engine::Ref<engine::Slider> slider_;
	BOOST_DESCRIBE_CLASS(Player_UI, (engine::Component), (), (), (staminaSlider, height_))
};

}  // namespace game
