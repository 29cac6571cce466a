#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/ui/widgets/CellList.h"
#include "rules/Career.h"

namespace engine {
class Label;
class LocalizedText;
class Slider;
}  // namespace engine

namespace game {

class VideoUI;
struct AutomatedVideo;

// Shows into which videos all clips would be cut, lets the player spend free rolls on the first of them, and releases
// them together; without free rolls at once. What came of it stays to be read.
class AutomatedVideosUI : public engine::Component {
public:
	void OnAutoEditButtonPressed();
	void OnConfirmAutoRelease();
	void ResetAutomatedPanel();  // and it is gone

protected:
	void Created() override;

private:
	void CreateVideos(const std::vector<AutomatedVideo>& videos, const rules::VideoEditRewards& totalRewards);
	void ShowRolls();
	engine::Task<> Release();

	engine::Asset<engine::Template> video_;
	engine::Ref<engine::Object> _autoVideosContainer;
	engine::Ref<engine::LocalizedText> heading_;
	engine::Ref<engine::Object> choice_;  // of free rolls
	engine::Ref<engine::LocalizedText> rolls_;
	engine::Ref<engine::Slider> _numberOfRollsSlider;
	engine::Ref<engine::Label> money_;
	engine::Ref<engine::Label> followers_;
	engine::Ref<engine::Object> _automatedReleaseButton;
	CellList<VideoUI> _videos;

	BOOST_DESCRIBE_CLASS(AutomatedVideosUI, (engine::Component),
						 (OnAutoEditButtonPressed, OnConfirmAutoRelease, ResetAutomatedPanel), (),
						 (video_, _autoVideosContainer, heading_, choice_, rolls_, _numberOfRollsSlider, money_,
						  followers_, _automatedReleaseButton))
};

}  // namespace game
