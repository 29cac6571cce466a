#pragma once

#include <functional>
#include <optional>

#include "engine/scene/Component.h"
#include "rules/Awards.h"

namespace game {

class SpritePickupEffect;

// Celebrates a claimed objective: its points fly to those of the week, and then there are the rewards to look at.
// Whoever leaves before sees them at once.
class DailyObjectiveClaimAnim : public engine::Component {
public:
	void Animate(engine::Object& points, const rules::DailyObjectiveRewards& objectiveReward,
				 std::function<void()> onArrival);

protected:
	void Disabled() override;

private:
	engine::Routine Fly(engine::Ref<engine::Object> points, std::function<void()> onArrival);
	void ShowRewards();

	engine::Ref<SpritePickupEffect> dailyObjectiveXpSpriteEffect;
	engine::Ref<engine::Object> totalWeeklyPoints;
	float spriteMoveDelay = 1.5f;     // seconds until the points have arrived
	float sliderFillDuration = 0.5f;  // seconds
	std::optional<int> experience_;   // there are rewards to be shown, with so much of it
	BOOST_DESCRIBE_CLASS(DailyObjectiveClaimAnim, (engine::Component), (), (),
						 (dailyObjectiveXpSpriteEffect, totalWeeklyPoints, spriteMoveDelay, sliderFillDuration))
};

}  // namespace game
