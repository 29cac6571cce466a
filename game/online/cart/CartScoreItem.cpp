#include "game/online/cart/CartScoreItem.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartScoreItem);

void CartScoreItem::Show(const std::string& player) {
	playerText->SetText(player);
}

void CartScoreItem::UpdateScoreText(float score) {
	scoreText->SetText(fmt::format("{}", score));
}

}  // namespace game::CartMiniGame
