/*
 * Looks up the player's items by id and keeps the list of those not yet looked at. That list is
 * read from the stored settings at first use and written back whole after every addition or
 * removal. The items themselves are held in memory alone.
 */
#include "game/account/profile/Inventory.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "game/core/kinds/ShopItems.h"

namespace game {

std::shared_ptr<ShopItemBase> Inventory::GetInventoryCustomizationData(std::string_view id) const {
	const auto found = std::ranges::find(InventoryCustomizations, id, &Owned::id);
	return found == InventoryCustomizations.end() ? nullptr : found->item;
}

int Inventory::GetCustomizationItemShards(std::string_view id) const {
	const auto item = GetInventoryCustomizationData(id);
	// Zero stands for an item not held as well as for one without shards.
	return item ? item->shards : 0;
}

void Inventory::UpdateCustomizationItemShards(const std::string& id, std::shared_ptr<ShopItemBase> item) {
	const auto found = std::ranges::find(InventoryCustomizations, id, &Owned::id);
	if (found == InventoryCustomizations.end())
		InventoryCustomizations.push_back({id, std::move(item)});
	else
		found->item = std::move(item);
}

const std::vector<std::string>& Inventory::GetNewCustomizationsData() const {
	if (newCustomizationsId) return *newCustomizationsId;
	// Set before the reading, so that a damaged text leaves an empty list and is not parsed again
	// on each call.
	newCustomizationsId.emplace();
	try {
		const std::string stored = engine::StoredSettings::GetText(NewCustomizationsKey, "[]");
		newCustomizationsId = engine::ParseJson<std::vector<std::string>>(stored);
	} catch (const engine::JsonError& error) {
		engine::Log::Warning("The list of new items is damaged and begins afresh: {}", error.what());
	}
	return *newCustomizationsId;
}

bool Inventory::CheckIfNewCustomizations(std::string_view id) const {
	const auto& ids = GetNewCustomizationsData();
	return std::ranges::find(ids, id) != ids.end();
}

void Inventory::AddNewCustomizationsData(const std::string& id) {
	if (CheckIfNewCustomizations(id)) return;
	// The check above has already loaded the list, so it can be used directly here.
	newCustomizationsId->push_back(id);
	SaveNewCustomizations();
}

void Inventory::RemoveNewCustomizationsData(const std::string& id) {
	if (!CheckIfNewCustomizations(id)) return;
	std::erase(*newCustomizationsId, id);
	SaveNewCustomizations();
}

void Inventory::RemovePlayerPrefs() {
	// An empty list, not an unset one: later calls need not read the setting again.
	newCustomizationsId.emplace();
	engine::StoredSettings::Delete(NewCustomizationsKey);
}

void Inventory::SaveNewCustomizations() const {
	// Callers must have loaded the list first.
	engine::StoredSettings::SetText(NewCustomizationsKey, engine::ToJsonText(*newCustomizationsId));
}

}  // namespace game
