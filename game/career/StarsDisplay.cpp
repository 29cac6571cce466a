#include "game/career/StarsDisplay.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Picture.h"
#include "rules/VideoRewards.h"

namespace game {

REGISTER_COMPONENT(StarsDisplay);

void StarsDisplay::UpdateStars(int points) {
	filling_.Kill();
	filling_ = engine::Tween::Between(this, shown_, static_cast<float>(points), 0.5f, [this](float now) { Show(now); });
}

void StarsDisplay::Show(float points) {
	shown_ = points;
	constexpr float PerStar = rules::VideoPoints::PointsPerStar;
	for (std::size_t i = 0; i < _starElements.size(); ++i)
		_starElements[i]->SetFillAmount(std::clamp(points / PerStar - static_cast<float>(i), 0.f, 1.f));
}

}  // namespace game
