#pragma once

#include "engine/content/TextAsset.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/ShopItems.h"

namespace game {

class HouseCustomizationShop;
class Rows;

// Fills the house shop with the backend's catalogue, or with a table of our own.
class HouseCustomizationReader : public engine::Component {
public:
	void ReadPlayFabCustomizationData();
	void ReadLocalCustomizationData();
	// Throws std::runtime_error for a place that the house doesn't have, or what should be a number.
	static std::vector<std::shared_ptr<ShopHouseItem>> ConvertToShopList(const Rows& rows);

protected:
	void Created() override { ReadPlayFabCustomizationData(); }

private:
	engine::Asset<engine::TextAsset> house;
	engine::Ref<HouseCustomizationShop> customizationShop;
	BOOST_DESCRIBE_CLASS(HouseCustomizationReader, (engine::Component), (ReadLocalCustomizationData), (),
						 (house, customizationShop))
};

}  // namespace game
