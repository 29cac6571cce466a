#pragma once

#include "engine/session/NetworkBehaviour.h"
#include "game/online/hide/PlayerInputHNS.h"

namespace engine {
class Animator;
class CharacterMover;
}  // namespace engine

namespace game {

// Moves a character of hide-and-seek on the host's machine, as its player wants.
class PlayerController : public engine::NetworkBehaviour {
public:
	bool CanMove = false;
	NETWORKED(CanMove, _isWalking, _isRunning, _currentStamina)

	int Player() const;
	HideNSeekInput Input() const;  // of this tick; the host's alone
	bool IsMoving() const { return _isWalking; }
	float StaminaRatio() const { return _currentStamina / _maxStamina; }
	void Rotate45();

protected:
	void Spawned() override;
	void Tick(float seconds) override;
	void Frame() override;

private:
	void CheckStaminaState(float seconds);

	bool _isWalking = false;
	bool _isRunning = false;
	float _currentStamina = 0;

	engine::Ref<engine::Animator> _animator;
	engine::Ref<engine::CharacterMover> _characterController;
	engine::Ref<engine::Object> indicator;  // over the player's own
	glm::vec3 movement{0};
	float speed = 3.4f;  // m/s
	float runSpeed = 5.4f;
	float rotSpeed = 10;
	bool _followMovDir = true;
	bool _runAbility = false;
	float _maxStamina = 5;
	float _intialStaminaRequired = 1.5f;
	float staminaRecoveryStartup = 0.5f;  // seconds
	float staminaRecoveyCooldown = 0;
	bool _canRun = true;

	BOOST_DESCRIBE_CLASS(PlayerController, (engine::NetworkBehaviour), (), (),
						 (indicator, speed, runSpeed, rotSpeed, _followMovDir, _runAbility, _maxStamina,
						  _intialStaminaRequired, staminaRecoveryStartup))
};

}  // namespace game
