#pragma once

#include <string>
#include <vector>

#include "rules/Catalogue.h"

namespace game {

// The catalogue as it was last fetched, kept on this machine with the version that it had.
class StoredCatalogue {
public:
	static bool CheckIfCatalogChange(const std::string& version, int subVersion);
	static void SetCatalougVersion(const std::string& catVersion, int catSubVersion);
	static bool SaveCatalog(const std::vector<rules::CatalogItem>& items);
	static bool LoadCatalouge(std::vector<rules::CatalogItem>& items);  // false when there is none
};

}  // namespace game
