// Ten minutes in the real city at several places, looked at by somebody who only stands there: who walks on the spot,
// who is to be seen, what falls through the ground, which cars are stuck. It takes minutes and isn't part of the
// ordinary run. To run it, or one place of it:
//   GTEST_ALSO_RUN_DISABLED_TESTS=1 ./tests --gtest_filter='*CityLife*'
// LIFE_MINUTES and LIFE_SEEDS set how long, and how many runs a place has.
#include <gtest/gtest.h>

#include <cstdlib>
#include <iostream>
#include <map>
#include <thread>

#include "engine/animation/Animator.h"
#include "engine/app/Driver.h"
#include "engine/app/Program.h"
#include "engine/physics/RigidBody.h"
#include "engine/vehicle/Car.h"
#include "engine/vehicle/Traffic.h"
#include "engine/vehicle/TrafficCar.h"
#include "game/account/line/BackendClient.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/player/CityPlayer.h"
#include "game/start/Start.h"
#include "server/LocalLink.h"
#include "server/Server.h"
#include "tests/TestFolder.h"

namespace game {
namespace {

int Setting(const char* name, int otherwise) {
	const char* text = std::getenv(name);
	return text ? std::atoi(text) : otherwise;
}

// The game as a newcomer has it, just outside the door.
class Visit {
public:
	explicit Visit(uint64_t seed, bool slowly = false)
		: server_({{}, "content/backend", {}, seed, true}), program_([seed] {
			  engine::ProgramOptions options;
			  options.headless = options.developer = true;
			  options.seed = seed;
			  return options;
		  }()) {
		BackendClient::Connect([this] { return std::make_unique<server::LocalLink>(server_); });
		start_.emplace();
		// Whatever looked at the wall's clock would do less in each frame.
		for (int frame = 0; slowly && frame < 40; ++frame) {
			std::this_thread::sleep_for(std::chrono::milliseconds(30));
			Wait(1 / 60.0);
		}
		for (int frame = 0; !slowly && frame < 40; ++frame) Wait(1 / 60.0);
		Play(
			"until continue\npress continue\nuntil skip\npress skip\nuntil hatTab\nwait 1\npress skip\nuntil ok\npress "
			"ok\n"
			"until phoneButton\nwait 4\nhold s 2.2\nwait 2\n");
	}
	void Play(std::string_view script) { driver_.RunScript(script); }
	void Wait(double seconds) { driver_.Wait(seconds); }

private:
	TestFolder folder_;
	server::Server server_;
	engine::Program program_;
	std::optional<Start> start_;
	engine::Driver driver_{program_};
};

// How long something has been where it is, by what would have to move.
class Standstill {
public:
	float Look(const engine::Object& object, bool wantsToMove, float now, float hair) {
		Seen& seen = seen_[object.Id()];
		const glm::vec3 place = object.Position();
		if (!wantsToMove || seen.since < 0 || glm::distance(place, seen.place) > hair) seen = {place, now};
		return now - seen.since;
	}

private:
	struct Seen {
		glm::vec3 place{0};
		float since = -1;
	};
	std::map<uint64_t, Seen> seen_;
};

struct Findings {
	float seen = 0;             // people, on average
	std::size_t people = 0;     // at most
	float onTheSpot = 0;        // seconds, the longest
	float stuckCar = 0;         // seconds, the longest
	std::size_t stuckCars = 0;  // at the end
	std::string who;
	std::string where;  // the car that stood longest
	int crashes = 0;    // seconds in which two cars of the traffic stood within each other
	int fallen = 0;
	std::string whatFell;
};

Findings Watch(Visit& visit, int seconds) {
	Findings found;
	Standstill people, cars;
	const auto* traffic = engine::World::Current().Find<engine::Traffic>();
	for (int second = 0; second < seconds; ++second) {
		visit.Wait(1);
		const auto now = static_cast<float>(second);
		std::size_t out = 0;
		for (const auto& npc : NpcsManager::Instance()->Npcs()) {
			if (!npc || !npc->IsActive()) continue;
			++out;
			found.seen += npc->Visible() ? 1.f / static_cast<float>(seconds) : 0;
			const bool walks = npc->animator->GetBool(ConstStrings::AnimatorStrings::Move);
			const float still = people.Look(npc->Owner(), walks, now, 0.4f);
			if (still <= found.onTheSpot) continue;
			found.onTheSpot = still;
			found.who = fmt::format(
				"{} ({}, {}) at {:.1f} {:.1f}", npc->Life().npcId, engine::EnumName(npc->Activity->CurrentBehavior()),
				engine::EnumName(npc->Life().CurrentGoal), npc->Owner().Position().x, npc->Owner().Position().z);
		}
		found.people = std::max(found.people, out);
		found.stuckCars = 0;
		for (const auto& car : traffic->Cars()) {
			if (!car || !car->IsActive()) continue;
			const float still = cars.Look(car->Owner(), true, now, 0.5f);
			if (still > found.stuckCar) {
				found.stuckCar = still;
				found.where = fmt::format("{:.0f} {:.0f}", car->Owner().Position().x, car->Owner().Position().z);
			}
			for (const auto& other : traffic->Cars()) {
				if (!other || !other->IsActive() || other.Get() >= car.Get()) continue;
				if (glm::distance(other->Owner().Position(), car->Owner().Position()) > 1.7f) continue;
				++found.crashes;
				found.whatFell +=
					fmt::format("crash at {:.1f} {:.1f} after {} s, speeds {:.1f} {:.1f} ", car->Owner().Position().x,
								car->Owner().Position().z, second, car->CurrentSpeed(), other->CurrentSpeed());
			}
			if (still > 30) ++found.stuckCars;
		}
	}
	for (const engine::RigidBody* body : engine::World::Current().FindAll<engine::RigidBody>()) {
		if (body->Owner().Position().y > -5) continue;
		++found.fallen;
		const glm::vec3 place = body->Owner().Position();
		found.whatFell += fmt::format("{} at {:.0f} {:.0f} ", body->Owner().Name(), place.x, place.z);
	}
	return found;
}

void Print(std::string_view name, int seed, const Findings& found) {
	std::cout << fmt::format(
		"{:15} seed {:2}: {:4.1f} seen of {:2}, on the spot {:3.0f} s [{}], cars {} for {:3.0f} s at {}, crashes {}, "
		"fallen {} {}\n",
		name, seed, found.seen, found.people, found.onTheSpot, found.who, found.stuckCars, found.stuckCar, found.where,
		found.crashes, found.fallen, found.whatFell);
}

struct Place {
	const char* name;
	float x, z;
};
constexpr Place Places[] = {
	{"Home", 11, 5},         {"Park", -25, -20},        {"FoodStreet", -42, -62},  {"ShoppingStreet", 47, -56},
	{"Crossing", -7.5f, 35}, {"NorthCrossing", 13, 52}, {"WestCrossing", -98, 35}, {"EastCrossing", 82, -37},
};

class DISABLED_CityLife : public testing::TestWithParam<std::tuple<int, int>> {};

TEST_P(DISABLED_CityLife, GoesOnByItself) {
	const auto [index, seed] = GetParam();
	const Place& place = Places[index];
	Visit visit(static_cast<uint64_t>(seed));
	visit.Play(fmt::format("console Go {} {}\nwait 20\n", place.x, place.z));
	const Findings found = Watch(visit, Setting("LIFE_MINUTES", 10) * 60);
	Print(place.name, seed, found);
	EXPECT_GE(found.seen, 4) << "people to be seen on average";
	EXPECT_LE(found.people, 48u);
	EXPECT_LE(found.onTheSpot, 5) << "seconds on the spot: " << found.who;
	EXPECT_LE(found.stuckCar, 30) << "seconds that a car stood";
	EXPECT_EQ(found.fallen, 0) << "things below the ground";
}
INSTANTIATE_TEST_SUITE_P(Places, DISABLED_CityLife,
						 testing::Combine(testing::Range(0, static_cast<int>(std::size(Places))),
										  testing::Range(1, Setting("LIFE_SEEDS", 2) + 1)),
						 [](const auto& info) {
							 return fmt::format("{}_{}", Places[std::get<0>(info.param)].name, std::get<1>(info.param));
						 });

class DISABLED_CityLifeCar : public testing::TestWithParam<int> {};

// The player gets out in the middle of a lane, and stays beside the car.
TEST_P(DISABLED_CityLifeCar, DoesntHoldUpTheDistrict) {
	Visit visit(static_cast<uint64_t>(GetParam()));
	visit.Play(
		"console Go -42.5 51.5\nwait 1\nhold e 0.1\nwait 1\npress buy\nwait 2\nconsole Go -46.2 51.4\nwait 1.5\n"
		"hold s 0.1\nwait 0.3\nhold q 0.1\nwait 1\n");
	ASSERT_TRUE(CityPlayer::IsInCar());
	visit.Play("console Go -30 40\nwait 1\nhold q 0.1\nwait 2\n");
	ASSERT_FALSE(CityPlayer::IsInCar());
	const Findings found = Watch(visit, Setting("LIFE_MINUTES", 10) * 60);
	Print("CarInALane", GetParam(), found);
	EXPECT_LE(found.stuckCar, 30) << "seconds that a car stood at " << found.where;
	EXPECT_LE(found.stuckCars, 1u);
}
INSTANTIATE_TEST_SUITE_P(Seeds, DISABLED_CityLifeCar, testing::Range(1, Setting("LIFE_SEEDS", 2) + 1));

// Where everybody is, and every car.
std::string Picture() {
	std::string picture;
	const auto add = [&](const engine::Object& object) {
		const glm::vec3 place = object.Position();
		picture += fmt::format("{} {:.3f} {:.3f} {:.3f}\n", object.Name(), place.x, place.y, place.z);
	};
	for (const auto& npc : NpcsManager::Instance()->Npcs()) add(npc->Owner());
	for (const engine::RigidBody* body : engine::World::Current().FindAll<engine::RigidBody>()) add(body->Owner());
	return picture;
}

std::string PictureAfter(int seconds, uint64_t seed, bool slowly) {
	Visit visit(seed, slowly);
	visit.Play("console Go -7.5 35\n");
	visit.Wait(seconds);
	return Picture();
}

TEST(DISABLED_CityLifeAgain, IsTheSameForTheSameSeedOnASlowMachine) {
	const std::string first = PictureAfter(60, 4, false);
	EXPECT_EQ(first, PictureAfter(60, 4, true));
	EXPECT_NE(first, PictureAfter(60, 5, false));
}

}  // namespace
}  // namespace game
