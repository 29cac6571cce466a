#pragma once

#include <gtest/gtest.h>

#include "engine/base/Colour.h"
#include "engine/content/Template.h"
#include "engine/text/Localization.h"
#include "engine/ui/Box.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Theme.h"

namespace engine {

// A screen with elements as a file tells them, and the game's own theme and controls.
class ScreenTest : public testing::Test {
protected:
	// A screen of the reference size, so that units are pixels, with elements as a file tells them.
	Object& Show(const char* children) {
		Interface::Current().SetScreen({1920, 1080});
		Json root = {{"name", "Screen"}, {"Canvas", Json::object()}, {"children", ParseJsonText(children)}};
		Content::Put("template", "screen", root);
		screen = &Content::Load<Template>("screen").Spawn();
		Settle();
		return *screen;
	}
	void Settle() { Interface::Current().Settle(); }
	RectTransform& At(std::string_view name) {
		Object* found = screen->FindDeep(name);
		if (!found) throw std::runtime_error("there is no " + std::string(name));
		return *RectTransform::Of(*found);
	}
	// On the screen, from its lower left.
	struct Place : Box {
		friend void PrintTo(const Place& box, std::ostream* out) {
			*out << "(" << box.from.x << ", " << box.from.y << ") to (" << box.to.x << ", " << box.to.y << ")";
		}
	};
	Place Where(std::string_view name) {
		RectTransform& rect = At(name);
		const glm::vec2 a = rect.ToScreen({0, 0}), b = rect.ToScreen(rect.Size());
		return {{glm::round(glm::min(a, b)), glm::round(glm::max(a, b))}};
	}
	void SetUp() override { Content::Open("content"); }
	void TearDown() override {
		Localization::Get().Select(1);
		Content::Close();
	}

	World world;
	Object* screen = nullptr;
};

}  // namespace engine
