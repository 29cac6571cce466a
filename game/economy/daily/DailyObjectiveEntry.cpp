/*
 * Fills one line of the objectives list and keeps it current. After the first filling, the
 * objective's own events drive the progress bar and the claim state, while a press on the button
 * is only passed on through ClaimPressed; the claim itself is not made here.
 */
#include "game/economy/daily/DailyObjectiveEntry.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/core/LocalizationKeys.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/economy/daily/DailyObjectiveRewardUI.h"
#include "game/economy/rewards/RewardPicture.h"
#include "game/ui/widgets/CellList.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveEntry);

void DailyObjectiveEntry::Created() {
	claimButton->OnClick.Add(this, [this] { ClaimPressed(); });
}

void DailyObjectiveEntry::InitializeDailyObjectiveEntry(DailyObjective& objective,
														const rules::DailyObjectiveRewards& rewards) {
	// Filling the line again with the same objective does nothing, so its events are not
	// subscribed twice and its reward cells are not rebuilt.
	if (dailyObjective.Get() == &objective) return;
	dailyObjective = &objective;
	objective.OnProgressChanged.Add(this, &DailyObjectiveEntry::ChangeProgressUI);
	objective.OnClaimStatusChanged.Add(this, &DailyObjectiveEntry::SetClaimState);
	dailyObjectiveDescription->SetEntry(LocalizationKeys::Instance().MissionsTable, objective.description);
	dailyObjectivePointsText->SetText(fmt::format("+{}", rewards.score));
	ChangeProgressUI();
	SetClaimState();
	SetupRewards(rewards);
}

void DailyObjectiveEntry::ChangeProgressUI() {
	const rules::DailyObjectiveData& state = dailyObjective->dailyObjectiveData;
	progressText->SetText(fmt::format("{}/{}", state.progress, state.target));
	// The upper bound is at least 1, so a target of 0 gives an empty bar and not a range without
	// width. Progress beyond the target is cut for the bar only: 7 of 5 fills it, but the text
	// reads 7/5.
	progressBar->SetBounds(0, static_cast<float>(std::max(state.target, 1)));
	progressBar->SetValue(static_cast<float>(std::min(state.progress, state.target)));
}

void DailyObjectiveEntry::SetClaimState() {
	const int status = dailyObjective->dailyObjectiveData.claimStatus;
	// At most one of the three is visible: the bar while playing, the button when achieved, the
	// mark once claimed.
	progressBar->Owner().SetActive(status == DailyObjectiveHandler::notAchieved);
	claimButton->Owner().SetActive(status == DailyObjectiveHandler::Achieved);
	claimedObject->SetActive(status == DailyObjectiveHandler::claimed);
}

engine::Object& DailyObjectiveEntry::Points() const {
	// The parent, so that callers get the whole box around the number.
	return *dailyObjectivePointsText->Owner().Parent();
}

void DailyObjectiveEntry::SetupRewards(const rules::DailyObjectiveRewards& rewards) {
	// A line used for another objective would otherwise keep the old cells beside the new.
	EmptyList(*rewardsContent);
	for (const rules::Award& award : rewards.awards)
		rewardCell->Spawn<DailyObjectiveRewardUI>(rewardsContent)
			.SetData(RewardPicture::AddressOf(award), RewardPicture::AmountOf(award));
}

}  // namespace game
