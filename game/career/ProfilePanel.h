#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "game/core/IApplication.h"
#include "game/core/kinds/LeaderBoardPlayerData.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

class EmoteShopMenu;
class PlayerData;

// The card of a player, the one at home or another one: name, fame, level and title, and the figure beside it as that
// player dresses.
class ProfilePanel : public engine::Component, public IApplication {
public:
	// The player's own, without a place on the boards.
	void OpenPanel(const PlayerData& player, const LeaderBoardPlayerData* leaderBoardPlayerData = nullptr);
	engine::Task<> LoadOtherPlayerProfile(std::string playFabID);
	engine::Task<> OpenPanelShortCode(std::string shortCode);
	void ClosePanel() { Owner().SetActive(false); }

	void CopyId();
	void AskForShortCode();
	void OpenEditNameDialog();
	void SetTitleText(int playerTitleIndex);
	void SetNameText(const std::string& name);

	engine::Ref<EmoteShopMenu> emoteShopMenu;

protected:
	void Created() override;
	void Disabled() override;

private:
	void OpenTypedShortCode();
	void ShowTrophies(int playerTitleIndex, LeaderBoardPlacement season);
	// Of the player when there is no other.
	static LeaderBoardPlacement SeasonTrophy(const LeaderBoardPlayerData* other);
	void ShowOther(const PlayerData& player, const LeaderBoardPlayerData& place);
	void ShowOwn();
	void ShowOwnPlace();
	engine::Task<> RefreshOwnPlace();
	void ShowCode(const std::string& code);
	void SetLeaderBoardData(const std::string& countryCode, int position);
	void CreateTrophyInfo(const std::string& id);

	engine::Ref<engine::Label> usernameText;
	engine::Ref<engine::LocalizedText> idText;
	engine::Ref<engine::Label> followersText;
	engine::Ref<engine::Label> levelText;
	engine::Ref<engine::LocalizedText> playerTitle;
	engine::Ref<engine::Object> money;
	engine::Ref<engine::Object> gems;
	engine::Ref<engine::Label> leaderBoardTxt;
	engine::Ref<engine::Label> flagTxt;
	engine::Ref<engine::Object> achievements;
	engine::Ref<engine::LocalizedText> emptyAchievements;
	engine::Ref<engine::Button> editButton;
	engine::Ref<engine::Button> copyButton;
	engine::Asset<engine::Template> trophyInfoPrefab;
	std::vector<engine::Ref<engine::Object>> trophyInfoUIs;
	std::string shortCodeId;  // of the other player shown

	BOOST_DESCRIBE_CLASS(ProfilePanel, (engine::Component), (emoteShopMenu, ClosePanel, AskForShortCode), (),
						 (usernameText, idText, followersText, levelText, playerTitle, money, gems, leaderBoardTxt,
						  flagTxt, achievements, emptyAchievements, editButton, copyButton, trophyInfoPrefab))
};

}  // namespace game
