/*
 * Keeps a list of the objects within the trigger. An entry forbids fading out, and it is allowed
 * again when the last listed object leaves.
 */
#include "game/world/occlusion/FadeTrigger.h"

#include "engine/base/Log.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(FadeTrigger);

using engine::Log;

void FadeTrigger::TriggerEntered(engine::Collider& other) {
	auto& inside = numberOfCollidedObjects;
	// Objects are listed, not colliders, so a second collider of the same object adds nothing.
	if (std::find(inside.begin(), inside.end(), &other.Owner()) != inside.end()) return;
	Log::Info("{} Object entered collider + {}", Owner().Name(), other.Owner().Name());
	Log::Info("Setting can fade out to false");
	inside.emplace_back(&other.Owner());
	canFadeOut = false;
}

void FadeTrigger::TriggerLeft(engine::Collider& other) {
	if (std::erase(numberOfCollidedObjects, &other.Owner()) == 0) {
		Log::Info("{} Object exited collider + {}", Owner().Name(), other.Owner().Name());
		canFadeOut = false;
		return;
	}
	Log::Info("{} Object exited collider + {}Setting ", Owner().Name(), other.Owner().Name());
	// With two objects inside, the first to leave changes nothing; only the second gets past this
	// line.
	if (!numberOfCollidedObjects.empty()) return;
	Log::Info("Setting can fade out to true");
	canFadeOut = true;
}

}  // namespace game
