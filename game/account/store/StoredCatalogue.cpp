/*
 * Keeps the catalogue in a local file and its version in the stored settings. The two are written
 * separately: whoever saves new items also has to set their version, or the next comparison is
 * made with the old one.
 */
#include "game/account/store/StoredCatalogue.h"

#include "engine/base/StoredSettings.h"
#include "game/core/LocalDataManager.h"

namespace game {
namespace {

using engine::StoredSettings;

constexpr const char* CatalogVersionKey = "CatalogVersion";
constexpr const char* CatalogSubVersionKey = "CatalogSubVersion";

LocalDataManager<std::vector<rules::CatalogItem>> File() {
	return {"Cat", "", true};
}

}  // namespace

bool StoredCatalogue::CheckIfCatalogChange(const std::string& version, int subVersion) {
	// Has is asked first, so that a version never stored counts as a change, whatever the getters
	// give for a missing key.
	const bool same = StoredSettings::Has(CatalogVersionKey) && StoredSettings::GetText(CatalogVersionKey) == version &&
					  StoredSettings::Has(CatalogSubVersionKey) &&
					  StoredSettings::GetInt(CatalogSubVersionKey) == subVersion;
	return !same;
}

void StoredCatalogue::SetCatalougVersion(const std::string& catVersion, int catSubVersion) {
	StoredSettings::SetText(CatalogVersionKey, catVersion);
	StoredSettings::SetInt(CatalogSubVersionKey, catSubVersion);
}

bool StoredCatalogue::SaveCatalog(const std::vector<rules::CatalogItem>& items) {
	return File().Save(items);
}

bool StoredCatalogue::LoadCatalouge(std::vector<rules::CatalogItem>& items) {
	items = File().Load();
	// A stored catalogue without items counts as none.
	return !items.empty();
}

}  // namespace game
