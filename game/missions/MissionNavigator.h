#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/scene/Component.h"

namespace game {

class MissionTask;

// Leads the player on: the arrow over their head and the mission's icon on the map show the very next thing, person or
// place that counts.
class MissionNavigator : public engine::Component {
public:
	// For a scene's triggers: the arrow leads to no mission until the next stage, or the player chooses one.
	void OnMissionActivated();

	// To what the task wants just now; the arrow only if the task is the one that the player follows.
	static void Lead(const MissionTask& task);
	static void Rest();  // no arrow

	// Where the player is in the city; whoever is at home stands at its door.
	static glm::vec3 PlayerInCity();
	// From the player. Whoever is led to one of them isn't sent to another that is hardly nearer.
	static engine::Object* Nearest(const std::vector<engine::Object*>& things);

private:
	BOOST_DESCRIBE_CLASS(MissionNavigator, (engine::Component), (OnMissionActivated), (), ())
};

}  // namespace game
