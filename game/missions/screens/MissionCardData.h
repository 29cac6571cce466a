#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/npc/crowd/RoleSpecificNpc.h"

namespace engine {
class LocalizedText;
class Picture;
class RectTransform;
}  // namespace engine

namespace game {

class Mission;
class MissionCard;
class MissionTask;
class TaskCheckItem;

// The running mission on the display over the city: its name, what there is to do now, and the time that is left. What
// is done is ticked and fades, and what comes next slides in.
class MissionCardData : public engine::Component {
public:
	void SetCardData(Mission& newMission);
	// Something to do that is no mission; entries of "MissionStrings".
	void SetCustomCardData(const std::string& title, const std::string& task);
	void ShowTask(MissionTask& task);
	void ClearTasks();  // and it is gone
	void StopMissionInfoAnimation();

	engine::Ref<Mission> mission;

private:
	void ShowTime(const MissionTask& task);
	void Fill(MissionTask& task);
	void ShowWho(const MissionTask& task);
	engine::Routine ShowPhoto(RoleSpecificNpc role);
	void ShowNextTask();
	void SlideIn();
	void Shine();

	engine::Ref<engine::LocalizedText> missionTitle;
	engine::Ref<TaskCheckItem> currentActiveTask;
	engine::Ref<engine::Object> scoreBar;
	engine::Ref<engine::RectTransform> shineImage;
	engine::Ref<engine::Object> missionInfo;  // beats while there are people to look at
	engine::Ref<engine::Picture> photo_;      // of the one whom the task is about
	engine::RoutineHandle photographer_;
	engine::Ref<MissionTask> next_;  // once the one before has faded
	engine::Tween _sequence;

	BOOST_DESCRIBE_CLASS(MissionCardData, (engine::Component), (), (),
						 (missionTitle, currentActiveTask, scoreBar, shineImage, missionInfo, photo_))
};

}  // namespace game
