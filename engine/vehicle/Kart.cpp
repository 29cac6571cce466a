/*
 * Moves a kart without simulating wheels: on each physics step it compares the body's speed with
 * what the controls ask for and corrects the difference directly. This happens only while a ray
 * finds ground below, so in the air the kart keeps its motion.
 */
#include "engine/vehicle/Kart.h"

#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(Kart);

// Gives 0 without a body, so PhysicsStep may call it before its own check.
float Kart::CurrentSpeed() const {
	const RigidBody* body = Get<RigidBody>();
	return body ? glm::dot(body->Velocity(), Owner().Forward()) : 0;
}

bool Kart::IsOnGround() const {
	std::array<Hit, 4> hits;
	// The ray starts 0.5 m above the origin and so reaches 0.3 m below it. It can meet the kart
	// itself, which must not count as ground.
	const int count = PhysicsWorld::Current().RaycastAll(Owner().Position() + Owner().Up() * 0.5f, -Owner().Up(), 0.8f,
														 hits, Layers::All, Triggers::Ignored);
	return std::any_of(hits.begin(), hits.begin() + count,
					   [this](const Hit& hit) { return hit.collider->Body() != Get<RigidBody>(); });
}

void Kart::PhysicsStep() {
	RigidBody* body = Get<RigidBody>();
	const float speed = CurrentSpeed();
	const bool rests = horizontal_ == 0 && vertical_ == 0 && std::abs(speed) < 0.1f;
	if (!body || rests || !IsOnGround()) return;
	constexpr float seconds = World::PhysicsSeconds;
	const glm::vec3 up = Owner().Up();
	const glm::vec3 forward = Owner().Forward();
	const glm::vec3 right = Owner().Right();

	const float wanted = vertical_ * topSpeed_ * (vertical_ < 0 ? 0.5f : 1.f);
	const float next = MoveTowards(speed, wanted, acceleration_ * (vertical_ == 0 ? 0.4f : 1.f) * seconds);
	const float aside = glm::dot(body->Velocity(), right);
	// The cap at 1 keeps the sideways correction from overshooting to the other side.
	body->AddForce(forward * (next - speed) - right * (aside * std::min(grip_ * seconds, 1.f)),
				   ForceMode::VelocityChange);

	// It turns only while it rolls, and the other way backwards.
	const float rolling = std::clamp(speed / 3, -1.f, 1.f);
	// Full turning needs 3 m/s; at 1.5 it is half.
	const float turn = glm::radians(turning_) * horizontal_ * rolling;
	const glm::vec3 turning = body->AngularVelocity();
	body->SetAngularVelocity(turning + up * (turn - glm::dot(turning, up)));
}

}  // namespace engine
