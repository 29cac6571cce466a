/*
 * Shows splashes at the surface and brings back a player or car that stays below it. Frame feeds
 * each of the two Bather timers, and Shore turns the place of the fall into a point on a street.
 */
#include "game/world/Sea.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/CarReset.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(Sea);

void Sea::TriggerEntered(engine::Collider& other) {
	const glm::vec3 place = other.Owner().Position();
	if (!other.IsTrigger()) VFXManager::Show(splash, {place.x, Owner().Position().y, place.z});
}

void Sea::Frame() {
	const float surface = Owner().Position().y;
	// While the player drives, only the car is timed; null also sets the player's timer back to
	// zero.
	const PlayerControllor* character = CityPlayer::IsInCar() ? nullptr : CityPlayer::Character();
	engine::Object* player = character ? &character->Owner() : nullptr;
	if (player_.IsThereTooLong(player, surface)) {
		engine::Log::Info("The player was in the water");
		player->SetPosition(Shore(player->Position()) + engine::Up * 0.05f);
		// Without this the camera would travel the whole way to the shore.
		CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
	}
	engine::Car* car = CityPlayer::Car();
	if (car_.IsThereTooLong(car ? &car->Owner() : nullptr, surface)) {
		engine::Log::Info("The player's car was in the water");
		const auto* reset = car->Get<CarReset>();
		if (reset && reset->callCar) reset->callCar->ParkNear(*car, Shore(car->Owner().Position()));
	}
}

bool Sea::Bather::IsThereTooLong(const engine::Object* who, float surface) {
	constexpr float moment = 1;  // second
	const bool isThere = who && who->IsActive() && who->Position().y < surface;
	// Time counts only without a break. With frames of 0.25 s the fifth one below the surface
	// gives 1.25 and is the first above the limit.
	since = isThere ? since + engine::Clock::Delta() : 0;
	return since > moment;
}

// On the street that is nearest.
glm::vec3 Sea::Shore(const glm::vec3& place) const {
	constexpr float farthest = 100;  // metres
	const glm::vec3 middle = Owner().Position() * glm::vec3(1, 0, 1), half(city.x / 2, 0, city.y / 2);
	// Both corners have height 0, so the height is dropped too: with a city of 400 by 400 around
	// the origin, (900, -3, 20) becomes (200, 0, 20).
	const glm::vec3 quay = glm::clamp(place, middle - half, middle + half);
	const auto street = engine::NavMesh::Current().Nearest(quay, farthest, engine::NavMesh::AreaMask("Street"));
	// With no street in reach the middle of the city has to do.
	return street ? street->position : middle;
}

}  // namespace game
