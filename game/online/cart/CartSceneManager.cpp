#include "game/online/cart/CartSceneManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/session/Session.h"
#include "game/online/cart/CartPlayerObject.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartSceneManager);

std::vector<CartPlayerObject*> CartSceneManager::GetPlayerObjects() {
	auto carts = engine::World::Current().FindAll<CartPlayerObject>();
	std::ranges::sort(carts, {}, &CartPlayerObject::Player);
	return carts;
}

CartPlayerObject* CartSceneManager::TryGetPlayerObject(int player) {
	for (CartPlayerObject* cart : GetPlayerObjects()) {
		if (cart->Player() == player) return cart;
	}
	return nullptr;
}

void CartSceneManager::RPC_TryStartGame() {
	ReadyPlayers.insert(Session().Caller());
	StartWhenAllAreThere();
}

// Those who have left in the meantime aren't waited for.
void CartSceneManager::StartWhenAllAreThere() {
	const std::set<int>& players = Session().Players();
	if (!std::ranges::includes(ReadyPlayers, players)) return;
	for (CartPlayerObject* cart : GetPlayerObjects()) cart->StartTimer();
}

}  // namespace game::CartMiniGame
