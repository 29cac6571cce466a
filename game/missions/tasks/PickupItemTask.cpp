#include "game/missions/tasks/PickupItemTask.h"

#include "game/missions/Mission.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/TaskLocalizationUtil.h"
#include "game/player/things/Throwable.h"

namespace game {

void PickupItemTask::Begin() {
	const auto found = mission->uniqueItems.find(itemId);
	if (found == mission->uniqueItems.end() || !found->second) return;
	throwableItem = found->second;
	throwableItem->Owner().SetPosition(customPointLocation);
	throwableItem->Owner().SetActive(true);
	throwableItem->OnThrowableStateChanged.Add(this, &PickupItemTask::CheckPicked);
	CreateMissionLocationTarget(customPointLocation, 5);
}

void PickupItemTask::End() {
	if (throwableItem) throwableItem->OnThrowableStateChanged.RemoveAll(this);
}

void PickupItemTask::CheckPicked() {
	if (throwableItem->throwableState == ThrowableState::Holding && !IsFinished()) AddProgress();
}

std::vector<std::string> PickupItemTask::TextArguments() const {
	return mission ? TextOfOffer(*mission->missionData).arguments : std::vector<std::string>();
}

TaskLocalizedData PickupItemTask::TextOfOffer(const MissionData& offer) const {
	const auto item = std::ranges::find(offer.uniqueItemsRequired, itemId, &UniqueItemsData::itemId);
	if (item == offer.uniqueItemsRequired.end()) return {des, {}};
	const ThrowableType type = MissionItemsHolder::ConvertToThrowableType(item->equipment);
	return {des, {TaskLocalizationUtil::GetThrowableTypeString(type)}};
}

}  // namespace game
