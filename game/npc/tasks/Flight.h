#pragma once

#include "engine/animation/KeyCurve.h"
#include "game/npc/tasks/NpcTask.h"

namespace game::tree {

// Looks for a place away from the player, and remembers it as the person's EscapePos.
class FindEscapePoint : public NpcTask {
public:
	int numberOfSamples = 5;
	float minEscapeDistance = 5;  // metres
	float searchRaduis = 2.5f;    // metres
	int maxTries = 10;
	float maxDistanceAway = 15;  // metres

	engine::TaskStatus Tick() override;

private:
	bool FindEscape(const glm::vec3& direction) const;
	bool RandomPoint(const glm::vec3& centre, float range) const;

	BOOST_DESCRIBE_CLASS(FindEscapePoint, (NpcTask),
						 (numberOfSamples, minEscapeDistance, searchRaduis, maxTries, maxDistanceAway), (), ())
};

// Runs to the person's EscapePos, for so long at most.
class RunAway : public NpcTask {
public:
	float reEvaluateTime = 7;  // seconds
	float stuckTime = 0.5f;    // seconds on one spot

	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

private:
	glm::vec3 currentPosition_{0};
	float timer_ = 0;
	float timerStuck_ = 0;
	BOOST_DESCRIBE_CLASS(RunAway, (NpcTask), (reEvaluateTime, stuckTime), (), ())
};

// A leap out of a car's way: the nearer the car, the farther. Leaps that follow soon go the same way, unless the car
// comes from another one.
class AvoidCar : public NpcTask {
public:
	float _maxAvoidCarSpeed = 10;  // m/s
	float _minAvoidCarSpeed = 4;   // m/s
	engine::Shared<float> _carThreatLevel = 0.f;
	float _avoidingTime = 0.2f;  // seconds
	float _timeBeforeRecalculate = 5;

	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

private:
	void ChooseDirection();
	glm::vec3 SideOf(const engine::Object& car, const glm::vec3& toCar) const;

	float timer_ = 0;
	float currentSpeed_ = 0;
	double directionHoldsUntil_ = 0;
	bool isOnRight_ = false;
	glm::vec3 direction_{0};
	BOOST_DESCRIBE_CLASS(AvoidCar, (NpcTask),
						 (_maxAvoidCarSpeed, _minAvoidCarSpeed, _carThreatLevel, _avoidingTime, _timeBeforeRecalculate),
						 (), ())
};

}  // namespace game::tree
