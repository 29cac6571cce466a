/*
 * Keeps one pooled thing lying at its place. Spawn fetches the next and makes it the current one,
 * either when the current one leaves the trigger or when Frame finds it gone or inactive, as after
 * being put away on the spot.
 */
#include "game/player/things/ThrowableMachine.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/pools/ObjectPool.h"
#include "game/player/things/Throwable.h"
#include "game/player/things/ThrowableBox.h"

namespace game {

REGISTER_COMPONENT(ThrowableMachine);

ThrowableMachine::ThrowableMachine() = default;
// Defined here because the header just declares ObjectPool, and unique_ptr needs the whole type to
// destroy it.
ThrowableMachine::~ThrowableMachine() = default;

void ThrowableMachine::Started() {
	constexpr int most = 10000;  // that may wait
	throwPool = std::make_unique<ObjectPool>(*throwablePrefab, most);
	Spawn();
}

void ThrowableMachine::Frame() {
	if (!currentThrowable || !currentThrowable->IsActive()) Spawn();
}

void ThrowableMachine::TriggerLeft(engine::Collider& other) {
	// Passers-by and things replaced earlier don't count, nor does a collider on a child object.
	if (&other.Owner() == currentThrowable.Get()) Spawn();
}

void ThrowableMachine::Spawn() {
	currentThrowable = &throwPool->Get();
	for (engine::Collider* part : currentThrowable->GetAllInChildren<engine::Collider>(true)) {
		// Parts the guard ignores already, as when a thing comes round again, are skipped.
		if (guard && !guard->Ignores(*part)) guard->Ignore(*part);
	}
	currentThrowable->SetPose(Owner().Position() + spawnOffset, {1, 0, 0, 0});
}

ThrowableType ThrowableMachine::Offers() const {
	const Throwable* ready = currentThrowable ? currentThrowable->Get<Throwable>() : nullptr;
	return ready && !currentThrowable->Get<ThrowableBox>() ? ready->throwableType : ThrowableType::None;
}

}  // namespace game
