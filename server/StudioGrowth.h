#pragma once

#include "rules/Studio.h"

namespace server {

class Call;
class Player;

// What a row of a reward table brings, read while the studio still has its old level. Stores the player's editor, not
// the studio.
void GrowStudio(Call& call, Player& player, rules::StudioData& studio, const rules::StudioTable& table, int row);

}  // namespace server
