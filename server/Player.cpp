/*
 * Holds one account in memory while a call runs: Load() reads its row and brings the energy up to
 * now, Save() writes the balances back. Grant() and Take() change only memory and set changed_, so
 * without Save() their effect is lost. Names, data and items go to the database at once, and items
 * are read from it anew for each question, so a later step sees what an earlier one gave. Expiry
 * and recharging are judged by now_, which stays fixed from Load() on.
 */
#include "server/Player.h"

#include "rules/CurrencyForumlas.h"
#include "rules/HouseGrowth.h"
#include "server/Database.h"
#include "server/Refusal.h"
#include "server/Title.h"

#include <limits>

namespace server {

namespace {

// ReadInstance() reads these columns by number, so both queries must keep the same order.
constexpr const char* InstanceColumns = "SELECT id, item, uses, data, bought, expires FROM items WHERE id = ?";
constexpr const char* AllItems =
	"SELECT id, item, uses, data, bought, expires FROM items WHERE account = ? ORDER BY id";

int64_t Stamp(engine::Utc time) {
	return time.time_since_epoch().count();
}
// Reads microseconds, while Stamp() counts the ticks of Utc: the way there and back agrees only as
// long as Utc ticks in microseconds.
engine::Utc Time(int64_t stamp) {
	return engine::Utc(std::chrono::microseconds(stamp));
}

rules::ItemInstance ReadInstance(const Database::Rows& row, const Title& title) {
	rules::ItemInstance instance;
	instance.ItemInstanceId = std::to_string(row.Integer(0));
	instance.ItemId = row.Text(1);
	// An item that has left the catalogue is still listed, but without class and name.
	if (const auto* item = title.Item(instance.ItemId)) {
		instance.ItemClass = item->ItemClass;
		instance.DisplayName = item->DisplayName;
	}
	if (!row.IsNull(2)) instance.RemainingUses = static_cast<int>(row.Integer(2));
	if (!row.IsNull(3)) instance.CustomData = engine::ParseJson<std::map<std::string, std::string>>(row.Text(3));
	instance.PurchaseDate = Time(row.Integer(4));
	if (!row.IsNull(5)) instance.Expiration = Time(row.Integer(5));
	return instance;
}

}  // namespace

std::unique_ptr<Player> Player::Load(Database& database, const Title& title, int64_t account, engine::Utc now) {
	auto row = database.Ask(
		"SELECT player, name, avatar, country, MN, EN, FO, XP, GE, SK, RS, energySince FROM accounts WHERE id = ?",
		account);
	if (!row.Next()) return nullptr;
	// The constructor is private, which std::make_unique can't reach.
	std::unique_ptr<Player> player(new Player(database, title, account, now));
	player->id_ = row.Text(0);
	if (!row.IsNull(1)) player->name_ = row.Text(1);
	player->avatarUrl_ = row.Text(2);
	player->country_ = row.Text(3);
	// The currencies fill columns 4 to 10 in the order of the Currency enumeration, and
	// energySince follows in 11. A new currency has to be added to the query, to this numbering
	// and to Save().
	for (std::size_t i = 0; i < player->balances_.size(); ++i)
		player->balances_[i] = static_cast<int>(row.Integer(4 + static_cast<int>(i)));
	player->energy_ = {player->balances_[static_cast<std::size_t>(rules::Currency::Energy)], Time(row.Integer(11))};
	// This doesn't set changed_, so a call that only reads writes nothing; the next Load()
	// recharges from the stored time again.
	player->energy_.Recharge(now);
	return player;
}

void Player::Save() {
	if (!changed_) return;
	changed_ = false;
	const auto& b = balances_;
	// Energy comes from energy_, since its place in balances_ keeps the value from loading. FO,
	// b[2], is left to the statement below.
	database_.Do("UPDATE accounts SET MN = ?, EN = ?, XP = ?, GE = ?, SK = ?, RS = ?, energySince = ? WHERE id = ?",
				 b[0], energy_.points, b[3], b[4], b[5], b[6], Stamp(energy_.since), account_);
	// The boards are ordered by it: to write it costs more than all the others, and it seldom changes.
	database_.Do("UPDATE accounts SET FO = ? WHERE id = ? AND FO <> ?", b[2], account_, b[2]);
}

void Player::SetName(const std::string& name) {
	name_ = name;
	database_.Do("UPDATE accounts SET name = ? WHERE id = ?", name, account_);
}

void Player::SetAvatarUrl(const std::string& url) {
	avatarUrl_ = url;
	database_.Do("UPDATE accounts SET avatar = ? WHERE id = ?", url, account_);
}

void Player::SetCountry(const std::string& country) {
	country_ = country;
	database_.Do("UPDATE accounts SET country = ? WHERE id = ?", country, account_);
}

rules::protocol::PlayerProfile Player::Profile() const {
	rules::protocol::PlayerProfile profile{id_, name_, avatarUrl_, {}};
	if (!country_.empty()) profile.locations.push_back({country_});
	return profile;
}

int Player::Balance(rules::Currency currency) const {
	return currency == rules::Currency::Energy ? energy_.points : balances_[static_cast<std::size_t>(currency)];
}

void Player::Grant(rules::Currency currency, int amount) {
	// Added in 64 bits, so the sum can't overflow before it is clamped: 2147483000 and 1000 more
	// give 2147483647. A loss greater than the balance ends at 0.
	const auto sum = std::clamp<int64_t>(int64_t{Balance(currency)} + amount, 0, std::numeric_limits<int>::max());
	if (currency == rules::Currency::Energy)
		energy_.Set(static_cast<int>(sum), now_);
	else
		balances_[static_cast<std::size_t>(currency)] = static_cast<int>(sum);
	// Without this mark Save() would skip the new balance.
	changed_ = true;
}

bool Player::Take(rules::Currency currency, int amount) {
	// A negative amount is refused, because Grant() would turn it into a gain. Taking 0 succeeds
	// and marks nothing as changed.
	if (amount < 0 || Balance(currency) < amount) return false;
	if (amount > 0) Grant(currency, -amount);
	return true;
}

std::map<std::string, int> Player::Balances() const {
	std::map<std::string, int> balances;
	// Asks Balance() for each, so that energy shows its recharged points.
	for (std::size_t i = 0; i < balances_.size(); ++i)
		balances[rules::CurrencyCodes::All[i]] = Balance(static_cast<rules::Currency>(i));
	return balances;
}

std::map<std::string, rules::protocol::RechargeTime> Player::RechargeTimes() const {
	return {{rules::CurrencyCodes::Energy, {energy_.SecondsToRecharge(now_), rules::Energy::MaxEnergy}}};
}

int Player::Level() const {
	return rules::CurrencyForumlas::GetPlayerLevel(static_cast<float>(Balance(rules::Currency::Experience)));
}

std::optional<std::string> Player::Data(const std::string& key, Writer writer) const {
	// The writer is part of the look-up: what the game told and what the backend keeps under the
	// same key are separate entries.
	auto row = database_.Ask("SELECT value FROM data WHERE account = ? AND readOnly = ? AND key = ?", account_,
							 int{writer}, key);
	return row.Next() ? std::optional(row.Text(0)) : std::nullopt;
}

void Player::SetData(const std::string& key, const std::optional<std::string>& value, Writer writer) {
	// No value means that the entry is removed, not that an empty one is stored.
	if (value)
		database_.Do("INSERT OR REPLACE INTO data(account, readOnly, key, value, updated) VALUES(?, ?, ?, ?, ?)",
					 account_, int{writer}, key, *value, Stamp(now_));
	else
		database_.Do("DELETE FROM data WHERE account = ? AND readOnly = ? AND key = ?", account_, int{writer}, key);
}

Player::Records Player::AllData(Writer writer) const {
	Records all;
	for (auto row = database_.Ask("SELECT key, value, updated FROM data WHERE account = ? AND readOnly = ?", account_,
								  int{writer});
		 row.Next();)
		all[row.Text(0)] = {row.Text(1), Time(row.Integer(2))};
	return all;
}

std::vector<rules::ItemInstance> Player::Items() const {
	std::vector<rules::ItemInstance> items;
	for (auto row = database_.Ask(AllItems, account_); row.Next();) {
		// Expired items stay in the table and are only passed over here. One that expires exactly
		// now counts as expired.
		if (!row.IsNull(5) && Time(row.Integer(5)) <= now_) continue;
		items.push_back(ReadInstance(row, title_));
	}
	return items;
}

// Follows the same rule of expiry as Items(), but lets the database judge it without reading the
// whole inventory.
bool Player::Owns(const std::string& item) const {
	return database_
		.Ask("SELECT 1 FROM items WHERE account = ? AND item = ? AND (expires IS NULL OR expires > ?)", account_, item,
			 Stamp(now_))
		.Next();
}

int Player::HouseLevel() const {
	int items = 0;
	// Counts rows, not uses: a stack of five is one item. What isn't in the catalogue, or is no
	// house customization, doesn't count.
	for (auto row = database_.Ask("SELECT item FROM items WHERE account = ?", account_); row.Next();) {
		const auto* item = title_.Item(row.Text(0));
		if (item && engine::EnumFromName<rules::HouseCustomization>(item->ItemClass)) ++items;
	}
	return rules::HouseGrowth::Level(items);
}

rules::ItemInstance Player::Give(const rules::CatalogItem& item, std::optional<int> uses) {
	// A number from the caller goes before the catalogue's. If neither has one, uses stays null in
	// a new row.
	if (!uses && item.Consumable) uses = item.Consumable->Uses;
	if (item.IsStackable) {
		std::optional<int64_t> held;
		{
			// The inner block ends the query before the same row is updated.
			auto row = database_.Ask("SELECT id FROM items WHERE account = ? AND item = ?", account_, item.ItemId);
			if (row.Next()) held = row.Integer(0);
		}
		if (held) {
			// Adds 1 when no number is known, and counts a null as 0: null and 3 more give 3. The
			// limit is the largest int, which ReadInstance() converts to.
			database_.Do("UPDATE items SET uses = min(coalesce(uses, 0) + ?, 2147483647) WHERE id = ?",
						 uses.value_or(1), *held);
			return Instance(*held);
		}
	}
	// Reached by items that don't stack and by the first of a stack; only a catalogue entry with
	// seconds gets an end.
	std::optional<int64_t> expires;
	if (item.Consumable && item.Consumable->Seconds)
		expires = Stamp(now_ + std::chrono::seconds(*item.Consumable->Seconds));
	// Of a booster the inventory carries what it is worth.
	std::optional<std::string> data;
	if (expires && item.CustomData) data = item.CustomData;
	database_.Do("INSERT INTO items(account, item, uses, data, bought, expires) VALUES(?, ?, ?, ?, ?, ?)", account_,
				 item.ItemId, uses, data, Stamp(now_), expires);
	return Instance(database_.LastId());
}

rules::ItemInstance Player::GiveBooster(const rules::CatalogItem& item, float percent, std::chrono::seconds time) {
	// Stored as text under "Value", in the same column where Give() puts the catalogue's data for
	// items that expire.
	const std::map<std::string, std::string> data{{"Value", fmt::format("{}", percent)}};
	database_.Do("INSERT INTO items(account, item, data, bought, expires) VALUES(?, ?, ?, ?, ?)", account_, item.ItemId,
				 engine::ToJsonText(data), Stamp(now_), Stamp(now_ + time));
	return Instance(database_.LastId());
}

void Player::BeginFutureItems() {
	// Moves the purchase to now and keeps the length: bought at 1000 and expiring at 1600, with
	// now at 200, it ends at 800. SQLite works out both new values from the old row, so the order
	// of the assignments doesn't matter. Purchases ahead by no more than ClockDrift stay as they
	// are.
	database_.Do(
		"UPDATE items SET expires = expires - bought + ?1, bought = ?1 WHERE account = ?2 AND bought > ?3 "
		"AND expires IS NOT NULL",
		Stamp(now_), account_, Stamp(now_ + rules::Energy::ClockDrift));
}

void Player::EndBooster(const rules::Award& award) {
	// Items() comes in order of id and without what has expired, so the earliest running match
	// goes. The return after it leaves further equal boosters alone.
	for (const auto& item : Items()) {
		const auto booster = rules::BoosterFrom(item);
		if (booster && *booster == rules::ConsumableBoosterData{award.awardType, award.intValue, {}})
			return database_.Do("DELETE FROM items WHERE id = ? AND account = ?", item.ItemInstanceId, account_);
	}
}

int Player::Uses(const std::string& item) const {
	// total() gives 0 where sum() would give null, so there is a row to read even if the player
	// has none of the item.
	auto row = database_.Ask("SELECT total(uses) FROM items WHERE account = ? AND item = ?", account_, item);
	row.Next();
	return static_cast<int>(row.Integer(0));
}

rules::ModifireData Player::Boosters() const {
	std::vector<rules::ConsumableBoosterData> boosters;
	// Items() has already left out expired boosters; the boost of the player's level is added to
	// the rest.
	for (const auto& item : Items())
		if (const auto booster = rules::BoosterFrom(item)) boosters.push_back(*booster);
	return rules::SumBoosters(boosters, rules::ProgressionBoost(Level()), now_);
}

rules::ItemInstance Player::Instance(int64_t id) const {
	// The id must exist, as it does right after an insert or update: the result of Next() isn't
	// checked.
	auto row = database_.Ask(InstanceColumns, id);
	row.Next();
	return ReadInstance(row, title_);
}

void Player::SetItemData(const std::string& instance, const std::map<std::string, std::string>& data) {
	// The account is part of the condition, so the id of somebody else's item changes nothing.
	database_.Do("UPDATE items SET data = ? WHERE id = ? AND account = ?", engine::ToJsonText(data), instance,
				 account_);
}

bool Player::UseUp(const std::string& item) {
	std::optional<int64_t> held;
	int64_t uses = 0;
	{
		// Of several rows the one with the lowest id is used first. The block ends the query
		// before that row is changed.
		auto row =
			database_.Ask("SELECT id, uses FROM items WHERE account = ? AND item = ? ORDER BY id", account_, item);
		if (!row.Next()) return false;
		held = row.Integer(0);
		uses = row.Integer(1);
	}
	// From 3 uses 2 remain; at 1 the whole row goes, so that Owns() and Items() no longer find it.
	if (uses > 1)
		database_.Do("UPDATE items SET uses = uses - 1 WHERE id = ?", *held);
	else
		database_.Do("DELETE FROM items WHERE id = ?", *held);
	return true;
}

}  // namespace server
