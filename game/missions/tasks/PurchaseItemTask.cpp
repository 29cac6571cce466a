/*
 * Has the tools shop put one item forward and waits until it is bought. For a specific item the
 * task also brings it into the shop's stock, so End undoes in reverse what Begin did: the handler,
 * the specified item, then the stock.
 */
#include "game/missions/tasks/PurchaseItemTask.h"

#include "engine/base/Reflect.h"
#include "engine/scene/Object.h"
#include "game/core/StringUtilities.h"
#include "game/economy/ToolsShop.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionSystem.h"
#include "game/world/KeysArea.h"

namespace game {

void PurchaseItemTask::Begin() {
	ToolsShop& shop = *KeysArea::Instance->toolsShop;
	if (_isSpecific) shop.AddEquipment(MissionItemsHolder::Instance->GetItem(equipmentIndex));
	shop.SetSpecifytItem(true, equipmentIndex);
	shop.OnItemBought.Add(this, &PurchaseItemTask::CheckPurchase);
	CreateMissionLocationTarget(shop.Owner().Position(), 2);
}

// The money can still be earned.
bool PurchaseItemTask::CanBeOffered() const {
	// A specific item is put on sale by Begin itself; any other needs a price.
	return _isSpecific || MissionItemsHolder::Price(equipmentIndex);
}

engine::Object* PurchaseItemTask::NextThing() const {
	return KeysArea::Instance ? &KeysArea::Instance->toolsShop->Owner() : nullptr;
}

void PurchaseItemTask::CheckPurchase(engine::Object& item, const Equipment& bought) {
	// The shop reports everything it sells, so other purchases are passed over.
	if (bought.equipment != equipmentIndex) return;
	MissionSystem::instance->AddPointOfInterest(item, bought);
	AddProgress();
}

void PurchaseItemTask::End() {
	ToolsShop* shop = KeysArea::Instance ? KeysArea::Instance->toolsShop.Get() : nullptr;
	if (!shop) return;
	shop->OnItemBought.RemoveAll(this);
	shop->SetSpecifytItem(false, equipmentIndex);
	// Only what Begin added is taken out; ordinary stock stays.
	if (_isSpecific) shop->RemoveEquipment(equipmentIndex);
}

std::vector<std::string> PurchaseItemTask::TextArguments() const {
	return {StringUtilities::GetSpriteHTML(engine::EnumName(equipmentIndex))};
}

}  // namespace game
