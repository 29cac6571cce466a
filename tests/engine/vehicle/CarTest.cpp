/*
 * Drives a car on a wide flat floor with set controls and checks how it moves, leans and slips.
 * The fixture gives it a second to come to rest on its wheels before a test begins. From there a
 * test sets steering, throttle and handbrake through Drive, lets time pass and reads the car. It
 * starts out facing along positive z, with positive x to its right.
 */
#include "engine/vehicle/Car.h"

#include "engine/input/Input.h"
#include "tests/engine/physics/Ground.h"

namespace engine {
namespace {

class Driving : public Ground {
protected:
	// Members are made before this body runs, so the car is already there when Run lets it settle.
	Driving() {
		world.FindObject("Floor")->Get<BoxCollider>()->SetSize({2000, 1, 2000});
		Run(1);
	}

	Object& MakeCar() {
		Object& object = world.Create("Car");
		object.Add<BoxCollider>().SetSize({1.8f, 0.9f, 4.1f});
		// The box reaches from 0.4 to 1.3 above the origin of the car, which leaves the wheels
		// room below it. The centre of mass lies near its lower edge, against overturning.
		object.Get<BoxCollider>()->SetCentre({0, 0.85f, 0});
		RigidBody& body = object.Add<RigidBody>();
		body.SetMass(1200);
		body.SetCentreOfMass({0, 0.45f, 0});
		object.Add<Car>();
		return object;
	}
	// The controls stay as they are set after the time is over, until the next call.
	void Drive(float steer, float throttle, bool brake, double seconds) {
		car.UpdateControls(steer, throttle, brake);
		Run(seconds);
	}
	// Degrees between where it looks and where it goes.
	float Drift() const { return Angle(object.Forward(), car.Body().Velocity()); }
	float Lean() const { return Angle(object.Up(), Up); }

	// Must stay before car, which is found through it.
	Object& object = MakeCar();
	Car& car = *object.Get<Car>();
};

TEST_F(Driving, StandsStillOnItsFourWheels) {
	for (const CarWheel& wheel : car.Wheels()) {
		ASSERT_TRUE(wheel.IsGrounded());
		EXPECT_EQ(wheel.ground->Owner().Name(), "Floor");
	}
	EXPECT_NEAR(object.Position().y, 0, 0.03f) << "its wheels touch the road";
	EXPECT_LT(car.CurrentSpeed(), 0.01f);
	const glm::vec3 before = object.Position();
	Run(5);
	EXPECT_LT(glm::distance(before, object.Position()), 0.01f);
}

TEST_F(Driving, GoesStraightAndFastAndStops) {
	Drive(0, 1, false, 3);
	EXPECT_GT(car.CurrentSpeed(), 17) << "lively";
	EXPECT_GT(car.EngineRPM(), 3000);
	Drive(0, 1, false, 6);
	EXPECT_NEAR(car.CurrentSpeed(), 31, 2);
	EXPECT_LE(car.EngineRPM(), car.MaxRPM());
	EXPECT_LT(std::abs(object.Position().x), 0.2f);
	EXPECT_LT(car.CurrentMaxSlip(), 0.15f) << "no squealing";
	const float from = object.Position().z;
	// Negative throttle brakes while the car rolls forwards and drives it backwards after that.
	Drive(0, -1, false, 1.9);
	EXPECT_LT(std::abs(car.CurrentSpeed()), 4);
	EXPECT_LT(object.Position().z - from, 50);
	Drive(0, -1, false, 2);
	EXPECT_LT(car.Body().Velocity().z, -4) << "and then backwards";
}

TEST_F(Driving, SteersToTheRightWhenToldSo) {
	Drive(0, 1, false, 1.2);
	Drive(1, 0.3f, false, 1);
	EXPECT_GT(object.Position().x, 1);
	EXPECT_GT(object.Forward().x, 0.4f);
	EXPECT_LT(Drift(), 20) << "it grips";
}

TEST_F(Driving, HandbrakeBringsTheTailRound) {
	Drive(0, 1, false, 3);
	Drive(1, 0, true, 0.5);
	EXPECT_GT(Drift(), 15);
	EXPECT_GT(car.CurrentMaxSlip(), 0.5f);
	// Relies on the rear wheels being numbered after the front ones.
	EXPECT_GE(car.CurrentMaxSlipWheelIndex(), Car::RearLeft);
	Drive(1, 0, true, 0.7);
	EXPECT_GT(Drift(), 25) << "the drift can be held";
	EXPECT_LT(Drift(), 60) << "and doesn't end in a spin";
	Drive(0, 1, false, 1.5);
	EXPECT_LT(Drift(), 8) << "and it catches itself";
}

TEST_F(Driving, IsHardToOverturn) {
	float worst = 0;
	for (int i = 0; i < 12; ++i) {  // full lock from side to side at full speed
		// Goes frame by frame to catch the worst lean within a turn, not just the one at its end.
		for (int frame = 0; frame < 60; ++frame) {
			Drive(i % 2 ? 1 : -1, 1, false, 1 / 60.0);
			worst = std::max(worst, Lean());
		}
	}
	EXPECT_LT(worst, 15);
	Wall({object.Position().x, 0, object.Position().z + 1000}, {1, 1, 1});
}

TEST_F(Driving, RightsItself) {
	object.SetPose({0, 1.5f, 0}, FromEuler({0, 0, 170}));
	Run(4);
	EXPECT_LT(Lean(), 5);
	EXPECT_LT(object.Position().y, 0.1f);
}

TEST_F(Driving, TakesKerbsAndRamps) {
	Wall({0, 0.075f, 20}, {20, 0.15f, 10});
	// Tilted by 12 degrees, the ramp has its near end under the floor, so there is no step to hit,
	// and its far end about 1.4 above it.
	Object& ramp = Wall({0, 0.1f, 50}, {8, 0.5f, 10}, {-12, 0, 0});
	(void)ramp;
	float worst = 0, highest = 0;
	for (int frame = 0; frame < 60 * 5; ++frame) {
		Drive(0, 1, false, 1 / 60.0);
		worst = std::max(worst, Lean());
		highest = std::max(highest, object.Position().y);
	}
	EXPECT_GT(object.Position().z, 70);
	EXPECT_GT(highest, 1.2f) << "it flies";
	EXPECT_LT(worst, 40);
	EXPECT_LT(Lean(), 5) << "and lands on its wheels";
}

TEST_F(Driving, ForceStopHoldsUntilLetGo) {
	Drive(0, 1, false, 2);
	car.ForceStop();
	Run(3);
	EXPECT_LT(car.CurrentSpeed(), 0.05f) << "whatever the pedal says";
	const glm::vec3 before = object.Position();
	Run(1);
	EXPECT_LT(glm::distance(before, object.Position()), 0.02f);
	// Nobody touches the controls here: the full throttle set before the stop takes effect again.
	car.NormalState();
	Run(1);
	EXPECT_GT(car.CurrentSpeed(), 3);
}

TEST_F(Driving, ResetLeavesItUprightAndTellsEverybody) {
	Drive(1, 1, false, 2);
	int told = 0;
	car.ResetCallback.Add(&car, [&] { ++told; });
	// Tilted, but turned by 90 degrees: Reset has to take away the tilt and keep the place and the
	// heading, which is along positive x. Full throttle was set last, so it must not stay in force
	// either.
	object.SetPose({30, 0, 30}, FromEuler({20, 90, 40}));
	car.Reset();
	Run(0.5);
	EXPECT_EQ(told, 1);
	EXPECT_LT(car.CurrentSpeed(), 0.3f);
	EXPECT_LT(glm::distance(object.Position(), {30, 0, 30}), 0.2f);
	EXPECT_NEAR(object.Forward().x, 1, 0.01f);
}

}  // namespace
}  // namespace engine
