#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
class LocalizedText;
class Picture;
class Slider;
}  // namespace engine

namespace game {

class Mission;
class MissionTask;

// A running mission on the display over the city: its name, what there is to do now, how far that has come, and the
// time that is left.
class MissionCard : public engine::Component {
public:
	void SetCardData(Mission& newMission);
	// Something to do that is no mission; entries of "MissionStrings".
	void SetCustomCardData(const std::string& title, const std::string& task);
	void ShowTask(MissionTask& task);
	void ClearTasks();  // and it is gone

	engine::Ref<Mission> mission;
	engine::Ref<engine::Picture> ButtonImage;  // seen while it is the chosen one

protected:
	void Frame() override;

private:
	void OnProgressChanged(Mission* changed, MissionTask* task);
	void ShowNextTask();
	void ShowProgress(const MissionTask& task);

	engine::Ref<engine::LocalizedText> missionTitle;
	engine::Ref<engine::LocalizedText> taskDescription;
	engine::Ref<engine::Label> taskProgressText;
	engine::Ref<engine::Object> checkMark;
	engine::Ref<engine::Object> scoreBar;
	engine::Ref<engine::Slider> scoreSlider;
	engine::Ref<MissionTask> currentActiveTask;

	BOOST_DESCRIBE_CLASS(MissionCard, (engine::Component), (ButtonImage), (),
						 (missionTitle, taskDescription, taskProgressText, checkMark, scoreBar, scoreSlider))
};

}  // namespace game
