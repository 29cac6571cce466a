#pragma once

#include <set>
#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/account/profile/DailyObjective.h"
#include "game/core/INotifier.h"
#include "rules/Awards.h"

namespace game {

struct EventData;

// The objectives of the day, as the player plays them, and the chests of the week that their points open. The backend
// is told of all progress, and decides about every claim.
class DailyObjectiveHandler : public engine::Component, public INotifier {
public:
	static inline engine::Ref<DailyObjectiveHandler> Instance;
	static constexpr int notAchieved = -1;
	static constexpr int Achieved = 0;
	static constexpr int claimed = 1;

	// Once the player's records are there.
	void Init();

	const std::vector<DailyObjective>& DailyObjectives() const { return dailyObjectives; }
	// By its place in the list. Brings whether the backend paid; then the rewards wait until ShowClaimed.
	engine::Task<bool> ClaimDailyObjective(int index);
	void ShowClaimed();
	const rules::DailyObjectiveRewards& RewardsOf(const DailyObjective& objective) const;

	// --- the week
	const std::vector<int>& WeeklyObjectiveRequiredPoints() const { return weeklyObjectiveRequiredPoints; }
	const std::vector<rules::Award>& WeeklyObjectiveRewards() const { return weeklyObjectiveRewards; }
	int WeeklyPoints() const;
	bool IsChestOpened(int index) const;
	bool IsChestOwed(int index) const;  // since an earlier week
	bool CanOpenChest(int index) const;
	// Opens the chest and all others that can be opened.
	engine::Task<bool> HandleWeeklyLootBoxUnlocked(int id);

	bool HasNotifcation() override;

protected:
	void Frame() override;

private:
	void InitializeData();
	engine::Task<> BeginNewDay();
	void Follow(const DailyObjective& objective);
	void Count(GEvent event, const EventData& data);
	void CallFinished(DailyObjective& objective);
	DailyObjective DrawLike(const DailyObjective& old) const;
	engine::Task<> ReportProgress(std::shared_ptr<rules::DailyObjectiveData> objective);
	void KeepRecord();  // what the next start in this run finds
	engine::Task<> UpdateDailyObjectives();
	void PayReward(const rules::DailyObjectiveRewards& reward);

	void FinishDaily(int index);
	void ResetDaily();
	engine::Task<> ResetWeeklyProgression();

	std::vector<DailyObjective> dailyObjectives;
	std::vector<rules::DailyObjectiveRewards> dailyObjectiveRewards;  // by difficulty
	std::vector<int> weeklyObjectiveRequiredPoints;
	std::vector<rules::Award> weeklyObjectiveRewards;
	std::set<GEvent> followed_;
	// Objectives whose progress is on its way; true when more has come since.
	std::map<std::string, bool> reporting_;
	bool claiming_ = false;
	std::optional<int> unseenExperience_;  // there are rewards to be shown, with so much experience
	double askedForNewDay_ = 0;            // on the game's clock
	BOOST_DESCRIBE_CLASS(DailyObjectiveHandler, (engine::Component), (), (), ())
};

}  // namespace game
