/*
 * Shows a number of points as a row of stars that fill one after another. The points are kept in
 * _currentPoints, and TargetOf works out from them how full each star should be. VideoClipUpdated
 * runs there star by star, while UpdateStars sets the end state at once.
 */
#include "game/career/StarsDisplay.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Picture.h"
#include "rules/VideoRewards.h"

namespace game {

REGISTER_COMPONENT(StarsDisplay);

namespace {

constexpr float StarSeconds = 0.2f;

}  // namespace

void StarsDisplay::VideoClipUpdated(int clipPoints) {
	// An inactive display gets its final state directly, without the animation.
	if (!IsActive()) return UpdateStars(clipPoints);
	const bool rising = _currentPoints < clipPoints;
	_currentPoints = clipPoints;
	// A run still under way is stopped first, so that two never work on the same stars.
	filling_.Stop();
	filling_ = Run(Fill(rising));
}

// Rising points fill from the first star on, falling ones drain from the last. Stars already
// within 0.01 of their target are skipped without a pause, so only those that change take time.
engine::Routine StarsDisplay::Fill(bool rising) {
	for (std::size_t i = 0; i < _starElements.size(); ++i) {
		const std::size_t star = rising ? i : _starElements.size() - 1 - i;
		engine::Picture& picture = *_starElements[star];
		if (std::abs(picture.FillAmount() - TargetOf(star)) <= 0.01f) continue;
		engine::Tween::KillAll(&picture);
		FillTo(picture, TargetOf(star), StarSeconds).With(engine::Ease::Linear);
		co_await engine::Seconds(StarSeconds);
	}
}

// With five points to a star, 7 points make 1.4: the first star gets 1, the second 0.4, and the
// third, at -0.6, is held at 0.
float StarsDisplay::TargetOf(std::size_t star) const {
	constexpr float PerStar = rules::VideoPoints::POINTS_PER_STAR;
	return std::clamp(static_cast<float>(_currentPoints) / PerStar - static_cast<float>(star), 0.f, 1.f);
}

void StarsDisplay::UpdateStars(int points) {
	_currentPoints = points;
	filling_.Stop();
	for (std::size_t i = 0; i < _starElements.size(); ++i) {
		// A tween still running on the picture would go on changing the amount set below.
		engine::Tween::KillAll(_starElements[i].Get());
		_starElements[i]->SetFillAmount(TargetOf(i));
	}
}

}  // namespace game
