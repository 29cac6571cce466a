/*
 * Shows the standings as rows and builds them anew when they change. Fill remembers the order and
 * the number of finishers it showed, and Frame compares both with the present ones.
 */
#include "game/online/cart/CartScoreboard.h"

#include "engine/scene/ClassInfo.h"
#include "engine/session/Session.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/CartScoreItem.h"
#include "game/ui/widgets/CellList.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartScoreboard);

void CartScoreboard::ShowEndGameScoreBoard() {
	Owner().SetActive(true);
	Fill();
}

void CartScoreboard::Frame() {
	// The order alone isn't enough: when the leader finishes it may stay the same, yet that row
	// now needs its number.
	const bool isSame = standings_ == CartSceneManager::instance->Standings() &&
						finished_ == CartFinishLine::Instance->FinishedPlayers.size();
	if (!isSame) Fill();
}

void CartScoreboard::Fill() {
	standings_ = CartSceneManager::instance->Standings();
	finished_ = CartFinishLine::Instance->FinishedPlayers.size();
	EmptyList(*scores_);
	for (std::size_t place = 0; place < standings_.size(); ++place) {
		const int player = standings_[place];
		auto& row = scoreItem_->Spawn<CartScoreItem>(scores_);
		row.Show(CartSceneManager::instance->NameOf(player),
				 player == CartFinishLine::Instance->Session().LocalPlayer());
		// Finishers stand at the front, so with two of them rows 0 and 1 show 1 and 2.
		if (place < finished_) row.UpdateScoreText(static_cast<float>(place) + 1);
	}
}

}  // namespace game::CartMiniGame
