#pragma once

#include "engine/scene/Object.h"
#include "game/core/INotification.h"
#include "game/core/kinds/ShopItems.h"

namespace engine {
class Button;
class LocalizedText;
class RectTransform;
}  // namespace engine

namespace game {

class AvatarManager;
class EmoteShopGrid;
class ItemTypeUI;
class PlayerEmoteShop;
struct EventData;

// The page of emotes in the player's profile: a tap shows one, and the player's own become their emote at once.
class EmoteShopMenu : public engine::Component, public INotification {
public:
	void SetupShop(PlayerEmoteShop& emoteShop, AvatarManager& avatarManager);
	void OpenShopMenu() { Owner().SetActive(true); }
	// When the profile is closed. The backend learns of the chosen emote.
	void CloseMenu();

	void OpenEmotes();
	void CloseEmotes();
	game::EmoteShopGrid* EmoteShopGrid() const { return _emoteShopGrid; }
	engine::Button& EmoteButton() const { return *emoteButton; }

	std::string GetName() const override;
	void CheckNotifications() override;
	void SetNotifications();

protected:
	void Created() override;
	void Enabled() override;

private:
	void ItemSelected(const ShopEmoteItem& emote);
	void OnShardsChanged(const EventData& data);
	void HideItemData();

	engine::Ref<PlayerEmoteShop> shop;
	engine::Ref<AvatarManager> _avatarManager;
	engine::Ref<game::EmoteShopGrid> _emoteShopGrid;
	engine::Ref<engine::RectTransform> _startAvatarPosition;  // where on the screen the figure stands
	engine::Ref<engine::Object> _sidePanel;
	engine::Ref<engine::LocalizedText> _clothName;
	engine::Ref<ItemTypeUI> _itemTypeUI;
	engine::Ref<engine::Object> _lootBoxUI;
	engine::Ref<engine::Button> emoteButton;
	engine::Ref<engine::Button> closeEmoteButton;
	bool _initialized = false;

	BOOST_DESCRIBE_CLASS(EmoteShopMenu, (engine::Component), (OpenEmotes, CloseEmotes), (),
						 (_emoteShopGrid, _startAvatarPosition, _sidePanel, _clothName, _itemTypeUI, _lootBoxUI,
						  emoteButton, closeEmoteButton))
};

}  // namespace game
