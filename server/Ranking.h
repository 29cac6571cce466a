#pragma once

#include "rules/Protocol.h"

#include <string>

namespace server {

class Database;
class Player;

// Players by followers, in the world or, with a country's code, in that country. 0 is the first place.
int PlaceOf(Database& database, const Player& player, const std::string& country);

}  // namespace server
