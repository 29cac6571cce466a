/*
 * Keeps a fixed ring of slots for throwables and finds the pooled object for a type.
 */
#include "game/player/ItemSlots.h"

#include <algorithm>

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(ItemSlots);

void ItemSlots::Created() {
	inverntory.assign(static_cast<std::size_t>(inventoryLength), ThrowableType::None);
}

bool ItemSlots::IsEmptyInventory() const {
	return std::ranges::all_of(inverntory, [](ThrowableType type) { return type == ThrowableType::None; });
}

ThrowableType ItemSlots::MoveOn() {
	// Wraps at the end: with 3 slots, one step from index 2 gives 3 % 3 = 0.
	const auto slot = [this](int steps) { return (currentIndex + steps) % inventoryLength; };
	// Two empty slots in a row are passed in one go, but the slot it lands on may be empty too.
	const bool skips =
		Current() == ThrowableType::None && inverntory[static_cast<std::size_t>(slot(1))] == ThrowableType::None;
	currentIndex = slot(skips ? 2 : 1);
	return Current();
}

engine::Object* ItemSlots::GetItem(ThrowableType type) const {
	const auto entry = std::ranges::find(throwablePools, type, &ThrowablePool::throwType);
	return entry != throwablePools.end() && entry->pool ? &entry->pool->Get() : nullptr;
}

}  // namespace game
