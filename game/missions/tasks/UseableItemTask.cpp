#include "game/missions/tasks/UseableItemTask.h"

#include "engine/scene/World.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/TaskLocalizationUtil.h"
#include "game/missions/TaskRandomizer.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/things/Throwable.h"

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

void UseableItemTask::Begin() {
	CountPeopleTask::Begin();
	GlobalEventSystem::Instance->Listen(GEvent::ObjectPickup, this, &UseableItemTask::ToolPicked);
}

void UseableItemTask::End() {
	CountPeopleTask::End();
	GlobalEventSystem::Instance->RemoveListener(GEvent::ObjectPickup, this, &UseableItemTask::ToolPicked);
}

void UseableItemTask::ToolPicked() {
	if (isActive) SetMissionTarget();
}

void UseableItemTask::SetMissionTarget() {
	CountPeopleTask::SetMissionTarget();
	engine::Object* tool = isActive ? ToolToFetch() : nullptr;
	if (tool) LeadTo(tool);
}

engine::Object* UseableItemTask::ToolToFetch() const {
	const PlayerControllor* player = CityPlayer::Character();
	if (!player) return nullptr;
	engine::Object* nearest = nullptr;
	const auto distance = [player](const engine::Object& tool) {
		return glm::distance(tool.Position(), player->Owner().Position());
	};
	for (IUsable* usable : engine::World::Current().FindAll<IUsable>()) {
		engine::Object& tool = dynamic_cast<engine::Component*>(usable)->Owner();
		if (usable->Type() != useableType || !tool.Get<Throwable>()) continue;
		if (tool.IsWithin(player->Owner())) return nullptr;
		if (!nearest || distance(tool) < distance(*nearest)) nearest = &tool;
	}
	return nearest;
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
	constexpr float TheWayToTheTool = 45;  // seconds
	TimeLimit += TheWayToTheTool;
}

}  // namespace game
