#pragma once

#include "engine/physics/CapsuleCollider.h"

namespace engine {

class PhysicsBody;

// Walks an upright figure through the world: it slides along walls, climbs kerbs and gentle slopes, and stands on what
// bears it. Light things are kicked aside. The object's origin lies between the feet.
class CharacterMover : public CapsuleCollider {
public:
	CharacterMover();

	// Moves by a velocity in m/s for the present frame, or for some seconds; its height doesn't matter, gravity sees to
	// that. True while the figure stands on the ground.
	bool SimpleMove(const glm::vec3& velocity);
	bool SimpleMove(const glm::vec3& velocity, float seconds);
	// Moves by a way in metres, without gravity.
	void Move(const glm::vec3& way);

	bool IsOnGround() const { return onGround_; }
	glm::vec3 Velocity() const { return velocity_; }  // of the last move, m/s

protected:
	void Enabled() override;
	bool Moves() const override { return true; }

private:
	struct Ground {
		float height;
		glm::vec3 normal;
	};

	void Go(const glm::vec3& way, bool keepToGround);
	glm::vec3 PushedOut(glm::vec3 feet) const;
	std::optional<Ground> GroundBelow(const glm::vec3& feet, float depth) const;
	bool IsObstacle(const PhysicsBody& body, const Collider& collider) const;

	float stepHeight_ = 0.35f;  // metres
	float slopeLimit_ = 45;     // degrees
	float fall_ = 0;            // m/s downwards
	bool onGround_ = false;
	glm::vec3 velocity_{0};

	BOOST_DESCRIBE_CLASS(CharacterMover, (CapsuleCollider), (), (), (stepHeight_, slopeLimit_))
};

}  // namespace engine
