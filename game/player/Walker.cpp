/*
 * Steers the player's character by feeding stick and button values to the gamepad input. GoTo
 * looks again at each step: it asks WayTo for a direction, hands it to Push, lets the game run
 * through Wait and measures how far the character came. The detour counters are members, so they
 * carry over from one GoTo to the next.
 */
#include "game/player/Walker.h"

#include "engine/base/Maths.h"
#include "engine/input/Input.h"
#include "engine/navigation/NavMesh.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"

namespace game {
namespace {

constexpr double Step = 0.1;  // seconds between two looks

glm::vec3 Flat(const glm::vec3& way) {
	return {way.x, 0, way.z};
}

// Towards the next corner of the shortest way.
glm::vec3 WayTo(const glm::vec3& place) {
	const glm::vec3 here = Walker::Here();
	constexpr float Passed = 0.4f;  // metres
	// Corners within 0.4 m count as reached; if none is left, the walk heads straight for the
	// place.
	for (const glm::vec3& corner : engine::NavMesh::Current().Path(here, place)) {
		if (glm::length(Flat(corner - here)) > Passed) return engine::Normalised(Flat(corner - here));
	}
	return engine::Normalised(Flat(place - here));
}

}  // namespace

glm::vec3 Walker::Here() {
	return CityPlayer::Place()->Position();
}

bool Walker::GoTo(const Place& place, float within, double seconds, const std::function<bool()>& enough) {
	constexpr float WorthRunning = 1.5f;  // metres
	bool arrived = false;
	for (double time = 0; time < seconds && !(enough && enough()); time += Step) {
		const glm::vec3 before = Here();
		const float left = glm::length(Flat(place() - before));
		if (left <= within) {
			arrived = true;
			break;
		}
		glm::vec3 way = WayTo(place());
		if (aside_ > 0) way = engine::FromEuler({0, detours_ % 2 ? 100.f : -100.f, 0}) * way;
		Push(way, left > WorthRunning);
		Wait(Step);
		// Somebody stands there: round them, to one side or the other, farther each time.
		aside_ = std::max(0, aside_ - 1);
		stuck_ = glm::length(Flat(Here() - before)) < 0.1f ? stuck_ + 1 : 0;
		// Three looks in a row with less than 0.1 m each. The first detour then lasts 6 looks, the
		// fifth 14, and the sixth drops back to 4.
		if (stuck_ >= 3) {
			stuck_ = 0;
			aside_ = 4 + 2 * (++detours_ % 6);
		}
	}
	Stop();
	return arrived;
}

void Walker::Face(const glm::vec3& place) {
	Push(engine::Normalised(Flat(place - Here())), false);
	Wait(0.04);
	Stop();
	Wait(0.25);
}

void Walker::Run(const glm::vec3& way) {
	Push(engine::Normalised(Flat(way)), true);
}

void Walker::Push(const glm::vec3& way, bool run) {
	auto& input = engine::Input::Current();
	constexpr int Pad = 0;
	input.Set(engine::Control("<Gamepad>/leftStick"), {way.x, way.z}, Pad);
	// Whoever had to stop for breath presses it anew.
	const bool presses = run && (!pressesRun_ || CityPlayer::Character()->isRunning);
	presses ? input.Press("<Gamepad>/buttonEast", Pad) : input.Release("<Gamepad>/buttonEast", Pad);
	// If the character isn't running although the button was held, this call releases it, and the
	// next one with run presses it again.
	pressesRun_ = presses;
}

}  // namespace game
