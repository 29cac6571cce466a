/*
 * Builds small screens from JSON and works them as a player would, with finger, mouse, keyboard,
 * gamepad and typed text. A test calls Show, hooks handlers to the controls that it finds by name,
 * feeds Input or Pointers, lets frames pass and compares what the handlers wrote down. Much of it
 * is about timing: what was pressed just before a menu opened, or twice in quick succession, must
 * not press what has appeared since. The pauses counted in frames are therefore part of the tests,
 * and shortening them can change the outcome.
 */
#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Focus.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "tests/engine/ui/ScreenTest.h"

namespace engine {
namespace {

class ControlsTest : public ScreenTest {
protected:
	void Frames(int count = 1) {
		for (int i = 0; i < count; ++i) world.Step(1.0 / 60);
	}
	// A frame for the touch, one for each of five moves and one after the release. With from equal
	// to to, it is a finger held still for six frames.
	void Drag(const glm::vec2& from, const glm::vec2& to) {
		Input::Current().TouchBegan(7, from);
		Frames();
		for (int i = 1; i <= 5; ++i) {
			Input::Current().TouchMoved(7, glm::mix(from, to, static_cast<float>(i) / 5));
			Frames();
		}
		Input::Current().TouchEnded(7, to);
		Frames();
	}
	// Press and release each get a frame of their own, so that neither is lost in the other.
	void Key(std::string_view control) {
		Input::Current().Press(control);
		Frames();
		Input::Current().Release(control);
		Frames();
	}
	// Sends text entry and no key press. With Kind::Key the text is the name of an editing key,
	// such as "backspace"; a test that needs both sides of a real key has to send both.
	void Type(std::string text, TextEntry::Kind kind = TextEntry::Kind::Text) {
		Input::Current().Type({kind, std::move(text)});
		Frames();
	}
	// For objects that exist and have the component: the result of Get is dereferenced unchecked.
	template <class T>
	T& The(std::string_view name) {
		return *At(name).Owner().Get<T>();
	}
	// Goes past Input straight to Pointers, and tells whether the object could be reached, not
	// whether its handler did something.
	bool Tap(std::string_view name) { return Pointers::Current().Tap(At(name).Owner()); }
};

TEST_F(ControlsTest, ButtonsAreClickedOnlyWhereTheyCanBeReached) {
	Show(R"([
		{"use": "ui/Button", "name": "play", "RectTransform": {"at": "BottomLeft", "size": [300, 100]}},
		{"name": "menu", "active": false, "RectTransform": {"at": "Stretch"}, "Picture": {}, "children": [
			{"name": "group", "RectTransform": {"at": "Stretch"}, "CanvasGroup": {}, "children": [
				{"use": "ui/Button", "name": "ok", "RectTransform": {"at": "Centre"}}]}]}
	])");
	int plays = 0, oks = 0;
	The<Button>("play").OnClick.Add(screen, [&] { ++plays; });
	The<Button>("ok").OnClick.Add(screen, [&] { ++oks; });
	EXPECT_TRUE(Tap("play"));
	// Its menu is still switched off.
	EXPECT_FALSE(Tap("ok"));
	EXPECT_EQ(plays, 1);

	At("menu").Owner().SetActive(true);
	Frames();
	EXPECT_FALSE(Tap("play")) << "the menu lies over it";
	EXPECT_TRUE(Tap("ok"));
	The<CanvasGroup>("group").SetInteractable(false);
	EXPECT_FALSE(Tap("ok"));
	// A direct Click respects the group too: oks stays at 1, from the tap before it was locked.
	The<Button>("ok").Click();
	EXPECT_EQ(plays, 1);
	EXPECT_EQ(oks, 1);
}

TEST_F(ControlsTest, AFingerThatLeavesTheButtonDoesNotClickIt) {
	Show(R"([{"use": "ui/Button", "name": "play", "RectTransform": {"at": "BottomLeft", "size": [300, 100]}}])");
	int plays = 0;
	The<Button>("play").OnClick.Add(screen, [&] { ++plays; });
	// The button covers 300 by 100 in the corner. The first drag ends far outside it, the second
	// begins and ends inside it.
	Drag({100, 50}, {900, 600});
	EXPECT_EQ(plays, 0);
	Drag({100, 50}, {200, 60});
	EXPECT_EQ(plays, 1);
}

TEST_F(ControlsTest, AThumbBesideASmallControlMeansIt) {
	Show(R"([{"name": "panel", "RectTransform": {"at": "Stretch"}, "Picture": {}, "children": [
		{"use": "ui/Button", "name": "small", "RectTransform": {"at": "BottomLeft", "position": [200, 200], "size": 30}},
		{"use": "ui/Button", "name": "neighbour", "RectTransform": {"at": "BottomLeft", "position": [240, 200], "size": 30}},
		{"use": "ui/Button", "name": "price", "RectTransform": {"at": "BottomLeft", "position": [600, 200], "size": [500, 400]}, "children": [
			{"use": "ui/Button", "name": "info", "LayoutElement": {"ignoreLayout": true}, "RectTransform": {"at": "BottomLeft", "position": [100, 300], "size": 40}}]},
		{"use": "ui/Button", "name": "outside", "RectTransform": {"at": "BottomLeft", "position": [-200, 600], "size": 100}}]}])");
	std::string pressed;
	for (const char* name : {"small", "neighbour", "price", "info"})
		The<Button>(name).OnClick.Add(screen, [&pressed, name] { pressed += std::string(name) + " "; });
	// Clears the record first, so that each call returns just what this one touch has pressed.
	const auto touch = [&](const glm::vec2& place) {
		pressed.clear();
		Input::Current().TouchBegan(1, place);
		Frames();
		Input::Current().TouchEnded(1, place);
		Frames(2);
		return pressed;
	};
	// Half a thumb is the reach around the middle of a small control. The button small spans 200
	// to 230, so its middle is at 215, and the touches above it go 4 less or 8 more than that
	// reach.
	const float thumb = Pointers::Thumb() / 2;
	EXPECT_EQ(touch({215, 215 + thumb - 4}), "") << "a mouse means what it points at";
	// From here on touches are judged as those of a finger; the same place that gave nothing for
	// the mouse now presses small.
	Input::Current().Press("<Touchscreen>/press");
	Frames();
	EXPECT_EQ(touch({215, 215 + thumb - 4}), "small ");
	EXPECT_EQ(touch({215, 215 + thumb + 8}), "") << "too far away";
	// x = 250 lies inside neighbour, which spans 240 to 270, and beside small.
	EXPECT_EQ(touch({250, 215}), "neighbour ") << "who is hit is meant";
	// The button info lies inside price, with its middle at 600 + 100 + 20 = 720 and 200 + 300 +
	// 20 = 520. The touch lands beside it on price, yet the small one wins; further away, at (900,
	// 300), price gets its press.
	EXPECT_EQ(touch({720 + thumb - 4, 520}), "info ") << "and not bought";
	EXPECT_EQ(touch({900, 300}), "price ");
	// It lies between -200 and -100, wholly left of the screen.
	EXPECT_FALSE(Tap("outside")) << "no finger reaches beyond the screen";
}

// A double click, a thumb that trembles, a key that bounces.
TEST_F(ControlsTest, WhoPressesTwiceByAccidentHasPressedOnce) {
	Show(R"([
		{"name": "shop", "RectTransform": {"at": "Stretch"}, "FocusArea": {"first": "sofa"}, "children": [
			{"use": "ui/Button", "name": "sofa", "RectTransform": {"at": "Centre", "size": [200, 100]}},
			{"use": "ui/Button", "name": "lamp", "RectTransform": {"at": "Centre", "size": [200, 100], "position": [0, -110]}},
			{"use": "ui/Button", "name": "more", "RectTransform": {"at": "Top", "size": [200, 100]}, "Button": {"quick": true}}]},
		{"name": "question", "active": false, "Canvas": {"overrideSorting": true, "sortOrder": 9}, "RectTransform": {"at": "Stretch"},
			"Picture": {}, "FocusArea": {}, "children": [
			{"use": "ui/Button", "name": "buy", "RectTransform": {"at": "Centre", "size": [300, 100]}}]}
	])");
	std::string pressed;
	for (const char* name : {"sofa", "lamp", "more", "buy"})
		The<Button>(name).OnClick.Add(screen, [&pressed, name] { pressed += std::string(name) + " "; });
	// The question opens with buy in the middle, right over the sofa, so a second press at the
	// same place would buy at once. Closing it brings the sofa back under the finger, which is the
	// same trap the other way round.
	The<Button>("sofa").OnClick.Add(screen, [&] { At("question").Owner().SetActive(true); });
	The<Button>("buy").OnClick.Add(screen, [&] { At("question").Owner().SetActive(false); });

	for (const std::string hand :
		 {"<Touchscreen>/press", "<Mouse>/leftButton", "<Keyboard>/enter", "<Gamepad>/buttonSouth"}) {
		// Touch and mouse need a place to press; the keys go to whatever has the focus.
		const bool points = hand.starts_with("<Touch") || hand.starts_with("<Mouse");
		// Four frames down and four up, so that two presses follow each other within about an
		// eighth of a second.
		const auto press = [&](std::string_view name) {
			const glm::vec2 place = Where(name).Middle();
			if (points) Input::Current().TouchBegan(1, place);
			Input::Current().Press(hand);
			Frames(4);
			if (points) Input::Current().TouchEnded(1, place);
			Input::Current().Release(hand);
			Frames(4);
		};
		const auto twice = [&](std::string_view name) {
			pressed.clear();
			// Two thirds of a second of quiet, so that the presses before don't count as the first
			// half of this pair.
			Frames(40);
			press(name);
			press(name);
			return pressed;
		};
		Focus::Current().Move({0, 0});
		Focus::Current().Select(&The<Button>("sofa"));
		EXPECT_EQ(twice("sofa"), "sofa ") << hand << ": and not bought";
		EXPECT_EQ(twice("buy"), "buy ") << hand << ": and not asked again";
		Focus::Current().Select(&The<Button>("lamp"));
		EXPECT_EQ(twice("lamp"), "lamp ") << hand;
		Focus::Current().Select(&The<Button>("more"));
		// The button more is marked quick, so each of its presses counts.
		EXPECT_EQ(twice("more"), "more more ") << hand << ": that was meant";
		if (!points) continue;
		// The record isn't cleared here, so it still begins with the two presses of more. Changing
		// from one button to another needs no pause, even at the speed that is too fast for the
		// same one.
		for (const char* next : {"lamp", "more", "lamp"}) press(next);
		EXPECT_EQ(pressed, "more more lamp more lamp ") << hand << ": the next thing can be pressed at once";
	}
}

TEST_F(ControlsTest, WhoeverTapsTwiceDoesntPressTheEdgeOfWhatHasOpened) {
	Show(R"([{"name": "reward", "RectTransform": {"at": "Stretch"}, "Picture": {}, "Button": {}, "children": [
		{"use": "ui/Button", "name": "double", "active": false, "RectTransform": {"at": "Centre", "size": [300, 100]}}]}])");
	int doubled = 0;
	// The reward fills the screen and is itself the button; its first tap puts another button
	// under the finger.
	The<Button>("reward").OnClick.Add(screen, [&] { At("double").Owner().SetActive(true); });
	The<Button>("double").OnClick.Add(screen, [&] { ++doubled; });
	const auto tapTwice = [&](const glm::vec2& place) {
		At("double").Owner().SetActive(false);
		Frames(60);
		for (int tap = 0; tap < 2; ++tap) {
			Input::Current().TouchBegan(1, place);
			Frames(4);
			Input::Current().TouchEnded(1, place);
			Frames(4);
		}
		// Still open after both taps, which shows that the first one arrived.
		return At("double").Owner().IsActive();
	};
	// Opened once beforehand, so that it has been laid out and its place can be measured.
	At("double").Owner().SetActive(true);
	Frames();
	const Box button = Where("double");
	EXPECT_TRUE(tapTwice(button.Middle()));
	// One unit below the upper edge, where a finger only just touches it.
	EXPECT_TRUE(tapTwice({button.Middle().x, button.to.y - 1}));
	EXPECT_EQ(doubled, 0) << "it gives way under the finger";
}

TEST_F(ControlsTest, KeysGoToWhatLiesOnTop) {
	Show(R"([
		{"name": "advertisement", "Canvas": {"overrideSorting": true, "sortOrder": 900}, "RectTransform": {"at": "Stretch"}, "FocusArea": {}, "children": [
			{"use": "ui/Button", "name": "done"}]},
		{"name": "reward", "active": false, "RectTransform": {"at": "Stretch"}, "FocusArea": {}, "children": [{"use": "ui/Button", "name": "take"}]}
	])");
	std::string pressed;
	for (const char* name : {"done", "take"}) The<Button>(name).OnClick.Add(screen, [&, name] { pressed += name; });
	// It opens later than the advertisement but has no sorting of its own, while the advertisement
	// is at 900. What opened last must not take the keys from what lies above it.
	At("reward").Owner().SetActive(true);  // underneath
	Frames();
	Key("<Gamepad>/buttonSouth");
	Key("<Gamepad>/buttonSouth");
	// The second press follows at once and counts neither for done nor for take.
	EXPECT_EQ(pressed, "done");
}

TEST_F(ControlsTest, AHeldStickMovesOnAndOneHeldBeforeDoesnt) {
	Show(
		R"([{"use": "ui/Panel", "name": "menu", "active": false, "children": [{"name": "list", "RectTransform": {"at": "Stretch"}, "ColumnLayout": {"spacing": 8}, "children": [
		{"use": "ui/Button", "name": "a"}, {"use": "ui/Button", "name": "b"}, {"use": "ui/Button", "name": "c"}, {"use": "ui/Button", "name": "d"}]}]}])");
	// Holds the stick for so long and returns the name of what is selected, or nothing. The stick
	// isn't let go afterwards, so the next call goes on with it held unless it is given {0, 0}.
	const auto push = [&](const glm::vec2& way, double seconds) {
		Input::Current().Set(Control("<Gamepad>/leftStick"), way);
		for (double passed = 0; passed < seconds; passed += 0.05) world.Step(0.05);
		return Focus::Current().Selected() ? Focus::Current().Selected()->Owner().Name() : "";
	};
	push({0.1f, -0.9f}, 0.3);  // walks
	At("menu").Owner().SetActive(true);
	Focus::Current().Select(&The<Button>("a"));
	// The stick was already down when the menu opened, so even two seconds more don't move the
	// selection.
	EXPECT_EQ(push({0.1f, -0.9f}, 2), "a") << "on their way through the city";
	// Letting go is what makes the next push count.
	push({0, 0}, 0.1);
	EXPECT_EQ(push({0.1f, -0.9f}, 0.2), "b");
	// Held on, it goes from b over c to d and stays at the last one.
	EXPECT_EQ(push({0.1f, -0.9f}, 1), "d");
}

TEST_F(ControlsTest, ACoverAlsoHidesWhereTheKeysAre) {
	Show(R"([
		{"use": "ui/Panel", "FocusArea": {"first": "buy"}, "children": [{"use": "ui/Button", "name": "buy"}]},
		{"name": "cover", "active": false, "RectTransform": {"at": "Stretch"}, "Picture": {},
			"Canvas": {"overrideSorting": true, "sortOrder": 9}}
	])");
	const auto widthOfTopmost = [&] {
		Frames();
		// The quad painted last lies on top, and right.x is half its width. At first that is the
		// mark around the selected button, which is narrower than the screen; later it has to be
		// the cover.
		return 2 * Interface::Current().Paint().quads.back().right.x;
	};
	// An arrow key makes the mark visible, without which there would be nothing to cover.
	Key("<Keyboard>/downArrow");
	ASSERT_TRUE(Focus::Current().IsShown());
	const float screenWidth = Interface::Current().Screen().x;
	EXPECT_LT(widthOfTopmost(), screenWidth);
	At("cover").Owner().SetActive(true);
	EXPECT_GE(widthOfTopmost(), screenWidth);
}

TEST_F(ControlsTest, WhoPlaysWithAGamepadSeesAtOnceWhereTheyAre) {
	Show(
		R"([{"use": "ui/Panel", "name": "menu", "active": false, "FocusArea": {"first": "buy"}, "children": [{"use": "ui/Button", "name": "buy"}, {"use": "ui/Button", "name": "not"}]}])");
	std::string pressed;
	// The close button comes with the ui/Panel template, not from the text above.
	for (const char* name : {"buy", "close"}) The<Button>(name).OnClick.Add(screen, [&, name] { pressed += name; });
	// Held down while the menu opens and released after it, which must not close the menu.
	Input::Current().Press("<Gamepad>/buttonEast");  // runs through the city
	Frames();
	At("menu").Owner().SetActive(true);
	Frames(2);
	Input::Current().Release("<Gamepad>/buttonEast");
	// The menu's first control is selected and marked without any key having been pressed in it.
	EXPECT_EQ(Focus::Current().Selected(), &The<Button>("buy"));
	EXPECT_TRUE(Focus::Current().IsShown());
	Key("<Gamepad>/buttonSouth");  // picks up what lay there
	Key("<Gamepad>/buttonEast");
	EXPECT_EQ(pressed, "") << "that was meant for the city";
	// After a second the menu has been seen, and the same two keys now count.
	Frames(60);
	Key("<Gamepad>/buttonSouth");
	Key("<Gamepad>/buttonEast");
	EXPECT_EQ(pressed, "buyclose");
}

TEST_F(ControlsTest, InARowTheNextOneIsNextHoweverLongItIs) {
	Show(R"([{"use": "ui/Panel", "name": "menu", "children": [
		{"name": "keys", "RectTransform": {"at": "BottomLeft", "size": [900, 80]}, "children": [
			{"use": "ui/Button", "name": "shift", "RectTransform": {"at": "BottomLeft", "size": [100, 80]}},
			{"use": "ui/Button", "name": "space", "RectTransform": {"at": "BottomLeft", "size": [700, 80], "position": [110, 0]}}]},
		{"name": "above", "RectTransform": {"at": "BottomLeft", "position": [0, 90], "size": [900, 80]}, "children": [
			{"use": "ui/Button", "name": "x", "RectTransform": {"at": "BottomLeft", "size": [100, 80], "position": [120, 0]}}]}]}])");
	Focus::Current().Select(&The<Button>("shift"));
	// By their middles x would be nearer: it lies 120 to the right and 90 up, the middle of space
	// 410 to the right. Going right has to stay in the row all the same.
	Key("<Gamepad>/dpad/right");
	EXPECT_EQ(Focus::Current().Selected(), &The<Button>("space"));
	// And back up it finds x, although x lies far to the left of the middle of space.
	Key("<Gamepad>/dpad/up");
	EXPECT_EQ(Focus::Current().Selected(), &The<Button>("x"));
}

TEST_F(ControlsTest, KeysComeBackToWhereTheyWere) {
	Show(R"([
		{"name": "list", "RectTransform": {"at": "Stretch"}, "FocusArea": {}, "RowLayout": {"spacing": 40}, "children": [
			{"use": "ui/Button", "name": "cell"}, {"use": "ui/Button", "name": "cell"}, {"use": "ui/Button", "name": "cell"}]},
		{"name": "question", "active": false, "Canvas": {"overrideSorting": true, "sortOrder": 9}, "RectTransform": {"at": "Stretch"}, "FocusArea": {}, "children": [{"use": "ui/Button", "name": "yes"}]}
	])");
	Object& list = At("list").Owner();
	// Gives the focus a place to start from, so that two arrows lead to the third cell.
	Focus::Current().Move({0, 0});
	Key("<Keyboard>/rightArrow");
	Key("<Keyboard>/rightArrow");
	EXPECT_EQ(&Focus::Current().Selected()->Owner(), list.Child(2));
	At("question").Owner().SetActive(true);
	Frames(2);
	EXPECT_EQ(Focus::Current().Selected(), &The<Button>("yes"));
	At("question").Owner().SetActive(false);
	for (int i = 0; i < 3; ++i) {  // bought, and the list is written anew
		list.Child(i)->Destroy();
		// New objects under the same name take the place of the old ones, so the old selection
		// can't be found again by its object.
		Content::Load<Template>("ui/Button").Spawn(&list).SetName("cell");
	}
	Frames(3);
	// The place in the list is what is remembered: the third cell again, though it isn't the same
	// button.
	EXPECT_EQ(&Focus::Current().Selected()->Owner(), list.Child(2));
}

TEST_F(ControlsTest, AButtonMayDestroyItsScreen) {
	Show(R"([{"use": "ui/Button", "name": "end", "RectTransform": {"at": "Centre"}}])");
	// The listener is the button itself, so both the button and the owner of the handler go while
	// the handler runs. The tap still has to return, and the frames after it to pass.
	The<Button>("end").OnClick.Add(&The<Button>("end"), [this] { screen->Destroy(); });
	EXPECT_TRUE(Tap("end"));
	Frames(2);
}

TEST_F(ControlsTest, OfAGroupOneToggleIsOn) {
	Show(R"([{"name": "group", "RectTransform": {"at": "Stretch"}, "ToggleGroup": {}, "children": [
		{"use": "ui/Toggle", "name": "low", "RectTransform": {"at": "Left"}, "Toggle": {"on": true, "group": ".."}},
		{"use": "ui/Toggle", "name": "high", "RectTransform": {"at": "Right"}, "Toggle": {"group": ".."}}]}])");
	std::vector<std::string> heard;
	The<Toggle>("low").OnChanged.Add(screen, [&](bool on) { heard.push_back(on ? "low on" : "low off"); });
	The<Toggle>("high").OnChanged.Add(screen, [&](bool on) { heard.push_back(on ? "high on" : "high off"); });
	Tap("high");
	Tap("high");
	// The one that goes off is heard before the one that comes on. The second tap adds nothing:
	// high stays on.
	EXPECT_EQ(heard, (std::vector<std::string>{"low off", "high on"}));
	The<Toggle>("high").SetWithoutNotify(false);
	// Changed without notice, so the count stays at two.
	EXPECT_EQ(heard.size(), 2u);
	Frames(30);
}

TEST_F(ControlsTest, SlidersFollowTheFingerInBothDirections) {
	Show(
		R"([{"use": "ui/Slider", "name": "volume", "RectTransform": {"at": "Centre", "size": [452, 60]}, "Slider": {"highest": 10, "wholeNumbers": true}}])");
	Slider& slider = The<Slider>("volume");
	const Place place = Where("volume");
	// The width of 452 has 26 left free at either end, so the handle travels 400 for values from 0
	// to 10. A finger 120 along that way gives 120 / 400 * 10 = 3.
	Drag(place.Middle(), {place.from.x + 26 + 120, place.Middle().y});
	EXPECT_EQ(slider.Value(), 3);
	Localization::Get().Select(0);
	Frames();
	Drag(place.Middle(), {place.from.x + 26 + 120, place.Middle().y});
	// In Arabic the slider counts from the right, so the same place means 10 - 3 = 7.
	EXPECT_EQ(slider.Value(), 7);
	EXPECT_LT(Where("handle").Middle().x, place.Middle().x);
}

TEST_F(ControlsTest, KeysMoveThroughTheTopmostMenuOnly) {
	Show(R"([
		{"use": "ui/Button", "name": "hud", "RectTransform": {"at": "BottomLeft"}},
		{"use": "ui/Panel", "name": "menu", "active": false, "children": [
			{"use": "ui/Button", "name": "one", "RectTransform": {"at": "Left", "size": [200, 100]}},
			{"use": "ui/Button", "name": "two", "RectTransform": {"at": "Right", "size": [200, 100]}}]}
	])");
	std::string pressed;
	for (const char* name : {"hud", "one", "two", "close"}) {
		The<Button>(name).OnClick.Add(screen, [&pressed, name] { pressed += name; });
	}
	// The hud button belongs to no open menu, so arrow and enter leave it alone.
	Key("<Keyboard>/leftArrow");
	Key("<Keyboard>/enter");
	EXPECT_EQ(pressed, "") << "the keys belong to the game";

	At("menu").Owner().SetActive(true);
	Frames();
	Focus::Current().Select(&The<Button>("one"));
	Key("<Keyboard>/rightArrow");
	Key("<Gamepad>/buttonSouth");
	// Escape presses the close button that the panel brings along.
	Key("<Keyboard>/escape");
	EXPECT_EQ(pressed, "twoclose");

	// The next arrow goes on from a control that was locked by being chosen.
	Focus::Current().Select(&The<Button>("two"));
	The<Button>("two").SetInteractable(false);
	// It stays selected though it is locked, but enter doesn't press it.
	Key("<Keyboard>/enter");
	EXPECT_EQ(Focus::Current().Selected(), &The<Button>("two")) << "an open tab opens no other";
	Key("<Keyboard>/leftArrow");
	EXPECT_EQ(Focus::Current().Selected(), &The<Button>("one"));
}

TEST_F(ControlsTest, KeysBeginWhereThePlayerIsLed) {
	Show(R"([{"use": "ui/Panel", "name": "menu", "active": false, "children": [
		{"use": "ui/Button", "name": "one", "RectTransform": {"at": "Left", "size": [200, 100]}},
		{"use": "ui/Button", "name": "two", "RectTransform": {"at": "Right", "size": [200, 100]}},
		{"use": "ui/Input", "name": "name", "RectTransform": {"at": "Bottom"}}]}])");
	// The menu is still switched off, so the suggestion has to be kept until it opens. Without it
	// the keys would have no reason to prefer two.
	Focus::Current().Suggest(&The<Button>("two"));  // before its screen opens
	At("menu").Owner().SetActive(true);
	Frames();
	Key("<Keyboard>/enter");
	EXPECT_EQ(Focus::Current().Selected(), &The<Button>("two"));

	Tap("name");
	Type("A");
	// If the suggestion took the focus now, the "l" would no longer reach the field.
	Focus::Current().Suggest(&The<Button>("one"));
	Type("l");
	EXPECT_EQ(The<InputField>("name").Text(), "Al") << "whoever types isn't interrupted";
}

// Opened by a touch, so that nothing shows yet where the keys are.
TEST_F(ControlsTest, OneKeyAnswersAQuestionOnceItHasBeenSeen) {
	Show(
		R"([{"name": "menu", "RectTransform": {"at": "Stretch"}, "FocusArea": {"first": "yes", "asks": true}, "children": [
		{"use": "ui/Button", "name": "no", "RectTransform": {"at": "Left", "size": [200, 100]}},
		{"use": "ui/Button", "name": "yes", "RectTransform": {"at": "Right", "size": [200, 100]}}]}])");
	std::string pressed;
	for (const char* name : {"no", "yes"}) The<Button>(name).OnClick.Add(screen, [&pressed, name] { pressed += name; });
	// Pressed as soon as the screen is there, before anyone could have read the question.
	Key("<Keyboard>/enter");
	EXPECT_EQ(pressed, "") << "that was meant for what was there before";
	// A touch where no button is, so that the mark around the selected button goes again and each
	// key begins from the same state.
	Pointers::Current().TapAt({5, 5});
	Frames(60);
	// Time alone isn't enough for the space bar: with no mark visible it doesn't answer, while the
	// gamepad's button and enter do so below.
	Key("<Keyboard>/space");
	EXPECT_EQ(pressed, "") << "whoever is in the middle of something";
	Pointers::Current().TapAt({5, 5});
	Key("<Gamepad>/buttonSouth");
	EXPECT_EQ(pressed, "yes");
	Pointers::Current().TapAt({5, 5});
	// The key answers with whatever is first at that moment, not with what was first when the
	// screen opened.
	At("menu").Get<FocusArea>()->first = &The<Button>("no");
	Key("<Keyboard>/enter");
	EXPECT_EQ(pressed, "yesno");

	// With both answers locked there is nothing that a key could choose.
	for (const char* name : {"no", "yes"}) The<Button>(name).SetInteractable(false);
	Key("<Keyboard>/enter");
	EXPECT_EQ(pressed, "yesno") << "its answers are still to come";
}

TEST_F(ControlsTest, WhoeverHammersAKeyInTheGameAnswersNoQuestion) {
	Show(
		R"([{"name": "menu", "RectTransform": {"at": "Stretch"}, "FocusArea": {"first": "yes", "back": "no", "asks": true}, "children": [
		{"use": "ui/Button", "name": "no", "RectTransform": {"at": "Left", "size": [200, 100]}},
		{"use": "ui/Button", "name": "yes", "RectTransform": {"at": "Right", "size": [200, 100]}}]}])");
	Object& menu = At("menu").Owner();
	int pressed = 0;
	for (const char* name : {"no", "yes"}) The<Button>(name).OnClick.Add(screen, [&pressed] { ++pressed; });
	// The space bar would choose yes, and the gamepad's button would go back through no; neither
	// may answer by accident.
	for (const char* key : {"<Keyboard>/space", "<Gamepad>/buttonEast"}) {
		SCOPED_TRACE(key);
		menu.SetActive(false);
		Frames(60);
		for (int tap = 0; tap < 12; ++tap) {
			// Four taps go to the game and the menu opens under the fifth. The remaining eight
			// come a fifth of a second apart, and none of them may answer, however long the menu
			// has been open by then.
			if (tap == 4) menu.SetActive(true);
			Key(key);
			Frames(10);
		}
		// The exchange also sets the count back to 0 for what follows.
		EXPECT_EQ(std::exchange(pressed, 0), 0);
		Frames(60);
		// Two taps after a second of quiet. At least one has to count, since the first may do no
		// more than show where the keys are.
		for (int tap = 0; tap < 2; ++tap) Key(key);
		EXPECT_GT(std::exchange(pressed, 0), 0) << "now it is meant";
	}
}

TEST_F(ControlsTest, TypedTextKeepsToItsRules) {
	Show(R"([{"use": "ui/Input", "name": "name", "InputField": {"mostLetters": 6}}])");
	InputField& field = The<InputField>("name");
	Type("lost");
	EXPECT_EQ(field.Text(), "") << "nobody asked for it yet";
	EXPECT_TRUE(At("placeholder").Owner().IsActive());

	Tap("name");
	Type("Adam");
	Type("backspace", TextEntry::Kind::Key);
	Type("leftArrow", TextEntry::Kind::Key);
	// Backspace has left "Ada" and the arrow stands before its last letter. With at most 6 letters
	// there is room for three more, so the fourth letter and the line break are dropped. Letters
	// are counted, not bytes: each of these takes two in UTF-8.
	Type("درجة\n");
	EXPECT_EQ(field.Text(), "Adدرجa");
	EXPECT_FALSE(At("placeholder").Owner().IsActive());
	std::string submitted;
	field.OnSubmitted.Add(screen, [&](const std::string& text) { submitted = text; });
	Type("enter", TextEntry::Kind::Key);
	EXPECT_EQ(submitted, field.Text());
	// Enter has ended the typing, so this goes nowhere.
	Type("x");
	EXPECT_EQ(field.Text(), submitted);
}

TEST_F(ControlsTest, TheEndOfALongTextIsSeenWhileItIsTyped) {
	for (const int language : {1, 0}) {
		Localization::Get().Select(language);
		Show(R"([{"use": "ui/Input", "name": "name", "RectTransform": {"at": "Centre", "size": [300, 92]}}])");
		ASSERT_TRUE(Tap("name"));
		const Place field = Where("name");
		// Counts the painted letters whose middle lies within the width of the field, after the
		// layout has settled.
		const auto lettersSeen = [&] {
			Settle();
			return std::ranges::count_if(Interface::Current().Paint().quads, [&](const Quad& quad) {
				return quad.kind[0] == Quad::Glyph && quad.middle.x > field.from.x && quad.middle.x < field.to.x;
			});
		};
		Type("MMMMMMMM");
		const auto few = lettersSeen();
		EXPECT_GT(few, 4);
		// 96 more letters, 104 in all, and about as many as before have to be seen: the field
		// neither runs empty nor squeezes them together.
		for (int i = 0; i < 12; ++i) Type("MMMMMMMM");
		EXPECT_NEAR(lettersSeen(), few, 3) << "language " << language;
	}
	Localization::Get().Forget();
}

TEST_F(ControlsTest, EnterEndsTypingAndTheArrowsLeadOn) {
	Show(R"([{"name": "menu", "RectTransform": {"at": "Stretch"}, "FocusArea": {"first": "name"}, "children": [
		{"use": "ui/Input", "name": "name", "RectTransform": {"at": "Left", "size": [220, 84]}},
		{"use": "ui/Button", "name": "done", "RectTransform": {"at": "Right", "size": [200, 100]}}]}])");
	Frames(30);
	// A real enter arrives twice, as text entry and as a key. The entry ends the typing, and the
	// key must not open the field again in the same breath.
	const auto enter = [&] {
		Input::Current().Type({TextEntry::Kind::Key, "enter"});
		Key("<Keyboard>/enter");
		Frames(30);
	};
	Key("<Keyboard>/rightArrow");  // shows where the keys are
	// Starts the typing here, and ends it when it is called again below.
	enter();
	Type("Mia");
	EXPECT_EQ(The<InputField>("name").Text(), "Mia");
	enter();
	// While the field is being typed in, arrows belong to the text; leaving it shows that the
	// typing has really ended.
	Key("<Keyboard>/rightArrow");
	EXPECT_EQ(Focus::Current().Selected(), &The<Button>("done"));
}

TEST_F(ControlsTest, ANumberIsCorrectedInBothDirectionsOfReading) {
	for (const int language : {1, 0}) {
		Localization::Get().Select(language);
		Show(R"([{"use": "ui/Input", "name": "laps", "RectTransform": {"at": "Centre", "size": [220, 84]}}])");
		InputField& field = The<InputField>("laps");
		field.SetText("2");
		Frames();
		// The digit stands at the edge where reading begins, left or right. A tap on the empty
		// middle has to put the cursor behind it, or backspace would find nothing to remove.
		ASSERT_TRUE(Tap("laps"));  // its middle, where nothing stands
		Type("backspace", TextEntry::Kind::Key);
		Type("3");
		EXPECT_EQ(field.Text(), "3") << "language " << language;
	}
	Localization::Get().Forget();
}

TEST_F(ControlsTest, ADropDownOffersItsChoices) {
	Show(
		R"([{"use": "ui/DropDown", "name": "steering", "RectTransform": {"at": "Top"}, "DropDown": {"options": ["Wheel", "Buttons", "Tilt"]}}])");
	DropDown& drop = The<DropDown>("steering");
	// Not a valid choice, so that a call with 0 could be told from no call.
	int chosen = -1;
	drop.OnChanged.Add(screen, [&](int value) { chosen = value; });
	Tap("steering");
	Frames();
	// The choices are objects named after their text, which exist once the list has opened and a
	// frame has passed. Tilt is the third and so has index 2.
	EXPECT_TRUE(Tap("Tilt"));
	Frames();
	EXPECT_EQ(chosen, 2);
	EXPECT_FALSE(drop.IsOpen());
	Tap("steering");
	Frames();
	Pointers::Current().TapAt({5, 5});
	Frames();
	EXPECT_FALSE(drop.IsOpen()) << "a touch elsewhere closes it";
}

TEST_F(ControlsTest, ListsScrollWithTheFingerAndGoBackToTheirEnds) {
	Show(
		R"([{"use": "ui/Scroll", "name": "scroll", "RectTransform": {"at": "Centre", "size": [400, 300]}, "set": {"content": {"children": [
		{"use": "ui/Button", "name": "first", "RectTransform": {"size": [null, 200]}},
		{"use": "ui/Button", "name": "last", "RectTransform": {"size": [null, 200]}}]}}}])");
	ScrollView& scroll = The<ScrollView>("scroll");
	int clicks = 0;
	The<Button>("first").OnClick.Add(screen, [&] { ++clicks; });
	// 1 is the top of the list and 0 its bottom.
	EXPECT_EQ(scroll.VerticalPosition(), 1);
	const Place place = Where("scroll");
	// Two buttons of 200 in a view of 300 leave at least 100 to scroll. The finger goes up by 40,
	// and more than half of that has to reach the list.
	Drag(place.Middle() + glm::vec2(0, 60), place.Middle() + glm::vec2(0, 100));
	EXPECT_EQ(clicks, 0) << "it was dragged, not clicked";
	EXPECT_GT(scroll.Offset().y, 20);
	// Far beyond the end; two seconds later the list has to rest exactly at its bottom.
	Drag(place.Middle(), place.Middle() + glm::vec2(0, 900));
	Frames(120);
	EXPECT_EQ(scroll.VerticalPosition(), 0);
	scroll.SetVerticalPosition(1);
	Frames();
	// Back at the top, the upper edge of the first button meets that of the view.
	EXPECT_EQ(Where("first").to.y, place.to.y);
	Input::Current().MoveMouse(place.Middle());
	Input::Current().TurnWheel({0, -1});
	Frames(2);
	EXPECT_GT(scroll.Offset().y, 0) << "one step down leads down";
}

TEST_F(ControlsTest, AThumbStopsAListAndNeedsNoSteadyHand) {
	Show(
		R"([{"use": "ui/Scroll", "name": "scroll", "RectTransform": {"at": "Centre", "size": [400, 300]}, "set": {"content": {"children": [
		{"use": "ui/Button", "name": "first", "RectTransform": {"size": [null, 1000]}},
		{"use": "ui/Button", "name": "last", "RectTransform": {"size": [null, 4000]}}]}}},
		{"use": "ui/Scroll", "name": "short", "RectTransform": {"at": "Left", "size": [400, 300]}, "set": {"content": {"children": [
		{"use": "ui/Button", "name": "only", "RectTransform": {"size": [null, 200]}}]}}}])");
	const ScrollView& scroll = The<ScrollView>("scroll");
	int clicks = 0;
	// All three share one count, because it doesn't matter which button happens to be under the
	// finger after the list has moved.
	for (const char* name : {"first", "last", "only"}) The<Button>(name).OnClick.Add(screen, [&] { ++clicks; });
	Input::Current().Press("<Touchscreen>/press");
	const glm::vec2 middle = Where("scroll").Middle();
	// Measured in thumbs, so that the roll stays equally small for the finger whatever a thumb
	// comes to on this screen.
	const glm::vec2 roll(0, Pointers::Thumb() / 44 * 9);
	Drag(middle, middle + roll);
	EXPECT_EQ(clicks, 1);
	// Three times as far, but on a list of 200 in a view of 300.
	Drag(Where("only").Middle(), Where("only").Middle() + roll * 3.0f);
	EXPECT_EQ(clicks, 2) << "nothing to scroll, so it is pressed";

	// A quick pull, after which the list goes on moving by itself.
	Drag(middle, middle + glm::vec2(0, 150));
	Frames(5);
	const float before = scroll.Offset().y;
	Frames(5);
	EXPECT_GT(scroll.Offset().y, before + 5) << "it glides on";
	// A touch without any movement. It catches the gliding list, and the button that happens to be
	// below it isn't pressed.
	Drag(middle, middle);
	const float stopped = scroll.Offset().y;
	Frames(20);
	EXPECT_EQ(scroll.Offset().y, stopped);
	EXPECT_EQ(clicks, 2) << "who stops it means nothing that passes";
	// The same touch on a list at rest is an ordinary click.
	Drag(middle, middle);
	EXPECT_EQ(clicks, 3);
}

TEST_F(ControlsTest, ListsRevealEvenWhatHasNoPlaceYet) {
	Show(
		R"([{"use": "ui/Scroll", "name": "scroll", "RectTransform": {"at": "Centre", "size": [400, 300]}, "set": {"content": {"children": [
		{"use": "ui/Button", "name": "first", "RectTransform": {"size": [null, 200]}},
		{"use": "ui/Button", "name": "last", "active": false, "RectTransform": {"size": [null, 200]}}]}}}])");
	Button& last = The<Button>("last");
	last.Owner().SetActive(true);
	// The button was switched on just now and no frame has laid it out. The wish has to last until
	// the layout is known, and then leads to the bottom.
	The<ScrollView>("scroll").Reveal(*RectTransform::Of(last.Owner()));
	Frames();
	EXPECT_EQ(The<ScrollView>("scroll").VerticalPosition(), 0);
}

TEST_F(ControlsTest, PagesSnapIntoPlace) {
	Show(
		R"([{"name": "pages", "RectTransform": {"at": "Centre", "size": [600, 300]}, "Picture": {}, "Pager": {"content": "content"}, "children": [
		{"name": "content", "RectTransform": {}, "children": [
			{"name": "a", "RectTransform": {}}, {"name": "b", "RectTransform": {}}, {"name": "c", "RectTransform": {}}]}]}])");
	Pager& pages = The<Pager>("pages");
	const Place place = Where("pages");
	// A third of the page's width to the left is enough to go on to the next page, which then has
	// to fill the frame exactly.
	Drag(place.Middle(), place.Middle() - glm::vec2(200, 0));
	Frames(90);
	EXPECT_EQ(pages.Page(), 1);
	EXPECT_EQ(Where("b"), place);
	// There are three pages; a number beyond them leads to the last.
	pages.GoTo(9);
	Frames(90);
	EXPECT_EQ(Where("c"), place);
}

TEST_F(ControlsTest, TheWholeContentCanBeRead) {
	// Compared with an empty list instead of just asking whether it is empty, so that a failure
	// prints the complaints.
	EXPECT_EQ(Content::Check(), std::vector<std::string>());
}

TEST_F(ControlsTest, LabelsFollowTheLanguage) {
	Localization::Get().SetTable("GameStrings", "en", {{"Level", "Level {LV}"}});
	Localization::Get().SetTable("GameStrings", "ar", {{"Level", "المستوى {LV}"}});
	Show(R"([{"name": "level", "Label": {}, "LocalizedText": {"key": "Level", "variables": {"LV": "1"}}}])");
	EXPECT_EQ(The<Label>("level").Text(), "Level 1");
	// A number is accepted where the screen gave text, and it has to outlast the change of
	// language.
	The<LocalizedText>("level").SetVariable("LV", 12);
	Localization::Get().Select(0);
	// The label is rewritten at once, with no frame in between.
	EXPECT_EQ(The<Label>("level").Text(), "المستوى 12");
	Localization::Get().Forget();
}

}  // namespace
}  // namespace engine
