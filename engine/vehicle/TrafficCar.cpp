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
constexpr float swerve = 3.5f;     // metres more where it may have to drive round
constexpr float hesitation = 2;    // seconds before it does
constexpr float patience = 6;      // seconds before it pushes on through a jam of its own kind

bool CanMove(const Collider& collider) {
	return collider.Body() || dynamic_cast<const CharacterMover*>(&collider) ||
		   collider.Owner().GetInParents<NavAgent>();
}

}  // namespace

bool TrafficCar::IsFree(const glm::vec3& place, float metres) {
	std::array<Ref<Collider>, 16> found;
	const int count = PhysicsWorld::Current().OverlapSphere(place + Up, metres, found, Layers::All, Triggers::Ignored);
	return std::none_of(found.begin(), found.begin() + count, [](const auto& other) { return CanMove(*other); });
}

void TrafficCar::Enter(const TrafficRoads& roads, const Spot& spot) {
	route_ = {spot.lane};
	along_ = spot.along;
	speed_ = roads.Speed(spot.lane) * 0.7f;
	waited_ = 0;
	free_ = 1000;
	bend_ = 0;
	action_ = DrivingAction::Drive;
	crossing_ = wants_ = -1;
	round_ = aside_ = rearAside_ = 0;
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

glm::vec3 TrafficCar::Beside(const TrafficRoads& roads, float distance, float aside) {
	const glm::vec3 place = roads.Place(Ahead(roads, distance));
	if (aside == 0) return place;
	const glm::vec3 way = roads.Place(Ahead(roads, distance + 0.5f)) - roads.Place(Ahead(roads, distance - 0.5f));
	return place + glm::cross(Up, Normalised(way)) * aside;
}

// Asked a few times a second: what the road ahead looks like.
void TrafficCar::LookAhead(const TrafficRoads& roads) {
	const float nose = (length_ + wheelbase_) / 2;  // from the rear axle
	const float sight = gap + 4 + speed_ * speed_ / (2 * braking) + speed_;
	const View ahead = Look(roads, round_, 0, sight);
	free_ = ahead.stands && round_ == 0 ? std::max(ahead.free - swerve, 0.f) : ahead.free;
	blocker_ = ahead.car;
	obstacle_ = ahead.stands;
	FindWayRound(roads, ahead);
	const glm::vec3 soon = roads.Place(Ahead(roads, nose + speed_)) - roads.Place(Ahead(roads, nose + speed_ - 1.5f));
	bend_ = Angle(Owner().Forward(), soon);
}

TrafficCar::View TrafficCar::Look(const TrafficRoads& roads, float aside, float from, float sight) {
	PhysicsWorld& physics = PhysicsWorld::Current();
	const float nose = (length_ + wheelbase_) / 2;  // from the rear axle
	std::array<Ref<Collider>, 16> found;
	constexpr float twoSteps = 1;  // metres: people who cross the street don't look
	for (float ahead = from + width_ / 2; ahead < sight; ahead += width_) {
		const glm::vec3 place = Beside(roads, nose + ahead, aside) + Up;
		const int count = physics.OverlapSphere(place, width_ / 2 + twoSteps, found, Layers::All, Triggers::Ignored);
		for (int i = 0; i < count; ++i) {
			const Collider& other = *found[static_cast<std::size_t>(i)];
			if (!CanMove(other) || other.Owner().IsWithin(Owner()) || !GivesWayTo(other)) continue;
			const bool isInTheWay = glm::distance(other.ClosestPoint(place), place) < width_ / 2;
			if (!isInTheWay && !other.Owner().GetInParents<NavAgent>()) continue;
			TrafficCar* car = other.Owner().GetInParents<TrafficCar>();
			return {std::max(ahead - width_ / 2, 0.f), car, car ? nullptr : &other.Owner()};
		}
	}
	return {};
}

// A lane is twice as wide as a car: what stands in its middle is passed on either side, and nobody comes the other way
// there.
void TrafficCar::FindWayRound(const TrafficRoads& roads, const View& ahead) {
	constexpr float past = 12;  // metres that must be free
	if (round_ != 0) {
		// Back when there is nothing beside it and before it any more.
		if (Look(roads, 0, -length_ - 2, past).free == View().free) round_ = 0;
		return;
	}
	if (!ahead.stands || waited_ < hesitation) return;
	const float aside = width_ + 0.7f;
	for (const float side : {-aside, aside}) {
		if (Look(roads, side, 0, ahead.free + past).free < View().free) continue;
		round_ = side;
		free_ = View().free;
		return;
	}
}

bool TrafficCar::GivesWayTo(const Collider& other) const {
	const TrafficCar* car = other.Owner().GetInParents<TrafficCar>();
	if (!car) return true;
	// Two that wait for each other would wait for ever.
	if (car->blocker_ == this) return Owner().Id() > car->Owner().Id();
	const bool samePath = glm::dot(car->Owner().Forward(), Owner().Forward()) > 0.7f;
	return samePath || waited_ < patience;
}

// Over a crossing goes whoever comes first, and only when there is room on the other side. Who queues behind another
// has no claim to it yet: it would keep it from those who could go.
float TrafficCar::RoomBeforeCrossing(const TrafficRoads& roads, const std::vector<Ref<TrafficCar>>& others) {
	constexpr float sight = 14;   // metres
	constexpr float line = 0.5f;  // metres before the crossing where it waits
	constexpr float merging = 7;  // metres
	const float nose = (length_ + wheelbase_) / 2;
	Ahead(roads, nose + sight + TrafficRoads::LongestCrossing);
	wants_ = -1;
	float begins = -along_ - nose;  // of each lane, from the nose
	for (std::size_t i = 0; i + 1 < route_.size() && begins < sight; ++i) {
		const int lane = route_[i];
		if (i > 0 && !roads.Crosses(lane).empty()) {
			if (free_ < begins) {
				if (crossing_ == lane) crossing_ = -1;
				return 1000;
			}
			if (crossing_ != lane) {
				// Who has driven round something is back in the lane first, or two would cross side by side.
				if (round_ != 0 && waited_ < patience) return begins - merging;
				if (!HasRoomBehind(route_[i + 1], others)) return begins - line;
				wants_ = lane;
				if (!MayCross(roads, lane, others)) return begins - line;
				crossing_ = lane;
				wants_ = -1;
			}
		}
		begins += roads.Length(lane);
	}
	return 1000;
}

// Nobody stands right behind the crossing.
bool TrafficCar::HasRoomBehind(int exit, const std::vector<Ref<TrafficCar>>& others) const {
	return std::none_of(others.begin(), others.end(), [&](const Ref<TrafficCar>& other) {
		return other && other.Get() != this && other->IsActive() && other->route_.front() == exit &&
			   other->along_ < length_ + gap * 2 && other->speed_ < 1;
	});
}

bool TrafficCar::MayCross(const TrafficRoads& roads, int lane, const std::vector<Ref<TrafficCar>>& others) const {
	const auto& crosses = roads.Crosses(lane);
	return std::none_of(others.begin(), others.end(), [&](const Ref<TrafficCar>& other) {
		if (!other || other.Get() == this || !other->IsActive()) return false;
		const float tail = other->along_ - (other->length_ - other->wheelbase_) / 2;
		// Of two that wait, the one that has waited longer has its turn.
		const bool isFirst = other->waited_ > waited_ + 3 && other->waited_ > 4;
		return std::any_of(crosses.begin(), crosses.end(), [&](const TrafficRoads::Crossing& crossing) {
			if (other->route_.front() == crossing.lane) return tail < crossing.until;
			return other->crossing_ == crossing.lane || (isFirst && other->wants_ == crossing.lane);
		});
	});
}

void TrafficCar::Drive(const TrafficRoads& roads, const std::vector<Ref<TrafficCar>>& others, float seconds) {
	const float limit = roads.Speed(route_.front());
	const float inBend = limit * Lerp(1, 0.35f, bend_ / 60);
	const float room = std::max(std::min(free_ - gap, RoomBeforeCrossing(roads, others)), 0.f);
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
		if (crossing_ == route_.front()) crossing_ = -1;
		route_.pop_front();
	}
	constexpr float turn = 0.7f;  // metres aside for each ahead
	aside_ = MoveTowards(aside_, round_, speed_ * seconds * turn);
	rearAside_ += (aside_ - rearAside_) * std::min(speed_ * seconds / wheelbase_ * 1.5f, 1.f);
	Show(roads);
}

// Both axles stand on the lane, so that it turns into a bend like a car.
void TrafficCar::Show(const TrafficRoads& roads) {
	const glm::vec3 rear = Beside(roads, 0, rearAside_);
	const glm::vec3 front = Beside(roads, wheelbase_, aside_);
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
