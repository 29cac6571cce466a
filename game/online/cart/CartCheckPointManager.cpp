#include "game/online/cart/CartCheckPointManager.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/online/cart/CartPlayerObject.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartCheckPointManager);
REGISTER_COMPONENT(CartCheckPoint);

// The first two need nothing before them.
void CartCheckPointManager::CheckPointReached(int player, int id) {
	auto& reached = progress_[player];
	reached.resize(Owner().GetAllInChildren<CartCheckPoint>().size());
	const auto gate = static_cast<std::size_t>(id);
	if (id < 2 || reached[gate - 1]) reached[gate] = true;
}

bool CartCheckPointManager::CheckPointsCompleted(int player) const {
	const auto found = progress_.find(player);
	return found != progress_.end() && std::ranges::all_of(found->second, [](bool reached) { return reached; });
}

int CartCheckPointManager::Passed(int player) const {
	const auto found = progress_.find(player);
	return found == progress_.end() ? 0 : static_cast<int>(std::ranges::count(found->second, true));
}

void CartCheckPoint::TriggerEntered(engine::Collider& other) {
	if (const auto* cart = other.Owner().GetInParents<CartPlayerObject>())
		CartCheckPointManager::instance->CheckPointReached(cart->Player(), Id);
}

}  // namespace game::CartMiniGame
