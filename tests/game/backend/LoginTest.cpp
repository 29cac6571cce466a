/*
 * Takes a player from the title screen to the town against a backend that runs inside the test
 * process. The device can be thrown away and built again within a test, while the server and the
 * data folder stay, so a second start meets the account and the settings of the first. Tests make
 * the line or the backend fail by setting counters in the server's trouble, then run frames until
 * the game has coped with it.
 */
#include "engine/base/Clock.h"
#include "engine/base/StoredSettings.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/tween/Tweens.h"
#include "game/backend/AblyManager.h"
#include "game/backend/BackendClient.h"
#include "game/backend/CloudFunctionsHandler.h"
#include "game/backend/DataContainer.h"
#include "game/backend/EnergySystem.h"
#include "game/backend/PlayFabController.h"
#include "game/backend/PlayFabLogin.h"
#include "game/core/EventQueue.h"
#include "game/core/GameManager.h"
#include "game/core/GameSettings.h"
#include "game/core/GlobalEventSystem.h"
#include "game/core/Statics.h"
#include "game/customization/ShopItems.h"
#include "game/economy/StoreSystem.h"
#include "game/ui/DialogMenuMaster.h"
#include "rules/Results.h"
#include "server/LocalLink.h"
#include "server/Server.h"
#include "tests/TestFolder.h"
#include "tests/game/ui/GameScreenTest.h"

namespace game {
namespace {

// A device with the game on it, from its first picture to the town, and the backend that it talks to.
class FirstScreens : public testing::Test {
protected:
	// The server asks the engine's clock for the time, so the moment set here holds for both
	// sides. Start comes last because the device talks to the server.
	FirstScreens() : server({{}, "content/backend", [] { return engine::Clock::UtcNow(); }, 7, true}) {
		engine::Clock::SetUtc(*engine::FromIso("2026-01-31T12:00:00Z"));
		Start();
	}
	~FirstScreens() override { engine::Clock::Reset(); }

	// The program begins, as often as the player likes.
	void Start() {
		// The old device must be gone before the next is built. A plain assignment would build the
		// new one first, and the old one's TearDown would then run after the new singletons were
		// created.
		device.reset();
		device = std::make_unique<Device>();
		// Each link leads to the same server object, which is why accounts outlive a restart.
		BackendClient::Connect([this] { return std::make_unique<server::LocalLink>(server); });
		engine::Scenes::Get().Load("TitleScreen");
	}

	// A screen test used as an object instead of being run by the framework, hence the empty
	// TestBody and the TearDown called by hand.
	struct Device : GameScreenTest {
		Device() {
			Statics::NewGame();
			engine::Content::Open("content");
			// An empty town will do, since arrival is judged by the scene's name and not by what
			// stands in it.
			engine::Content::Put("scene", "Town", {{"roots", engine::Json::array()}});
			engine::Content::Put("scenes-group", "scenes/Normal", {{"MainScene", "Town"}});
			GlobalEventSystem::CreateInstance();
			EventQueue::CreateInstance();
			GameSettings::CreateInstance();
			GameSettings::Instance->Init();
			DialogMenuMaster::CreateInstance();
			StoreSystem::CreateInstance();
			GameManager::CreateInstance();
			GameManager::Instance->Init();
		}
		~Device() override { TearDown(); }
		void TestBody() override {}
		using GameScreenTest::Frames;
		using GameScreenTest::Sees;
		using GameScreenTest::Tap;
		using GameScreenTest::TextOf;
		using GameScreenTest::Wait;
		using GameScreenTest::world;
	};

	bool InTown() { return engine::Scenes::Get().IsLoaded("Town") && !engine::Scenes::Get().IsLoaded("TitleScreen"); }
	// Looks every half second of play, so 15 seconds are at most 30 waits, and stops early once
	// the town is there and the title is gone.
	bool GetsToTown(double seconds = 15) {
		for (double passed = 0; passed < seconds && !InTown(); passed += 0.5) device->Wait(0.5);
		return InTown();
	}
	void ChooseArabic() {
		device->Wait(4);
		ASSERT_TRUE(device->Tap("arabic"));
		ASSERT_TRUE(device->Tap("continue"));
	}
	// Tasks get on while frames run. After 200 frames the result is asked for in any case, so a
	// task has to be done by then.
	template <class T>
	T Await(engine::Task<T> task) {
		for (int i = 0; i < 200 && !task.IsDone(); ++i) device->Frames();
		return task.Result();
	}
	static PlayerData& Player() { return GameManager::Instance->PlayerData; }

	TestFolder folder;
	server::Server server;
	std::unique_ptr<Device> device;
};

TEST_F(FirstScreens, AskANewcomerForALanguageAndRememberThePlayer) {
	device->Wait(1.9);
	EXPECT_FALSE(device->Sees("logo"));
	device->Wait(0.3);
	EXPECT_TRUE(device->Sees("logo"));
	EXPECT_EQ(device->TextOf("version"), "v1.0.0");
	ChooseArabic();
	ASSERT_TRUE(GetsToTown());

	// A copy, because the next start logs in anew.
	const std::string id = PlayFabLogin::LoggedInPlayer->PlayFabId;
	EXPECT_EQ(Player().energy, 35);
	EXPECT_EQ(Player().playerLevel, 1);
	EXPECT_FALSE(Player().shortCodeId.empty());
	EXPECT_EQ(Player().equippedCustomization.at(rules::Customization::HairColor), "HC_01");
	EXPECT_FALSE(StoreSystem::Instance->moneyStore.empty());
	EXPECT_TRUE(AblyManager::IsPlayerConnected());
	Player().equippedCustomization[rules::Customization::Hat] = "Cap";
	PlayFabController::UpdatePlayfabPlayerData("EquipedCus", Player().equippedCustomization);
	// Gives the change time to reach the backend before the device is destroyed.
	device->Wait(0.2);

	Start();
	device->Wait(4);
	EXPECT_FALSE(device->Sees("arabic")) << "the language is known";
	ASSERT_TRUE(GetsToTown());
	EXPECT_EQ(PlayFabLogin::LoggedInPlayer->PlayFabId, id);
	EXPECT_EQ(Player().equippedCustomization.at(rules::Customization::Hat), "Cap");
	EXPECT_EQ(Player().shortCodeId, DataContainer::shortCodeId);
}

TEST_F(FirstScreens, LetThePlayerTryAgainAfterARefusal) {
	ChooseArabic();
	// The language is stored by now, so this start goes on to the login without a question and
	// meets the refusal there.
	Start();
	server.trouble.refusals = 1;
	device->Wait(4);
	ASSERT_TRUE(device->Sees("title"));
	EXPECT_FALSE(PlayFabLogin::LoggedInPlayer);
	EXPECT_TRUE(device->Tap("ok"));
	EXPECT_TRUE(GetsToTown());
}

TEST_F(FirstScreens, BearALineThatDropsAgainAndAgain) {
	device->Wait(3);
	server.trouble.lostAnswers = 4;
	ChooseArabic();
	device->Wait(2);
	server.trouble.lostRequests = 3;
	EXPECT_TRUE(GetsToTown(30));
	// Both counters at zero show that all seven drops were really met on the way.
	EXPECT_EQ(server.trouble.lostAnswers + server.trouble.lostRequests, 0);
	EXPECT_EQ(Player().energy, 35);
}

TEST_F(FirstScreens, BeginAnewAfterTheAccountWasDeleted) {
	ChooseArabic();
	ASSERT_TRUE(GetsToTown());
	const std::string first = PlayFabLogin::LoggedInPlayer->PlayFabId;
	// Marks of the old account, one in a static and two in the player's data. None may turn up in
	// the new account.
	DataContainer::SkipAds = true;
	Player().AddCarToOwned("Van");
	Player().AddHouseItemToOwned(rules::HouseCustomization::PC, "Desk");

	ASSERT_TRUE(CloudFunctionsHandler::Succeeded(Await(CloudFunctionsHandler::DeleteAccount())));
	PlayFabLogin::Logout();
	AblyManager::Dispose();
	EXPECT_FALSE(AblyManager::IsPlayerConnected());
	engine::StoredSettings::SetInt("AccountDelete", 1);
	// Loaded without Start, so statics and singletons live on and leftovers would show.
	engine::Scenes::Get().Load("TitleScreen");

	device->Wait(6);
	EXPECT_TRUE(device->Sees("enter")) << "waits for a tap";
	EXPECT_FALSE(PlayFabLogin::LoggedInPlayer);
	engine::Input::Current().TouchBegan(1, {900, 500});
	// A frame in between lets the press be noticed before it ends.
	device->Frames();
	engine::Input::Current().TouchEnded(1, {900, 500});
	ASSERT_TRUE(GetsToTown());
	EXPECT_NE(PlayFabLogin::LoggedInPlayer->PlayFabId, first);
	EXPECT_FALSE(DataContainer::SkipAds);
	EXPECT_TRUE(Player().ownedCars.empty());
	EXPECT_TRUE(Player().ownedHouseCustomization.empty());
	EXPECT_EQ(device->world.FindAll<EnergySystem>().size(), 1u);
}

}  // namespace
}  // namespace game
