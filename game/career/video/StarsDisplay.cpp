/*
 * Turns points into a fill for each star and moves the stars there one by one. A new value stops
 * the running fill and starts again from what the stars show. While inactive, or when disabled
 * midway, the stars jump to their targets at once.
 */
#include "game/career/video/StarsDisplay.h"

#include "engine/scene/ClassInfo.h"
#include "game/career/video/StarElement.h"
#include "rules/VideoRewards.h"

namespace game {

REGISTER_COMPONENT(StarsDisplay);

void StarsDisplay::VideoClipUpdated(int clipPoints) {
	if (!IsActive()) return UpdateStars(clipPoints);
	const bool rising = _currentPoints < clipPoints;
	_currentPoints = clipPoints;
	filling_.Stop();
	filling_ = Run(Fill(rising));
}

engine::Routine StarsDisplay::Fill(bool rising) {
	for (std::size_t i = 0; i < _starElements.size(); ++i) {
		// Rising fills from the first star, falling empties from the last; stars already at their
		// target cost no waiting time.
		const std::size_t star = rising ? i : _starElements.size() - 1 - i;
		if (_starElements[star]->Shows(TargetOf(star))) continue;
		_starElements[star]->FillTo(TargetOf(star));
		co_await engine::Seconds(StarElement::Seconds);
	}
}

float StarsDisplay::TargetOf(std::size_t star) const {
	constexpr float PerStar = rules::VideoPoints::POINTS_PER_STAR;
	// With 7 points and 5 to a star, the stars get 1.4 cut to 1, then 0.4, then -0.6 raised to 0.
	return std::clamp(static_cast<float>(_currentPoints) / PerStar - static_cast<float>(star), 0.f, 1.f);
}

void StarsDisplay::UpdateStars(int points) {
	_currentPoints = points;
	filling_.Stop();
	for (std::size_t i = 0; i < _starElements.size(); ++i) _starElements[i]->Set(TargetOf(i));
}

}  // namespace game
