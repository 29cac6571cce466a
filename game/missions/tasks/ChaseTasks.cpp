#include "game/missions/tasks/ChaseTasks.h"

#include "game/missions/TaskLocalizationUtil.h"
#include "game/missions/TaskRandomizer.h"

namespace game {

void ThrowTaskChase::RandomizeTask(TaskRandomizer& random) {
	MissionTaskChase::RandomizeTask(random);
	des = "RandomThrowTaskChase";
	throwableType = random.GenerateThrowableType();
}

std::vector<std::string> ThrowTaskChase::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType)};
}

}  // namespace game
