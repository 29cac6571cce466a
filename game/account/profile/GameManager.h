#pragma once

#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/account/profile/DailyObjectivesContainer.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/GameplaySettings.h"
#include "game/core/ScenesGroup.h"
#include "rules/Awards.h"

namespace game {

struct CurrencyData;

// Lives from the start of the game to its end, with the player's profile, and tells the screens what changes in it.
class GameManager : public engine::Component {
public:
	static inline engine::Ref<GameManager> Instance;
	static void CreateInstance();
	void Init();

	game::PlayerData PlayerData;
	GameplaySettings gameplaySettings;
	MissionSaveData missionSaveData;
	rules::DailyLoginAwardContainer DailyLoginAwardContainer;
	rules::LevelAwardContainer levelAwardContainer;
	bool TestingUI = false;  // on-screen controls where there is a keyboard, too
	bool isLocal = false;    // missions take their energy without asking the backend

	// --- what changed in the profile. Nobody needs to call these: every frame tells what is new, and what an icon
	// carries to its counter is told when it lands.
	void CallMoneyChanged();
	void CallGemsChanged();
	void CallSkipitChanged();
	void CallInfluanceChanged();
	void CallEnergyChange();
	void CallXPChange();
	void CallTitleChanged();
	engine::Event<const InfluencePoint&> InfluenceChange;
	engine::Event<int> EnergyChange;
	engine::Event<float> XpChange;
	engine::Event<const std::string&> NameChanged;
	engine::Event<int> TitleChanged;

	// --- the profile as a whole
	void SetPlayerData();
	// Begins a new player's profile. Returns what the backend shall store of it: JSON texts by their key.
	std::map<std::string, std::string> CreatePlayFabCustomPlayerData();
	PlayFabCustomData GetCurrentCustomData() const;
	void SetCurrencyChanges(const CurrencyData& currencyData);
	void UpdateOnBoardingMissionsFinished(const std::string& missionID);
	void SetOnboardingMissionsFinished(std::vector<std::string> missions);

	// --- the name; a task that brings a text key brings what to tell the player instead
	static constexpr int MIN_PLAYFAB_CHAR = 3;
	static constexpr int MAX_PLAYFAB_CHAR = 22;
	engine::Task<std::optional<std::string>> ChangeName(std::string name);
	void SetName();  // asks for a new one
	void SetNickName(std::string name) { PlayerData.Nickname = std::move(name); }
	void LinkAccount();

	void GoToMainMenu();
	void ExitGame();

private:
	void Created() override;
	void Frame() override;
	void Destroyed() override;
	void HandleLinkAccountResult(bool isLinked);

	struct Balances {
		int money = 0;
		int gems = 0;
		int skipIts = 0;
		int energy = 0;
		double followers = 0;
		float xp = 0;
		int level = 0;
	} told_;

	engine::Asset<LevelLoading::ScenesGroup> _mainMenuGroup;
	engine::Asset<DailyObjectivesContainer> dailyObjectiveContainer;

	BOOST_DESCRIBE_CLASS(GameManager, (engine::Component),
						 (PlayerData, gameplaySettings, missionSaveData, TestingUI, isLocal), (),
						 (_mainMenuGroup, dailyObjectiveContainer))
};

}  // namespace game
