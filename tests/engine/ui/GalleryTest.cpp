/*
 * Lays one spawned gallery screen out in three sizes and two languages, first to measure its
 * elements and then to draw it into an offscreen window and look at the pixels. In both tests the
 * size and the language are set first and the world is stepped afterwards, so that the layout has
 * followed before anything is read. As the screen is kept throughout, a switch must also undo what
 * the language before it did.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/render/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Selectable.h"
#include "engine/window/Window.h"
#include "tests/engine/ui/ScreenTest.h"

namespace engine {
namespace {

class GalleryTest : public ScreenTest {
protected:
	void SetUp() override {
		ScreenTest::SetUp();
		screen = &Content::Load<Template>("gallery/Controls").Spawn();
	}
	// Hides the Settle of the base: half a second of the world goes by here.
	void Settle() {
		for (int i = 0; i < 30; ++i) world.Step(1.0 / 60);
	}
	static std::string PathOf(const Object& object) {
		return (object.Parent() ? PathOf(*object.Parent()) + "/" : "") + object.Name();
	}
};

constexpr glm::ivec2 Screens[] = {{1920, 1080}, {2400, 1080}, {1440, 1080}};

TEST_F(GalleryTest, NothingIsCutOffOnAnyScreenInAnyLanguage) {
	for (const glm::ivec2 size : Screens) {
		for (const int language : {1, 0}) {
			Interface::Current().SetScreen(size);
			Localization::Get().Select(language);
			Settle();
			const std::string where = " " + std::to_string(size.x) + " x " + std::to_string(size.y) + ", language " +
									  std::to_string(language);
			for (Label* label : screen->GetAllInChildren<Label>()) {
				// The layout is measured in units of the letter size, so it takes ShownSize to
				// compare it with the rect. There is one unit of slack, and a tenth more in
				// height: a rect 40 high takes text up to 45.1.
				const glm::vec2 room = label->Rect().Size() + 1.0f;
				const glm::vec2 text = label->Layout().Size() * label->ShownSize();
				EXPECT_TRUE(text.x <= room.x && text.y <= room.y * 1.1f)
					<< PathOf(label->Owner()) << where << ": " << text.x << " x " << text.y << " in " << room.x << " x "
					<< room.y;
				EXPECT_GE(label->ShownSize(), 18) << PathOf(label->Owner()) << where;
			}
			for (Selectable* control : screen->GetAllInChildren<Selectable>()) {
				const RectTransform& rect = *RectTransform::Of(control->Owner());
				const glm::vec2 from = rect.ToScreen({0, 0}), to = rect.ToScreen(rect.Size());
				EXPECT_TRUE(from.x >= 0 && to.x <= static_cast<float>(size.x)) << PathOf(control->Owner()) << where;
			}
		}
	}
}

TEST_F(GalleryTest, IsDrawnWithoutADisplay) {
	std::filesystem::create_directory("pictures");
	for (const glm::ivec2 size : Screens) {
		for (const int language : {1, 0}) {
			Window window({.size = size, .offscreen = true});
			Localization::Get().Select(language);
			Settle();
			const Image picture = window.Picture();
			EXPECT_EQ(glm::ivec2(picture.Width(), picture.Height()), size);
			picture.Write("pictures/controls-" + std::to_string(size.x) + (language == 0 ? "-ar" : "-en") + ".png");
			// The main button is there, in its colour, on its side of the screen.
			const RectTransform& play = At("play");
			const glm::vec2 at = play.ToScreen({30, 50});
			// Image rows count from the top but ToScreen from the bottom: on 1080 rows, a height
			// of 100 is row 979.
			const Colour seen = picture.At(static_cast<int>(at.x), size.y - 1 - static_cast<int>(at.y));
			EXPECT_GT(seen.b, seen.g + 0.2f);
			// Language 0 mirrors the screen, which puts the button in the right half.
			EXPECT_EQ(at.x > static_cast<float>(size.x) / 2, language == 0);
		}
	}
}

}  // namespace
}  // namespace engine
