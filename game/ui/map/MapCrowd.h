#pragma once

#include <map>

#include "engine/base/Ref.h"

namespace engine {
class Object;
}

namespace game {

// Where places of the city lie close together their icons move aside, so that each can be seen and pressed. Their
// places on the map stay what they are, and so does the player's own icon.
void PushIconsApart(const std::map<int, engine::Ref<engine::Object>>& icons);

}  // namespace game
