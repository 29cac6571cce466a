/*
 * Marks a hidden person or thing and checks each frame whether the player is near enough. Finding
 * it takes the marks off at once, while OnTargetFound follows after the celebration. GiveBack
 * serves both this moment and the end of the mission's hold on the thing.
 */
#include "game/missions/city/FindMissionTarget.h"

#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/npc/NpcController.h"
#include "game/player/CityPlayer.h"
#include "game/player/HighlightEffect.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(FindMissionTarget);

namespace {

constexpr float RestHeight = 0.4f;  // metres
constexpr float FloatHeight = 1;
constexpr float FloatSeconds = 1.5f;

}  // namespace

// People stand where they are; things float, to be seen over a hedge.
void FindMissionTarget::Initialize(const glm::vec3& place) {
	ShowOutline(true);
	if (Get<NpcController>()) return;
	// Physics would otherwise pull against the floating, which sets the position itself.
	if (auto* body = Get<engine::RigidBody>()) body->SetKinematic(true);
	// A thing placed at height 2 floats between 2.4 and 3.4.
	const glm::vec3 rest(place.x, place.y + RestHeight, place.z);
	Owner().SetPose(rest, {1, 0, 0, 0});
	bobbing_ = engine::Tween::Between(this, 0.f, FloatHeight, FloatSeconds, [this, rest](float height) {
				   Owner().SetPosition(rest + glm::vec3(0, height, 0));
			   }).Repeat(engine::Tween::Endless, engine::Loop::Yoyo);
}

void FindMissionTarget::Frame() {
	const engine::Object* player = CityPlayer::Place();
	// isFound is set before celebrating, so standing there for further frames doesn't start it
	// again.
	if (isFound || !player || glm::distance(player->Position(), Owner().Position()) > radius_) return;
	isFound = true;
	Celebrate();
}

void FindMissionTarget::Celebrate() {
	GiveBack();
	MissionItemsHolder::SpawnFoundEffect(Owner().Position());
	constexpr float WithoutWords = 1;  // seconds
	// The tracking UI says how long its message takes; without that UI a second has to do.
	const float seconds =
		MissionTrackingUI::Instance ? MissionTrackingUI::Instance->ShowTargetFound(Owner()) : WithoutWords;
	Later(seconds, [this] { OnTargetFound(); });
}

void FindMissionTarget::GiveBack() {
	bobbing_.Kill();
	ShowOutline(false);
	// An item in the player's hand is left as it is.
	if (auto* item = Get<Throwable>(); item && !item->isPicked) item->CleanUp();
}

void FindMissionTarget::ShowOutline(bool on) {
	if (auto* outline = Get<HighlightEffect>()) outline->SetEnabled(on);
}

}  // namespace game
