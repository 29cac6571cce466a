/*
 * Casts rays between the camera and the followed object in each frame, gathers the dither handles
 * that they meet, and tells these to fade out or in. Rays to the target and to places beside it
 * add their hits at once, while LookAround() samples the picture column by column and adds what
 * covers enough of it. Frame() compares the new list with the one from the frame before and then
 * swaps them. The component stays off until SetPlayer() is called.
 */
#include "game/world/occlusion/FadeBlockingObject.h"

#include <map>

#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "game/world/occlusion/FadingObject.h"
#include "game/world/occlusion/ObjectDitherHandle.h"

namespace game {

REGISTER_COMPONENT(FadeBlockingObject);

namespace {
bool Holds(const std::vector<engine::Ref<ObjectDitherHandle>>& handles, const ObjectDitherHandle* handle) {
	return std::find(handles.begin(), handles.end(), handle) != handles.end();
}
}  // namespace

void FadeBlockingObject::Created() {
	SetEnabled(false);
}

void FadeBlockingObject::SetPlayer(engine::Object* character) {
	playerCharacter = character;
	ChangeTargetToPlayerCharacter();
	SetEnabled(true);
}

// SetCar() has to come first: without a target nothing is collected, and what is faded comes back.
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
	// Met in frames 1 and 2 but not in 3, a building is only noted in 1, fades out in 2, and in 3
	// fades in and drops off the list.
	for (const auto& handle : currentBlockingObjectsDither) {
		if (!handle) continue;
		if (Holds(newBlockingObjectsDither, handle)) {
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
	LookAround();
}

void FadeBlockingObject::LookBeside(const glm::vec3& side) {
	// With something nearer than the offset on this side, the place would lie in it or behind it,
	// so no ray is sent there.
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
	// Forwards stands for the right edge of the picture and backwards for the left, whichever way
	// the car points.
	if (!IsFree(forwards ? engine::Right : -engine::Right, carSpeedDistance)) return;
	const glm::ivec2 screen = playerCamera->PictureSize();
	const engine::Ray ray = playerCamera->ScreenToRay({forwards ? screen.x : 0, screen.y / 2});
	LookFrom(ray.origin, ray.direction, farAway);
}

// A wall beside the player hides nobody, but may well fill half of the picture.
void FadeBlockingObject::LookAround() {
	const glm::vec3 eye = playerCamera->Owner().Position();
	const glm::vec2 screen(playerCamera->PictureSize());
	// Flattened, so that depth is measured along the ground. A tilted camera makes it shorter than
	// 1, but that cancels out in the division below.
	const glm::vec3 ahead = playerCamera->Owner().Forward() * glm::vec3(1, 0, 1);
	const float far = glm::dot(player->Position() - eye, ahead);
	// Twelve calls renew the whole grid; the other columns keep what they met earlier.
	column_ = (column_ + 1) % Columns;
	for (std::size_t row = 0; row < Rows; ++row) {
		// The half leads to the middle of a cell: in a picture of 1200 by 700, column 0 and row 0
		// give the point (50, 50).
		const glm::vec2 point = (glm::vec2(column_, row) + 0.5f) / glm::vec2(Columns, Rows) * screen;
		Handles& met = before_[column_][row];
		met.clear();
		// As far as the player stands: a house behind them is what they should see.
		const glm::vec3 direction = playerCamera->ScreenToRay(point).direction;
		// Stretches the ray to the player's depth: a depth of 10 and a dot product of 0.5 give a
		// factor of 20. The lower bound keeps rays that hardly go ahead from dividing by zero or
		// turning round.
		const glm::vec3 way = direction * (far / std::max(glm::dot(direction, ahead), 0.01f));
		Meet(eye, way, glm::length(way), met);
		Meet(eye + way, -way, glm::length(way), met);
	}

	std::map<ObjectDitherHandle*, std::size_t> parts;
	for (const auto& column : before_) {
		for (const Handles& met : column) {
			for (const auto& handle : met) ++parts[handle];
		}
	}
	// Of the picture. A building comes back later than it went, or it would flicker for who walks to and fro.
	constexpr float tooMuch = 0.12f, little = 0.08f;
	// Cells can be older than the last change in the street, so handles that are gone may be
	// counted under null; these are passed over.
	for (const auto& [handle, count] : parts) {
		const bool isGone = Holds(currentBlockingObjectsDither, handle);
		// Of 84 cells, a new building must fill more than 10.08, so 11; one that is already on the
		// current list stays from 7 on, as the bound is 6.72.
		if (handle && static_cast<float>(count) > (isGone ? little : tooMuch) * Columns * Rows)
			newBlockingObjectsDither.emplace_back(handle);
	}
}

bool FadeBlockingObject::IsFree(const glm::vec3& direction, float distance) const {
	const glm::vec3 from = player->Position() + engine::Up * 0.5f;
	return !engine::PhysicsWorld::Current().Raycast(from, direction, distance, nullptr, layerMask.bits);
}

void FadeBlockingObject::LookFrom(const glm::vec3& origin, const glm::vec3& direction, float distance) {
	Meet(origin, direction, distance, newBlockingObjectsDither);
}

// Adds each once.
void FadeBlockingObject::Meet(const glm::vec3& origin, const glm::vec3& direction, float distance, Handles& met) {
	// All calls share the one buffer, so its hits must be used before the next ray is cast.
	const int count = engine::PhysicsWorld::Current().RaycastAll(origin, direction, distance, hits, layerMask.bits);
	for (int i = 0; i < count; ++i) {
		auto* handle = GetDitherObjectFromHit(hits[static_cast<std::size_t>(i)]);
		if (handle && !Holds(met, handle)) met.emplace_back(handle);
	}
}

ObjectDitherHandle* FadeBlockingObject::GetDitherObjectFromHit(const engine::Hit& hit) {
	return hit.collider ? hit.collider->Get<ObjectDitherHandle>() : nullptr;
}

FadingObject* FadeBlockingObject::GetFadingObjectFromHit(const engine::Hit& hit) {
	return hit.collider ? hit.collider->Get<FadingObject>() : nullptr;
}

}  // namespace game
