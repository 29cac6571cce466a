#pragma once

#include <string_view>

#include "engine/base/Json.h"

namespace game {

// Which calls change the player's account. What the player did must not get lost, so these wait for their answer as
// long as it takes; all others are questions, which can be asked again.
struct Deeds {
	static bool Has(std::string_view call, const engine::Json& record);
};

}  // namespace game
