#pragma once

#include <functional>

#include "engine/camera/CameraPose.h"
#include "engine/scene/World.h"

namespace engine {

class CameraBrain;
class VirtualCamera;

// Knows the virtual cameras that are active, the brains that choose among them, and what shakes the view.
class Cameras : public System {
public:
	void LateFrame() override;

	Cameras();

	// Gives the part of the way from one point to the other that is free for a ball of that radius, 0..1. At first it
	// asks the physics for colliders on the given layers.
	std::function<float(const glm::vec3& from, const glm::vec3& to, float radius, uint32_t layers)> FreeWay;

	// Best of the active ones for a view; empty when there is none.
	VirtualCamera* Choose(std::string_view view) const;

	void Shake(float force, float seconds);
	// How the shaking moves a camera that stands at the pose.
	CameraPose Shaken(const CameraPose& pose) const;

private:
	friend class CameraBrain;
	friend class VirtualCamera;
	struct Shaking {
		float force;
		float seconds;
		double begun;
	};

	void Add(VirtualCamera& camera);
	void Remove(VirtualCamera& camera) { std::erase(cameras_, &camera); }

	std::vector<VirtualCamera*> cameras_;
	std::vector<Ref<CameraBrain>> brains_;
	std::vector<Shaking> shakings_;
	int activations_ = 0;
};

}  // namespace engine
