/*
 * Plays in the town against a real server object and checks that both sides agree on energy,
 * names, purchases and choices, also when the line is cut for a while. Pass() lets time go by for
 * both, and server.trouble.unreachable cuts the line until a test restores it. What is done
 * meanwhile waits in the game and has to be settled once afterwards, even by the next run of the
 * program. LateLink stands in for a connection that is slow to open.
 */
#include "engine/base/Log.h"
#include "engine/net/Base64.h"
#include "engine/render/Image.h"
#include "game/account/line/AblyManager.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/EntityFiles.h"
#include "game/account/profile/GameManager.h"
#include "game/economy/StoreSystem.h"
#include "game/online/friends/FriendsManager.h"
#include "server/Database.h"
#include "tests/game/account/PlayingOnline.h"

namespace game {
namespace {

TEST_F(PlayingOnline, MissionsTakeEnergyThatComesBackAsTheBackendCountsIt) {
	// Time spent with full energy must not count: the recovery shown below starts with the
	// mission.
	Pass(1000);
	EXPECT_EQ(Player().energy, 35);
	PlayFabController::ConsumeEnergy(rules::MissionDifficulty::Hard);
	EXPECT_EQ(Player().energy, 25) << "at once, before the backend has answered";
	Pass(5);
	EXPECT_EQ(Player().energy, 25);
	EXPECT_EQ(EnergyAtBackend(), 25);
	// A point takes 360 seconds and 5 have passed, leaving 5m 55s. The 10 missing points take
	// 3600, leaving 59m 55s.
	EXPECT_EQ(EnergySystem::Instance->GetEnergyTime(), "5m 55s");
	EXPECT_EQ(EnergySystem::Instance->GetEnergyFullRecoveryTime(), "59m 55s");
	Pass(360);
	EXPECT_EQ(Player().energy, 26);
	EXPECT_EQ(EnergyAtBackend(), 26);

	PlayFabController::ConsumeEnergy(rules::MissionDifficulty::Hard);
	// Two hard missions cost 20 of the 26 points, so the 6 that remain are enough for 6 but not
	// for 7.
	PlayFabController::ConsumeEnergy(rules::MissionDifficulty::Hard);
	Pass(1);
	bool heard = false;
	GlobalEventSystem::Instance->Listen(GEvent::insufficientEnergy, &listener,
										[&](const EventData& data) { heard = data.intData == 6; });
	EXPECT_TRUE(EnergySystem::Instance->CheckIfPlayerHasEnergy(6));
	EXPECT_FALSE(heard);
	EXPECT_FALSE(EnergySystem::Instance->CheckIfPlayerHasEnergy(7));
	EXPECT_TRUE(heard);
	// The 29 missing points need at most 10440 seconds, and 10830 pass. The energy stops at 35.
	Pass(361 * 30);
	EXPECT_EQ(Player().energy, 35);
	EXPECT_EQ(EnergySystem::Instance->GetEnergyFullRecoveryTime(), "");
}

TEST_F(PlayingOnline, EnergyComesBackAsTheBackendCountsItThoughItHeardOfTheMissionLate) {
	server.trouble.unreachable = true;
	Pass(2);
	PlayFabController::ConsumeEnergy(rules::MissionDifficulty::Hard);
	Pass(200);
	server.trouble.unreachable = false;
	Pass(200);
	// 400 seconds after the mission the game's own count would give a point back, but the backend
	// heard of it some 200 seconds late. The two must agree whichever count holds.
	EXPECT_EQ(Player().energy, EnergyAtBackend());
	Pass(200);
	// By now 600 seconds have passed here and about 400 since the backend heard: one point by
	// either count.
	EXPECT_EQ(Player().energy, 26);
	EXPECT_EQ(EnergyAtBackend(), 26);
}

TEST_F(PlayingOnline, EnergyComesBackWhileTheComputerSleeps) {
	PlayFabController::ConsumeEnergy(rules::MissionDifficulty::Hard);
	Pass(100);
	engine::Clock::SetUtc(engine::Clock::UtcNow() + std::chrono::minutes(40));
	Pass(1);
	// 100 + 2400 + 1 seconds make 2501. That is 6 whole points of 360, so 25 becomes 31, and the
	// seventh is due at 2520, in 19 seconds.
	EXPECT_EQ(Player().energy, 31);
	EXPECT_EQ(EnergyAtBackend(), 31);
	EXPECT_EQ(EnergySystem::Instance->GetEnergyTime(), "0m 19s");
	engine::Clock::SetUtc(engine::Clock::UtcNow() + std::chrono::hours(9));
	Pass(1);
	EXPECT_EQ(Player().energy, 35);
}

TEST_F(PlayingOnline, DevelopersFetchAPlayersFiles) {
	engine::Log::Recorder log;
	const std::string player = PlayFabLogin::LoggedInPlayer->PlayFabId;
	EntityFiles::DownloadFromPlayFabId("nobody");
	EntityFiles::DownloadFromPlayFabId(player);
	device->Frames(20);
	EXPECT_TRUE(log.Has("Title player not found"));
	EXPECT_TRUE(log.Has("No files found"));

	const auto place = Await(CloudFunctionsHandler::GetProfileAvatarUploadUrl());
	const auto bytes = engine::Image(4, 4, engine::Colour::White()).ToJpeg(80);
	// The picture goes to the address that the backend has just given out, as Base64 text of a
	// tiny JPEG.
	const rules::protocol::UploadPicture photo{place->uploadUrl,
											   engine::ToBase64(std::string(bytes.begin(), bytes.end()))};
	Await(PlayFabBridge::AsyncPlayFabMethod(photo));
	EntityFiles::DownloadFromPlayFabId(player);
	device->Frames(20);
	EXPECT_TRUE(log.Has("Downloaded: avatar.jpg"));
}

TEST_F(PlayingOnline, NamesComeBackWithTheirTag) {
	std::string told;
	GameManager::Instance->NameChanged.Add(&listener, [&](const std::string& name) { told = name; });
	// The refused name must not be announced either, so told stays empty.
	EXPECT_FALSE(Await(PlayFabController::ChangePlayerName("Al")));
	EXPECT_TRUE(told.empty());
	EXPECT_TRUE(Await(PlayFabController::ChangePlayerName("نورة")));
	EXPECT_EQ(told, Player().playerName);
	// The name comes back with a tag, which GetPlayerName takes off again for display.
	EXPECT_NE(told, "نورة");
	EXPECT_EQ(PlayFabLogin::GetPlayerName(told), "نورة");

	engine::Localization::Get().Select(0);
	const std::string nameless = PlayFabLogin::GetPlayerName("");
	engine::Localization::Get().Select(1);
	EXPECT_EQ(PlayFabLogin::GetPlayerName(nameless), "Player") << "whatever language the other one plays in";
}

TEST_F(PlayingOnline, NothingIsSoldToThoseWhoCannotPay) {
	// The dearest car, so that what a new account owns can't be enough.
	const CarShopItem& car = *std::ranges::max_element(DataContainer::CarList, {}, &CarShopItem::price);
	bool told = false;
	EXPECT_FALSE(Await(PlayFabController::BuyInventoryCarItem(car, [&] { told = true; })));
	EXPECT_FALSE(told);
	EXPECT_FALSE(Await(PlayFabController::TryBuyRefreshMission()));
}

TEST_F(PlayingOnline, MessagesOfOthersArriveAndTheConnectionComesBack) {
	std::string from;
	FriendsManager::OnFriendRequestReceived.Add(
		&listener, [&](const rules::PlayerMiniProfileResult& profile, const std::string& id) {
			from = profile.PlayerName + " " + id;
		});
	// Hands a message to the client as if the backend had pushed it. The inner message is JSON
	// inside a JSON string, hence the escaped quotes.
	const auto say = [&](const std::string& name, const std::string& data) {
		BackendClient::Get().Pushed({"message", "Influencer", name, data});
	};
	const std::string me = PlayFabLogin::LoggedInPlayer->PlayFabId;
	say(me, R"({"type": 0, "message": "{\"PlayerId\": \"P1\", \"PlayerName\": \"Omar\"}"})");
	EXPECT_EQ(from, "Omar P1");
	EXPECT_TRUE(FriendsManager::ContainsFriend("P1"));
	// Broken text, null and wrong types must be passed over without an exception, which would end
	// the test.
	for (const char* nonsense : {"null", "{broken", R"({"type": 5, "message": {}})", R"({"type": 1, "message": 7})"})
		say("Influencer", nonsense);

	EXPECT_EQ(Await(AblyManager::HandleFriendPresence(me)), PresenceStatus::Online);
	EXPECT_EQ(Await(AblyManager::HandleFriendPresence("P1")), PresenceStatus::Offline);
	server.trouble.unreachable = true;
	Pass(2);
	EXPECT_FALSE(AblyManager::IsPlayerConnected());
	server.trouble.unreachable = false;
	Pass(4);
	EXPECT_TRUE(AblyManager::IsPlayerConnected());
}

// Dialling and greeting may take longer than a question waits.
struct LateLink : server::LocalLink {
	explicit LateLink(server::Server& server) : LocalLink(server) {}
	// Texts sent before the link is open are kept in their order instead of being lost.
	void Send(std::string text) override {
		IsOpen() ? LocalLink::Send(std::move(text)) : early_.push_back(std::move(text));
	}
	void Poll() override {
		// The list is emptied as it is taken, so that each text goes out once, and before the link
		// is polled for answers.
		if (IsOpen())
			for (std::string& text : std::exchange(early_, {})) LocalLink::Send(std::move(text));
		LocalLink::Poll();
	}
	// The 20 seconds count from the creation of this link. A client that lost patience and dialled
	// anew would begin them again and not get through.
	bool IsOpen() const override { return engine::Clock::RealNow() - begun_ > 20 && LocalLink::IsOpen(); }

private:
	double begun_ = engine::Clock::RealNow();
	std::vector<std::string> early_;
};

TEST_F(PlayingOnline, ALineThatTakesLongToOpenIsAsGoodAsAnyOther) {
	BackendClient::Connect([this] { return std::make_unique<LateLink>(server); });
	Pass(19);
	EXPECT_FALSE(BackendClient::Get().IsOpen());
	Pass(5);
	EXPECT_TRUE(AblyManager::IsPlayerConnected());
}

TEST_F(PlayingOnline, WhatWasUnderWayWhenTheGameEndedIsSettledAtTheNextStart) {
	server.GetDatabase().Do("UPDATE accounts SET GE = 100");
	Player().SetGems(100);
	// The purchase works on the player through this pointer, so it is set first.
	StoreSystem::Instance->dataProxy = &Player();
	server.trouble.unreachable = true;
	Pass(2);
	StoreSystem::Instance->PurchaseMoney(0);
	Pass(20);
	EXPECT_TRUE(device->Sees("DialogBox")) << "nobody says why nothing comes";
	StartProgram();  // without an ordinary end
	// Half a day later the purchase must still be settled, not dropped as too old.
	engine::Clock::SetUtc(engine::Clock::UtcNow() + std::chrono::hours(12));
	server.trouble.unreachable = false;
	ComeToTown();
	// The money costs 20 of the 100 gems. If the second start below bought it again, 60 would be
	// left.
	EXPECT_EQ(Player().Gems(), 80);
	EXPECT_EQ(Player().Money(), 1000);
	StartProgram();
	ComeToTown();
	EXPECT_EQ(Player().Gems(), 80) << "it was bought again";
}

TEST_F(PlayingOnline, ChoicesMadeWithoutALineAreKept) {
	const auto wear = [](const char* hat) {
		auto& worn = Player().equippedCustomization;
		worn[rules::Customization::Hat] = hat;
		PlayFabController::UpdatePlayfabPlayerData("EquipedCus", worn);
	};
	// Restores the line, gives the waiting choices time to arrive and then asks the backend,
	// because the game's own copy would prove nothing.
	const auto worn = [&] {
		server.trouble.unreachable = false;
		Pass(4);
		const std::string me = PlayFabLogin::LoggedInPlayer->PlayFabId;
		return Await(PlayFabController::GetPlayerProfileInfo(me)).player->equippedCustomization;
	};
	server.trouble.unreachable = true;
	Pass(2);
	wear("NoneHat");
	// Long enough for the first choice to be waiting when the second is made, so the two could
	// arrive in the wrong order.
	Pass(15);
	wear("Cap");
	Pass(2);
	EXPECT_EQ(worn().at(rules::Customization::Hat), "Cap") << "the older choice came last";

	server.trouble.unreachable = true;
	Pass(2);
	wear("NoneHat");
	Pass(30);
	EXPECT_EQ(worn().at(rules::Customization::Hat), "NoneHat");
}

TEST_F(PlayingOnline, StoresAreAskedAgainAfterLongerAndLongerPauses) {
	int tries = 0;
	const auto shop = [&](auto error) {
		tries = 0;
		// Takes the error by value, since later tries run after shop has returned, while tries
		// lives as long as the test.
		const std::function<engine::Task<int>()> fails = [&tries, error]() {
			++tries;
			engine::TaskSource<int> source;
			source.Fail(error);
			return source.GetTask();
		};
		return StoreSystem::ExecuteWithRetryAsync(fails, 3);
	};
	const auto refused = shop(std::runtime_error("no"));
	EXPECT_EQ(tries, 1);
	// Half a second before the pause is over there is no new try, and 0.1 seconds after it there
	// is one. After pauses of 2, 4 and 8 seconds the error comes out as it was.
	for (const int pause : {2, 4, 8}) {
		const int before = tries;
		Pass(pause - 0.5);
		EXPECT_EQ(tries, before);
		Pass(0.6);
		EXPECT_EQ(tries, before + 1);
	}
	EXPECT_THROW(refused.Result(), std::runtime_error);
	// An invalid argument is the caller's own mistake and wouldn't go away, so it fails after a
	// single try.
	EXPECT_THROW(shop(std::invalid_argument("ours")).Result(), std::invalid_argument);
	EXPECT_EQ(tries, 1);
}

}  // namespace
}  // namespace game
