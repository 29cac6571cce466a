/*
 * Keeps the arrow and the map icon on what a mission's task wants next. Lead asks the task for its
 * target, moves the arrow if the task is active and updates the icon either way; Rest clears the
 * arrow alone. Nearest helps to choose among several things, with a preference for the one already
 * pointed at.
 */
#include "game/missions/MissionNavigator.h"

#include "engine/scene/ClassInfo.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(MissionNavigator);

namespace {

constexpr auto Goal = NavigationManager::Goal::Mission;

void PointArrow(engine::Object* place) {
	const PlayerControllor* player = CityPlayer::Character();
	// The player's hands learn of the place even without a navigation manager; null clears what
	// they wanted.
	if (auto* hands = player ? player->Get<Player_Pick>() : nullptr) hands->wanted = place;
	NavigationManager* navigation = NavigationManager::Instance;
	if (!navigation || navigation->ThingOf(Goal) == place) return;
	place ? navigation->Guide(Goal, *place) : navigation->EndGuide(Goal);
}

glm::vec3 InCity(const engine::Object& place) {
	return NavigationManager::Instance ? NavigationManager::Instance->InCity(place.Position()) : place.Position();
}

void ShowOnMap(Mission& mission, const engine::Object& place) {
	WorldMap* map = WorldMap::Instance;
	if (!map) return;
	// An id of 0 means no icon yet. Once drawn from MissionSystem the id stays with the mission,
	// so later calls move the same icon.
	if (!mission.missionID) mission.missionID = MissionSystem::instance->NextMapId();
	if (map->Icons().contains(mission.missionID))
		map->UpdateIconPosition(InCity(place), mission.missionID);
	else
		map->DrawMissionIcon(InCity(place), mission.missionID, IconType::Mission, mission.missionMapColor,
							 mission.Name());
}

}  // namespace

void MissionNavigator::OnMissionActivated() {
	if (!NavigationManager::Instance) return;
	if (MissionTask* followed = NavigationManager::Instance->activeMissionTask) followed->TaskDeselected();
	Rest();
}

void MissionNavigator::Lead(const MissionTask& task) {
	engine::Object* next = task.Target();
	if (task.isActive) PointArrow(next);
	// Without a target the icon falls back to the task's target location; the arrow has been set
	// by then and stays off.
	if (!next && task.missionTargetLocation) next = &task.missionTargetLocation->Owner();
	if (next && task.mission) ShowOnMap(*task.mission, *next);
}

void MissionNavigator::Rest() {
	PointArrow(nullptr);
}

glm::vec3 MissionNavigator::PlayerInCity() {
	const engine::Object* player = CityPlayer::Place();
	return player ? InCity(*player) : glm::vec3(0);
}

engine::Object* MissionNavigator::Nearest(const std::vector<engine::Object*>& things) {
	constexpr float MuchNearer = 4;  // metres
	const NavigationManager* navigation = NavigationManager::Instance;
	const engine::Object* current = navigation ? navigation->ThingOf(Goal) : nullptr;
	const glm::vec3 player = PlayerInCity();
	engine::Object* nearest = nullptr;
	float least = 0;
	for (engine::Object* thing : things) {
		// The thing already pointed at counts as 4 metres nearer, so the arrow doesn't flicker
		// between two. At 10 metres it counts as 6: another at 7 loses, one at 5 wins.
		const float away = glm::distance(thing->Position(), player) - (thing == current ? MuchNearer : 0);
		if (!nearest || away < least) nearest = thing, least = away;
	}
	return nearest;
}

}  // namespace game
