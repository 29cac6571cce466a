/*
 * Keeps the energy counter up to date and offers ways to get more. Changes arrive in
 * UpdateEnergyUI, which writes the text and the slider and calls SetPercentage before CheckTimer,
 * because the timer is set up from the percentage just worked out. Frame only renews the countdown
 * while it is shown.
 */
#include "game/economy/counters/CurrencyEnergy.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/economy/counters/EnergyPopup.h"
#include "game/economy/counters/EnergyTimerUI.h"
#include "game/ui/UIManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(CurrencyEnergy);

void CurrencyEnergy::Started() {
	if (button) button->OnClick.Add(this, &CurrencyEnergy::OnClick);
	GameManager::Instance->EnergyChange.Add(this, &CurrencyEnergy::UpdateEnergyUI);
	UpdateEnergyUI(PlayerData::Current().energy);
}

void CurrencyEnergy::UpdateEnergyUI(int value) {
	currencyText->SetText(fmt::format("{}/{}", value, EnergySystem::maxEnergy));
	// Energy may exceed the maximum: with a maximum of 100, a value of 120 reads "120/100" while
	// the bar stops at full.
	slider->SetPart(std::min(1.0f, static_cast<float>(value) / EnergySystem::maxEnergy));
	SetPercentage(value);
	CheckTimer();
}

void CurrencyEnergy::SetPercentage(int value) {
	energyPercentage = static_cast<float>(value) / EnergySystem::maxEnergy * 100;
	// The percentage is stored before this exit, since CheckTimer needs it even where there is no
	// fill to colour.
	if (!fillArea) return;
	// Both limits belong to the lower colour: with the default limits 20 percent is low, 50 is
	// half and anything above is full.
	const bool isLow = energyPercentage <= lowPercentage;
	fillArea->SetColour(isLow ? lowColor : energyPercentage <= meduimPercentage ? halfColor : fullColor);
}

void CurrencyEnergy::CheckTimer() {
	if (energyTimer && withTimer && EnergySystem::Instance && EnergySystem::Instance->CanRecharge)
		energyTimer->InitTimer(energyPercentage >= 100);
}

void CurrencyEnergy::Frame() {
	if (energyTimer && energyTimer->IsShown()) energyTimer->SetText(EnergySystem::Instance->GetEnergyTime());
}

void CurrencyEnergy::OnClick() {
	// A tap does nothing until the onboarding is finished.
	if (energyPopup && PlayerData::Current().FinishedOnBoarding()) energyPopup->Show();
}

void CurrencyEnergy::HandleDialog() {
	BuyEnergy();
}

// Waits twice, for the player's choice and then for the grant. No choice ends it silently, while a
// grant that fails after a choice is reported in a dialog.
engine::Task<> CurrencyEnergy::BuyEnergy() {
	const auto choice = SkipItOrAd::Choose(*this, SkipItOrAd::Gain::Energy);
	const std::optional<rules::ClaimType> claimType = co_await choice;
	if (!claimType) co_return;
	const engine::Task<bool> grant = EnergySystem::Instance->GrantEnergy(*claimType);
	const bool granted = co_await grant;
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	if (!granted) DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Failed, keys.RetriveDataFailed);
}

void CurrencyEnergy::SendPushNotification() {
	energyPopup->Hide();  // the question would open beneath it
	UIManager::Instance->RequestNotificationDialog();
}

}  // namespace game
