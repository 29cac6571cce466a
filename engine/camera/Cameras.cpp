/*
 * Chooses a virtual camera for a view, steps the brains late in each frame and turns shakes into a
 * small move of a pose. Virtual cameras enter and leave the list with their activation. Shakes are
 * stored with their beginning only; what they do is worked out from the clock at each call.
 */
#include "engine/camera/Cameras.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/camera/CameraBrain.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/physics/PhysicsWorld.h"

namespace engine {

Cameras::Cameras() {
	FreeWay = [](const glm::vec3& from, const glm::vec3& to, float radius, uint32_t layers) {
		const float distance = glm::distance(from, to);
		Hit hit;
		const bool blocked = distance > 0 && PhysicsWorld::Current().SphereCast(from, radius, to - from, distance, &hit,
																				layers, Triggers::Ignored);
		// A hit after 3 of 4 metres gives 0.75.
		return blocked ? hit.distance / distance : 1;
	};
}

void Cameras::LateFrame() {
	// Past its end a shake would grow again, since its falling share is squared, so it has to go.
	std::erase_if(shakings_, [](const Shaking& s) { return Clock::Now() > s.begun + static_cast<double>(s.seconds); });
	// The loop below uses each brain without asking whether it still exists.
	std::erase_if(brains_, [](const Ref<CameraBrain>& brain) { return !brain; });
	for (const Ref<CameraBrain>& brain : brains_) {
		if (brain->IsActive() && !brain->steppedByHand) brain->Step();
	}
}

void Cameras::Add(VirtualCamera& camera) {
	camera.activation_ = ++activations_;
	cameras_.push_back(&camera);
}

VirtualCamera* Cameras::Choose(std::string_view view) const {
	VirtualCamera* best = nullptr;
	for (VirtualCamera* camera : cameras_) {
		if (camera->view != view || camera->IsPart()) continue;
		if (!best || camera->Priority > best->Priority ||
			(camera->Priority == best->Priority && camera->activation_ > best->activation_))
			best = camera;
	}
	return best;
}

void Cameras::Shake(float force, float seconds) {
	if (force != 0 && seconds > 0) shakings_.push_back({force, seconds, Clock::Now()});
}

CameraPose Cameras::Shaken(const CameraPose& pose) const {
	glm::vec3 move(0);
	for (const Shaking& shaking : shakings_) {
		const float time = static_cast<float>(Clock::Now() - shaking.begun);
		const float left = 1 - time / shaking.seconds;
		// Halfway through its time a shake has a quarter of its force left.
		const float force = shaking.force * left * left;
		// A kick downwards that rings out, with a little to the sides.
		move += force * glm::vec3(0.5f * std::sin(time * 47 + 1), -std::cos(time * 38), 0.3f * std::sin(time * 31));
	}
	CameraPose shaken = pose;
	// The move is along the camera's own axes; a force of 1 begins with 0.12 downwards in the
	// picture.
	shaken.position += pose.rotation * (move * 0.12f);
	shaken.rotation = pose.rotation * FromEuler({move.y * 0.9f, move.x * 0.9f, move.x * 1.2f});
	return shaken;
}

}  // namespace engine
