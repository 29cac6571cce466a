/*
 * Paints what a thrown bucket meets, then leaves the contact to Throwable.
 */
#include "game/player/things/PaintBucket.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/IPaintable.h"

namespace game {

REGISTER_COMPONENT(PaintBucket);

void PaintBucket::Touched(const engine::Contact& contact) {
	// Painting comes first, because Throwable::Touched clears _isThrown on the last contact that
	// counts.
	if (_isThrown) PaintAll(Met(contact), color);
	Throwable::Touched(contact);
}

}  // namespace game
