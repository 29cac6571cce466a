/*
 * Runs the missions page of the phone and the clock by which its offers are renewed. The time of
 * the next renewal is kept in the stored settings, so it outlasts a restart. It is checked on
 * opening and in each frame, and when it has passed, a new one is set and the list is refreshed.
 * Frame also chooses between the two notices, for no offers and for a mission that is in the way.
 */
#include "game/missions/screens/MissionPanel.h"

#include "engine/base/Clock.h"
#include "engine/base/StoredSettings.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/NotifcationEntity.h"
#include "game/core/NotificationMaster.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MissionSelectionUI.h"
#include "game/ui/UIManager.h"
#include "game/ui/tabs/TabController.h"

namespace game {

REGISTER_COMPONENT(MissionPanel);

using Settings = engine::StoredSettings;
using std::chrono::floor;

namespace {

constexpr const char* refreshKey = "RefreshTimer";
constexpr std::chrono::hours Half{12};  // of a day
enum Page { Offers, Objectives };

}  // namespace

void MissionPanel::Created() {
	if (DailyObjectiveHandler::Instance)
		dailyObjectiveNotification->AddApplication(DailyObjectiveHandler::Instance.Get());
	if (UIManager::Instance) UIManager::Instance->notificationMaster->Add(dailyObjectiveNotification.Get());
	if (Settings::Has(refreshKey))
		currentTime = engine::ParseJson<engine::Utc>(Settings::GetText(refreshKey));
	else
		ResetCurrentTime();
}

void MissionPanel::Enabled() {
	FirebaseAnalyticsClient::LogEvent("Opened_Mission_panel", true);
	const bool renews = PlayerData::Current().FinishedOnBoarding();
	// Newcomers see neither the button nor the countdown, but CheckAndRefreshTimer runs for them
	// too.
	overallMissionsRefreshButton->SetActive(renews);
	_timerText->Owner().SetActive(renews);
	tabController->OpenTab(Offers);
	EnableDailyMissionTab();
	_overallMissions->ShowOffers();
	dailyObjectiveNotification->CheckNotifications();
	CheckAndRefreshTimer();
}

void MissionPanel::Frame() {
	CheckAndRefreshTimer();
	const auto& missions = MissionsInitializer::Instance;
	const bool isBusy = missions && !missions->CanLoadMission();
	// The two notices exclude each other: being busy wins, even if there is nothing to accept.
	nothing->SetActive(!isBusy && !_overallMissions->GetAcceptButton());
	busy->SetActive(isBusy);
	_timerText->SetVariable("K", engine::TextVariable(GetRefreshTime()));
}

// However long the phone was in the pocket, they are renewed once. Longer than half a day it takes only for those whose
// clock was ahead.
void MissionPanel::CheckAndRefreshTimer() {
	const auto left = currentTime - engine::Clock::UtcNow();
	// Exactly half a day has to count as valid: at noon sharp the next renewal is 12 hours off,
	// and a plain < would renew again on the next check.
	if (left > left.zero() && left <= Half) return;
	ResetCurrentTime();
	_overallMissions->RefreshButtonList();
}

void MissionPanel::ResetCurrentTime() {
	const engine::Utc now = engine::Clock::UtcNow();
	const engine::Utc today = floor<std::chrono::days>(now);
	// Days are counted in UTC: at 09:00 this gives 12:00, and from 12:00 on the midnight that ends
	// the day.
	currentTime = now < today + Half ? today + Half : today + 2 * Half;
	Settings::SetText(refreshKey, engine::ToJsonText(currentTime));
}

std::string MissionPanel::GetRefreshTime() const {
	// Cut down to whole seconds first: 18189 becomes 5 hours, 303 % 60 = 3 minutes and 9 seconds,
	// so 05:03:09.
	const auto left = floor<std::chrono::seconds>(currentTime - engine::Clock::UtcNow()).count();
	return fmt::format("{:02}:{:02}:{:02}", left / 3600, left / 60 % 60, left % 60);
}

bool MissionPanel::HasNotifcation() {
	const auto& objectives = DailyObjectiveHandler::Instance;
	return _overallMissions->HasNotifcation() || (objectives && objectives->HasNotifcation());
}

void MissionPanel::Open() {
	Owner().SetActive(true);
}

void MissionPanel::OpenObjectives() {
	Open();
	// Without the tab the page stays as it is, so a newcomer is not led to objectives they don't
	// have.
	if (dailyMissionTab->IsActive()) tabController->OpenTab(Objectives);
}

// A newcomer has no objectives yet.
void MissionPanel::EnableDailyMissionTab() {
	dailyMissionTab->SetActive(PlayerData::Current().DailyUnlocked && DailyObjectiveHandler::Instance);
}

void MissionPanel::Close() {
	Owner().SetActive(false);
}

}  // namespace game
