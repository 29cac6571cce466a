#pragma once

#include "engine/base/Colour.h"
#include "engine/base/Task.h"
#include "game/core/kinds/ICurrency.h"

namespace engine {
class Picture;
class Slider;
}  // namespace engine

namespace game {

class EnergyPopup;
class EnergyTimerUI;

// Counts the player's energy, of what fills up by itself, with the time until the next point. A tap tells more, and
// offers some for an advertisement or a skip-it.
class CurrencyEnergy : public ICurrency {
public:
	void UpdateEnergyUI(int value);
	void OnClick() override;
	void HandleDialog();
	// Asks whether the game may say when the energy is back.
	void SendPushNotification();

protected:
	void Started() override;
	void Frame() override;

private:
	void SetPercentage(int value);
	void CheckTimer();
	engine::Task<> BuyEnergy();

	engine::Ref<engine::Slider> slider;
	engine::Ref<engine::Button> button;
	engine::Ref<EnergyTimerUI> energyTimer;
	engine::Ref<engine::Picture> fillArea;
	engine::Ref<EnergyPopup> energyPopup;
	float energyPercentage = 0;  // may be above 100
	bool withTimer = true;
	engine::Colour fullColor;
	engine::Colour halfColor;
	engine::Colour lowColor;
	float meduimPercentage = 50;
	float lowPercentage = 20;

	BOOST_DESCRIBE_CLASS(CurrencyEnergy, (ICurrency), (HandleDialog, SendPushNotification), (),
						 (slider, button, energyTimer, fillArea, energyPopup, withTimer, fullColor, halfColor, lowColor,
						  meduimPercentage, lowPercentage))
};

}  // namespace game
