#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace engine {
class Animator;
class NavAgent;
}  // namespace engine

namespace game {

// How a person turns, walks and runs. A new destination is faced first, then walked to.
class NpcGait : public engine::Component {
public:
	engine::Ref<engine::NavAgent> Agent;

	// --- where to
	glm::vec3 EscapePos{0};  // away from what it fears
	bool SetDestination(const glm::vec3& destination);
	void RotateTowardsPosition(const glm::vec3& position);
	static bool ValidPosition(const glm::vec3& pos);  // one can walk there
	void StopTurning() { canRotate = false; }
	// Without a step of its own, and no farther than the ground goes. False when that wasn't all the way.
	bool Push(const glm::vec3& way);
	void StopMovement();
	void Turn();  // once a frame

	// --- how fast; m/s and degrees a second
	void SetToRun();
	void SetToWalk();
	void SetRunSpeed();
	void SetNormalSpeed();
	void SetWalkSpeeds(float speed, float rotSpeed);
	void SetRunSpeeds(float speed, float rotSpeed);
	float RotSpeed() const;
	float LookatTaregetRotSpeed() const { return lookatTaregetRotSpeed; }  // parts of the way a second
	float SlipSpeed() const { return slipSpeed; }
	float MaxChaseDis() const { return _maxChaseDis; }

	// --- in glue or the like; the speeds chosen meanwhile hold afterwards
	void SetSpeedEffect(float speed, float animationSpeed);
	void StopSpeedEffect();
	bool IsSlowedDown() const { return isSpeedEffect; }

protected:
	void Created() override;

private:
	void SetSpeeds(float speed, float rotSpeed, float shown);

	float _runSpeed = 5;
	float _normalSpeed = 5;
	float _runRotSpeed = 200;
	float _walkRotSpeed = 200;
	float _maxChaseDis = 12;  // metres
	float lookatTaregetRotSpeed = 10;
	float slipSpeed = 4.5f;

	engine::Ref<engine::Animator> animator;
	glm::vec3 dir{0};  // what it turns to
	float rotationSpeed = 10;
	bool canRotate = false;
	bool isSpeedEffect = false;
	float lastSpeed = 0;

	BOOST_DESCRIBE_CLASS(NpcGait, (engine::Component), (), (), (_runSpeed))
};

}  // namespace game
