#include "game/economy/rewards/LootBoxURL.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/window/Browser.h"

namespace game {

REGISTER_COMPONENT(LootBoxURL);

void LootBoxURL::SetupLootBoxURL(const std::string& address) {
	lootBoxURL = address;
	lootBoxInfoButton->Owner().SetActive(!address.empty());
	lootBoxInfoButton->OnClick.RemoveAll(this);
	lootBoxInfoButton->OnClick.Add(this, [this] { engine::Browser::Open(lootBoxURL); });
}

void LootBoxURL::SetupLootBoxURL(const StoreItemData& row) {
	const bool known = row.customData.is_object() && row.customData.contains("URL");
	SetupLootBoxURL(known ? row.customData["URL"].get<std::string>() : "");
}

}  // namespace game
