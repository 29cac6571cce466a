#pragma once

#include <string>

#include "game/core/kinds/Area.h"
#include "game/core/kinds/IUsable.h"
#include "game/core/kinds/ThrowableType.h"

namespace game {

// What stands for a place or a thing in the words of a task.
struct TaskLocalizationUtil {
	static std::string GetAreaString(Area area);                    // "in the park"; empty for Any
	static std::string GetWayString(Area area);                     // "to the park"
	static std::string GetThrowableTypeString(ThrowableType type);  // its icon
	static std::string GetUseableItemString(IUsable::UsableType type);
};

}  // namespace game
