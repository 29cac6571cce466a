/*
 * Starts a phase by spawning its authored prefab, records how far the player has come, and sets up
 * what is locked. LoadAndInitializePhase spawns first and then, for phases after InitialMissions,
 * asks for the city and saves the phase. Ended needs no prefab: it unlocks the city at once, then
 * tells the backend and repeats that until it succeeds. UnlockApps is separate and applies the
 * locks and energy of an entry.
 */
#include "game/onboarding/OnBoardingPhases.h"

#include <array>

#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/LineTrouble.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/ConstStrings.h"
#include "game/core/IApplication.h"
#include "game/core/NotificationMaster.h"
#include "game/customization/house/House.h"
#include "game/customization/house/HouseEnter.h"
#include "game/missions/screens/MissionSelectionUI.h"
#include "game/onboarding/OnBoardingPhaseBase.h"
#include "game/ui/Phone.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/PlayerHudButton.h"
#include "game/ui/UIManager.h"
#include "rules/DataKeys.h"
#include "rules/Results.h"

namespace game {

REGISTER_ASSET(OnBoardingPhases);

namespace {

// By LockedPlayerHudButtons.
std::array<engine::Object*, 4> HudButtons(const PlayerHUD& hud) {
	// The order must match LockedPlayerHudButtons, because UnlockApps uses the enum value as
	// index: HouseCustomization is 2 and gives b_UpgradeHome. Entries can be null, so callers
	// check them.
	return {&hud.b_Map->Owner(), &hud.b_Phone->Owner(), &hud.b_UpgradeHome->Owner(), hud.boostersObject};
}

}  // namespace

const OnBoardingPhaseData* OnBoardingPhases::Find(OnBoardingPhase phase) const {
	// The first entry wins if a phase is listed twice.
	for (const OnBoardingPhaseData& data : onBoardingPhaseData) {
		if (data.onBoardingPhase == phase) return &data;
	}
	return nullptr;
}

void OnBoardingPhases::LoadAndInitializePhase(OnBoardingPhase phase) const {
	// Init may run inside this call. EndPhase puts off an end that comes from there, so this phase
	// is saved below before the next one can start.
	SpawnPhase(phase);
	engine::Log::Info("Starting phase {}", engine::json_detail::KeyText(phase));
	// The first ones are played from the beginning when the game was left in them.
	if (phase <= OnBoardingPhase::InitialMissions) return;
	CityNeeded();
	UpdatePhaseData(phase);
}

void OnBoardingPhases::SpawnPhase(OnBoardingPhase phase) const {
	if (phase == OnBoardingPhase::Ended) {
		PlayerData::Current().onBoardingPhase = phase;
		UnlockAll();
		// The task isn't awaited, so the caller goes on without the backend's answer.
		HandleOnBoardingPhaseEnded();
		return;
	}
	const OnBoardingPhaseData* data = Find(phase);
	// Without an entry or a prefab nothing is spawned, yet the caller still logs and saves the
	// phase.
	if (data && data->onboardingPhasePrefab)
		data->onboardingPhasePrefab->Spawn<OnBoardingPhaseBase>().InitializePhase();
}

void OnBoardingPhases::UpdatePhaseData(OnBoardingPhase phase) {
	PlayerData::Current().onBoardingPhase = phase;
	// Saved as a number, so the values of OnBoardingPhase must stay as they are, or saved games
	// would resume in another phase.
	PlayFabController::UpdatePlayfabPlayerData(ConstStrings::PlayerDataKeys::OnBoardingPhase, static_cast<int>(phase));
}

// From here on the city offers all that it has. Without an answer it is asked again, or the game would go on without
// missions and energy.
engine::Task<> OnBoardingPhases::HandleOnBoardingPhaseEnded() {
	bool isKnown = true;
	try {
		co_await CloudFunctionsHandler::OnPlayerFinishedOnBoarding();
	} catch (const std::exception& error) {
		engine::Log::Error("The end of the introduction isn't known to the backend: {}", error.what());
		isKnown = false;
	}
	if (!isKnown) {
		// The retry starts a new task from the top. None of the steps below have run by then, so
		// none of them happens twice.
		LineTrouble::Instance->OnConnectionFailed({UIManager::Instance, [] { HandleOnBoardingPhaseEnded(); }});
		co_return;
	}
	if (MissionSelectionUI::Instance) MissionSelectionUI::Instance->Initialize();
	Over();
	PlayerData::Current().DailyUnlocked = true;
	EnergySystem::Instance->EnableEnergyTimer();
	PlayFabController::UpdatePlayerMoney();  // the introduction counted its energy by itself
	UnlockDailyIcon();
	UIManager::Instance->notificationMaster->CheckNotifications();  // gifts wait already
}

// Whatever way the introduction ended, nothing of it stays in the player's way. Only the day's gift waits for the
// backend's word.
void OnBoardingPhases::UnlockAll() {
	PlayerHUD& hud = *PlayerHUD::Current();
	for (const ApplicationIcon& icon : hud.Phone()->applications) {
		if (icon.application && icon.appType != AppType::DailyLogin) icon.application->IsLocked = false;
	}
	// Comes after the flags have changed, here and in UnlockApps, so that the phone sees the new
	// state.
	hud.Phone()->CheckAppsUnlockes();
	for (engine::Object* button : HudButtons(hud)) {
		if (auto* lock = button ? button->Get<PlayerHudButton>() : nullptr) lock->SetUnlocked();
	}
	if (auto* doors = House::Instance ? House::Instance->Get<HouseEnter>() : nullptr) doors->ClearRules();
}

void OnBoardingPhases::UnlockDailyIcon() {
	PlayerHUD::Current()->Phone()->UnlockIcon(AppType::DailyLogin);
}

void OnBoardingPhases::UnlockApps(OnBoardingPhase phase) const {
	// Locks what the entry lists and leaves the rest as it is. Without an entry nothing changes,
	// not even the energy.
	const OnBoardingPhaseData* data = Find(phase);
	if (!data) return;
	PlayerHUD& hud = *PlayerHUD::Current();
	for (const AppType app : data->lockedApps) {
		const ApplicationIcon* icon = hud.Phone()->GetApplicationIcon(app);
		if (icon && icon->application) icon->application->IsLocked = true;
	}
	const auto buttons = HudButtons(hud);
	for (const LockedPlayerHudButtons locked : data->lockedPlayerHudButtons) {
		const engine::Object* button = buttons[static_cast<std::size_t>(locked)];
		if (auto* lock = button ? button->Get<PlayerHudButton>() : nullptr) lock->SetLocked();
	}
	hud.Phone()->CheckAppsUnlockes();
	SetEnergyLocal(data->startingEnergy);
}

void OnBoardingPhases::SetEnergyLocal(int startingEnergy) {
	// Replaces the energy, in memory only. MissionsOnBoarding then takes the cost of missions
	// finished earlier: a startingEnergy of 20 and one such mission costing 5 leave 15.
	PlayerData::Current().energy = startingEnergy;
}

}  // namespace game
