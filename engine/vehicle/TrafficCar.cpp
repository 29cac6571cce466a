#include "engine/vehicle/TrafficCar.h"

#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/CharacterMover.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(TrafficCar);

namespace {

constexpr float acceleration = 3;  // m/s²
constexpr float braking = 6;       // m/s²
constexpr float gap = 2;           // metres kept to whoever stands ahead
constexpr float patience = 6;      // seconds before it pushes on through a jam of its own kind

bool CanMove(const Collider& collider) {
	return collider.Body() || dynamic_cast<const CharacterMover*>(&collider) ||
		   collider.Owner().GetInParents<NavAgent>();
}

}  // namespace

void TrafficCar::Enter(const TrafficRoads& roads, const Spot& spot) {
	route_ = {spot.lane};
	along_ = spot.along;
	speed_ = roads.Speed(spot.lane) * 0.7f;
	waited_ = 0;
	free_ = 1000;
	bend_ = 0;
	action_ = DrivingAction::Drive;
	Show(roads);
}

TrafficCar::Spot TrafficCar::Ahead(const TrafficRoads& roads, float distance) {
	float along = along_ + distance;
	for (std::size_t i = 0;; ++i) {
		const int lane = route_[i];
		const float length = roads.Length(lane);
		if (along <= length) return {lane, along};
		if (i + 1 == route_.size()) {
			const auto& next = roads.Next(lane);
			if (next.empty()) return {lane, length};  // a dead end
			route_.push_back(Random::Pick(next));
		}
		along -= length;
	}
}

// Asked a few times a second: what the road ahead looks like.
void TrafficCar::LookAhead(const TrafficRoads& roads) {
	PhysicsWorld& physics = PhysicsWorld::Current();
	const float nose = (length_ + wheelbase_) / 2;  // from the rear axle
	const float sight = gap + 4 + speed_ * speed_ / (2 * braking) + speed_;
	std::array<Ref<Collider>, 8> found;
	free_ = 1000;
	blocker_ = nullptr;
	const glm::vec3 heading = Owner().Forward();
	for (float ahead = width_ / 2; ahead < sight; ahead += width_) {
		const glm::vec3 place = roads.Place(Ahead(roads, nose + ahead)) + Up;
		const int count = physics.OverlapSphere(place, width_ / 2, found, Layers::All, Triggers::Ignored);
		for (int i = 0; i < count; ++i) {
			const Collider& other = *found[static_cast<std::size_t>(i)];
			if (!CanMove(other) || other.Owner().IsWithin(Owner()) || !GivesWayTo(other)) continue;
			free_ = std::max(ahead - width_ / 2, 0.f);
			blocker_ = other.Owner().GetInParents<TrafficCar>();
			return;
		}
	}
	const glm::vec3 soon = roads.Place(Ahead(roads, nose + speed_)) - roads.Place(Ahead(roads, nose + speed_ - 1.5f));
	bend_ = Angle(heading, soon);
}

bool TrafficCar::GivesWayTo(const Collider& other) const {
	const TrafficCar* car = other.Owner().GetInParents<TrafficCar>();
	if (!car) return true;
	// Two that wait for each other would wait for ever.
	if (car->blocker_ == this) return Owner().Id() > car->Owner().Id();
	const bool samePath = glm::dot(car->Owner().Forward(), Owner().Forward()) > 0.7f;
	return samePath || waited_ < patience;
}

void TrafficCar::Drive(const TrafficRoads& roads, float seconds) {
	const float limit = roads.Speed(route_.front());
	const float inBend = limit * Lerp(1, 0.35f, bend_ / 60);
	const float room = std::max(free_ - gap, 0.f);
	const float canStop = std::sqrt(2 * braking * 0.6f * room);
	const float wanted = std::min({limit, inBend, canStop});
	speed_ = MoveTowards(speed_, wanted, (wanted < speed_ ? braking : acceleration) * seconds);
	free_ -= speed_ * seconds;

	constexpr float crawls = 0.5f;  // m/s
	if (canStop < limit * 0.5f && speed_ < std::max(crawls, limit * 0.4f))
		action_ = DrivingAction::StopWithinDistance;
	else
		action_ = wanted < limit * 0.95f ? DrivingAction::SlowDown : DrivingAction::Drive;
	waited_ = speed_ < crawls ? waited_ + seconds : 0;

	along_ += speed_ * seconds;
	RollWheels(speed_ * seconds);
	Ahead(roads, 0);
	while (along_ > roads.Length(route_.front()) && route_.size() > 1) {
		along_ -= roads.Length(route_.front());
		route_.pop_front();
	}
	Show(roads);
}

// Both axles stand on the lane, so that it turns into a bend like a car.
void TrafficCar::Show(const TrafficRoads& roads) {
	const glm::vec3 rear = roads.Place(Ahead(roads, 0));
	const glm::vec3 front = roads.Place(Ahead(roads, wheelbase_));
	if (glm::distance(rear, front) < 0.1f) return;
	Owner().SetPose((rear + front) * 0.5f, LookRotation(front - rear));
}

void TrafficCar::RollWheels(float way) {
	rolled_ = std::fmod(rolled_ + glm::degrees(way / wheelRadius_), 360.f);
	for (const auto& wheel : wheels_) {
		if (wheel) wheel->SetLocalRotation(FromEuler({rolled_, 0, 0}));
	}
}

}  // namespace engine
