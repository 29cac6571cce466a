/*
 * Owns the one GameInput that the game reads, and switches its maps by id.
 */
#include "game/player/controls/InputManager.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/Statics.h"
#include "game/player/controls/GameInput.h"

namespace game {

REGISTER_COMPONENT(InputManager);

namespace {

std::unique_ptr<GameInput> shared;
const Statics::Cleaner inputManagerCleaner([] { shared.reset(); });

}  // namespace

GameInput& InputManager::GInputMap() {
	// Also serves callers that come before an InputManager is created.
	if (!shared) shared = std::make_unique<GameInput>();
	return *shared;
}

void InputManager::EnableGInput() {
	GInputMap().Enable();
}

void InputManager::Created() {
	Instance = this;
	// This destroys the former GameInput, so a reference kept from GInputMap() must not outlive
	// the creation of another InputManager.
	shared = std::make_unique<GameInput>();
	actionMaps = {{InputMap::Player, &shared->Player.map}, {InputMap::Car, &shared->Car.map}};
}

// An unknown id is logged and gives null, which the callers skip.
engine::ActionMap* InputManager::Find(InputMap id) const {
	const auto found = actionMaps.find(id);
	if (found != actionMaps.end()) return found->second.Get();
	engine::Log::Error("Action map {} not found", engine::json_detail::KeyText(id));
	return nullptr;
}

void InputManager::EnableInput(InputMap id) {
	if (engine::ActionMap* map = Find(id)) map->Enable();
}
void InputManager::DisableInput(InputMap id) {
	if (engine::ActionMap* map = Find(id)) map->Disable();
}
void InputManager::DisableAllInput() {
	// Maps of a replaced GameInput are gone by now, hence the check.
	for (const auto& [id, map] : actionMaps)
		if (map) map->Disable();
}

}  // namespace game
