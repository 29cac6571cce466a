#include "game/player/things/ThrowableManager.h"

#include "engine/scene/ClassInfo.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(ThrowableManager);

void ThrowableManager::AddThrowable(Throwable& throwable) {
	throwablesInScene.emplace_back(&throwable);
}

void ThrowableManager::RemoveThrowable(Throwable& throwable) {
	// Those that were destroyed while they lay there read as empty by now.
	const auto gone =
		std::find_if(throwablesInScene.begin(), throwablesInScene.end(),
					 [&](const engine::Ref<Throwable>& other) { return !other || other.Get() == &throwable; });
	if (gone != throwablesInScene.end()) throwablesInScene.erase(gone);
}

}  // namespace game
