#include "game/economy/daily/DailyObjectiveHandler.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/BackendTable.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/DailyObjectiveFetcher.h"
#include "game/account/profile/IncreaseXpCommand.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/NotifcationEntity.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/daily/DailyObjectiveEvents.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/CurrencyForumlas.h"
#include "rules/DailyResults.h"
#include "rules/DataKeys.h"
#include "rules/PlayerResults.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveHandler);

namespace {

template <class T>
T TitleTable(const char* key) {
	const auto found = DataContainer::titleData.find(key);
	return found == DataContainer::titleData.end() ? T() : engine::ParseJson<T>(found->second);
}

// Experience that has been granted is counted after the rewards have been looked at.
void ShowWithExperience(int experience) {
	EventQueue& queue = *EventQueue::Instance;
	queue.FireEvent(std::make_unique<ShowRewardsCommand>(), false);
	if (experience == 0) return;
	AwardSystem::Instance->AddXpReward();
	const int level =
		rules::CurrencyForumlas::GetPlayerLevel(PlayerData::Current().xp + static_cast<float>(experience));
	queue.FireEvent(std::make_unique<IncreaseXpCommand>(experience, level), true);
}

// On the button over the city that leads to them.
NotifcationEntity* ObjectivesBadge() {
	const engine::Object* button = engine::World::Current().FindObject("objectives");
	return button ? button->Get<NotifcationEntity>() : nullptr;
}

// Also when it was counted to the end, but the game ended before that was noted.
bool IsOwed(const rules::DailyObjectiveData& state) {
	const bool isFull = state.target > 0 && state.progress >= state.target;
	return state.claimStatus == DailyObjectiveHandler::Achieved ||
		   (state.claimStatus == DailyObjectiveHandler::notAchieved && isFull);
}

void TellRefusal() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Failed, keys.RetriveDataFailed);
}

int ExperienceIn(const rules::Award& award) {
	return award.awardType == rules::AwardType::Xp ? static_cast<int>(award.intValue) : 0;
}

}  // namespace

void DailyObjectiveHandler::Init() {
	if (Instance && Instance.Get() != this) return Owner().Destroy();
	Instance = this;
	InitializeData();
	if (auto* badge = ObjectivesBadge()) badge->AddApplication(this), badge->CheckNotifications();
	engine::Console::Add("FinishDaily", "Finish daily objective", this, &DailyObjectiveHandler::FinishDaily);
	engine::Console::Add("ResetDaily", "Reset Daily Objectives", this, &DailyObjectiveHandler::ResetDaily);
	engine::Console::Add("ResetWeekly", "Reset Weekly Objectives", this, [this] { ResetWeeklyProgression(); });
}

void DailyObjectiveHandler::InitializeData() {
	dailyObjectives.clear();
	using Keys = rules::TitleDataKeys;
	dailyObjectiveRewards = ReadBackendTable<std::vector<rules::DailyObjectiveRewards>>("objectives.json");
	weeklyObjectiveRequiredPoints = TitleTable<std::vector<int>>(Keys::WeeklyObjectivePoints);
	weeklyObjectiveRewards = TitleTable<std::vector<rules::Award>>(Keys::WeeklyObjectiveRewards);

	const bool newDay = std::exchange(DataContainer::weeklyProgressionData.forceDailyObjectivesRefresh, false);
	// What is achieved but not claimed stays owed.
	const auto isKept = [newDay](const rules::DailyObjectiveData& state) {
		return DailyObjectiveFetcher::GetDailyObjective(state.id) && (!newDay || IsOwed(state));
	};
	std::vector<std::string> taken;
	for (const rules::DailyObjectiveData& state : DataContainer::dailyObjectiveData) {
		if (isKept(state)) taken.push_back(state.id);
	}
	bool drawn = false;
	for (const rules::DailyObjectiveData& state : DataContainer::dailyObjectiveData) {
		const bool keep = isKept(state);
		const DailyObjective* known = keep ? DailyObjectiveFetcher::GetDailyObjective(state.id) : nullptr;
		DailyObjective objective =
			keep ? DailyObjective{known->gEvent, known->description, std::make_shared<rules::DailyObjectiveData>(state)}
				 : DailyObjectiveFetcher::FetchRandom(state.objectiveType, taken);
		if (!keep) taken.push_back(objective.dailyObjectiveData->id);
		drawn |= !keep;
		if (IsOwed(*objective.dailyObjectiveData)) objective.dailyObjectiveData->claimStatus = Achieved;
		objective.dailyObjectiveData->forceRefresh |= keep && newDay;
		dailyObjectives.push_back(objective);
		Follow(objective);
	}
	if (newDay || drawn) UpdateDailyObjectives();
}

// At midnight and at noon there are new ones, also for those who play on.
void DailyObjectiveHandler::Frame() {
	constexpr double Patience = 30;  // seconds between two questions
	if (dailyObjectives.empty() || claiming_) return;
	const bool due = DataContainer::weeklyProgressionData.nextScheduleReset <= engine::Clock::UtcNow();
	if (!due || engine::Clock::Now() < askedForNewDay_ + Patience) return;
	askedForNewDay_ = engine::Clock::Now();
	BeginNewDay();
}

engine::Task<> DailyObjectiveHandler::BeginNewDay() {
	if (!ConnectionValidator::IsPlayerConnected()) co_return;
	const auto call = AskBackend(CloudFunctionsHandler::GetPlayerData(), "No new objectives yet");
	const auto day = co_await call;
	if (!day || !day->weeklyProgressionData) co_return;
	DataContainer::weeklyProgressionData = *day->weeklyProgressionData;
	InitializeData();
	if (!dailyObjectives.empty()) DailyObjectiveEvents::DailyObjectiveProgressChanged(dailyObjectives.front());
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed(0);
}

// --- progress

void DailyObjectiveHandler::Follow(const DailyObjective& objective) {
	const GEvent event = objective.gEvent;
	if (!followed_.insert(event).second) return;
	GlobalEventSystem::Instance->Listen(event, this, [this, event](const EventData& data) { Count(event, data); });
}

void DailyObjectiveHandler::Count(GEvent event, const EventData& data) {
	const bool byAmount = event == GEvent::FollowersGained || event == GEvent::ReleaseVideo;
	for (DailyObjective& objective : dailyObjectives) {
		rules::DailyObjectiveData& state = *objective.dailyObjectiveData;
		if (objective.gEvent != event || state.progress >= state.target) continue;
		state.progress += byAmount ? data.intData : 1;
		DailyObjectiveEvents::DailyObjectiveProgressChanged(objective);
		if (state.progress >= state.target) CallFinished(objective);
		ReportProgress(objective.dailyObjectiveData);
	}
}

void DailyObjectiveHandler::CallFinished(DailyObjective& objective) {
	objective.dailyObjectiveData->claimStatus = Achieved;
	DailyObjectiveEvents::DailyObjectiveFinished(objective);
	GlobalEventSystem::Instance->CallEvent(GEvent::MissionNotifcationEvent);
}

// One report at a time for each objective, so that they arrive in order; it carries the whole state.
engine::Task<> DailyObjectiveHandler::ReportProgress(std::shared_ptr<rules::DailyObjectiveData> objective) {
	KeepRecord();
	const std::string id = objective->id;
	const auto [entry, isFirst] = reporting_.try_emplace(id, false);
	if (!isFirst) {
		entry->second = true;
		co_return;
	}
	do {
		reporting_[id] = false;
		co_await PlayFabController::UpdateDailyObjective(engine::ToJsonText(*objective));
	} while (reporting_[id]);
	reporting_.erase(id);
}

void DailyObjectiveHandler::KeepRecord() {
	DataContainer::dailyObjectiveData.clear();
	for (const DailyObjective& objective : dailyObjectives)
		DataContainer::dailyObjectiveData.push_back(*objective.dailyObjectiveData);
}

engine::Task<> DailyObjectiveHandler::UpdateDailyObjectives() {
	KeepRecord();
	const std::string objectives = engine::ToJsonText(DataContainer::dailyObjectiveData);
	const auto call = AskBackend(CloudFunctionsHandler::UpdateInitialDailyObjectivesEntries(objectives),
								 "The day's objectives were not stored");
	co_await call;
}

// --- claims

const rules::DailyObjectiveRewards& DailyObjectiveHandler::RewardsOf(const DailyObjective& objective) const {
	return dailyObjectiveRewards.at(static_cast<std::size_t>(objective.dailyObjectiveData->objectiveDifficulty));
}

engine::Task<bool> DailyObjectiveHandler::ClaimDailyObjective(int index) {
	const DailyObjective objective = dailyObjectives.at(static_cast<std::size_t>(index));
	rules::DailyObjectiveData& state = *objective.dailyObjectiveData;
	if (claiming_ || state.claimStatus != Achieved) co_return false;
	claiming_ = true;
	{
		const InGameLoadingScreen::Cover cover;
		const auto result = co_await PlayFabController::ClaimDailyObjective(engine::ToJsonText(state));
		claiming_ = false;
		if (!result) {
			engine::Log::Info("Failed to claim daily objective");
			TellRefusal();
			co_return false;
		}
	}
	state.claimStatus = claimed;
	KeepRecord();
	const rules::DailyObjectiveRewards& reward = RewardsOf(objective);
	rules::WeeklyProgressionData& week = DataContainer::weeklyProgressionData;
	const int before = week.totalWeeklyPoints;
	week.totalWeeklyPoints += reward.score;
	DailyObjectiveEvents::OnDailyObjectiveClaimed(week.totalWeeklyPoints);
	for (std::size_t i = 0; i < weeklyObjectiveRequiredPoints.size(); ++i) {
		const int needed = weeklyObjectiveRequiredPoints[i];
		if (before < needed && needed <= week.totalWeeklyPoints)
			DailyObjectiveEvents::OnWeeklyObjectiveUnlocked(static_cast<int>(i));
	}
	PayReward(reward);
	if (state.forceRefresh) {  // kept from an earlier day only for this
		dailyObjectives[static_cast<std::size_t>(index)] = DrawLike(objective);
		Follow(dailyObjectives[static_cast<std::size_t>(index)]);
		UpdateDailyObjectives();
	}
	co_return true;
}

DailyObjective DailyObjectiveHandler::DrawLike(const DailyObjective& old) const {
	std::vector<std::string> taken;
	for (const DailyObjective& objective : dailyObjectives) taken.push_back(objective.dailyObjectiveData->id);
	return DailyObjectiveFetcher::FetchRandom(old.dailyObjectiveData->objectiveType, taken);
}

void DailyObjectiveHandler::PayReward(const rules::DailyObjectiveRewards& reward) {
	int experience = 0;
	for (const rules::Award& award : reward.awards) {
		if (const auto code = AwardSystem::GetCurrencyCode(award))
			FirebaseAnalyticsClient::LogCurrencyEvent(*code, award.intValue, "DailyObjectiveReward", true);
		AwardSystem::Instance->HandleAddReward(award, false).Redeem(award);
		experience += ExperienceIn(award);
	}
	unseenExperience_ = unseenExperience_.value_or(0) + experience;
}

void DailyObjectiveHandler::ShowClaimed() {
	if (const auto experience = std::exchange(unseenExperience_, {})) ShowWithExperience(*experience);
}

// --- the week

int DailyObjectiveHandler::WeeklyPoints() const {
	return DataContainer::weeklyProgressionData.totalWeeklyPoints;
}

bool DailyObjectiveHandler::IsChestOpened(int index) const {
	return DataContainer::weeklyProgressionData.IsOpened(index);
}

bool DailyObjectiveHandler::IsChestOwed(int index) const {
	return DataContainer::weeklyProgressionData.IsOwed(index);
}

bool DailyObjectiveHandler::CanOpenChest(int index) const {
	return DataContainer::weeklyProgressionData.CanOpen(index, weeklyObjectiveRequiredPoints);
}

engine::Task<bool> DailyObjectiveHandler::HandleWeeklyLootBoxUnlocked(int id) {
	if (claiming_ || !CanOpenChest(id)) co_return false;
	claiming_ = true;
	std::optional<rules::ResultBase> result;
	{
		const InGameLoadingScreen::Cover cover;
		const auto call = AskBackend(CloudFunctionsHandler::ClaimWeeklyProgression(id), "The chest stays closed");
		result = co_await call;
	}
	claiming_ = false;
	if (!result) {
		TellRefusal();
		co_return false;
	}

	int experience = 0;
	for (const int chest : DataContainer::weeklyProgressionData.Open(weeklyObjectiveRequiredPoints)) {
		const rules::Award& award = weeklyObjectiveRewards.at(static_cast<std::size_t>(chest));
		AwardSystem::Instance->HandleAddReward(award, true).Redeem(award);
		experience += ExperienceIn(award);
	}
	ShowWithExperience(experience);
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed(id);
	co_return true;
}

bool DailyObjectiveHandler::HasNotifcation() {
	const bool owed = std::ranges::any_of(
		dailyObjectives, [](const DailyObjective& o) { return o.dailyObjectiveData->claimStatus == Achieved; });
	for (int i = 0; !owed && i < static_cast<int>(weeklyObjectiveRequiredPoints.size()); ++i) {
		if (CanOpenChest(i)) return true;
	}
	return owed;
}

// --- for developers

void DailyObjectiveHandler::FinishDaily(int index) {
	DailyObjective& objective = dailyObjectives.at(static_cast<std::size_t>(index));
	objective.dailyObjectiveData->progress = objective.dailyObjectiveData->target;
	CallFinished(objective);
	ReportProgress(objective.dailyObjectiveData);
}

void DailyObjectiveHandler::ResetDaily() {
	for (DailyObjective& objective : dailyObjectives) {
		objective = DrawLike(objective);
		Follow(objective);
	}
	UpdateDailyObjectives();
}

engine::Task<> DailyObjectiveHandler::ResetWeeklyProgression() {
	const auto week = co_await CloudFunctionsHandler::ResetWeeklyProgression();
	if (week) DataContainer::weeklyProgressionData = *week;
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed(4);
}

}  // namespace game
