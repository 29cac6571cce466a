/*
 * Waits for the loading to finish, then picks the normal start or the introduction and hands the
 * setup to the WorldManager. In the introduction, each phase reports its end through a static
 * event, which leads to the next phase. Beside this, a routine watches for the moment when a city
 * that began without the backend can be loaded again.
 */
#include "game/start/GameMaster.h"

#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/LoadingManager.h"
#include "game/missions/MissionsInitializer.h"
#include "game/player/CityPlayer.h"
#include "game/player/controls/Controls.h"
#include "game/start/WorldManager.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/IntroductionOrder.h"
#include "rules/PlayerResults.h"

namespace game {

REGISTER_COMPONENT(GameMaster);

using LevelLoading::LoadingManager;

void GameMaster::Created() {
	// Has to be connected before the loading ends, or the city is never started.
	LoadingManager::Instance().OnFinishedLoading.Add(this, &GameMaster::StartGame);
	OnPhaseEnded.Add(this, &GameMaster::OnPhaseEnd);
	OnOnboardingMissionFinished.Add(this, &GameMaster::AddMissionToFinished);
	engine::Console::Add("LeaderboardPhase", "Introduces the leaderboard; the house is locked until the next start",
						 this, [this] { leaderboardPhase->Spawn<OnBoardingPhaseBase>().InitializePhase(); });
}

void GameMaster::StartGame() {
	// Later loadings finish too, and must not start the game a second time in this component.
	LoadingManager::Instance().OnFinishedLoading.Remove(this, &GameMaster::StartGame);
	Run(CatchUp());
	_phase = PlayerData::Current().onBoardingPhase;
	// Any one of the three is enough; the introduction needs another game type, an unfinished
	// phase and no review.
	const bool isNormal = PlayFabLogin::PlayfabLoginData.gameType == GameType::Standard ||
						  _phase == OnBoardingPhase::Ended || DataContainer::IsInReview();
	if (isNormal) return StartNormal();
	StartOnBoarding();
	// The profile is read again here, since starting the introduction may have changed the phase.
	// Energy does not recharge while the introduction lasts.
	if (PlayerData::Current().onBoardingPhase != OnBoardingPhase::Ended) EnergySystem::Instance->CanRecharge = false;
}

// The backend was silent as the city began, which therefore lacks what was done in the last one; or the player's last
// computer has come back, and settled what was done there. Once the backend answers, and the player is free, the city
// begins anew; a tap beside the news puts that off for a minute.
engine::Routine GameMaster::CatchUp() {
	// Besides the missing deeds, this asks that the player is on foot with free controls, no
	// mission is set up, no request is unsettled and nothing is loading.
	const auto isFree = [] {
		return PlayFabLogin::LacksDeeds() && CityPlayer::HasBegun() &&
			   Controls::Current().AreFree(Controls::Seat::OnFoot) &&
			   MissionsInitializer::Instance->initializedMissions.empty() && BackendClient::Get().Unsettled().empty() &&
			   !LoadingManager::Instance().IsLoading();
	};
	const auto beginAnew = [] {
		LoadingManager::Instance().LoadScenes(PlayFabLogin::GetScenesToLoad(PlayerData::Current().onBoardingPhase),
											  LevelLoading::LoadingVisual::Icon);
	};
	for (;;) {
		// Keeps a silent backend from being asked in a tight loop, since the continue below comes
		// back here.
		co_await engine::RealSeconds(1);
		co_await engine::Until(isFree);
		const auto question = AskBackend(CloudFunctionsHandler::GetPlayerData(), "The backend is still silent");
		const auto player = co_await question;
		// The answer takes time, and the player may have started something meanwhile, so freedom
		// is checked again.
		if (!player || !isFree()) continue;
		DialogMenuMaster::Instance->OpenDialogSingleOption("BackOnline", "BackOnlineDescription", {this, beginAnew});
		// Waits first for the dialog or the loading to take the freedom away, then for its return;
		// without this, the next wait would pass at once. With the minute and the second at the
		// top, the next question comes at least 61 seconds later.
		co_await engine::Until([isFree] { return !isFree(); });
		co_await engine::Until(isFree);  // they have read it
		co_await engine::RealSeconds(60);
	}
}

void GameMaster::StartNormal() {
	// Whoever plays without the introduction has it behind them.
	if (_phase != OnBoardingPhase::Ended) worldManager->OnWorldInitialized.Add(this, &GameMaster::SkipOnBoarding);
	PlayerData::Current().DailyUnlocked = true;
	worldManager->CallSetupGame();
}

void GameMaster::SkipOnBoarding() {
	// Disconnects itself first, so that it runs once.
	worldManager->OnWorldInitialized.Remove(this, &GameMaster::SkipOnBoarding);
	onboardingPhases->LoadAndInitializePhase(OnBoardingPhase::Ended);
}

void GameMaster::StartOnBoarding() {
	worldManager->OnWorldInitialized.Add(this, &GameMaster::HandlePhaseUnlockedApps);
	worldManager->CallSetupGameOnBoarding();
	StartPhase();
}

void GameMaster::HandlePhaseUnlockedApps() {
	worldManager->OnWorldInitialized.Remove(this, &GameMaster::HandlePhaseUnlockedApps);
	// Uses the phase as it is when the world is ready, which may be later than the one the city
	// started with.
	if (_phase != OnBoardingPhase::Ended) onboardingPhases->UnlockApps(_phase);
}

void GameMaster::OnPhaseEnd(OnBoardingPhase phase) {
	// Goes by the phase that reports its end, not by the stored one.
	_phase = NextPhase(phase);
	// Compares the enum's values, not places in the introduction's order, so renumbering the
	// phases changes when traffic comes.
	if (_phase > OnBoardingPhase::VideoEditor) worldManager->BringTraffic();
	StartPhase();
}

void GameMaster::StartPhase() {
	engine::Log::Info("Starting phase {}", engine::json_detail::KeyText(_phase));
	onboardingPhases->LoadAndInitializePhase(_phase);
}

void GameMaster::AddMissionToFinished(const std::string& missionId) {
	GameManager::Instance->UpdateOnBoardingMissionsFinished(missionId);
}

OnBoardingPhase GameMaster::NextPhase(OnBoardingPhase ended) {
	const auto& order = rules::IntroductionOrder;
	const auto place = std::ranges::find(order, static_cast<int>(ended));
	// In an order of 10, 20, 30, the phase 20 leads to 30, while 30 returns itself because nothing
	// follows. A phase that is not in the order is found at the end and also returns itself.
	return place < order.end() - 1 ? static_cast<OnBoardingPhase>(*(place + 1)) : ended;
}

}  // namespace game
