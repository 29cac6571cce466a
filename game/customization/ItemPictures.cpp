/*
 * Gives catalogue items a sprite under "items/" plus their id, described in JSON as a glyph or a
 * portrait. The callback at login runs Provide over the whole catalogue. PortraitOf chooses
 * between a figure playing an emote clip and a single model, and returns null when the needed
 * content doesn't exist; such items get no sprite.
 */
#include "game/customization/ItemPictures.h"

#include <cctype>

#include "engine/animation/AnimationClip.h"
#include "engine/model/Model.h"
#include "engine/ui/SpriteAsset.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabDataManager.h"
#include "game/core/ConstStrings.h"

namespace game {
namespace {

using engine::Json;

// "SportsCar" is shown by the model "sports-car".
std::string ModelOf(const std::string& id) {
	// An exact match wins. Otherwise each capital after the first character gets a dash, so
	// "SportsCar" becomes "sports-car", but "ABTest" becomes "a-b-test".
	if (engine::Content::Has<engine::Model>(id)) return id;
	std::string name;
	for (const char c : id) {
		// The casts matter: the cctype functions are undefined for negative char values, which
		// non-ASCII bytes can have.
		if (std::isupper(static_cast<unsigned char>(c)) && !name.empty()) name += '-';
		name += static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
	}
	return engine::Content::Has<engine::Model>(name) ? name : "";
}

Json PortraitOf(const rules::CatalogItem& item) {
	if (item.ItemClass == ConstStrings::CatalogStrings::Emote) {
		if (!engine::Content::Has<engine::AnimationClip>(item.ItemId)) return nullptr;
		const Json figure = {{{"model", "person"}, {"colour", "skin2"}},
							 {{"model", "Ponytail"}, {"colour", "hairbrown"}},
							 {{"model", "hoodie"}, {"colour", "berry"}},
							 {{"model", "jeans"}, {"colour", "denim"}},
							 {{"model", "sneakers"}}};
		return {{"models", figure}, {"clip", item.ItemId}, {"at", 0.4}, {"turn", 20}};
	}
	const std::string model = ModelOf(item.ItemId);
	if (model.empty()) return nullptr;
	const bool isHair = item.ItemClass == engine::EnumName(rules::Customization::Hair);
	return {{"models", {{{"model", model}, {"colour", isHair ? "hairbrown" : "white"}}}}};
}

void Put(const std::string& address, Json sprite) {
	engine::Content::Put(engine::AssetKind<engine::Sprite>::Name, address, std::move(sprite));
}

// Nothing reads this constant; it exists so that its construction hands over the callback.
const PlayFabDataManager::AtLogin pictures([](rules::protocol::PlayerInfoPayload) -> engine::Task<> {
	ItemPictures::Provide(DataContainer::allCatalogItems);
	co_return;
});

}  // namespace

void ItemPictures::Provide(const std::vector<rules::CatalogItem>& catalogue) {
	for (const rules::CatalogItem& item : catalogue) {
		const std::string address = "items/" + item.ItemId;
		if (engine::Content::Has<engine::Sprite>(address)) continue;
		// This goes by prefix, so "NoneHat" gets the glyph as well, and no model is looked up for
		// it.
		if (item.ItemId.starts_with("None")) {
			Put(address, {{"glyph", "block-helper"}, {"colour", "mist"}, {"size", 0.7}});
			continue;
		}
		const Json portrait = PortraitOf(item);
		if (!portrait.is_null()) Put(address, {{"portrait", portrait}});
	}
}

}  // namespace game
