#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Button;
class Label;
class Picture;
class Slider;
}  // namespace engine

namespace game {

class DailyObjectiveClaimAnim;
class DailyObjectiveEntry;

// A chest of the week.
struct DailyObjectiveRewardBox {
	engine::Ref<engine::Button> button;
	engine::Ref<engine::Picture> _rewardBoxImage;
	engine::Ref<engine::Object> shine;
	engine::Ref<engine::Object> opened;
	engine::Ref<engine::Object> owed;  // says that it is from an earlier week
	engine::Ref<engine::Label> weeklyRequirementScoreText;
	engine::Ref<engine::Label> inside;  // tells what is in it
	BOOST_DESCRIBE_CLASS(DailyObjectiveRewardBox, (),
						 (button, _rewardBoxImage, shine, opened, owed, weeklyRequirementScoreText, inside), (), ())
};

// The objectives of the day, and the chests that their points open in the course of a week.
class DailyObjectiveUI : public engine::Component {
protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	void SetDailyObjectivesValues();
	void ShowWeek();
	engine::Task<> OnDailyObjectiveClaimPressed(int index);
	engine::Task<> HandleWeeklyProgressionClaimed(int index);

	engine::Asset<engine::Template> entry;
	engine::Ref<engine::Object> dailyObjectivesParent;
	engine::Ref<engine::Label> weeklyPointsText;
	engine::Ref<engine::Slider> weeklyProgressionSlider;
	engine::Ref<DailyObjectiveClaimAnim> claimAnim;
	std::vector<DailyObjectiveRewardBox> lootBoxes;
	std::vector<engine::Ref<DailyObjectiveEntry>> dailyObjectivesEntries;
	BOOST_DESCRIBE_CLASS(DailyObjectiveUI, (engine::Component), (), (),
						 (entry, dailyObjectivesParent, weeklyPointsText, weeklyProgressionSlider, claimAnim,
						  lootBoxes))
};

}  // namespace game
