/*
 * Undoes what Player_Ride did: takes the player off the car, finds a free spot, turns them to the
 * car and switches them on. The exit event goes out last, so its listeners find the player active,
 * on foot and no longer recorded in the car.
 */
#include "game/player/car/Car_Exit.h"

#include "engine/base/Maths.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/PlayerControllor.h"
#include "game/player/car/Player_Ride.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(Car_Exit);

void Car_Exit::EjectPlayer() {
	if (!player) return;
	engine::Object& rider = *player;
	rider.SetParent(nullptr);
	rider.Get<Player_Ride>()->inCar = false;
	rider.SetPosition(CheckExits());

	glm::vec3 towardsCar = Owner().Position() - rider.Position();
	towardsCar.y = 0;
	// On top of the car the flat distance is about zero and gives no direction, so the car's own
	// heading, laid flat, is used.
	if (glm::length(towardsCar) < 0.01f) towardsCar = Owner().Forward() * glm::vec3(1, 0, 1);
	rider.Get<PlayerControllor>()->desiredDirection = engine::Normalised(towardsCar);
	rider.SetRotation(engine::LookRotation(towardsCar));
	rider.SetActive(true);
	player = nullptr;
	Get<engine::Car>()->ForceStop();
	Controls::Current().Sit(Controls::Seat::OnFoot);
	GlobalEventSystem::Instance->CallEvent(GEvent::ExitCar);
}

glm::vec3 Car_Exit::CheckExits() const {
	const glm::vec3 origin = Owner().Position() + engine::Up * 0.5f;
	const struct {
		glm::vec3 way;
		float out;  // metres
	} sides[] = {{-Owner().Right(), 2}, {Owner().Right(), 2}, {Owner().Forward(), 3}, {-Owner().Forward(), 3}};
	// Each ray looks 3 m ahead. To the left and right the player is put only 2 m out, which leaves
	// a metre to spare; in front and behind they need the full 3 m.
	constexpr float room = 3;  // metres
	for (const auto& side : sides) {
		const bool blocked = engine::PhysicsWorld::Current().Raycast(origin, side.way, room, nullptr,
																	 engine::Layers::All, engine::Triggers::Ignored);
		if (!blocked) return origin + side.way * side.out;
	}
	// With all four ways blocked, this is the point half a metre above the car's position.
	return origin;
}

}  // namespace game
