/*
 * Takes the game from the title screen to the town, and checks what the player meets when the
 * login goes wrong on the way. FirstScreens keeps one server and one folder while Start() replaces
 * the running program, so accounts and stored settings outlive a restart as they would on a
 * device. Most tests choose a language, bring about some trouble through server.trouble, the
 * database or the files, and then expect a message whose "ok" leads on. The id in
 * PlayFabLogin::LoggedInPlayer tells whether the same account came back or a new one was opened.
 */
#include "engine/base/StoredSettings.h"
#include "engine/input/Input.h"
#include "engine/services/LocalNotifications.h"
#include "game/account/line/AblyManager.h"
#include "game/account/line/ApplicationVersion.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/core/kinds/ShopItems.h"
#include "server/Database.h"
#include "tests/game/account/GameOnDevice.h"
#include "tests/server/Guest.h"

namespace game {
namespace {

// From the first picture to the town.
class FirstScreens : public GameOnDevice {
protected:
	// The base class has already started the program, so the title screen is all that is left to
	// load.
	explicit FirstScreens(std::filesystem::path title = "content/backend") : GameOnDevice(std::move(title)) {
		engine::Scenes::Get().Load("TitleScreen");
	}

	void Start() {
		StartProgram();
		engine::Scenes::Get().Load("TitleScreen");
	}
	// Both conditions are needed, because the town can be loaded while the title screen is still
	// there.
	bool InTown() { return engine::Scenes::Get().IsLoaded("Town") && !engine::Scenes::Get().IsLoaded("TitleScreen"); }
	// Looks every half second and returns as soon as the town is there, so a long limit costs time
	// only when it fails.
	bool GetsToTown(double seconds = 15) {
		for (double passed = 0; passed < seconds && !InTown(); passed += 0.5) device->Wait(0.5);
		return InTown();
	}
	void ChooseArabic() {
		device->Wait(4);
		ASSERT_TRUE(device->Tap("arabic"));
		ASSERT_TRUE(device->Tap("continue"));
	}
};

TEST_F(FirstScreens, AskANewcomerForALanguageAndRememberThePlayer) {
	// The logo is due about two seconds in: not yet at 1.9, but there at 2.2.
	device->Wait(1.9);
	EXPECT_FALSE(device->Sees("logo"));
	device->Wait(0.3);
	EXPECT_TRUE(device->Sees("logo"));
	EXPECT_EQ(device->TextOf("version"), fmt::format("v{}", ApplicationVersion));
	ChooseArabic();
	ASSERT_TRUE(GetsToTown());

	const std::string id = PlayFabLogin::LoggedInPlayer->PlayFabId;
	EXPECT_EQ(Player().energy, 35);
	EXPECT_EQ(Player().playerLevel, 1);
	EXPECT_FALSE(Player().shortCodeId.empty());
	EXPECT_EQ(Player().equippedCustomization.at(rules::Customization::HairColor), "HC_01");
	EXPECT_FALSE(StoreSystem::Instance->moneyStore.empty());
	EXPECT_TRUE(AblyManager::IsPlayerConnected());
	Player().equippedCustomization[rules::Customization::Hat] = "Cap";
	PlayFabController::UpdatePlayfabPlayerData("EquipedCus", Player().equippedCustomization);
	// Gives the new hat time to reach the backend before the program is replaced.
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
	Start();
	// Set after the restart, because the old program runs a few more frames while it ends and
	// could use up the refusal itself. The language is known by now, so the login follows without
	// a tap.
	server.trouble.refusals = 1;
	device->Wait(4);
	ASSERT_TRUE(device->Sees("title"));
	EXPECT_FALSE(PlayFabLogin::LoggedInPlayer);
	EXPECT_TRUE(device->Tap("ok"));
	EXPECT_TRUE(GetsToTown());
}

TEST_F(FirstScreens, TellThatTheDiskIsFullAndWaitForRoom) {
	server::Database& disk = server.GetDatabase();
	// SQLite doesn't shrink a database to fit this limit; it stops at the pages that are there
	// already. The room left inside them is then filled with guests until one is refused.
	disk.Do("PRAGMA max_page_count = 1");
	// Each number gives another custom id and so asks for another account, which takes up room.
	const auto isRoomFor = [this](int guest) {
		const engine::Json login{{"customId", fmt::format("guest {}", guest)}, {"createAccount", true}};
		return !Guest(server).Send("LoginWithCustomId", login).error;
	};
	for (int guest = 0; guest < 10000 && isRoomFor(guest); ++guest) {
	}
	ChooseArabic();
	device->Wait(3);
	// The message is already open in Arabic; choosing the other language lets its text be compared
	// in English.
	engine::Localization::Get().Select(1);
	device->Wait(0.1);
	EXPECT_EQ(device->TextOf("title"), "The disk is full");
	disk.Do("PRAGMA max_page_count = 1000000");
	EXPECT_TRUE(device->Tap("ok"));
	EXPECT_TRUE(GetsToTown());
}

TEST_F(FirstScreens, ComeBackForPlayersWhomTheirServerHasForgotten) {
	ChooseArabic();
	ASSERT_TRUE(GetsToTown());
	const std::string first = PlayFabLogin::LoggedInPlayer->PlayFabId;
	// Both tables are emptied, so neither the player nor the session is known when the next
	// request arrives.
	server.GetDatabase().Do("DELETE FROM accounts");
	server.GetDatabase().Do("DELETE FROM sessions");
	PlayFabController::UpdatePlayfabPlayerData("EquipedCar", std::string("Van"));
	device->Wait(1);
	ASSERT_TRUE(device->Tap("ok"));
	EXPECT_FALSE(device->Sees("ok")) << "once is enough";
	device->Wait(5);
	ASSERT_TRUE(device->Sees("enter"));
	engine::Input::Current().Press("<Keyboard>/enter");
	device->Frames(2);
	engine::Input::Current().Release("<Keyboard>/enter");
	ASSERT_TRUE(GetsToTown());
	// The old account is gone, so the same device must end up with a new one.
	EXPECT_NE(PlayFabLogin::LoggedInPlayer->PlayFabId, first);
}

// Whether or not this game had a line when the other one began.
TEST_F(FirstScreens, ComeBackWhenThePlayerHasGoneOnAtAnotherComputer) {
	ChooseArabic();
	// With a line, the new name reaches the backend before the other game begins. Without one, it
	// is still waiting here when the other game logs in, and arrives afterwards.
	for (const bool hasLine : {true, false}) {
		SCOPED_TRACE(hasLine);
		ASSERT_TRUE(GetsToTown());
		device->Wait(4);
		EXPECT_FALSE(device->Sees("title"));
		server.trouble.unreachable = !hasLine;
		device->Wait(1);
		PlayFabController::ChangePlayerName("Nora");
		device->Frames(hasLine ? 3 : 1);
		server.trouble.unreachable = false;
		// Logs in with this device's own id, and so to the same account. No frame runs between the
		// return of the line and this login, so the other game comes first.
		Guest there(server, PlayFabLogin::GetDeviceId());
		device->Wait(4);
		EXPECT_TRUE(there.Ask(rules::protocol::GetPlayerProfile{}).displayName->starts_with("Nora"))
			<< "what was done here is lost";
		// The other game has to hear of a change only if it came after its login. With a line it
		// has read the new name already, so no push is expected.
		const bool isNews =
			std::ranges::any_of(there.pushes, [](const auto& push) { return push["event"] == "outdated"; });
		EXPECT_EQ(isNews, !hasLine) << "the other game knows nothing of it";
		// Touches a spot beside the message, which must stay open, as the tap on "ok" below shows.
		engine::Input::Current().TouchBegan(1, {60, 400});
		device->Frames();
		engine::Input::Current().TouchEnded(1, {60, 400});
		device->Wait(1.5);
		ASSERT_TRUE(device->Tap("ok")) << "a tap beside it leads back into a game that is over";
		device->Wait(6);
		ASSERT_TRUE(device->Sees("enter")) << "they send each other away for ever";
		// An empty error code means that the other game's session still works: coming back to the
		// title screen hasn't thrown it out in turn.
		EXPECT_EQ(there.Refused(rules::protocol::GetUserInventory{}), rules::protocol::ErrorCode{});
		// Logs in again for the next round, whose first line checks the arrival in town.
		engine::Input::Current().Press("<Keyboard>/enter");
		device->Frames(2);
		engine::Input::Current().Release("<Keyboard>/enter");
	}
}

TEST_F(FirstScreens, LetThePlayerTryAgainWhenTheirDataDoNotCome) {
	// The second round meets the same player with the settings gone, because the end of the first
	// removes what is in the folder except the pass.
	for (const char* who : {"newcomer", "known player on another device"}) {
		SCOPED_TRACE(who);
		Start();
		ChooseArabic();
		// Goes frame by frame so that the refusals begin right after the login and hit the
		// requests for the player's data.
		for (int i = 0; i < 100 && !PlayFabLogin::LoggedInPlayer; ++i) device->Frames();
		ASSERT_TRUE(PlayFabLogin::LoggedInPlayer);
		server.trouble.refusals = 1000;
		for (int i = 0; i < 30 && !device->Sees("title"); ++i) device->Wait(1);
		ASSERT_TRUE(device->Sees("title")) << "the title screen is a dead end";
		server.trouble.refusals = 0;
		EXPECT_TRUE(device->Tap("ok"));
		EXPECT_TRUE(GetsToTown());
		EXPECT_EQ(Player().energy, 35);
		EXPECT_FALSE(DataContainer::CarList.empty());

		for (const auto& file : std::filesystem::directory_iterator(folder.Path()))
			if (file.path().filename() != "pass") std::filesystem::remove_all(file);
		// The settings are also held in memory, so deleting their file isn't enough to forget the
		// language.
		engine::StoredSettings::Reload();
	}
}

TEST_F(FirstScreens, BearALineThatDropsAgainAndAgain) {
	device->Wait(3);
	// The backend has done its work when an answer is lost, but hears nothing when a request is
	// lost. The game must ask again in both cases.
	server.trouble.lostAnswers = 4;
	ChooseArabic();
	device->Wait(2);
	server.trouble.lostRequests = 3;
	EXPECT_TRUE(GetsToTown(30));
	// Both counters have run down to 0, which proves that the losses really took place.
	EXPECT_EQ(server.trouble.lostAnswers + server.trouble.lostRequests, 0);
	EXPECT_EQ(Player().energy, 35);
}

TEST_F(FirstScreens, BeginAnewAfterTheAccountWasDeleted) {
	ChooseArabic();
	ASSERT_TRUE(GetsToTown());
	const std::string first = PlayFabLogin::LoggedInPlayer->PlayFabId;
	// These are leftovers that the next account must not inherit; they are looked for again at the
	// end.
	DataContainer::SkipAds = true;
	Player().AddCarToOwned("Van");
	Player().AddHouseItemToOwned(rules::HouseCustomization::PC, "Desk");

	ASSERT_TRUE(CloudFunctionsHandler::Succeeded(Await(CloudFunctionsHandler::DeleteAccount())));
	PlayFabLogin::Logout();
	AblyManager::Dispose();
	EXPECT_FALSE(AblyManager::IsPlayerConnected());
	// Stored before the title screen loads, which is then expected to wait for a tap instead of
	// logging in by itself.
	engine::StoredSettings::SetInt("AccountDelete", 1);
	engine::Scenes::Get().Load("TitleScreen");

	device->Wait(6);
	EXPECT_TRUE(device->Sees("enter")) << "waits for a tap";
	EXPECT_FALSE(PlayFabLogin::LoggedInPlayer);
	engine::Input::Current().TouchBegan(1, {900, 500});
	device->Frames();
	engine::Input::Current().TouchEnded(1, {900, 500});
	ASSERT_TRUE(GetsToTown());
	EXPECT_NE(PlayFabLogin::LoggedInPlayer->PlayFabId, first);
	EXPECT_FALSE(DataContainer::SkipAds);
	EXPECT_TRUE(Player().ownedCars.empty());
	EXPECT_TRUE(Player().ownedHouseCustomization.empty());
	// The second way into the town must not leave a second energy system beside the first.
	EXPECT_EQ(device->world.FindAll<EnergySystem>().size(), 1u);
}

// The player's own folder outlives the game's, as it does outside tests.
TEST_F(FirstScreens, FindTheAccountAgainWhenTheGamesFilesAreLost) {
	ChooseArabic();
	ASSERT_TRUE(GetsToTown());
	const std::string id = PlayFabLogin::LoggedInPlayer->PlayFabId;
	// Only the owner of the file may read and write it, since whoever has the pass gets into the
	// account.
	EXPECT_EQ(std::filesystem::status(folder.Path() / "pass").permissions(), std::filesystem::perms(0600));
	for (const auto& file : std::filesystem::directory_iterator(folder.Path()))
		if (file.path().filename() != "pass") std::filesystem::remove_all(file);
	engine::StoredSettings::Reload();

	Start();
	ChooseArabic();
	ASSERT_TRUE(GetsToTown());
	EXPECT_EQ(PlayFabLogin::LoggedInPlayer->PlayFabId, id);
}

TEST_F(FirstScreens, LetPlayAsAGuestWhenThereIsNoPass) {
	std::filesystem::create_directories(folder.Path() / "pass");  // nobody can read or write this file
	ChooseArabic();
	device->Wait(2);
	ASSERT_TRUE(device->Sees("title"));
	EXPECT_FALSE(PlayFabLogin::LoggedInPlayer);
	EXPECT_TRUE(device->Tap("ok"));
	ASSERT_TRUE(GetsToTown());
	const std::string id = PlayFabLogin::LoggedInPlayer->PlayFabId;

	// From now on a pass could be written, and the guest's account must still be the one that
	// opens.
	std::filesystem::remove(folder.Path() / "pass");
	Start();
	ASSERT_TRUE(GetsToTown());
	EXPECT_EQ(PlayFabLogin::LoggedInPlayer->PlayFabId, id) << "the pass opened a new account over the guest's";
	bool linked = false;
	PlayFabLogin::LinkGooglePlayAccount([&](bool done) { linked = done; });
	device->Wait(0.5);
	EXPECT_TRUE(linked);
}

TEST_F(FirstScreens, RemindWhenSpentEnergyIsBack) {
	ChooseArabic();
	ASSERT_TRUE(GetsToTown());
	// Lets two frames pass so that the reminder can follow the energy, then gives the whole
	// minutes until it is due, or 0 if none is scheduled. Rounding swallows the moments that those
	// frames take.
	const auto minutesUntilFull = [&] {
		device->Frames(2);
		for (const auto& reminder : engine::LocalNotifications::Current().Scheduled())
			if (reminder.title == "Your energy is full")
				return std::chrono::round<std::chrono::minutes>(reminder.when - engine::Clock::UtcNow()).count();
		return std::chrono::minutes::rep{0};
	};
	EXPECT_EQ(minutesUntilFull(), 0);
	EnergySystem::Instance->DetuctEnergy(10);
	// A point takes 6 minutes, so 10 missing points make 60. With 5 given back it is 30, and with
	// a full store there is nothing to remind of.
	EXPECT_EQ(minutesUntilFull(), 60);
	CloudMessagingHandler::Init();
	EXPECT_EQ(minutesUntilFull(), 60) << "the next login forgot it";
	EnergySystem::Instance->IncreaseEnergy(5);
	EXPECT_EQ(minutesUntilFull(), 30);
	EnergySystem::Instance->IncreaseEnergy(5);
	EXPECT_EQ(minutesUntilFull(), 0);
}

// A backend that has gone on to later versions of the game.
class OldBuild : public FirstScreens {
protected:
	// LaterTitle() runs before the base class is built, so it has to be static and the changed
	// copy is there when the server reads it.
	OldBuild() : FirstScreens(LaterTitle()) {}

	// The process id keeps test runs side by side apart, and gives the same path again when the
	// folder is removed.
	static std::filesystem::path Folder() {
		return std::filesystem::temp_directory_path() / ("later-title-" + std::to_string(getpid()));
	}
	static std::filesystem::path LaterTitle() {
		const auto folder = Folder();
		// Copying throws if the files are there already, so each test has to remove the folder at
		// its end.
		std::filesystem::copy("content/backend", folder, std::filesystem::copy_options::recursive);
		engine::Json title = engine::ParseJsonText(*engine::Files::Read(folder / "title.json"));
		title["GameVersion"] = {{"androidVersion", "2.0.0"}, {"androidTestingVersion", "2.1.0"}};
		engine::Files::Write(folder / "title.json", engine::JsonText(title));
		return folder;
	}
	~OldBuild() override { std::filesystem::remove_all(Folder()); }
};

// Each build asks whoever has another one to update, so that nobody plays with somebody whom they can't understand.
TEST(Versions, OfAGameAndItsServerGoUpTogether) {
	const engine::Json title = engine::ParseJsonText(*engine::Files::Read("content/backend/title.json"));
	EXPECT_EQ(title["GameVersion"]["androidVersion"], ApplicationVersion);
}

TEST_F(OldBuild, GoesNoFurtherThanTheRequestToUpdate) {
	ChooseArabic();
	// The second round shows that "ok" doesn't get past the request: it is there again a second
	// later.
	for (int i = 0; i < 2; ++i) {
		device->Wait(1);
		EXPECT_TRUE(device->Sees("title"));
		EXPECT_TRUE(device->Tap("ok"));
	}
	EXPECT_FALSE(GetsToTown(6));
}

}  // namespace
}  // namespace game
