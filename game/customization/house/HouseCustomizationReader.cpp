/*
 * Turns catalogue entries or table rows into shop items, sorted by place. Both ways end in
 * AddCustomization, which appends, so reading a second source adds to the first and doesn't
 * replace it.
 */
#include "game/customization/house/HouseCustomizationReader.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/line/DataContainer.h"
#include "game/customization/Rows.h"
#include "game/customization/house/HouseCustomizationShop.h"

namespace game {

REGISTER_COMPONENT(HouseCustomizationReader);

void HouseCustomizationReader::ReadPlayFabCustomizationData() {
	for (const auto& [place, items] : DataContainer::HouseCustomizationDic)
		customizationShop->AddCustomization(place, items);
}

void HouseCustomizationReader::ReadLocalCustomizationData() {
	// Added one by one, because the rows may mix places; within a place they keep the table's
	// order.
	for (const auto& item : ConvertToShopList(Rows(house)))
		customizationShop->AddCustomization(item->houseType, {item});
}

std::vector<std::shared_ptr<ShopHouseItem>> HouseCustomizationReader::ConvertToShopList(const Rows& rows) {
	std::vector<std::shared_ptr<ShopHouseItem>> items;
	for (const Rows::Row& row : rows) {
		auto item = std::make_shared<ShopHouseItem>();
		item->id = row.Text(1);
		item->name = row.Text(2);
		item->price = row.Number(3);
		item->level = row.Number(4);
		item->houseType = row.Named<rules::HouseCustomization>(5);
		// Columns count from 1 and the sixth is optional: a row of five leaves spriteId as it was
		// made.
		if (row.Count() > 5) item->spriteId = row.Text(6);
		items.push_back(std::move(item));
	}
	return items;
}

}  // namespace game
