/*
 * Records which gates the local player's kart has passed in this lap, and tells whether a place is
 * close to a given gate. Triggers feed reached_, which the finish line compares with the number of
 * gates and then clears for the next lap.
 */
#include "game/online/cart/CartCheckPointManager.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/online/cart/CartPlayerObject.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartCheckPointManager);
REGISTER_COMPONENT(CartCheckPoint);

int CartCheckPointManager::Count() const {
	return static_cast<int>(Owner().GetAllInChildren<CartCheckPoint>().size());
}

bool CartCheckPointManager::IsAt(int id, const glm::vec3& place) const {
	constexpr float near = 15;  // metres: a slow machine tells its steps together
	return std::ranges::any_of(Owner().GetAllInChildren<CartCheckPoint>(), [&](const CartCheckPoint* gate) {
		return gate->Id == id && glm::distance(gate->Owner().Position(), place) < near;
	});
}

// The first two need nothing before them.
void CartCheckPointManager::CheckPointReached(int id) {
	const auto gate = static_cast<std::size_t>(id);
	// After a reset the list is empty; this fills it with false again and keeps what is already
	// set. With four gates, touching gate 2 first changes nothing, because reached_[1] is still
	// false.
	reached_.resize(static_cast<std::size_t>(Count()));
	if (id < 2 || reached_[gate - 1]) reached_[gate] = true;
}

int CartCheckPointManager::Passed() const {
	return static_cast<int>(std::ranges::count(reached_, true));
}

void CartCheckPoint::TriggerEntered(engine::Collider& other) {
	const auto* cart = other.Owner().GetInParents<CartPlayerObject>();
	if (cart && cart->HasStateAuthority()) CartCheckPointManager::instance->CheckPointReached(Id);
}

}  // namespace game::CartMiniGame
