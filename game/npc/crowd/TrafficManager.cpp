/*
 * Starts the traffic around the player and finds a car that covers a given place. Until Init has
 * found the traffic, CarAt knows only the manager's own Car.
 */
#include "game/npc/crowd/TrafficManager.h"

#include "engine/physics/BoxCollider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/vehicle/Traffic.h"
#include "engine/vehicle/TrafficCar.h"

namespace game {

REGISTER_COMPONENT(TrafficManager);

void TrafficManager::Created() {
	if (Instance() != this) Owner().Destroy();
}

void TrafficManager::Init(engine::Object& player) {
	_trafficComponent = engine::World::Current().Find<engine::Traffic>();
	if (_trafficComponent) _trafficComponent->StartAround(player);
}

const engine::BoxCollider* TrafficManager::CarAt(const glm::vec3& place, float room) {
	const auto covers = [&](const engine::Object& car) -> const engine::BoxCollider* {
		constexpr float longest = 4;  // metres from the middle of a car to its corners
		// A cheap test before the collider is asked: with room 1, a car 6 metres away is out,
		// since 6 > 5.
		if (!car.IsActive() || glm::distance(car.Position(), place) > longest + room) return nullptr;
		const auto* body = car.Get<engine::BoxCollider>();
		if (!body) return nullptr;
		const glm::vec3 way = body->ClosestPoint(place) - place;
		// Height is left out, so only the gap on the ground counts. Room must be above 0, as no
		// length is less than 0.
		return glm::length(glm::vec2(way.x, way.z)) < room ? body : nullptr;
	};
	const TrafficManager* cars = Instance();
	if (!cars) return nullptr;
	// The own car is asked first, so it wins where a traffic car covers the place too.
	if (const auto* own = cars->Car ? covers(*cars->Car) : nullptr) return own;
	if (!cars->_trafficComponent) return nullptr;
	for (const auto& car : cars->_trafficComponent->Cars()) {
		if (const auto* found = car ? covers(car->Owner()) : nullptr) return found;
	}
	return nullptr;
}

}  // namespace game
