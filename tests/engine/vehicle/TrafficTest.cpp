/*
 * Lets cars drive along small made-up street plans and watches them for up to two minutes of world
 * time. Start hands over the lanes, then the cars, made from a template that the fixture puts into
 * the content, and then starts the traffic around the player. The tests mostly compare places
 * before and after a step or a longer run, which shows distance covered, jams and cars that were
 * put elsewhere. The random seed is fixed in the fixture.
 */
#include "engine/vehicle/Traffic.h"

#include "engine/base/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Frustum.h"
#include "engine/vehicle/TrafficCar.h"
#include "tests/engine/physics/Ground.h"

namespace engine {
namespace {

// Two lanes that form a ring of 60 by 40 metres, and one that crosses it.
class Streets : public Ground {
protected:
	// The player is a member with an initializer and so exists before this body; traffic is only
	// set in here.
	Streets() {
		Random::Seed(3);
		Content::Put("template", "TestCar", Json::parse(R"({"name": "TestCar", "children": [], "TrafficCar": {},
			"BoxCollider": {"size": [1.8, 1.4, 4.2], "centre": [0, 0.9, 0]}, "RigidBody": {"kinematic": true}})"));
		Object& object = world.Create("Traffic");
		traffic = &object.Add<Traffic>();
		player.SetPosition({0, 0, 0});
	}
	~Streets() override { Content::Close(); }

	static std::vector<TrafficLane> Ring() {
		// Each lane begins at the very point where the other ends, so that cars can go round for
		// ever.
		return {{{{-30, 0, -20}, {-30, 0, 20}, {30, 0, 20}}, 8}, {{{30, 0, 20}, {30, 0, -20}, {-30, 0, -20}}, 8}};
	}
	void Start(std::vector<TrafficLane> lanes, int cars) {
		traffic->SetLanes(std::move(lanes));
		traffic->SetCars({Asset<Template>("TestCar")}, cars);
		traffic->StartAround(player);
	}
	float Closest() const {
		// Also the answer when there are fewer than two cars, or when they are all further apart.
		float closest = 100;
		for (const auto& a : traffic->Cars()) {
			for (const auto& b : traffic->Cars()) {
				if (a != b) closest = std::min(closest, glm::distance(a->Owner().Position(), b->Owner().Position()));
			}
		}
		return closest;
	}
	Traffic* traffic;
	Object& player = world.Create("Player");
};

TEST_F(Streets, CarsKeepTheirLaneAndTheirDistance) {
	Start(Ring(), 6);
	ASSERT_EQ(traffic->Cars().size(), 6u);
	std::vector<float> ways(6, 0);
	float closest = 100;
	for (int frame = 0; frame < 60 * 40; ++frame) {
		std::vector<glm::vec3> before;
		for (const auto& car : traffic->Cars()) before.push_back(car->Owner().Position());
		world.Step(1 / 60.0);
		for (std::size_t i = 0; i < 6; ++i) {
			const glm::vec3 place = traffic->Cars()[i]->Owner().Position();
			ways[i] += glm::distance(before[i], place);
			// How far the car is from the nearer line of the ring: at (28.8, 5) that is min(1.2,
			// 15) = 1.2, which still passes. The slack leaves room for rounding the corners.
			const float aside = std::min(std::abs(std::abs(place.x) - 30), std::abs(std::abs(place.z) - 20));
			EXPECT_LT(aside, 1.3f);
		}
		closest = std::min(closest, Closest());
	}
	// Places are the middles of the cars, and a car is 4.2 long.
	EXPECT_GT(closest, 4.2f) << "no bumper touches another";
	// An average of 3 a second over 40 seconds, on a ring 200 long.
	for (const float way : ways) EXPECT_GT(way, 120) << "and nobody is stuck";
}

TEST_F(Streets, QueueStopsBehindWhatIsAhead) {
	Start(Ring(), 3);
	Object& crate = Box({0, 0.5f, 20});  // as wide as the street
	// Reaches from z = 14 to 26 across the lane at z = 20, so there is no way round it.
	crate.Get<BoxCollider>()->SetSize({1, 1, 12});
	crate.Get<RigidBody>()->SetMass(500);
	Object& eye = world.Create("Eye");  // nobody who is seen goes elsewhere
	eye.SetPose({0, 120, 0}, FromEuler({90, 0, 0}));
	// From 120 up, 60 degrees show about 69 to either side of the middle, which takes in the whole
	// ring.
	eye.Add<Camera>().fieldOfView = 60;
	Run(40);
	int held = 0;
	// Counts cars: a comparison adds 0 or 1. A car may be held by the crate or by the car in front
	// of it.
	for (const auto& car : traffic->Cars()) held += car->CurrentAction() == DrivingAction::StopWithinDistance;
	EXPECT_EQ(held, 3);
	EXPECT_NEAR(crate.Position().z, 20, 0.1f) << "nobody pushed it";
	EXPECT_GT(Closest(), 4.5f);
	crate.Destroy();
	Run(4);
	for (const auto& car : traffic->Cars()) EXPECT_GT(car->CurrentSpeed(), 1);
}

TEST_F(Streets, DriveRoundACarThatWasLeftInTheLane) {
	Object& left = Box({0, 0.7f, 20});
	// Lies along the lane and is only 1.8 wide, so unlike the crate it can be passed.
	left.Get<BoxCollider>()->SetSize({4.2f, 1.4f, 1.8f});
	left.Get<RigidBody>()->SetMass(1200);
	Run(0.1);
	Start(Ring(), 3);
	std::vector<int> rounds(3, 0);
	std::vector<float> stood(3, 0);
	for (int frame = 0; frame < 60 * 120; ++frame) {
		std::vector<float> before;
		for (const auto& car : traffic->Cars()) before.push_back(car->Owner().Position().x);
		world.Step(1 / 60.0);
		for (std::size_t i = 0; i < 3; ++i) {
			const glm::vec3 place = traffic->Cars()[i]->Owner().Position();
			// Counts passes of the car left at x = 0. Positive z picks its side of the ring, where
			// traffic goes towards positive x.
			rounds[i] += place.z > 0 && before[i] < 0 && place.x >= 0;
			// Time spent standing without a break; it starts again from 0 once the car reaches
			// 0.5.
			stood[i] = traffic->Cars()[i]->CurrentSpeed() < 0.5f ? stood[i] + 1 / 60.f : 0;
			EXPECT_LT(stood[i], 10) << "stuck at " << place.x << " " << place.z;
		}
	}
	for (const int times : rounds) EXPECT_GE(times, 3);
	EXPECT_NEAR(left.Position().z, 20, 0.1f) << "somebody pushed it";
	EXPECT_NEAR(left.Position().x, 0, 0.1f) << "somebody pushed it";
}

TEST_F(Streets, CrossingsDontJamForEver) {
	auto lanes = Ring();
	lanes.push_back({{{0, 0, -60}, {0, 0, 60}}, 8});
	// Leads from the end of the crossing lane round the outside back to its start, so no car runs
	// out of road. The crossing lane meets the ring at z = 20 and z = -20.
	lanes.push_back({{{0, 0, 60}, {5, 0, 65}, {5, 0, 70}, {-40, 0, 70}, {-40, 0, -70}, {0, 0, -70}, {0, 0, -60}}, 8});
	Start(lanes, 12);
	std::vector<glm::vec3> before;
	Run(60);
	for (const auto& car : traffic->Cars()) before.push_back(car->Owner().Position());
	Run(20);
	int moved = 0;
	for (std::size_t i = 0; i < before.size(); ++i)
		moved += glm::distance(before[i], traffic->Cars()[i]->Owner().Position()) > 2;
	// Two of the twelve may be waiting at a crossing just then.
	EXPECT_GE(moved, 10);
}

TEST_F(Streets, CarsNeitherAppearNorVanishInSight) {
	std::vector<TrafficLane> lanes;
	for (int i = -5; i <= 5; ++i) {
		const auto x = static_cast<float>(i * 20);
		lanes.push_back({{{x, 0, 90}, {x, 0, -90}}, 12});  // all end somewhere
	}
	player.Add<Camera>();
	Start(lanes, 12);
	// Made once, as neither the player nor its camera moves in this test.
	const Frustum view(player.Get<Camera>()->Projection() * player.Get<Camera>()->View());
	const auto seen = [&](const glm::vec3& place) { return view.Meets({place, place}); };
	int moved = 0;
	for (int frame = 0; frame < 60 * 40; ++frame) {
		std::vector<glm::vec3> before;
		for (const auto& car : traffic->Cars()) {
			// An inactive car is given a place behind the camera, out of sight, so that only the
			// place where it turns up is judged.
			before.push_back(car->IsActive() ? car->Owner().Position() : glm::vec3(0, 0, -1));
		}
		world.Step(1 / 60.0);
		for (std::size_t i = 0; i < before.size(); ++i) {
			if (!traffic->Cars()[i]->IsActive()) continue;
			const glm::vec3 now = traffic->Cars()[i]->Owner().Position();
			// Driving can't cover 2 in one step, as that would be 120 a second, so anything more
			// means that the car was put elsewhere.
			if (glm::distance(before[i], now) < 2) continue;
			++moved;
			EXPECT_FALSE(seen(before[i])) << "vanished";
			EXPECT_FALSE(seen(now)) << "appeared";
		}
	}
	// Without such moves the checks above would never have run.
	EXPECT_GT(moved, 5);
}

TEST_F(Streets, FollowsThePlayerThroughTheCity) {
	std::vector<TrafficLane> lanes;
	for (int i = 0; i < 10; ++i) {
		const auto x = static_cast<float>(i * 60);
		lanes.push_back({{{x, 0, -100}, {x, 0, 100}}, 8});
		// The way back, 4 to the side, which makes a closed loop of each street.
		lanes.push_back({{{x, 0, 100}, {x + 4, 0, 100}, {x + 4, 0, -100}, {x, 0, -100}}, 8});
	}
	Start(lanes, 10);
	// From the first street to the last in one jump, 540 away, so that the cars can't simply drive
	// after the player.
	player.SetPosition({540, 0, 0});
	Run(10);
	int near = 0;
	for (const auto& car : traffic->Cars()) {
		near += car->IsActive() && glm::distance(car->Owner().Position(), player.Position()) < 141;
	}
	EXPECT_EQ(near, 10);
}

}  // namespace
}  // namespace engine
