// Nobody is under the player's car, or within a wall, however one drives.
// DRIVE=20 drives for so many minutes of the game all over the city: through streets and over pavements, forwards and
// backwards, and parks where people are.
#include <cstdlib>
#include <map>

#include "engine/base/Maths.h"
#include "engine/content/Template.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/vehicle/Traffic.h"
#include "engine/vehicle/TrafficCar.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/crowd/TrafficManager.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/CarReset.h"
#include "game/start/PlayersCar.h"
#include "tests/game/player/CarInTheCity.h"

namespace game {
namespace {

// The middles of the streets, 90 m apart. An index into each gives one of 20 crossings.
constexpr std::array StreetsX{-177.5f, -87.5f, 2.5f, 92.5f, 182.5f};
constexpr std::array StreetsZ{-137.5f, -47.5f, 42.5f, 132.5f};

// Drives from crossing to crossing on a budget of game time and notes in each frame who is where
// nobody should be. Time spent through Go is taken from seconds_ and has people looked at; Run
// does neither. Begin has to come first, as the rest uses the traffic and the car it sets up.
class DrivingAbout : public CarInTheCity {
protected:
	void Begin() {
		Open("Convertible");
		traffic = engine::Content::Load<engine::Template>("CityTraffic").Spawn().Get<engine::Traffic>();
		TrafficManager::Instance()->Init(player->Owner());
		ParkAt({7.5f, 0.1f, -20});
		GetIn();
	}
	void GetIn() {
		StandBesideTheCar();
		Hold("<Keyboard>/q", 0.1f);
		ASSERT_TRUE(CityPlayer::IsInCar());
	}

	// From crossing to crossing: in the lane, on the wrong side, or over the pavement.
	void Wander() {
		const int way = engine::Random::Below(4);
		const glm::ivec2 next =
			crossing_ + std::array{glm::ivec2(1, 0), glm::ivec2(-1, 0), glm::ivec2(0, 1), glm::ivec2(0, -1)}[way];
		// A way that leads off the grid is dropped without driving; the next leg picks again.
		if (next.x < 0 || next.y < 0 || next.x >= std::ssize(StreetsX) || next.y >= std::ssize(StreetsZ)) return;
		const glm::vec3 from = PlaceOf(crossing_), to = PlaceOf(next);
		const glm::vec3 ahead = engine::Normalised(to - from);
		// Metres to the right of the street's middle. 2.5 is there twice, so the proper lane is
		// the likeliest; 9.3 is the pavement, where the pace below stays under 14 instead of 26.
		constexpr std::array sides{2.5f, 2.5f, -2.5f, 9.3f, -9.3f};
		const float aside = sides[static_cast<std::size_t>(engine::Random::Below(std::ssize(sides)))];
		const glm::vec3 right = glm::cross(engine::Up, ahead) * aside;
		const float pace = engine::Random::Range(5.f, std::abs(aside) > 6 ? 14.f : 26.f);
		// First to a point 14 m past this crossing, slowly because of the turn, then to 14 m
		// before the next one: 62 m of straight road.
		DriveTo(from + ahead * 14.f + right, std::min(pace, 10.f));
		DriveTo(to - ahead * 14.f + right, pace);
		crossing_ = next;
	}
	static glm::vec3 PlaceOf(const glm::ivec2& crossing) {
		return {StreetsX[static_cast<std::size_t>(crossing.x)], 0, StreetsZ[static_cast<std::size_t>(crossing.y)]};
	}

	void DriveTo(const glm::vec3& place, float pace) {
		constexpr float there = 5, look = 0.1f;  // metres, seconds
		float stands = 0, backs = 0;
		for (float time = 0; time < 30 && seconds_ > 0; time += look) {
			const glm::vec3 way = (place - car->Owner().Position()) * glm::vec3(1, 0, 1);
			if (glm::length(way) < there) return;
			// After more than a second of standing still the car backs off for about one and a
			// half, with the wheel turned the other way to get clear of what it hit.
			stands = car->CurrentSpeed() < 0.7f ? stands + look : 0;
			if (stands > 1) {
				stands = 0;
				backs = 1.5f;
				stuck_ += 1;
			}
			backs -= look;
			const float turn = engine::SignedAngle(car->Owner().Forward(), way, engine::Up);
			// Full lock from 25 degrees on, less below: 10 degrees give 0.4. Sharper turns are
			// also taken at 6 at most.
			const float steer = std::clamp(turn / 25, -1.f, 1.f);
			const float most = std::abs(turn) > 25 ? std::min(pace, 6.f) : pace;
			const float speed = car->CurrentSpeed();
			// Between the wanted speed and 3 above it the car just rolls, so it doesn't switch
			// between gas and brake at each look.
			backs > 0 ? Pedals(-steer, -1) : Pedals(steer, speed < most ? 1.f : speed > most + 3 ? -1.f : 0.f);
			Go(look);
		}
		// Reached after 30 s without arriving, or when the budget is used up.
		car->Get<CarReset>()->Reposition();
		++resets_;
	}
	void Reverse() {
		Pedals(engine::Random::Range(-0.4f, 0.4f), -1);
		Go(2.5f);
		Pedals(0, 0);
	}
	// One signed gas value feeds two triggers: -1 gives 0 on the right and 1 on the left. Both are
	// set each time, so the earlier one is let go.
	void Pedals(float steer, float gas) {
		auto& input = engine::Input::Current();
		input.Set(engine::Control("<Gamepad>/leftStick"), {steer, 0});
		input.Set(engine::Control("<Gamepad>/rightTrigger"), {std::max(gas, 0.f), 0});
		input.Set(engine::Control("<Gamepad>/leftTrigger"), {std::max(-gas, 0.f), 0});
	}

	// Out beside the car, away from it, and it comes back by itself, or from home.
	void LeaveAndCall(bool fromHome) {
		Pedals(0, 0);
		Go(1.5f);
		Tap("<Keyboard>/q");
		// Whoever is still in the car has nothing to call, so this round is left out.
		if (CityPlayer::IsInCar()) return;
		Go(6);  // people walk by, and come back to where it stands
		if (fromHome)
			TakeAnother();
		else
			car->Owner().SetPose({-177.5f, 0.1f, -100}, {1, 0, 0, 0});
		Go(0.5f);
		world.Find<CallCar>()->StartCallCar();
		// Waits for the real clock, not the game's, and keeps the world going meanwhile.
		for (const double due = engine::Clock::RealNow() + 0.3; engine::Clock::RealNow() < due;) Go(1 / 60.f);
		Go(4);
		GetIn();
	}
	void TakeAnother() {
		constexpr std::array cars{"Limousine", "Hatchback", "Hypercar", "Van", "Convertible"};
		city->Get<PlayersCar>()->OnCarChange(cars[taken_++ % cars.size()], car->Owner().Position(), {1, 0, 0, 0});
		// Go would look at people around the former car, since car is only replaced on the next
		// line.
		Run(0.5f);
		car = CityPlayer::Car();
		city->Get<PlayersCar>()->ParkCar(false);
	}
	void Tap(std::string_view key) {
		engine::Input::Current().Press(key);
		Go(0.1f);
		engine::Input::Current().Release(key);
		Go(0.1f);
	}

	void Go(float seconds) {
		seconds_ -= seconds;
		// The small remainder absorbs rounding, so 0.1 s is six frames and not a seventh.
		for (; seconds > 0.001f; seconds -= 1 / 60.f) {
			world.Step(1.0 / 60);
			LookAtPeople();
		}
	}
	void LookAtPeople() {
		for (const auto& npc : NpcsManager::Instance()->Npcs()) {
			if (!npc || !npc->IsActive()) continue;
			const glm::vec3 place = npc->Owner().Position();
			if (Covers(*car, place)) Note("under the player's car", *npc);
			for (const auto& other : traffic->Cars()) {
				if (Covers(*other, place)) Note("under a car of the traffic", *npc);
			}
			if (IsInAWall(place)) Note("in a wall", *npc);
		}
	}
	static bool Covers(const engine::Component& driven, const glm::vec3& place) {
		// The distance is checked first, as it spares most pairs the sums in the car's own space.
		if (!driven.IsActive() || glm::distance(driven.Owner().Position(), place) > 5) return false;
		constexpr float slack = 0.05f;  // metres
		const auto& body = *driven.Get<engine::BoxCollider>();
		// Measured from the middle of the box along the car's own axes, so its heading doesn't
		// matter. Height is ignored. A box 1.8 m wide covers up to 0.85 m to each side; who merely
		// touches it isn't under it.
		const glm::vec3 within = glm::abs(driven.Owner().ToLocal(place) - body.Centre());
		return within.x < body.Size().x / 2 - slack && within.z < body.Size().z / 2 - slack;
	}
	static bool IsInAWall(const glm::vec3& place) {
		// Looks at a small spot above the feet, so the ground doesn't count.
		return !engine::PhysicsWorld::Current().IsFree(
			place + engine::Up, 0.05f, engine::Layers::Mask({"Buildings", "House"}), engine::Triggers::Ignored);
	}
	void Note(const char* what, const NpcController& npc) {
		Fault& fault = faults_[{what, npc.Life().npcId}];
		// Frames add up over the whole drive, but the place stays that of the first one.
		if (fault.frames++ == 0) fault.place = npc.Owner().Position();
	}

	const engine::Traffic* traffic = nullptr;
	struct Fault {
		int frames = 0;
		glm::vec3 place{0};  // the first
	};
	std::map<std::pair<std::string, std::string>, Fault> faults_;  // what, who
	// At (2.5, -47.5), the crossing near which Begin parks the car.
	glm::ivec2 crossing_{2, 1};
	float seconds_ = 0;
	std::size_t taken_ = 0;  // cars
	int stuck_ = 0;
	int resets_ = 0;
};

TEST_F(DrivingAbout, NobodyIsUnderTheCar) {
	const char* minutes = std::getenv("DRIVE");
	if (!minutes) GTEST_SKIP() << "takes minutes; DRIVE=20 asks for it";
	Begin();
	seconds_ = std::strtof(minutes, nullptr) * 60;
	// Every third leg ends in reverse and every eighth on foot. The called car comes from afar
	// after leg 8 and is another one after leg 16.
	for (int leg = 1; seconds_ > 0; ++leg) {
		Wander();
		if (leg % 3 == 0) Reverse();
		if (leg % 8 == 0) LeaveAndCall(leg % 16 == 0);
	}
	fmt::print("stood still {} times, was brought back to the street {} times\n", stuck_, resets_);
	for (const auto& [who, fault] : faults_) {
		if (fault.frames <= 2) continue;  // somebody new, and nobody can see that
		ADD_FAILURE() << who.second << " was " << who.first << " for " << fault.frames << " frames, at "
					  << fault.place.x << " " << fault.place.z;
	}
}

}  // namespace
}  // namespace game
