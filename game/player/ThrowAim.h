#pragma once

#include <glm/glm.hpp>

#include <optional>

#include "engine/scene/Component.h"

namespace game {

class PlayerDetector;
class Player_Input;

// Where the player is about to throw: an arc on the ground that turns with the aim, and finds a target near its way.
class ThrowAim : public engine::Component {
public:
	bool IsAiming() const { return isAiming; }
	void Aim();
	void DisableAim();
	void RotateAndMoveAim(const glm::vec3& aimDir);
	glm::quat Rotation() const;

	// The way to a target that is nearly where the player aims, or else just there.
	glm::vec3 AimAssist(const glm::vec3& aimDir) const;

	// The angle in degrees at which a thing lands at a distance `x` and height `y`; empty when it can't fly so far.
	static std::optional<float> Angle_ToReachXY_InGravity_AtMagnitude(float x, float y, float g, float mag,
																	  bool preferSmall);

protected:
	void Created() override;

private:
	engine::Ref<engine::Object> aimObject;
	float _rotSpeed = 12;               // parts of the way a second
	float _throwInputDeadzone = 0.01f;  // of the squared length
	float helperAngle = 10;             // degrees

	bool isAiming = false;
	engine::Ref<PlayerDetector> _playerDetector;
	engine::Ref<Player_Input> _playerInput;

	BOOST_DESCRIBE_CLASS(ThrowAim, (engine::Component), (), (), (aimObject, _rotSpeed, helperAngle))
};

}  // namespace game
