#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/account/profile/DailyObjective.h"
#include "game/core/INotifier.h"
#include "game/core/OneAtATime.h"
#include "rules/Awards.h"

namespace game {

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

	const std::vector<std::unique_ptr<DailyObjective>>& DailyObjectives() const { return dailyObjectives; }
	const rules::DailyObjectiveRewards& RewardsOf(const DailyObjective& objective) const;
	// By its place in the list. What the backend has paid is to be shown with ShowRewards; nothing when it refused.
	engine::Task<std::optional<rules::DailyObjectiveRewards>> ClaimDailyObjective(int index);
	// Experience is counted after the rewards have been looked at.
	static void ShowRewards(int experience);
	static int ExperienceIn(const std::vector<rules::Award>& awards);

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
	void InitDailyObjectives(const std::vector<rules::DailyObjectiveData>& states, bool newDay);
	std::unique_ptr<DailyObjective> Draw(rules::DailyObjectiveType type) const;  // one that the player doesn't have
	engine::Task<> BeginNewDay();

	void DailyObjectiveProgressChanged(DailyObjective& objective);
	void DailyObjectiveFinished(DailyObjective& objective);
	void Report(const DailyObjective& objective);
	void KeepRecord();  // what the next start in this run finds
	engine::Task<> UpdateDailyObjectives();

	void UpdateWeeklyPoints(int score);
	void HandleDailyObjectiveReward(const rules::DailyObjectiveRewards& reward);
	void ReplaceDailyObjective(int index);
	static void ShowXpReward();

	void FinishDaily(int index);
	void ResetDaily();
	engine::Task<> ResetWeeklyProgression();

	std::vector<std::unique_ptr<DailyObjective>> dailyObjectives;
	std::vector<rules::DailyObjectiveRewards> dailyObjectiveRewards;  // by difficulty
	std::vector<int> weeklyObjectiveRequiredPoints;
	std::vector<rules::Award> weeklyObjectiveRewards;
	OneAtATime claiming_;
	double askedForNewDay_ = 0;  // on the game's clock
	BOOST_DESCRIBE_CLASS(DailyObjectiveHandler, (engine::Component), (), (), ())
};

}  // namespace game
