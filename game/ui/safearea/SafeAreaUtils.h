#pragma once

#include <glm/glm.hpp>

#include "engine/base/Event.h"
#include "game/ui/safearea/SafeAreaSides.h"

namespace engine {
class Canvas;
class RectTransform;
}  // namespace engine

namespace game {

struct SafeAreaSize {
	glm::vec2 offsetMax{0};
	glm::vec2 offsetMin{0};

	// As offsets of a rectangle's corners, the upper right one of which moves inwards.
	friend SafeAreaSize operator/(const SafeAreaSize& size, float factor) {
		return {size.offsetMax / -factor, size.offsetMin / factor};
	}
};

// How far the safe part of the screen is from its edges.
class SafeAreaUtils {
public:
	// Everybody who depends on the safe area measures again.
	static inline engine::Event<> OnUpdateSafeArea;

	static SafeAreaSize GetSafeAreaSize(SafeAreaSides sides);  // pixels
	// In the canvas's units, as offsets of a rectangle that stretches over it. Without one by the reference scale.
	static SafeAreaSize GetSafeAreaSizeScaled(SafeAreaSides sides, const engine::Canvas* canvas);
	static SafeAreaSize GetSafeAreaSizeFor(SafeAreaSides sides, const engine::RectTransform& rect);

	// The reference scale: how much larger than a phone of 1080 x 1920 the screen was when this was first asked.
	static float CanvasScaleFactor();
	// As a canvas would choose it: 0 between width and height, as far as `match` says; 1 so that all fits; 2 so that
	// nothing stays empty.
	static float CalculateScaleFactor(int matchMode, float match);
};

}  // namespace game
