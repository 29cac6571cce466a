#pragma once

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
	void InitializeDailyObjectiveEntry(DailyObjective& objective, const rules::DailyObjectiveRewards& rewards);
	engine::Object& Points() const;  // what the week gains by it
	engine::Event<> ClaimPressed;

protected:
	void Created() override;

private:
	void ChangeProgressUI();
	void SetClaimState();
	void SetupRewards(const rules::DailyObjectiveRewards& rewards);

	engine::Ref<DailyObjective> dailyObjective;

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
