/*
 * Opens the "proving-ground" scene without a screen, plays it with simulated keys and checks where
 * people, crates, cars and walkers end up. The fixture builds a fresh world from a reset clock and
 * a fixed random seed, then steps it by hand at sixty steps per simulated second. A test holds
 * keys or places the player directly, lets time run, and compares positions with limits that leave
 * physics some room. The object pointers belong to the current world, so they go stale when Open
 * builds another.
 */
#include <gtest/gtest.h>

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Scenes.h"
#include "engine/vehicle/TrafficCar.h"

namespace {

using namespace engine;

// The proving ground as a person opens it, without a display.
class ProvingGround : public testing::Test {
protected:
	ProvingGround() {
		Content::Open("content");
		Open();
	}
	void Open() {
		// The old world goes first: assigning the new one over it would have both alive for a
		// moment, because the new object is built before the old one is deleted.
		world.reset();
		Clock::Reset();
		Random::Seed(7);
		world = std::make_unique<World>();
		const auto load = Scenes::Get().Load("proving-ground");
		while (!load->IsDone()) world->Step(1.0 / 60);
		Run(0.1f);
		NavMesh::Current().Finish();
		player = world->FindTagged("Player");
	}
	~ProvingGround() override {
		// Members are destroyed after this body, so without the reset the world would still be
		// alive when the content is closed.
		world.reset();
		Content::Close();
	}
	void Run(float seconds) {
		// The last millisecond is left out to absorb rounding: 0.1 s gives six steps, and the tiny
		// rest that floats may leave does not cause a seventh.
		for (; seconds > 0.001f; seconds -= 1 / 60.f) world->Step(1.0 / 60);
	}
	void Hold(std::string_view key, float seconds) {
		Input::Current().Press(key);
		Run(seconds);
		// The key is let go after the last step, so the world first steps without it in whatever
		// the test runs next.
		Input::Current().Release(key);
	}
	std::vector<RigidBody*> Crates() {
		std::vector<RigidBody*> crates;
		for (auto* body : world->FindAll<RigidBody>()) {
			if (body->Owner().Name() == "Crate") crates.push_back(body);
		}
		return crates;
	}

	std::unique_ptr<World> world;
	Object* player = nullptr;
};

}  // namespace

TEST_F(ProvingGround, LetsAPersonWalkRunAndHop) {
	ASSERT_TRUE(player);
	auto& animator = *player->Get<Animator>();
	Hold("<Keyboard>/s", 1);
	// S leads towards negative z, so the sign is turned; this is a distance only as long as the
	// player starts at about z = 0.
	const float walked = -player->Position().z;
	EXPECT_NEAR(walked, 1.6f, 0.3f);
	EXPECT_TRUE(animator.IsIn("Move"));
	// Hold lets go of S alone, so Shift stays down for the rest of the test, through the hop as
	// well.
	Input::Current().Press("<Keyboard>/leftShift");
	Hold("<Keyboard>/s", 1);
	EXPECT_GT(-player->Position().z - walked, 4);
	Run(1);
	EXPECT_FALSE(animator.IsIn("Move"));

	const float ground = player->Position().y;
	Input::Current().Press("<Keyboard>/e");
	// The highest point is gathered step by step, because after sixty steps the player is back on
	// the ground and the final height would show no hop.
	float highest = ground;
	for (int i = 0; i < 60; ++i) {
		world->Step(1.0 / 60);
		highest = std::max(highest, player->Position().y);
	}
	EXPECT_GT(highest - ground, 0.5f);
	EXPECT_NEAR(player->Position().y, ground, 0.02f);
}

TEST_F(ProvingGround, WalksUpAKerb) {
	Hold("<Keyboard>/d", 5);
	EXPECT_GT(player->Position().x, 5);
	// The player started on the level ground, so a final height of about 0.15 means standing on
	// the kerb, neither stuck before it nor fallen off.
	EXPECT_NEAR(player->Position().y, 0.15f, 0.03f);
}

TEST_F(ProvingGround, ABallKnocksTheStackOver) {
	Run(1);  // the stack has settled
	const auto crates = Crates();
	ASSERT_EQ(crates.size(), 10u);
	std::vector<glm::vec3> before;
	// Positions are copied in the order of the crates, so before[i] belongs to crates[i] in the
	// comparison below.
	for (const auto* crate : crates) before.push_back(crate->Owner().Position());
	player->SetPose({1.7f, 0.05f, 1.5f}, {1, 0, 0, 0});
	// The comma keeps both calls inside the loop: each of the three presses is followed by half a
	// second before the next.
	for (int i = 0; i < 3; ++i) Hold("<Keyboard>/f", 0.1f), Run(0.5f);
	Run(1);
	int moved = 0;
	for (std::size_t i = 0; i < crates.size(); ++i)
		moved += glm::distance(crates[i]->Owner().Position(), before[i]) > 0.1f;
	EXPECT_GE(moved, 3);
}

TEST_F(ProvingGround, AParcelIsCarriedAndThrown) {
	Run(1);  // it has come down
	Object& parcel = *world->FindObject("Parcel");
	Object& ring = *parcel.FindDeep("Ring");
	EXPECT_TRUE(ring.IsActive());
	// The player stands 0.8 behind the parcel on the z axis, and S later leads further away from
	// it. A parcel left lying would then be about 0.8 + 1.6 = 2.4 away, so less than 1.3 shows
	// that it came along.
	player->SetPosition(parcel.Position() + glm::vec3(0, 0.05f, -0.8f));
	Hold("<Keyboard>/f", 0.1f);
	EXPECT_FALSE(ring.IsActive());
	Hold("<Keyboard>/s", 1);
	EXPECT_LT(glm::distance(parcel.Position(), player->Position()), 1.3f);
	// The same key that picked the parcel up now throws it; two seconds let it land, after which
	// its ring shows again.
	Hold("<Keyboard>/f", 0.1f);
	Run(2);
	EXPECT_GT(glm::distance(parcel.Position(), player->Position()), 1.5f);
	EXPECT_TRUE(ring.IsActive());
}

TEST_F(ProvingGround, APersonTakesTheCarForADrive) {
	Object& car = *world->FindObject("Car");
	player->SetPosition(car.Position() + glm::vec3(-1.8f, 0, 0));
	Hold("<Keyboard>/q", 0.1f);
	EXPECT_EQ(player->Parent(), &car);
	const glm::vec3 from = car.Position();
	Hold("<Keyboard>/w", 1.5f);
	EXPECT_GT(glm::distance(car.Position(), from), 5);
	Hold("<Keyboard>/q", 0.1f);
	EXPECT_EQ(player->Parent(), nullptr);
	Hold("<Keyboard>/s", 1);
	EXPECT_LT(player->Position().z, car.Position().z) << "on foot again";
}

TEST_F(ProvingGround, CarsOnTheRingRoadStopForAPerson) {
	player->SetPosition({42.2f, 0.05f, 0});
	const auto cars = world->FindAll<TrafficCar>();
	ASSERT_EQ(cars.size(), 7u);
	int stopped = 0;
	for (int second = 0; second < 90; ++second) {
		Run(1);
		// any_of yields one or zero, so this counts the seconds in which at least one car was
		// stopping, not the cars: at most 90.
		stopped += std::any_of(cars.begin(), cars.end(), [](const TrafficCar* car) {
			return car->CurrentAction() == DrivingAction::StopWithinDistance;
		});
	}
	EXPECT_LT(glm::distance(player->Position(), {42.2f, 0, 0}), 0.1f) << "nobody was pushed aside";
	EXPECT_GT(stopped, 1) << "they drive on only after a while, and round the person";
}

TEST_F(ProvingGround, ThirtyWalkersFindTheirWay) {
	const auto agents = world->FindAll<NavAgent>();
	ASSERT_EQ(agents.size(), 30u);
	std::vector<glm::vec3> begun;
	for (const auto* agent : agents) begun.push_back(agent->Owner().Position());
	Run(20);
	int went = 0;
	for (std::size_t i = 0; i < agents.size(); ++i) went += glm::distance(agents[i]->Owner().Position(), begun[i]) > 1;
	// At least 25 of the 30 have to get more than one unit away; a few may be held up or be back
	// near their start.
	EXPECT_GT(went, 24);
	float closest = 100;
	for (const auto* one : agents) {
		for (const auto* other : agents) {
			if (one != other)
				closest = std::min(closest, glm::distance(one->Owner().Position(), other->Owner().Position()));
		}
	}
	EXPECT_GT(closest, 0.35f) << "they walk through each other";
}

TEST_F(ProvingGround, TheSameSeedAndStepsGiveTheSamePlaces) {
	const auto places = [&] {
		Run(4);
		// Positions are kept as values, because the agents of the first round are gone once Open
		// has replaced the world.
		std::vector<glm::vec3> found;
		for (const auto* agent : world->FindAll<NavAgent>()) found.push_back(agent->Owner().Position());
		return found;
	};
	const auto first = places();
	Open();
	// Compared exactly, without tolerance, so even the order in which the agents are found has to
	// be the same in both worlds.
	EXPECT_EQ(places(), first);
}
