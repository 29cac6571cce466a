#pragma once

#include "engine/base/DateTime.h"

namespace server {

class Player;
class Title;

engine::Utc DayOf(engine::Utc time);        // its midnight
engine::Utc NextRefresh(engine::Utc time);  // of the objectives: at midnight and at noon

// Further ahead than a day no record looks: such a time was noted while the clock was wrong. It counts as long ago, or
// what waits for it would wait for as long again.
engine::Utc Plausible(engine::Utc time, engine::Utc now);

// Brings a player's daily and weekly records up to date: new gifts, new objectives due, a missed streak begun again,
// and a new week.
void BeginDay(Player& player, engine::Utc now, const Title& title);

}  // namespace server
