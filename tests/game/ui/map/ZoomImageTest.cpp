/*
 * Tests a picture that can be zoomed inside a scroll view, first through Zoom and then with two
 * fingers. The constructor builds the screen, and the tests step the world at 60 frames a second
 * and read the picture's scale.
 */
#include "game/ui/map/ZoomImage.h"

#include "engine/input/Input.h"
#include "engine/ui/ScrollView.h"
#include "tests/engine/ui/ScreenTest.h"

namespace game {
namespace {

class ZoomImageTest : public engine::ScreenTest {
protected:
	ZoomImageTest() {
		Show(R"([{"name": "view", "RectTransform": {"at": "Stretch"}, "ScrollView": {"content": "photo"}, "children": [
			{"name": "photo", "RectTransform": {"at": "Centre", "size": [800, 600]}, "Picture": {"colour": "sky"},
			 "ZoomImage": {"_maxZoom": 3, "_scrollRect": ".."}}]}])");
	}
	void Frames(int count) {
		for (int i = 0; i < count; ++i) world.Step(1.0 / 60);
	}
	ZoomImage& Photo() { return *At("photo").Owner().Get<ZoomImage>(); }
	float Scale() { return At("photo").Owner().LocalScale().x; }
};

TEST_F(ZoomImageTest, TheWheelZoomsWithinItsBounds) {
	Frames(2);
	// Each turn is one call and five frames, so 300 frames pass while it zooms. The frames after
	// the loop let the scale come to rest at _maxZoom, which is 3.
	for (int i = 0; i < 60; ++i) Photo().Zoom(5), Frames(5);
	Frames(120);
	EXPECT_NEAR(Scale(), 3, 0.05);
	for (int i = 0; i < 60; ++i) Photo().Zoom(-5), Frames(5);
	Frames(200);
	// The lower bound is the picture's own size.
	EXPECT_NEAR(Scale(), 1, 0.05);
}

TEST_F(ZoomImageTest, TwoFingersZoomAndTheListBelowStandsStill) {
	engine::Input& input = engine::Input::Current();
	input.TouchBegan(1, {900, 500});
	input.TouchBegan(2, {1000, 500});
	Frames(1);
	// The fingers go from 100 to 700 pixels apart. Meanwhile the scroll view must be off, or the
	// same touches would scroll it too.
	for (int i = 1; i <= 20; ++i) {
		input.TouchMoved(1, {900 - 15 * i, 500});
		input.TouchMoved(2, {1000 + 15 * i, 500});
		Frames(1);
	}
	EXPECT_FALSE(At("view").Owner().Get<engine::ScrollView>()->IsEnabled());
	EXPECT_GT(Scale(), 1.05f);
	// Only one finger lifts. The other still rests on the screen, and that is already enough for
	// scrolling to come back.
	input.TouchEnded(2, {1300, 500});
	Frames(3);
	EXPECT_TRUE(At("view").Owner().Get<engine::ScrollView>()->IsEnabled());
}

}  // namespace
}  // namespace game
