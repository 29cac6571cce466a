/*
 * Checks that putting a quad list in order for drawing leaves the picture as it was. Random lists
 * of overlapping shapes are drawn twice into the same window, first quad by quad in the given
 * order and then after Arrange, and the two pictures are compared pixel by pixel. The seed is set
 * once, before the first list is made.
 */
#include "engine/ui/InterfaceRenderer.h"

#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/content/Content.h"
#include "engine/render/Image.h"
#include "engine/ui/Painter.h"
#include "engine/window/Window.h"

namespace engine {
namespace {

QuadList AnyScreen() {
	QuadList list;
	Painter painter(list);
	const auto any = [](float from, float to) { return Random::Range(from, to); };
	for (int i = 0; i < 60; ++i) {
		const glm::vec2 from(any(-40, 260), any(-40, 160));
		const Box box{from, from + glm::vec2(any(5, 300), any(5, 220))};
		// Two of three shapes are fully opaque and can hide what lies under them; the others let
		// some of it through.
		const Colour colour{any(0, 1), any(0, 1), any(0, 1), i % 3 ? 1 : any(0, 1)};
		// Four of five clips are far larger than the screen and cut nothing.
		painter.frame.clip = i % 5 ? Box{{-32768, -32768}, {32767, 32767}} : Box{{30, 20}, {250, 150}};
		if (i % 4 == 0)
			painter.DrawShadow(box, colour, any(2, 20), 8);
		else if (i % 4 == 1)
			painter.DrawIcon(static_cast<uint32_t>(40 + i), box, colour);
		else
			painter.DrawBox(box, colour, i % 4 == 2 ? 0 : any(0, 30));
	}
	return list;
}

// A list that was put in order for drawing looks as if each quad had been drawn over the one before it.
TEST(InterfaceRenderer, OrderForDrawingChangesNoPixel) {
	Content::Open("content");
	Random::Seed(3);
	const glm::ivec2 size(320, 200);
	Window window({.size = size, .offscreen = true});
	InterfaceRenderer renderer;
	const auto draw = [&](const QuadList& list) {
		glClearColor(0, 0, 0, 1);
		glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
		renderer.Draw(list, size);
		return window.Picture();
	};
	int leftOut = 0;
	for (int screen = 0; screen < 30; ++screen) {
		QuadList list = AnyScreen();
		// One call each, in the given order.
		QuadList plain = list;
		plain.stretches.clear();
		// A stretch names the quad it ends before, so ends of 1, 2, 3 and so on give stretches of
		// one quad.
		for (uint32_t i = 1; i <= plain.quads.size(); ++i) plain.stretches.push_back({nullptr, i});
		const Image expected = draw(plain);

		const auto solids = InterfaceRenderer::Arrange(list, size);
		// Solids count as entries that Arrange added: 60 quads before and 55 after, with 3 solids,
		// mean that 8 were left out.
		leftOut += static_cast<int>(plain.quads.size() + solids.size() - list.quads.size());
		const Image drawn = draw(list);
		int others = 0;
		for (int y = 0; y < size.y; ++y) {
			for (int x = 0; x < size.x; ++x) {
				const glm::vec4 difference = glm::abs(drawn.At(x, y).Vector() - expected.At(x, y).Vector());
				// Allows for rounding in blending: 0.02 is about 5 steps of 255.
				others += std::max({difference.r, difference.g, difference.b}) > 0.02f;
			}
		}
		EXPECT_EQ(others, 0) << "pixels of screen " << screen;
	}
	// Without this the test would also pass if Arrange never left anything out.
	EXPECT_GT(leftOut, 100) << "what is hidden";
	Content::Close();
}

}  // namespace
}  // namespace engine
