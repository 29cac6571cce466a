/*
 * Turns a list of points into bands for a SpeckList. Show measures the way along the line, then
 * cuts it into dashes or takes it whole; every place on it is told as metres from the first point,
 * from which position and colour are worked out.
 */
#include "engine/render/LineRenderer.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"

namespace engine {

REGISTER_COMPONENT(LineRenderer);

Colour LineRenderer::ColourAt(float part) const {
	if (colours.empty()) return Colour::White();
	// With three colours, part 0.75 gives place 1.5: halfway between the second and the third.
	const float place = glm::clamp(part, 0.f, 1.f) * static_cast<float>(colours.size() - 1);
	const auto first = static_cast<std::size_t>(place);
	return Mix(colours[first], colours[std::min(first + 1, colours.size() - 1)], place - static_cast<float>(first));
}

void LineRenderer::Show(SpeckList& specks) const {
	if (points.size() < 2) return;
	std::vector<float> lengths{0};  // from the first point
	for (std::size_t i = 1; i < points.size(); ++i)
		lengths.push_back(lengths.back() + glm::distance(points[i - 1], points[i]));
	const float whole = lengths.back();
	if (whole <= 0) return;

	const auto at = [&](float way) {
		const auto next = std::ranges::upper_bound(lengths, way) - lengths.begin();
		// The end of the line has no corner beyond it, so it is held to the last segment.
		const std::size_t i = std::clamp<std::size_t>(static_cast<std::size_t>(next), 1, points.size() - 1);
		const float part = InverseLerp(lengths[i - 1], lengths[i], way);
		const glm::vec3 point = glm::mix(points[i - 1], points[i], part);
		return SpeckList::Point{local ? Owner().ToWorld(point) : point, width, ColourAt(way / whole)};
	};
	const auto band = [&](float from, float to) {
		std::vector<SpeckList::Point> pieces{at(from)};
		// Corners within the band are added so that it follows the bends.
		for (const float corner : lengths) {
			if (corner > from && corner < to) pieces.push_back(at(corner));
		}
		pieces.push_back(at(to));
		specks.AddBand(pieces, shine, lying, soft);
	};
	const float period = dash + gap;
	// A line of many thousand dashes is one line to the eye.
	if (dash <= 0 || gap <= 0 || whole / period > 4000) return band(0, whole);
	// Begins at or before the line, so that a dash can run in over its start. Dash 2, gap 1 and
	// offset 1.25 begin at -2.25: that dash is dropped, and the next covers 0.75 to 2.75.
	for (float start = (offset - std::ceil(offset)) * period; start < whole; start += period) {
		const float from = std::max(start, 0.f), to = std::min(start + dash, whole);
		if (to > from) band(from, to);
	}
}

}  // namespace engine
