#include "game/ui/safearea/SafeAreaUtils.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"

namespace game {

SafeAreaSize SafeAreaUtils::GetSafeAreaSize(SafeAreaSides sides) {
	const engine::Interface& screen = engine::Interface::Current();
	const engine::Box safe = screen.SafeArea();
	const auto inset = [sides](SafeAreaSides side, float distance) {
		return static_cast<int>(sides) & static_cast<int>(side) ? distance : 0.0f;
	};
	const glm::vec2 far = screen.Screen() - safe.to;
	return {{inset(SafeAreaSides::Right, far.x), inset(SafeAreaSides::Top, far.y)},
			{inset(SafeAreaSides::Left, safe.from.x), inset(SafeAreaSides::Bottom, safe.from.y)}};
}

SafeAreaSize SafeAreaUtils::GetSafeAreaSizeScaled(SafeAreaSides sides, const engine::Canvas& canvas) {
	return GetSafeAreaSize(sides) / canvas.ScaleFactor();
}

// A notch stays where it is when a language turns the interface round.
SafeAreaSize SafeAreaUtils::GetSafeAreaSizeFor(SafeAreaSides sides, const engine::RectTransform& rect) {
	SafeAreaSize size = GetSafeAreaSizeScaled(sides, *rect.GetCanvas());
	const engine::RectTransform* parent = rect.Parent();
	if (!parent || !parent->IsMirrored()) return size;
	return {{-size.offsetMin.x, size.offsetMax.y}, {-size.offsetMax.x, size.offsetMin.y}};
}

}  // namespace game
