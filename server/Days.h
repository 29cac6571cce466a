#pragma once

#include "engine/base/DateTime.h"

namespace server {

class Player;
class Title;

engine::Utc DayOf(engine::Utc time);        // its midnight
engine::Utc NextRefresh(engine::Utc time);  // of the objectives: at midnight and at noon

// A time that can't be true was noted while the clock was wrong. It counts as long ago, or what waits for it would wait
// for as long again.
engine::Utc Past(engine::Utc time, engine::Utc now);       // when something happened
engine::Utc Plausible(engine::Utc time, engine::Utc now);  // what is to come: no record looks further than a day

// Brings a player's daily and weekly records up to date: new gifts, new objectives due, a missed streak begun again,
// and a new week.
void BeginDay(Player& player, engine::Utc now, const Title& title);

}  // namespace server
