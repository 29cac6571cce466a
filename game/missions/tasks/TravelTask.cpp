/*
 * Brings the player to a point or an area, by car if byCar is set. The travel requirement decides
 * when they have arrived; Arrive turns that into progress. Until the player is in the car, target
 * and description deal with getting to it instead.
 */
#include "game/missions/tasks/TravelTask.h"

#include "engine/vehicle/Car.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"

namespace game {

void TravelTask::Begin() {
	const float radius = byCar ? 9 : 5;  // metres; nobody has to stop the car on a point
	// A custom point wins over the area, and only it uses the radius. The casts to void let both
	// calls stand in one conditional whatever they return.
	customPoint ? void(CreateMissionLocationTarget(*customPoint, radius)) : void(CreateMissionLocationTarget(area));
	travelRequirement.Activate(*this, byCar);
	travelRequirement.OnRequirementStateChanged.Add(this, &TravelTask::Arrive);
}

engine::Object* TravelTask::Target() const {
	engine::Car* car = IsOutOfCar() && !IsAtHome() ? CityPlayer::Car() : nullptr;
	return car ? &car->Owner() : MissionTask::Target();
}

TaskLocalizedData TravelTask::GetTaskDescription() const {
	// Having to get out is asked first, because it overrides the task's own text.
	if (travelRequirement.MustGetOut()) return travelRequirement.Text();
	if (!IsOutOfCar()) return GetTaskLocalizedData();
	return {IsAtHome() ? "GoOutToCar" : "GetIntoCar", {}, true};
}

bool TravelTask::IsOutOfCar() const {
	return byCar && IsRunning() && !CityPlayer::IsInCar();
}

// Nobody gets into the car in the garage: it waits for them outside.
bool TravelTask::IsAtHome() {
	const PlayerControllor* player = CityPlayer::Character();
	return player && player->inHouse;
}

void TravelTask::Arrive() {
	// Both Watch and the requirement's change event come here, so IsFinished keeps one arrival
	// from being counted again.
	if (travelRequirement.IsAchieved() && !IsFinished()) AddProgress();
}

std::vector<std::string> TravelTask::TextArguments() const {
	return {TaskLocalizationUtil::GetWayString(area)};
}

}  // namespace game
