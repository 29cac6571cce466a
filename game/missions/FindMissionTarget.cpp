/*
 * Places a target in the world, checks each frame whether the player is within radius_, and plays
 * a short farewell before OnTargetFound is raised.
 */
#include "game/missions/FindMissionTarget.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/player/HighlightEffect.h"
#include "game/player/CityPlayer.h"

namespace game {

REGISTER_COMPONENT(FindMissionTarget);

void FindMissionTarget::Initialize(const glm::vec3& place) {
	// Kinematic, so that gravity doesn't pull it from its place 0.4 above the given point.
	if (auto* body = Get<engine::RigidBody>()) body->SetKinematic(true);
	if (auto* outline = Get<HighlightEffect>()) outline->SetEnabled(true);
	Owner().SetPose(place + glm::vec3(0, 0.4f, 0), {1, 0, 0, 0});
}

void FindMissionTarget::Frame() {
	const engine::Object* player = CityPlayer::Place();
	if (isFound || !player || glm::distance(player->Position(), Owner().Position()) > radius_) return;
	// Set before the tweens start, since Frame() goes on running during them and would celebrate
	// again.
	isFound = true;
	Celebrate();
}

void FindMissionTarget::Celebrate() {
	MissionItemsHolder::SpawnSmokeAtLocation(Owner().Position());
	const glm::vec3 top = Owner().Position() + glm::vec3(0, 2, 0);
	engine::MoveTo(Owner(), top, 0.6f).With(engine::Ease::OutBack);
	// Shrinking waits until the 0.6 second jump is over, so listeners hear of the find about 1.1
	// seconds after it, when the object is already inactive.
	engine::ScaleTo(Owner(), glm::vec3(0), 0.4f).After(0.7f).Then([this] {
		Owner().SetActive(false);
		OnTargetFound();
	});
}

}  // namespace game
