/*
 * Starts a phase once the city has begun, and announces its end to whoever listens to PhaseEnded.
 */
#include "game/onboarding/OnBoardingPhaseBase.h"

#include "game/account/profile/PlayerData.h"
#include "game/player/CityPlayer.h"

namespace game {

void OnBoardingPhaseBase::InitializePhase() {
	if (CityPlayer::HasBegun())
		Begin();
	else
		CityPlayer::Began.Add(this, &OnBoardingPhaseBase::Begin);
}

void OnBoardingPhaseBase::Begin() {
	CityPlayer::Began.Remove(this, &OnBoardingPhaseBase::Begin);
	beginning_ = true;
	Init();
	beginning_ = false;
}

void OnBoardingPhaseBase::EndPhase(OnBoardingPhase ended) {
	// An Init that ends its phase at once arrives here with beginning_ still true, so the event
	// waits until Begin is through.
	if (beginning_)
		Later(0, [ended] { PhaseEnded(ended); });
	else
		PhaseEnded(ended);
}

bool OnBoardingPhaseBase::IsKnown() {
	return PlayerData::Current().playerName != "Player";
}

void OnBoardingPhaseBase::DeductEnergy(int energyAmount) {
	PlayerData::Current().energy -= energyAmount;
}

}  // namespace game
