#include "game/player/car/CarReset.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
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
	for (int tries = 0; tries < 10; ++tries) {
		if (GoToStreet(engine::Random::Pick(ways))) return;
	}
	if (callCar) callCar->ParkNear(*carController, Owner().Position());
}

bool CarReset::GoToStreet(const glm::vec3& way) {
	constexpr float room = 2.2f;  // metres around the car
	engine::PhysicsWorld& physics = engine::PhysicsWorld::Current();
	const int count =
		physics.SphereCastAll(Owner().Position(), room, way, searchRange, raycastHits, roadsLayerMask.bits);
	for (int i = 0; i < count; ++i) {
		const engine::Object& ground = raycastHits[static_cast<std::size_t>(i)].collider->Owner();
		const auto* area = ground.Get<engine::NavArea>();
		if (area && area->Area() != "Street") continue;  // pavements are of the same layer
		const glm::vec3 street = ground.Position();
		if (!physics.IsFree(street, room, collisionLayerMask.bits, engine::Triggers::Ignored)) continue;
		// Streets lie along their own forward. Whoever drove the other way goes on like that.
		const bool turned = glm::dot(ground.Forward(), Owner().Forward()) < 0;
		Owner().SetPose(street, ground.Rotation() * engine::FromEuler({0, turned ? 180 : 0, 0}));
		carController->Reset();
		return true;
	}
	return false;
}

}  // namespace game
