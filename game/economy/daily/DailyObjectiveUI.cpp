/*
 * Shows the objectives and the weekly chests as the handler holds them, and passes the player's
 * claims on to it. It keeps no progress of its own: while enabled it listens for events and reads
 * the handler afresh. A claim goes through the connection check and waits for the answer; then the
 * week is redrawn, for an objective by way of the claim animation.
 */
#include "game/economy/daily/DailyObjectiveUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/DailyObjectiveEvents.h"
#include "game/core/StringUtilities.h"
#include "game/economy/daily/DailyObjectiveClaimAnim.h"
#include "game/economy/daily/DailyObjectiveEntry.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/economy/rewards/RewardPicture.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveUI);

void DailyObjectiveUI::Created() {
	for (int i = 0; i < static_cast<int>(lootBoxes.size()); ++i)
		lootBoxes[static_cast<std::size_t>(i)].button->OnClick.Add(this,
																   [this, i] { HandleWeeklyProgressionClaimed(i); });
}

void DailyObjectiveUI::Enabled() {
	// Events are missed while the screen is disabled, so both parts are drawn once right after
	// subscribing.
	DailyObjectiveEvents::DailyObjectivesReplaced.Add(this, &DailyObjectiveUI::SetDailyObjectivesValues);
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed.Add(this, [this](int) { ShowWeek(); });
	SetDailyObjectivesValues();
	ShowWeek();
}

void DailyObjectiveUI::Disabled() {
	DailyObjectiveEvents::DailyObjectivesReplaced.RemoveAll(this);
	DailyObjectiveEvents::OnWeeklyObjectiveClaimed.RemoveAll(this);
}

void DailyObjectiveUI::SetDailyObjectivesValues() {
	const DailyObjectiveHandler& handler = *DailyObjectiveHandler::Instance;
	const auto& objectives = handler.DailyObjectives();
	// Rows are reused and only missing ones are spawned, so the index that each row's listener
	// captured stays right and no listener is added twice.
	for (int i = static_cast<int>(dailyObjectivesEntries.size()); i < static_cast<int>(objectives.size()); ++i) {
		auto& row = entry->Spawn<DailyObjectiveEntry>(dailyObjectivesParent);
		row.ClaimPressed.Add(this, [this, i] { OnDailyObjectiveClaimPressed(i); });
		dailyObjectivesEntries.emplace_back(&row);
	}
	for (std::size_t i = 0; i < objectives.size(); ++i)
		dailyObjectivesEntries[i]->InitializeDailyObjectiveEntry(*objectives[i], handler.RewardsOf(*objectives[i]));
}

void DailyObjectiveUI::ShowWeek() {
	const DailyObjectiveHandler& handler = *DailyObjectiveHandler::Instance;
	const std::vector<int>& needed = handler.WeeklyObjectiveRequiredPoints();
	const int points = handler.WeeklyPoints();
	weeklyPointsText->SetText(std::to_string(points));
	// The chests stand at equal distances, whatever lies between them.
	float reached = 0;
	// Each chest adds at most one unit. With 10 and 30 points needed and 20 reached, the first
	// adds 1 and the second (20 - 10) / 20, so the slider stands at 1.5. The lower limit of 1
	// keeps two equal requirements from dividing by zero.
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
		// Readiness goes first: a chest that counts as opened but can be opened now is shown as
		// ready, not faded.
		const bool opened = handler.IsChestOpened(index) && !ready;
		box.weeklyRequirementScoreText->SetText(std::to_string(needed[i]));
		box.weeklyRequirementScoreText->Owner().SetActive(!handler.IsChestOwed(index));
		box.owed->SetActive(handler.IsChestOwed(index));
		const rules::Award& award = handler.WeeklyObjectiveRewards().at(i);
		box.inside->SetText(fmt::format("{} {}", RewardPicture::AmountOf(award),
										StringUtilities::GetSpriteHTML(RewardPicture::AddressOf(award))));
		box.inside->Owner().SetActive(!opened);
		box.button->SetInteractable(ready);
		box.shine->SetActive(ready);
		box.opened->SetActive(opened);
		box._rewardBoxImage->SetAlpha(opened ? 0.4f : 1);
	}
}

engine::Task<> DailyObjectiveUI::OnDailyObjectiveClaimPressed(int index) {
	if (!ConnectionValidator::Require(this, &DailyObjectiveUI::OnDailyObjectiveClaimPressed, index)) co_return;
	const auto claim = DailyObjectiveHandler::Instance->ClaimDailyObjective(index);
	const auto reward = co_await claim;
	// An empty result means that the backend refused, and the screen stays as it was.
	if (!reward) co_return;
	claimAnim->Animate(dailyObjectivesEntries[static_cast<std::size_t>(index)]->Points(), *reward,
					   [this] { ShowWeek(); });
}

engine::Task<> DailyObjectiveUI::HandleWeeklyProgressionClaimed(int index) {
	if (!ConnectionValidator::Require(this, &DailyObjectiveUI::HandleWeeklyProgressionClaimed, index)) co_return;
	// The answer isn't looked at, since the week is drawn from the handler's state whether or not
	// the chest opened.
	co_await DailyObjectiveHandler::Instance->HandleWeeklyLootBoxUnlocked(index);
	ShowWeek();
}

}  // namespace game
