#pragma once

#include <deque>

#include "engine/scene/Component.h"
#include "engine/vehicle/TrafficLane.h"

namespace engine {

class Collider;

enum class DrivingAction {
	Drive,
	SlowDown,            // for a bend or for what is ahead
	StopWithinDistance,  // held up by what is ahead
};
BOOST_DESCRIBE_ENUM(DrivingAction, Drive, SlowDown, StopWithinDistance)

// A car that Traffic drives along its lane. Give it a kinematic RigidBody, so that others can bump into it.
class TrafficCar : public Component {
public:
	DrivingAction CurrentAction() const { return action_; }
	float CurrentSpeed() const { return speed_; }  // m/s

private:
	friend class Traffic;

	using Spot = TrafficRoads::Spot;

	void Enter(const TrafficRoads& roads, const Spot& spot);
	// The lanes ahead are chosen as they come into sight.
	Spot Ahead(const TrafficRoads& roads, float distance);
	void Drive(const TrafficRoads& roads, float seconds);
	void LookAhead(const TrafficRoads& roads);
	bool GivesWayTo(const Collider& other) const;
	void Show(const TrafficRoads& roads);
	void RollWheels(float way);

	std::deque<int> route_;  // the lane that it is on, then those to come
	float along_ = 0;        // of its rear axle
	float speed_ = 0;
	float free_ = 1000;  // metres of clear road before its nose
	float bend_ = 0;     // degrees that the road turns soon
	float waited_ = 0;   // seconds
	float rolled_ = 0;   // degrees
	Ref<TrafficCar> blocker_;
	DrivingAction action_ = DrivingAction::Drive;

	std::vector<Ref<Object>> wheels_;  // models that roll along
	float wheelRadius_ = 0.34f;        // metres
	float wheelbase_ = 2.6f;           // metres
	float length_ = 4.2f;              // metres
	float width_ = 1.8f;               // metres

	BOOST_DESCRIBE_CLASS(TrafficCar, (Component), (), (), (wheels_, wheelRadius_, wheelbase_, length_, width_))
};

}  // namespace engine
