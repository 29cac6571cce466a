/*
 * Loads the gallery scene into an offscreen window, moves between its pages by clicking buttons,
 * and compares the pictures taken before and after each click. A large difference shows that the
 * page has really changed.
 */
#include <gtest/gtest.h>

#include "engine/render/Image.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/window/Window.h"
#include "tests/engine/ui/ScreenTest.h"

namespace engine {
namespace {

class GalleryScene : public ScreenTest {
protected:
	// Two frames go by before the picture is taken, so that a click made just before has time to
	// show.
	Image Look() {
		for (int i = 0; i < 2; ++i) world.Step(1.0 / 60);
		return Window::Current()->Picture();
	}
	void Press(const char* button) {
		Object* found = world.FindObject(button);
		// A missing button fails the test but leaves only this method; the test's body goes on
		// after it.
		ASSERT_TRUE(found) << button;
		found->Get<Button>()->Click();
	}
	// How many pixels differ clearly.
	static int Difference(const Image& a, const Image& b) {
		int different = 0;
		for (int y = 0; y < a.Height(); ++y) {
			for (int x = 0; x < a.Width(); ++x)
				different += glm::distance(a.At(x, y).Vector(), b.At(x, y).Vector()) > 0.2f;
		}
		return different;
	}
};

TEST_F(GalleryScene, TurnsFromTheControlsToTheStreetAndTheMaterials) {
	Window window({.size = {320, 180}, .offscreen = true});
	Scenes::Get().Load("gallery");
	for (int i = 0; i < 5; ++i) world.Step(1.0 / 60);
	const Image controls = Look();
	Press("Controls/top/back");
	const Image street = Look();
	street.Write("pictures/gallery-street.png");
	// The window has 320 x 180 = 57600 pixels, so about a fifth of them must differ.
	EXPECT_GT(Difference(controls, street), 12000);
	EXPECT_GT(street.At(60, 15).b, street.At(60, 15).r) << "the sky over the city";
	Press("Pages/row/materials");
	const Image materials = Look();
	materials.Write("pictures/gallery-materials.png");
	EXPECT_GT(Difference(street, materials), 12000);
}

}  // namespace
}  // namespace engine
