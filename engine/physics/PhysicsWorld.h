#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <memory>
#include <span>
#include <vector>

#include "engine/physics/Contact.h"
#include "engine/scene/Layers.h"
#include "engine/scene/World.h"

namespace engine {

class Collider;
class PhysicsBody;
class RigidBody;

struct Hit {
	Ref<Collider> collider;
	glm::vec3 point{0};
	glm::vec3 normal{0};  // of the surface that was hit
	float distance = 0;   // from the origin; 0 for what a sphere touched where it began
};

enum class Triggers { Seen, Ignored };

// Simulates bodies, tells colliders what they meet, and answers where things are.
// Objects that code moved are taken up at the next physics step, or with TakeUp.
class PhysicsWorld : public System {
public:
	static PhysicsWorld& Current();

	PhysicsWorld();
	~PhysicsWorld() override;

	void SetGravity(const glm::vec3& gravity);
	const glm::vec3& Gravity() const { return gravity_; }
	// Whether things on two layers meet at all; at first all do.
	void SetLayersMeet(int one, int other, bool meet);
	bool LayersMeet(int one, int other) const;

	// --- questions: `layers` is a mask of Layers; nobody is asked to make room, the nearest fill the given buffer
	// A ray never reports what contains its origin. The direction needs no particular length.
	bool Raycast(const glm::vec3& origin, const glm::vec3& direction, float distance, Hit* hit = nullptr,
				 uint32_t layers = Layers::All, Triggers triggers = Triggers::Seen);
	int RaycastAll(const glm::vec3& origin, const glm::vec3& direction, float distance, std::span<Hit> hits,
				   uint32_t layers = Layers::All, Triggers triggers = Triggers::Seen);
	// The first thing that a moving sphere meets; what it touches from the start is passed over.
	bool SphereCast(const glm::vec3& origin, float radius, const glm::vec3& direction, float distance,
					Hit* hit = nullptr, uint32_t layers = Layers::All, Triggers triggers = Triggers::Seen);
	// All that it meets, what it touches from the start included.
	int SphereCastAll(const glm::vec3& origin, float radius, const glm::vec3& direction, float distance,
					  std::span<Hit> hits, uint32_t layers = Layers::All, Triggers triggers = Triggers::Seen);
	int OverlapSphere(const glm::vec3& centre, float radius, std::span<Ref<Collider>> found,
					  uint32_t layers = Layers::All, Triggers triggers = Triggers::Seen);
	int OverlapBox(const glm::vec3& centre, const glm::vec3& size, const glm::quat& rotation,
				   std::span<Ref<Collider>> found, uint32_t layers = Layers::All, Triggers triggers = Triggers::Seen);
	bool IsFree(const glm::vec3& centre, float radius, uint32_t layers = Layers::All,
				Triggers triggers = Triggers::Seen);

	// Brings all colliders to where their objects stand now.
	void TakeUp();

	void BeginFrame() override;
	void PhysicsStep(float seconds) override;
	void PhysicsDone(float part) override;

private:
	friend class Car;
	friend class CharacterMover;
	friend class Collider;
	friend class PhysicsBody;
	friend class RigidBody;
	struct Bullet;

	// Two colliders that touched in the last step.
	struct Touch {
		Ref<Collider> one;
		Ref<Collider> other;
		int oneLife = 0;
		int otherLife = 0;
		std::pair<int, int> order;
		bool trigger = false;
		glm::vec3 point{0};
		glm::vec3 normal{0};  // away from `other`
		glm::vec3 relativeVelocity{0};
	};

	// Most never move: what a step asks of each of them lies side by side.
	struct Placed {
		PhysicsBody* body;
		const Object* object;
		uint32_t seenPose;  // the object's, when the two were last the same
		bool moves;
	};

	template <class Do>
	void ForMoving(Do what) const;
	void Settle();  // makes the shapes of all that is new or changed
	void Place(Collider& collider);
	void Detach(Collider& collider);
	static Touch Between(Collider& a, Collider& b);
	std::vector<Touch> FindTouches() const;
	void FindVisits(std::vector<Touch>& touches) const;
	void Tell(const std::vector<Touch>& before, const std::vector<Touch>& now);

	std::unique_ptr<Bullet> bullet_;
	glm::vec3 gravity_{0, -9.81f, 0};
	std::array<uint32_t, 32> meets_;
	std::vector<Ref<Collider>> newColliders_;
	std::vector<Ref<RigidBody>> newBodies_;
	std::vector<Placed> bodies_;
	std::vector<Touch> touches_;
};

}  // namespace engine
