#include "engine/camera/Onlookers.h"

#include "engine/physics/PhysicsWorld.h"
#include "engine/render/Camera.h"
#include "engine/render/Frustum.h"
#include "engine/scene/World.h"

namespace engine {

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
		const glm::vec3 eye = camera->Owner().Position();
		const float distance = glm::distance(eye, top);
		constexpr float thickness = 4;  // metres; what is hit nearer to the thing may be the thing itself
		Hit wall;
		return !PhysicsWorld::Current().Raycast(eye, top - eye, distance, &wall, Layers::All, Triggers::Ignored) ||
			   wall.distance >= distance - thickness;
	});
}

}  // namespace engine
