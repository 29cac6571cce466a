#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/IPanelState.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

class DailyRewardMenu;
class GameManager;
class Phone;
class PhoneBuzz;
class PlayerData;

// What lies over the city while the player is out and about: who they are, what they have, and the ways to the map,
// the phone and the house.
class PlayerHUD : public engine::Component, public IPanelState {
public:
	static PlayerHUD* Current();  // the city's; none where there is no city

	std::vector<ICurrency*> GetCurrencyContainer() const override;
	engine::Object* Parent() const override { return nullptr; }
	game::Phone* Phone() const { return _phone; }
	game::PhoneBuzz* GetPhoneBuzz() const { return phoneBuzz; }

	void OpenMap();
	void OpenPhoneMenu();
	void OpenEmoteShop();  // within the player's profile
	void OpenMail() {}
	void OpenExtraEnergyMenu() {}
	void OpenDailyLogin();

	void UpdateTitleText(int playerTitleIndex);
	void UpdatePlayerName(const std::string& name);
	void ActiveContainer();

	engine::Ref<engine::Button> b_Mail;
	engine::Ref<engine::Button> b_Map;
	engine::Ref<engine::Button> b_Map_Phone;
	engine::Ref<engine::Button> b_Phone;
	engine::Ref<engine::Button> b_UpgradeHome;
	engine::Ref<engine::Button> b_PlayerImage;
	engine::Ref<engine::Picture> PlayerImage;
	engine::Ref<engine::Picture> PlayerImage_Phone;
	engine::Ref<engine::Object> mapButton;
	engine::Ref<engine::Object> boostersObject;
	engine::Ref<engine::Object> currencyBanner;

protected:
	void Created() override;

private:
	void InitUI();
	void InitEvents();
	engine::Routine HideBeforeCutScene();

	engine::Ref<engine::Label> playerName;
	engine::Ref<engine::LocalizedText> _playerTitle;
	engine::Ref<engine::Object> profileContainer;
	engine::Ref<engine::Object> buttonsContainer;
	engine::Ref<game::PhoneBuzz> phoneBuzz;
	engine::Ref<game::Phone> _phone;
	engine::Ref<DailyRewardMenu> dailyRewardMenu;

	BOOST_DESCRIBE_CLASS(PlayerHUD, (engine::Component),
						 (b_Mail, b_Map, b_Map_Phone, b_Phone, b_UpgradeHome, b_PlayerImage, PlayerImage,
						  PlayerImage_Phone, mapButton, boostersObject, currencyBanner, OpenMap, OpenPhoneMenu),
						 (),
						 (playerName, _playerTitle, profileContainer, buttonsContainer, phoneBuzz, _phone,
						  dailyRewardMenu))
};

}  // namespace game
