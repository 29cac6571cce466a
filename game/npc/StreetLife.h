#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <string>

#include "engine/base/Ref.h"
#include "game/core/kinds/Area.h"
#include "game/npc/NPCGoal.h"

namespace game {

class Location;
class Path;

// What belongs to one life of a person on the street. It is replaced as a whole when somebody is taken from the pool,
// so that nothing of the last one reaches the next.
struct StreetLife {
	int number = 0;           // a late reaction asks whether it is still the same
	std::string npcId;        // given once in a scene
	bool Invincible = false;  // feels blows, and takes no notice

	// --- where it belongs
	Area area = Area::Any;
	engine::Ref<Location> currentLocation;
	int slot = 0;
	glm::vec3 StartPoint{0};
	glm::quat StartRotation{1, 0, 0, 0};
	glm::vec3 TargetPosition{0};
	engine::Ref<game::Path> Path;

	// --- how it feels, and what happens to it
	bool IsAngry = false;
	bool IsScared = false;
	bool IsOutOfPlace = false;  // away from home, and wants to go back
	bool IsSlipping = false;
	bool isKnocked = false;  // down, until it is back on its feet
	NPCGoal CurrentGoal = NPCGoal::None;

	bool released = false;  // may go once nobody sees it
};

}  // namespace game
