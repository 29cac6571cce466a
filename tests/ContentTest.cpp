#include <gtest/gtest.h>

#include "engine/content/Content.h"
#include "engine/ui/SpriteAsset.h"
#include "game/customization/ItemPictures.h"
#include "server/Title.h"

// A typing mistake in a scene, a template, a table or a sound never waits for a player to find it.
TEST(GameContent, SaysWhatItShould) {
	engine::Content::Open("content");
	for (const std::string& fault : engine::Content::Check()) ADD_FAILURE() << fault;
	engine::Content::Close();
}

// What is worn, driven, performed or put into the house shows in its shop as itself, by its id.
TEST(GameContent, HasAModelOfAllThatIsSold) {
	engine::Content::Open("content");
	const server::Title title("content/backend");
	game::ItemPictures::Provide(title.Catalogue());
	for (const rules::CatalogItem& item : title.Catalogue()) {
		const auto worn = engine::EnumFromName<rules::Customization>(item.ItemClass);
		const bool isColour = worn == rules::Customization::Skin || worn == rules::Customization::HairColor;
		const bool isSeen = (worn && !isColour) || engine::EnumFromName<rules::HouseCustomization>(item.ItemClass) ||
							item.ItemClass == "Car" || item.ItemClass == "Emote";
		EXPECT_TRUE(!isSeen || engine::Content::Has<engine::Sprite>("items/" + item.ItemId))
			<< item.ItemClass << " \"" << item.ItemId << "\" has no model: an empty cell would be for sale";
	}
	engine::Content::Close();
}
