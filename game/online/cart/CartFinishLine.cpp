#include "game/online/cart/CartFinishLine.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/Session.h"
#include "game/online/cart/CartCheckPointManager.h"
#include "game/online/cart/CartGameSettings.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartFinishLine);

bool CartFinishLine::Accepts(std::string_view, int player) const {
	return player == Session().Master();
}

void CartFinishLine::TriggerEntered(engine::Collider& other) {
	const auto* cart = other.Owner().GetInParents<CartPlayerObject>();
	if (!cart || !HasStateAuthority()) return;
	if (CartCheckPointManager::instance->CheckPointsCompleted(cart->Player()))
		CallOn(Peers::All, "Rpc_HandleLapFinish", cart->Player());
}

void CartFinishLine::Rpc_HandleLapFinish(int player) {
	const int laps = Session().Properties().at("numberOfLaps").get<int>();
	if (++PlayersLapRecord[player] == laps) FinishedPlayers.push_back(player);
	if (CartPlayerObject* cart = CartSceneManager::TryGetPlayerObject(player)) cart->HandleLapEnd();
}

}  // namespace game::CartMiniGame
