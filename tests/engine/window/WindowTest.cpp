#include "engine/window/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "engine/render/Image.h"

namespace engine {
namespace {

TEST(Window, DrawsWithoutADisplay) {
	Window window({.size = {64, 32}, .offscreen = true});
	glClearColor(1, 0.2f, 0, 1);
	glClear(GL_COLOR_BUFFER_BIT);
	glEnable(GL_SCISSOR_TEST);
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

}  // namespace
}  // namespace engine
