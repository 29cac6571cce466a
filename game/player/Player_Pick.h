#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/scene/Component.h"
#include "game/core/kinds/IPickable.h"
#include "game/core/kinds/IUsable.h"
#include "game/core/kinds/ThrowableType.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/player/controls/PlayerInputData.h"

namespace engine {
class Animator;
}

namespace game {

class HighlightEffect;
class PlayerControllor;
class PlayerDetector;
class Player_Input;
class Throwable;

// The player's hands: they pick up what lies ahead, carry one thing at a time, aim it, throw it or put it down.
// Slots remember what was carried, and a fresh one of the same kind can be taken out of them.
class Player_Pick : public engine::Component {
public:
	struct ThrowablePool {
		ThrowableType throwType = ThrowableType::Any;
		engine::Asset<GameObjectPool> pool;
		BOOST_DESCRIBE_CLASS(ThrowablePool, (), (throwType, pool), (), ())
	};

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
	bool _canPickUp = true;  // not for a moment after a throw
	void PickUp();
	void PickUp(IPickable& pickable, engine::Object& pickableTransform);
	void HoldItem(IPickable& pickable);
	void Drop();
	// While a screen is open.
	void DisableItem();
	void EnableItem();
	void SetActiveItem(bool active);

	// --- aiming and throwing
	bool isAiming = false;
	bool IsAiming() const { return isAiming; }
	void Aim();
	void DisableAim();
	void RotateAndMoveAim(const glm::vec3& aimDir);
	// The way to a target that is nearly where the player aims, or else just there.
	glm::vec3 AimAssist(const glm::vec3& aimDir) const;
	// Lets go of what the hands hold, towards where they aim.
	void CallThrowAction();

	// --- the slots
	std::vector<ThrowableType> inverntory;
	int currentIndex = 0;
	bool IsEmptyInventory() const;
	// Puts away what is held and takes out what the next slot remembers.
	void SwitchObject();
	// Empty when there are none of this kind.
	engine::Object* GetItem(ThrowableType type) const;

	void SetPlayerInput(const PlayerInputData& data) { _playerInputData = data; }

	// The angle in degrees at which a thing lands at a distance `x` and height `y`; empty when it can't fly so far.
	static std::optional<float> Angle_ToReachXY_InGravity_AtMagnitude(float x, float y, float g, float mag,
																	  bool preferSmall);

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void HandleWalkRunAnimation();
	void CheckAvailablePickup();
	bool CheckIfInfrontOfPlayer(const engine::Object& target) const;
	void Offer(IPickable& pickable, engine::Object& object);
	void Hold(IPickable* item);
	void TakePose();
	void SetUsableAnimation(IUsable& usable, bool active);
	void EndPose();
	void Throw();
	void WeakThrow();
	void Release(const glm::vec3& localVelocity);
	void PutAway();
	void ThrowCooldown();
	void LockRotation();
	engine::Routine AllowPickUp();
	engine::Routine UnlockRotation();
	engine::Object* AnchorFor(const IPickable& item) const;

	engine::Ref<PlayerControllor> _playerControllor;
	engine::Ref<PlayerDetector> _playerDetector;
	engine::Ref<Player_Input> _playerInput;
	engine::Ref<HighlightEffect> _highlightEffect;  // of what is offered
	engine::Ref<engine::Animator> animator;
	engine::Ref<engine::Object> _holdPosition;  // in the right hand
	engine::Ref<engine::Object> _holdPositionLeft;
	engine::Ref<engine::Object> aimObject;

	engine::Ref<IPickable> _pickableInRange;
	engine::Ref<engine::Object> _pickableTransform;  // offered or held
	engine::Ref<engine::Object> _usableTransform;    // held, if it can be used
	IPickable::ThrowType _throwType = IPickable::ThrowType::Throw;

	float _rotSpeed = 12;         // of the aim, parts of the way a second
	glm::vec3 velocity{0, 0, 1};  // of a throw, as the player faces; m/s
	glm::vec3 _dropVelocity{0, 0, 1};
	glm::vec3 accuracyFix{0};          // the hand isn't in the middle of the body
	float _afterThrowCooldown = 1.5f;  // seconds
	float _lookRotationCooldown = 0.4f;
	float _throwInputDeadzone = 0.01f;  // of the squared length
	float detectRange = 0.5f;           // what is offered lies ahead: the least cosine of the angle to it
	float helperAngle = 10;             // degrees
	int inventoryLength = 3;
	std::vector<ThrowablePool> throwablePools;

	PlayerInputData _playerInputData;
	engine::RoutineHandle throwCooldownRoutine;
	engine::RoutineHandle unlockRoutine;

	BOOST_DESCRIBE_CLASS(Player_Pick, (engine::Component), (), (),
						 (_holdPosition, _holdPositionLeft, aimObject, _rotSpeed, velocity, _dropVelocity, accuracyFix,
						  _afterThrowCooldown, _lookRotationCooldown, detectRange, helperAngle, inventoryLength,
						  throwablePools))
};

}  // namespace game
