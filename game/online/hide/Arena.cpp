/*
 * Finds a place by its number, for the hiders and the hunter alike.
 */
#include "game/online/hide/Arena.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"

namespace game {

REGISTER_ASSET(PropsList);
REGISTER_COMPONENT(Arena);

const engine::Object& Arena::Child(const engine::Object& places, int index) {
	// With 4 places, number 5 gets place 1; at least one place is needed.
	return *places.Child(index % places.ChildCount());
}

}  // namespace game
