#pragma once

#include <memory>

#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"

class btCollisionShape;

namespace engine {

class PhysicsBody;
class RigidBody;

// A shape that things bump into, or, as a trigger, one that only notices what is within it.
// Colliders on and below an object with a RigidBody move as parts of that body and don't meet each other.
class Collider : public Component {
public:
	bool IsTrigger() const { return isTrigger_; }
	void SetTrigger(bool trigger);
	// What a trigger waits for, by the layers on which things lie when they come near. A trigger that everybody in a
	// crowd carries should say it: else each meets all others. Two triggers meet when either waits for the other.
	const LayerMask& Notices() const { return notices_; }
	void SetNotices(LayerMask layers);
	// In the object's own space.
	const glm::vec3& Centre() const { return centre_; }
	void SetCentre(const glm::vec3& centre);

	// The body that carries this collider, if any.
	RigidBody* Body() const;
	// The given point itself when it lies within.
	glm::vec3 ClosestPoint(const glm::vec3& point) const;
	bool Contains(const glm::vec3& point) const;

	// Three corners a triangle, in the world; round shapes by the box around them.
	std::vector<glm::vec3> Surface() const;
	// Which of these corners outline the lower side of such a box.
	static constexpr std::array<std::size_t, 4> SurfaceOutline{12, 13, 14, 17};
	static std::vector<glm::vec3> BoxSurface(const glm::vec3& half);

	// It stands here by chance and not like a wall: triggers notice it from the start, not only once it has moved.
	void MarkMoving();

	// The two don't meet until told otherwise, whatever they become meanwhile.
	void Ignore(Collider& other, bool ignore = true);
	bool Ignores(const Collider& other) const;

protected:
	Collider();
	~Collider() override;
	void Enabled() override;
	void Disabled() override;
	// After any change of the shape.
	void Changed();

	// `scale` is that of the object; a shape that is simulated as a moving body must be convex.
	virtual std::unique_ptr<btCollisionShape> MakeShape(const glm::vec3& scale, bool convex) const = 0;
	// The same question as ClosestPoint, from the collider's centre and already scaled.
	virtual glm::vec3 ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const = 0;
	// From the centre and scaled.
	virtual std::vector<glm::vec3> SurfaceWithin(const glm::vec3& scale) const = 0;
	// Moved by code from its first day, as opposed to a wall.
	virtual bool Moves() const { return moves_; }

private:
	friend class CharacterMover;
	friend class PhysicsBody;
	friend class PhysicsWorld;
	friend class RigidBody;

	int serial_;       // grows from collider to collider: what happens at one moment is told in this order
	int lives_ = 0;    // how often it was switched off
	int ignored_ = 0;  // pairs that it is in
	bool moves_ = false;
	bool waiting_ = false;
	PhysicsBody* body_ = nullptr;  // its own or its RigidBody's
	std::unique_ptr<PhysicsBody> loose_;

	bool isTrigger_ = false;
	LayerMask notices_;
	glm::vec3 centre_{0};
	float friction_ = 0.7f;  // 0 slides like ice, 1 holds like rubber
	float bounce_ = 0;       // the part of its speed that a thing keeps

	BOOST_DESCRIBE_CLASS(Collider, (Component), (), (), (isTrigger_, notices_, centre_, friction_, bounce_))
};

}  // namespace engine
