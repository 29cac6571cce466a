#pragma once

#include "engine/camera/Onlookers.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/vehicle/TrafficLane.h"

namespace engine {

class TrafficCar;

// Keeps the streets around one place busy: cars follow their lanes, keep their distance and stop for whatever is
// ahead. Those that are left behind out of sight come back elsewhere.
class Traffic : public Component {
public:
	void SetLanes(std::vector<TrafficLane> lanes) { lanes_ = std::move(lanes); }
	void SetCars(std::vector<Asset<Template>> cars, int count) {
		cars_ = std::move(cars);
		count_ = count;
	}
	// From then on it runs by itself. Later calls only say whom to follow.
	void StartAround(Object& centre);
	bool IsRunning() const { return running_; }
	const std::vector<Ref<TrafficCar>>& Cars() const { return driving_; }

protected:
	void Started() override;
	void Frame() override;

private:
	void Fill();
	bool Place(TrafficCar& car, float nearest);
	void Recycle(TrafficCar& car);
	bool IsSeen(const glm::vec3& place);

	bool running_ = false;
	TrafficRoads roads_;
	std::vector<Ref<TrafficCar>> driving_;
	Onlookers onlookers_;
	std::size_t looks_ = 0;  // whose turn it is to look ahead

	Ref<Object> centre_;  // if set from the start, it begins by itself
	std::vector<TrafficLane> lanes_;
	std::vector<Asset<Template>> cars_;
	int count_ = 20;
	float near_ = 40;  // metres; no car appears nearer than this, nor anywhere in sight
	float far_ = 140;  // metres; beyond that a car is of no use

	BOOST_DESCRIBE_CLASS(Traffic, (Component), (), (), (centre_, lanes_, cars_, count_, near_, far_))
};

}  // namespace engine
