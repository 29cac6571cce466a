#pragma once

#include <glm/glm.hpp>

#include "engine/content/Template.h"
#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/IPickable.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/core/kinds/Iinit.h"
#include "game/core/kinds/ThrowableType.h"

namespace engine {
class RigidBody;
class TrailRenderer;
}  // namespace engine

namespace game {

class IDamagable;
class SoundHandler;

enum class ThrowableState { Holding, OnGround };  // in the air counts as on the ground
BOOST_DESCRIBE_ENUM(ThrowableState, Holding, OnGround)

// A thing of the street that can be picked up and thrown. While it flies it hurts what it meets; after a few contacts
// it comes to rest. Kinds with more effect derive from it.
class Throwable : public engine::Component, public IPickable, public ISoundEntity, public Iinit {
public:
	ThrowableType throwableType = ThrowableType::Other;
	ThrowableState throwableState = ThrowableState::Holding;
	bool isPicked = false;

	engine::Event<const glm::vec3&> OnHit;  // something that feels it, at this point
	engine::Event<Throwable&> OnDestroy;    // it has gone back to its pool
	engine::Event<> ItemPicked;
	engine::Event<> ItemThrown;  // or dropped
	engine::Event<ThrowableState> OnThrowableStateChanged;

	void Pick(engine::Object& owner) override;
	void Drop() override;
	void Throw(const glm::vec3& initialVelocity) override;
	ThrowType GetThrowTpe() const override { return throwType; }
	Hand GetHand() const override { return hand; }

	void Init() override;
	void InitializeThrowable();
	void Initialize();
	// Back to its pool.
	virtual void InActive();
	// Falls again like any other thing.
	void CleanUp();

protected:
	void Enabled() override;
	void Started() override;
	void Disabled() override;
	void Touched(const engine::Contact& contact) override;

	// What a contact is with: the thing as a whole, not a part of it.
	static engine::Object& Met(const engine::Contact& contact);

	bool _isThrown = false;
	bool _destroyOnThrow = false;
	engine::Ref<IDamagable> damagable;  // what the last contact of this throw hurt

private:
	void LeaveHand();
	void Hit(const engine::Contact& contact);
	void ComeToRest();
	void IgnoreOwner(bool ignore);
	void ResetCollision() { IgnoreOwner(false); }
	void ResetCollisionDelay();
	engine::Routine MeetOwnerAgain();

	ThrowType throwType = ThrowType::Throw;
	Hand hand = Hand::Right;
	Sounds soundsType = Sounds::ThrowOnImpactFruit;
	engine::Asset<engine::Template> hitVfx;
	short _numberOfBounces = 2;  // contacts of one throw that count
	glm::vec3 inHandPostion{0};
	glm::vec3 inHandRotation{0};  // degrees
	engine::Calls picked_;
	engine::Calls thrown_;

	short _currentBounces = 0;
	bool _isGround = false;
	bool _playSound = false;
	bool Initialized = false;
	bool releaseSetAside_ = false;  // in a hand it doesn't go back to its pool, whatever hides it
	engine::Ref<engine::Object> _owner;
	engine::Ref<engine::RigidBody> _rigidbody;
	engine::Ref<engine::Collider> _collider;
	engine::Ref<engine::TrailRenderer> _trail;
	engine::Ref<SoundHandler> soundHandler;
	engine::RoutineHandle _delayRoutine;

	BOOST_DESCRIBE_CLASS(Throwable, (engine::Component), (throwableType, CleanUp), (_destroyOnThrow),
						 (throwType, hand, soundsType, hitVfx, _numberOfBounces, inHandPostion, inHandRotation, picked_,
						  thrown_))
};

}  // namespace game
