/*
 * Loads a folder of JSON texts into catalogue, stores, reward tables, objectives and chests, and
 * throws when they contradict each other. The constructor's order matters, since later readers
 * look up what earlier ones filled: title data gives the version stamped on items, stores and
 * awards are checked against the catalogue, and rotations against the stores. A failed check ends
 * the construction, so a finished Title has passed them all. After that the lookups hand out
 * pointers into its own containers, or null when nothing matches.
 */
#include "server/Title.h"

#include "rules/Currency.h"
#include "rules/DataKeys.h"

#include <fmt/core.h>

#include <fstream>
#include <sstream>

namespace server {

namespace {

// What Read uses unless a call passes another style.
constexpr engine::JsonStyle Strict{.strict = true};

// An item as people write it in items.json: the kinds that have no file of their own.
struct ItemSeed {
	std::string id;
	std::string itemClass;
	std::string name;
	std::string description;
	std::map<std::string, unsigned> prices;
	// Written out whole as the item's CustomData.
	std::optional<std::map<std::string, engine::Json>> data;
	std::optional<int> uses;
	std::optional<int> hours;  // how long it lasts
	// Ids of other items. They may stand further down in the file, as they are looked up only
	// after all items are read.
	std::vector<std::string> contains;
	std::map<std::string, int> currencies;  // that come with it
};
// C++ can't list a struct's members by itself, so a field added above has to be named here too
// before reflection sees it.
BOOST_DESCRIBE_STRUCT(ItemSeed, (), (id, itemClass, name, description, prices, data, uses, hours, contains, currencies))

// A row of stores.json.
struct RowSeed {
	std::string id;
	std::map<std::string, unsigned> prices;
	std::map<std::string, std::string> data;
};
BOOST_DESCRIBE_STRUCT(RowSeed, (), (id, prices, data))

engine::Json ReadFile(const std::filesystem::path& file) {
	std::ifstream stream(file, std::ios::binary);
	// Without this a missing file would look like an empty text, and the error would be about its
	// syntax.
	if (!stream) throw engine::JsonError("missing");
	std::ostringstream text;
	text << stream.rdbuf();
	return engine::ParseJsonText(text.str());
}

// What the backend needs of the game's catalogue of objectives.
struct ObjectiveSeed {
	rules::DailyObjectiveData dailyObjectiveData;
};
BOOST_DESCRIBE_STRUCT(ObjectiveSeed, (), (dailyObjectiveData))
struct ObjectiveSeeds {
	std::vector<ObjectiveSeed> dailyObjectives;
};
BOOST_DESCRIBE_STRUCT(ObjectiveSeeds, (), (dailyObjectives))

template <class T>
T Read(const std::filesystem::path& file, const engine::JsonStyle& style = Strict) {
	T value{};
	try {
		engine::ReadJson(ReadFile(file), value, style);
	} catch (const std::exception& error) {
		// The inner error doesn't know the file. With the path in front, a missing one reads like
		// "content/backend/cars.json: missing".
		throw engine::JsonError(fmt::format("{}: {}", file.string(), error.what()));
	}
	return value;
}

// The complaint is put together before the call, even when the check holds, so building it must be
// possible in both cases.
void Check(bool holds, const std::string& complaint) {
	if (!holds) throw engine::JsonError("backend content: " + complaint);
}

// Letter for letter, as the game compares it.
template <class E>
bool IsNameOf(std::string_view text) {
	// Turning the value back into its name and comparing accepts just the one spelling that
	// EnumName gives, however lenient the lookup is.
	const auto value = engine::EnumFromName<E>(text);
	return value && engine::EnumName(*value) == text;
}

void CheckPrices(const std::map<std::string, unsigned>& prices, const std::string& id) {
	for (const auto& [code, price] : prices) {
		// "RM" is let through by name, beside the codes that CurrencyFromCode knows.
		Check(code == "RM" || rules::CurrencyFromCode(code), fmt::format("{} costs an unknown currency {}", id, code));
		// A price of exactly 1'000'000'000 still passes.
		Check(price <= 1'000'000'000, id + " costs too much");
	}
}

// --- the catalogue's items out of what people write

rules::CatalogItem ItemOf(rules::CustomizationData data) {
	const bool avatar = IsNameOf<rules::Customization>(data.Type);
	const bool house = IsNameOf<rules::HouseCustomization>(data.Type);
	Check(avatar || house || data.Type == "Emote", data.id + " has no such Type: " + data.Type);
	if (data.lockedCriteria)
		Check(IsNameOf<rules::CustomizationLockedCriteria>(*data.lockedCriteria),
			  data.id + " has no such lockedCriteria");
	// Has to happen before data is written out as CustomData below. An item "hat" without a sprite
	// gets "items/hat".
	if (data.UISprite.empty()) data.UISprite = "items/" + data.id;
	rules::CatalogItem item;
	item.ItemId = data.id;
	item.ItemClass = data.Type;
	item.DisplayName = data.Name;
	item.CustomData = engine::ToJsonText(data);
	// Without a price, clothes and emotes can only be collected.
	if (house || data.price > 0)
		item.VirtualCurrencyPrices[rules::CurrencyCodes::Money] = static_cast<unsigned>(data.price);
	if (!house) {
		// The player holds so many shards of it.
		item.IsStackable = true;
		item.Consumable = rules::CatalogConsumable{1, {}};
	}
	return item;
}

// Unlike clothes, a car gets its money price even when that is 0.
rules::CatalogItem ItemOf(rules::CarData data) {
	if (data.spriteAddress.empty()) data.spriteAddress = "items/" + data.id;
	rules::CatalogItem item;
	item.ItemId = data.id;
	item.ItemClass = "Car";
	item.DisplayName = data.Name;
	item.CustomData = engine::ToJsonText(data);
	item.VirtualCurrencyPrices[rules::CurrencyCodes::Money] = static_cast<unsigned>(data.price);
	return item;
}

rules::CatalogItem ItemOf(const ItemSeed& seed) {
	rules::CatalogItem item;
	item.ItemId = seed.id;
	item.ItemClass = seed.itemClass;
	item.DisplayName = seed.name;
	item.Description = seed.description;
	item.VirtualCurrencyPrices = seed.prices;
	if (seed.data) item.CustomData = engine::ToJsonText(*seed.data);
	// Two hours become 7200 seconds. An item with both uses and hours is consumable but doesn't
	// stack; only uses without hours make it stackable.
	if (seed.uses || seed.hours) {
		item.Consumable.emplace();
		item.Consumable->Uses = seed.uses;
		if (seed.hours) item.Consumable->Seconds = *seed.hours * 3600;
	}
	item.IsStackable = seed.uses && !seed.hours;
	// Stays unset when there is nothing inside, which is how ReadCatalogue tells bundles from
	// other items.
	if (!seed.contains.empty() || !seed.currencies.empty())
		item.Bundle = rules::CatalogBundle{seed.contains, seed.currencies};
	if (item.ItemClass == "Throwable") {
		Check(item.VirtualCurrencyPrices.contains(rules::CurrencyCodes::Money), item.ItemId + " has no price in money");
		// A throwable may come without any data, but data that is there must have a level.
		Check(!seed.data || seed.data->contains("level"), item.ItemId + " names no level");
	}
	return item;
}

// Tells the game's cached copy of the catalogue that something in it is different.
int Fingerprint(const std::vector<rules::CatalogItem>& catalogue) {
	// Each byte is mixed in before the multiplication, so the order of the text counts as well as
	// its letters. The mask drops the top bit to keep the int from being negative: 0xffffffff
	// would become 2147483647.
	uint32_t sum = 2166136261u;
	for (const unsigned char c : engine::ToJsonText(catalogue)) sum = (sum ^ c) * 16777619u;
	return static_cast<int>(sum & 0x7fffffff);
}

}  // namespace

Title::Title(const std::filesystem::path& folder) {
	ReadData(folder);
	ReadCatalogue(folder);
	ReadStores(folder);
	ReadTables(folder);
	ReadObjectives(folder);
	ReadChests();
	badWords_ = Read<rules::BadWords>(folder / "BadWords.words.json");
	CheckRotations();
	Check(Store(GiftStore), std::string("stores.json has no ") + GiftStore);
	// As the game expects it: a JSON text that holds a number.
	data_[rules::TitleDataKeys::CatalogSubVersion] = engine::JsonText(std::to_string(Fingerprint(catalogue_)));
}

// places_ holds positions rather than pointers, so they stay right when catalogue_ moves its items
// while growing.
const rules::CatalogItem* Title::Item(std::string_view id) const {
	const auto found = places_.find(id);
	return found == places_.end() ? nullptr : &catalogue_[found->second];
}

const std::vector<rules::StoreItem>* Title::Store(std::string_view id) const {
	const auto found = stores_.find(id);
	return found == stores_.end() ? nullptr : &found->second;
}

const rules::StoreItem* Title::Row(std::string_view store, std::string_view item) const {
	if (const auto* rows = Store(store))
		for (const auto& row : *rows)
			if (row.ItemId == item) return &row;
	return nullptr;
}

// Stores are gone through in the order of their ids, so of several that sell the item the first by
// name decides the row.
const rules::StoreItem* Title::RowAnywhere(std::string_view item) const {
	for (const auto& [id, rows] : stores_)
		if (const auto* row = Row(id, item)) return row;
	return nullptr;
}

// "Value" wins when a row has both keys. A row without CustomData counts as an empty object and
// gives 0; text that doesn't start with a number makes stoi throw.
int Title::Worth(const rules::StoreItem& row) {
	const auto data = engine::ParseJson<std::map<std::string, std::string>>(row.CustomData.value_or("{}"));
	for (const char* key : {"Value", "Amount"})
		if (const auto found = data.find(key); found != data.end()) return std::stoi(found->second);
	return 0;
}

void Title::ReadData(const std::filesystem::path& folder) {
	const auto data = Read<engine::Json>(folder / "title.json");
	for (const auto& [key, value] : data.items()) data_[key] = engine::JsonText(value);
	const auto version = data_.find(rules::TitleDataKeys::CatalogVersion);
	Check(version != data_.end(), "title.json names no CatalogVersion");
	// data_ keeps JSON texts, so the version is parsed once more to get the plain string.
	version_ = engine::ParseJson<std::string>(version->second);
}

void Title::ReadCatalogue(const std::filesystem::path& folder) {
	for (const char* file : {"avatar.json", "emotes.json", "house.json"})
		for (const auto& data : Read<std::vector<rules::CustomizationData>>(folder / file)) Add(ItemOf(data));
	for (const auto& data : Read<std::vector<rules::CarData>>(folder / "cars.json")) Add(ItemOf(data));
	for (const auto& seed : Read<std::vector<ItemSeed>>(folder / "items.json")) Add(ItemOf(seed));
	// A second pass, because a bundle may contain items that were added after it.
	for (const auto& item : catalogue_) {
		if (!item.Bundle) continue;
		for (const auto& content : item.Bundle->Items)
			Check(Item(content), item.ItemId + " contains an unknown item " + content);
		for (const auto& [code, amount] : item.Bundle->Currencies)
			Check(rules::CurrencyFromCode(code) && amount > 0, item.ItemId + " contains an unknown currency " + code);
	}
}

void Title::Add(rules::CatalogItem item) {
	Check(!item.ItemId.empty() && !item.ItemClass.empty(), "an item without id or class: " + item.DisplayName);
	// The size before push_back is the position the item is about to get: 0 for the first. Nothing
	// may be added to catalogue_ between these two steps.
	Check(places_.emplace(item.ItemId, catalogue_.size()).second, "two items are called " + item.ItemId);
	CheckPrices(item.VirtualCurrencyPrices, item.ItemId);
	item.CatalogVersion = version_;
	catalogue_.push_back(std::move(item));
}

void Title::ReadStores(const std::filesystem::path& folder) {
	using Seeds = std::map<std::string, std::vector<RowSeed>>;
	for (const auto& [id, rows] : Read<Seeds>(folder / "stores.json")) {
		auto& store = stores_[id];
		for (const auto& row : rows) {
			Check(Item(row.id), id + " sells an unknown item " + row.id);
			CheckPrices(row.prices, id + "/" + row.id);
			Check(!row.prices.empty(), id + "/" + row.id + " has no price");
			store.push_back({row.id, row.prices, engine::ToJsonText(row.data)});
			try {
				// The result isn't needed. Calling it here makes an unreadable number fail while
				// loading and not when somebody asks for the row's worth.
				Worth(store.back());
			} catch (const std::exception&) {
				Check(false, id + "/" + row.id + " is worth no whole number");
			}
		}
	}
}

void Title::ReadTables(const std::filesystem::path& folder) {
	// The member's name is also the file's: dailyLogin is read from dailyLogin.json. A new member
	// of Tables therefore needs a file of its own in the folder.
	boost::mp11::mp_for_each<engine::MembersOf<rules::Tables>>([&](auto member) {
		auto& table = tables_.*member.pointer;
		table = Read<std::remove_reference_t<decltype(table)>>(folder / (std::string(member.name) + ".json"));
	});
	const auto& dailyAwards = tables_.dailyLogin.dailyAwards;
	// Also what makes the call of front() below valid.
	Check(!dailyAwards.empty() && !dailyAwards.front().awards.empty(), "dailyLogin.json has no awards");
	Check(tables_.objectives.size() == 3, "objectives.json needs an entry for each difficulty");
	Check(!tables_.editChances.empty() && !tables_.leaderboard.empty(),
		  "editChances.json or leaderboard.json is empty");

	// Gathers the awards of the first daily entry, of all levels with their extras and of the
	// objectives, so that one loop can check them.
	std::vector<rules::Award> awards = dailyAwards.front().awards;
	for (const auto& level : tables_.levels.awards) {
		awards.push_back(level.award);
		awards.insert(awards.end(), level.extraAwardData.begin(), level.extraAwardData.end());
	}
	for (const auto& reward : tables_.objectives)
		awards.insert(awards.end(), reward.awards.begin(), reward.awards.end());
	// For these two types stringValue is an item's id, which the catalogue must know.
	for (const auto& award : awards)
		if (award.awardType == rules::AwardType::Customization || award.awardType == rules::AwardType::LootBox)
			Check(Item(award.stringValue), "an award gives an unknown item " + award.stringValue);
}

void Title::ReadObjectives(const std::filesystem::path& folder) {
	// Read with the default style instead of Strict, as ObjectiveSeed takes only one part of each
	// entry.
	const auto seeds = Read<ObjectiveSeeds>(folder / "DailyObjectives.objectives.json", {});
	for (const auto& seed : seeds.dailyObjectives) {
		auto objective = seed.dailyObjectiveData;
		// Objective() searches what was added so far, so each entry is compared with those before
		// it.
		Check(!objective.id.empty() && !Objective(objective.id), "two objectives are called " + objective.id);
		Check(objective.target > 0, objective.id + " asks for nothing");
		objective.Reset();
		objectives_.push_back(objective);
	}
}

const rules::DailyObjectiveData* Title::Objective(std::string_view id) const {
	const auto found = std::ranges::find(objectives_, id, &rules::DailyObjectiveData::id);
	return found == objectives_.end() ? nullptr : &*found;
}

void Title::ReadChests() {
	using Keys = rules::TitleDataKeys;
	chestPoints_ = engine::ParseJson<std::vector<int>>(data_[Keys::WeeklyObjectivePoints], Strict);
	chestAwards_ = engine::ParseJson<std::vector<rules::Award>>(data_[Keys::WeeklyObjectiveRewards], Strict);
	// Points and awards belong together by position, so both lists must be equally long: the third
	// number is for the third award.
	Check(!chestPoints_.empty() && chestPoints_.size() == chestAwards_.size(),
		  "title.json needs points and an award for each chest of the week");
}

void Title::CheckRotations() const {
	using Keys = rules::TitleDataKeys;
	for (const char* key : {Keys::SkinRotationStore, Keys::OfferRotationStore}) {
		const auto found = data_.find(key);
		Check(found != data_.end(), std::string("title.json has no ") + key);
		const auto rotation = engine::ParseJson<rules::RotationStores>(found->second, Strict);
		// Without stores or with a period of 0 days there would be nothing to turn to.
		Check(!rotation.storesId.empty() && rotation.rotationInDays > 0, std::string(key) + " never turns");
		for (const auto& store : rotation.storesId) Check(Store(store), std::string(key) + " names no store " + store);
	}
}

}  // namespace server
