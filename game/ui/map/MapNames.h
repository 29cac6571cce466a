#pragma once

#include <map>

#include "engine/base/Ref.h"

namespace engine {
class Object;
}

namespace game {

// Moves the names of a map's icons to the side where neither another icon nor another name lies; below, if it can be.
void PlaceNames(const std::map<int, engine::Ref<engine::Object>>& icons);

}  // namespace game
