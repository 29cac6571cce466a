/*
 * Draws into windows made without a display and reads the pixels back, pushes events through SDL's
 * own queue, and runs paint jobs behind a window while its picture stays as it was. Each test
 * makes its own Window first, since the GL calls after it need the context that comes with it.
 */
#include "engine/window/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include <atomic>
#include <thread>

#include "engine/render/Image.h"
#include "engine/window/Backstage.h"

namespace engine {
namespace {

TEST(Window, DrawsWithoutADisplay) {
	Window window({.size = {64, 32}, .offscreen = true});
	glClearColor(1, 0.2f, 0, 1);
	glClear(GL_COLOR_BUFFER_BIT);
	glEnable(GL_SCISSOR_TEST);
	// GL counts rows from the bottom, so 24 to 31 are the top eight of 32. In the picture, row 2
	// is therefore blue and row 20 still orange.
	glScissor(0, 24, 64, 8);
	glClearColor(0, 0, 1, 1);
	glClear(GL_COLOR_BUFFER_BIT);
	glDisable(GL_SCISSOR_TEST);

	const Image picture = window.Picture();
	ASSERT_EQ(picture.Width(), 64);
	ASSERT_EQ(picture.Height(), 32);
	EXPECT_EQ(picture.At(5, 2), (Colour{0, 0, 1, 1})) << "the first row is the top one";
	EXPECT_EQ(picture.At(5, 20), (Colour{1, 0.2f, 0, 1}));
}

TEST(Window, HandsOutWhatThePlayerDoes) {
	struct Listener : Referable {
		void Hear(const SDL_Event& event) { heard.push_back(event.type); }
		std::vector<uint32_t> heard;
	} listener;
	Window window({.size = {64, 32}, .offscreen = true});
	// Takes out whatever is queued already, so that the listener hears just the two events pushed
	// below.
	window.PumpEvents();
	window.OnEvent.Add(&listener, &Listener::Hear);

	for (const uint32_t type : {SDL_KEYDOWN, SDL_QUIT}) {
		SDL_Event event{};
		event.type = type;
		SDL_PushEvent(&event);
	}
	EXPECT_FALSE(window.WantsToClose());
	window.PumpEvents();
	EXPECT_EQ(listener.heard, (std::vector<uint32_t>{SDL_KEYDOWN, SDL_QUIT}));
	EXPECT_TRUE(window.WantsToClose());
}

TEST(Window, MakesThingsReadyBehindTheGame) {
	std::atomic<int> drawn = 0;
	{
		Window window({.size = {64, 32}, .offscreen = true});
		glClearColor(0, 0, 1, 1);
		const auto paint = [&] {
			glClearColor(1, 0, 0, 1);
			glClear(GL_COLOR_BUFFER_BIT);
			std::array<uint8_t, 4> pixel{};
			glReadPixels(0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel.data());
			drawn += pixel[0] == 255;
		};
		Backstage& backstage = window.Behind();
		for (int again = 0; again < 2; ++again) {
			for (int i = 0; i < 5; ++i) backstage.Run(paint);
			// A job that throws must neither stop the others nor leave the backstage busy; the
			// second time round shows that it still works afterwards.
			backstage.Run([] { throw std::runtime_error("a card that can't do it"); });
			while (backstage.IsBusy()) std::this_thread::yield();
			EXPECT_EQ(drawn, 5 * (again + 1));
		}
		glClear(GL_COLOR_BUFFER_BIT);
		EXPECT_EQ(window.Picture().At(1, 1), (Colour{0, 0, 1, 1})) << "the game's own picture knows nothing of it";
		// One after the other these would take two seconds. The count stands at 10 by now, so less
		// than 60 means that fewer than 50 of them ran.
		for (int i = 0; i < 100; ++i) {
			backstage.Run([&] {
				std::this_thread::sleep_for(std::chrono::milliseconds(20));
				++drawn;
			});
		}
	}
	EXPECT_LT(drawn, 60) << "who closes the window doesn't wait for all of it";
}

}  // namespace
}  // namespace engine
