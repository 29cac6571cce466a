#pragma once

#include "rules/Awards.h"

namespace server {

class Call;
class Player;

// Fills a box and gives the player what is in it. Shards beyond what an item needs become recycle shards.
rules::LootBoxReward OpenLootBox(Call& call, Player& player, rules::Tier tier);

}  // namespace server
