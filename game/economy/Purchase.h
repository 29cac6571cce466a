#pragma once

#include <functional>

#include "engine/base/Task.h"

namespace game {

// One purchase in any shop, from the press to its end: the player is told when there is no line, no money or a refusal,
// and the screen is covered while the backend answers. Brings whether the thing is the player's now.
engine::Task<bool> Buy(bool canAfford, std::function<engine::Task<bool>()> purchase);

}  // namespace game
