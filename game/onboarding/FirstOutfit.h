#pragma once

#include "engine/base/Task.h"

namespace game {

// What a newcomer put on before anything was theirs becomes theirs.
class FirstOutfit {
public:
	// Ends once the backend has granted it; the player can have it tried again.
	static engine::Task<> SaveCustomization();

private:
	static engine::Task<bool> TryToSave();
};

}  // namespace game
