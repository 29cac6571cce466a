/*
 * Registers console commands and carries them out on the current profile, the backend and the
 * services for ads and messages. Some commands go straight to the GameManager or LineTrouble found
 * on creation, the others to methods here. Apart from the console, LoadDebugger spawns the
 * developers' popup and ties its reward button to AddStartRewards.
 */
#include "game/start/DeveloperCommands.h"

#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/LineTrouble.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/career/board/LeaderBoardManager.h"
#include "game/core/developer/GameDebug.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/ShopItems.h"
#include "game/missions/offers/MissionFetcher.h"
#include "game/onboarding/StudioTutorial.h"
#include "rules/MissionResults.h"

namespace game {

REGISTER_COMPONENT(DeveloperCommands);

void DeveloperCommands::Created() {
	Instance = this;
	using engine::Console;
	// Both are looked up once here and serve as the targets of their commands, so they have to be
	// there when this component is created.
	auto* manager = Get<GameManager>();
	auto* line = Get<LineTrouble>();
	Console::Add("Money1", "Increase money by 1000", this, &DeveloperCommands::IncreasePlayerMoney1);
	Console::Add("LV+", "Increase Level by 10", this, &DeveloperCommands::IncreasePlayerLevel);
	Console::Add("MainMenu", "Load Mainmenu", manager, &GameManager::GoToMainMenu);
	Console::Add("AddEnergy", "Add 50 Energy", this, &DeveloperCommands::AddEnergy);
	Console::Add("SetName", "Sets the name of the player", manager, &GameManager::SetName);
	Console::Add("Bypass", "Bypasses the mission fetcher", this, &DeveloperCommands::BypassMissions);
	Console::Add("UnlockCust", "Unlocks customization", this, &DeveloperCommands::UnlockCustomization);
	Console::Add("StudioStage2", "stage 2", this, &DeveloperCommands::Stage2);
	Console::Add("RefreshLeaderboard", "Refreshes the leaderboard", this, &DeveloperCommands::RefreshLeaderboard);
	Console::Add("ShowConnectionFailed", "Tells that the line is lost", line, [line] { line->OnConnectionFailed(); });
	Console::Add("LinkAccount", "Links the account to the backend user", manager, &GameManager::LinkAccount);
	Console::Add("InterAd", " InterstialAd", this, &DeveloperCommands::ShowInterstialAd);
	Console::Add("RewardAd", "RewardAd", this, &DeveloperCommands::ShowRewarAd);
	Console::Add("TestNoti", "Notification Test", this, &DeveloperCommands::TestNotification);
}

void DeveloperCommands::IncreasePlayerMoney1() {
	PlayerData::Current().IncreaseMoney(1000);
}

void DeveloperCommands::IncreasePlayerLevel() {
	// Adds to whatever the level is: 7 becomes 17, and a second call makes it 27.
	PlayerData::Current().playerLevel += 10;
}

// The profile takes over the total that the backend answers with, and adds nothing by itself. On
// an error the energy stays as it was and the message is logged.
void DeveloperCommands::AddEnergy() {
	CloudFunctionsHandler::AddEnergy(
		[](const rules::MissionAcceptedResultBase& result) { PlayerData::Current().energy = result.TotalEnergy; },
		[](const std::string& error, int) { engine::Log::Error("{}", error); });
}

void DeveloperCommands::BypassMissions() {
	MissionFetcher::BypassFetcher();
}

void DeveloperCommands::UnlockCustomization() {
	for (const auto& [slot, items] : DataContainer::CustomizationDic) {
		for (const auto& item : items) {
			// Adds the full requirement to what is already there: 3 shards of 10 become 13, and a
			// second run makes them 23. The item is held by pointer, so the change reaches the
			// shared catalogue despite the const reference.
			item->shards += item->shardsRequired;
			// Comes after the addition, so that the inventory is handed the item with its new
			// count, and before the event, so that listeners find the inventory up to date.
			DataContainer::Inventory.UpdateCustomizationItemShards(item->id, item);
			GlobalEventSystem::Instance->CallEvent(GEvent::NewCustomizationOpened, {.stringData = item->id});
		}
	}
}

void DeveloperCommands::Stage2() {
	// Does nothing where no tutorial is found.
	if (auto* tutorial = engine::World::Current().Find<StudioTutorial>(true)) tutorial->TutorialStage = 2;
}

void DeveloperCommands::RefreshLeaderboard() {
	LeaderBoardManager::Instance().UpdateLeaderboard();
}

void DeveloperCommands::ShowInterstialAd() {
	AdsHandler::ShowInterstitialAd({});
}

void DeveloperCommands::ShowRewarAd() {
	// The two callbacks tell in the log whether the ad was watched for its reward or skipped; no
	// reward is given here.
	AdsHandler::ShowRewardedAd([] { engine::Log::Info("Reward Taken"); }, [] { engine::Log::Info("Reward Skipped"); });
}

void DeveloperCommands::TestNotification() {
	using namespace std::chrono_literals;
	// Due five seconds after the command, counted in UTC.
	CloudMessagingHandler::SchudeleNotification("Game Test", "Hello world", engine::Clock::UtcNow() + 5s);
}

// Adds up with each click of the button: two clicks give 36 influence and 300 money.
void DeveloperCommands::AddStartRewards() {
	PlayerData::Current().AdjustInflunce(18);
	PlayerData::Current().IncreaseMoney(150);
}

void DeveloperCommands::LoadDebugger() {
	GameDebug& overlay = Debugger->Spawn<GameDebug>();
	// The popup outlives a change of scene, and the frame rate goes along because it is spawned
	// under the popup's object.
	overlay.Owner().KeepAcrossScenes();
	overlay.graphy = &grapahy->Spawn(&overlay.Owner());
	// Hidden at first, until something switches it on.
	overlay.graphy->SetActive(false);
	overlay.Owner()
		.FindDeep("startRewards")
		->Get<engine::Button>()
		->OnClick.Add(this, &DeveloperCommands::AddStartRewards);
}

}  // namespace game
