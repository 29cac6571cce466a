/*
 * Builds the list of players anew at each call, joining the names from PlayerObject with the
 * scores from PHGameManager.
 */
#include "game/online/hide/LeaderboardMenu.h"

#include "engine/scene/ClassInfo.h"
#include "game/online/cart/CartScoreItem.h"
#include "game/online/hide/PHGameManager.h"
#include "game/online/hide/PlayerObject.h"
#include "game/ui/widgets/CellList.h"

namespace game::PropHunt {

REGISTER_COMPONENT(LeaderboardMenu);

void LeaderboardMenu::UpdatePlayersScores() {
	EmptyList(*_leaderContainer);
	const auto& scores = PHGameManager::Instance->PlayersScores;
	const auto scoreOf = [&](const PlayerObject* player) {
		const auto found = scores.find(player->Player());
		// A player without an entry counts as 0 and still gets a row.
		return found == scores.end() ? 0 : found->second;
	};
	auto players = PlayerObject::All();
	// Stable, so equal scores stay in the order of PlayerObject::All.
	std::ranges::stable_sort(players, std::greater(), scoreOf);
	for (const PlayerObject* player : players) {
		auto& row = _playerCardprefab->Spawn<CartMiniGame::CartScoreItem>(_leaderContainer);
		row.Show(player->Nickname, player->HasInputAuthority());
		row.UpdateScoreText(static_cast<float>(scoreOf(player)));
	}
}

}  // namespace game::PropHunt
