/*
 * Shows the energy as text and as a bar, and follows each change that the game manager reports.
 */
#include "game/economy/CurrencyEnergy.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "game/backend/EnergySystem.h"
#include "game/core/GameManager.h"

namespace game {

REGISTER_COMPONENT(CurrencyEnergy);

void CurrencyEnergy::Started() {
	GameManager::Instance->EnergyChange.Add(this, &CurrencyEnergy::UpdateEnergyUI);
	// The event tells only of later changes, so the first value is fetched here.
	UpdateEnergyUI(GameManager::Instance->PlayerData.energy);
}

void CurrencyEnergy::UpdateEnergyUI(int value) {
	currencyText->SetText(fmt::format("{}/{}", value, EnergySystem::maxEnergy));
	// Energy may exceed the maximum: the text shows the surplus, the bar stops at full.
	slider->SetPart(std::min(1.0f, static_cast<float>(value) / EnergySystem::maxEnergy));
}

}  // namespace game
