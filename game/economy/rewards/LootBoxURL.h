#pragma once

#include "engine/scene/Component.h"
#include "game/account/store/StoreItemData.h"

namespace engine {
class Button;
}

namespace game {

// The way to a page that tells what can be in a loot box, and how often.
class LootBoxURL : public engine::Component {
public:
	// Without an address there is no button.
	void SetupLootBoxURL(const std::string& address);
	// As the box's row in its store says.
	void SetupLootBoxURL(const StoreItemData& row);

private:
	engine::Ref<engine::Button> lootBoxInfoButton;
	std::string lootBoxURL;
	BOOST_DESCRIBE_CLASS(LootBoxURL, (engine::Component), (), (), (lootBoxInfoButton))
};

}  // namespace game
