/*
 * Checks where the camera brain puts its eye while virtual cameras come, go, follow and shake. The
 * tests place cameras, step the world and read the position of the brain's object through Eye. The
 * fixture sets a linear blend of one second, with a cut for the camera named Door, so positions
 * part way through a blend can be worked out by hand.
 */
#include "engine/camera/CameraBrain.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/camera/Cameras.h"
#include "engine/camera/ImpulseSource.h"
#include "engine/camera/MixingCamera.h"

namespace {

using namespace engine;

class CameraBrainTest : public testing::Test {
protected:
	CameraBrainTest() {
		Clock::Reset();
		brain.SetField("blend", {{"seconds", 1}, {"ease", "Linear"}});
		brain.SetField("blends", {{{"to", "Door"}, {"seconds", 0}}});
	}
	VirtualCamera& CameraAt(const char* name, const glm::vec3& place, int priority = 10) {
		Object& object = world.Create(name);
		object.SetPosition(place);
		auto& camera = object.Add<VirtualCamera>();
		camera.Priority = priority;
		return camera;
	}
	void Run(float seconds) {
		// The small margin swallows the rounding left by repeated subtraction: Run(0.5f) makes ten
		// steps and no eleventh for a tiny rest.
		for (; seconds > 0.001f; seconds -= 0.05f) world.Step(0.05);
	}
	glm::vec3 Eye() const { return brain.Owner().Position(); }

	World world;
	CameraBrain& brain = world.Create("Camera").Add<CameraBrain>();
};

}  // namespace

TEST_F(CameraBrainTest, ShowsTheActiveCameraOfTheHighestPriorityAndBlendsToIt) {
	CameraAt("Street", {0, 0, 0});
	VirtualCamera& shop = CameraAt("Shop", {10, 0, 0}, 11);
	shop.Owner().SetActive(false);
	Run(0.05f);
	EXPECT_EQ(Eye().x, 0);

	shop.Owner().SetActive(true);
	Run(0.5f);
	EXPECT_NEAR(Eye().x, 5, 0.01);
	shop.Owner().SetActive(false);  // turns back half way, without a jump
	Run(0.05f);
	// One step of a one-second blend over 10 units is at most 0.5, so 0.6 allows for that step but
	// not for a jump to either end.
	EXPECT_NEAR(Eye().x, 5, 0.6);
	Run(1.1f);
	EXPECT_EQ(Eye().x, 0);
	EXPECT_FALSE(brain.IsBlending());

	CameraAt("Door", {0, 3, 0}, 20);
	Run(0.05f);
	EXPECT_EQ(Eye().y, 3) << "a pair without a time cuts";
}

TEST_F(CameraBrainTest, OfEqualCamerasTheOneActivatedLastIsShown) {
	VirtualCamera& walk = CameraAt("Walk", {0, 0, 0});
	VirtualCamera& drive = CameraAt("Drive", {1, 0, 0});
	Run(0.05f);
	EXPECT_EQ(brain.Shown(), &drive);
	walk.Owner().SetActive(false);
	walk.Owner().SetActive(true);
	Run(0.05f);
	EXPECT_EQ(brain.Shown(), &walk);
}

TEST_F(CameraBrainTest, FollowsSoftlyAndGoesAlongWhenItsTargetIsPutElsewhere) {
	Object& player = world.Create("Player");
	VirtualCamera& camera = CameraAt("Behind", {});
	camera.SetOffset({0, 3, -4});
	camera.SetFollow(&player);
	camera.SetLookAt(&player);
	Run(0.05f);
	EXPECT_LT(glm::distance(Eye(), glm::vec3(0, 3, -4)), 0.01f);
	// The player stands at the origin, so -Eye() is the direction from the eye to it.
	EXPECT_LT(Angle(brain.Owner().Forward(), -Eye()), 0.5f);

	player.SetPosition({1, 0, 0});
	Run(0.05f);
	EXPECT_GT(Eye().x, 0.1f);
	EXPECT_LT(Eye().x, 0.9f);
	Run(1);
	EXPECT_NEAR(Eye().x, 1, 0.01);

	player.SetPosition({200, 0, 50});
	Run(0.05f);
	EXPECT_LT(glm::distance(Eye(), glm::vec3(200, 3, 46)), 0.1f);
}

TEST_F(CameraBrainTest, StaysOnThisSideOfAWall) {
	Object& player = world.Create("Player");
	VirtualCamera& camera = CameraAt("Behind", {});
	camera.SetField("obstacleRadius", 0.2);
	camera.SetOffset({0, 1.4f, -4});
	camera.SetFollow(&player);
	world.Use<Cameras>().FreeWay = [](const glm::vec3& from, const glm::vec3& to, float, uint32_t) {
		// Plays a wall at z -2 by giving the free share of the way: from z 0 to z -4 that is -2 /
		// -4, or 0.5.
		return to.z < -2 ? (-2 - from.z) / (to.z - from.z) : 1;
	};
	Run(0.05f);
	EXPECT_NEAR(Eye().z, -2, 0.01);
}

TEST_F(CameraBrainTest, MixesTheViewsOfAMixingCamerasChildren) {
	Object& car = world.Create("CarCameras");
	auto& mixing = car.Add<MixingCamera>();
	for (const float x : {0.f, 10.f}) {
		Object& part = world.Create("Part", &car);
		part.SetPosition({x, 0, 0});
		part.Add<VirtualCamera>().Priority = 99;  // doesn't stand for itself
	}
	mixing.SetWeight(1, 0.25f);
	Run(0.05f);
	EXPECT_EQ(brain.Shown(), &mixing);
	// The first part keeps weight 1, so the mean is (1 * 0 + 0.25 * 10) / 1.25 = 2.
	EXPECT_NEAR(Eye().x, 2, 0.01);
}

TEST_F(CameraBrainTest, ABlowShakesTheViewForAMomentOnly) {
	CameraAt("Street", {0, 0, 0});
	Run(0.05f);
	brain.Owner().Add<ImpulseSource>().GenerateImpulse(1);
	float most = 0;
	// The street camera stands at the origin, so the eye's distance from there is the shake alone.
	// The largest of five short steps is kept, since no single frame has to show it.
	for (int i = 0; i < 5; ++i) {
		world.Step(0.02);
		most = std::max(most, glm::length(Eye()));
	}
	EXPECT_GT(most, 0.03f);
	Run(1);
	EXPECT_EQ(Eye(), glm::vec3(0));
}

TEST_F(CameraBrainTest, MovesOnlyWhenSteppedIfAskedTo) {
	brain.steppedByHand = true;
	CameraAt("Street", {4, 0, 0});
	Run(0.1f);
	EXPECT_EQ(Eye().x, 0);
	brain.Step();
	EXPECT_EQ(Eye().x, 4);
}
