/*
 * Keeps a fixed number of cars on the lanes around a centre. StartAround builds the roads once and
 * spawns the cars; from then on Frame lets a few of them look ahead and be recycled in turn, and
 * drives the active ones. A car that finds no spot is switched off but stays in the list, and is
 * tried again when its turn comes.
 */
#include "engine/vehicle/Traffic.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/TrafficCar.h"

namespace engine {

REGISTER_COMPONENT(Traffic);

void Traffic::Started() {
	if (centre_) StartAround(*centre_);
}

void Traffic::StartAround(Object& centre) {
	centre_ = &centre;
	if (std::exchange(running_, true)) return;
	roads_.Build(lanes_);
	Fill();
}

void Traffic::Fill() {
	if (roads_.Count() == 0 || cars_.empty()) return;
	while (static_cast<int>(driving_.size()) < count_) {
		TrafficCar& car = Random::Pick(cars_)->Spawn<TrafficCar>(&Owner());
		// Listed before it is placed, so the loop ends even if no spot is found.
		driving_.push_back(&car);
		// At the beginning nobody looks yet, so the nearest streets may fill as well.
		if (!Place(car, 12)) car.Owner().SetActive(false);
	}
}

void Traffic::Frame() {
	const float seconds = Clock::Delta();
	if (!running_ || !centre_ || seconds <= 0) return;
	// Cars destroyed elsewhere must go first, since the loops below use the rest without checking.
	std::erase_if(driving_, [](const auto& car) { return !car; });
	// Each looks ahead about eight times a second.
	const std::size_t turns = driving_.size() / 8 + 1;
	for (std::size_t i = 0; i < turns && !driving_.empty(); ++i) {
		TrafficCar& car = *driving_[looks_++ % driving_.size()];
		if (car.IsActive()) car.LookAhead(roads_);
		Recycle(car);
	}
	for (const auto& car : driving_) {
		if (car->IsActive()) car->Drive(roads_, driving_, seconds);
	}
}

void Traffic::Recycle(TrafficCar& car) {
	constexpr float stuck = 28;  // seconds
	// The test for activity comes first because a car that was never placed has no route yet.
	const bool ends = car.IsActive() && roads_.Next(car.route_.back()).empty() && car.speed_ < 0.1f;
	const bool lost = ends || car.waited_ > stuck;
	const bool away = glm::distance(car.Owner().Position(), centre_->Position()) > far_;
	// Switched-off cars go straight on to Place; an active one moves only when it is of no use
	// here and out of sight.
	if (car.IsActive() && ((!away && !lost) || IsSeen(car.Owner().Position()))) return;
	car.Owner().SetActive(Place(car, near_));
}

bool Traffic::Place(TrafficCar& car, float nearest) {
	constexpr int tries = 12;
	constexpr float room = 5;      // metres
	constexpr float braking = 18;  // metres that who appears in full drive needs to stop
	for (int i = 0; i < tries; ++i) {
		TrafficRoads::Spot spot{Random::Below(roads_.Count()), 0};
		if (!roads_.Crosses(spot.lane).empty()) continue;  // somebody may have the crossing
		// On a lane of 50 m it appears within the first 32; one shorter than 18 m is entered at
		// its start.
		spot.along = Random::Range(0.f, std::max(roads_.Length(spot.lane) - braking, 0.f));
		const glm::vec3 place = roads_.Place(spot);
		const float distance = glm::distance(place, centre_->Position());
		if (distance < nearest || distance > far_ * 0.9f) continue;
		const bool taken = std::any_of(driving_.begin(), driving_.end(), [&](const auto& other) {
			return other && other.Get() != &car && other->IsActive() &&
				   glm::distance(other->Owner().Position(), place) < braking;
		});
		// Fill asks for only 12 m, less than the usual near_, and so skips the test for sight.
		if (taken || !TrafficCar::IsFree(place, room) || (nearest >= near_ && IsSeen(place))) continue;
		car.Enter(roads_, spot);
		return true;
	}
	return false;
}

bool Traffic::IsSeen(const glm::vec3& place) {
	return onlookers_.See({place - glm::vec3(2, 0, 2), place + glm::vec3(2, 2, 2)});
}

}  // namespace engine
