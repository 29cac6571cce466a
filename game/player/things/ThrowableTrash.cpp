/*
 * Takes a thing out of play when a throw of it hits a TrashCan. For this Touched sets
 * _destroyOnThrow, and InActive puts back the value that Started has kept.
 */
#include "game/player/things/ThrowableTrash.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IDamagable.h"
#include "game/world/props/TrashCan.h"

namespace game {

REGISTER_COMPONENT(ThrowableTrash);

void ThrowableTrash::Started() {
	destroyOnThrownStatus = _destroyOnThrow;
	Throwable::Started();
}

void ThrowableTrash::Touched(const engine::Contact& contact) {
	// Kept in a variable, since it is needed again after Throwable::Touched has run.
	const bool inTheCan = _isThrown && Met(contact).Get<TrashCan>();
	if (inTheCan) {
		_destroyOnThrow = true;
		GlobalEventSystem::Instance->CallEvent(GEvent::ThrowTrashToTrashCan);
		OnHitTrash(*this);
	}
	Throwable::Touched(contact);
	if (inTheCan) InActive();
}

void ThrowableTrash::InActive() {
	_destroyOnThrow = destroyOnThrownStatus;
	Throwable::InActive();
}

}  // namespace game
