/*
 * Tests single widgets of the interface on small screens written as JSON in the tests themselves.
 * Show puts such a tree into the world and lets a few frames pass, after which a test finds
 * objects by name, taps or presses buttons, lets time run and looks at the result. The
 * expectations depend on that order, since layout, fades and flights take frames to take effect.
 * Covered are safe areas, tabs, paging with a gamepad, the flying earnings and the cells of the
 * tool shop.
 */
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Focus.h"
#include "engine/ui/SpriteAsset.h"
#include "game/ui/safearea/SafeAreaUtils.h"
#include "game/ui/tabs/TabController.h"
#include "game/ui/widgets/SpritePickupEffect.h"
#include "game/ui/widgets/ToolsItemCell.h"
#include "tests/game/ui/CityInterfaceTest.h"

namespace game {
namespace {

class WidgetsTest : public CityInterfaceTest {
protected:
	// Gives the root of the tree. The three frames let its components start and the layout settle
	// before a test measures or taps something.
	engine::Object& Show(const char* tree) {
		engine::Object& shown = world.Adopt(engine::Template::Read(engine::ParseJsonText(tree)));
		Frames(3);
		return shown;
	}
};

TEST_F(WidgetsTest, PanelsKeepClearOfTheNotchAndTheirBackgroundsDont) {
	engine::Interface::Current().SetScreen({1080, 2400});
	// The box is given by two corners, not by a corner and a size: the safe part runs from y 48 to
	// y 2328 on a screen 2400 high.
	engine::Interface::Current().SetSafeArea({{0, 48}, {1080, 2328}});
	Show(R"({"name": "screen", "Canvas": {"referenceSize": [1080, 2400]}, "children": [
		{"name": "all", "RectTransform": {"at": "Stretch", "keepSides": true}, "SafeArea": {"safeAreaSides": "All"}},
		{"name": "panel", "RectTransform": {"at": "Stretch", "keepSides": true}, "SafeArea": {}, "children": [
			{"name": "back", "RectTransform": {"at": "Stretch", "keepSides": true}, "SafeAreaInvertor": {}}]}]})");
	// The y of the rectangle's two horizontal edges in screen pixels, the one at its origin first.
	const auto edges = [this](const char* name) {
		const engine::RectTransform& rect = *The(name).Get<engine::RectTransform>();
		return glm::vec2(rect.ToScreen({0, 0}).y, rect.ToScreen(rect.Size()).y);
	};
	EXPECT_EQ(edges("all"), glm::vec2(48, 2328));
	// Without safeAreaSides the panel gives way only at the 2328 end and still starts at 0. Its
	// child with the invertor undoes even that and covers 0 to 2400.
	EXPECT_EQ(edges("panel"), glm::vec2(0, 2328));
	EXPECT_EQ(edges("back"), glm::vec2(0, 2400));

	// A change of the safe area while panels are showing has to be announced through
	// OnUpdateSafeArea. The new box starts at 0 and ends at 2300, so the panel's far edge moves
	// from 2328 to 2300.
	engine::Interface::Current().SetSafeArea({{0, 0}, {1080, 2300}});
	SafeAreaUtils::OnUpdateSafeArea();
	Frames(3);
	EXPECT_EQ(edges("panel"), glm::vec2(0, 2300));
}

TEST_F(WidgetsTest, OneTabIsOpenAndItsButtonRests) {
	TabController& tabs = *Show(R"({"name": "screen", "Canvas": {}, "RowLayout": {},
		"TabController": {"tabs": ["a", "b", "c"], "tabsButtons": ["toA", "toB", "toC"], "_initializeOnAwake": true},
		"CustomTabScaleEffect": {"_tabController": "."},
		"children": [{"name": "a", "RectTransform": {}, "Tab": {}}, {"name": "b", "RectTransform": {}, "Tab": {}},
			{"name": "c", "RectTransform": {}, "Tab": {}},
			{"use": "ui/game/TabItem", "name": "toA", "Button": {"clicked": [{"target": "#screen", "component": "TabController", "method": "OpenTab", "value": 0}]}},
			{"use": "ui/game/TabItem", "name": "toB"}, {"use": "ui/game/TabItem", "name": "toC"}]})")
							   .Get<TabController>();
	// Joins the names of all visible tabs, so two open at once would give "ac" and none would give
	// an empty string. Comparing with one letter therefore also proves that the others are closed.
	const auto open = [this] {
		return std::string(Sees("a") ? "a" : "") + (Sees("b") ? "b" : "") + (Sees("c") ? "c" : "");
	};
	// The tree names no _initialTab, and the last of the three is the one open at the start.
	EXPECT_EQ(open(), "c");
	int before = -1;
	// The listener reads CurrentTab while the event is running. It must still see 2, the tab being
	// left, so the event has to come before the index changes.
	tabs.OnTabChanged.Add(&tabs, [&](int) { before = tabs.CurrentTab(); });
	EXPECT_TRUE(Tap("toA"));
	EXPECT_EQ(open(), "a");
	EXPECT_EQ(before, 2);
	EXPECT_FALSE(tabs.ButtonOf(0)->IsInteractable());
	EXPECT_TRUE(tabs.ButtonOf(2)->IsInteractable());
	Wait(0.3);
	EXPECT_FLOAT_EQ(tabs.ButtonOf(0)->Owner().LocalScale().x, 1.25f);

	// Tab 0 was the open one before everything was closed. Opening the same index again must still
	// show it, rest its button and light it, and not be taken for no change.
	tabs.CloseAllTabs();
	tabs.OpenTab(0);
	EXPECT_EQ(open(), "a");
	EXPECT_FALSE(tabs.ButtonOf(0)->IsInteractable());
	EXPECT_TRUE(tabs.ButtonOf(0)->Owner().Find("light")->IsActive());
}

TEST_F(WidgetsTest, ShoulderButtonsTurnThePages) {
	engine::Input& input = engine::Input::Current();
	// Presses and releases a button with frames after both, then gives the name of what has the
	// focus, or an empty name if nothing has.
	const auto press = [&](std::string_view button) {
		input.Press(button);
		Frames(3);
		input.Release(button);
		Frames(3);
		const engine::Selectable* here = engine::Focus::Current().Selected();
		return here ? here->Owner().Name() : "";
	};
	press("<Gamepad>/buttonWest");           // it is in hand
	// The button stays down while the screen appears. Only a press made after that may turn a
	// page, so tab a must still be open below.
	input.Press("<Gamepad>/rightShoulder");  // opens the door to the screen
	Frames();
	Show(R"({"name": "screen", "Canvas": {}, "ColumnLayout": {}, "FocusArea": {"first": "tabs/toA"}, "children": [
		{"name": "tabs", "RectTransform": {}, "RowLayout": {},
			"TabController": {"tabs": ["#a", "#b", "#c"], "tabsButtons": ["toA", "toB", "toC"], "_initialTab": 0, "_initializeOnAwake": true}, "children": [
			{"use": "ui/game/TabItem", "name": "toA", "Button": {"clicked": [{"target": "#tabs", "component": "TabController", "method": "OpenTab", "value": 0}]}},
			{"use": "ui/game/TabItem", "name": "toB", "Button": {"interactable": false}},
			{"use": "ui/game/TabItem", "name": "toC", "Button": {"clicked": [{"target": "#tabs", "component": "TabController", "method": "OpenTab", "value": 2}]}}]},
		{"name": "a", "Tab": {}, "RectTransform": {}, "RowLayout": {}, "children": [{"use": "ui/Button", "name": "inA"}]},
		{"name": "b", "Tab": {}, "RectTransform": {}},
		{"name": "c", "Tab": {}, "RectTransform": {}, "RowLayout": {}, "children": [{"use": "ui/Button", "name": "inC"}]}]})");
	EXPECT_TRUE(Sees("a")) << "what was held turned no page";
	input.Release("<Gamepad>/rightShoulder");
	Frames();
	EXPECT_EQ(engine::Focus::Current().Selected()->Owner().Name(), "toA") << "not the neighbour of the open one";
	// The button of b isn't interactable, so one press goes from index 0 to index 2, and the focus
	// moves to the button inside the page that opened.
	EXPECT_EQ(press("<Gamepad>/rightShoulder"), "inC") << "past the one that is locked";
	EXPECT_TRUE(Sees("c"));
	EXPECT_EQ(press("<Gamepad>/rightShoulder"), "inC") << "the last one";

	engine::Localization::Get().Select(0);  // the row runs the other way
	Frames();
	// In language 0 the same shoulder button goes back through the pages: from c past the locked b
	// to a.
	EXPECT_EQ(press("<Gamepad>/rightShoulder"), "inA");
}

TEST_F(WidgetsTest, EarningsFlyIntoTheirCounterOneAfterTheOther) {
	// A fixed seed makes the random part of the flight the same in each run, which the narrow time
	// limits below rely on.
	engine::Random::Seed(1);
	auto& effect = *Show(R"({"name": "screen", "Canvas": {}, "children": [
		{"name": "from", "RectTransform": {"at": "Centre", "size": 10}},
		{"name": "counter", "RectTransform": {"at": "TopLeft", "size": 10}},
		{"name": "effect", "RectTransform": {"at": "Centre", "size": 10},
			"SpritePickupEffect": {"spriteTemplate": "FlyingMoney", "startPoint": "#from"}}]})")
						.GetInChildren<SpritePickupEffect>();
	std::vector<Sounds> heard;
	effect.OnSoundEmitted.Add(&effect, [&](Sounds sound) { heard.push_back(sound); });
	double first = 0, last = 0;
	effect.OnFirstReachEnd = [&] { first = engine::Clock::Now(); };
	effect.OnLastReachEnd = [&] { last = engine::Clock::Now(); };
	// Without a target nothing may fly or sound. The listener is already attached, so a stray
	// sound would be noticed.
	effect.SpawnUI();
	EXPECT_TRUE(heard.empty()) << "there is no counter";

	engine::Object& counter = The("counter");
	// The second round shows that the effect can be used again after it has finished. The list of
	// sounds is cleared first, or the count of 10 would become 20.
	for (int times = 0; times < 2; ++times) {
		heard.clear();
		const double start = engine::Clock::Now();
		effect.SpawnUI(nullptr, &counter);
		Wait(1.4);
		const float toGo = glm::distance(The("FlyingMoney").Position(), counter.Position());
		EXPECT_LT(toGo, 900) << "they aren't on their way";
		Wait(0.8);
		// The first arrives after about 1.45 seconds and the last after about 1.9. For ten
		// arrivals that leaves nine gaps of some 0.05 seconds on average. The two waits add up to
		// 2.2 seconds, so all have landed by now.
		EXPECT_NEAR(first - start, 1.45, 0.06);
		EXPECT_NEAR(last - start, 1.9, 0.06);
		EXPECT_EQ(std::count(heard.begin(), heard.end(), Sounds::ReachEndSpriteEffect), 10);
		EXPECT_FALSE(Sees("FlyingMoney"));
		Wait(1);
		// Whatever the arrivals do to the counter's size must be over, or repeated earnings would
		// leave it scaled.
		EXPECT_EQ(counter.LocalScale(), glm::vec3(1));
	}
}

TEST_F(WidgetsTest, ToolsAreSoldOnceForTheirPriceAndLockedOnesNotAtAll) {
	engine::Object& screen = Show(R"({"name": "screen", "Canvas": {}, "children": [
		{"use": "ui/game/ToolCell", "name": "cell", "RectTransform": {"at": "Centre"}}]})");
	auto& cell = *screen.GetInChildren<ToolsItemCell>();
	const engine::Sprite& sprite = engine::Content::Load<engine::Sprite>("throw");
	int bought = 0;
	const auto fill = [&](int price, bool locked) {
		// The values after the first are the price, the level shown on a locked cell, and whether
		// it is locked. The function is called when the tool is bought.
		cell.SetData(2, price, 7, locked, sprite, [&] { ++bought; });
		Frames(2);
	};
	fill(0, false);
	EXPECT_EQ(TextOf("buy"), engine::Localization::Get().Text("GameStrings", "FreeStore"));
	fill(250, false);
	EXPECT_EQ(TextOf("buy"), "<sprite name=\"money\"> 250");
	const auto& group = *cell.Get<engine::CanvasGroup>();
	// A freshly filled cell starts invisible and has faded in 0.4 seconds later.
	EXPECT_EQ(group.Alpha(), 0);
	Wait(0.4);
	EXPECT_EQ(group.Alpha(), 1);
	EXPECT_TRUE(Tap("buy"));
	// The cell has been filled twice by now, each time with a function that counts. One tap gives
	// 1, so a new fill must replace the old function and not add to it.
	EXPECT_EQ(bought, 1);
	fill(250, true);
	EXPECT_FALSE(Sees("buy"));
	EXPECT_EQ(TextOf("level"), "Level 7");
}

}  // namespace
}  // namespace game
