#include "game/missions/TaskText.h"

#include "engine/ui/LocalizedText.h"
#include "game/missions/MissionTask.h"
#include "game/ui/LocalizationKeys.h"

namespace game {

void SetTaskText(engine::LocalizedText& text, const MissionTask& task) {
	const TaskLocalizedData data = task.GetTaskLocalizedData();
	for (std::size_t i = 0; i < data.arguments.size(); ++i)
		text.SetVariable(std::to_string(i), engine::TextVariable(data.arguments[i]));
	text.SetEntry(LocalizationKeys::Instance().MissionsTable, data.key);
}

}  // namespace game
