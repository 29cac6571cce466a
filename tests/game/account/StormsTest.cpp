#include <random>
#include <thread>

#include "engine/net/WebSocketLink.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/career/studio/Studio.h"
#include "game/career/video/VideoEditor.h"
#include "game/core/kinds/ShopItems.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/start/WorldManager.h"
#include "server/Database.h"
#include "tests/game/account/GameOnDevice.h"
#include "tests/server/ServerProgram.h"

namespace game {
namespace {

// The real city and a server program of its own, which freezes, dies and comes back while somebody plays.
class Storms : public GameOnDevice {
protected:
	Storms() { engine::Clock::Reset(); }
	~Storms() override {
		if (!WorldManager::Instance) return;
		engine::Scenes::Get().Load("Town");
		device->Wait(0.5);
	}

	void StartServer() { program = std::make_unique<ServerProgram>(file, port); }
	void StartGame(const char* scene) {
		StartProgram();
		BackendClient::Connect([this] { return std::make_unique<engine::WebSocketLink>(fmt::format(":{}", port)); });
		PlayFabLogin::Login({{scene, {}}, {scene, {}}, {}, -1, GameType::Standard}, {}, true);
		ASSERT_TRUE(Until([&] { return engine::Scenes::Get().IsLoaded(scene); }, 120));
		StoreSystem::Instance->dataProxy = &Player();
	}
	// Somebody who has seen the introduction and can afford things.
	void Prepare() {
		StartServer();
		StartGame("Town");
		const std::string player = PlayFabLogin::LoggedInPlayer->PlayFabId;
		program->End(SIGTERM);
		server::Database database(file);
		database.Do("UPDATE accounts SET MN = 100000, GE = 5000, SK = 200, XP = 3000 WHERE player = ?", player);
		database.Do(
			"INSERT OR REPLACE INTO data(account, readOnly, key, value, updated) "
			"SELECT id, 0, 'OnBoarding', '16', 0 FROM accounts");
	}

	// The line has a clock of its own, so a second of the game is one of the world.
	void Pass(double seconds) {
		const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
		while (std::chrono::steady_clock::now() < end) {
			const auto now = std::chrono::steady_clock::now();
			const double passed = std::chrono::duration<double>(now - std::exchange(last_, now)).count();
			device->world.Step(std::clamp(passed, 0.001, 0.1));
			std::this_thread::sleep_until(now + std::chrono::milliseconds(15));
		}
	}
	template <class Condition>
	bool Until(Condition holds, double seconds) {
		const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
		while (!holds() && std::chrono::steady_clock::now() < end) Pass(0.05);
		return holds();
	}
	// Reads what lies over the city, and takes what is given.
	void LookAtScreen() {
		for (const char* button : {"tapToContinue", "claim", "ok", "close"})
			if (device->Sees(button)) device->Tap(button);
	}

	void Play(unsigned choice) {
		const auto& running = MissionsInitializer::Instance->initializedMissions;
		switch (choice % 9) {
			case 0: return void(StoreSystem::Instance->PurchaseLootboxItem(0));
			case 1: return void(StoreSystem::Instance->PurchaseMoney(0));
			case 2: return void(StoreSystem::Instance->ClaimDaily(rules::ClaimType::SkipIts));
			case 3: return void(Studio::instance->WithdrawGeneration());
			case 4: return void(Studio::instance->UpgradeStudio());
			case 5: return void(SkipItOrAd::Pay("Storm"));
			case 6:
				if (running.empty())
					return MissionsInitializer::Instance->LoadAndInitialize(
						engine::Content::Load<MissionList>("Missions").missions.front());
				return MissionsHandler::Instance->EndMission(running.front());
			case 7: return void(PlayFabController::ChangePlayerName(fmt::format("Storm{}", choice % 1000)));
			default:
				if (RewardsFeatureUI::Instance->IsBusy()) return;  // it covers the editor
				VideoEditor::Instance->QuickEdit();
				VideoEditor::Instance->ReleaseCurrentVideo();
		}
	}

	// Of what the game shows and what the account holds, side by side.
	using Balances = std::map<std::string, double>;
	static Balances Shown() {
		Balances shown{{"MN", Player().Money()},
					   {"GE", Player().Gems()},
					   {"SK", Player().SkipIts()},
					   {"FO", static_cast<double>(Player().InfluencePoint.GetValue())},
					   {"XP", Player().xp},
					   {"RS", DataContainer::recycleShards},
					   {"clips", static_cast<double>(DataContainer::videoEditorData.clips.size())},
					   {"studio", DataContainer::studioData.studioLevel},
					   {"gifts", static_cast<double>(DataContainer::dailyGiftData.claimedGifts.size())}};
		for (const auto& [slot, items] : DataContainer::CustomizationDic)
			for (const auto& item : items)
				if (item->shards > 0) shown[item->id] = std::min(item->shards, item->shardsRequired);
		for (const auto& emote : DataContainer::EmoteDic)
			if (emote->shards > 0) shown[emote->id] = std::min(emote->shards, emote->shardsRequired);
		return shown;
	}
	Balances Account() {
		const auto asked = PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetPlayerInfo{});
		EXPECT_TRUE(Until([&] { return asked.IsDone(); }, 30));
		const auto info = asked.Result();
		Balances held;
		for (const char* code : {"MN", "GE", "SK", "FO", "XP", "RS"}) held[code] = info.currencies.at(code);
		const auto read = [&]<class T>(const char* key, T record) {
			const auto found = info.readOnlyData.find(key);
			return found == info.readOnlyData.end() ? record : engine::ParseJson<T>(found->second.value);
		};
		using Keys = rules::PlayerReadonlyDataKeys;
		held["clips"] = static_cast<double>(read(Keys::VideoEditor, rules::VideoEditorData{}).clips.size());
		held["studio"] = read(Keys::StudioData, rules::StudioData{}).studioLevel;
		held["gifts"] = static_cast<double>(read(Keys::DailyGiftData, rules::DailyGiftData{}).claimedGifts.size());
		for (const auto& item : info.inventory)
			if (DataContainer::GetCustomizationData(item.ItemId) && item.RemainingUses)
				held[item.ItemId] = *item.RemainingUses;
		return held;
	}

	const std::filesystem::path file = folder.Path() / "players.db";
	const unsigned short port = ServerProgram::FreePort();
	std::unique_ptr<ServerProgram> program;

private:
	std::chrono::steady_clock::time_point last_ = std::chrono::steady_clock::now();
};

// Takes its time, so it runs when asked for: STORMS=20 tells how many, STORM_SECONDS how long each may last.
TEST_F(Storms, LeaveTheGameOnlineAndLikeItsAccount) {
	if (!std::getenv("STORMS")) GTEST_SKIP() << "STORMS=20 runs it";
	const char* longest = std::getenv("STORM_SECONDS");
	const unsigned seed = std::getenv("STORM_SEED") ? static_cast<unsigned>(std::atoi(std::getenv("STORM_SEED")))
													: std::random_device()();
	std::cout << "STORM_SEED=" << seed << std::endl;
	std::mt19937 random(seed);
	std::exponential_distribution<double> length(3 / (longest ? std::atof(longest) : 40));

	Prepare();
	StartServer();
	StartGame("City");
	ASSERT_TRUE(Until([] { return WorldManager::Instance && WorldManager::Instance->IsInitialized(); }, 120));
	const auto playFor = [&](double seconds) {
		for (const double end = engine::Clock::RealNow() + seconds; engine::Clock::RealNow() < end;) {
			if (ConnectionValidator::IsPlayerConnected()) Play(static_cast<unsigned>(random()));
			Pass(std::uniform_real_distribution<>(0, 0.6)(random));
			LookAtScreen();
		}
	};
	for (int storm = 0; storm < std::atoi(std::getenv("STORMS")); ++storm) {
		playFor(std::uniform_real_distribution<>(0, 5)(random));
		const double seconds = 1 + length(random);
		const unsigned kind = static_cast<unsigned>(random()) % 3;
		SCOPED_TRACE(fmt::format("storm {}: {} for {:.1f} s", storm, kind == 0 ? "frozen" : "ended", seconds));
		std::cout << "storm " << storm << ": " << (kind == 0 ? "frozen" : "ended") << " for " << seconds << " s"
				  << std::endl;
		if (kind == 0)
			program->Freeze();
		else
			program->End(kind == 1 ? SIGKILL : SIGTERM);
		playFor(seconds);
		kind == 0 ? program->GoOn() : StartServer();

		ASSERT_TRUE(Until([&] { return LookAtScreen(), ConnectionValidator::IsPlayerConnected(); }, 40))
			<< "the game never found back";
		// What was still to be looked at counts once it was.
		ASSERT_TRUE(Until([&] { return LookAtScreen(), Shown() == Account(); }, 30))
			<< "shown: " << testing::PrintToString(Shown()) << "\naccount: " << testing::PrintToString(Account());
	}
	std::cout << testing::PrintToString(Shown()) << std::endl;
	EXPECT_LT(Player().Gems(), 5000) << "nobody bought anything";
	EXPECT_GT(Player().xp, 3000) << "nobody won a mission";
}

}  // namespace
}  // namespace game
