#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
class Slider;
}  // namespace engine

namespace game {

// Hangs from the energy counter: when the next point comes, and when there is all of it.
class EnergyPopup : public engine::Component {
public:
	void Show();
	void Hide();

protected:
	void Frame() override;
	void Disabled() override;

private:
	engine::Ref<engine::LocalizedText> _timerOneEnergy;
	engine::Ref<engine::LocalizedText> _timerFullEnergy;
	engine::Ref<engine::Slider> energySlider;
	engine::Ref<engine::LocalizedText> price;  // of more at once
	engine::Ref<engine::Object> remindMe;      // until the player is reminded

	BOOST_DESCRIBE_CLASS(EnergyPopup, (engine::Component), (Show, Hide), (),
						 (_timerOneEnergy, _timerFullEnergy, energySlider, price, remindMe))
};

}  // namespace game
