/*
 * Builds small screens from JSON and compares where their elements end up with boxes worked out by
 * hand, in pixels from the lower left of the screen. Show picks a screen of 1920 by 1080, where a
 * unit is a pixel, and settles the layout once. After a change of screen, language or scale a test
 * has to settle or step again before it reads a place, while a position that is set directly can
 * be read at once.
 */
#include <gtest/gtest.h>

#include <set>

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Painter.h"
#include "engine/ui/Picture.h"
#include "tests/engine/ui/ScreenTest.h"

namespace engine {
namespace {

class InterfaceTest : public ScreenTest {};

TEST_F(InterfaceTest, ElementsHoldOnToSidesAndCorners) {
	Show(R"([
		{"name": "corner", "RectTransform": {"at": "TopRight", "size": [100, 50], "inset": [0, 10, 20, 0]}},
		{"name": "bar", "RectTransform": {"at": "StretchTop", "size": [0, 80], "inset": [40, 0, 60, 0]}},
		{"name": "all", "RectTransform": {"at": "Stretch", "inset": 100}, "children": [
			{"name": "middle", "RectTransform": {"size": [200, 100]}}]}
	])");
	// Insets go left, top, right, bottom: the right edge is 1920 - 20 = 1900 and the top edge 1080
	// - 10 = 1070.
	EXPECT_EQ(Where("corner"), (Box{{1800, 1020}, {1900, 1070}}));
	EXPECT_EQ(Where("bar"), (Box{{40, 1000}, {1860, 1080}}));
	EXPECT_EQ(Where("all"), (Box{{100, 100}, {1820, 980}}));
	// Without "at" an element sits in the middle of its parent: the centre of "all" is (960, 540),
	// less half of 200 by 100.
	EXPECT_EQ(Where("middle"), (Box{{860, 490}, {1060, 590}}));
}

TEST_F(InterfaceTest, TheWholeReferenceSizeFitsEveryScreen) {
	Show(R"([{"name": "box", "RectTransform": {"at": "Centre", "size": [1920, 1080]}}])");
	for (const glm::vec2 size : {glm::vec2(2400, 1080), glm::vec2(1024, 768), glm::vec2(640, 360)}) {
		Interface::Current().SetScreen(size);
		Settle();
		const Box box = Where("box");
		EXPECT_TRUE(box.from.x >= 0 && box.from.y >= 0 && box.to.x <= size.x && box.to.y <= size.y) << size.x;
		// The scale is the largest that fits, so one pair of edges touches the screen. On 1024 x
		// 768 it is 1024 / 1920 = 0.533, which makes the box 1024 x 576 with 96 free below it.
		EXPECT_TRUE(box.from.x == 0 || box.from.y == 0);
	}
}

TEST_F(InterfaceTest, UprightLettersAreLargerAndWhatNeedsTheWidthStillFits) {
	Show(R"([
		{"name": "button", "RectTransform": {"at": "Centre", "size": 192}},
		{"name": "sheet", "RectTransform": {"at": "Stretch", "needs": 1920}, "children": [
			{"name": "panel", "RectTransform": {"at": "Centre", "size": [1920, 100]}}]}
	])");
	const auto isNear = [this](const char* name, const glm::vec2& size) {
		return glm::distance(Where(name).Size(), size) < 0.5f;
	};
	Interface::Current().SetScreen({960, 1800});
	Settle();
	// The scale is 128 / 192 = 2/3 here, where fitting 1920 units into 960 pixels would give 1/2
	// and a button of only 96.
	EXPECT_TRUE(isNear("button", {128, 128})) << "held level it would take a tenth of the width";
	EXPECT_TRUE(isNear("sheet", {960, 1800}));
	// "needs" makes the sheet shrink what is in it until 1920 units fit its width, so its children
	// are drawn at 1/2 while the button beside it keeps 2/3.
	EXPECT_TRUE(isNear("panel", {960, 50}));
	Interface::Current().SetScreen({1920, 1080});
	Settle();
	EXPECT_TRUE(isNear("panel", {1920, 100}));
}

TEST_F(InterfaceTest, UprightScreensAreLaidOutAnewAndBackAgain) {
	Show(R"([{
		"name": "sheet", "RectTransform": {"at": "Stretch"}, "Upright": {"RectTransform": {"needs": [960, 1600]}}, "children": [{
			"name": "grid", "RectTransform": {"at": "TopRight", "size": [800, null], "inset": [0, 40, 60, 0]}, "GridLayout": {"cellSize": [200, 100], "columns": 4},
			"Upright": {"RectTransform": {"at": "StretchTop", "inset": [80, 160, 80, 0]}, "GridLayout": {"columns": 2, "widen": true}},
			"children": [{"name": "a", "RectTransform": {}}, {"name": "b", "RectTransform": {}}, {"name": "c", "RectTransform": {}}]
		}]
	}])");
	struct Case {
		glm::ivec2 screen;
		Box grid, last;
	};
	// Upright, the sheet needs 960 x 1600 units and takes the smaller ratio: 480 x 1000 gives
	// min(0.5, 0.625) = 0.5, so the inset of 80 becomes 40 and a row of 100 becomes 50. The grid
	// then has two columns, which puts "c" in the second row. The last case repeats the first, to
	// show that the upright values are taken back.
	const Case cases[] = {
		{{1920, 1080}, {{1060, 940}, {1860, 1040}}, {{1460, 940}, {1660, 1040}}},
		{{480, 1000}, {{40, 820}, {440, 920}}, {{40, 820}, {240, 870}}},
		{{960, 1600}, {{80, 1240}, {880, 1440}}, {{80, 1240}, {480, 1340}}},
		{{1200, 1600}, {{80, 1240}, {1120, 1440}}, {{80, 1240}, {600, 1340}}},  // too low to fill the width
		{{1920, 1080}, {{1060, 940}, {1860, 1040}}, {{1460, 940}, {1660, 1040}}},
	};
	for (const Case& held : cases) {
		Interface::Current().SetScreen(held.screen);
		world.Step(0.1);
		EXPECT_EQ(Where("grid"), held.grid) << held.screen.x;
		EXPECT_EQ(Where("c"), held.last) << held.screen.x;
	}
}

TEST_F(InterfaceTest, MovingTheObjectMovesTheElement) {
	Show(R"([{"name": "a", "RectTransform": {"at": "BottomLeft", "size": [100, 100], "position": [50, 60]}},
			 {"name": "b", "RectTransform": {"at": "Top", "size": [10, 10]}}])");
	EXPECT_EQ(At("a").ScreenPosition(), glm::vec2(50, 60));
	At("a").Owner().SetPosition({500, 400, 0});
	EXPECT_EQ(Where("a"), (Box{{500, 400}, {600, 500}}));
	Settle();
	// Settling must not put the element back: the move has become its new anchored position, which
	// equals the screen position for an element held at the lower left.
	EXPECT_EQ(Where("a"), (Box{{500, 400}, {600, 500}}));
	EXPECT_EQ(At("a").AnchoredPosition(), glm::vec2(500, 400));

	At("a").SetAnchoredPosition({10, 20});
	EXPECT_EQ(At("a").ScreenPosition(), glm::vec2(10, 20)) << "seen at once, not only when the frame ends";

	At("b").Owner().SetParent(&At("a").Owner());
	Settle();
	// "b" was held at the top middle, 10 wide: 960 - 5 = 955. The new parent is at (10, 20), so
	// its anchored position has to change for it to stay there.
	EXPECT_EQ(Where("b"), (Box{{955, 1070}, {965, 1080}})) << "stays where it was on the screen";
}

TEST_F(InterfaceTest, LinesGiveRoomToTheirChildren) {
	Show(R"([
		{"name": "row", "RectTransform": {"at": "BottomLeft", "size": [600, 100]},
		 "RowLayout": {"spacing": 10, "padding": [20, 10]}, "children": [
			{"name": "icon", "RectTransform": {"size": [50, 50]}},
			{"name": "text", "RectTransform": {}, "LayoutElement": {"flexibleWidth": 1}},
			{"name": "hidden", "active": false, "RectTransform": {"size": [50, 50]}},
			{"name": "end", "RectTransform": {"size": [80, null]}}]},
		{"name": "column", "RectTransform": {"at": "TopLeft", "size": [300, null]},
		 "ColumnLayout": {"spacing": 5, "padding": 10}, "children": [
			{"name": "first", "RectTransform": {"size": [null, 40]}},
			{"name": "second", "RectTransform": {"size": [100, 60]}}]}
	])");
	EXPECT_EQ(Where("icon"), (Box{{20, 25}, {70, 75}}));
	// The flexible text gets what is left: 600 less 40 of padding, 50 and 80 for the others and
	// two gaps of 10 is 410, so 80 to 490. The hidden child takes neither width nor a gap.
	EXPECT_EQ(Where("text"), (Box{{80, 10}, {490, 90}}));
	// A size of null lets the row decide: "end" fills the height between the paddings, while
	// "icon" keeps its 50 and is centred.
	EXPECT_EQ(Where("end"), (Box{{500, 10}, {580, 90}}));
	EXPECT_EQ(Where("first"), (Box{{10, 1030}, {290, 1070}}));
	EXPECT_EQ(Where("second"), (Box{{10, 965}, {110, 1025}}));
	// 10 + 40 + 5 + 60 + 10 = 125, paddings and gap included.
	EXPECT_EQ(Where("column").Size(), glm::vec2(300, 125)) << "as high as what is in it";
}

TEST_F(InterfaceTest, LongTextsMakeRoomForShortOnes) {
	Show(R"([{"name": "row", "RectTransform": {"at": "BottomLeft", "size": [400, null]}, "RowLayout": {}, "children": [
		{"name": "short", "Label": {"text": "Yes"}},
		{"name": "long", "Label": {"text": "This one goes on for much longer than the room that there is"}}]}])");
	// The short text keeps its full width, so the long one has to break into lines, and the row,
	// whose height is null, grows with them.
	EXPECT_GE(At("short").Size().x, At("short").Owner().Get<Label>()->ContentWidth());
	EXPECT_LE(Where("long").to.x, 400);
	EXPECT_GT(At("long").Owner().Get<Label>()->Layout().Lines().size(), 1u);
	EXPECT_GT(At("row").Size().y, 60) << "grows with the lines of its text";
}

TEST_F(InterfaceTest, ALayoutSwitchedOffLeavesItsChildrenAlone) {
	Show(R"([{"name": "grid", "RectTransform": {"at": "BottomLeft", "size": [320, 200]},
		"GridLayout": {"cellSize": [100, 90], "spacing": 10}, "children": [
		{"name": "a", "RectTransform": {}}, {"name": "b", "RectTransform": {}}, {"name": "c", "RectTransform": {}},
		{"name": "d", "RectTransform": {}}]}])");
	// Three cells of 100 and two gaps of 10 fill the width of 320, so "c" ends the first row and
	// "d" begins the second, at 200 - 90 - 10 - 90 = 10.
	EXPECT_EQ(Where("c"), (Box{{220, 110}, {320, 200}}));
	EXPECT_EQ(Where("d"), (Box{{0, 10}, {100, 100}}));

	GridLayout* grid = At("grid").Owner().Get<GridLayout>();
	grid->SetEnabled(false);
	// With the layout on, this would move the others up by one cell; switched off, it must keep
	// them still and leave the shift of "d" alone.
	At("a").Owner().SetActive(false);
	At("d").SetAnchoredPosition(At("d").AnchoredPosition() + glm::vec2(7, 0));
	Settle();
	EXPECT_EQ(Where("c"), (Box{{220, 110}, {320, 200}}));
	EXPECT_EQ(Where("d"), (Box{{7, 10}, {107, 100}}));

	grid->SetEnabled(true);
	At("grid").Rebuild();
	// "a" is inactive and no longer takes a cell, so "d" is now third and stands where "c" was.
	// Its shift by 7 is gone.
	EXPECT_EQ(Where("d"), (Box{{220, 110}, {320, 200}}));
}

TEST_F(InterfaceTest, LanguagesFromTheRightTurnTheScreenRound) {
	Show(R"([
		{"name": "corner", "RectTransform": {"at": "TopLeft", "size": [100, 50], "position": [20, 0]}},
		{"name": "stick", "RectTransform": {"at": "Stretch", "keepSides": true}, "children": [
			{"name": "thumb", "RectTransform": {"at": "BottomLeft", "size": [100, 100]}}]},
		{"name": "row", "RectTransform": {"at": "BottomLeft", "size": [300, 100]}, "RowLayout": {}, "children": [
			{"name": "first", "RectTransform": {"size": [100, 100]}},
			{"name": "second", "RectTransform": {"size": [50, 100]}}]}
	])");
	Localization::Get().Select(0);
	Settle();
	// Mirrored about the middle of the screen: 20 from the left becomes 20 from the right, 1920 -
	// 20 - 100 = 1800.
	EXPECT_EQ(Where("corner"), (Box{{1800, 1030}, {1900, 1080}}));
	// What is inside an element with keepSides stays on its side.
	EXPECT_EQ(Where("thumb"), (Box{{0, 0}, {100, 100}}));
	// The row itself moves to the right edge and is also filled from there, so the first child is
	// the rightmost.
	EXPECT_EQ(Where("first"), (Box{{1820, 0}, {1920, 100}}));
	EXPECT_EQ(Where("second"), (Box{{1770, 0}, {1820, 100}}));
	Localization::Get().Select(1);
	Settle();
	EXPECT_EQ(Where("first"), (Box{{0, 0}, {100, 100}}));
}

TEST_F(InterfaceTest, AGrowingTextIsDrawnOnlyInAFewSizes) {
	Show(R"([{"name": "logo", "RectTransform": {"size": [900, 300]}, "Label": {"text": "M", "size": 150}}])");
	std::set<std::array<uint16_t, 4>> drawn;
	const auto paint = [&] {
		Settle();
		// The logo is the only thing on the screen and has a single letter, so the last quad is
		// that letter.
		const Quad& letter = Interface::Current().Paint().quads.back();
		drawn.insert(letter.part);
		return letter;
	};
	const Quad atRest = paint();
	// Some forty scales are tried. The quad has to follow each of them to within 2 pixels, while
	// the parts it is drawn from may number five at most, the one at rest included.
	for (float scale = 0.3f; scale < 1.1f; scale += 0.02f) {
		At("logo").Owner().SetLocalScale(glm::vec3(scale));
		const float height = paint().up.y;
		EXPECT_NEAR(height, atRest.up.y * scale, 2) << "at " << scale;
	}
	EXPECT_LE(drawn.size(), 5u);
	At("logo").Owner().SetLocalScale(glm::vec3(1));
	// One paint goes by before the part is compared, so the sharp drawing may come a frame after
	// the change of scale.
	paint();
	EXPECT_EQ(paint().part, atRest.part) << "it stands as sharp as ever";
}

TEST_F(InterfaceTest, FingersMeetWhatIsOnTop) {
	Show(R"([
		{"name": "below", "RectTransform": {"at": "Stretch"}, "Picture": {}},
		{"name": "raised", "RectTransform": {"at": "BottomLeft", "size": [100, 100]}, "Canvas": {"overrideSorting": true, "sortOrder": 5}, "Picture": {}},
		{"name": "window", "RectTransform": {"at": "BottomLeft", "size": [200, 200]}, "Mask": {}, "children": [
			{"name": "list", "RectTransform": {"at": "BottomLeft", "size": [900, 900]}, "Picture": {}}]},
		{"name": "ghost", "RectTransform": {"at": "Stretch"}, "CanvasGroup": {"blocksTouches": false}, "children": [
			{"name": "veil", "RectTransform": {"at": "Stretch"}, "Picture": {}}]}
	])");
	// front() needs somebody to be there; "below" covers the whole screen, so the list is never
	// empty at the points asked for.
	const auto top = [](float x, float y) { return Interface::Current().Under({x, y}).front()->Owner().Name(); };
	// "raised" comes before the list in the file and wins by its sort order alone. "veil" comes
	// last and covers everything, but its group lets touches through.
	EXPECT_EQ(top(50, 50), "raised");
	EXPECT_EQ(top(150, 150), "list");
	EXPECT_EQ(top(500, 500), "below") << "the rest of the list is cut off";
}

}  // namespace
}  // namespace engine
