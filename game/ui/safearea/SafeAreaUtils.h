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
	// In the canvas's units, as offsets of a rectangle that stretches over it.
	static SafeAreaSize GetSafeAreaSizeScaled(SafeAreaSides sides, const engine::Canvas& canvas);
	static SafeAreaSize GetSafeAreaSizeFor(SafeAreaSides sides, const engine::RectTransform& rect);
};

}  // namespace game
