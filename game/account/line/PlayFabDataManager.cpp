/*
 * Fills DataContainer and the current PlayerData from a player's payload and from further
 * requests. TryInitializePlayfabData leads through it in a fixed order: title data, version check,
 * catalogue, clearing of the last account, balances, name, inventory, the features' records and
 * finally the boosters. The order matters, because the inventory is matched with known items and
 * added to lists that must be empty by then. Where a record is missing, defaults are set here or a
 * cloud function is asked to create it.
 */
#include "game/account/line/PlayFabDataManager.h"

#include "engine/app/Program.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/text/Localization.h"
#include "engine/window/Browser.h"
#include "game/account/line/ApplicationVersion.h"
#include "game/account/line/CatalogUtil.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/BoostersManager.h"
#include "game/account/profile/DailyObjectiveFetcher.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/account/services/PlatformServices.h"
#include "game/account/store/StoredCatalogue.h"
#include "game/core/ConstStrings.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/Statics.h"
#include "game/core/kinds/IScreens.h"
#include "game/core/kinds/ShopItems.h"
#include "rules/Currency.h"
#include "rules/DailyResults.h"
#include "rules/DataKeys.h"
#include "rules/PlayerResults.h"

namespace game {

using namespace rules::protocol;
using rules::Customization;
using Keys = ConstStrings::PlayerDataKeys;
using ReadOnlyKeys = ConstStrings::PlayerReadonlyDataKeys;

namespace {

// Both classes of booster go to BoostersManager; the class then decides where
// GetPlayerInventoryItems notes the item a second time.
constexpr const char* StoreBoosterClass = "StoreBooster";
constexpr const char* CheckInBoosterClass = "CheckInBooster";

const Statics::Cleaner playFabDataManagerCleaner([] {
	PlayFabDataManager::OnThrowableDataFetched.Clear();
	PlayFabDataManager::OnDataLoad.Clear();
});

// What a newcomer wears who owns nothing for the slot. Nobody begins with a beard.
const std::map<Customization, std::string> DefaultEquipment{{Customization::Hat, ConstStrings::noneHat},
															{Customization::Top, "CityHoodie"},
															{Customization::Bottom, "BlueJeans"},
															{Customization::Shoes, "Sneakers"},
															{Customization::EyeWear, ConstStrings::noneGlasses},
															{Customization::Hair, "Ponytail"},
															{Customization::Suit, ConstStrings::noneSuit},
															{Customization::Skin, "Skin_2"}};
// Hair colour isn't in the table above, because SetCustomizationData sets it without looking for
// an owned item.
constexpr const char* DefaultHairColor = "HC_01";

// False, and the record as it was, when there is none under the key.
template <class T>
bool Read(const std::map<std::string, UserDataRecord>& records, const char* key, T& record) {
	// A text that can't be parsed throws before the assignment, so the target keeps its value and
	// the error goes on to the caller.
	const auto found = records.find(key);
	if (found == records.end()) return false;
	record = engine::ParseJson<T>(found->second.value);
	return true;
}

// Midnight UTC at the start of the current day: 15:30 on a Tuesday becomes Tuesday 00:00.
engine::Utc Today() {
	return std::chrono::floor<std::chrono::days>(engine::Clock::UtcNow());
}

}  // namespace

// The list is made at the first call, so that static initialisers in other source files can add
// readers, whatever order they run in.
std::vector<PlayFabDataManager::Feature>& PlayFabDataManager::Readers() {
	static std::vector<Feature> readers;
	return readers;
}

// True when everything is in place, false when the game has to be updated first. The payload is
// taken by value because the coroutine outlives the call; `readOnly` points into that copy and so
// stays valid across each co_await.
engine::Task<bool> PlayFabDataManager::TryInitializePlayfabData(PlayerInfoPayload payload, bool isLogin) {
	const Records& readOnly = payload.readOnlyData;
	co_await GetTitleData();
	DataContainer::SetupTitelData();
	// Comes before ForgetAccount, so a refused version leaves the account's data as it was.
	if (NeedsForceUpdate()) {
		AskForUpdate();
		co_return false;
	}

	co_await GetAndFilterCatalogItems();

	// Has to come before the reads below: the inventory and the boosters are appended to lists,
	// and without clearing, a second run would count them twice.
	ForgetAccount();
	Read(readOnly, ReadOnlyKeys::DailyGiftData, DataContainer::dailyGiftData);
	Read(readOnly, ReadOnlyKeys::ShortCode, DataContainer::shortCodeId);
	SetProfileCurrencyValues(payload.currencies, payload.rechargeTimes);
	SetupPlayerName(payload.profile);
	co_await InitPlayerData(payload.userData, payload.inventory);

	SetVideoEditorData(readOnly);
	SetStudioData(readOnly);
	co_await InitMeetAndGreetData(readOnly);
	co_await InitCheckinData(readOnly);
	co_await InitDailyObjectives(readOnly);

	co_await LetFeaturesRead(payload, isLogin);
	// Waits until the inventory has handed over its boosters and the features have read their
	// records.
	BoostersManager::Instance().Init();
	co_return true;
}

// The title

engine::Task<> PlayFabDataManager::GetTitleData() {
	const rules::protocol::GetTitleData request;
	TitleData title = co_await PlayFabBridge::AsyncPlayFabMethod(request);
	DataContainer::titleData = std::move(title.data);
}

bool PlayFabDataManager::NeedsForceUpdate() {
	const auto found = DataContainer::titleData.find(rules::TitleDataKeys::GameVersion);
	if (found == DataContainer::titleData.end()) return false;
	const auto allowed = engine::ParseJson<rules::GameVersionData>(found->second);
	return ApplicationVersion != allowed.androidVersion && ApplicationVersion != allowed.androidTestingVersion;
}

void PlayFabDataManager::AskForUpdate() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	// There is no way past this one: it comes back until the game is a newer one, or left.
	const IScreens::Action update([] {
		engine::Browser::Open(PlatformServices::Current().settings.pages.store);
		AskForUpdate();
	});
	// `at` throws when the entry is missing, so this may be called only after NeedsForceUpdate has
	// found it.
	const auto wanted =
		engine::ParseJson<rules::GameVersionData>(DataContainer::titleData.at(rules::TitleDataKeys::GameVersion));
	engine::Localization& texts = engine::Localization::Get();
	const std::string versions =
		texts.Text(keys.GameStringsTable, "ForceUpdateVersions",
				   {{"own", std::string(ApplicationVersion)}, {"wanted", wanted.androidVersion}});
	IScreens::Current().Ask(keys.ForceUpdateTitle,
							texts.Text(keys.GameStringsTable, keys.ForceUpdateDesc) + "\n" + versions, update,
							engine::Program::Quit, {}, keys.Quit);
}

engine::Task<> PlayFabDataManager::GetAndFilterCatalogItems() {
	auto& catalogue = DataContainer::allCatalogItems;
	const bool changed = StoredCatalogue::CheckIfCatalogChange(DataContainer::GetCatalogVersion(),
															   DataContainer::GetCatalogSubVersion());
	// The stored copy is tried first only when the version is unchanged. A changed version, or a
	// copy that doesn't load, leads to a fetch; if that fails too, the stored copy is the last
	// resort, even if it belongs to an older version.
	if (changed || !StoredCatalogue::LoadCatalouge(catalogue)) {
		const bool fetched = co_await FetchCatalogue();
		// Better last week's than none; without any there are no clothes, no shops and no cars.
		if (!fetched && !StoredCatalogue::LoadCatalouge(catalogue)) throw std::runtime_error("there is no catalogue");
	}

	DataContainer::CustomizationDic = CatalogUtil::GetCustomizationDicionary(catalogue);
	DataContainer::HouseCustomizationDic = CatalogUtil::GetHouseCustomizationItems(catalogue);
	DataContainer::CarList = CatalogUtil::GetCarData(catalogue);
	DataContainer::throwablesData = CatalogUtil::GetThrowablesItems(catalogue);
	DataContainer::EmoteDic = CatalogUtil::GetEmotesDictionary(catalogue);
	// Fired after all the tables are set, so a subscriber finds the new catalogue in each of them.
	OnThrowableDataFetched();
}

engine::Task<bool> PlayFabDataManager::FetchCatalogue() {
	const std::string version = DataContainer::GetCatalogVersion();
	auto fetched = co_await CatalogUtil::GetCatalogItems(version);
	// A failed fetch leaves an empty list here, not the earlier items. GetAndFilterCatalogItems
	// relies on the false below to load the stored copy over it.
	DataContainer::allCatalogItems = std::move(fetched).value_or(CatalogUtil::Items{});
	if (DataContainer::allCatalogItems.empty()) co_return false;
	// Only what is really kept may pass for this version at the next start.
	if (StoredCatalogue::SaveCatalog(DataContainer::allCatalogItems))
		StoredCatalogue::SetCatalougVersion(version, DataContainer::GetCatalogSubVersion());
	co_return true;
}

// The player

// Nothing of the last account, or of what was last known of this one, may stay.
void PlayFabDataManager::ForgetAccount() {
	DataContainer::ForgetAccount();
	BoostersManager::Instance().consumableBoosterDatas.clear();
	PlayerData& player = PlayerData::Current();
	player.ownedCustomization.clear();
	player.ownedHouseCustomization.clear();
	player.ownedEmote.clear();
	player.ownedCars.clear();
	player.onBoardingFinishedMissions.clear();
}

void PlayFabDataManager::SetProfileCurrencyValues(const std::map<std::string, int>& balances,
												  const std::map<std::string, RechargeTime>& rechargeTimes) {
	using Codes = rules::CurrencyCodes;
	// A currency missing from the payload counts as 0, so no amount of the last account remains.
	const auto balance = [&](const char* code) {
		const auto found = balances.find(code);
		return found == balances.end() ? 0 : found->second;
	};
	DataContainer::money = balance(Codes::Money);
	DataContainer::energy = balance(Codes::Energy);
	DataContainer::followers = balance(Codes::Followers);
	DataContainer::xp = balance(Codes::Experience);
	DataContainer::gems = balance(Codes::Gems);
	DataContainer::skipIts = balance(Codes::SkipIts);
	DataContainer::recycleShards = balance(Codes::RecycleShards);

	const auto recharge = rechargeTimes.find(Codes::Energy);
	const int seconds = recharge == rechargeTimes.end() ? 0 : recharge->second.SecondsToRecharge;
	engine::Log::Info("seconds to recharge: {}", seconds);
	// The instance has to exist before Init is called on it, and DataContainer::energy has to be
	// set by then, since it is handed over as the starting amount.
	EnergySystem::CreateInstance();
	EnergySystem::Instance->Init(seconds, DataContainer::energy);
}

void PlayFabDataManager::SetupPlayerName(const PlayerProfile& profile) {
	DataContainer::playerName = profile.displayName.value_or("Player");
}

// Splits returning players from newcomers. A newcomer's payload inventory is not used:
// CreatePlayer asks for a fresh one. OnDataLoad is fired here only for returning players, once
// both their records and their inventory are in place.
engine::Task<> PlayFabDataManager::InitPlayerData(Records userData, Items inventory) {
	if (!CheckIfPlayerExists(userData)) {
		co_await CreatePlayer();
		co_return;
	}
	DataContainer::playFabCustomData = std::move(userData);
	GetPlayerInventoryItems(inventory);
	OnDataLoad();
	FirebaseAnalyticsClient::LogUserEvent("Logged_In", true);
}

// The outfit is the mark of a finished registration, because SetCustomizationData puts it into the
// first data that CreatePlayer saves.
bool PlayFabDataManager::CheckIfPlayerExists(const Records& userData) {
	return userData.contains(Keys::EquipedCustomization);
}

// The inventory has to arrive before the outfit is chosen, since SetCustomizationData picks from
// what is owned.
engine::Task<> PlayFabDataManager::CreatePlayer() {
	FirebaseAnalyticsClient::LogEvent(EventName::Registration_Started, {}, true);
	co_await CreateAndSetShortName();
	auto data = GameManager::Instance->CreatePlayFabCustomPlayerData();
	co_await GetInventoryDataAsync();
	SetCustomizationData(data);
	// Not awaited, so the start goes on while it is saved. If it fails, the outfit record is still
	// missing at the next login, and the player is treated as a newcomer again.
	PlayFabController::SavePlayerData(std::move(data));
	DataContainer::Inventory.RemovePlayerPrefs();
}

engine::Task<> PlayFabDataManager::CreateAndSetShortName() {
	try {
		const auto result = co_await CloudFunctionsHandler::PlayStreamEnsureShortCode();
		if (result) DataContainer::shortCodeId = result->playerId;
	} catch (const std::exception&) {
		// The next login brings it.
	}
}

// The first owned item of a slot is put on.
void PlayFabDataManager::SetCustomizationData(std::map<std::string, std::string>& data) {
	auto& equipped = PlayerData::Current().equippedCustomization;
	// Each slot starts with its default and keeps it unless an owned item fits. With two hats in
	// the inventory, the one listed first is worn.
	for (const auto& [slot, none] : DefaultEquipment) {
		equipped[slot] = none;
		for (const auto& owned : DataContainer::Inventory.InventoryCustomizations) {
			if (!DataContainer::GetCustomizationData(engine::EnumName(slot), owned.id)) continue;
			equipped[slot] = owned.id;
			break;
		}
	}
	equipped[Customization::HairColor] = DefaultHairColor;
	data[Keys::EquipedCustomization] = engine::ToJsonText(equipped);
}

engine::Task<> PlayFabDataManager::GetInventoryDataAsync() {
	const GetUserInventory request;
	const UserInventory answer = co_await PlayFabBridge::AsyncPlayFabMethod(request);
	GetPlayerInventoryItems(answer.inventory);
}

// Sorts the items by class into the places where the game looks for them. The first branch that
// fits takes the item, and an item that fits none is passed over. Houses, cars and boosters are
// added straight to their owners, so those must have been emptied; the rest is gathered in a local
// inventory.
void PlayFabDataManager::GetPlayerInventoryItems(const Items& items) {
	PlayerData& player = PlayerData::Current();
	game::Inventory inventory;
	for (const rules::ItemInstance& item : items) {
		const std::string& kind = item.ItemClass;
		if (engine::EnumFromName<Customization>(kind) || kind == ConstStrings::CatalogStrings::Emote) {
			const auto shown = DataContainer::GetCustomizationData(kind, item.ItemId);
			// An item that the catalogue data doesn't know can't be shown, so it is left out.
			if (!shown) continue;
			// The remaining uses serve as the number of shards. With 10 required, an item with 3
			// uses has 3 of 10; one without a count is taken as complete and gets 10.
			shown->shards = item.RemainingUses.value_or(shown->shardsRequired);
			inventory.UpdateCustomizationItemShards(item.ItemId, shown);
		} else if (const auto slot = engine::EnumFromName<rules::HouseCustomization>(kind)) {
			player.AddHouseItemToOwned(*slot, item.ItemId);
		} else if (kind == ConstStrings::CatalogStrings::Car) {
			player.AddCarToOwned(item.ItemId);
		} else if (const auto booster = rules::BoosterFrom(item)) {
			BoostersManager::Instance().AddBoosterToConsumable(*booster);
			if (kind == CheckInBoosterClass) DataContainer::checkInData.boosts.push_back(item);
			if (kind == StoreBoosterClass) DataContainer::storeBooster = item;
		} else if (kind == CatalogUtil::noAdsItemClass) {
			DataContainer::SkipAds = true;
		} else if (kind == CatalogUtil::bundleItem) {
			inventory.bundleInventoryItem = item;
		} else if (kind == Inventory::LootBoxClass || kind == engine::EnumName(rules::CatalogStoreType::Money)) {
			inventory.waitingGoods.push_back(item);
		}
	}
	// Put in place in one step at the end, so the old inventory is replaced as a whole and not
	// mixed with the new one.
	DataContainer::Inventory = std::move(inventory);
}

// The features' records

// What one can't read costs the others nothing.
engine::Task<> PlayFabDataManager::LetFeaturesRead(PlayerInfoPayload payload, bool isLogin) {
	// Readers run one after another, each awaited before the next starts. None may be added to the
	// list meanwhile: a growing vector would invalidate the loop's iterators.
	for (const auto& [read, atLoginOnly] : Readers()) {
		if (atLoginOnly && !isLogin) continue;
		try {
			const engine::Task<> reading = read(payload);
			co_await reading;
		} catch (const std::exception& error) {
			engine::Log::Error("{}", error.what());
		}
	}
}

void PlayFabDataManager::SetVideoEditorData(const Records& readOnly) {
	if (Read(readOnly, ReadOnlyKeys::VideoEditor, DataContainer::videoEditorData)) return;
	// Without a record of its own, the editor takes its limits from the defaults of a fresh
	// StudioData, so the two agree at the start.
	const rules::StudioData studio;
	rules::VideoEditorData editor;
	editor.storageLimit = studio.storageLimit;
	editor.clipCapacity = studio.clipCapacity;
	editor.editsDrawChance = static_cast<float>(studio.editsDrawChance);
	editor.freeRolls = studio.freeRolls;
	DataContainer::videoEditorData = editor;
}

void PlayFabDataManager::SetStudioData(const Records& readOnly) {
	if (Read(readOnly, ReadOnlyKeys::StudioData, DataContainer::studioData)) return;
	DataContainer::studioData = {};
	DataContainer::studioData.lastTimeWithdraw = engine::Clock::UtcNow();
	// Set to the start of yesterday, so that a new player's last super withdrawal lies on an
	// earlier day than today. On a Tuesday this is Monday 00:00 UTC.
	DataContainer::studioData.lastSuperWithdrawTime = Today() - std::chrono::days(1);
}

engine::Task<> PlayFabDataManager::InitMeetAndGreetData(Records readOnly) {
	// The cloud function is asked only when the record is missing. If that call fails, the error
	// is logged and the start goes on with meetAndGreetData as it was.
	if (Read(readOnly, ReadOnlyKeys::MeetAndGreetFeature, DataContainer::meetAndGreetData)) co_return;
	try {
		const auto result = co_await CloudFunctionsHandler::InitMeetAndGreetData();
		if (result) DataContainer::meetAndGreetData = result->meetAndGreetData;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
}

// The boosts stay: they came with the inventory.
engine::Task<> PlayFabDataManager::InitCheckinData(Records readOnly) {
	std::optional<rules::CheckInData> record;
	// Read into a separate record, so that nothing in DataContainer changes until there is
	// something to copy.
	if (!Read(readOnly, ReadOnlyKeys::CheckinData, record)) {
		try {
			const auto result = co_await CloudFunctionsHandler::InitCheckinData();
			if (result) record = result->checkInData;
		} catch (const std::exception& error) {
			engine::Log::Error("{}", error.what());
		}
	}
	if (!record) co_return;
	// Copies the two fields one by one. Assigning the whole record would wipe the boosts that
	// GetPlayerInventoryItems has collected.
	DataContainer::checkInData.numberOfCheckIns = record->numberOfCheckIns;
	DataContainer::checkInData.activationDay = record->activationDay;
}

engine::Task<> PlayFabDataManager::InitDailyObjectives(Records readOnly) {
	auto& objectives = DataContainer::dailyObjectiveData;
	// The daily record decides for both: weekly progress is read only if it exists, and is started
	// afresh together with new objectives if it doesn't.
	if (Read(readOnly, ReadOnlyKeys::DailyObjectives, objectives)) {
		Read(readOnly, ReadOnlyKeys::WeeklyProgression, DataContainer::weeklyProgressionData);
		co_return;
	}

	objectives.clear();
	for (const DailyObjective& objective : DailyObjectiveFetcher::GenerateDailyObjectives())
		objectives.push_back(objective.dailyObjectiveData);
	DataContainer::weeklyProgressionData = {};
	DataContainer::weeklyProgressionData.nextScheduleReset = Today();
	try {
		// The new objectives are already in memory, so a failure here costs only the stored copy,
		// and the player can use them in this session.
		co_await CloudFunctionsHandler::CreateDailyObjectivesEntries(engine::ToJsonText(objectives));
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
}

}  // namespace game
