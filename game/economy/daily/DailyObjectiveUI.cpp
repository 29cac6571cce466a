#include "game/economy/daily/DailyObjectiveUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/economy/daily/DailyObjectiveEntry.h"
#include "game/economy/daily/DailyObjectiveEvents.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/ui/widgets/SpritePickupEffect.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveUI);

void DailyObjectiveUI::Created() {
	for (int i = 0; i < static_cast<int>(lootBoxes.size()); ++i)
		lootBoxes[static_cast<std::size_t>(i)].button->OnClick.Add(this,
																   [this, i] { HandleWeeklyProgressionClaimed(i); });
}

void DailyObjectiveUI::Enabled() {
	DailyObjectiveEvents::DailyObjectiveProgressChanged.Add(this, [this](const DailyObjective&) { Refresh(); });
	DailyObjectiveEvents::DailyObjectiveFinished.Add(this, [this](const DailyObjective&) { Refresh(); });
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed.Add(this, [this](int) { ShowWeek(); });
	Refresh();
	ShowWeek();
}

void DailyObjectiveUI::Disabled() {
	DailyObjectiveEvents::DailyObjectiveProgressChanged.RemoveAll(this);
	DailyObjectiveEvents::DailyObjectiveFinished.RemoveAll(this);
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed.RemoveAll(this);
	// Who doesn't wait for the points sees the rewards at once.
	if (DailyObjectiveHandler::Instance) DailyObjectiveHandler::Instance->ShowClaimed();
}

void DailyObjectiveUI::Frame() {
	const auto left = DataContainer::weeklyProgressionData.nextScheduleReset - engine::Clock::UtcNow();
	const int64_t seconds = std::max<int64_t>(std::chrono::duration_cast<std::chrono::seconds>(left).count(), 0);
	if (std::exchange(shownSeconds_, seconds) == seconds) return;
	timerText->SetText(fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60));
}

void DailyObjectiveUI::Refresh() {
	const DailyObjectiveHandler& handler = *DailyObjectiveHandler::Instance;
	const std::vector<DailyObjective>& objectives = handler.DailyObjectives();
	while (dailyObjectivesEntries.size() < objectives.size())
		dailyObjectivesEntries.emplace_back(&entry->Spawn<DailyObjectiveEntry>(dailyObjectivesParent));
	for (std::size_t i = 0; i < objectives.size(); ++i) {
		dailyObjectivesEntries[i]->InitializeDailyObjectiveEntry(
			objectives[i], handler.RewardsOf(objectives[i]),
			[this, i] { OnDailyObjectiveClaimPressed(static_cast<int>(i)); });
	}
}

void DailyObjectiveUI::ShowWeek() {
	const DailyObjectiveHandler& handler = *DailyObjectiveHandler::Instance;
	const std::vector<int>& needed = handler.WeeklyObjectiveRequiredPoints();
	const int points = handler.WeeklyPoints();
	weeklyPointsText->SetText(std::to_string(points));
	// The chests stand at equal distances, whatever lies between them.
	float reached = 0;
	for (std::size_t i = 0; i < needed.size(); ++i) {
		const int from = i == 0 ? 0 : needed[i - 1];
		reached += std::clamp(static_cast<float>(points - from) / static_cast<float>(std::max(needed[i] - from, 1)),
							  0.0f, 1.0f);
	}
	weeklyProgressionSlider->SetBounds(0, static_cast<float>(std::max<std::size_t>(needed.size(), 1)));
	SlideTo(*weeklyProgressionSlider, reached, 0.5f);

	for (std::size_t i = 0; i < lootBoxes.size(); ++i) {
		const DailyObjectiveRewardBox& box = lootBoxes[i];
		const bool exists = i < needed.size();
		box.button->Owner().SetActive(exists);
		if (!exists) continue;
		const int index = static_cast<int>(i);
		const bool ready = handler.CanOpenChest(index);
		const bool opened = handler.IsChestOpened(index) && !ready;
		box.weeklyRequirementScoreText->SetText(std::to_string(needed[i]));
		box.weeklyRequirementScoreText->Owner().SetActive(!handler.IsChestOwed(index));
		box.owed->SetActive(handler.IsChestOwed(index));
		box.button->SetInteractable(ready);
		box.shine->SetActive(ready);
		box.opened->SetActive(opened);
		box._rewardBoxImage->SetAlpha(opened ? 0.4f : 1);
	}
}

engine::Task<> DailyObjectiveUI::OnDailyObjectiveClaimPressed(int index) {
	if (!ConnectionValidator::Require(this, &DailyObjectiveUI::OnDailyObjectiveClaimPressed, index)) co_return;
	const engine::Task<bool> claim = DailyObjectiveHandler::Instance->ClaimDailyObjective(index);
	const bool paid = co_await claim;
	if (!paid) co_return;
	Refresh();
	if (Owner().IsActive())
		Run(CelebrateClaim(index));
	else
		DailyObjectiveHandler::Instance->ShowClaimed();
}

// The objective's points fly to those of the week; then there are the rewards to look at.
engine::Routine DailyObjectiveUI::CelebrateClaim(int index) {
	engine::Object* points = dailyObjectivesEntries[static_cast<std::size_t>(index)]->Points();
	pointsEffect->Owner().SetPosition(points->Position());
	pointsEffect->SpawnUI(points, weeklyPointsText->Owner().Parent());
	co_await engine::Seconds(spriteMoveDelay);
	ShowWeek();
	co_await engine::Seconds(sliderFillDuration);
	DailyObjectiveHandler::Instance->ShowClaimed();
}

engine::Task<> DailyObjectiveUI::HandleWeeklyProgressionClaimed(int index) {
	if (!ConnectionValidator::Require(this, &DailyObjectiveUI::HandleWeeklyProgressionClaimed, index)) co_return;
	co_await DailyObjectiveHandler::Instance->HandleWeeklyLootBoxUnlocked(index);
	ShowWeek();
}

}  // namespace game
