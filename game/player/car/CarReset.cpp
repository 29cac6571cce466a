#include "game/player/car/CarReset.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/navigation/NavArea.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/player/car/CallCar.h"

namespace game {

REGISTER_COMPONENT(CarReset);

void CarReset::Created() {
	carController = Get<engine::Car>();
}

// What presses on a car may press it through a pavement, and there its wheels have ground, too.
void CarReset::ComeUp() {
	constexpr float reach = 1.2f;  // metres, under the lowest roof
	constexpr float sunk = 0.2f;
	const glm::vec3 place = Owner().Position();
	engine::Hit ground;
	if (!engine::PhysicsWorld::Current().Raycast(place + engine::Up * reach, -engine::Up, reach - sunk, &ground,
												 roadsLayerMask.bits, engine::Triggers::Ignored))
		return;
	Owner().SetPosition({place.x, ground.point.y + 0.05f, place.z});
	carController->Reset();
}

void CarReset::Frame() {
	ComeUp();
	const auto& wheels = carController->Wheels();
	const auto grounded =
		std::count_if(wheels.begin(), wheels.end(), [](const engine::CarWheel& wheel) { return wheel.IsGrounded(); });
	if (onGround && grounded == 0) {
		onGround = false;
		engine::Run(OnCarNotGround);
	}
	if (grounded == 4) {
		timer = 0;
		if (!std::exchange(onGround, true)) engine::Run(OnCarGround);
		return;
	}
	timer += engine::Clock::Delta();
	if (timer <= timeStuckToReset) return;
	timer = 0;
	if (callCar) callCar->RepositionCar();
}

void CarReset::Reposition() {
	constexpr std::array<glm::vec3, 4> ways{{{1, 0, 1}, {1, 0, -1}, {-1, 0, 1}, {-1, 0, -1}}};
	constexpr float room = 2.2f;  // metres around the car
	const engine::Object* street = nullptr;
	glm::vec3 nearest(0);
	for (const glm::vec3& way : ways) {
		const int count = engine::PhysicsWorld::Current().SphereCastAll(Owner().Position(), room, way, searchRange,
																		raycastHits, roadsLayerMask.bits);
		for (const engine::Hit& hit : std::span(raycastHits).first(static_cast<std::size_t>(count))) {
			const auto free = FreePlaceOn(*hit.collider);
			if (!free || (street && DistanceTo(*free) >= DistanceTo(nearest))) continue;
			street = &hit.collider->Owner();
			nearest = *free;
		}
	}
	if (!street) {
		if (callCar) callCar->ParkNear(*carController, Owner().Position());
		return;
	}
	// Streets lie along their own forward. Whoever drove the other way goes on like that.
	const bool turned = glm::dot(street->Forward(), Owner().Forward()) < 0;
	Owner().SetPose(nearest, street->Rotation() * engine::FromEuler({0, turned ? 180 : 0, 0}));
	carController->Reset();
}

// In the middle of the street, between the two lanes, as near as it gets.
std::optional<glm::vec3> CarReset::FreePlaceOn(const engine::Collider& ground) const {
	const engine::Object& street = ground.Owner();
	const auto* area = street.Get<engine::NavArea>();
	if (area && area->Area() != "Street") return std::nullopt;  // pavements are of the same layer
	float length = 0;
	for (const glm::vec3& corner : ground.Surface()) length = std::max(length, street.ToLocal(corner).z);
	constexpr float crossing = 8, step = 3;  // metres
	const float end = length - crossing;
	if (end <= 0) return std::nullopt;  // it is one
	const float beside = std::clamp(street.ToLocal(Owner().Position()).z, -end, end);
	for (float along = 0; along < 2 * end; along += step) {
		for (const float way : {along, -along}) {
			const glm::vec3 place = street.ToWorld({0, 0, beside + way});
			if (std::abs(beside + way) <= end && IsFree(place)) return place;
		}
	}
	return std::nullopt;
}

bool CarReset::IsFree(const glm::vec3& place) const {
	constexpr float room = 1.5f;  // metres; the lanes on both sides go on
	std::array<engine::Ref<engine::Collider>, 8> found;
	const int count = engine::PhysicsWorld::Current().OverlapSphere(place, room, found, collisionLayerMask.bits,
																	engine::Triggers::Ignored);
	return std::all_of(found.begin(), found.begin() + count,
					   [&](const auto& thing) { return thing->Owner().IsWithin(Owner()); });
}

float CarReset::DistanceTo(const glm::vec3& place) const {
	return glm::distance(place, Owner().Position());
}

}  // namespace game
