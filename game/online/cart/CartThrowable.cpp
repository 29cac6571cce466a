#include "game/online/cart/CartThrowable.h"

#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/NetworkTransform.h"
#include "engine/session/Session.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/RaceTrack.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartThrowable);

constexpr float Ground = 0.05f;        // metres above the track's middle
constexpr float SecondsToFall = 1.5f;  // at most
constexpr float Farthest = 8;          // metres that it flies

void CartSlowEffect::Apply(CartPlayerObject& cart) const {
	cart.ApplySlowEffect(effectDuration);
}

// Only its thrower's machine lets it fall. The others see where it comes down, and from then on it stays there.
void CartThrowable::Spawned() {
	if (HasStateAuthority()) return Later(lies, [this] { Session().Despawn(Network()); });
	Get<engine::RigidBody>()->SetKinematic(true);
	thrownAt_ = Owner().Position();
	if (!ComesFromItsKart()) return Owner().SetActive(false);
	Later(SecondsToFall, [this] { Get<engine::NetworkTransform>()->LetGo(); });
}

bool CartThrowable::ComesFromItsKart() const {
	CartPlayerObject* cart = CartSceneManager::TryGetPlayerObject(Network().InputAuthority());
	return cart && cart->CanHaveThrown(Owner().Position());
}

void CartThrowable::Throw(const glm::vec3& velocity) {
	Get<engine::RigidBody>()->SetVelocity(velocity * forceMultiplier);
}

void CartThrowable::Frame() {
	if (!HasStateAuthority()) return LookWhereItFlies();
	if (Owner().Position().y <= Ground) Lie();
}

void CartThrowable::LookWhereItFlies() {
	if (glm::distance(thrownAt_, Owner().Position()) > Farthest) Owner().SetActive(false);
}

void CartThrowable::Lie() {
	Get<engine::RigidBody>()->SetKinematic(true);
	const glm::vec3 place = RaceTrack::instance->OntoRoad(Owner().Position());
	Owner().SetPosition({place.x, Ground, place.z});
}

// Who drives into it is judged where they drive. Whoever threw it is spared.
void CartThrowable::TriggerEntered(engine::Collider& other) {
	auto* cart = other.Owner().GetInParents<CartPlayerObject>();
	const bool isThrowers = cart && cart->Player() == Network().InputAuthority();
	if (cart && !isThrowers && cart->HasStateAuthority()) effect->Apply(*cart);
}

}  // namespace game::CartMiniGame
