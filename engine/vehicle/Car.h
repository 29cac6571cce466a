#pragma once

#include <array>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/vehicle/CarSettings.h"

namespace engine {

class Collider;
class RigidBody;

// One of a car's four wheels. The model, if it has one, rolls, steers and follows the road.
struct CarWheel {
	glm::vec3 place{0};  // of the hub at rest, in the car's space
	float radius = 0.34f;
	Ref<Object> model;
	WheelFriction friction;

	bool IsGrounded() const { return ground != nullptr; }
	Ref<Collider> ground;  // what it stands on
	float slip = 0;        // 0 rolls, 1 slides altogether
};
BOOST_DESCRIBE_STRUCT(CarWheel, (), (place, radius, model, friction))

// A car that is driven: quick, easy to drift and hard to overturn. It needs a RigidBody with colliders beside it.
class Car : public Component {
public:
	enum Place { FrontLeft, FrontRight, RearLeft, RearRight };

	Car();
	~Car() override;

	// Steering and throttle from -1 to 1, the handbrake on or off; they hold until the next call.
	void UpdateControls(float horizontal, float vertical, bool brake);
	// Stops the car and holds it where it is, until it is let go again. Nobody can push it away.
	void ForceStop() { held_ = true; }
	void NormalState() { held_ = false; }
	bool IsHeld() const { return held_; }

	RigidBody& Body() const;
	// Whether any camera sees it.
	bool IsVisible() const;

	float CurrentSpeed() const;  // m/s
	float EngineRPM() const { return rpm_; }
	float MaxRPM() const { return engine_.maxRPM; }
	float CurrentMaxSlip() const { return wheels_[static_cast<std::size_t>(slipping_)].slip; }
	int CurrentMaxSlipWheelIndex() const { return slipping_; }

	// Front left, front right, rear left, rear right.
	const std::array<CarWheel, 4>& Wheels() const { return wheels_; }
	void UpdateFrictionConfig(int wheel, const WheelFriction& friction);
	void SetDriftConfig(const DriftSettings& drift) { drift_ = drift; }

	// At rest and on its wheels; then whoever listens brings the rest in order.
	void Reset();
	Event<> ResetCallback;

protected:
	void Enabled() override;
	void Disabled() override;
	void PhysicsStep() override;
	void LateFrame() override;

private:
	struct Chassis;

	void Assemble();
	void Drive();
	void Steer();
	void Anchor();
	void KeepUpright();
	void HelpTurn();
	void ReadWheels();
	void ReadEngine();

	std::unique_ptr<Chassis> chassis_;
	float horizontal_ = 0;
	float vertical_ = 0;
	bool brake_ = false;
	bool held_ = false;
	bool anchored_ = false;
	float steering_ = 0;  // degrees
	float rpm_ = 0;
	int slipping_ = 0;

	std::array<CarWheel, 4> wheels_;
	EngineSettings engine_;
	SteeringSettings steeringSettings_;
	DriftSettings drift_;
	float suspension_ = 0.25f;  // metres that a wheel can rise
	std::string slowGround_;    // the layer that brakes: grass, sand

	BOOST_DESCRIBE_CLASS(Car, (Component), (), (),
						 (wheels_, engine_, steeringSettings_, drift_, suspension_, slowGround_))
};

}  // namespace engine
