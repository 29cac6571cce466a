#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/missions/MissionTask.h"

namespace engine {
class CanvasGroup;
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

// A task on the card or in a mission's list: what there is to do, how far that has come, and a tick once it is done.
class TaskCheckItem : public engine::Component {
public:
	// On the card: what the player should do just now.
	void AddMissionTasksDescription(MissionTask& newTask);
	// In the list: all of it, ticked as soon as it is done.
	void AddMissionTasksDescription(MissionTask& newTask, const MissionData& offer);
	// Something to do that is no mission; an entry of "MissionStrings".
	void SetCustomDescription(const std::string& entry);
	void ResetCheckItem();

	engine::Tween StartFinishingAnimation();  // it is ticked, and fades
	void Appear();

protected:
	void Created() override;

private:
	void Follow(MissionTask* newTask);
	void UpdateProgressText();
	void Tick(bool done);

	engine::Ref<engine::Object> checkMark;
	engine::Ref<engine::CanvasGroup> canvasGroup;
	engine::Ref<engine::LocalizedText> taskDescriptionText;
	engine::Ref<engine::Label> taskProgressText;
	engine::Ref<MissionTask> task;
	std::optional<TaskLocalizedData> wholeText_;  // in the list

	BOOST_DESCRIBE_CLASS(TaskCheckItem, (engine::Component), (), (),
						 (checkMark, canvasGroup, taskDescriptionText, taskProgressText))
};

}  // namespace game
