#pragma once

#include "engine/session/NetworkBehaviour.h"
#include "game/player/Stamina.h"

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
	float StaminaRatio() const { return gait._currentStamina / stamina_._maxStamina; }
	bool IsMoving() const { return gait._isWalking; }

protected:
	void Spawned() override;
	// The way is at most 1 long.
	void Walk(const glm::vec2& way, bool sprint, float seconds);
	void UpdateAnimation();
	void Follow();  // with the view
	Gait gait;

private:
	engine::Ref<engine::Object> indicator;  // over the player's own
	float speed = 3.2f;                     // m/s
	float runSpeed = 6;
	float rotSpeed = 10;
	bool _followMovDir = true;
	bool _runAbility = true;
	Stamina stamina_{._maxStamina = 5, ._staminaReduceRate = 1, ._intialStaminaRequired = 1.5f};

	engine::Ref<engine::Animator> _animator;
	engine::Ref<engine::CharacterMover> _characterController;

	BOOST_DESCRIBE_CLASS(OnlineWalker, (engine::NetworkBehaviour), (), (),
						 (indicator, speed, runSpeed, rotSpeed, _followMovDir, _runAbility))
};

}  // namespace game
