#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "game/account/line/PlayFabCustomData.h"
#include "game/account/profile/InfluencePoint.h"
#include "game/core/kinds/CustomizationProprty.h"
#include "game/core/kinds/MissionSaveData.h"

namespace rules::protocol {
struct UserDataRecord;
}

namespace game {

// The signed-in player's profile: balances, progress, and what is owned and worn. It mirrors the backend: whoever
// grants or spends something asks the backend first, then changes this.
class PlayerData : public engine::Referable {
public:
	static PlayerData& Current();

	// --- filling it from what the backend sent
	void SetPlayerData(const std::map<std::string, rules::protocol::UserDataRecord>& userData);
	void SetPlayerData(const PlayFabCustomData& customData);
	void SetPlayerXpData(int currentPlayerLevel, float xpToNextLevel, float currentXp);

	// --- balances; increases stop at the largest number there is, spending checks nothing
	int Money() const { return _money; }
	int Gems() const { return _gems; }
	int SkipIts() const { return _skipIts; }
	void SetMoney(int amount) { _money = amount; }
	void IncreaseMoney(int amount);
	void DetuctMoney(int amount) { _money -= amount; }
	bool CanAfford(int amount) const { return _money >= amount; }
	void SetGems(int amount) { _gems = amount; }
	void IncreaseGems(int amount);
	void DetuctGems(int amount) { _gems -= amount; }
	bool CanAffordGems(int amount) const { return _gems >= amount; }
	void IncreaseSkipIts(int amount);
	void DetuctSkipIts(int amount) { _skipIts -= amount; }
	bool CanAffordSkipIts() const { return _skipIts > 0; }
	void AdjustInflunce(int amount) { InfluencePoint.Increase(amount); }
	void DetuctInflunce(int amount) { InfluencePoint.Decrease(amount); }

	// --- progress
	bool FinishedOnBoarding() const;
	// With the level that the backend says is reached now. Without a new level the next reward gets its turn; a new
	// one brings rewards of its own, and they continue the event queue.
	void IncreaseXP(int value, int playerLevel);
	engine::Event<int> OnPlayerLevelChanged;
	int GetPlayerTitle() const { return playerTitleIndex; }
	void SetPlayerTitle(int playerTitleIndex);
	void AddMissionScore(const std::string& type, float score);  // keeps the best
	// House items make points, and so many points a house level.
	int GetHousePoints() const;
	int GetHouseLevel() const;
	int MaxHousePoint() const { return maxHousePoint; }
	int MaxHouseLevel() const { return maxHouseLevel; }

	// --- what is owned
	bool CheckIfItemOwned(rules::Customization slot, std::string_view id) const;
	void AddItemToOwned(rules::Customization slot, std::string id);
	bool CheckIfHouseItemOwned(rules::HouseCustomization slot, std::string_view id) const;
	void AddHouseItemToOwned(rules::HouseCustomization slot, std::string id);
	bool CheckIfEmoteItemOwned(std::string_view id) const;
	void AddEmoteItemToOwned(std::string id);
	bool CheckIfCarOwned(std::string_view id) const;
	void AddCarToOwned(const std::string& id);
	void AddThrowablesAsUnlocked(const std::string& id);

	std::string Nickname;  // in the online lobby
	float xp = 0;
	game::InfluencePoint InfluencePoint;
	int energy = 0;
	std::string playerName;
	std::string shortCodeId;  // what friends type to find the player
	int playerLevel = 0;
	float nextLevelXp = 0;  // still missing
	int playerTitleIndex = 0;
	OnBoardingPhase onBoardingPhase = OnBoardingPhase::CutScene;
	std::vector<std::string> onBoardingFinishedMissions;
	std::map<rules::Customization, std::vector<std::string>> ownedCustomization;
	std::map<rules::Customization, std::string> equippedCustomization{{rules::Customization::Hat, "NoneHat"}};
	std::map<rules::HouseCustomization, std::vector<std::string>> ownedHouseCustomization;
	std::map<rules::HouseCustomization, std::string> equippedHouseCustomization;
	std::vector<std::string> ownedEmote;
	std::vector<std::string> equippedEmote;
	std::map<std::string, float> missionScores;
	std::vector<std::string> ownedCars;
	std::vector<MissionSaveData> activeMissions;
	std::vector<std::string> unlockedThrowables;
	std::string selectedCar;  // empty: none
	CustomizationProprty suitProprties;
	HatProperties hatProperties;
	// What the clothes cover of top, bottom and head, as the avatar's material takes it.
	uint8_t T1 = 0;
	uint8_t T2 = 0;
	uint8_t T3 = 0;
	uint8_t T4 = 0;
	uint8_t B1 = 0;
	uint8_t B2 = 0;
	uint8_t B3 = 0;
	uint8_t H = 0;
	bool DailyUnlocked = false;
	int maxHouseLevel = 5;
	int maxHousePoint = 27;

private:
	void TakeBalances();
	int HouseItems() const;
	template <class T>
	static void AddItemToOwned(std::map<T, std::vector<std::string>>& owned, T slot, std::string id);
	template <class T>
	static bool CheckIfItemOwned(const std::map<T, std::vector<std::string>>& owned, T slot, std::string_view id);

	int _money = 0;
	int _gems = 0;
	int _skipIts = 0;

	BOOST_DESCRIBE_CLASS(PlayerData, (),
						 (Nickname, xp, InfluencePoint, energy, playerName, shortCodeId, playerLevel, nextLevelXp,
						  playerTitleIndex, onBoardingPhase, onBoardingFinishedMissions, ownedCustomization,
						  equippedCustomization, ownedHouseCustomization, equippedHouseCustomization, ownedEmote,
						  equippedEmote, missionScores, ownedCars, activeMissions, unlockedThrowables, selectedCar,
						  suitProprties, hatProperties, T1, T2, T3, T4, B1, B2, B3, H, DailyUnlocked, maxHouseLevel,
						  maxHousePoint),
						 (), (_money, _gems, _skipIts))
};

}  // namespace game
