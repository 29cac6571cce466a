#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "rules/Awards.h"
#include "rules/Customization.h"

namespace engine {
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

struct ShopItemBase;

// A badge that tells how rare an item is, and what kind of thing.
class ItemTypeUI : public engine::Component {
public:
	// Without a slot it is an emote.
	void SetData(rules::Tier tier, std::optional<rules::Customization> customization = {});
	void SetData(const ShopItemBase& item);

private:
	engine::Ref<engine::LocalizedText> rarityText;
	engine::Ref<engine::Picture> rarityBackground;
	engine::Ref<engine::Picture> rarityImage;
	engine::Ref<engine::Picture> typeImage;
	BOOST_DESCRIBE_CLASS(ItemTypeUI, (engine::Component), (), (),
						 (rarityText, rarityBackground, rarityImage, typeImage))
};

}  // namespace game
