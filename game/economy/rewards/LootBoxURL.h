#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/account/store/StoreItemData.h"

namespace engine {
class Button;
}

namespace game {

// The way to a page that tells what can be in a loot box, and how often.
class LootBoxURL : public engine::Component {
public:
	// The box's row in its store may name an address for it; else the game has a page of its own.
	void SetupLootBoxURL(const StoreItemData& row);

private:
	engine::Object* WholeScreen() const;
	void ShowChances(const std::string& box);

	engine::Ref<engine::Button> lootBoxInfoButton;
	engine::Asset<engine::Template> page;
	BOOST_DESCRIBE_CLASS(LootBoxURL, (engine::Component), (), (), (lootBoxInfoButton, page))
};

}  // namespace game
