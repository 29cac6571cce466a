#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/IPlayersFigure.h"

namespace game {

class AvatarCustomizationLoad;
class AvatarManager;
class CustomizationReader;
class CustomizationShop;
class PlayerEmoteShop;
class ProfilePanel;
class ShopMenuV2;

// How the player looks: the character in the city, the second figure that shops and profiles show, and its photo.
class PlayersFigure : public engine::Component, public IPlayersFigure {
public:
	// --- steps of the city's start
	void SpawnAvatar();
	void DressPlayer();
	void SpawnCustomizationShopUI();
	void SetupEmotes();
	void SpawnProfilePanel();

	// --- screens; they stay closed while somebody else needs the figure
	void OpenCustomizationShop();
	void OpenProfilePanel(const std::string& playFabId = {}) override;

	// --- the figure
	void CapaturePhoto() override;
	void LoadAvatarEmote(const std::string& id) override;
	void ApplyAvatarCustomziations(const std::map<rules::Customization, std::string>& equipped) override;
	void ApplyResetCustomizations() override;
	void ReleaseOtherAvatar() override;

protected:
	void Created() override;
	void Started() override;
	void Disabled() override;

private:
	void CallApplyAvatarCustomziations();
	bool CheckOtherAvatarLoader(const std::string& key) const;
	engine::Task<> TakePhoto();

	engine::Ref<CustomizationReader> _customizationReader;
	engine::Ref<CustomizationShop> _customizationshop;
	engine::Ref<PlayerEmoteShop> playerEmoteShop;
	engine::Ref<AvatarCustomizationLoad> avatarCustomziationLoader;             // for the player's character
	engine::Ref<AvatarCustomizationLoad> otherPlayerAvatarCustomziationLoader;  // for whoever's profile is open
	std::map<rules::Customization, std::string> others_;                        // what that one wears

	engine::Asset<engine::Template> avatarManager;
	engine::Ref<AvatarManager> avatarManager_;
	engine::Asset<engine::Template> customizationShopUI;
	engine::Ref<ShopMenuV2> customizationShopUI_;
	engine::Asset<engine::Template> profilePanel;
	engine::Ref<ProfilePanel> profilePanel_;

	BOOST_DESCRIBE_CLASS(PlayersFigure, (engine::Component), (OpenCustomizationShop, OpenProfilePanel), (),
						 (avatarCustomziationLoader, otherPlayerAvatarCustomziationLoader, avatarManager,
						  customizationShopUI, profilePanel))
};

}  // namespace game
