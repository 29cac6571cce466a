/*
 * Moves a carried thing between two conditions by means of its body and two colliders: boxCollider
 * is its solid shape, pickupCollider the space a hand must reach into. Picking it up freezes the
 * body and switches both colliders off. OnDrop gives back the solid shape at once, but the reach
 * and the ring return in Touched, when the thing meets something that is neither player nor enemy.
 */
#include "game/player/things/Pickable.h"

#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"

namespace game {

REGISTER_COMPONENT(Pickable);

void Pickable::Created() {
	boxCollider = Get<engine::BoxCollider>();
	rigidbody = Get<engine::RigidBody>();
	if (isPicked) PickedUpState();
}

bool Pickable::IsInReach(const glm::vec3& hand) const {
	return pickupCollider->IsEnabled() && pickupCollider->Contains(hand);
}

// --- in somebody's hands

void Pickable::SetIsPicked(bool picked) {
	// The exchange stores the flag and yields the old one, so a second pick, or setting it to
	// false, does nothing beyond that.
	if (std::exchange(isPicked, picked) == picked || !picked) return;
	HollowActivation();
	PickedUpState();
}

void Pickable::PickedUpState() {
	rigidbody->Freeze({true, true, true}, {true, true, true});
	pickupCollider->SetEnabled(false);
	boxCollider->SetEnabled(false);
}

void Pickable::DroppedState() {
	rigidbody->Freeze({}, {});
	pickupCollider->SetEnabled(true);
	boxCollider->SetEnabled(true);
}

// --- out of them again

void Pickable::OnDrop(bool withForce, bool withDirectedForce) {
	Owner().SetParent(nullptr);
	boxCollider->SetEnabled(true);
	// Put down without force, it goes to height 0 with its rotation reset. The unfreezing comes
	// after this branch, so a body frozen by the pick stays frozen.
	if (!withForce && !withDirectedForce) {
		const glm::vec3 place = Owner().Position();
		return Owner().SetPose({place.x, 0, place.z}, {1, 0, 0, 0});
	}
	rigidbody->Freeze({}, {});
	if (withForce) return ApplyForce();
	// The distance to frd doesn't matter: the direction is brought to length one, so the speed is
	// throwForce, 6 by default.
	rigidbody->SetVelocity(engine::Normalised(frd - Owner().Position()) * throwForce);
}

void Pickable::ApplyForce() {
	using engine::Random;
	rigidbody->AddForce({Random::Range(xBounceMin, xBounceMax), Random::Range(yBounceMin, yBounceMax),
						 Random::Range(zBounceMin, zBounceMax)});
}

void Pickable::Touched(const engine::Contact& contact) {
	const engine::Object& met = contact.other.Owner();
	if (met.HasTag(ConstStrings::GameObjectsTags::Player) || met.HasTag("Enemy")) return;
	pickupCollider->SetEnabled(true);
	isPicked = false;
	HollowActivation();
}

void Pickable::HollowActivation() {
	hollowCircle->SetActive(!isDelivered && !isPicked);
}

// What it lies on counts as touched anew.
void Pickable::ActivateCollider() {
	boxCollider->SetEnabled(false);
	boxCollider->SetEnabled(true);
}

}  // namespace game
