/*
 * Draws a random throwable for the chase and supplies its name for the text.
 */
#include "game/missions/tasks/ChaseTasks.h"

#include "game/missions/offers/TaskRandomizer.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"

namespace game {

void ThrowTaskChase::RandomizeTask(TaskRandomizer& random) {
	// The base goes first, so that the description set below is the one that stays.
	MissionTaskChase::RandomizeTask(random);
	des = "RandomThrowTaskChase";
	throwableType = random.GenerateThrowableType();
}

std::vector<std::string> ThrowTaskChase::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType)};
}

}  // namespace game
