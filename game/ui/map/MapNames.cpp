/*
 * Chooses for each visible name the side of its icon where it covers least. A first pass collects
 * the screen boxes of the active icons, so that no name is placed before all of them are known.
 * The second places the names in order of id and adds each to the taken boxes, so that later names
 * avoid it.
 */
#include "game/ui/map/MapNames.h"

#include <vector>

#include "engine/scene/Object.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/map/Icon.h"

namespace game {

namespace {

using engine::Box;
using engine::RectTransform;

// In order of preference: a tie keeps the earlier side.
constexpr glm::vec2 Sides[] = {{0, -1}, {0, 1}, {1, 0}, {-1, 0}};
constexpr float Gap = 2;  // units of the canvas

Box OnScreen(const RectTransform& rect) {
	return {rect.ToScreen({0, 0}), rect.ToScreen(rect.Size())};
}

// An icon of 40 by 40 around (100, 100) and a name of 80 by 20 on side (0, -1) give a middle of
// (100, 70), so the two boxes touch at y = 80.
Box Beside(const Box& icon, const glm::vec2& side, const glm::vec2& size) {
	const glm::vec2 middle = icon.Middle() + side * (icon.Size() + size) * 0.5f;
	return {middle - size * 0.5f, middle + size * 0.5f};
}

float Covered(const Box& name, const std::vector<Box>& taken) {
	float covered = 0;
	for (const Box& other : taken) {
		const Box common = name.Common(other);
		if (!common.IsEmpty()) covered += common.Size().x * common.Size().y;
	}
	return covered;
}

}  // namespace

void PlaceNames(const std::map<int, engine::Ref<engine::Object>>& icons) {
	std::vector<Box> taken;
	for (const auto& [id, icon] : icons) {
		if (!icon || !icon->IsActive()) continue;
		taken.push_back(OnScreen(*RectTransform::Of(*icon)));
		// Some tell more above them.
		const engine::Object* more = icon->Find("top");
		if (more && more->IsActive()) taken.push_back(OnScreen(*RectTransform::Of(*more)));
	}
	for (const auto& [id, object] : icons) {
		const Icon* icon = object ? object->Get<Icon>() : nullptr;
		if (!icon || !icon->titleText || !icon->titleText->Owner().IsActive()) continue;
		const RectTransform& sign = *RectTransform::Of(*object);
		RectTransform& name = *RectTransform::Of(icon->titleText->Owner());
		const Box at = OnScreen(sign);
		// The icon's pixels per unit turn the name's size into pixels.
		const glm::vec2 size = name.Size() * at.Size() / sign.Size();

		glm::vec2 best = Sides[0];
		float least = Covered(Beside(at, best, size), taken);
		for (const glm::vec2& side : Sides) {
			const float covered = Covered(Beside(at, side, size), taken);
			if (covered < least) best = side, least = covered;
		}
		// A name right above or below another one would read as its second line.
		const Box place = Beside(at, best, size);
		const glm::vec2 apart(0, size.y * 0.5f);
		taken.push_back({place.from - apart, place.to + apart});
		// Side (0, -1) gives anchor (0.5, 0) and pivot (0.5, 1): the name hangs by its top edge
		// from the icon's lower edge, Gap units away. If the anchor already fits, nothing is
		// written.
		if (const glm::vec2 anchor = (best + 1.0f) * 0.5f; name.AnchorMin() != anchor) {
			name.SetAnchors(anchor, anchor);
			name.SetPivot(1.0f - anchor);
			name.SetAnchoredPosition(best * Gap);
		}
	}
}

}  // namespace game
