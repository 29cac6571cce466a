/*
 * Fills one scoreboard row with a name and a number, and marks the player's own.
 */
#include "game/online/cart/CartScoreItem.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartScoreItem);

void CartScoreItem::Show(const std::string& player, bool isOwn) {
	playerText->SetText(player);
	// A marked row stays marked: nothing here takes the style back.
	if (isOwn) Get<engine::Picture>()->SetStyle("row.own");
}

void CartScoreItem::UpdateScoreText(float score) {
	scoreText->SetText(fmt::format("{}", score));
}

}  // namespace game::CartMiniGame
