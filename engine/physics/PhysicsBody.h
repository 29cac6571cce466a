#pragma once

#include <vector>

#include "engine/physics/Bullet.h"
#include "engine/scene/Object.h"

namespace engine {

class Collider;
class PhysicsWorld;
class RigidBody;

// What Bullet knows of a RigidBody with its solid colliders, or of a single collider without one.
// Keeps the object's pose and Bullet's the same, whichever of them moved.
class PhysicsBody {
public:
	struct Part {
		Collider* collider;
		std::unique_ptr<btCollisionShape> shape;
		btTransform place;  // in the body's frame
	};

	PhysicsBody(PhysicsWorld& world, Object& object, RigidBody* owner);
	~PhysicsBody();

	static PhysicsBody& Of(const btCollisionObject& object) {
		return *static_cast<PhysicsBody*>(object.getUserPointer());
	}

	void AddPart(Collider& collider);
	void RemovePart(Collider& collider);
	// After any change of parts or settings.
	void Build();

	// --- once a step
	void TakePose();  // when the object stands elsewhere than last seen
	void Rest();      // when it doesn't
	void Remember() { velocityBefore_ = bullet_->getLinearVelocity(); }
	void Moved();
	// Shows the object between its last two simulated places; 1 is the newest.
	void Show(float part);

	btRigidBody& Simulated() { return *bullet_; }
	RigidBody* Owner() const { return owner_; }
	Object& Carrier() const { return object_; }
	const std::vector<Part>& Parts() const { return parts_; }
	const Part* PartAt(int part, int index) const;
	btTransform PlaceOf(const Part& part) const { return bullet_->getWorldTransform() * part.place; }
	// Its centre of mass, in the object's space but without scale.
	glm::vec3 CentreInObject() const { return FromBullet(frame_.getOrigin()); }
	glm::vec3 VelocityBefore() const { return FromBullet(velocityBefore_); }
	bool IsSimulated() const;  // as opposed to put in place by code
	bool IsTrigger() const { return trigger_; }
	// Whether it can come to others, as opposed to what stands since its first day.
	bool CanMove() const { return canMove_; }

private:
	friend class PhysicsWorld;

	void Join();
	void Leave();
	void MakeShape();
	btTransform Pose() const;
	void WriteBack(const btTransform& pose);
	uint32_t& SeenPose() const;

	PhysicsWorld& world_;
	Object& object_;
	RigidBody* owner_;
	std::size_t slot_ = 0;  // in the world's list

	std::vector<Part> parts_;
	std::unique_ptr<btCompoundShape> whole_;  // when there are several parts
	btEmptyShape nothing_;
	std::unique_ptr<btRigidBody> bullet_;
	btTransform frame_;  // Bullet's place in the object's, without scale
	glm::vec3 scale_{1};

	btTransform last_;  // of the object, as simulated
	btTransform now_;
	btVector3 velocityBefore_{0, 0, 0};
	int stepsAtRest_ = 0;
	bool between_ = false;  // the object shows a place between the last two
	bool joined_ = false;
	bool trigger_ = false;
	bool canMove_ = false;
};

}  // namespace engine
