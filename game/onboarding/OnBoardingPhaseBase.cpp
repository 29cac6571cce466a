#include "game/onboarding/OnBoardingPhaseBase.h"

#include "game/account/profile/GameManager.h"
#include "game/player/CityPlayer.h"

namespace game {

void OnBoardingPhaseBase::InitializePhase() {
	if (CityPlayer::HasBegun())
		Init();
	else
		CityPlayer::Began.Add(this, &OnBoardingPhaseBase::Init);
}

void OnBoardingPhaseBase::DeductEnergy(int energyAmount) {
	GameManager::Instance->PlayerData.energy -= energyAmount;
}

}  // namespace game
