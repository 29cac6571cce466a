/*
 * Ties the end of loading and the onboarding events to the saved player data. Created subscribes
 * the handlers, StartGame runs once when loading finishes, and each ended phase is turned into its
 * successor and saved.
 */
#include "game/world/GameMaster.h"

#include <array>

#include "engine/scene/ClassInfo.h"
#include "game/core/GameManager.h"
#include "game/core/LoadingManager.h"
#include "game/world/WorldManager.h"

namespace game {

REGISTER_COMPONENT(GameMaster);

using LevelLoading::LoadingManager;

void GameMaster::Created() {
	LoadingManager::Instance().OnFinishedLoading.Add(this, &GameMaster::StartGame);
	OnPhaseEnded.Add(this, &GameMaster::HandlePhaseEnded);
	OnOnboardingMissionFinished.Add(this, &GameMaster::AddMissionToFinished);
}

void GameMaster::StartGame() {
	// The saved phase is read before the world begins.
	_phase = GameManager::Instance->PlayerData.onBoardingPhase;
	StartNormal();
	// Unsubscribes itself, so a later load doesn't begin the world a second time.
	LoadingManager::Instance().OnFinishedLoading.Remove(this, &GameMaster::StartGame);
}

void GameMaster::StartNormal() {
	GameManager::Instance->PlayerData.DailyUnlocked = true;
	WorldManager::Instance->Begin();
}

void GameMaster::AddMissionToFinished(const std::string& missionId) {
	GameManager::Instance->UpdateOnBoardingMissionsFinished(missionId);
}

OnBoardingPhase GameMaster::NextPhase(OnBoardingPhase ended) {
	using enum OnBoardingPhase;
	// By the phase that ended. Studio phase two comes after the level-up missions, whatever their numbers say.
	constexpr std::array next{Customization,
							  InitialMissions,
							  VideoEditor,
							  HouseCustomization,
							  CarDealership,
							  SecondMissions,
							  StudioPhaseOne,
							  ThirdMissions,
							  LootBox,
							  LevelupMissionPhase,
							  Checkin,
							  StudioPhaseTwo,
							  FourthMissionsPhase,
							  Store,
							  LastMission,
							  Ended,
							  Ended};
	// The phase's number is the place in the table: number 3 gives HouseCustomization. A number
	// outside the table, also a negative one, which the cast makes huge, is returned unchanged.
	const auto index = static_cast<std::size_t>(ended);
	return index < next.size() ? next[index] : ended;
}

void GameMaster::HandlePhaseEnded(OnBoardingPhase phase) {
	_phase = NextPhase(phase);
	GameManager::Instance->UpdateOnBoardingPhase(_phase);
}

}  // namespace game
