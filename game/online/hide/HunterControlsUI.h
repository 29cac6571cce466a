#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Slider;
}

namespace game {

// What only a hunter can do: run, for as long as there is breath.
class HunterControlsUI : public engine::Component {
protected:
	void Frame() override;

private:
	engine::Ref<engine::Slider> staminaBar;
	engine::Ref<engine::Object> runButton;

	BOOST_DESCRIBE_CLASS(HunterControlsUI, (engine::Component), (), (), (staminaBar, runButton))
};

}  // namespace game
