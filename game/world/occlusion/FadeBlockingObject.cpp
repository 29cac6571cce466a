#include "game/world/occlusion/FadeBlockingObject.h"

#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "game/world/occlusion/FadingObject.h"
#include "game/world/occlusion/ObjectDitherHandle.h"

namespace game {

REGISTER_COMPONENT(FadeBlockingObject);

void FadeBlockingObject::Created() {
	SetEnabled(false);
}

void FadeBlockingObject::SetPlayer(engine::Object* character) {
	playerCharacter = character;
	ChangeTargetToPlayerCharacter();
	SetEnabled(true);
}

void FadeBlockingObject::ChangeTargetToPlayerCar() {
	player = playerCar;
	InCar = true;
	currentOffcet = carOffset;
}

void FadeBlockingObject::ChangeTargetToPlayerCharacter() {
	player = playerCharacter;
	InCar = false;
	currentOffcet = playerOffset;
}

void FadeBlockingObject::Frame() {
	newBlockingObjectsDither.clear();
	if (player && playerCamera) CollectBlockingObjects();
	for (const auto& handle : currentBlockingObjectsDither) {
		if (!handle) continue;
		const auto& blocking = newBlockingObjectsDither;
		if (std::find(blocking.begin(), blocking.end(), handle) != blocking.end()) {
			handle->FadeObjectOut();
		} else {
			engine::Log::Info("Fade In");
			handle->FadeObjectIn();
		}
	}
	std::swap(currentBlockingObjectsDither, newBlockingObjectsDither);
}

void FadeBlockingObject::CollectBlockingObjects() {
	LookAt(player->Position());
	LookBeside(-engine::Right);
	LookBeside(engine::Right);
	if (InCar && playerSpeed > 20 && playerDirection != 0) LookAhead();
}

void FadeBlockingObject::LookBeside(const glm::vec3& side) {
	if (IsFree(side, currentOffcet)) LookAt(player->Position() + side * currentOffcet);
}

// Both ways: a ray doesn't meet the building that it begins in, and the camera may well be within a tall one.
void FadeBlockingObject::LookAt(const glm::vec3& place) {
	const glm::vec3 eye = playerCamera->Owner().Position();
	const glm::vec3 way = place - eye;
	LookFrom(eye, way, glm::length(way));
	LookFrom(place, -way, glm::length(way));
}

void FadeBlockingObject::LookAhead() {
	constexpr float farAway = 2000;
	const bool forwards = playerDirection == 1;
	if (!IsFree(forwards ? engine::Right : -engine::Right, carSpeedDistance)) return;
	const glm::ivec2 screen = playerCamera->PictureSize();
	const engine::Ray ray = playerCamera->ScreenToRay({forwards ? screen.x : 0, screen.y / 2});
	LookFrom(ray.origin, ray.direction, farAway);
}

bool FadeBlockingObject::IsFree(const glm::vec3& direction, float distance) const {
	const glm::vec3 from = player->Position() + engine::Up * 0.5f;
	return !engine::PhysicsWorld::Current().Raycast(from, direction, distance, nullptr, layerMask.bits);
}

void FadeBlockingObject::LookFrom(const glm::vec3& origin, const glm::vec3& direction, float distance) {
	const int count = engine::PhysicsWorld::Current().RaycastAll(origin, direction, distance, hits, layerMask.bits);
	for (int i = 0; i < count; ++i) {
		if (auto* handle = GetDitherObjectFromHit(hits[static_cast<std::size_t>(i)]))
			newBlockingObjectsDither.emplace_back(handle);
	}
}

ObjectDitherHandle* FadeBlockingObject::GetDitherObjectFromHit(const engine::Hit& hit) {
	return hit.collider ? hit.collider->Get<ObjectDitherHandle>() : nullptr;
}

FadingObject* FadeBlockingObject::GetFadingObjectFromHit(const engine::Hit& hit) {
	return hit.collider ? hit.collider->Get<FadingObject>() : nullptr;
}

}  // namespace game
