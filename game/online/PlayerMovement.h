#pragma once

#include "engine/session/NetworkBehaviour.h"
#include "game/core/kinds/IOwnerShip.h"

namespace engine {
class Animator;
class CharacterMover;
}  // namespace engine

namespace game::LobbyLogic {

// Walks a player's figure through the lobby, where everybody sees it. Running takes breath.
class PlayerMovement : public engine::NetworkBehaviour, public IOwnerShip {
public:
	bool IsLocal() const override { return _local; }
	float StaminaRatio() const { return _currentStamina / _maxStamina; }
	NETWORKED(_isWalking, _isRunning, _currentStamina)

protected:
	void Spawned() override;
	void Tick(float seconds) override;
	void Frame() override;

private:
	void ReadInput();
	void SetStateFlags();
	void Breathe(float seconds);

	bool _isWalking = false;
	bool _isRunning = false;
	float _currentStamina = 0;

	bool _local = false;
	engine::Ref<engine::Animator> _animator;
	engine::Ref<engine::CharacterMover> _characterController;
	engine::Ref<engine::Object> indicator;  // over the player's own figure
	glm::vec3 movement{0};
	bool _sprint = false;
	bool _canRun = true;
	float speed = 3;  // m/s
	float runSpeed = 6;
	float rotSpeed = 10;
	float _maxStamina = 5;
	float _staminaReduceRate = 1;         // a second
	float _staminaRecoveryRate = 1;       // a second
	float _intialStaminaRequired = 1.5f;  // until the player may run again
	float staminaRecoveryStartup = 0.5f;  // seconds
	float staminaRecoveyCooldown = 0;

	BOOST_DESCRIBE_CLASS(PlayerMovement, (engine::NetworkBehaviour), (), (),
						 (indicator, speed, runSpeed, rotSpeed, _maxStamina, _staminaReduceRate, _staminaRecoveryRate,
						  _intialStaminaRequired, staminaRecoveryStartup))
};

}  // namespace game::LobbyLogic
