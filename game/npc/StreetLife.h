#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "game/core/kinds/Area.h"
#include "game/core/kinds/NpcAction.h"
#include "game/npc/NPCBehavior.h"
#include "game/npc/NPCGoal.h"

namespace engine {
class Object;
class RigidBody;
}  // namespace engine

namespace game {

class Location;
class NPCEventSpawn;
class NpcController;
class Path;

// Everything that belongs to one life of a person on the street. It is replaced as a whole when somebody is taken from
// the pool, so that nothing of the last life reaches the next.
struct StreetLife {
	// --- who it is, and what it does here
	std::string npcId;  // given once in a scene
	NPCBehavior mainBehavior = NPCBehavior::None;
	NPCBehavior behaviorOverride = NPCBehavior::None;  // None: the main one holds
	NpcAction activeAction = NpcAction::None;
	NpcAction actionOverrRide = NpcAction::None;  // None: the active one holds
	bool Invincible = false;                      // feels blows, and takes no notice

	// --- where it belongs; the location alone writes the first three
	Area area = Area::Any;
	engine::Ref<Location> currentLocation;
	int slot = 0;
	bool IsCustomLocation = false;  // at a place of its own and not in a slot
	bool IsSitting = false;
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
	bool CarIsNear = false;     // one with the player in it
	bool CarIsHitting = false;  // and it comes straight on
	engine::Ref<engine::Object> CarToAvoid;
	engine::Ref<engine::RigidBody> CarRB;
	bool canRotate = false;

	// --- what it is busy with, as one sees it
	bool isEvaluateAnim = false;  // is about to begin
	bool inOverrideRole = false;  // a mood shows

	// --- together with others
	engine::Ref<NPCEventSpawn> npcEvent;
	std::vector<engine::Ref<NpcController>> relatedNPC;
	bool ReadyToParticipate = false;
	bool inActivity = false;
	bool inEvent = false;  // leads a selfie that the player may walk into

	bool released = false;  // may go once nobody sees it

	engine::Event<NPCGoal, NpcController*> OnGoalChanged;
	engine::Event<NpcController*> onNpcReachedDestination;
	engine::Event<Location*, int> ReleaseNPC;  // the slot that is free again
};

}  // namespace game
