#pragma once

#include "engine/content/TextAsset.h"
#include "engine/scene/Component.h"

namespace game {

class CustomizationShop;
class Rows;
struct ShopItem;

// Fills the avatar shop: the items from the backend's catalogue, or from tables of our own, and what suits, hats and
// hair do to the rest of an outfit always from tables.
class CustomizationReader : public engine::Component {
public:
	enum class DataSource { PlayFab, MultipleAsset, SingleAsset };

	// Once for each shop.
	void InitializeShopData();

	static std::vector<std::shared_ptr<ShopItem>> ConvertToShopList(const Rows& rows);

private:
	using Table = engine::Asset<engine::TextAsset>;

	void ReadPlayFabCustomizationData();
	void ReadLocalCustomizationData();
	void ReadSingleLocalCustomizationData();
	void ReadSharedData();
	void ReadSetSuitCollisions(const Rows& rows);
	void ReadHatProprties(const Rows& rows);
	void ReadHairProperties(const Rows& rows);

	DataSource dataSource = DataSource::PlayFab;
	Table customizations;
	Table hatCustomziation;
	Table topCustomization;
	Table _bottomCustomization;
	Table suitCustomization;
	Table skinCustomization;
	Table hairCustomization;
	Table HairColor;
	Table shoesCustomizqation;
	Table glassesCustomizqation;
	Table suitProperties;
	Table hatProperties;
	Table hairProperties;
	engine::Ref<CustomizationShop> customizationShop;

	BOOST_DESCRIBE_CLASS(CustomizationReader, (engine::Component), (), (),
						 (dataSource, customizations, hatCustomziation, topCustomization, _bottomCustomization,
						  suitCustomization, skinCustomization, hairCustomization, HairColor, shoesCustomizqation,
						  glassesCustomizqation, suitProperties, hatProperties, hairProperties, customizationShop))
};
BOOST_DESCRIBE_ENUM(CustomizationReader::DataSource, PlayFab, MultipleAsset, SingleAsset)

}  // namespace game
