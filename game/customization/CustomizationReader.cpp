/*
 * Feeds the shop its items from one of three sources, then adds the tables that are read whichever
 * source is chosen. Text tables become items by the position of their columns, while rows about
 * suits, hats and hair go to the shop as properties under an id. The shop appends items and throws
 * on a second property row for an id, so a repeated run would fail or double the lists.
 */
#include "game/customization/CustomizationReader.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/line/DataContainer.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/Rows.h"

namespace game {

REGISTER_COMPONENT(CustomizationReader);

using rules::Customization;

void CustomizationReader::InitializeShopData() {
	switch (dataSource) {
		case DataSource::PlayFab: ReadPlayFabCustomizationData(); break;
		case DataSource::MultipleAsset: ReadLocalCustomizationData(); break;
		case DataSource::SingleAsset: ReadSingleLocalCustomizationData(); break;
	}
	ReadSharedData();
}

// The items are shared: shards that come later are seen in the shop at once.
void CustomizationReader::ReadPlayFabCustomizationData() {
	for (const auto& [slot, items] : DataContainer::CustomizationDic) customizationShop->AddCustomization(slot, items);
}

void CustomizationReader::ReadLocalCustomizationData() {
	// The slot of the list comes from here, but cusType comes from the row, so a table's third
	// column has to agree with its slot.
	const std::pair<Customization, const Table*> tables[]{
		{Customization::Hat, &hatCustomziation},          {Customization::Top, &topCustomization},
		{Customization::Bottom, &_bottomCustomization},   {Customization::Shoes, &shoesCustomizqation},
		{Customization::Skin, &skinCustomization},        {Customization::Hair, &hairCustomization},
		{Customization::EyeWear, &glassesCustomizqation}, {Customization::Suit, &suitCustomization}};
	for (const auto& [slot, table] : tables) customizationShop->AddCustomization(slot, ConvertToShopList(Rows(*table)));
}

void CustomizationReader::ReadSingleLocalCustomizationData() {
	// One table covers all slots, so each item is added alone under the slot its own row names.
	for (const auto& item : ConvertToShopList(Rows(customizations)))
		customizationShop->AddCustomization(item->cusType, {item});
}

void CustomizationReader::ReadSharedData() {
	// The backend's catalogue has the colours of hair already.
	if (HairColor) customizationShop->AddCustomization(Customization::HairColor, ConvertToShopList(Rows(HairColor)));
	ReadSetSuitCollisions(Rows(suitProperties));
	ReadHatProprties(Rows(hatProperties));
	ReadHairProperties(Rows(hairProperties));
}

// Columns count from 1, and the first four are read without a check. A shorter row keeps the
// defaults of ShopItem for the rest: with five columns the shards are read, and tier, mask and
// hideUnlock stay as they were.
std::vector<std::shared_ptr<ShopItem>> CustomizationReader::ConvertToShopList(const Rows& rows) {
	std::vector<std::shared_ptr<ShopItem>> items;
	for (const Rows::Row& row : rows) {
		auto item = std::make_shared<ShopItem>();
		item->id = row.Text(1);
		item->name = row.Text(2);
		item->cusType = row.Named<Customization>(3);
		item->spriteId = row.Text(4);
		if (row.Count() > 4) item->shardsRequired = row.Number(5);
		if (row.Count() > 5) item->customizationCategory = row.Named<rules::Tier>(6);
		if (row.Count() > 6) item->mask = row.Text(7);
		// An empty cell means false and is tested first, so Number never sees it.
		if (row.Count() > 7) item->hideUnlock = !row.Text(8).empty() && row.Number(8) > 0;
		items.push_back(std::move(item));
	}
	return items;
}

void CustomizationReader::ReadSetSuitCollisions(const Rows& rows) {
	for (const Rows::Row& row : rows)
		customizationShop->AddSuitProperties(row.Text(1), {row.IsOne(2), row.IsOne(3), row.IsOne(4), row.IsOne(5)});
}

void CustomizationReader::ReadHatProprties(const Rows& rows) {
	// The first field of HatProperties has no column; columns 2 and 3 fill the other two in order.
	for (const Rows::Row& row : rows)
		customizationShop->AddHatProperties(row.Text(1), {false, row.IsOne(2), row.IsOne(3)});
}

void CustomizationReader::ReadHairProperties(const Rows& rows) {
	for (const Rows::Row& row : rows) customizationShop->AddHairLength(row.Text(1), row.IsOne(2));
}

}  // namespace game
