#include "game/online/cart/CartThrowable.h"

#include "engine/base/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/online/cart/CartPlayerObject.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartThrowable);

// Only its thrower's machine lets it fall; the others see it where it is there.
void CartThrowable::Spawned() {
	if (!HasStateAuthority()) return Get<engine::RigidBody>()->SetKinematic(true);
	Later(lies, [this] { Session().Despawn(Network()); });
}

void CartThrowable::Throw(const glm::vec3& velocity) {
	Get<engine::RigidBody>()->SetVelocity(velocity * forceMultiplier);
}

void CartThrowable::Frame() {
	unarmed_ = std::max(0.f, unarmed_ - engine::Clock::Delta());
	if (!HasStateAuthority() || Owner().Position().y > 0.05f) return;
	Get<engine::RigidBody>()->SetKinematic(true);
	Owner().SetPosition({Owner().Position().x, 0.05f, Owner().Position().z});
}

// Who drives into it is judged where they drive.
void CartThrowable::TriggerEntered(engine::Collider& other) {
	auto* cart = other.Owner().GetInParents<CartPlayerObject>();
	if (cart && unarmed_ <= 0 && cart->HasStateAuthority()) cart->ApplySlowEffect(effectDuration);
}

}  // namespace game::CartMiniGame
