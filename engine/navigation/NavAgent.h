#pragma once

#include "engine/scene/Component.h"

namespace engine {

class NavCrowd;

// Walks its object to a destination along the ground of the NavMesh and keeps clear of the other agents. Code may move
// or turn the object at any time; the agent goes on from there. While disabled it leaves the object alone.
// It has arrived when no path is pending and the remaining distance is within the stopping distance.
class NavAgent : public Component {
public:
	// --- read anew in every frame
	bool isStopped = false;      // stands, and keeps its path
	bool updateRotation = true;  // turns the object where it walks
	float speed = 3.5f;          // m/s
	float angularSpeed = 240;    // degrees a second
	float acceleration = 12;     // m/s²
	float stoppingDistance = 0;  // metres
	float radius = 0.3f;         // metres

	// False when it isn't on the ground, or when there is none near the destination.
	bool SetDestination(const glm::vec3& destination);
	void ResetPath();
	// Puts the object there, without a path.
	bool Warp(const glm::vec3& position);

	bool PathPending() const;
	bool HasPath() const;
	// Along the path; 0 without one.
	float RemainingDistance() const;
	bool HasArrived() const {
		constexpr float hair = 0.01f;  // metres; it may come to rest that short of it
		return !PathPending() && RemainingDistance() <= stoppingDistance + hair;
	}
	// Of the path still before it, its own place included.
	std::vector<glm::vec3> Corners() const;

	glm::vec3 Velocity() const;
	void SetVelocity(const glm::vec3& velocity);
	// The kinds of ground that it walks on, as a mask of NavMesh areas.
	void SetAreas(uint32_t areas) { mask_ = areas; }

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	friend class NavCrowd;

	int place_ = -1;  // in the crowd
	uint32_t seenPose_ = 0;
	glm::vec3 shown_{0};  // where the crowd put it
	uint32_t mask_ = 0xffff;
	std::vector<std::string> areas_;  // all when there are none

	BOOST_DESCRIBE_CLASS(NavAgent, (Component),
						 (isStopped, updateRotation, speed, angularSpeed, acceleration, stoppingDistance, radius), (),
						 (areas_))
};

}  // namespace engine
