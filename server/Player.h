#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "rules/Boosters.h"
#include "rules/Catalogue.h"
#include "rules/Currency.h"
#include "rules/Energy.h"
#include "rules/Protocol.h"
#include "server/Outside.h"

#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace server {

class Database;
class Title;

// One account for the length of one call. Balances are written back when the call succeeds, everything else at once.
class Player {
public:
	// Empty when the account is gone.
	static std::unique_ptr<Player> Load(Database& database, const Title& title, int64_t account, engine::Utc now);
	void Save();

	int64_t Account() const { return account_; }
	const std::string& Id() const { return id_; }

	const std::optional<std::string>& Name() const { return name_; }
	void SetName(const std::string& name);
	void SetAvatarUrl(const std::string& url);
	void SetCountry(const std::string& country);
	const std::string& Country() const { return country_; }
	rules::protocol::PlayerProfile Profile() const;

	int Balance(rules::Currency currency) const;
	// Stops at the largest number a balance can hold, and at 0.
	void Grant(rules::Currency currency, int amount);
	// False, and nothing taken, when there isn't enough.
	bool Take(rules::Currency currency, int amount);
	std::map<std::string, int> Balances() const;
	std::map<std::string, rules::protocol::RechargeTime> RechargeTimes() const;
	int Level() const;

	using Records = std::map<std::string, rules::protocol::UserDataRecord>;

	// What the backend alone writes, for the game to read.
	template <class T>
	std::optional<T> Record(const char* key) const {
		const auto text = Data(key, Kept);
		return text ? std::optional<T>(engine::ParseJson<T>(*text)) : std::nullopt;
	}
	template <class T>
	void SetRecord(const char* key, const T& record) {
		SetData(key, engine::ToJsonText(record), Kept);
	}
	Records AllRecords() const { return AllData(Kept); }

	// What the game has told, as JSON texts. Nobody may rely on it: what can't be read counts as not told.
	template <class T>
	std::optional<T> Told(const char* key) const {
		const auto text = Data(key, Game);
		try {
			if (text) return Outside::Read<T>(engine::ParseJsonText(*text));
		} catch (const std::exception&) {
			// Stored before it was checked.
		}
		return {};
	}
	std::optional<std::string> ToldText(const std::string& key) const { return Data(key, Game); }
	void SetTold(const std::string& key, const std::optional<std::string>& value) { SetData(key, value, Game); }
	Records AllTold() const { return AllData(Game); }

	std::vector<rules::ItemInstance> Items() const;
	bool Owns(const std::string& item) const;
	int HouseLevel() const;
	// Adds to what the player has of a stackable item. Without a number of uses the catalogue's holds.
	rules::ItemInstance Give(const rules::CatalogItem& item, std::optional<int> uses = {});
	// Raises the player's earnings by so many per cent.
	rules::ItemInstance GiveBooster(const rules::CatalogItem& item, float percent, std::chrono::seconds time);
	rules::ModifireData Boosters() const;
	// What was given while the clock was ahead lasts from now on.
	void BeginFutureItems();
	// Ends one that the award gave.
	void EndBooster(const rules::Award& award);
	// Of all the player has of it; the shards, for what is collected.
	int Uses(const std::string& item) const;
	void SetItemData(const std::string& instance, const std::map<std::string, std::string>& data);
	// Takes one use of the item, and the item with its last. False when there is none.
	bool UseUp(const std::string& item);

private:
	Player(Database& database, const Title& title, int64_t account, engine::Utc now)
		: database_(database), title_(title), account_(account), now_(now) {}

	enum Writer { Game, Kept };
	std::optional<std::string> Data(const std::string& key, Writer writer) const;
	void SetData(const std::string& key, const std::optional<std::string>& value, Writer writer);
	Records AllData(Writer writer) const;
	rules::ItemInstance Instance(int64_t id) const;

	Database& database_;
	const Title& title_;
	int64_t account_;
	engine::Utc now_;

	std::string id_;
	std::optional<std::string> name_;
	std::string avatarUrl_;
	std::string country_;
	std::array<int, rules::CurrencyCodes::All.size()> balances_{};  // energy apart
	rules::Energy energy_;
	bool changed_ = false;
};

}  // namespace server
