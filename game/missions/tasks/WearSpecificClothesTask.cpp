#include "game/missions/tasks/WearSpecificClothesTask.h"

#include "engine/scene/World.h"
#include "game/account/profile/GameManager.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IWardrobe.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/player/GenericInteractable.h"
#include "game/world/KeysArea.h"

namespace game {

void WearSpecificClothesTask::Begin() {
	GlobalEventSystem::Instance->Listen(GEvent::FinishedAvatarCustomization, this,
										&WearSpecificClothesTask::CheckMissionProgress);
	CreateMissionLocationTarget(Area::PlayerHouse);
	CheckMissionProgress();
	if (!IsFinished()) PointOut();
}

// An arrow over the wardrobe, which shows the first of the items.
void WearSpecificClothesTask::PointOut() {
	const auto* wardrobe = KeysArea::Instance ? KeysArea::Instance->customizationInteractable.Get() : nullptr;
	if (wardrobe) {
		constexpr glm::vec3 Above(0, 2.5f, 0);
		taskCreatedGameobjects.emplace_back(
			&MissionItemsHolder::Instance->SpawnPointer(wardrobe->Owner().Position() + Above));
	}
	auto* shop = engine::World::Current().Find<IWardrobe>(true);
	if (shop && !customizationOutfit.empty()) shop->PointAt(customizationOutfit.begin()->second);
}

void WearSpecificClothesTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::FinishedAvatarCustomization, this,
												&WearSpecificClothesTask::CheckMissionProgress);
	if (auto* shop = engine::World::Current().Find<IWardrobe>(true)) shop->PointAt({});
}

bool WearSpecificClothesTask::IsWorn() const {
	const auto& worn = GameManager::Instance->PlayerData.equippedCustomization;
	return std::ranges::all_of(customizationOutfit, [&](const auto& wanted) {
		const auto item = worn.find(wanted.first);
		return item != worn.end() && item->second == wanted.second;
	});
}

void WearSpecificClothesTask::CheckMissionProgress() {
	if (IsWorn() && !IsFinished()) AddProgress();
}

}  // namespace game
