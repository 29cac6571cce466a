/*
 * Turns a task into words and its progress into a short text.
 */
#include "game/missions/TaskText.h"

#include "engine/ui/LocalizedText.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/MissionTask.h"
#include "game/missions/tasks/MissionTaskScore.h"

namespace game {

void SetTaskText(engine::LocalizedText& text, const TaskLocalizedData& data) {
	// The translated entry refers to arguments by position, so the first is named "0", the second
	// "1".
	for (std::size_t i = 0; i < data.arguments.size(); ++i)
		text.SetVariable(std::to_string(i), engine::TextVariable(data.arguments[i]));
	text.SetEntry(LocalizationKeys::Instance().MissionsTable, data.key);
}

std::string ProgressText(const MissionTask& task) {
	if (const auto* points = dynamic_cast<const MissionTaskScore*>(&task)) return std::to_string(points->score);
	// Progress beyond the goal is capped: 7 of 5 shows as "5/5".
	return fmt::format("{}/{}", std::min(task.progress, task.threshold), task.threshold);
}

}  // namespace game
