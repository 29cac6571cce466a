#include "game/missions/tasks/ScoreTasks.h"

#include "game/core/events/EventData.h"
#include "game/missions/TaskLocalizationUtil.h"
#include "game/missions/TaskRandomizer.h"
#include "game/npc/mood/PlayerEffector.h"

namespace game {

void HitTaskScore::Begin() {
	MissionTaskScore::Begin();
	effectData = PlayerEffector::BeginOnPlayer({makesAngry ? EffectType::Aggro : EffectType::Scared, area, true});
}

void HitTaskScore::End() {
	MissionTaskScore::End();
	PlayerEffector::EndOnPlayer(effectData);
}

void HitTaskScore::RandomizeTask(TaskRandomizer& random) {
	des = "RandomHitTaskDesc";
	area = random.GenerateRandomArea();
	timer = {10, 4, 0.5f, 0.8f, 0.3f};
}

bool ThrowableTaskScore::IsMeant(const EventData& event) {
	return event.throwableType == throwableType && MissionTaskScore::IsMeant(event);
}

std::vector<std::string> ThrowableTaskScore::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType), TaskLocalizationUtil::GetAreaString(area)};
}

void ThrowableTaskScore::RandomizeTask(TaskRandomizer& random) {
	des = "RandomThrowTaskDesc";
	area = random.GenerateRandomArea();
	throwableType = random.GenerateThrowableType();
	timer = {10, 1.5f, 1.2f, 1, 0.3f};
}

}  // namespace game
