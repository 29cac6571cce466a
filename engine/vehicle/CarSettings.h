#pragma once

#include "engine/base/Reflect.h"

namespace engine {

// How a tyre holds the road.
struct WheelFriction {
	float grip = 2.2f;         // times the weight on the wheel before it slides
	float slidingGrip = 1.5f;  // the same once it slides
};
BOOST_DESCRIBE_STRUCT(WheelFriction, (), (grip, slidingGrip))

// How willingly the tail comes round, and how much the car helps to hold it there.
struct DriftSettings {
	float handbrakeGrip = 0.35f;  // what the rear wheels keep of their grip under the handbrake
	float turnHelp = 2.5f;        // how strongly the car turns towards where it is steered; 0 leaves it to the tyres
	float most = 45;              // degrees between where it looks and where it goes; beyond that it straightens
};
BOOST_DESCRIBE_STRUCT(DriftSettings, (), (handbrakeGrip, turnHelp, most))

struct EngineSettings {
	float acceleration = 9;   // m/s² from standstill
	float topSpeed = 32;      // m/s
	float reverseSpeed = 10;  // m/s
	float braking = 16;       // m/s²
	float coasting = 1.2f;    // m/s² lost without the pedal
	float idleRPM = 900;
	float maxRPM = 7000;
	int gears = 5;
};
BOOST_DESCRIBE_STRUCT(EngineSettings, (),
					  (acceleration, topSpeed, reverseSpeed, braking, coasting, idleRPM, maxRPM, gears))

struct SteeringSettings {
	float atRest = 34;     // degrees
	float atTopSpeed = 7;  // degrees
	float turning = 140;   // degrees a second
};
BOOST_DESCRIBE_STRUCT(SteeringSettings, (), (atRest, atTopSpeed, turning))

}  // namespace engine
