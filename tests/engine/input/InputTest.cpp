/*
 * Checks the way from raw presses, sticks, touches and SDL events to the actions and fingers that
 * a game reads. What comes in takes effect when the world steps, so the tests feed something, call
 * Frame and then look. Playing talks to Input directly, with two action maps that share a key,
 * while WithDevices sends SDL events through Devices. The rest covers faulty map files, maps that
 * outlive a world and clips played on a motor.
 */
#include "engine/input/Input.h"

#include <SDL.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/input/ActionMap.h"
#include "engine/input/Devices.h"
#include "engine/input/Haptics.h"
#include "engine/window/Window.h"
#include "tests/TestFolder.h"

namespace {

using namespace engine;

constexpr const char* Maps = R"({
	"Player": {
		"Movement": { "type": "Value", "processors": "NormalizeVector2", "bindings": [
			{ "up": "<Keyboard>/w", "down": "<Keyboard>/s", "left": "<Keyboard>/a", "right": "<Keyboard>/d" },
			"<Gamepad>/leftStick" ] },
		"Aim": { "type": "Value", "bindings": ["<Gamepad>/rightStick"] },
		"Ride": { "bindings": ["<Keyboard>/q", "<Gamepad>/buttonNorth"] }
	},
	"Car": { "Exit": { "bindings": ["<Keyboard>/q"] } }
})";

class Playing : public testing::Test {
protected:
	Playing() { Clock::Reset(); }
	void Frame(double seconds = 0.1) { world.Step(seconds); }

	World world;
	Input& input = Input::Current();
	ActionMaps maps{ParseJsonText(Maps)};
	ActionMap& player = maps["Player"];
	ActionMap& car = maps["Car"];
};

TEST_F(Playing, APressLastsOneFrameAndAHoldUntilItsRelease) {
	player.Enable();
	Action& ride = player["Ride"];
	input.Press("<Keyboard>/q");
	EXPECT_FALSE(ride.IsPressed()) << "a frame sees one state from its beginning to its end";
	Frame();
	EXPECT_TRUE(ride.WasPressedThisFrame() && ride.WasPerformedThisFrame() && ride.IsPressed());
	Frame();
	EXPECT_FALSE(ride.WasPressedThisFrame() || ride.WasPerformedThisFrame());
	EXPECT_TRUE(ride.IsPressed());
	input.Press("<Gamepad>/buttonNorth");
	Frame();
	EXPECT_FALSE(ride.WasPressedThisFrame()) << "a second button for the same is no second press";
	input.Release("<Keyboard>/q");
	Frame();
	EXPECT_TRUE(ride.IsPressed());
	input.Release("<Gamepad>/buttonNorth");
	Frame();
	EXPECT_TRUE(ride.WasReleasedThisFrame());

	// A press and its release within one frame are spread over two: the first shows the key
	// pressed, the next shows it released, so a quick press isn't lost.
	input.Press("<Keyboard>/q");
	input.Release("<Keyboard>/q");
	Frame();
	EXPECT_TRUE(ride.WasPressedThisFrame() && input.IsPressed("<Keyboard>/q")) << "however quick";
	Frame();
	EXPECT_TRUE(ride.WasReleasedThisFrame());
	EXPECT_FALSE(ride.IsPressed());
}

TEST_F(Playing, GettingIntoTheCarDoesNotGetOutOfItAtOnce) {
	player.Enable();
	input.Press("<Keyboard>/q");
	input.Press("<Keyboard>/d");
	Frame();
	EXPECT_TRUE(player["Ride"].WasPressedThisFrame());
	player.Disable();
	car.Enable();
	Frame();
	Frame();
	// The key was down before the car's map was enabled, so it doesn't count until it has been let
	// go and pressed again.
	EXPECT_FALSE(car["Exit"].IsPressed());
	EXPECT_FALSE(player["Ride"].IsPressed());
	EXPECT_EQ(player["Movement"].Value(), glm::vec2(0));
	input.Release("<Keyboard>/q");
	Frame();
	input.Press("<Keyboard>/q");
	Frame();
	EXPECT_TRUE(car["Exit"].WasPressedThisFrame());
	player.Enable();
	EXPECT_EQ(player["Movement"].Value(), glm::vec2(1, 0)) << "a direction still held counts at once";
}

TEST_F(Playing, SticksAndKeysMoveAlike) {
	player.Enable();
	input.Set(Control("<Gamepad>/leftStick"), {0, 0.25f});
	input.Set(Control("<Gamepad>/rightStick"), {0, 0.25f});
	Frame();
	EXPECT_EQ(player["Movement"].Value(), glm::vec2(0, 1));
	EXPECT_EQ(player["Aim"].Value(), glm::vec2(0, 0.25f));
	input.Press("<Keyboard>/w");
	input.Press("<Keyboard>/a");
	Frame();
	// The keys take over from the stick and aren't added to it: (-1, 1) normalised is (-0.707,
	// 0.707), whereas with the stick's 0.25 added x would be about -0.62.
	EXPECT_NEAR(player["Movement"].Value().x, -std::sqrt(0.5f), 1e-5);
	EXPECT_NEAR(player["Movement"].Value().y, std::sqrt(0.5f), 1e-5);
}

TEST(InputMaps, OutliveTheWorldThatHeardThem) {
	const ActionMaps maps(ParseJsonText(Maps));
	ActionMap& car = maps["Car"];
	{
		World world;
		car.Enable();
		EXPECT_TRUE(car.IsEnabled());
	}
	// The enabling ended with the world it was made in, but the maps stay usable and can be
	// enabled in the next one.
	EXPECT_FALSE(car.IsEnabled());
	World world;
	car.Enable();
	Input::Current().Press("<Keyboard>/q");
	world.Step(0.1);
	EXPECT_TRUE(car["Exit"].IsPressed());
}

TEST(InputFiles, NameWhatIsWrong) {
	// Each pair holds a faulty file and a word its message must contain, so that whoever wrote the
	// file can find the place. The fourth gives one direction and lacks the other three.
	for (const auto& [file, complaint] : std::initializer_list<std::pair<const char*, const char*>>{
			 {R"({"Player": {"Run": {"bindings": ["<Keyboard>/qq"]}}})", "<Keyboard>/qq"},
			 {R"({"Player": {"Run": {"binding": []}}})", "binding"},
			 {R"({"Player": {"Run": {"processors": "Invert"}}})", "Invert"},
			 {R"({"Player": {"Run": {"bindings": [{"up": "<Keyboard>/w"}]}}})", "Run"},
			 {R"(["Player"])", "names"},
		 }) {
		try {
			ActionMaps maps(ParseJsonText(file));
			ADD_FAILURE() << file << " was accepted";
		} catch (const JsonError& error) {
			EXPECT_THAT(error.what(), testing::HasSubstr(complaint));
		}
	}
}

TEST_F(Playing, FingersAreFollowedFromTheirFirstToTheirLastFrame) {
	using Phase = Touch::Phase;
	EXPECT_TRUE(input.Touches().empty());
	input.FollowTouches();
	input.FollowTouches();
	input.UnfollowTouches();
	input.TouchBegan(77, {10, 10});
	input.TouchBegan(78, {500, 10});
	Frame();
	ASSERT_EQ(input.Touches().size(), 2u) << "one of two followers is still there";
	// The device's numbers 77 and 78 become 0 and 1, and the second finger keeps its 1 after the
	// first has gone.
	EXPECT_EQ(input.Touches()[1].id, 1);
	EXPECT_EQ(input.Touches()[0].phase, Phase::Began);
	input.TouchMoved(77, {20, 10});
	input.TouchMoved(77, {25, 10});
	Frame();
	EXPECT_EQ(input.Touches()[0].phase, Phase::Moved);
	// Both moves fall into one frame and count together: from 10 by way of 20 to 25 makes 15.
	EXPECT_EQ(input.Touches()[0].delta, glm::vec2(15, 0));
	EXPECT_EQ(input.Touches()[1].phase, Phase::Stationary);
	input.TouchEnded(77, {25, 10});
	Frame();
	EXPECT_EQ(input.Touches()[0].phase, Phase::Ended);
	Frame();
	ASSERT_EQ(input.Touches().size(), 1u);
	EXPECT_EQ(input.Touches()[0].id, 1);
}

TEST_F(Playing, ATapStaysInItsPlaceHoweverLongItTakes) {
	struct Case {
		const char* what;
		double seconds;
		glm::vec2 end;
		bool isTap;
	};
	// The distance decides, not the time: 2 units off is still a tap and 80 is not, while half a
	// second makes no difference.
	for (const Case& c : {Case{"a tap", 0.1, {12, 10}, true}, Case{"a slow one", 0.5, {10, 10}, true},
						  Case{"a swipe", 0.1, {90, 10}, false}, Case{"within one frame", 0, {10, 10}, true}}) {
		input.TouchBegan(1, {10, 10});
		// With 0 seconds no frame comes between touching and lifting; the finger is then shown as
		// Began first and as Ended a frame later.
		if (c.seconds > 0) Frame(0.01);
		input.TouchEnded(1, c.end);
		Frame(c.seconds);
		if (c.seconds == 0) {
			EXPECT_EQ(input.Fingers().at(0).phase, Touch::Phase::Began);
			Frame(0.01);
		}
		ASSERT_EQ(input.Fingers().size(), 1u) << c.what;
		EXPECT_EQ(input.Fingers()[0].phase, Touch::Phase::Ended) << c.what;
		EXPECT_EQ(input.Fingers()[0].isTap, c.isTap) << c.what;
		Frame(0.01);
		EXPECT_TRUE(input.Fingers().empty());
	}
}

class WithDevices : public Playing {
protected:
	SDL_Event Make(uint32_t type) {
		SDL_Event event{};
		event.type = type;
		return event;
	}
	TestFolder folder;
	Devices& devices = world.Use<Devices>();
};

TEST_F(WithDevices, WhoeverComesBackHasTheSameInHand) {
	input.Press("<Touchscreen>/press");
	Frame();
	Frame();
	input.BeginWith(Device::Keyboard);
	// Made anew as at a second start, the devices bring back Touch, although the keyboard had just
	// been set.
	const Devices nextTime;
	EXPECT_EQ(input.InHand(), Device::Touch);
}

TEST_F(WithDevices, TheMouseIsTheFirstFinger) {
	const Window window({.size = {800, 600}, .offscreen = true});
	SDL_Event event = Make(SDL_MOUSEBUTTONDOWN);
	// Ties the click to the window, whose height turns y over: 600 - 50 = 550.
	event.button.windowID = SDL_GetWindowID(window.Handle());
	event.button.button = SDL_BUTTON_LEFT;
	event.button.x = 100;
	event.button.y = 50;
	devices.Handle(event);
	event = Make(SDL_MOUSEWHEEL);
	event.wheel.preciseY = 2;
	devices.Handle(event);
	Frame();
	ASSERT_EQ(input.Fingers().size(), 1u);
	EXPECT_EQ(input.Fingers()[0].id, 0);
	EXPECT_EQ(input.Fingers()[0].position, glm::vec2(100, 550)) << "counted from below";
	EXPECT_TRUE(input.IsPressed("<Mouse>/leftButton"));
	EXPECT_EQ(input.Wheel(), glm::vec2(0, 2));
	Frame();
	EXPECT_EQ(input.Wheel(), glm::vec2(0));
}

TEST_F(WithDevices, KeysSteerAndType) {
	std::string typed;
	Referable field;
	input.OnText.Add(&field, [&](const TextEntry& entry) {
		typed += (entry.control ? "ctrl+" : "") + entry.text + (entry.kind == TextEntry::Kind::Key ? ";" : "");
	});
	player.Enable();
	SDL_Event event = Make(SDL_KEYDOWN);
	// The scancode is the key's place and drives Ride, which is bound to q; the symbol gives the
	// text, hence "ctrl+a;" in what was typed.
	event.key.keysym.scancode = SDL_SCANCODE_Q;  // where a French keyboard has its A
	event.key.keysym.sym = SDLK_a;
	event.key.keysym.mod = KMOD_LCTRL;
	devices.Handle(event);
	event = Make(SDL_TEXTINPUT);
	std::strcpy(event.text.text, "é");
	devices.Handle(event);
	Frame();
	EXPECT_TRUE(player["Ride"].WasPressedThisFrame());
	EXPECT_EQ(typed, "ctrl+a;é");
}

TEST_F(WithDevices, AGamepadTakenAwayLetsEverythingGo) {
	player.Enable();
	SDL_Event event = Make(SDL_CONTROLLERAXISMOTION);
	event.caxis.which = 3;
	event.caxis.axis = SDL_CONTROLLER_AXIS_RIGHTY;
	// SDL counts a stick pulled down as positive, so the lowest value is a stick pushed fully up.
	event.caxis.value = -32768;
	devices.Handle(event);
	Frame();
	EXPECT_EQ(player["Aim"].Value(), glm::vec2(0, 1)) << "up is positive";
	EXPECT_EQ(input.InHand(), Device::Gamepad);
	// About 0.06 of the full 32767, too little to count as a push.
	event.caxis.value = 2000;
	devices.Handle(event);
	Frame();
	EXPECT_EQ(player["Aim"].Value(), glm::vec2(0)) << "a stick at rest is at rest";
	// The stick is at full swing when the gamepad goes and no event brings it back, so the removal
	// itself has to clear it.
	event.caxis.value = 32767;
	devices.Handle(event);
	event = Make(SDL_CONTROLLERDEVICEREMOVED);
	event.cdevice.which = 3;
	devices.Handle(event);
	Frame();
	EXPECT_EQ(player["Aim"].Value(), glm::vec2(0));
	EXPECT_EQ(input.InHand(), Device::Keyboard) << "or hints name buttons that nobody has";
}

TEST_F(Playing, TheHandFeelsOneClipAtATime) {
	Haptics& haptics = Haptics::Current();
	std::vector<float> felt;
	haptics.SetMotor(&input, [&](float low, float high) { felt.push_back(low + high); });
	// At 0.1 and 0.2 seconds the first note still plays, at 0.3 the second, at 0.4 the clip is
	// over and the motor gets 0, and the fifth frame sends nothing more. The third number doesn't
	// add to the sum: 0.5 with 1 still gives 0.5.
	haptics.Play({{{0.25f, 1, 0}, {0.1f, 0.5f, 1}}});
	for (int i = 0; i < 5; ++i) Frame(0.1);
	EXPECT_THAT(felt, testing::ElementsAre(1, 1, 0.5f, 0));
	felt.clear();
	haptics.PlayConstant(1, 1, 10);
	Frame();
	haptics.SetEnabled(false);
	haptics.Play({{{0.2f, 1, 0}}});
	Frame();
	EXPECT_THAT(felt, testing::ElementsAre(1, 0)) << "switching it off stops what plays and drops what comes";
}

}  // namespace
