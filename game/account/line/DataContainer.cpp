/*
 * Looks up, changes and clears the catalogue and account data held in static members. The
 * catalogue's items are shared objects that also carry the player's shard counts, so a change of
 * account must reset them although the tables stay. New shards go from a lookup to AddShards,
 * which updates the item, then the inventory, then ownership. SetupTitelData has to run after
 * titleData is filled and before the catalogue versions are read.
 */
#include "game/account/line/DataContainer.h"

#include "game/account/line/ApplicationVersion.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/Statics.h"
#include "game/core/kinds/ShopItems.h"
#include "rules/DataKeys.h"
#include "rules/Protocol.h"

namespace game {

using rules::TitleDataKeys;

namespace {

constexpr const char* EmoteClass = "Emote";

template <class Item>
std::shared_ptr<ShopItemBase> FindItem(const std::vector<std::shared_ptr<Item>>& items, std::string_view id) {
	// The projection names a reference as its return type; otherwise each comparison would copy
	// the id.
	const auto found = std::ranges::find(items, id, [](const auto& item) -> const std::string& { return item->id; });
	return found == items.end() ? nullptr : *found;
}

const Statics::Cleaner dataContainerCleaner([] {
	DataContainer::CleanUp();
	DataContainer::ForgetAccount();
	// CleanUp and ForgetAccount both leave these three alone, so they are emptied here.
	DataContainer::titleData.clear();
	DataContainer::allCatalogItems.clear();
	DataContainer::CarList.clear();
});

}  // namespace

// Defined here because the header only declares UserDataRecord, and the map needs the full type.
std::map<std::string, rules::protocol::UserDataRecord> DataContainer::playFabCustomData;

std::string DataContainer::GetCatalogVersion() {
	const auto found = titleData.find(TitleDataKeys::CatalogVersion);
	return found == titleData.end() ? std::string() : found->second;
}

int DataContainer::GetCatalogSubVersion() {
	const auto found = titleData.find(TitleDataKeys::CatalogSubVersion);
	// std::stoi throws on text that starts with a quote, so the JSON text must have been unwrapped
	// first.
	return found == titleData.end() ? -1 : std::stoi(found->second);
}

bool DataContainer::IsInReview() {
	const auto requested = titleData.find(TitleDataKeys::InReview);
	const auto versions = titleData.find(TitleDataKeys::GameVersion);
	if (requested == titleData.end() || versions == titleData.end()) return false;
	return engine::ParseJson<bool>(requested->second) &&
		   engine::ParseJson<rules::GameVersionData>(versions->second).androidTestingVersion == ApplicationVersion;
}

void DataContainer::SetupTitelData() {
	for (const char* key : {TitleDataKeys::CatalogVersion, TitleDataKeys::CatalogSubVersion}) {
		std::string& value = titleData.at(key);
		// Replaces the JSON text in place: "\"7\"" becomes "7". A second run would parse text that
		// is already plain, so call it once for each fill.
		value = engine::ParseJson<std::string>(value);
	}
}

std::shared_ptr<ShopItemBase> DataContainer::GetCustomizationData(std::string_view id) {
	for (const auto& [slot, items] : CustomizationDic) {
		if (auto item = FindItem(items, id)) return item;
	}
	return FindItem(EmoteDic, id);
}

std::shared_ptr<ShopItemBase> DataContainer::GetCustomizationData(std::string_view itemClass, std::string_view id) {
	if (itemClass == EmoteClass) return FindItem(EmoteDic, id);
	for (const auto& [slot, items] : CustomizationDic) {
		// The class settles the slot: an id missing there gives null, and no other slot is
		// searched.
		if (engine::EnumName(slot) == itemClass) return FindItem(items, id);
	}
	return nullptr;
}

void DataContainer::IncrementCustomizationShards(std::string_view itemClass, std::string_view id, int shardsToAdd) {
	const auto item = GetCustomizationData(itemClass, id);
	if (item && AddShards(item, shardsToAdd))
		FirebaseAnalyticsClient::LogEvent(EventName::Unlocked_Cosmatic, {{"Cosamitic ID", item->id}}, true);
}

void DataContainer::IncrementCustomizationShards(std::string_view id, int shardsToAdd) {
	// Unlike the overload with a class, this one logs no event when the item becomes owned.
	if (const auto item = GetCustomizationData(id)) AddShards(item, shardsToAdd);
}

bool DataContainer::AddShards(const std::shared_ptr<ShopItemBase>& item, int shardsToAdd) {
	const int before = item->shards;
	item->shards += shardsToAdd;
	Inventory.UpdateCustomizationItemShards(item->id, item);
	// True only on the step across the limit. With 10 required, going from 8 to 11 makes the item
	// owned; going from 11 to 12 doesn't add it again.
	const bool isOwnedNow = before < item->shardsRequired && item->shards >= item->shardsRequired;
	if (isOwnedNow) Inventory.AddNewCustomizationsData(item->id);
	return isOwnedNow;
}

void DataContainer::ForgetAccount() {
	playFabCustomData.clear();
	Inventory = {};
	playerName.clear();
	shortCodeId.clear();
	money = energy = followers = xp = gems = skipIts = recycleShards = 0;
	SkipAds = false;
	storeBooster.reset();
	dailyObjectiveData.clear();
	weeklyProgressionData = {};
	dailyLoginData = {};
	dailyGiftData = {};
	checkInData = {};
	videoEditorData = {};
	studioData = {};
	meetAndGreetData = {};
	// The tables show how many shards the last account held.
	for (const auto& [slot, items] : CustomizationDic) {
		for (const auto& item : items) item->shards = 0;
	}
	for (const auto& emote : EmoteDic) emote->shards = 0;
}

// Drops the item tables but leaves balances and inventory, which ForgetAccount resets.
void DataContainer::CleanUp() {
	EmoteDic.clear();
	CustomizationDic.clear();
	HouseCustomizationDic.clear();
	dailyObjectiveData.clear();
	throwablesData.clear();
	weeklyProgressionData = {};
}

}  // namespace game
