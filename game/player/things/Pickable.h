#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace engine {
class BoxCollider;
class RigidBody;
}  // namespace engine

namespace game {

// A thing of the proving ground that one carries about, puts down, tosses up or throws. A ring marks it wherever it has
// come to lie.
class Pickable : public engine::Component {
public:
	bool IsInReach(const glm::vec3& hand) const;
	bool IsPicked() const { return isPicked; }
	void SetIsPicked(bool picked);
	void PickedUpState();
	void DroppedState();

	// Tossed up, thrown towards a point, or put on the ground.
	void OnDrop(bool withForce, bool withDirectedForce);
	void SetFrdVector(const glm::vec3& point) { frd = point; }
	void ApplyForce();

	void HollowActivation();
	void ActivateCollider();

protected:
	void Created() override;
	void Touched(const engine::Contact& contact) override;

private:
	bool isDelivered = false;
	bool isPicked = false;
	engine::Ref<engine::Object> hollowCircle;
	engine::Ref<engine::BoxCollider> pickupCollider;
	float xBounceMin = -75;  // newtons, of a toss
	float xBounceMax = 75;
	float yBounceMin = 250;
	float yBounceMax = 250;
	float zBounceMin = -75;
	float zBounceMax = 75;
	float throwForce = 6;  // m/s

	engine::Ref<engine::BoxCollider> boxCollider;
	engine::Ref<engine::RigidBody> rigidbody;
	glm::vec3 frd{0};

	BOOST_DESCRIBE_CLASS(Pickable, (engine::Component),
						 (SetIsPicked, PickedUpState, DroppedState, ApplyForce, HollowActivation, ActivateCollider), (),
						 (isDelivered, isPicked, hollowCircle, pickupCollider, xBounceMin, xBounceMax, yBounceMin,
						  yBounceMax, zBounceMin, zBounceMax, throwForce))
};

}  // namespace game
