/*
 * Counts people affected by a tool, with the event depending on the tool's type. ToolToFetch
 * decides the phase: while it returns a tool, target and description are about picking that up,
 * and afterwards about the people. It is worked out anew on each call, so dropping the tool brings
 * the first phase back.
 */
#include "game/missions/tasks/UseableItemTask.h"

#include "engine/scene/World.h"
#include "game/missions/MissionNavigator.h"
#include "game/missions/offers/TaskRandomizer.h"
#include "game/missions/requirements/PickupRequirement.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/things/Throwable.h"

namespace game {

// Hurts relies on this as well: a tool that counts NpcDance never hurts, even in a unique mission.
GEvent UseableItemTask::Counted() const {
	switch (useableType) {
		case IUsable::UsableType::PaintGun: return GEvent::BulletHit;
		case IUsable::UsableType::Drum:
		case IUsable::UsableType::MusicGun: return GEvent::NpcDance;
		case IUsable::UsableType::MeleeWeapon: return GEvent::NpcKnocked;
		case IUsable::UsableType::BoxThrowable: return GEvent::NpcHitByThrowable;
	}
	return GEvent::NpcDance;
}

engine::Object* UseableItemTask::Target() const {
	engine::Object* tool = ToolToFetch();
	return tool ? tool : CountPeopleTask::Target();
}

// Whoever sits only nods to the music.
engine::Object* UseableItemTask::NextThing() const {
	return NearestOf(WhoCounts(*this, true));
}

TaskLocalizedData UseableItemTask::GetTaskDescription() const {
	const engine::Object* tool = ToolToFetch();
	if (!tool) return GetTaskLocalizedData();
	return PickupRequirement::TextFor(TaskLocalizationUtil::GetUseableItemString(useableType), *tool);
}

engine::Object* UseableItemTask::ToolToFetch() const {
	const PlayerControllor* player = CityPlayer::Character();
	if (!player) return nullptr;
	std::vector<engine::Object*> tools;
	for (IUsable* usable : engine::World::Current().FindAll<IUsable>()) {
		// IUsable leads to its object only through Component, so whatever implements it must be a
		// component too.
		engine::Object& tool = dynamic_cast<engine::Component*>(usable)->Owner();
		// Tools without a Throwable are left out, even when their type fits.
		if (usable->Type() != useableType || !tool.Get<Throwable>()) continue;
		// One matching tool within the player's object is enough, and ends the search whatever has
		// been collected so far. Null therefore means that there is nothing to fetch.
		if (tool.IsWithin(player->Owner())) return nullptr;
		tools.push_back(&tool);
	}
	return MissionNavigator::Nearest(tools);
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
	// Comes on top of the timer drawn above, since the player may have to get the tool before
	// anybody can be counted.
	TimeLimit += TaskRandomizer::TheWayToTheTool;
}

}  // namespace game
