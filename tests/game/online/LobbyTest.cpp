/*
 * Checks the lobby from inside one complete game on a device, while the other visitors are Guests
 * who only speak to the server. The fixture sets up the line, the connections and the services
 * before the player's city begins, and the tests then let the device run some frames after a step
 * so that its effect can arrive. A Guest's Ask returns the server's answer directly, whereas
 * messages from others are read from heard after Poll.
 */
#include "game/online/LobbyTest.h"

#include "game/missions/screens/MissionTimer.h"
#include "game/online/ConnectionManager.h"
#include "game/online/PlayerMovement.h"
#include "game/online/PrivateLobbyManager.h"
#include "game/online/RoomLine.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/player/CityPlayer.h"
#include "tests/game/account/PlayingOnline.h"
#include "tests/server/Guest.h"

namespace game {
namespace {

class Lobby : public PlayingOnline {
protected:
	Lobby() {
		engine::Session::UseLines([] { return std::make_unique<RoomLine>(); });
		engine::Content::Load<engine::Template>("online/Connections").Spawn();
		engine::Content::Load<engine::Template>("online/OnlineServices").Spawn();
		device->Frames(2);
		CityPlayer::Begin();
	}
	// Counts the player's own figure too: 1 means alone, 0 means out of the lobby.
	std::size_t Visitors() { return device->world.FindAll<LobbyLogic::PlayerMovement>().size(); }
	bool IsThere() { return engine::Scenes::Get().IsLoaded("Lobby"); }
};

TEST_F(Lobby, IsWhereThePlayerMeetsOthersAndComesBackFrom) {
	// A card made up in memory, with just the one child that both of the timer's fields name.
	engine::Content::Put("template", "Card",
						 {{"name", "Card"},
						  {"Canvas", engine::Json::object()},
						  {"MissionTimer", {{"_missionTimerVisuals", "time"}, {"missionTimeText", "time"}}},
						  {"children", {{{"name", "time"}, {"Label", engine::Json::object()}}}}});
	auto& mission = engine::Content::Load<engine::Template>("Card").Spawn<MissionTimer>();
	mission.TriggerMissionTime(100);
	device->Wait(2);
	// Two of 100 seconds have passed. The timer has to run here, or its standing still in the
	// lobby would prove nothing.
	EXPECT_LT(mission.GetTime(), 99);
	LobbyTest::Instance->ConnectToLobby();
	LobbyTest::Instance->ConnectToLobby();
	device->Frames(60);
	ASSERT_TRUE(IsThere());
	EXPECT_EQ(Visitors(), 1u);
	const float left = mission.GetTime();
	device->Wait(2);
	EXPECT_EQ(mission.GetTime(), left) << "nobody loses a mission to their friends";

	Guest omar(server, "omars-device");
	const auto room = omar.Ask(rules::protocol::EnterRoom{RoomLine::KindOf("PublicLobby"), "", nullptr, 20});
	EXPECT_EQ(room.player, 2);
	device->Frames(5);
	omar.Poll();
	EXPECT_GE(omar.heard.size(), 2u) << "the place, and who is there";
	// Omar has no game to make his figure, so he sends the spawn message himself. Its owner is the
	// number 2 that the server gave him above.
	omar.link_->Send(">" + room.room +
					 R"( 0 {"spawn": {"id": "2.1", "prefab": "online/Visitor", "position": [0, 0, 1400], )"
					 R"("rotation": [0, 0, 0], "owner": 2, "states": []}})");
	omar.Poll();
	device->Frames(5);
	EXPECT_EQ(Visitors(), 2u);
	omar.link_->Close();
	device->Frames(5);
	EXPECT_EQ(Visitors(), 1u);

	LobbyTest::Instance->LeaveLobby();
	device->Frames(10);
	EXPECT_FALSE(IsThere());
	EXPECT_EQ(Visitors(), 0u);
}

// With Omar, and Lina, who only stands there.
class LobbyOfFriends : public Lobby {
protected:
	LobbyOfFriends() {
		PrivateLobbyManager::OnLobbyEntered("FriendsCode12345");
		device->Frames(60);
		EXPECT_TRUE(device->Sees("alone"));
		// They send no figures, so the sign has to go by who is in the room.
		for (Guest* each : {&omar, &lina})
			each->Ask(rules::protocol::EnterRoom{RoomLine::KindOf("PublicLobby/FriendsCode12345"), "", nullptr, 20});
		device->Frames(5);
		EXPECT_FALSE(device->Sees("alone"));
	}
	// The ring must exist by that name. Find is enough to get the player's own figure, as the
	// guests here have none.
	void EnterRing(const std::string& name) {
		const engine::Object& ring = *device->world.FindObject(name);
		device->world.Find<LobbyLogic::PlayerMovement>()->Owner().SetPosition(ring.Position());
		device->Frames(20);
	}
	// Both are made before the constructor's body runs, which already sends them into the lobby.
	Guest omar{server, "omars-device"};
	Guest lina{server, "linas-device"};
};

TEST_F(LobbyOfFriends, LetsTwoOfThemRaceWithoutTheThird) {
	EnterRing("To hide-and-seek");
	omar.Ask(rules::protocol::EnterRoom{RoomLine::KindOf("Mini1/FriendsCode12345", true), "", nullptr, 6});
	device->Frames(5);
	EXPECT_EQ(device->TextOf("gatheringCount"), "2/6") << "but then they think of a race";
	EnterRing("To the race");
	ASSERT_TRUE(device->Tap("setRules"));
	device->Frames(2);
	EXPECT_EQ(device->TextOf("racers"), "3") << "all who are here";
	EXPECT_TRUE(device->Tap("close"));
	ASSERT_TRUE(device->Tap("findMatch"));
	device->Frames(10);
	EXPECT_EQ(device->TextOf("waitingCount"), "1/3");
	EXPECT_FALSE(device->Sees("beginRace"));
	omar.Ask(rules::protocol::EnterRoom{RoomLine::KindOf("Friends/CartRace/FriendsCode12345"), "", nullptr, 2});
	device->Frames(5);
	EXPECT_EQ(device->TextOf("waitingCount"), "2/3");
	lina.Poll();
	// What she heard earlier is thrown away, so the message found below belongs to the start of
	// the race.
	lina.heard.clear();
	ASSERT_TRUE(device->Tap("beginRace"));
	device->Frames(60);
	lina.Poll();
	EXPECT_TRUE(std::ranges::any_of(lina.heard, [](const auto& text) {
		return text.find("RPC_GoToPlay") != text.npos;
	})) << "she doesn't wonder where they are";
	EXPECT_TRUE(device->world.Find<CartMiniGame::CartFinishLine>());
	// Long enough for a gathering to begin by itself, as the next test shows; the player has gone
	// from it to the race and must not be fetched.
	device->Wait(95);
	EXPECT_FALSE(engine::Scenes::Get().IsLoaded("HideNSeek")) << "nobody is torn out of the race";
}

TEST_F(LobbyOfFriends, GathersAnewWhenTheHostIsLost) {
	const rules::protocol::EnterRoom game{RoomLine::KindOf("Mini1/FriendsCode12345", true), "", nullptr, 6};
	const std::string lost = omar.Ask(game).room;
	EnterRing("To hide-and-seek");
	EXPECT_EQ(device->TextOf("gatheringCount"), "2/6");
	// Omar entered the room first, so he is its host and the player can only wait.
	EXPECT_EQ(device->TextOf("gatheringHint"), "The host begins the game");
	omar.Ask(rules::protocol::LeaveRoom{lost});
	device->Frames(20);
	EXPECT_EQ(device->TextOf("news"), "The host has left.");
	EXPECT_EQ(device->TextOf("gatheringCount"), "1/6");
	omar.Ask(game);
	device->Wait(95);
	EXPECT_TRUE(engine::Scenes::Get().IsLoaded("HideNSeek")) << "whoever could begin may have gone for a tea";
}

TEST_F(Lobby, LetsWhoeverLeavesTheCityOnTheWayThereGo) {
	// Leaves after 0 to 11 frames, to catch the way to the lobby at different steps. The services
	// are spawned again each time because the next pass needs a new Instance.
	for (int frames = 0; frames < 12; ++frames) {
		LobbyTest::Instance->ConnectToLobby();
		device->Frames(frames);
		LobbyTest::Instance->Owner().Destroy();
		device->Wait(1);
		EXPECT_FALSE(IsThere()) << frames << " frames after the first step";
		engine::Content::Load<engine::Template>("online/OnlineServices").Spawn();
		device->Frames(2);
	}
	Guest omar(server, "omars-device");
	const rules::protocol::EnterRoom lobby{RoomLine::KindOf("PublicLobby"), "", nullptr, 20};
	// Number 1 is given to the first in a room, so the lobby is empty.
	EXPECT_EQ(omar.Ask(lobby).player, 1) << "and nobody sees them there";
}

TEST_F(Lobby, OfAFriendIsEnteredByThoseWithItsCode) {
	PrivateLobbyManager::OnLobbyEntered("FriendsCode12345");
	device->Frames(60);
	ASSERT_TRUE(IsThere());
	Guest omar(server, "omars-device");
	EXPECT_EQ(omar.Ask(rules::protocol::EnterRoom{RoomLine::KindOf("PublicLobby"), "", nullptr, 20}).player, 1);
	server.trouble.unreachable = true;
	device->Wait(3);
	EXPECT_TRUE(IsThere()) << "the line may come back";
	device->Wait(12);
	EXPECT_FALSE(IsThere()) << "without a line the player is back in the city";
	ConnectionManager::Instance->LeaveLobbyForGame();
	EXPECT_EQ(ConnectionManager::FriendsLobbyToReturnTo(), "") << "and a race from there leads back to it";
}

TEST_F(Lobby, ThatCannotBeReachedIsNotEnteredLater) {
	PrivateLobbyManager::activePrivateLobby = rules::PrivateLobbyData{"FriendsCode12345", "mia"};
	server.trouble.unreachable = true;
	device->Wait(1);
	// The failed try must also clear what it kept, or the player would be drawn there later.
	PrivateLobbyManager::FriendJoined({{"FriendsCode12345", "mia"}, "Omar", "omar"});
	device->Wait(15);
	EXPECT_FALSE(IsThere());
	EXPECT_FALSE(PrivateLobbyManager::TakeLobbyToGoTo()) << "they have heard that it can't be reached";
}

}  // namespace
}  // namespace game
