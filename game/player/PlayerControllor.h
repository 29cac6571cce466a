#pragma once

#include "engine/behaviour/StateGraph.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/ISlip.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/core/kinds/ITarget.h"
#include "game/player/controls/PlayerInputData.h"

namespace engine {
class Animator;
class CapsuleCollider;
class CharacterMover;
class ImpulseSource;
class ParticleEffect;
}  // namespace engine

namespace game {

class IUsable;
class MeleeWeapon;

// The player's character on foot: walks and runs with a limited breath, punches, slips, falls and gets up again.
// Others can freeze it, send it to a place, or let it pose.
class PlayerControllor : public engine::Component, public ISlip, public ITarget, public ISoundEntity {
public:
	// --- how it is
	bool isRunning = false;
	bool isWalking = false;
	bool isMoving = false;
	bool canRun = true;
	bool isKnocked = false;
	bool lockRotation = false;
	bool inHouse = false;
	bool switchSpeed = false;  // runs at `editSpeed`
	bool switchInput = false;  // goes the other way
	bool randomAim = false;    // throws anywhere
	glm::vec3 desiredDirection{0, 0, 1};
	bool Frozen() const;  // the controls are not its own just now
	bool OnGround() const { return onGround_; }
	bool IsSlipping() const { return isSlipping_; }
	bool IsKnocked() override { return onGround_ || isSlipping_ || isKnocked; }
	bool IsProtected() override;
	float StaminaRatio() const { return _currentStamina / _maxStamina; }

	// --- what it holds to strike with; otherwise its fists
	engine::Ref<IUsable> usableItem;
	engine::Ref<game::MeleeWeapon> MeleeWeapon;
	bool HasWeapon = false;

	// --- what happens to it
	void Slip() override;
	void GetHit(const glm::vec3& point, const std::string& npcId);
	engine::Event<const std::string&> PlayerKnocked;  // by the person with this id
	engine::Event<> PlayerSlipped;

	// --- what others make it do
	void DisableMovement();
	void EnableMovement();
	void SetTarget(engine::Object* target);
	void PlayInteraction(engine::Object& target);  // a high-five, face to face
	void PlayerPose();
	void PlayerSelfi();
	void PickedItem(bool holds);
	void GunPicked(bool holds);
	void BoomBoxPicked(bool holds);
	void ActivePhone(bool inHand);
	// The fist hurts what it meets.
	void ActivateDamageBox();
	void DeActivateDamgeBox();
	void FullStamina();
	void ResetSounds();  // its steps, until the next one
	void SetPlayerInput(const PlayerInputData& data) { input_ = data; }
	const PlayerInputData& GetPlayerInput() const { return input_; }

protected:
	void Created() override;
	void Started() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void BuildStates();
	void PlayerNormalLoop();
	void StandStill();
	void SlippingState();
	void PlayerOnGround();
	void Revive();

	void Move(const glm::vec3& way);
	void Turn(const glm::vec3& way);
	void Hurry(bool run);
	void RaiseDust(engine::ParticleEffect* dust);
	void MoveToTarget();
	void Attack();
	void FaceTarget();
	void ConsumeStamina();
	void RegenerateStamina();
	void ResetAnimParams();
	engine::Routine ResetAttack();
	engine::Routine HighFive();

	float moveSpeed = 3;  // m/s
	float runSpeed = 6;
	float editSpeed = 6;
	float currentSpeed = 3;
	float _rotSpeed = 10;
	float _maxStamina = 10;
	float _currentStamina = 10;
	float _staminaReduceRate = 2;    // a second
	float _staminaRecoveryRate = 1;  // a second
	float _intialStaminaRequired = 3;
	float staminaRecoveyCooldown = 0;
	float _invincibiltyTimer = 0;
	float _currentTime = 0;  // on the ground
	float currentDistanceTimeout = 0;
	bool runOrderTaken = false;
	bool shouldVibrate = true;
	bool runningIsActive = false;
	bool walkIsActive = false;
	bool onGround_ = false;
	bool isSlipping_ = false;

	PlayerInputData input_;
	engine::StateGraph states_;
	engine::RoutineHandle attackReset;
	engine::Ref<engine::Object> Target;
	engine::Ref<engine::Animator> animator_;
	engine::Ref<engine::CharacterMover> mover_;
	engine::Ref<engine::ImpulseSource> _cameraImpulse;
	engine::Ref<engine::CapsuleCollider> _triggerCollider;
	engine::Ref<engine::Object> _damageBox;
	engine::Ref<engine::Object> headacheParticle;
	engine::Ref<engine::ParticleEffect> sprintParticle;
	engine::Ref<engine::ParticleEffect> normalParticle;
	engine::Ref<engine::Object> phone;
	engine::Asset<engine::Template> hitParticle;

	BOOST_DESCRIBE_CLASS(PlayerControllor, (engine::Component), (), (),
						 (moveSpeed, runSpeed, editSpeed, _rotSpeed, _maxStamina, _staminaReduceRate,
						  _staminaRecoveryRate, _intialStaminaRequired, _triggerCollider, _damageBox, headacheParticle,
						  sprintParticle, normalParticle, phone, hitParticle))
};

}  // namespace game
