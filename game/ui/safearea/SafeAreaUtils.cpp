/*
 * Measures how far the safe box lies inside the screen and turns that into offsets for a
 * rectangle. GetSafeAreaSizeFor builds on GetSafeAreaSizeScaled, and that on GetSafeAreaSize. On
 * the way pixels become canvas units, and the division makes the upper right offset negative.
 */
#include "game/ui/safearea/SafeAreaUtils.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"

namespace game {

SafeAreaSize SafeAreaUtils::GetSafeAreaSize(SafeAreaSides sides) {
	const engine::Interface& screen = engine::Interface::Current();
	const engine::Box safe = screen.SafeArea();
	const auto inset = [sides](SafeAreaSides side, float distance) {
		// Default is -9, in which only the bit of Bottom (8) is clear, so that side gives 0.
		return static_cast<int>(sides) & static_cast<int>(side) ? distance : 0.0f;
	};
	const glm::vec2 far = screen.Screen() - safe.to;
	return {{inset(SafeAreaSides::Right, far.x), inset(SafeAreaSides::Top, far.y)},
			{inset(SafeAreaSides::Left, safe.from.x), inset(SafeAreaSides::Bottom, safe.from.y)}};
}

SafeAreaSize SafeAreaUtils::GetSafeAreaSizeScaled(SafeAreaSides sides, const engine::Canvas* canvas) {
	return GetSafeAreaSize(sides) / (canvas ? canvas->ScaleFactor() : CanvasScaleFactor());
}

// A notch stays where it is when a language turns the interface round.
SafeAreaSize SafeAreaUtils::GetSafeAreaSizeFor(SafeAreaSides sides, const engine::RectTransform& rect) {
	SafeAreaSize size = GetSafeAreaSizeScaled(sides, rect.GetCanvas());
	const engine::RectTransform* parent = rect.Parent();
	if (!parent || !parent->IsMirrored()) return size;
	// Left and right trade places and signs: offsetMin.x 40 and offsetMax.x 0 become 0 and -40.
	return {{-size.offsetMin.x, size.offsetMax.y}, {-size.offsetMax.x, size.offsetMin.y}};
}

float SafeAreaUtils::CanvasScaleFactor() {
	static const float factor = CalculateScaleFactor(1, 0);
	return factor;
}

float SafeAreaUtils::CalculateScaleFactor(int matchMode, float match) {
	const glm::vec2 sides = engine::Interface::Current().Screen() / glm::vec2(1080, 1920);
	switch (matchMode) {
		// Mixes logarithms, so that double and half cancel out: 2 and 0.5 at a match of 0.5 give
		// 1, not 1.25.
		case 0: return std::exp2(glm::mix(std::log2(sides.x), std::log2(sides.y), glm::clamp(match, 0.0f, 1.0f)));
		case 1: return std::min(sides.x, sides.y);
		case 2: return std::max(sides.x, sides.y);
		default: return 0;
	}
}

}  // namespace game
