#pragma once

#include <functional>

#include "engine/content/Template.h"
#include "game/account/profile/DailyObjective.h"
#include "rules/Awards.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Slider;
}  // namespace engine

namespace game {

// A line for one objective of the day: how far it is, what it pays, and the button for that.
class DailyObjectiveEntry : public engine::Component {
public:
	void InitializeDailyObjectiveEntry(const DailyObjective& objective, const rules::DailyObjectiveRewards& rewards,
									   std::function<void()> claimAction);
	engine::Object* Points() const;  // what the week gains by it

private:
	void SetupRewards(const rules::DailyObjectiveRewards& rewards);

	engine::Ref<engine::LocalizedText> dailyObjectiveDescription;
	engine::Ref<engine::Label> dailyObjectivePointsText;
	engine::Ref<engine::Slider> progressBar;
	engine::Ref<engine::Label> progressText;
	engine::Ref<engine::Button> claimButton;
	engine::Ref<engine::Object> claimedObject;
	engine::Ref<engine::Object> rewardsContent;
	engine::Asset<engine::Template> rewardCell;
	BOOST_DESCRIBE_CLASS(DailyObjectiveEntry, (engine::Component), (), (),
						 (dailyObjectiveDescription, dailyObjectivePointsText, progressBar, progressText, claimButton,
						  claimedObject, rewardsContent, rewardCell))
};

}  // namespace game
