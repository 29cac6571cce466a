/*
 * Plays the flight of an objective's points and then shows its rewards. Animate notes the
 * experience, Fly waits for the points and the slider, and ShowRewards empties the note, so the
 * rewards appear once, whether the flight ends or the component is disabled first.
 */
#include "game/economy/daily/DailyObjectiveClaimAnim.h"

#include "engine/scene/ClassInfo.h"
#include "game/economy/daily/DailyObjectiveHandler.h"
#include "game/ui/widgets/SpritePickupEffect.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveClaimAnim);

void DailyObjectiveClaimAnim::Animate(engine::Object& points, const rules::DailyObjectiveRewards& objectiveReward,
									  std::function<void()> onArrival) {
	// Claims made during a flight add up: 20 and then 30 are shown together as 50. Zero still
	// counts as something to show; only an empty value means nothing is pending.
	experience_ = experience_.value_or(0) + DailyObjectiveHandler::ExperienceIn(objectiveReward.awards);
	if (!Owner().IsActive()) return ShowRewards();
	Run(Fly(&points, std::move(onArrival)));
}

void DailyObjectiveClaimAnim::Disabled() {
	ShowRewards();
}

engine::Routine DailyObjectiveClaimAnim::Fly(engine::Ref<engine::Object> points, std::function<void()> onArrival) {
	dailyObjectiveXpSpriteEffect->Owner().SetPosition(points->Position());
	dailyObjectiveXpSpriteEffect->SpawnUI(points, totalWeeklyPoints);
	co_await engine::Seconds(spriteMoveDelay);
	onArrival();
	co_await engine::Seconds(sliderFillDuration);
	ShowRewards();
}

void DailyObjectiveClaimAnim::ShowRewards() {
	if (const auto experience = std::exchange(experience_, {})) DailyObjectiveHandler::ShowRewards(*experience);
}

}  // namespace game
