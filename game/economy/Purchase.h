#pragma once

#include <functional>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"

namespace game {

// One purchase in any shop, from the press to its end: the player is told when there is no line, no money or a refusal,
// and the screen is covered while the backend answers. Brings whether the thing is the player's now.
// That may be long after the player has left: `purchase` books what is theirs, and what the shop's screen does with the
// answer is a routine of that screen, which ends when it is closed.
engine::Task<bool> Buy(engine::Component& shop, bool canAfford, std::function<engine::Task<bool>()> purchase);

}  // namespace game
