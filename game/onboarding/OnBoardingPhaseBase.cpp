#include "game/onboarding/OnBoardingPhaseBase.h"

#include "game/account/profile/GameManager.h"
#include "game/start/WorldManager.h"

namespace game {

void OnBoardingPhaseBase::InitializePhase() {
	if (WorldManager::Instance->IsInitialized())
		Init();
	else
		WorldManager::Instance->OnWorldInitialized.Add(this, &OnBoardingPhaseBase::Init);
}

void OnBoardingPhaseBase::DeductEnergy(int energyAmount) {
	GameManager::Instance->PlayerData.energy -= energyAmount;
	GameManager::Instance->CallEnergyChange();
}

}  // namespace game
