/*
 * Moves one item through being offered, held and let go. Detector updates choose what is on offer,
 * the frame turns input into picking up, aiming, throwing or dropping, and each way of letting go
 * starts a pause before the next thing is offered. The same reference names the object on offer
 * and later the one held, so no new offer may be made while something is carried. The item slots
 * remember the type in hand, which lets SwitchObject put it away and bring out another.
 */
#include "game/player/Player_Pick.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/player/Hands.h"
#include "game/player/HighlightEffect.h"
#include "game/player/ItemSlots.h"
#include "game/player/PlayerControllor.h"
#include "game/player/PlayerDetector.h"
#include "game/player/PlayerFall.h"
#include "game/player/ThrowAim.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(Player_Pick);

using Moves = ConstStrings::PlayerAnimatorStrings;

namespace {

void Highlight(engine::Object* object, bool on) {
	if (auto* highlight = object ? object->Get<HighlightEffect>() : nullptr) highlight->SetEnabled(on);
}

}  // namespace

// --- its life

void Player_Pick::Created() {
	_playerControllor = Get<PlayerControllor>();
	_playerDetector = Get<PlayerDetector>();
	hands_ = Get<Hands>();
	aim_ = Get<ThrowAim>();
	slots_ = Get<ItemSlots>();
	animator = Owner().GetInChildren<engine::Animator>(true);
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->Listen(GEvent::DisableUIControls, this, &Player_Pick::DisableItem);
	GlobalEventSystem::Instance->Listen(GEvent::EnableUIControls, this, &Player_Pick::EnableItem);
	GlobalEventSystem::Instance->Listen(GEvent::InterruptNpcSelfie, aim_.Get(), &ThrowAim::DisableAim);
}

void Player_Pick::Enabled() {
	// Being knocked over or slipping makes the player drop what they carry.
	auto& fall = *Get<PlayerFall>();
	fall.PlayerKnocked.Add(this, &Player_Pick::Drop);
	fall.PlayerSlipped.Add(this, &Player_Pick::Drop);
	_playerDetector->DetectionUpdated.Add(this, &Player_Pick::CheckAvailablePickup);
	if (hands_->usableItem)
		hands_->SetUsableAnimation(*hands_->usableItem, true);
	else
		hands_->PickedItem(_isHolding);
	aim_->DisableAim();
	_canPickUp = true;
	// Whatever was to end the lock was cut short with the rest.
	_playerControllor->lockRotation = false;
}

// Not before the hands are where the body holds them.
void Player_Pick::Started() {
	// Without the switch the velocities stay as they were set; with it they are worked out from
	// distance and speed.
	if (!_updateAngle) return;
	ValidateThrowSettings();
	ValidateDropSettings();
}

void Player_Pick::Disabled() {
	auto& fall = *Get<PlayerFall>();
	fall.PlayerKnocked.Remove(this, &Player_Pick::Drop);
	fall.PlayerSlipped.Remove(this, &Player_Pick::Drop);
	_playerDetector->DetectionUpdated.Remove(this, &Player_Pick::CheckAvailablePickup);
	aim_->DisableAim();
}

// The order matters: a knocked player does nothing but animate, picking up needs free hands, and
// all below needs something in them. Dropping goes before aiming, so it wins when both are
// pressed.
void Player_Pick::Frame() {
	HandleWalkRunAnimation();
	if (_playerControllor->IsKnocked()) return;
	// The hands of somebody who waits for the next thing out of a box are not free either.
	if (_playerInputData.pick && !_isHolding && !pickedItem && _canPickUp) return PickUp();
	if (!_isHolding) return;
	if (_playerInputData.drop) return Drop();
	// What can be used is used and put down.
	if (_usableTransform && hands_->usableItem) return;
	if (_playerInputData.aim) {
		aim_->Aim();
	} else if (aim_->IsAiming() && _playerInputData.Throw) {
		// The input is a stored copy, so a press left standing would count again in later frames
		// until new input arrives.
		_playerInputData.Throw = false;
		animator->SetBool(Moves::Throw, true);
		CallThrowAction();
	}
	if (_isHolding && aim_->IsAiming()) aim_->RotateAndMoveAim(_playerInputData.throwInput);
}

void Player_Pick::HandleWalkRunAnimation() {
	const glm::vec3& way = _playerControllor->GetPlayerInput().moveInput;
	// Compares the squared length, so input shorter than 0.00001 counts as standing still. Walking
	// gives 0.5, running 1.
	const float pace = glm::dot(way, way) < 1e-10f ? 0.f : _playerControllor->isRunning ? 1.f : 0.5f;
	animator->SetFloat(ConstStrings::AnimatorStrings::Speed, pace, 0.5f, engine::Clock::Delta());
}

// --- what is offered

void Player_Pick::CheckAvailablePickup() {
	// The held object sits in _pickableTransform; going on would overwrite it with a new offer.
	if (pickedItem) return;
	if (!_playerControllor->IsKnocked()) {
		Highlight(_pickableTransform, false);
		_pickableInRange = nullptr;
		_pickableTransform = nullptr;
		if (engine::Object* next = NextToPick()) return Offer(*next->Get<IPickable>(), *next);
		if (_highlightEffect) _highlightEffect->SetEnabled(false);
		_highlightEffect = nullptr;
	}
	NoPickableFound();
}

// The wanted thing is returned wherever it lies, so the search goes on to the end of the list even
// after a candidate ahead was found. Among the others, the first one ahead in the detector's order
// is taken. What hangs under the player's own root is left out, or the player could be offered
// what they carry.
engine::Object* Player_Pick::NextToPick() const {
	if (!_canPickUp) return nullptr;
	engine::Object* nearest = nullptr;
	for (const auto& collider : _playerDetector->DetectedItems()) {
		if (!collider) continue;
		engine::Object& object = collider->Owner();
		if (!object.Get<IPickable>() || &object.Root() == &Owner().Root()) continue;
		if (wanted.Get() == &object) return &object;
		if (!nearest && CheckIfInfrontOfPlayer(object)) nearest = &object;
	}
	return nearest;
}

void Player_Pick::Offer(IPickable& pickable, engine::Object& object) {
	_pickableInRange = &pickable;
	_pickableTransform = &object;
	if (auto* highlight = object.Get<HighlightEffect>()) {
		_highlightEffect = highlight;
		highlight->SetEnabled(true);
	}
	PickableFound();
}

bool Player_Pick::CheckIfInfrontOfPlayer(const engine::Object& target) const {
	const glm::vec3 way = engine::Normalised(target.Position() - Owner().Position());
	// At 0.5 the thing may lie up to 60 degrees to the side: one at 45 degrees gives 0.71 and
	// passes, one at 90 gives 0 and doesn't.
	return glm::dot(Owner().Forward(), way) > detectRange;
}

// --- picking up

void Player_Pick::PickUp(IPickable& pickable, engine::Object& pickableTransform) {
	_pickableInRange = &pickable;
	_pickableTransform = &pickableTransform;
	PickUp();
}

void Player_Pick::PickUp() {
	if (!_pickableInRange || !_pickableTransform) return;
	// As long as a usable thing is set, its throw type stays, and the slot below gets its type
	// rather than that of the new one.
	if (!_usableTransform) _throwType = _pickableInRange->GetThrowTpe();
	const engine::Object& remembered = _usableTransform ? *_usableTransform : *_pickableTransform;
	if (const auto* item = remembered.Get<Throwable>()) slots_->Current() = item->throwableType;

	// A box puts one of its things into the hand while it is picked up, and what is in range is then that thing.
	Highlight(_pickableTransform, false);
	_pickableInRange->Pick(hands_->AnchorFor(*_pickableInRange));
	Hold(_pickableInRange);
	// This can be another object than the one two steps above, hence the second call.
	Highlight(_pickableTransform, false);
	// Listeners hear of it before the pose is taken, so usableItem in the hands isn't yet set for
	// this thing.
	PickedItem();
	TakePose();
}

// The only one who says whether the hands hold anything; nothing lets go of it.
void Player_Pick::Hold(IPickable* item) {
	pickedItem = item;
	_isHolding = item;
}

// For what they hold now.
void Player_Pick::TakePose() {
	if (auto* usable = _pickableTransform->Get<IUsable>()) {
		_usableTransform = _pickableTransform;
		UsableItemPicked(usable->GetInteractableSprite());
		hands_->usableItem = usable;
		hands_->SetUsableAnimation(*usable, true);
	} else {
		hands_->PickedItem(true);
		NonUsablePicked();
	}
}

Throwable* Player_Pick::GetCurrentThrowable() const {
	if (!_isHolding) return nullptr;
	const engine::Object* held = _usableTransform ? _usableTransform.Get() : _pickableTransform.Get();
	return held ? held->Get<Throwable>() : nullptr;
}

// --- letting go

void Player_Pick::CallThrowAction() {
	_playerControllor->OnSoundEmitted(Sounds::PlayerThrowSound);
	LockRotation();
	if (_playerControllor->randomAim)
		Owner().SetRotation(engine::FromEuler({0, static_cast<float>(engine::Random::Inclusive(0, 359)), 0}));
	else
		Owner().SetRotation(aim_->Rotation());
	_playerControllor->desiredDirection = engine::Normalised(Owner().Forward());
	aim_->DisableAim();
	_throwType == IPickable::ThrowType::Throw ? Throw() : WeakThrow();
}

void Player_Pick::Throw() {
	if (!pickedItem) return;
	slots_->Current() = ThrowableType::None;
	Release(velocity);
	hands_->EndPose();
	hands_->usableItem = nullptr;
	ThrowCooldown();
	ItemThrown();
}

// Unlike Throw, it leaves the slot remembering the type.
void Player_Pick::WeakThrow() {
	if (!pickedItem) return;
	Release(_dropVelocity);
	hands_->PickedItem(false);
	ThrowCooldown();
	ItemThrown();
}

void Player_Pick::Release(const glm::vec3& localVelocity) {
	// The 3x3 part of the matrix turns the velocity without adding the player's position. Unscaled
	// and with no accuracyFix, (0, 0, 5) becomes (5, 0, 0) for a player who faces along x.
	pickedItem->Throw(glm::mat3(Owner().Matrix()) * (localVelocity + accuracyFix));
	Hold(nullptr);
}

void Player_Pick::Drop() {
	if (!pickedItem) return;
	// Forgetting the type is all that sets this apart from PutAway, which SwitchObject calls to
	// keep it for later.
	slots_->Current() = ThrowableType::None;
	PutAway();
}

// Needs a picked item; both callers check for one. _pickableTransform is left set, and
// SwitchObject relies on that to hide the object afterwards.
void Player_Pick::PutAway() {
	aim_->DisableAim();
	pickedItem->Drop();
	countSupply = 0;
	Hold(nullptr);
	hands_->EndPose();
	PickableDrop();
	ThrowCooldown();
	hands_->usableItem = nullptr;
}

void Player_Pick::ThrowCooldown() {
	// What lies on the ground now is no longer the thing to use.
	_usableTransform = nullptr;
	_canPickUp = false;
	// Switching slots picks up without waiting, so things can be let go twice within one pause. If
	// that happens at 0 s and 1 s, the pause of 1.5 s must end at 2.5 s, and the first timer would
	// end it at 1.5 s.
	throwCooldownRoutine.Stop();
	throwCooldownRoutine = Run(AllowPickUp());
}

engine::Routine Player_Pick::AllowPickUp() {
	co_await engine::Seconds(_afterThrowCooldown);
	_canPickUp = true;
}

void Player_Pick::LockRotation() {
	_playerControllor->lockRotation = true;
	// Restarts the time, or an earlier throw's timer would free the rotation in the middle of this
	// one.
	unlockRoutine.Stop();
	unlockRoutine = Run(UnlockRotation());
}

engine::Routine Player_Pick::UnlockRotation() {
	co_await engine::Seconds(_lookRotationCooldown);
	_playerControllor->lockRotation = false;
}

// --- while a screen is open

void Player_Pick::DisableItem() {
	aim_->DisableAim();
	SetActiveItem(false);
}

void Player_Pick::EnableItem() {
	SetActiveItem(true);
}

// Only hides or shows: what is held stays held, so the same item comes back when the screen
// closes. Without a held item it does nothing.
void Player_Pick::SetActiveItem(bool active) {
	if (!_isHolding) return;
	if (hands_->usableItem) hands_->SetUsableAnimation(*hands_->usableItem, active);
	if (_usableTransform) _usableTransform->SetActive(active);
	if (!_pickableTransform) return;
	_pickableTransform->SetActive(active);
	hands_->PickedItem(active);
}

// --- the slots

void Player_Pick::SwitchObject() {
	if (slots_->IsEmptyInventory()) return;
	if (_pickableTransform || _usableTransform) {
		// Something is merely on offer then, and the slots don't move.
		if (!pickedItem) return;
		// PutAway clears _usableTransform by way of ThrowCooldown, so it is copied first.
		const engine::Ref<engine::Object> usable = _usableTransform;
		PutAway();
		for (const auto& object : {_pickableTransform, usable}) {
			// Both may name the same object; once switched off, it is passed over the second time.
			if (!object || !object->IsSwitchedOn()) continue;
			if (auto* pooled = object->Get<PooledGameObject>()) pooled->Release = true;
			object->SetActive(false);
		}
		_pickableTransform = nullptr;
	}
	const ThrowableType next = slots_->MoveOn();
	if (next == ThrowableType::None) return;
	engine::Object* fresh = slots_->GetItem(next);
	auto* item = fresh ? fresh->Get<IPickable>() : nullptr;
	if (item) PickUp(*item, *fresh);
}

// --- help for authors

void Player_Pick::ValidateThrowSettings() {
	Reckon(_distanceFromPlayer, _launchMagnitude, preferSmallAng, _throwAngle, velocity);
}

void Player_Pick::ValidateDropSettings() {
	Reckon(_dropDistance, _dropMag, _preferSmallDrop, _dropAngle, _dropVelocity);
}

void Player_Pick::Reckon(float distance, float speed, bool flat, float& angle, glm::vec3& way) const {
	// How high the player's origin lies above the start, so it is negative for a hand above the
	// feet: feet at 0 and hand at 1.2 give -1.2.
	const float height = Owner().Position().y - _startpoint->Position().y;
	const auto found = ThrowAim::Angle_ToReachXY_InGravity_AtMagnitude(distance, height, -_gravity, speed, flat);
	// If the speed can't carry that far, angle and velocity keep their earlier values.
	if (!found) return;
	angle = *found;
	// Splits the speed into up and ahead: 5 m/s at 40 degrees gives about 3.2 up and 3.8 ahead.
	// The sideways part isn't touched.
	way.y = speed * std::sin(glm::radians(angle));
	way.z = speed * std::cos(glm::radians(angle));
	engine::Log::Info("{} metres far at {} degrees: {}", distance, angle, engine::ToJsonText(way));
}

}  // namespace game
