#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "game/core/kinds/IPickable.h"
#include "game/core/kinds/IUsable.h"
#include "game/player/controls/PlayerInputData.h"

namespace engine {
class Animator;
}

namespace game {

class Hands;
class HighlightEffect;
class ItemSlots;
class PlayerControllor;
class PlayerDetector;
class ThrowAim;
class Throwable;

// Lets the player pick up what lies ahead, carry one thing at a time, and throw it or put it down.
class Player_Pick : public engine::Component {
public:
	// --- what happens
	engine::Event<> PickableFound;
	engine::Event<> NoPickableFound;
	engine::Event<> PickedItem;
	engine::Event<> PickableDrop;
	engine::Event<> ItemThrown;
	engine::Event<InteractableSprite> UsableItemPicked;
	engine::Event<> NonUsablePicked;

	// --- what the hands hold
	engine::Ref<IPickable> pickedItem;  // while a box has the next thing ready this is the box, and the hand is empty
	bool _isHolding = false;
	int countSupply = 0;  // left in the box that is carried
	bool HaveSupply() const { return countSupply > 0; }
	// Empty while the hands are.
	Throwable* GetCurrentThrowable() const;

	// --- picking up
	bool _canPickUp = true;              // not for a moment after a throw
	engine::Ref<engine::Object> wanted;  // by a mission: offered first, also beside and behind the player
	void PickUp();
	void PickUp(IPickable& pickable, engine::Object& pickableTransform);
	void Drop();
	// While a screen is open.
	void DisableItem();
	void EnableItem();
	void SetActiveItem(bool active);

	// Lets go of what the hands hold, towards where they aim.
	void CallThrowAction();
	// Puts away what is held and takes out what the next slot remembers.
	void SwitchObject();

	void SetPlayerInput(const PlayerInputData& data) { _playerInputData = data; }

protected:
	void Created() override;
	void Enabled() override;
	void Started() override;
	void Disabled() override;
	void Frame() override;

private:
	void HandleWalkRunAnimation();
	void CheckAvailablePickup();
	bool CheckIfInfrontOfPlayer(const engine::Object& target) const;
	engine::Object* NextToPick() const;
	void Offer(IPickable& pickable, engine::Object& object);
	void Hold(IPickable* item);
	void TakePose();
	void Throw();
	void WeakThrow();
	void Release(const glm::vec3& localVelocity);
	void PutAway();
	void ThrowCooldown();
	void LockRotation();
	engine::Routine AllowPickUp();
	engine::Routine UnlockRotation();
	void ValidateThrowSettings();
	void ValidateDropSettings();
	void Reckon(float distance, float speed, bool flat, float& angle, glm::vec3& way) const;

	engine::Ref<PlayerControllor> _playerControllor;
	engine::Ref<PlayerDetector> _playerDetector;
	engine::Ref<Hands> hands_;
	engine::Ref<ThrowAim> aim_;
	engine::Ref<ItemSlots> slots_;
	engine::Ref<HighlightEffect> _highlightEffect;  // of what is offered
	engine::Ref<engine::Animator> animator;

	engine::Ref<IPickable> _pickableInRange;
	engine::Ref<engine::Object> _pickableTransform;  // offered or held
	engine::Ref<engine::Object> _usableTransform;    // held, if it can be used
	IPickable::ThrowType _throwType = IPickable::ThrowType::Throw;

	glm::vec3 velocity{0, 0, 1};  // of a throw, as the player faces; m/s
	glm::vec3 _dropVelocity{0, 0, 1};
	glm::vec3 accuracyFix{0};          // the hand isn't in the middle of the body
	float _afterThrowCooldown = 1.5f;  // seconds
	float _lookRotationCooldown = 0.4f;
	float detectRange = 0.5f;  // what is offered lies ahead: the least cosine of the angle to it

	// --- for authors: with the first, how far things fly and how fast stands for the two velocities above
	bool _updateAngle = false;
	engine::Ref<engine::Object> _startpoint;  // where they leave the hand
	float _distanceFromPlayer = 3;            // metres
	float _launchMagnitude = 5;               // m/s
	bool preferSmallAng = true;               // flat, not in a high arc
	float _throwAngle = 40;                   // degrees, that comes of it
	float _dropDistance = 3;
	float _dropMag = 5;
	bool _preferSmallDrop = true;
	float _dropAngle = 40;
	float _gravity = -9.81f;

	PlayerInputData _playerInputData;
	engine::RoutineHandle throwCooldownRoutine;
	engine::RoutineHandle unlockRoutine;

	BOOST_DESCRIBE_CLASS(Player_Pick, (engine::Component), (), (),
						 (velocity, _dropVelocity, accuracyFix, _afterThrowCooldown, _lookRotationCooldown, detectRange,
						  _updateAngle, _startpoint, _distanceFromPlayer, _launchMagnitude, preferSmallAng, _throwAngle,
						  _dropDistance, _dropMag, _preferSmallDrop, _dropAngle, _gravity))
};

}  // namespace game
