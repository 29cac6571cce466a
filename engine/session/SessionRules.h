#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/content/Content.h"
#include "engine/scene/Scenes.h"

namespace engine {

BOOST_DESCRIBE_ENUM(Scenes::Mode, Alone, Added)

struct SessionScene {
	std::string name;
	Scenes::Mode mode = Scenes::Mode::Alone;
	bool operator==(const SessionScene&) const = default;
};
BOOST_DESCRIBE_STRUCT(SessionScene, (), (name, mode))

// What players can do to each other's worlds in a kind of session: "Race.session-rules.json". Whatever else another
// machine says is left out, so a session without rules is one in which others can do nothing at all.
struct SessionRules {
	std::map<std::string, int> brings;  // templates, and how many of each a player may have there at a time
	std::vector<SessionScene> scenes;   // where the master may lead all: to one place, and what is added to it
};
BOOST_DESCRIBE_STRUCT(SessionRules, (), (brings, scenes))

template <>
struct AssetKind<SessionRules> : RecordAsset<SessionRules> {
	static constexpr auto Name = "session-rules";
};

}  // namespace engine
