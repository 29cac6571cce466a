/*
 * Loads models by id and lets the controller put them up once they arrive. LoadItem starts Load,
 * which drops the place's earlier request and then either delivers from a short history or waits
 * for a new load. Each waiting load shares a cancel mark with lastOp, through which a later
 * request reaches it. After each LoadItem the history is trimmed by what SelectedCheck still
 * wants.
 */
#include "game/customization/house/HouseCustomizationLoad.h"

#include "engine/content/Template.h"
#include "engine/render/ParticleEffect.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/AddressablesUtility.h"
#include "game/customization/house/HouseCustomizationController.h"

namespace game {

REGISTER_COMPONENT(HouseCustomizationLoad);

void HouseCustomizationLoad::LoadHouseCustomization(const std::map<Place, std::string>& equippedItem,
													HouseCustomizationController& controller) {
	for (const auto& [place, id] : equippedItem) {
		if (id.find("None") == std::string::npos) LoadItem(place, id, controller);
	}
}

void HouseCustomizationLoad::LoadItem(Place houseType, const std::string& id, HouseCustomizationController& controller,
									  std::function<void()> callback) {
	Load(houseType, id, &controller, std::move(callback));
	CheckHistory();
}

void HouseCustomizationLoad::CancelItem(Place houseType) {
	const auto last = lastOp.find(houseType);
	if (last == lastOp.end()) return;
	// The running load holds the same mark, so it sees the change although the map forgets it
	// here.
	last->second->Canceled = true;
	lastOp.erase(last);
}

engine::Task<> HouseCustomizationLoad::Load(Place houseType, std::string id,
											engine::Ref<HouseCustomizationController> controller,
											std::function<void()> callback) {
	// Done even if the history has the item, or a slower load asked for earlier could arrive later
	// and replace it.
	CancelItem(houseType);
	const auto deliver = [houseType, id, controller, callback = std::move(callback)](const engine::Model*) {
		// The controller may have gone during the wait.
		if (!controller) return;
		controller->ChangeHouseCustomization(houseType, engine::Asset<engine::Model>(id));
		if (callback) callback();
	};
	const auto known = [this, &id] {
		return std::find_if(itemsHistory.begin(), itemsHistory.end(),
							[&](const auto& item) { return item.first == id; });
	};
	if (const auto item = known(); item != itemsHistory.end()) {
		deliver(item->second.Get());
		co_return;
	}
	const auto check = std::make_shared<OperationCheck>();
	lastOp[houseType] = check;
	const std::function<void(const engine::Model*)> arrived = deliver;
	const Handle handle = co_await AddressablesUtility::LoadAssetAsyncTst<engine::Model>(id, arrived, check);
	if (!handle.Get()) co_return;
	// Searched again, because other loads may have changed the vector during the wait. If one of
	// them brought the same id, its entry is replaced, so an id stays in the list once.
	if (const auto item = known(); item != itemsHistory.end())
		item->second = handle;
	else
		itemsHistory.emplace_back(id, handle);
}

void HouseCustomizationLoad::CheckHistory() {
	if (!SelectedCheck || itemsHistory.size() <= historySize) return;
	// With historySize 2 and three entries, the oldest that isn't selected goes. One goes per call
	// at most, and if all are selected the list stays longer than its size.
	const auto unwanted = std::find_if(itemsHistory.begin(), itemsHistory.end(),
									   [this](const auto& item) { return !SelectedCheck(item.first); });
	if (unwanted == itemsHistory.end()) return;
	unwanted->second.Release();
	itemsHistory.erase(unwanted);
}

engine::Task<> HouseCustomizationLoad::LoadItemVFX(bool isLarge, Place houseType,
												   engine::Ref<HouseCustomizationController> controller) {
	auto handle = engine::LoadLater<engine::Template>(isLarge ? largeVFXAddress : normalVFXAddress);
	const engine::Template* vFX = co_await handle.Done();
	if (!vFX || !controller) co_return;
	// Held as a reference that can become null, since the effect may be destroyed while this
	// waits; isAlive then ends the loop.
	const engine::Ref<engine::Object> effect = &controller->HouseCustomizationVFX(houseType, *vFX);
	const auto isAlive = [&effect] {
		const auto* sparks = effect ? effect->GetInChildren<engine::ParticleEffect>() : nullptr;
		return sparks && sparks->IsAlive();
	};
	while (isAlive()) co_await engine::NextFrame();
	if (effect) effect->Destroy();
	// Let go only now, as the effect was made from this template and has used it until its end.
	handle.Release();
}

}  // namespace game
