/*
 * Waits until the player wears a given outfit. Each finished customization compares what is worn
 * with the outfit; whatever is missing is pointed out in the wardrobe, and progress is added once
 * nothing is. Begin makes the same check at once, and only if the task is still open does it mark
 * the wardrobe in the house.
 */
#include "game/missions/tasks/WearSpecificClothesTask.h"

#include "engine/physics/BoxCollider.h"
#include "engine/scene/World.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IWardrobe.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/player/GenericInteractable.h"
#include "game/world/KeysArea.h"

namespace game {

void WearSpecificClothesTask::Begin() {
	// Listening starts before the first check, which may already complete the task for a player
	// dressed that way.
	GlobalEventSystem::Instance->Listen(GEvent::FinishedAvatarCustomization, this,
										&WearSpecificClothesTask::CheckMissionProgress);
	CreateMissionLocationTarget(Area::PlayerHouse);
	CheckMissionProgress();
	if (!IsFinished()) PointOut();
}

// Up to the wardrobe itself, so that the neighbourhood doesn't count as being there.
engine::Object* WearSpecificClothesTask::NextThing() const {
	return Wardrobe();
}

engine::Object* WearSpecificClothesTask::Wardrobe() {
	const auto* wardrobe = KeysArea::Instance ? KeysArea::Instance->customizationInteractable.Get() : nullptr;
	return wardrobe ? &wardrobe->Owner() : nullptr;
}

void WearSpecificClothesTask::PointOut() {
	if (const engine::Object* wardrobe = Wardrobe()) {
		constexpr glm::vec3 Above(0, 2.5f, 0);
		taskCreatedGameobjects.emplace_back(&MissionItemsHolder::Instance->SpawnPointer(wardrobe->Position() + Above));
		// With the wardrobe as the goal, the house's zone is switched off. If there is no
		// wardrobe, this is never reached and the zone stays on.
		if (auto* zone = missionTargetLocation ? missionTargetLocation->Get<engine::BoxCollider>() : nullptr)
			zone->SetEnabled(false);
	}
}

void WearSpecificClothesTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::FinishedAvatarCustomization, this,
												&WearSpecificClothesTask::CheckMissionProgress);
	// An empty list takes back what CheckMissionProgress had the wardrobe point at.
	if (auto* shop = engine::World::Current().Find<IWardrobe>(true)) shop->PointAt({});
}

// Only the outfit's slots are compared, so other clothes don't matter. An empty slot and a
// different item both count as missing, and an empty outfit is complete at once.
std::vector<std::string> WearSpecificClothesTask::MissingItems() const {
	const auto& worn = PlayerData::Current().equippedCustomization;
	std::vector<std::string> missing;
	for (const auto& [slot, id] : customizationOutfit) {
		const auto item = worn.find(slot);
		if (item == worn.end() || item->second != id) missing.push_back(id);
	}
	return missing;
}

void WearSpecificClothesTask::CheckMissionProgress() {
	std::vector<std::string> missing = MissingItems();
	if (missing.empty() && !IsFinished()) return AddProgress();
	auto* shop = engine::World::Current().Find<IWardrobe>(true);
	// The whole list is handed over anew each time, so items put on since then drop out of it.
	if (!missing.empty() && shop) shop->PointAt(std::move(missing));
}

}  // namespace game
