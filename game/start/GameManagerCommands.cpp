// What developers can ask of the GameManager by the console.
#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/GameManager.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/career/board/LeaderBoardManager.h"
#include "game/core/developer/GameDebug.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/ShopItems.h"
#include "game/missions/MissionFetcher.h"
#include "rules/MissionResults.h"

namespace game {
namespace {

// A feature that only some scenes hold is reached by its name.
engine::Component* Feature(std::string_view className) {
	// Compares the exact class name and returns the first match. Callers have to check for null,
	// which comes with a warning in the log.
	for (engine::Component* component : engine::World::Current().FindAll<engine::Component>(true)) {
		if (component->ClassName() == className) return component;
	}
	engine::Log::Warning("There is no {} here", className);
	return nullptr;
}

void RefreshLeaderboard() {
	LeaderBoardManager::Instance().UpdateLeaderboard();
}

}  // namespace

// Each command is registered with this manager as its owner. Most lead to a method of the manager;
// refreshing the leaderboard needs nothing from it and is a free function.
void GameManager::AddConsoleCommands() {
	using engine::Console;
	Console::Add("Money1", "Increase money by 1000", this, &GameManager::IncreasePlayerMoney1);
	Console::Add("LV+", "Increase Level by 10", this, &GameManager::IncreasePlayerLevel);
	Console::Add("MainMenu", "Load Mainmenu", this, &GameManager::GoToMainMenu);
	Console::Add("AddEnergy", "Add 50 Energy", this, &GameManager::AddEnergy);
	Console::Add("SetName", "Sets the name of the player", this, &GameManager::SetName);
	Console::Add("Bypass", "Bypasses the mission fetcher", this, &GameManager::BypassMissions);
	Console::Add("UnlockCust", "Unlocks customization", this, &GameManager::UnlockCustomization);
	Console::Add("StudioStage2", "stage 2", this, &GameManager::Stage2);
	Console::Add("RefreshLeaderboard", "Refreshes the leaderboard", this, RefreshLeaderboard);
	Console::Add("ShowConnectionFailed", "Refreshes the leaderboard", this, [this] { OnConnectionFailed(); });
	Console::Add("LinkAccount", "Links the account to the backend user", this, &GameManager::LinkAccount);
	Console::Add("InterAd", " InterstialAd", this, &GameManager::ShowInterstialAd);
	Console::Add("RewardAd", "RewardAd", this, &GameManager::ShowRewarAd);
	Console::Add("TestNoti", "Notification Test", this, &GameManager::TestNotification);
}

void GameManager::RemoveConsoleCommands() {
	for (const char* name : {"Money1", "LV+", "MainMenu", "InterAd", "RewardAd", "StudioStage2", "TestNoti"})
		engine::Console::Remove(name);
}

void GameManager::IncreasePlayerMoney1() {
	PlayerData.IncreaseMoney(1000);
}

void GameManager::IncreasePlayerLevel() {
	// Counts from the present level: 4 becomes 14.
	PlayerData.playerLevel += 10;
}

// Asks the backend and returns at once; the profile changes when the answer comes. An error is
// logged and leaves the energy alone.
void GameManager::AddEnergy() {
	CloudFunctionsHandler::AddEnergy(
		[manager = engine::Ref<GameManager>(this)](const rules::MissionAcceptedResultBase& result) {
			// The answer may come after the manager is gone, which is why the callback holds a Ref
			// and tests it instead of using a bare this.
			if (!manager) return;
			// Replaces the old value: with 30 before and a total of 80 in the answer, the energy
			// is 80, not 110.
			manager->PlayerData.energy = result.TotalEnergy;
			// Told after the new total is stored, so that whoever listens reads the right number.
			manager->CallEnergyChange();
		},
		[](const std::string& error, int) { engine::Log::Error("{}", error); });
}

void GameManager::BypassMissions() {
	MissionFetcher::BypassFetcher();
}

void GameManager::UnlockCustomization() {
	// The slot plays no part; the items of all slots are treated alike.
	for (const auto& [slot, items] : DataContainer::CustomizationDic) {
		for (const auto& item : items) {
			// Enough shards whatever the count was: 0 of 20 become 20, and 5 of 20 become 25.
			// Running the command again adds the requirement once more.
			item->shards += item->shardsRequired;
			// The inventory is updated with the raised count first, and then one event goes out
			// for each item.
			DataContainer::Inventory.UpdateCustomizationItemShards(item->id, item);
			GlobalEventSystem::Instance->CallEvent(GEvent::NewCustomizationOpened, {.stringData = item->id});
		}
	}
}

void GameManager::Stage2() {
	// Class and field are both reached by text, so the compiler does not notice if either is
	// renamed; these strings have to be changed along with them. Where the scene has no such
	// tutorial, Feature has already logged it and nothing is set.
	if (engine::Component* tutorial = Feature("StudioTutorial")) tutorial->SetField("TutorialStage", 2);
}

void GameManager::ShowInterstialAd() {
	AdsHandler::ShowInterstitialAd({});
}

void GameManager::ShowRewarAd() {
	// Only logs which way the ad ended, and leaves the profile untouched.
	AdsHandler::ShowRewardedAd([] { engine::Log::Info("Reward Taken"); }, [] { engine::Log::Info("Reward Skipped"); });
}

void GameManager::TestNotification() {
	using namespace std::chrono_literals;
	// The time is absolute and in UTC, five seconds from now.
	CloudMessagingHandler::SchudeleNotification("Game Test", "Hello world", engine::Clock::UtcNow() + 5s);
}

// Changes the profile directly and adds to what is there: 100 money becomes 250.
void GameManager::AddStartRewards() {
	PlayerData.InfluencePoint.Increase(18);
	PlayerData.IncreaseMoney(150);
}

void GameManager::LoadDebugger() {
	GameDebug& overlay = Debugger->Spawn<GameDebug>();
	overlay.Owner().KeepAcrossScenes();
	// Spawned under the overlay's object, which is kept across scenes, so both stay together when
	// the scene changes.
	overlay.graphy = &grapahy->Spawn(&overlay.Owner());
	// Starts out hidden.
	overlay.graphy->SetActive(false);
}

}  // namespace game
