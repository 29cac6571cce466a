/*
 * Tests how the player is led to a goal: by the arrows of NavigationManager, and by a pointer at
 * the edge of the screen for things out of sight. A test sets a goal, moves the player or the
 * goal, lets time pass and then looks at the arrow's direction, place and visibility. Waits of
 * several seconds give arrows time to turn and offsets time to settle.
 */
#include "engine/base/Console.h"
#include "engine/base/Maths.h"
#include "engine/render/Camera.h"
#include "game/ui/navigation/IndicatorSystemUI.h"
#include "game/ui/navigation/IndicatorUI.h"
#include "tests/game/ui/map/CityMapTest.h"

namespace game {
namespace {

class NavigationTest : public CityMapTest {
protected:
	void SetUp() override {
		CityMapTest::SetUp();
		// Moves the player to the origin without any turn, so that goals can be written as plain
		// directions: x is sideways and z is ahead or behind.
		player->SetPose({0, 0, 0}, {1, 0, 0, 0});
	}
	// The angle between where the arrow points and the way it should point.
	static float Between(const engine::Object& arrow, const glm::vec3& way) {
		return engine::Angle(arrow.Forward(), way);
	}
};

TEST_F(NavigationTest, AnArrowLeadsToThePlaceUntilThePlayerIsThere) {
	Guide().Guide(NavigationManager::Goal::Chosen, {40, 30, 0});
	Wait(2);
	EXPECT_LT(Between(*Guide()._targetArrow, engine::Right), 2);
	player->SetPosition({20, 0, 0});
	Frames(2);
	EXPECT_EQ(Guide()._targetArrow->Position(), glm::vec3(20, 0, 0)) << "beside them, not over their face";
	// The goal is at (40, 30, 0). Along the ground 4 units remain, which counts as there; with the
	// height it would be about 30.
	player->SetPosition({36, 0, 0});
	Frames(2);
	EXPECT_FALSE(Guide()._targetArrow->IsActive()) << "its height doesn't count";
	EXPECT_FALSE(Guide().Guides(NavigationManager::Goal::Chosen));
}

TEST_F(NavigationTest, TheMissionsArrowTellsWhenItComesAndGoes) {
	std::string heard;
	Guide().OnArrowToggledOn.Add(player, [&] { heard += "on "; });
	Guide().OnArrowToggledOff.Add(player, [&] { heard += "off "; });
	MissionTask task;
	// Ending what never began must not send an event.
	Guide().EndGuide(NavigationManager::Goal::Mission);
	EXPECT_EQ(heard, "") << "it wasn't there";
	task.SetMissionTarget();
	engine::Object& goal = world.Create("goal");
	goal.SetPosition({0, 0, -50});
	Guide().Guide(NavigationManager::Goal::Mission, goal);
	Wait(2);
	EXPECT_LT(Between(*Guide()._missionArrow, -engine::Forward), 5);
	// A goal can also be an object, and the guiding ends by itself when that object is destroyed.
	// The EndGuide after it must not report "off" a second time.
	goal.Destroy();
	Frames(2);
	EXPECT_FALSE(Guide().Guides(NavigationManager::Goal::Mission));
	Guide().EndGuide(NavigationManager::Goal::Mission);
	EXPECT_EQ(heard, "on off ");
}

TEST_F(NavigationTest, InTheCarTheArrowFloatsOverTheRoofAndNearerToItWhereItPointsSideways) {
	Guide().Guide(NavigationManager::Goal::Chosen, {60, 0, 0});
	Wait(2);
	GlobalEventSystem::Instance->CallEvent(GEvent::RideCar);
	EXPECT_EQ(Guide()._targetArrow->Child(0)->LocalPosition(), glm::vec3(0, 0, 3));
	Wait(4);
	// With the goal at the side the arrow is shifted along x. With the goal straight ahead or
	// behind, as in the loop below, the shift must shrink to almost nothing.
	EXPECT_GT(std::abs(Guide().ArrowOffset().x), 1.5f);
	for (const float ahead : {60.f, -60.f}) {
		Guide().Guide(NavigationManager::Goal::Chosen, {0, 0, ahead});
		Wait(8);
		EXPECT_LT(std::abs(Guide().ArrowOffset().x) + std::abs(Guide().ArrowOffset().z), 0.2f) << ahead;
	}
	GlobalEventSystem::Instance->CallEvent(GEvent::ExitCar);
	// Leaving the car clears the shift at once, with no frame in between.
	EXPECT_EQ(Guide().ArrowOffset(), glm::vec3(0));
}

TEST_F(NavigationTest, TheConsoleTurnsTheArrowOn) {
	engine::Console::Allow(true);
	Guide().SetupDebugCommands();
	engine::Console::Run("TrackCustom true");
	EXPECT_TRUE(Guide().Guides(NavigationManager::Goal::Chosen));
	Guide().ClearDebugCommands();
	// The command has been taken away, so this line must do nothing and the guiding goes on.
	engine::Console::Run("TrackCustom false");
	EXPECT_TRUE(Guide().Guides(NavigationManager::Goal::Chosen));
	engine::Console::Allow(false);
}

TEST_F(NavigationTest, APointerAtTheEdgeShowsWhatIsOutOfSight) {
	engine::Content::Put("template", "sheet", {{"name", "Sheet"}, {"Canvas", engine::Json::object()}});
	engine::Object& sheet = engine::Content::Load<engine::Template>("sheet").Spawn();
	engine::Content::Load<engine::Template>("EdgePointer").Spawn(&sheet);
	world.Create("eye").Add<engine::Camera>();
	auto& car = world.Create("car").Add<IndicatorUI>();
	Frames(2);
	struct Case {
		glm::vec3 car;
		glm::vec2 edge;  // which sides of the screen
	};
	// To the right, to the left, and to the right but behind. Only the last may also lie at the
	// low y side.
	for (const Case& c : {Case{{60, 0, 10}, {1, 0}}, Case{{-60, 0, 10}, {-1, 0}}, Case{{60, 0, -10}, {1, -1}}}) {
		car.Owner().SetPosition(c.car);
		IndicatorSystemUI::instance->SetIndicator(&car);
		Frames(2);
		const glm::vec2 place(The("pointer").Position());
		EXPECT_TRUE(c.edge.x > 0 ? place.x > 1600 : place.x < 120) << place.x;
		EXPECT_EQ(place.y < 120, c.edge.y < 0);
		// The pointer may turn towards the car, but the icon in it stays upright.
		EXPECT_LT(engine::Angle(The("pointer").Find("icon")->Rotation() * engine::Up, engine::Up), 1)
			<< "a car on its roof";
	}
	// The pointer lasts between 9 and 10.5 seconds after the last SetIndicator.
	Wait(9);
	EXPECT_TRUE(Sees("pointer"));
	Wait(1.5);
	EXPECT_FALSE(Sees("pointer"));
	IndicatorSystemUI::instance->SetIndicator(&car);
	// The car is still at (60, 0, -10), so the player is 5 units away. Only two frames have passed
	// since SetIndicator, so it is the nearness that hides the pointer and not the time.
	player->SetPosition({55, 0, -10});
	Frames(2);
	EXPECT_FALSE(Sees("pointer")) << "the player is there";
}

}  // namespace
}  // namespace game
