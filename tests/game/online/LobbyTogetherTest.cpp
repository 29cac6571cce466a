#include "engine/scene/World.h"
#include "game/account/profile/GameManager.h"
#include "game/online/LobbyTrigger.h"
#include "game/online/PlayerMovement.h"
#include "game/online/hide/PHGameManager.h"
#include "tests/game/online/PlayingTogether.h"

namespace game {
namespace {

using engine::Json;

class MeetingFriends : public PlayingTogether {
protected:
	static int Figures(RemoteGame& who) {
		return who.Ask(
			[](const Json&) { return Json(engine::World::Current().FindAll<LobbyLogic::PlayerMovement>().size()); });
	}
	// Puts the player's figure into a ring of the lobby.
	static void EnterRing(RemoteGame& who, const std::string& name) {
		who.Ask(
			[](const Json& name) {
				const engine::Object* ring = engine::World::Current().FindObject(name.get<std::string>());
				for (auto* figure : engine::World::Current().FindAll<LobbyLogic::PlayerMovement>()) {
					if (figure->IsLocal()) figure->Owner().SetPosition(ring->Position());
				}
				return Json();
			},
			name);
	}
};

TEST_F(MeetingFriends, ByTheirShortIdsInALobbyAndOnToAGameAndBack) {
	const auto players = Join({"Mia", "Omar"});
	RemoteGame& mia = *players[0];
	RemoteGame& omar = *players[1];
	const std::string code = omar.Ask([](const Json&) { return Json(GameManager::Instance->PlayerData.shortCodeId); });
	ASSERT_FALSE(code.empty());
	for (RemoteGame* player : players) {
		player->Do("press phoneButton");
		Wait(1);
		player->Do("press friends");
		Wait(1);
	}
	mia.Do("press findTab");
	mia.Do("press friendsId");
	mia.Do("type " + code);
	mia.Do("press search");
	ASSERT_TRUE(UntilSeen(mia, "add", 3)) << "found by what the profile shows";
	mia.Do("press add");
	Wait(0.5);
	omar.Do("press findTab");
	ASSERT_TRUE(UntilSeen(omar, "accept", 3));
	omar.Do("press accept");
	Wait(0.5);
	mia.Do("press friendsTab");
	ASSERT_TRUE(UntilSeen(mia, "invite", 3));
	mia.Do("press invite");
	omar.Do("press friendsTab");
	ASSERT_TRUE(UntilSeen(omar, "InviteRow", 3));
	omar.Do("press accept");
	ASSERT_TRUE(Until([&] { return Figures(mia) == 2 && Figures(omar) == 2; }, 10));
	EXPECT_FALSE(omar.Sees("phoneButton")) << "nothing of the city can be used from here";

	for (RemoteGame* player : players) {
		EnterRing(*player, "To hide-and-seek");
		ASSERT_TRUE(UntilSeen(*player, "gatheringCount", 5));
	}
	Wait(0.5);
	mia.Do("press beginGathered");
	const auto plays = [](RemoteGame& who) {
		return who.Ask([](const Json&) { return Json(PropHunt::PHGameManager::Instance.Get() != nullptr); })
			.get<bool>();
	};
	ASSERT_TRUE(Until([&] { return plays(mia) && plays(omar); }));
	Wait(3);
	omar.Do("press leaveGame");
	Wait(0.5);
	omar.Do("press ok");
	EXPECT_TRUE(Until([&] { return Figures(mia) == 2 && Figures(omar) == 2; }, 60)) << "both meet there again";
}

}  // namespace
}  // namespace game
