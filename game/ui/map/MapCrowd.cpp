/*
 * Spreads crowded icons by shifting their pivots, not their positions. It notes the place and size
 * of each active icon, pushes overlapping pairs apart in memory, and only then writes the pivots.
 * The offsets start from zero on each call.
 */
#include "game/ui/map/MapCrowd.h"

#include <vector>

#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"

namespace game {

namespace {

constexpr float Closest = 0.85f;  // of what keeps two icons wholly apart
constexpr float Furthest = 1.5f;  // from their place, in their own size
constexpr int Rounds = 12;

struct Sign {
	engine::RectTransform* rect;
	glm::vec2 place;  // pixels, as all below
	glm::vec2 size;
	glm::vec2 aside{0};
	bool moves;
};

void Part(Sign& a, Sign& b) {
	if (!a.moves && !b.moves) return;
	const glm::vec2 way = b.place + b.aside - a.place - a.aside;
	const float distance = glm::length(way);
	// Only widths count: two icons 100 pixels wide and 60 apart miss 100 * 0.85 - 60 = 25, so each
	// gives way by 12.5, or one by 25 if the other stays.
	const float missing = (a.size.x + b.size.x) * 0.5f * Closest - distance;
	if (missing <= 0) return;
	// On the very same spot, one above the other.
	const glm::vec2 push = distance < 1 ? glm::vec2(0, missing) : way * (missing / distance);
	const float share = a.moves && b.moves ? 0.5f : 1;
	if (a.moves) a.aside -= push * share;
	if (b.moves) b.aside += push * share;
}

}  // namespace

void PushIconsApart(const std::map<int, engine::Ref<engine::Object>>& icons) {
	std::vector<Sign> signs;
	for (const auto& [id, icon] : icons) {
		if (!icon || !icon->IsActive()) continue;
		engine::RectTransform& rect = *engine::RectTransform::Of(*icon);
		const glm::vec2 size = rect.ToScreen(rect.Size()) - rect.ToScreen({0, 0});
		signs.push_back({&rect, rect.ScreenPosition(), size, {}, icon->Get<engine::Button>() != nullptr});
	}
	// Parting one pair can push an icon onto a third, so the pairs are gone through again.
	for (int round = 0; round < Rounds; ++round) {
		for (std::size_t i = 0; i < signs.size(); ++i) {
			for (std::size_t k = i + 1; k < signs.size(); ++k) Part(signs[i], signs[k]);
		}
	}
	for (const Sign& sign : signs) {
		const glm::vec2 most = sign.size * Furthest;
		// The pivot moves against the offset: 50 pixels to the right at a width of 100 give a
		// pivot of 0. The clamp keeps pivots between -1 and 2.
		const glm::vec2 pivot = 0.5f - glm::clamp(sign.aside, -most, most) / sign.size;
		if (glm::distance(sign.rect->Pivot(), pivot) > 0.002f) sign.rect->SetPivot(pivot);
	}
}

}  // namespace game
