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
	// What it stands before, if that is no other car of the traffic.
	Object* Obstacle() const { return action_ == DrivingAction::StopWithinDistance ? obstacle_.Get() : nullptr; }
	// No car, person or loose thing within so many metres of a place on the street.
	static bool IsFree(const glm::vec3& place, float metres);

private:
	friend class Traffic;

	using Spot = TrafficRoads::Spot;

	void Enter(const TrafficRoads& roads, const Spot& spot);
	// The lanes ahead are chosen as they come into sight.
	Spot Ahead(const TrafficRoads& roads, float distance);
	void Drive(const TrafficRoads& roads, const std::vector<Ref<TrafficCar>>& others, float seconds);
	glm::vec3 Beside(const TrafficRoads& roads, float distance, float aside);
	void LookAhead(const TrafficRoads& roads);
	// Metres of clear road before the nose, for whoever drives that far beside the lane's middle.
	struct View {
		float free = 1000;
		Ref<TrafficCar> car;  // that ends it
		Ref<Object> stands;   // something else that ends it, which doesn't drive off
	};
	View Look(const TrafficRoads& roads, float aside, float from, float sight);
	void FindWayRound(const TrafficRoads& roads, const View& ahead);
	bool GivesWayTo(const Collider& other) const;
	// Metres to the crossing that it must not drive into yet.
	float RoomBeforeCrossing(const TrafficRoads& roads, const std::vector<Ref<TrafficCar>>& others);
	bool HasRoomBehind(int exit, const std::vector<Ref<TrafficCar>>& others) const;
	bool MayCross(const TrafficRoads& roads, int lane, const std::vector<Ref<TrafficCar>>& others) const;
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
	Ref<Object> obstacle_;
	int crossing_ = -1;    // the lane over a crossing that it has for itself
	int wants_ = -1;       // and the one that it could drive over if it were its turn
	float round_ = 0;      // metres to the right of the lane's middle that it makes for, round something
	float aside_ = 0;      // where its front axle is
	float rearAside_ = 0;  // and the rear one, which follows
	DrivingAction action_ = DrivingAction::Drive;

	std::vector<Ref<Object>> wheels_;  // models that roll along
	float wheelRadius_ = 0.34f;        // metres
	float wheelbase_ = 2.6f;           // metres
	float length_ = 4.2f;              // metres
	float width_ = 1.8f;               // metres

	BOOST_DESCRIBE_CLASS(TrafficCar, (Component), (), (), (wheels_, wheelRadius_, wheelbase_, length_, width_))
};

}  // namespace engine
