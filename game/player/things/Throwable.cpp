/*
 * Takes a thing through hand, flight, ground and pool. Pick hangs it in a hand, with its body
 * kinematic, its collider a trigger and its owner ignored; Drop and Throw both undo this through
 * LeaveHand, and Throw also sets _isThrown. While that flag is set, Touched passes contacts with
 * anything but the owner to Hit, which does the damage and counts down the bounces until the thing
 * comes to rest. Init must come before the body and collider are used, so both Started and Pick
 * see to it.
 */
#include "game/player/things/Throwable.h"

#include "engine/base/Maths.h"
#include "engine/physics/CharacterMover.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/TrailRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IDamagable.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/player/things/ThrowableManager.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(Throwable);

// --- its life

void Throwable::Init() {
	// The listeners are added apart from Initialize, because ThrowableBox calls that again for
	// things it hands out, and they would otherwise pile up.
	InitializeThrowable();
	Initialize();
	Initialized = true;
}

void Throwable::Started() {
	if (!Initialized) Init();
}

void Throwable::InitializeThrowable() {
	throwableState = ThrowableState::OnGround;
	ItemPicked.Add(this, [this] {
		throwableState = ThrowableState::Holding;
		OnThrowableStateChanged(throwableState);
		engine::Run(picked_);
	});
	ItemThrown.Add(this, [this] {
		throwableState = ThrowableState::OnGround;
		OnThrowableStateChanged(throwableState);
		engine::Run(thrown_);
	});
}

void Throwable::Initialize() {
	_rigidbody = Get<engine::RigidBody>();
	_collider = Get<engine::Collider>();
	_trail = Get<engine::TrailRenderer>();
	if (_trail) _trail->emitting = false;
	_currentBounces = _numberOfBounces;
	soundHandler = &Owner().GetOrAdd<SoundHandler>();
	const auto sound = SoundInitializer::itemSounds.find(soundsType);
	// Without an entry for its kind of sound the thing still works; just its handler stays without
	// sounds.
	if (sound == SoundInitializer::itemSounds.end()) return;
	soundHandler->Initialize(*this, soundsType, sound->second);
	if (_destroyOnThrow) soundHandler->SetParentNull();
}

void Throwable::Enabled() {
	if (ThrowableManager::Instance) ThrowableManager::Instance->AddThrowable(*this);
}

void Throwable::Disabled() {
	_currentBounces = _numberOfBounces;
	// Hidden while in a hand, it must go on ignoring its owner. Otherwise the collision is
	// restored here, without waiting for the delay.
	if (!isPicked) ResetCollision();
	if (ThrowableManager::Instance) ThrowableManager::Instance->RemoveThrowable(*this);
}

void Throwable::InActive() {
	if (auto* pooled = Get<PooledGameObject>()) pooled->Release = true;
	Owner().SetActive(false);
	damagable = nullptr;
	_playSound = _isThrown = false;
	OnDestroy(*this);
}

// --- in the hand and out of it

void Throwable::Pick(engine::Object& owner) {
	if (!Initialized) Init();  // given into the hand the moment it was made
	_isGround = _isThrown = _playSound = false;
	isPicked = true;
	// A restore still pending from the last throw would make the thing collide with the body that
	// now holds it.
	_delayRoutine.Stop();
	// _owner is the one record of whose collision is switched off, so a former owner's must be
	// restored before it is overwritten.
	if (_owner && _owner.Get() != &owner.Root()) ResetCollision();
	_owner = &owner.Root();
	IgnoreOwner(true);
	// The pool's mark is set aside here, and LeaveHand puts it back.
	if (auto* pooled = Get<PooledGameObject>()) releaseSetAside_ = std::exchange(pooled->Release, false);
	if (_trail) _trail->emitting = false;
	_collider->SetTrigger(true);
	_rigidbody->SetGravity(false);
	_rigidbody->SetKinematic(true);
	Owner().SetParent(&owner, false);
	Owner().SetLocalPosition(inHandPostion);
	Owner().SetLocalRotation(engine::FromEuler(inHandRotation));
	ItemPicked();
}

void Throwable::Drop() {
	LeaveHand();
	ItemThrown();
}

void Throwable::Throw(const glm::vec3& initialVelocity) {
	LeaveHand();
	if (_trail) {
		_trail->Clear();
		_trail->emitting = true;
	}
	_isThrown = true;
	// Starts the count afresh, as an earlier throw may have been caught before its bounces were
	// used up.
	_currentBounces = _numberOfBounces;
	_rigidbody->SetVelocity(initialVelocity);
	ItemThrown();
}

void Throwable::LeaveHand() {
	Owner().SetActive(true);  // it may have made room for a phone
	ResetCollisionDelay();
	// Tested while isPicked still holds the old value: a thing that wasn't in a hand has nothing
	// set aside, and a stale mark must not be written back.
	if (auto* pooled = Get<PooledGameObject>(); pooled && isPicked) pooled->Release = releaseSetAside_;
	isPicked = false;
	_collider->SetTrigger(false);
	CleanUp();
	Owner().SetParent(nullptr);
}

void Throwable::CleanUp() {
	_rigidbody->SetGravity(true);
	_rigidbody->SetKinematic(false);
}

// It leaves the hand from within the body, which it must not hit.
void Throwable::ResetCollisionDelay() {
	_delayRoutine.Stop();
	_delayRoutine = Run(MeetOwnerAgain());
}

engine::Routine Throwable::MeetOwnerAgain() {
	co_await engine::Seconds(0.15);
	ResetCollision();
}

void Throwable::IgnoreOwner(bool ignore) {
	auto* body = _owner ? _owner->GetInChildren<engine::CharacterMover>(true) : nullptr;
	if (body && _collider) _collider->Ignore(*body, ignore);
}

// --- what it meets

engine::Object& Throwable::Met(const engine::Contact& contact) {
	const engine::RigidBody* body = contact.other.Body();
	return body ? body->Owner() : contact.other.Owner();
}

void Throwable::Touched(const engine::Contact& contact) {
	engine::Object& met = Met(contact);
	// _owner is the root of the holder, so the roots are compared. A touch of the owner doesn't
	// use up a bounce and falls through to the ground test.
	if (_isThrown && &met.Root() != _owner.Get()) return Hit(contact);
	// After a drop just the ground counts. _isGround keeps later ground contacts from stopping the
	// thing again until the next Pick clears it.
	if (_isGround || !met.HasTag(ConstStrings::GameObjectsTags::Ground)) return;
	ComeToRest();
}

void Throwable::Hit(const engine::Contact& contact) {
	engine::Object& met = Met(contact);
	// Looked up anew for each counted contact, so bouncing from a person to a wall leaves this
	// empty.
	damagable = met.Get<IDamagable>();
	if (damagable) {
		auto* npc = met.Get<NpcController>();
		damagable->Damage(Owner().Root());
		OnHit(contact.point);
		// An invincible NPC gets Damage and OnHit like others, but isn't reported to the rest of
		// the game.
		if (npc && !npc->Life().Invincible) {
			GlobalEventSystem::Instance->CallEvent(GEvent::NpcHitByThrowable,
												   {.intData = static_cast<int>(GEvent::NpcHitByThrowable),
													.stringData = npc->Life().npcId,
													.npcController = npc,
													.area = npc->Life().area,
													.throwableType = throwableType,
													.subRole = npc->Activity->ActiveAction()});
		}
	}
	if (_trail) _trail->emitting = false;
	// With 2 bounces the first contact finds 2 == 2, shows the effect, makes the sound and leaves
	// 1. The second does neither, though it can still do damage, then reaches 0 and ends the
	// throw.
	if (_currentBounces == _numberOfBounces)
		VFXManager::Show(hitVfx, Owner().Position(), engine::LookRotation(contact.normal));
	if (!std::exchange(_playSound, true)) OnSoundEmitted(soundsType);
	if (--_currentBounces > 0) return;

	_currentBounces = _numberOfBounces;
	// With _isThrown cleared, touching the resting thing no longer hurts; clearing _playSound lets
	// the next throw be heard.
	_isThrown = _playSound = false;
	damagable = nullptr;
	ComeToRest();
}

void Throwable::ComeToRest() {
	_isGround = true;
	_rigidbody->SetAngularVelocity(glm::vec3(0));
	_rigidbody->SetVelocity(glm::vec3(0));
}

}  // namespace game
