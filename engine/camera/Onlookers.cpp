#include "engine/camera/Onlookers.h"

#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/render/Camera.h"
#include "engine/render/Frustum.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

// A post hides nobody; neither does a house that was taken out of the picture, or a wall that was never drawn.
bool Hides(const Hit& wall) {
	constexpr float least = 2;  // metres
	Bounds size;
	for (const glm::vec3& corner : wall.collider->Surface()) size.Add(corner);
	if (std::max(size.Size().x, size.Size().z) < least) return false;
	constexpr float slack = 0.5f;  // metres between a wall and what is drawn of it
	const auto drawn = wall.collider->Owner().GetAllInChildren<MeshRenderer>();
	return std::ranges::any_of(drawn, [&](const MeshRenderer* part) {
		const Bounds& box = part->WorldBox();
		return part->IsEnabled() && glm::all(glm::greaterThan(wall.point, box.low - slack)) &&
			   glm::all(glm::lessThan(wall.point, box.high + slack));
	});
}

bool IsHidden(const glm::vec3& place, const glm::vec3& eye) {
	constexpr float thickness = 4;  // metres; what is hit nearer to the thing may be the thing itself
	const float distance = glm::distance(eye, place) - thickness;
	std::array<Hit, 16> walls;
	const int count = PhysicsWorld::Current().RaycastAll(eye, place - eye, std::max(distance, 0.f), walls, Layers::All,
														 Triggers::Ignored);
	return std::ranges::any_of(std::span(walls).first(static_cast<std::size_t>(count)), Hides);
}

}  // namespace

bool Onlookers::See(const Bounds& thing) {
	if (covered_) return false;
	std::erase_if(cameras_, [](const auto& camera) { return !camera; });
	if (cameras_.empty()) {
		for (Camera* camera : World::Current().FindAll<Camera>(true)) cameras_.emplace_back(camera);
	}
	const glm::vec3 top = thing.Centre() + glm::vec3(0, thing.Size().y / 4, 0);
	return std::any_of(cameras_.begin(), cameras_.end(), [&](const auto& camera) {
		if (!camera->IsActive() || camera->target || !Frustum(camera->Projection() * camera->View()).Meets(thing))
			return false;
		return !IsHidden(top, camera->Owner().Position());
	});
}

}  // namespace engine
