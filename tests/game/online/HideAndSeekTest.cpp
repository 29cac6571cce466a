/*
 * Plays rounds of hide and seek on the player's device, which hosts, while guests take the other
 * places through the server. The fixture opens a room and lets Omar in; Begin loads the scene, and
 * Reach then lets time pass until the wanted phase. Tests call PlayerFound and FinishRound on the
 * game manager directly instead of steering characters. They check who may move, how points are
 * given, what happens when somebody leaves, and how a game starts and ends.
 */
#include <numeric>

#include "engine/ui/Canvas.h"
#include "game/core/LoadingManager.h"
#include "game/online/RoomLine.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/HunterController.h"
#include "game/online/hide/LobbyUI.h"
#include "game/online/hide/PHGameManager.h"
#include "game/online/hide/PlayerController.h"
#include "game/online/hide/PlayerObject.h"
#include "tests/game/account/PlayingOnline.h"
#include "tests/server/Guest.h"

namespace game::PropHunt {
namespace {

// The player hosts, and Omar joins by hand.
class HideAndSeek : public PlayingOnline {
protected:
	HideAndSeek() {
		engine::Session::UseLines([] { return std::make_unique<RoomLine>(); });
		auto& sheet = device->world.Create("sheet");
		sheet.Add<engine::Canvas>();
		engine::Content::Load<engine::Template>("ui/game/online/HideRoom").Spawn<LobbyUI>(&sheet).Open();
		EXPECT_TRUE(device->Tap("hostGame"));
		device->Frames(10);
		EXPECT_TRUE(device->Tap("beginHide")) << "it can be touched, but nothing happens yet";
		// Omar enters after the host, so he is number 2 and the player number 1. Several tests
		// calculate with these numbers.
		room = Enter(omar);
	}
	::rules::protocol::EnteredRoom Enter(Guest& guest) {
		const auto entered =
			guest.Ask(::rules::protocol::EnterRoom{RoomLine::KindOf("PropHunt", true), "", nullptr, 6, true, false});
		device->Frames(5);
		return entered;
	}
	void Begin(int players = 2) {
		EXPECT_EQ(device->TextOf("roomCount"), fmt::format("{}/6", players));
		EXPECT_TRUE(device->Tap("beginHide"));
		device->Wait(6);
		// A failure here leaves only this method, and the calling test goes on.
		ASSERT_TRUE(engine::Scenes::Get().IsLoaded("HideNSeek"));
	}
	PHGameManager& Game() { return *PHGameManager::Instance; }
	// Moves on in half seconds, for at most 150 of them, and returns at once if the phase is
	// already there. To reach the same phase of the next round, the current one has to be left
	// first.
	void Reach(GameStateFlag phase) {
		for (int i = 0; i < 300 && Game().StateFlag != phase; ++i) device->Wait(0.5);
		EXPECT_EQ(static_cast<int>(Game().StateFlag), static_cast<int>(phase));
	}
	// Finds the character by its role, whoever plays it. There has to be one, so this works only
	// while that role is in the scene.
	template <class T>
	PlayerController& The() {
		return *device->world.Find<T>()->template Get<PlayerController>();
	}

	Guest omar{server, "omars-device"};
	::rules::protocol::EnteredRoom room;
};

TEST_F(HideAndSeek, OneSeeksWhileTheOthersHideAsThings) {
	EXPECT_EQ(room.player, 2);
	Begin();
	Reach(GameStateFlag::HidePhase);
	ASSERT_TRUE(device->world.Find<HunterController>());
	EXPECT_TRUE(The<HideController>().CanMove);
	EXPECT_FALSE(The<HunterController>().CanMove);
	EXPECT_EQ(std::ranges::count_if(PlayerObject::All(), &PlayerObject::IsFree), 1);
	const auto& hider = *device->world.Find<HideController>();
	device->Wait(15);
	EXPECT_GT(hider.ScaredMeter, 10) << "who stands still gets afraid";

	Reach(GameStateFlag::HuntPhase);
	EXPECT_TRUE(The<HunterController>().CanMove);
	// Read before the catch, because the catch ends the round.
	const int hunter = PHGameManager::Hunter();
	Game().PlayerFound(The<HideController>());
	EXPECT_EQ(Game().StateFlag, GameStateFlag::RoundFinish) << "nobody is left";
	EXPECT_EQ(Game().PlayersScores.at(hunter), 1);
	device->Frames(3);
	EXPECT_FALSE(device->world.Find<HideController>());
	Reach(GameStateFlag::RestTime);
	EXPECT_TRUE(device->Sees("board"));
	Reach(GameStateFlag::RoundStart);
	EXPECT_EQ(Game().CurrentRounds, 2);
}

TEST_F(HideAndSeek, GoesOnWithTheNextRoundWhenTheSeekerLeaves) {
	Guest lina(server, "linas-device");
	Enter(lina);
	Begin(3);
	Reach(GameStateFlag::HuntPhase);
	// The seeker has to be a guest, since the player's own device must stay to watch the room. If
	// the player seeks, this round is ended and the next one chooses again.
	if (PHGameManager::Hunter() == 1) {  // hardly twice
		Game().FinishRound();
		Reach(GameStateFlag::HidePhase);
		Reach(GameStateFlag::HuntPhase);
	}
	ASSERT_NE(PHGameManager::Hunter(), 1);
	(PHGameManager::Hunter() == 2 ? omar : lina).Ask(::rules::protocol::LeaveRoom{room.room});
	device->Frames(5);
	EXPECT_EQ(Game().StateFlag, GameStateFlag::RoundFinish);
	Reach(GameStateFlag::RoundStart);
	// Zero would mean that nobody seeks, so the new round has to have chosen one of those who
	// stayed.
	EXPECT_NE(PHGameManager::Hunter(), 0);
}

// And a point for each that is found.
TEST_F(HideAndSeek, GivesAPointForBeingFoundLastInTheLastMinute) {
	Begin();
	Reach(GameStateFlag::HuntPhase);
	const int hunter = PHGameManager::Hunter();
	// Leaves 30 seconds of the hunt, well within the last minute.
	device->Wait(Game().RoundTime - 30);
	Game().PlayerFound(The<HideController>());
	// With players 1 and 2, 3 minus the hunter is the hider. The third point is for being found
	// last.
	EXPECT_EQ(Game().PlayersScores.at(3 - hunter), 3) << "two for hiding until then";
	EXPECT_EQ(Game().PlayersScores.at(hunter), 1);
}

TEST_F(HideAndSeek, GivesNoPointForBeingFoundLastWhereAnotherOneLeft) {
	Guest lina(server, "linas-device");
	Enter(lina);
	Begin(3);
	Reach(GameStateFlag::HuntPhase);
	device->Wait(Game().RoundTime - 30);
	// The numbers 1, 2 and 3 add up to 6, which gives the third player. If 1 hunts, 2 is found and
	// 3 is free; if 2 hunts, 1 and 3; if 3 hunts, 1 and 2. The free one is thus never the player,
	// so a guest can leave.
	const int found = PHGameManager::Hunter() == 1 ? 2 : 1, free = 6 - PHGameManager::Hunter() - found;
	for (const auto* hider : device->world.FindAll<HideController>()) {
		const auto& character = *hider->Get<PlayerController>();
		if (character.Player() == found) Game().PlayerFound(character);
	}
	device->Wait(1);
	(free == 2 ? omar : lina).Ask(::rules::protocol::LeaveRoom{room.room});
	device->Frames(5);
	EXPECT_EQ(Game().StateFlag, GameStateFlag::RoundFinish);
	// One less than in the test above: the round ended because the other hider left, so nobody was
	// found last.
	EXPECT_EQ(Game().PlayersScores.at(found), 2) << "for hiding until the last minute";
}

TEST_F(HideAndSeek, CountsACatchBeforeTheHuntLikeAnyOther) {
	Begin();
	Reach(GameStateFlag::HidePhase);
	// Kept now, since the hider's character is gone soon after the round ends.
	const int hider = The<HideController>().Player();
	Game().PlayerFound(The<HideController>());
	EXPECT_EQ(Game().StateFlag, GameStateFlag::RoundFinish);
	EXPECT_EQ(Game().PlayersScores.at(hider), 1) << "little time was left to hide";
	EXPECT_EQ(Game().PlayersScores.at(3 - hider), 1);
}

TEST_F(HideAndSeek, BeginsByItselfOnceTheLastPlaceIsTaken) {
	std::vector<std::unique_ptr<Guest>> others;
	// Host and Omar make two, and four more fill the six places. The hint is looked for before
	// each one enters, while there is still room.
	for (int i = 0; i < 4; ++i) {
		EXPECT_FALSE(device->Sees("roomHint")) << "the host decides";
		others.push_back(std::make_unique<Guest>(server, "device-" + std::to_string(i)));
		Enter(*others.back());
		device->Wait(1);
	}
	EXPECT_TRUE(device->TextOf("roomHint").starts_with("Everybody is here! It begins in "));
	device->Wait(12);
	EXPECT_TRUE(engine::Scenes::Get().IsLoaded("HideNSeek")) << "though the host has gone for a tea";
}

TEST_F(HideAndSeek, EndsForEverybodyAndLeadsBackToTheCity) {
	Begin();
	for (int round = 1; round <= 3; ++round) {
		Reach(GameStateFlag::HuntPhase);
		// Ends the round with the hider still free, which is worth one point. Three rounds
		// therefore add up to three, whoever got them.
		Game().FinishRound();
		Reach(GameStateFlag::RestTime);
	}
	const auto& scores = Game().PlayersScores;
	EXPECT_EQ(std::accumulate(scores.begin(), scores.end(), 0, [](int sum, const auto& s) { return sum + s.second; }),
			  3)
		<< "one hider stayed free each time";
	// After the last rest the session closes by itself and the city starts to load.
	device->Wait(9);
	EXPECT_FALSE(engine::Session::Current());
	EXPECT_TRUE(LevelLoading::LoadingManager::Instance().IsLoading());
}

}  // namespace
}  // namespace game::PropHunt
