#include "game/missions/tasks/UseableItemTask.h"

#include "game/missions/TaskLocalizationUtil.h"
#include "game/missions/TaskRandomizer.h"

namespace game {

GEvent UseableItemTask::Counted() const {
	switch (useableType) {
		case IUsable::UsableType::PaintGun: return GEvent::BulletHit;
		case IUsable::UsableType::Drum: return GEvent::NpcDance;
		case IUsable::UsableType::MeleeWeapon: return GEvent::NpcKnocked;
		case IUsable::UsableType::BoxThrowable: return GEvent::NpcHitByThrowable;
	}
	return GEvent::NpcDance;
}

std::vector<std::string> UseableItemTask::TextArguments() const {
	return {TaskLocalizationUtil::GetUseableItemString(useableType), TaskLocalizationUtil::GetAreaString(area)};
}

void UseableItemTask::RandomizeTask(TaskRandomizer& random) {
	des = "RandomUseTask";
	area = random.GenerateRandomArea();
	useableType = random.GenerateUseableType();
	threshold = engine::Random::Range(3, 16);
	random.GenerateRandomTimer(*this, 60, 121, true);
}

}  // namespace game
