/*
 * Fills one reward tile: RewardPicture puts the sprite into the icon, and the amount is shown
 * exactly as the caller formatted it.
 */
#include "game/economy/daily/DailyObjectiveRewardUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "game/economy/rewards/RewardPicture.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveRewardUI);

void DailyObjectiveRewardUI::SetData(std::string_view sprite, std::string_view amount) {
	RewardPicture::Show(*icon, sprite);
	amountText->SetText(amount);
}

}  // namespace game
