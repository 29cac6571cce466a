#include "game/online/cart/CartFinishLine.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/online/cart/CartCheckPointManager.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartFinishLine);

void CartFinishLine::TriggerEntered(engine::Collider& other) {
	const auto* cart = other.Owner().GetInParents<CartPlayerObject>();
	if (!cart || !Network().IsSpawned() || !HasStateAuthority()) return;
	if (CartCheckPointManager::instance->CheckPointsCompleted(cart->Player()))
		CallOn(Peers::All, "Rpc_HandleLapFinish", cart->Player());
}

int CartFinishLine::Laps(int player) const {
	const auto found = PlayersLapRecord.find(player);
	return found == PlayersLapRecord.end() ? 0 : found->second;
}

// Everybody forgets the gates of that lap, so it can't count twice.
void CartFinishLine::Rpc_HandleLapFinish(int player) {
	CartCheckPointManager::instance->ResetCheckPoints(player);
	const int laps = Session().Properties().at("numberOfLaps").get<int>();
	if (++PlayersLapRecord[player] == laps) FinishedPlayers.push_back(player);
	if (CartPlayerObject* cart = CartSceneManager::TryGetPlayerObject(player)) cart->HandleLapEnd();
}

}  // namespace game::CartMiniGame
