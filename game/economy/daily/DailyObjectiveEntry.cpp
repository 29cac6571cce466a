#include "game/economy/daily/DailyObjectiveEntry.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "game/core/LocalizationKeys.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/economy/rewards/RewardPicture.h"
#include "game/ui/widgets/CellList.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveEntry);

void DailyObjectiveEntry::InitializeDailyObjectiveEntry(const DailyObjective& objective,
														const rules::DailyObjectiveRewards& rewards,
														std::function<void()> claimAction) {
	const rules::DailyObjectiveData& state = *objective.dailyObjectiveData;
	dailyObjectiveDescription->SetEntry(LocalizationKeys::Instance().MissionsTable, objective.description);
	dailyObjectivePointsText->SetText(fmt::format("+{}", rewards.score));
	progressText->SetText(fmt::format("{}/{}", state.progress, state.target));
	progressBar->SetBounds(0, static_cast<float>(std::max(state.target, 1)));
	progressBar->SetValue(static_cast<float>(std::min(state.progress, state.target)));

	const bool open = state.claimStatus == DailyObjectiveHandler::notAchieved;
	progressBar->Owner().SetActive(open);
	claimButton->Owner().SetActive(state.claimStatus == DailyObjectiveHandler::Achieved);
	claimedObject->SetActive(state.claimStatus == DailyObjectiveHandler::claimed);
	claimButton->OnClick.RemoveAll(this);
	claimButton->OnClick.Add(this, std::move(claimAction));
	SetupRewards(rewards);
}

engine::Object* DailyObjectiveEntry::Points() const {
	return dailyObjectivePointsText->Owner().Parent();
}

void DailyObjectiveEntry::SetupRewards(const rules::DailyObjectiveRewards& rewards) {
	EmptyList(*rewardsContent);
	for (const rules::Award& award : rewards.awards) {
		engine::Object& cell = rewardCell->Spawn(rewardsContent);
		RewardPicture::Show(*cell.FindDeep("picture")->Get<engine::Picture>(), RewardPicture::AddressOf(award));
		cell.FindDeep("text")->Get<engine::Label>()->SetText(RewardPicture::AmountOf(award));
	}
}

}  // namespace game
