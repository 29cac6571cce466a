/*
 * Puts one of the mission's unique things in its place, shows where it is and waits until it is
 * held. Begin looks the thing up by itemId and keeps it in throwableItem, on which the guidance,
 * the clean-up and the description in play depend. The text of an offer is made from the mission's
 * data instead, so it needs no thing in the world.
 */
#include "game/missions/tasks/PickupItemTask.h"

#include "game/missions/Mission.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/requirements/PickupRequirement.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"
#include "game/player/things/Throwable.h"

namespace game {

void PickupItemTask::Begin() {
	const auto found = mission->uniqueItems.find(itemId);
	// Without the thing throwableItem stays null, and the other methods do without it.
	if (found == mission->uniqueItems.end() || !found->second) return;
	throwableItem = found->second;
	throwableItem->Owner().SetPosition(Place());
	throwableItem->Owner().SetActive(true);
	throwableItem->OnThrowableStateChanged.Add(this, &PickupItemTask::CheckPicked);
	CreateMissionLocationTarget(Place(), 5);
}

glm::vec3 PickupItemTask::Place() const {
	const auto& places = MissionsHandler::Instance->missionSpawnPoints;
	// The cast turns -1 into the largest possible index, so one comparison sends both -1 and a
	// number past the end of the list to customPointLocation.
	const auto index = static_cast<std::size_t>(missionSpawnPosition);
	return index < places.size() ? places[index]->Position() : customPointLocation;
}

void PickupItemTask::End() {
	if (throwableItem) throwableItem->OnThrowableStateChanged.RemoveAll(this);
}

engine::Object* PickupItemTask::NextThing() const {
	return throwableItem ? &throwableItem->Owner() : nullptr;
}

void PickupItemTask::CheckPicked() {
	// Called at every change of state, so throwing or dropping the thing comes here too. Picking
	// it up again after the task is finished adds nothing.
	if (throwableItem->throwableState == ThrowableState::Holding && !IsFinished()) AddProgress();
}

TaskLocalizedData PickupItemTask::GetTaskDescription() const {
	if (!throwableItem) return GetTaskLocalizedData();
	return PickupRequirement::TextFor(TaskLocalizationUtil::GetThrowableTypeString(throwableItem->throwableType),
									  throwableItem->Owner());
}

std::vector<std::string> PickupItemTask::TextArguments() const {
	return mission ? TextOfOffer(*mission->missionData).arguments : std::vector<std::string>();
}

TaskLocalizedData PickupItemTask::TextOfOffer(const MissionData& offer) const {
	const auto item = std::ranges::find(offer.uniqueItemsRequired, itemId, &UniqueItemsData::itemId);
	// An offer that doesn't list the thing gets the plain description, with no arguments to fill
	// in.
	if (item == offer.uniqueItemsRequired.end()) return {des, {}};
	const ThrowableType type = MissionItemsHolder::ConvertToThrowableType(item->equipment);
	return {des, {TaskLocalizationUtil::GetThrowableTypeString(type)}};
}

}  // namespace game
