#pragma once

#include "rules/BadWords.h"
#include "rules/Catalogue.h"
#include "rules/Daily.h"
#include "rules/Tables.h"

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace server {

// What is the same for every player: title data, the catalogue and its stores, read from the folder of seed texts.
class Title {
public:
	// Throws with the file and the place when something doesn't fit together.
	explicit Title(const std::filesystem::path& folder);

	const std::map<std::string, std::string>& Data() const { return data_; }

	const std::string& CatalogVersion() const { return version_; }
	const std::vector<rules::CatalogItem>& Catalogue() const { return catalogue_; }
	const rules::CatalogItem* Item(std::string_view id) const;

	// Its rows are what the day's gifts can be: nobody can buy there.
	static constexpr const char* GiftStore = "VTE_DailyGift";
	using StoreRows = std::map<std::string, std::vector<rules::StoreItem>, std::less<>>;
	const StoreRows& Stores() const { return stores_; }
	const std::vector<rules::StoreItem>* Store(std::string_view id) const;
	const rules::StoreItem* Row(std::string_view store, std::string_view item) const;

	const rules::StoreItem* RowAnywhere(std::string_view item) const;
	// The "Value" or "Amount" that a row grants; 0 when it names none.
	static int Worth(const rules::StoreItem& row);

	const rules::Tables& Tables() const { return tables_; }
	// What a day can ask for, not begun yet; null when there is none of this id.
	const rules::DailyObjectiveData* Objective(std::string_view id) const;
	// What each chest of the week needs, and what is in it.
	const std::vector<int>& ChestPoints() const { return chestPoints_; }
	const std::vector<rules::Award>& ChestAwards() const { return chestAwards_; }
	const rules::BadWords& Offensive() const { return badWords_; }

private:
	void ReadTables(const std::filesystem::path& folder);
	void ReadCatalogue(const std::filesystem::path& folder);
	void ReadStores(const std::filesystem::path& folder);
	void ReadData(const std::filesystem::path& folder);
	void Add(rules::CatalogItem item);
	void CheckRotations() const;
	void ReadObjectives(const std::filesystem::path& folder);
	void ReadChests();

	std::map<std::string, std::string> data_;
	std::string version_;
	std::vector<rules::CatalogItem> catalogue_;
	std::map<std::string, std::size_t, std::less<>> places_;
	StoreRows stores_;
	rules::Tables tables_;
	std::vector<rules::DailyObjectiveData> objectives_;
	std::vector<int> chestPoints_;
	std::vector<rules::Award> chestAwards_;
	rules::BadWords badWords_;
};

}  // namespace server
