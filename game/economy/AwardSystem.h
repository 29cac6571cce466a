#pragma once

#include <functional>
#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "rules/Awards.h"

namespace game {

// Puts what the backend has granted into the player's profile, and collects it for the screen that reveals it.
class AwardSystem : public engine::Component {
public:
	static inline engine::Ref<AwardSystem> Instance;

	AwardSystem& IncreaseMoney(int value);
	AwardSystem& IncreaseGems(int value);
	AwardSystem& IncreaseSkipIts(int value);
	AwardSystem& IncreaseEnergy(int value);  // beyond the limit, too
	AwardSystem& AdjustInfluence(int value);
	AwardSystem& IncreaseXP(int value, int playerLevel);

	// With collectIntValue it joins a waiting one of its kind.
	AwardSystem& AddReward(const rules::Award& award, bool collectIntValue);
	const std::vector<rules::Award>& AwardsData() const { return _awardsData; }
	void ClearAwards() { _awardsData.clear(); }

	// Given when the player may double what is shown; brings whether the backend did it.
	using ClaimDouble = std::function<engine::Task<bool>(rules::ClaimType)>;
	AwardSystem& ShowRewards(ClaimDouble onClaimDouble = {});
	// The screen that reveals them. When it closes it clears them and lets the event queue go on.
	engine::Event<const ClaimDouble&> OnShowRewards;

private:
	void Created() override { Instance = this; }

	std::vector<rules::Award> _awardsData;

	BOOST_DESCRIBE_CLASS(AwardSystem, (engine::Component), (), (), ())
};

}  // namespace game
