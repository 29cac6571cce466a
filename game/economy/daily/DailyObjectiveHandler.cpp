/*
 * Holds the day's objectives and the week's chests, from loading to claiming. InitializeData
 * builds the objectives from the states in DataContainer, keeping, restoring or drawing each;
 * progress events then write the states back there and report them to the backend. Claims of
 * objectives and chests share one turn, claiming_, and change local state only after the backend
 * has agreed. Frame asks for new objectives when the scheduled time has passed, but never during a
 * claim, because a claim holds a reference into the list that would be rebuilt.
 */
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
#include "game/account/profile/DailyObjectiveEvents.h"
#include "game/account/profile/DailyObjectiveFetcher.h"
#include "game/account/profile/IncreaseXpCommand.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/NotifcationEntity.h"
#include "game/core/events/ActionCommand.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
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
	// A missing key gives an empty table, so the loops over chests simply find none.
	const auto found = DataContainer::titleData.find(key);
	return found == DataContainer::titleData.end() ? T() : engine::ParseJson<T>(found->second);
}

// On the button over the city that leads to them.
NotifcationEntity* ObjectivesBadge() {
	// There may be no such button in the current world; callers must expect null.
	const engine::Object* button = engine::World::Current().FindObject("objectives");
	return button ? button->Get<NotifcationEntity>() : nullptr;
}

// Also when it was counted to the end, but the game ended before that was noted.
bool IsOwed(const rules::DailyObjectiveData& state) {
	// 5 of 5 that is still marked as not achieved is owed, while a claimed one is not. A target of
	// 0 never counts as full, or an empty state of 0 of 0 would be paid.
	const bool isFull = state.target > 0 && state.progress >= state.target;
	return state.claimStatus == DailyObjectiveHandler::Achieved ||
		   (state.claimStatus == DailyObjectiveHandler::notAchieved && isFull);
}

void TellRefusal() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Failed, keys.RetriveDataFailed);
}

}  // namespace

void DailyObjectiveHandler::Init() {
	// A second handler destroys its owner before it registers anything; calling Init again on the
	// living one passes this check.
	if (Instance && Instance.Get() != this) return Owner().Destroy();
	Instance = this;
	InitializeData();
	// After InitializeData, since HasNotifcation reads the objectives and the chest thresholds.
	if (auto* badge = ObjectivesBadge()) badge->AddApplication(this), badge->CheckNotifications();
	DailyObjectiveEvents::DailyObjectiveProgressChanged.Add(this,
															&DailyObjectiveHandler::DailyObjectiveProgressChanged);
	DailyObjectiveEvents::DailyObjectiveFinished.Add(this, &DailyObjectiveHandler::DailyObjectiveFinished);
	engine::Console::Add("FinishDaily", "Finish daily objective", this, &DailyObjectiveHandler::FinishDaily);
	engine::Console::Add("ResetDaily", "Reset Daily Objectives", this, &DailyObjectiveHandler::ResetDaily);
	engine::Console::Add("ResetWeekly", "Reset Weekly Objectives", this, [this] { ResetWeeklyProgression(); });
	engine::Console::Add("LogDaily", "Writes all objectives into the log", this,
						 [] { DailyObjectiveFetcher::Container().LogDailyObjectives(); });
	engine::Console::Add("LogDailyData", "Writes into the log how all objectives stand", this,
						 [] { DailyObjectiveFetcher::Container().LogDailyObjectiveData(); });
}

void DailyObjectiveHandler::InitializeData() {
	using Keys = rules::TitleDataKeys;
	dailyObjectiveRewards = ReadBackendTable<std::vector<rules::DailyObjectiveRewards>>("objectives.json");
	weeklyObjectiveRequiredPoints = TitleTable<std::vector<int>>(Keys::WeeklyObjectivePoints);
	weeklyObjectiveRewards = TitleTable<std::vector<rules::Award>>(Keys::WeeklyObjectiveRewards);
	// The flag is taken and cleared in one step, so one order to refresh leads to one new draw and
	// a later InitializeData keeps the objectives.
	InitDailyObjectives(DataContainer::dailyObjectiveData,
						std::exchange(DataContainer::weeklyProgressionData.forceDailyObjectivesRefresh, false));
}

// On a new day there are others. What is achieved but not claimed stays owed.
void DailyObjectiveHandler::InitDailyObjectives(const std::vector<rules::DailyObjectiveData>& states, bool newDay) {
	dailyObjectives.clear();
	dailyObjectives.resize(states.size());
	// Set when at least one objective is new, as only then the whole list has to be sent.
	bool drawn = newDay;
	for (std::size_t i = 0; i < states.size(); ++i) {
		const DailyObjective* known = DailyObjectiveFetcher::GetDailyObjective(states[i].id);
		// The slot stays empty for an unknown id, on any day, and on a new day for whatever is not
		// owed. The second loop fills it.
		if (!known || (newDay && !IsOwed(states[i]))) continue;
		dailyObjectives[i] = std::make_unique<DailyObjective>(*known);
		rules::DailyObjectiveData& state = dailyObjectives[i]->dailyObjectiveData = states[i];
		if (IsOwed(state)) state.claimStatus = Achieved;
		// Once set, the mark stays with the objective until it is claimed; ClaimDailyObjective
		// then replaces it at once.
		state.forceRefresh |= newDay;
	}
	// A separate pass, so that Draw knows all the kept objectives. If the first and third slots
	// are kept, the draw for the second is told both ids.
	for (std::size_t i = 0; i < states.size(); ++i) {
		if (!dailyObjectives[i]) dailyObjectives[i] = Draw(states[i].objectiveType), drawn = true;
		dailyObjectives[i]->Init();
	}
	// Only after the last use of states: it is normally DataContainer::dailyObjectiveData itself,
	// which KeepRecord clears and fills again.
	if (drawn) UpdateDailyObjectives();
	DailyObjectiveEvents::DailyObjectivesReplaced();
}

std::unique_ptr<DailyObjective> DailyObjectiveHandler::Draw(rules::DailyObjectiveType type) const {
	std::vector<std::string> taken;
	for (const auto& objective : dailyObjectives) {
		// Slots still empty during InitDailyObjectives are passed over.
		if (objective) taken.push_back(objective->dailyObjectiveData.id);
	}
	return std::make_unique<DailyObjective>(DailyObjectiveFetcher::FetchRandom(type, taken));
}

// At midnight and at noon there are new ones, also for those who play on.
void DailyObjectiveHandler::Frame() {
	constexpr double Patience = 30;  // seconds between two questions
	// An empty list means nothing has been loaded yet, or there is nothing to renew.
	if (dailyObjectives.empty() || claiming_.IsTaken()) return;
	const bool due = DataContainer::weeklyProgressionData.nextScheduleReset <= engine::Clock::UtcNow();
	// The reset time stays in the past until an answer brings a new one, so without this pause
	// each frame would ask again. Asked at second 100, the next try comes at 130 or later.
	if (!due || engine::Clock::Now() < askedForNewDay_ + Patience) return;
	askedForNewDay_ = engine::Clock::Now();
	BeginNewDay();
}

engine::Task<> DailyObjectiveHandler::BeginNewDay() {
	if (!ConnectionValidator::IsPlayerConnected()) co_return;
	const auto call = AskBackend(CloudFunctionsHandler::GetPlayerData(), "No new objectives yet");
	const auto day = co_await call;
	// The turn is looked at again, as a claim may have begun during the wait. The answer is then
	// dropped and Frame asks again later.
	if (!day || !day->weeklyProgressionData || claiming_.IsTaken()) co_return;
	DataContainer::weeklyProgressionData = *day->weeklyProgressionData;
	// From the answer only the week's data was taken. The objectives are rebuilt from the local
	// states, and the refresh flag in the new data decides whether they are replaced.
	InitializeData();
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed(0);
}

// --- progress

void DailyObjectiveHandler::DailyObjectiveProgressChanged(DailyObjective& objective) {
	// A finished one is left to DailyObjectiveFinished, so it is not reported before its status is
	// set.
	if (!objective.IsFinished()) Report(objective);
}

void DailyObjectiveHandler::DailyObjectiveFinished(DailyObjective& objective) {
	// Comes first, because the badge check and the report both read the status.
	objective.SetClaimStatus(Achieved);
	GlobalEventSystem::Instance->CallEvent(GEvent::MissionNotifcationEvent);
	Report(objective);
}

// At once, as the city may be left before any answer comes. The backend keeps the furthest state.
void DailyObjectiveHandler::Report(const DailyObjective& objective) {
	KeepRecord();
	PlayFabController::UpdateDailyObjective(engine::ToJsonText(objective.dailyObjectiveData));
}

// Copies the state of all objectives back to DataContainer, from which InitializeData starts
// again. Each slot must be filled, as null is not checked.
void DailyObjectiveHandler::KeepRecord() {
	DataContainer::dailyObjectiveData.clear();
	for (const auto& objective : dailyObjectives)
		DataContainer::dailyObjectiveData.push_back(objective->dailyObjectiveData);
}

// Sends the complete list, not a single change. The local record is written before the call, so a
// failure leaves it in place; callers here do not wait for the result.
engine::Task<> DailyObjectiveHandler::UpdateDailyObjectives() {
	KeepRecord();
	const std::string objectives = engine::ToJsonText(DataContainer::dailyObjectiveData);
	const auto call = AskBackend(CloudFunctionsHandler::UpdateInitialDailyObjectivesEntries(objectives),
								 "The day's objectives were not stored");
	co_await call;
}

// --- claims

const rules::DailyObjectiveRewards& DailyObjectiveHandler::RewardsOf(const DailyObjective& objective) const {
	// The difficulty is the index into the table; one beyond its end throws.
	return dailyObjectiveRewards.at(static_cast<std::size_t>(objective.dailyObjectiveData.objectiveDifficulty));
}

engine::Task<std::optional<rules::DailyObjectiveRewards>> DailyObjectiveHandler::ClaimDailyObjective(int index) {
	DailyObjective& objective = *dailyObjectives.at(static_cast<std::size_t>(index));
	const OneAtATime::Turn turn = claiming_.Take();
	// The status is checked with the turn in hand, so a second press after a successful claim
	// finds it claimed and gets nothing.
	if (!turn || objective.dailyObjectiveData.claimStatus != Achieved) co_return std::nullopt;
	{
		const InGameLoadingScreen::Cover cover;
		const auto result =
			co_await PlayFabController::ClaimDailyObjective(engine::ToJsonText(objective.dailyObjectiveData));
		if (!result) {
			engine::Log::Info("Failed to claim daily objective");
			TellRefusal();
			co_return std::nullopt;
		}
	}
	// Only now, after the backend's consent. A refusal leaves it achieved, and it can be tried
	// again.
	objective.SetClaimStatus(claimed);
	KeepRecord();
	const rules::DailyObjectiveRewards reward = RewardsOf(objective);
	UpdateWeeklyPoints(reward.score);
	HandleDailyObjectiveReward(reward);
	// Destroys the objective that the reference above points to, so nothing after this may use it.
	if (objective.dailyObjectiveData.forceRefresh) ReplaceDailyObjective(index);
	co_return reward;
}

void DailyObjectiveHandler::UpdateWeeklyPoints(int score) {
	int& points = DataContainer::weeklyProgressionData.totalWeeklyPoints;
	// The old total is needed to see which thresholds this claim crossed. From 40 to 60 a chest at
	// 50 is announced; on the next claim, from 60, it is not announced again.
	const int before = std::exchange(points, points + score);
	DailyObjectiveEvents::OnDailyObjectiveClaimed(points);
	for (std::size_t i = 0; i < weeklyObjectiveRequiredPoints.size(); ++i) {
		const int needed = weeklyObjectiveRequiredPoints[i];
		if (before < needed && needed <= points) DailyObjectiveEvents::OnWeeklyObjectiveUnlocked(static_cast<int>(i));
	}
}

void DailyObjectiveHandler::HandleDailyObjectiveReward(const rules::DailyObjectiveRewards& reward) {
	for (const rules::Award& award : reward.awards) {
		// Awards without a currency code are not logged, but they are added and redeemed like the
		// others.
		if (const auto code = AwardSystem::GetCurrencyCode(award))
			FirebaseAnalyticsClient::LogCurrencyEvent(*code, award.intValue, "DailyObjectiveReward", true);
		// Showing them is a separate step: DailyObjectiveClaimAnim calls ShowRewards after its
		// flight.
		AwardSystem::Instance->HandleAddReward(award, false).Redeem(award);
	}
}

// It had been kept from an earlier day only to be claimed.
void DailyObjectiveHandler::ReplaceDailyObjective(int index) {
	auto& objective = dailyObjectives.at(static_cast<std::size_t>(index));
	// The old objective is still in its slot during the draw, so its own id is among those passed
	// as taken.
	objective = Draw(objective->dailyObjectiveData.objectiveType);
	objective->Init();
	UpdateDailyObjectives();
	DailyObjectiveEvents::DailyObjectivesReplaced();
}

int DailyObjectiveHandler::ExperienceIn(const std::vector<rules::Award>& awards) {
	float experience = 0;
	for (const rules::Award& award : awards) {
		// Other kinds of award add nothing; a result of 0 makes ShowRewards leave out the
		// experience part.
		if (award.awardType == rules::AwardType::Xp) experience += award.intValue;
	}
	return static_cast<int>(experience);
}

// Queues the scenes in the order they are to be seen: the rewards first, then, if there is
// experience, its effect and its increase. The level is worked out from the current experience
// plus this gain: with 900 and 50 it is the level for 950.
void DailyObjectiveHandler::ShowRewards(int experience) {
	EventQueue& queue = *EventQueue::Instance;
	queue.FireEvent(std::make_unique<ShowRewardsCommand>(), false);
	if (experience == 0) return;
	const int level =
		rules::CurrencyForumlas::GetPlayerLevel(PlayerData::Current().xp + static_cast<float>(experience));
	queue.FireEvent(std::make_unique<ActionCommand>(ShowXpReward), true);
	queue.FireEvent(std::make_unique<IncreaseXpCommand>(experience, level), true);
}

void DailyObjectiveHandler::ShowXpReward() {
	AwardSystem::Instance->AddXpReward().ShowXpSpriteEffect();
	EventQueue::Instance->CheckQueue();
}

// --- the week

int DailyObjectiveHandler::WeeklyPoints() const {
	return DataContainer::weeklyProgressionData.totalWeeklyPoints;
}

bool DailyObjectiveHandler::IsChestOpened(int index) const {
	return DataContainer::weeklyProgressionData.IsLootBoxAlreadyClaimed(index);
}

bool DailyObjectiveHandler::IsChestOwed(int index) const {
	return DataContainer::weeklyProgressionData.IsOwed(index);
}

bool DailyObjectiveHandler::CanOpenChest(int index) const {
	return DataContainer::weeklyProgressionData.CanOpen(index, weeklyObjectiveRequiredPoints);
}

engine::Task<bool> DailyObjectiveHandler::HandleWeeklyLootBoxUnlocked(int id) {
	const OneAtATime::Turn turn = claiming_.Take();
	// Checked after taking the turn, so a chest opened by an earlier claim is not opened again.
	if (!turn || !CanOpenChest(id)) co_return false;
	std::optional<rules::ResultBase> result;
	{
		const InGameLoadingScreen::Cover cover;
		const auto call = AskBackend(CloudFunctionsHandler::ClaimWeeklyProgression(id), "The chest stays closed");
		result = co_await call;
	}
	if (!result) {
		TellRefusal();
		co_return false;
	}

	std::vector<rules::Award> awards;
	// Open may return more than the chest that was pressed, and each one returned is paid. Its
	// number is the index into weeklyObjectiveRewards, which must therefore be as long as the list
	// of thresholds.
	for (const int chest : DataContainer::weeklyProgressionData.Open(weeklyObjectiveRequiredPoints)) {
		awards.push_back(weeklyObjectiveRewards.at(static_cast<std::size_t>(chest)));
		AwardSystem::Instance->HandleAddReward(awards.back(), true).Redeem(awards.back());
	}
	// One call for all the chests together, so their experience is shown as a single sum.
	ShowRewards(ExperienceIn(awards));
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed(id);
	co_return true;
}

bool DailyObjectiveHandler::HasNotifcation() {
	const bool owed = std::ranges::any_of(dailyObjectives,
										  [](const auto& o) { return o->dailyObjectiveData.claimStatus == Achieved; });
	// The chests are only looked through when no objective is waiting to be claimed.
	for (int i = 0; !owed && i < static_cast<int>(weeklyObjectiveRequiredPoints.size()); ++i) {
		if (CanOpenChest(i)) return true;
	}
	return owed;
}

// --- for developers

void DailyObjectiveHandler::FinishDaily(int index) {
	DailyObjective& objective = *dailyObjectives.at(static_cast<std::size_t>(index));
	// Raising the event sends it the same way as one finished in play, with its status, its
	// notification and its report. An index outside the list throws.
	objective.dailyObjectiveData.progress = objective.dailyObjectiveData.target;
	DailyObjectiveEvents::DailyObjectiveFinished(objective);
}

void DailyObjectiveHandler::ResetDaily() {
	// One at a time, so each replacement is stored and announced on its own, and each draw avoids
	// both the new objectives and the old ones still in place.
	for (int i = 0; i < static_cast<int>(dailyObjectives.size()); ++i) ReplaceDailyObjective(i);
}

engine::Task<> DailyObjectiveHandler::ResetWeeklyProgression() {
	const auto week = co_await CloudFunctionsHandler::ResetWeeklyProgression();
	// Without an answer the current week stays as it is.
	if (week) DataContainer::weeklyProgressionData = *week;
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed(4);
}

}  // namespace game
