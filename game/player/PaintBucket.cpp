/*
 * Paints with its color what a thrown bucket meets, then leaves the impact to Throwable.
 */
#include "game/player/PaintBucket.h"

#include "engine/scene/ClassInfo.h"
#include "game/world/props/IPaintable.h"

namespace game {

REGISTER_COMPONENT(PaintBucket);

void PaintBucket::Touched(const engine::Contact& contact) {
	if (_isThrown) PaintAll(Met(contact), color);
	Throwable::Touched(contact);
}

}  // namespace game
