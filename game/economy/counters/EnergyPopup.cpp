/*
 * Fills the popup from EnergySystem every frame: the bar, the price, and the waits for one point
 * and for all of them. Show switches the banner's sorting order on and draws once at once, so that
 * no old values are seen. Disabled switches the order off, so this doesn't depend on Hide being
 * what closed the popup.
 */
#include "game/economy/counters/EnergyPopup.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/economy/counters/CurrencyBanner.h"

namespace game {

REGISTER_COMPONENT(EnergyPopup);

void EnergyPopup::Show() {
	// A popup that is already open must not switch the banner's order on a second time.
	if (Owner().IsActive()) return;
	Owner().SetActive(true);
	if (auto* banner = Owner().GetInParents<CurrencyBanner>()) banner->ActiveSortingOrder();
	Frame();
}

void EnergyPopup::Hide() {
	Owner().SetActive(false);
}

void EnergyPopup::Disabled() {
	if (auto* banner = Owner().GetInParents<CurrencyBanner>()) banner->DeactivateSortingOrder();
}

void EnergyPopup::Frame() {
	const EnergySystem* energy = EnergySystem::Instance;
	if (!energy) return;
	const bool isFull = energy->IsFull();
	remindMe->SetActive(!isFull && !CloudMessagingHandler::CheckIfNotificationEnabled());
	price->SetVariable("P", engine::TextVariable(SkipItOrAd::Sign()));
	// A ratio above 1 still shows as a full bar.
	energySlider->SetPart(std::min(1.0f, energy->GetEnergyRatio()));
	_timerOneEnergy->SetKey(isFull ? "Your energy is full" : "EnergyNextPoint");
	_timerOneEnergy->SetVariable("T", isFull ? energy->GetDefaultEnergyTime() : energy->GetEnergyTime());
	_timerFullEnergy->Owner().SetActive(!isFull);
	if (!isFull) _timerFullEnergy->SetVariable("T", energy->GetEnergyFullRecoveryTime());
}

}  // namespace game
