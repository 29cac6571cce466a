#pragma once

#include "engine/base/DateTime.h"

namespace server {

class Player;

engine::Utc DayOf(engine::Utc time);  // its midnight

// Brings a player's daily and weekly records up to date: new gifts, new objectives due, a missed streak begun again.
void BeginDay(Player& player, engine::Utc now);

}  // namespace server
