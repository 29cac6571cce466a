/*
 * Drives the player's car to a place by setting the controls of a gamepad. DriveTo looks about
 * every tenth of a second, steers towards the next corner, waits and counts the looks in which the
 * car hardly moved. After too many it backs off or asks for the street. Game time passes only in
 * `Wait`, which the owner supplies.
 */
#include "game/player/car/Chauffeur.h"

#include "engine/base/Maths.h"
#include "engine/input/Input.h"
#include "engine/navigation/NavMesh.h"
#include "engine/vehicle/Car.h"
#include "game/player/CityPlayer.h"

namespace game {
namespace {

constexpr double Step = 0.1;  // seconds between two looks

glm::vec3 Flat(const glm::vec3& way) {
	return {way.x, 0, way.z};
}

// Towards the next corner of the shortest way along the streets.
glm::vec3 WayTo(const glm::vec3& here, const glm::vec3& place) {
	constexpr float Passed = 5, Aside = 60;  // metres
	const engine::NavMesh& ground = engine::NavMesh::Current();
	const uint32_t streets = engine::NavMesh::AreaMask("Street");
	// Both ends are moved to the nearest street within 60 m. If either has none, the way is the
	// straight line to the place.
	const auto from = ground.Nearest(here, Aside, streets), to = ground.Nearest(place, Aside, streets);
	if (!from || !to) return Flat(place - here);
	for (const glm::vec3& corner : ground.Path(from->position, to->position, streets)) {
		// Corners within 5 m count as passed, or the car would turn back to the one it is just
		// rounding.
		if (glm::length(Flat(corner - here)) > Passed) return Flat(corner - here);
	}
	return Flat(place - here);
}

}  // namespace

bool Chauffeur::DriveTo(const glm::vec3& place, float within, double seconds, const std::function<bool()>& enough) {
	constexpr float Calm = 6, Fast = 13;  // m/s
	bool arrived = false;
	int stuck = 0;  // looks without a metre
	int tries = 0;  // to get away
	// `time` adds up the waits and is not read from a clock. Leaving the car or a true `enough`
	// also ends the drive, with `arrived` still false.
	for (double time = 0; time < seconds && CityPlayer::IsInCar() && !(enough && enough()); time += Step) {
		const engine::Car& car = *CityPlayer::Car();
		const glm::vec3 here = car.Owner().Position();
		arrived = glm::length(Flat(place - here)) <= within;
		if (arrived) break;
		const glm::vec3 way = WayTo(here, place);
		const float angle = engine::SignedAngle(Flat(car.Owner().Forward()), way, engine::Up);
		// Fast only when the car points within 15 degrees of the way and the next corner is more
		// than 25 m off.
		const float pace = std::abs(angle) < 15 && glm::length(way) > 25 ? Fast : Calm;
		// 15 degrees give half steering, 30 or more full steering. Above the pace, the -0.3 ends
		// up as 0.3 on the left trigger.
		Steer(std::clamp(angle / 30, -1.f, 1.f), car.CurrentSpeed() < pace ? 1.f : -0.3f);
		Wait(Step);
		stuck = glm::distance(car.Owner().Position(), here) < 0.05f ? stuck + 1 : 0;
		// Eight looks in a row with less than 5 cm each, about 0.8 seconds, count as stuck.
		if (stuck < 8) continue;
		stuck = 0;
		// The remainder is zero at every third try, so the car backs off twice and then asks for
		// the street.
		++tries % 3 ? BackOff(angle) : AskForTheStreet();
		// Either manoeuvre waits two seconds in all: 1.6 + 0.4, or 1 + 0.1 + 0.9.
		time += 2;
	}
	Steer(0, 0);
	engine::Input::Current().Press("<Gamepad>/buttonSouth");
	Wait(1.5);
	engine::Input::Current().Release("<Gamepad>/buttonSouth");
	return arrived;
}

void Chauffeur::BackOff(float angle) {
	// In reverse the front swings against the steering, so steering left while backing turns it to
	// a way on the right.
	Steer(angle > 0 ? -0.8f : 0.8f, -1);
	Wait(1.6);
	Steer(0, 0);
	Wait(0.4);
}

// As the button on the screen offers.
void Chauffeur::AskForTheStreet() {
	Steer(0, 0);
	Wait(1);
	engine::Input::Current().Press("<Gamepad>/leftShoulder");
	Wait(0.1);
	engine::Input::Current().Release("<Gamepad>/leftShoulder");
	Wait(0.9);
}

void Chauffeur::Steer(float right, float gas) {
	auto& input = engine::Input::Current();
	input.Set(engine::Control("<Gamepad>/leftStick"), {right, 0});
	input.Set(engine::Control("<Gamepad>/rightTrigger"), {std::max(gas, 0.f), 0});
	input.Set(engine::Control("<Gamepad>/leftTrigger"), {std::max(-gas, 0.f), 0});
}

}  // namespace game
