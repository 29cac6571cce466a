/*
 * Remembers where the object has been. LateFrame ages the points, drops old ones from the back and
 * adds a new one in front after enough movement; Show makes a band of them.
 */
#include "engine/render/TrailRenderer.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(TrailRenderer);

void TrailRenderer::Enabled() {
	SpeckSource::Enabled();
	// Otherwise the band would reach back to where the object was disabled.
	Clear();
}

void TrailRenderer::LateFrame() {
	constexpr float step = 0.05f;  // metres between two points
	for (Point& point : points_) point.age += Clock::Delta();
	while (!points_.empty() && points_.back().age > seconds) points_.pop_back();
	const glm::vec3 place = Owner().Position();
	if (emitting && (points_.empty() || glm::distance(points_.front().place, place) > step))
		points_.push_front({place, 0});
}

void TrailRenderer::Show(SpeckList& specks) const {
	std::vector<SpeckList::Point> band;
	// Closes the gap between the object and its newest point.
	if (emitting) band.push_back({Owner().Position(), width, colour});
	for (const Point& point : points_) {
		// After 0.1 of 0.4 seconds, 0.75 of the width and opacity is left.
		const float left = 1 - point.age / seconds;
		band.push_back({point.place, width * left, colour.WithAlpha(colour.a * left)});
	}
	specks.AddBand(band, shine);
}

}  // namespace engine
