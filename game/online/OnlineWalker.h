#pragma once

#include "engine/session/NetworkBehaviour.h"

namespace engine {
class Animator;
class CharacterMover;
}  // namespace engine

namespace game {

// How a figure moves just now, for those who see it.
struct Gait {
	bool _isWalking = false;
	bool _isRunning = false;
	float _currentStamina = 0;
};
BOOST_DESCRIBE_STRUCT(Gait, (), (_isWalking, _isRunning, _currentStamina))

// A player's figure where others see it: it walks and turns, and running takes breath.
class OnlineWalker : public engine::NetworkBehaviour {
public:
	float StaminaRatio() const { return gait._currentStamina / _maxStamina; }
	bool IsMoving() const { return gait._isWalking; }

protected:
	void Spawned() override;
	// The way is at most 1 long.
	void Walk(const glm::vec2& way, bool sprint, float seconds);
	void UpdateAnimation();
	void Follow();  // with the view
	Gait gait;

private:
	void CheckStaminaState(float seconds);

	engine::Ref<engine::Object> indicator;  // over the player's own
	float speed = 3.2f;                     // m/s
	float runSpeed = 6;
	float rotSpeed = 10;
	bool _followMovDir = true;
	bool _runAbility = true;
	float _maxStamina = 5;
	float _staminaReduceRate = 1;         // a second
	float _staminaRecoveryRate = 1;       // a second
	float _intialStaminaRequired = 1.5f;  // until the player may run again
	float staminaRecoveryStartup = 0.5f;  // seconds

	engine::Ref<engine::Animator> _animator;
	engine::Ref<engine::CharacterMover> _characterController;
	float staminaRecoveyCooldown = 0;
	bool _canRun = true;

	BOOST_DESCRIBE_CLASS(OnlineWalker, (engine::NetworkBehaviour), (), (),
						 (indicator, speed, runSpeed, rotSpeed, _followMovDir, _runAbility, _maxStamina,
						  _staminaReduceRate, _staminaRecoveryRate, _intialStaminaRequired, staminaRecoveryStartup))
};

}  // namespace game
