#pragma once

#include "engine/scene/Component.h"

namespace engine {

// A small cart that goes where it looks: for tracks and fairgrounds. It needs a RigidBody with a collider beside it.
class Kart : public Component {
public:
	// Steering and throttle from -1 to 1; they hold until the next call.
	void Drive(float horizontal, float vertical) {
		horizontal_ = horizontal;
		vertical_ = vertical;
	}
	float CurrentSpeed() const;  // m/s, negative backwards

protected:
	void PhysicsStep() override;

private:
	bool IsOnGround() const;

	float horizontal_ = 0;
	float vertical_ = 0;

	float topSpeed_ = 12;      // m/s
	float acceleration_ = 10;  // m/s²
	float turning_ = 110;      // degrees a second
	float grip_ = 8;           // how fast it stops going sideways, a second

	BOOST_DESCRIBE_CLASS(Kart, (Component), (), (), (topSpeed_, acceleration_, turning_, grip_))
};

}  // namespace engine
