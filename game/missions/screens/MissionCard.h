#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Sequence.h"

namespace engine {
class CanvasGroup;
class Label;
class LocalizedText;
class Picture;
class RectTransform;
class Slider;
}  // namespace engine

namespace game {

class Mission;
class MissionTask;

// A running mission on the display over the city: its name, what there is to do now, how far that has come, and the
// time that is left. What is done is ticked and fades, and what comes next slides in.
class MissionCard : public engine::Component {
public:
	void SetCardData(Mission& newMission);
	// Something to do that is no mission; entries of "MissionStrings".
	void SetCustomCardData(const std::string& title, const std::string& task);
	void ShowTask(MissionTask& task);
	void ClearTasks();  // and it is gone
	void StopMissionInfoAnimation();

	engine::Ref<Mission> mission;
	engine::Ref<engine::Picture> ButtonImage;  // seen while it is the chosen one

protected:
	void Created() override;
	void Frame() override;

private:
	void ShowTime(const MissionTask& task);
	void Fill(MissionTask& task);
	void OnProgressChanged(Mission* changed, MissionTask* task);
	void StartFinishingAnimation();
	void SlideIn();
	void Shine();

	engine::Ref<engine::LocalizedText> missionTitle;
	engine::Ref<engine::CanvasGroup> taskItem;
	engine::Ref<engine::LocalizedText> taskDescription;
	engine::Ref<engine::Label> taskProgressText;
	engine::Ref<engine::Object> checkMark;
	engine::Ref<engine::Object> scoreBar;
	engine::Ref<engine::Slider> scoreSlider;
	engine::Ref<engine::RectTransform> shineImage;
	engine::Ref<engine::Object> missionInfo;  // beats while there are people to look at

	engine::Ref<MissionTask> currentActiveTask;
	engine::Ref<MissionTask> next_;  // once the one before has faded
	engine::Tween _sequence;

	BOOST_DESCRIBE_CLASS(MissionCard, (engine::Component), (ButtonImage), (),
						 (missionTitle, taskItem, taskDescription, taskProgressText, checkMark, scoreBar, scoreSlider,
						  shineImage, missionInfo))
};

}  // namespace game
