#pragma once

#include <string>

#include "game/npc/Area.h"
#include "game/player/IUsable.h"
#include "game/player/ThrowableType.h"

namespace game {

// What stands for a place or a thing in the words of a task.
struct TaskLocalizationUtil {
	static std::string GetAreaString(Area area);  // "in the park"; empty for Any
	static std::string GetThrowableTypeString(ThrowableType type);	// its icon
	static std::string GetUseableItemString(IUsable::UsableType type);
};

}  // namespace game
