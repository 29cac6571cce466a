// Nobody and nothing leaves the city.
// BORDER=1 looks at every place that can be reached on foot, half a metre apart, and drives wildly for a long while:
// some minutes.
#include <cstdlib>
#include <deque>
#include <set>

#include "engine/base/Maths.h"
#include "engine/physics/CharacterMover.h"
#include "engine/physics/RigidBody.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/NpcController.h"
#include "game/world/props/PhyscialEntity.h"
#include "tests/game/player/CarInTheCity.h"

namespace game {
namespace {

constexpr float Quay = 0.2f;  // metres that a figure may lean over the edge
// The y of these vectors is the world's z. The city measures 420 by 330 m around its middle at
// (2.5, -2.5).
constexpr glm::vec2 Low{-207.5f, -167.5f}, High{212.5f, 162.5f};

// Height has a lower bound but no upper one: a roof counts as inside, while anything at -1 or
// lower counts as outside even in the middle of the city.
bool IsInTheCity(const glm::vec3& place) {
	return place.y > -1 && place.x > Low.x - Quay && place.x < High.x + Quay && place.z > Low.y - Quay &&
		   place.z < High.y + Quay;
}

class Border : public CarInTheCity {
protected:
	static bool IsAskedFor() { return std::getenv("BORDER"); }

	// Whoever walks away, and whatever a car would push aside.
	void EmptyTheStreets() {
		const auto hide = [](auto things) {
			for (auto* thing : things) thing->Owner().SetActive(false);
		};
		hide(world.FindAll<NpcController>());
		hide(world.FindAll<NpcFollower>());
		hide(world.FindAll<PhyscialEntity>());
		Run(0.1f);
	}

	// All that can be reached from there, by the player's own mover.
	std::vector<glm::vec3> Reachable(const glm::vec3& start) {
		engine::Object& figure = world.Create("Figure");
		figure.SetLayer(player->Owner().Layer());
		auto& mover = figure.Add<engine::CharacterMover>();
		constexpr float step = 0.5f, seconds = 0.1f;
		// Height is part of the cell, so two floors above each other are two places. With
		// half-metre cells, 0.2 rounds to 0 and 0.3 to 1.
		const auto cell = [](const glm::vec3& p) {
			return std::array{std::lround(p.x / step), std::lround(p.y / step), std::lround(p.z / step)};
		};
		std::vector<glm::vec3> found{start};
		std::set<std::array<long, 3>> seen{cell(start)};
		// The list is also the queue: places appended below are visited later in this same loop.
		// It goes by index because push_back may move the elements.
		for (std::size_t i = 0; i < found.size(); ++i) {
			for (const glm::vec3& way : {engine::Forward, engine::Right, -engine::Forward, -engine::Right}) {
				// Each way starts from the same place, so the figure has to be put back after the
				// previous move.
				figure.SetPosition(found[i]);
				mover.SimpleMove(way * (step / seconds), seconds);
				// At most a second of falling. It ends early on the ground or below -3, so a
				// figure over the open sea doesn't fall on and on.
				for (int falls = 0; falls < 60 && !mover.IsOnGround() && figure.Position().y > -3; ++falls)
					mover.SimpleMove(glm::vec3(0), 1 / 60.f);
				const glm::vec3 there = figure.Position();
				// A place outside is still added if the step to it began inside, so the test gets
				// to see it, but no steps are taken from there. Otherwise the search would spread
				// without end beyond the border.
				if (seen.insert(cell(there)).second && IsInTheCity(found[i])) found.push_back(there);
			}
		}
		figure.Destroy();
		return found;
	}
};

TEST_F(Border, NobodyWalksOutOfTheCity) {
	if (!IsAskedFor()) GTEST_SKIP() << "takes minutes; BORDER=1 asks for it";
	Open("Convertible");
	car->Owner().SetActive(false);
	EmptyTheStreets();
	const auto places = Reachable({9, 0.2f, -8});
	fmt::print("{} places can be reached\n", places.size());
	// A search that got stuck at its start would find nobody outside either, so the number of
	// places has to be large.
	EXPECT_GT(places.size(), 100000u);
	int outside = 0;
	for (const glm::vec3& place : places) {
		// The count goes on for all of them, but only the first 19 are printed.
		if (!IsInTheCity(place) && ++outside < 20) ADD_FAILURE() << place.x << " " << place.y << " " << place.z;
	}
	EXPECT_EQ(outside, 0);
}

TEST_F(Border, NobodyDrivesOutOfTheCity) {
	Open("Convertible");
	ParkAt({7.5f, 0.1f, -20});
	StandBesideTheCar();
	Hold("<Keyboard>/q", 0.1f);
	ASSERT_TRUE(CityPlayer::IsInCar());
	const int drives = IsAskedFor() ? 400 : 8;
	std::array<glm::vec2, 4> sides{{{1, 0}, {-1, 0}, {0, 1}, {0, -1}}};
	std::array wheel{"<Keyboard>/a", "<Keyboard>/d"};
	for (int drive = 0; drive < drives; ++drive) {
		// From somewhere near the edge, towards it, much faster than its engine allows.
		const glm::vec2 out = engine::Random::Pick(sides);
		// Swapping the two parts gives the direction along the edge: (1, 0) becomes (0, 1).
		const glm::vec2 along(out.y, out.x);
		const glm::vec2 middle = (Low + High) * 0.5f, half = (High - Low) * 0.5f;
		// Every other drive starts near a corner, by turns at the one end of the edge and at the
		// other.
		const bool atCorner = drive % 2 == 0;
		const float side = atCorner ? engine::Random::Range(0.9f, 0.98f) * (drive % 4 == 0 ? 1.f : -1.f)
									: engine::Random::Range(-0.85f, 0.85f);
		// 40 m before the edge: for out = (1, 0), x is 2.5 + 210 - 40 = 172.5, and the edge is at
		// 212.5. side then shifts z by up to 0.98 * 165 m.
		const glm::vec2 from = middle + out * (half - 40.f) + along * half * side;
		const glm::vec2 way = out + along * engine::Random::Range(-0.8f, 0.8f);
		car->Owner().SetPose({from.x, 0.4f, from.y}, engine::LookRotation({way.x, 0, way.y}));
		car->Reset();
		Run(0.1f);
		// way is up to 1.28 long, so the car gets up to about 64 m/s over the ground, and up to
		// 7.5 m/s upwards to hop over low things.
		car->Body().SetVelocity(glm::vec3(way.x, engine::Random::Range(0.f, 0.15f), way.y) *
								engine::Random::Range(15.f, 50.f));
		engine::Input::Current().Press("<Keyboard>/w");
		const char* steers = engine::Random::Pick(wheel);
		// Three seconds in quarters, with the wheel turned in the second quarter of every three.
		// The last quarter releases it, so no steering is carried over into the next drive.
		for (int i = 0; i < 12; ++i) {
			if (i % 3 == 1) engine::Input::Current().Press(steers);
			if (i % 3 == 2) engine::Input::Current().Release(steers);
			Run(0.25f);
			const glm::vec3 place = car->Owner().Position();
			ASSERT_TRUE(IsInTheCity(place)) << "from " << from.x << " " << from.y << " towards " << way.x << " "
											<< way.y << " to " << place.x << " " << place.y << " " << place.z;
		}
		engine::Input::Current().Release("<Keyboard>/w");
	}
}

TEST_F(Border, WhoeverFallsIntoTheSeaIsBackOnTheStreet) {
	Open("Convertible");
	player->inHouse = false;
	const auto isOnStreet = [](const glm::vec3& place) {
		const auto street = engine::NavMesh::Current().Nearest(place, 1, engine::NavMesh::AreaMask("Street"));
		return IsInTheCity(place) && street.has_value();
	};
	// Beyond the edge, far away and below, and inside the edges but under the ground.
	for (const glm::vec3& place : {glm::vec3(230, 0, 20), glm::vec3(-600, -3, 700), glm::vec3(10, -6, -8)}) {
		player->Owner().SetPosition(place);
		Run(3);
		EXPECT_TRUE(isOnStreet(player->Owner().Position())) << "from " << place.x << " " << place.z;
	}
	// Without a driver, some 22 m beyond the edge at z = -167.5. Further down the same is done
	// with the player at the wheel.
	car->Owner().SetPose({0, 1, -190}, {1, 0, 0, 0});
	Run(4);
	EXPECT_TRUE(isOnStreet(car->Owner().Position()));
	StandBesideTheCar();
	Hold("<Keyboard>/q", 0.1f);
	ASSERT_TRUE(CityPlayer::IsInCar());
	car->Owner().SetPose({400, 1, 400}, {1, 0, 0, 0});
	Run(4);
	EXPECT_TRUE(isOnStreet(car->Owner().Position())) << "with the player in it";
	EXPECT_TRUE(CityPlayer::IsInCar());
}

}  // namespace
}  // namespace game
