#pragma once

#include "engine/base/DateTime.h"

#include <map>
#include <string>
#include <vector>

namespace server {

class Database;

// Where somebody stands among very many, to the nearest hundred and as of the last hour. To count all who are in front
// of one player would keep the others waiting.
class Crowd {
public:
	// An empty country is the world.
	int PlaceOf(Database& database, const std::string& country, int followers, engine::Utc now);

private:
	static constexpr int Step = 100;

	struct Steps {
		std::vector<int> followers;  // of every hundredth player, the best first
		engine::Utc taken;
	};
	static Steps Take(Database& database, const std::string& country, engine::Utc now);

	std::map<std::string, Steps> countries_;
};

}  // namespace server
