#include "game/online/LobbyTest.h"

#include "game/online/ConnectionManager.h"
#include "game/online/PlayerMovement.h"
#include "game/online/PrivateLobbyManager.h"
#include "game/online/RoomLine.h"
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
	}
	std::size_t Visitors() { return device->world.FindAll<LobbyLogic::PlayerMovement>().size(); }
	bool IsThere() { return engine::Scenes::Get().IsLoaded("Lobby"); }
};

TEST_F(Lobby, IsWhereThePlayerMeetsOthersAndComesBackFrom) {
	LobbyTest::Instance->ConnectToLobby();
	LobbyTest::Instance->ConnectToLobby();
	device->Frames(60);
	ASSERT_TRUE(IsThere());
	EXPECT_EQ(Visitors(), 1u);

	Guest omar(server, "omars-device");
	const auto room = omar.Ask(rules::protocol::EnterRoom{RoomLine::KindOf("PublicLobby"), "", nullptr, 20});
	EXPECT_EQ(room.player, 2);
	device->Frames(5);
	omar.Poll();
	EXPECT_GE(omar.heard.size(), 2u) << "the place, and who is there";
	omar.link_->Send(">" + room.room +
					 R"( 0 {"spawn": {"id": "2.1", "prefab": "online/Visitor", "position": [0, 0, 1400],
		"rotation": [0, 0, 0], "owner": 2, "states": []}})");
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
}

}  // namespace
}  // namespace game
