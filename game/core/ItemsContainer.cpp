/*
 * Finds a template by walking the authored table from the front, so a lookup takes longer as the
 * table grows.
 */
#include "game/core/ItemsContainer.h"

#include "engine/base/Log.h"

namespace game {

REGISTER_ASSET(ItemsContainer);

const engine::Template* ItemsContainer::GetItem(std::string_view id) const {
	for (const Item& entry : items) {
		if (entry.id == id) return entry.item.Get();
	}
	engine::Log::Info("<color=#FF0000>Item not found</color>");
	return nullptr;
}

}  // namespace game
