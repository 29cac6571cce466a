/*
 * Supplies the kind-specific parts of a task that counts people hit by things: which hits count,
 * what the text is given, and how a random task is made up.
 */
#include "game/missions/tasks/ThrowableTaskGeneric.h"

#include "game/core/events/EventData.h"
#include "game/missions/offers/TaskRandomizer.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"

namespace game {

bool ThrowableTaskGeneric::IsMeant(const EventData& event) const {
	return event.throwableType == throwableType;
}

std::vector<std::string> ThrowableTaskGeneric::TextArguments() const {
	// The order matters to the texts that use these; the second is empty for Area::Any.
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType), TaskLocalizationUtil::GetAreaString(area)};
}

void ThrowableTaskGeneric::RandomizeTask(TaskRandomizer& random) {
	des = "RandomThrowTaskDesc";
	area = random.GenerateRandomArea();
	throwableType = random.GenerateThrowableType();
	threshold = engine::Random::Range(3, 11);
	random.GenerateRandomTimer(*this, 60, 181, false);
}

}  // namespace game
