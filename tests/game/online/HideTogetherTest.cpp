/*
 * Plays whole matches of hide-and-seek with two or three games on one server and checks what each
 * player is shown, from the room to the way home. The fixture works a game from outside with
 * presses and keys, and looks inside through Ask, whose lambdas capture nothing and get what they
 * need as Json. Phase, hunter and scores are read from the first player, who is the host. Gather
 * comes first, then the start of the match, and Reach waits for the phase that the next step
 * depends on.
 */
#include "engine/scene/World.h"
#include "engine/session/Session.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/HunterController.h"
#include "game/online/hide/PHGameManager.h"
#include "game/online/hide/PlayerController.h"
#include "game/online/hide/PlayerObject.h"
#include "tests/game/online/PlayingTogether.h"

namespace game {
namespace {

using engine::Json;
using PropHunt::PHGameManager;

constexpr const char* GardenGate = "-57 -2.5";

// Looks in the world of the game it runs in, so the same number can give another place in another
// player's game. Null means that no character has this number there; PlaceOf copes with that,
// while ShapeOf and BringHunterTo need the character to exist.
PlayerController* CharacterOf(int player) {
	for (auto* character : engine::World::Current().FindAll<PlayerController>()) {
		if (character->Player() == player) return character;
	}
	return nullptr;
}

class HidingTogether : public PlayingTogether {
protected:
	void Gather(const std::vector<std::string>& names) {
		players = Join(names);
		Meet();
	}
	// Takes the players in one after another: each must see the room count before the next one
	// presses, so the room exists before somebody joins it and the numbers follow the order of
	// players. It can be called again for a second match, as the games stay open.
	void Meet() {
		for (RemoteGame* player : players) Use(*player, GardenGate);
		for (RemoteGame* player : players) {
			player->Do(player == players.front() ? "press hostGame" : "press joinGame");
			ASSERT_TRUE(UntilSeen(*player, "roomCount"));
		}
		Wait(0.5);
	}
	void Begin() {
		players.front()->Do("press beginHide");
		ASSERT_TRUE(Reach("HidePhase", 60));
		Wait(0.3);
	}
	bool Reach(const std::string& phase, double seconds) {
		return Until([&] { return Phase(*players.front()) == phase; }, seconds);
	}
	static std::string Phase(RemoteGame& who) {
		return who.Ask([](const Json&) {
			const PHGameManager* game = PHGameManager::Instance;
			return game ? Json(engine::EnumName(game->StateFlag)) : Json("elsewhere");
		});
	}
	int Hunter() {
		return players.front()->Ask([](const Json&) { return Json(PHGameManager::Hunter()); });
	}
	// By their number; the host is the first.
	RemoteGame& Player(int number) { return *players[static_cast<std::size_t>(number) - 1]; }
	// Searches from the highest number down. With three players and hunter 3 it gives 2; with
	// hunter 1 and butNot 3 it gives 2 as well. Zero means nobody is left, and as numbers begin at
	// 1, the default butNot excludes no one.
	int AHider(int butNot = 0) {
		for (int number = static_cast<int>(players.size()); number > 0; --number) {
			if (number != Hunter() && number != butNot) return number;
		}
		return 0;
	}
	int ScoreOf(int player) {
		return players.front()->Ask(
			[](const Json& who) { return Json(PHGameManager::Instance->PlayersScores.at(who.get<int>())); }, player);
	}
	// Where that player's character stands on somebody's machine.
	static glm::vec3 PlaceOf(RemoteGame& onWhose, int player) {
		const Json place = onWhose.Ask(
			[](const Json& who) {
				const PlayerController* character = CharacterOf(who);
				return character ? engine::ToJson(character->Owner().Position()) : Json();
			},
			player);
		// Stays at 1000 on each axis if that machine has no such character, so a missing figure
		// looks far away instead of stopping the test.
		glm::vec3 point{1000};
		if (!place.is_null()) engine::ReadJson(place, point);
		return point;
	}
	static int ShapeOf(RemoteGame& onWhose, int player) {
		return onWhose.Ask(
			[](const Json& who) { return Json(CharacterOf(who)->Get<PropHunt::HideController>()->CurrentShape); },
			player);
	}
	// The host puts the hunter beside somebody.
	void BringHunterTo(int player) {
		players.front()->Ask(
			[](const Json& who) {
				const glm::vec3 place = CharacterOf(who)->Owner().Position();
				CharacterOf(PHGameManager::Hunter())->Owner().SetPosition(place + glm::vec3(0.8f, 0, 0));
				return Json();
			},
			player);
		Wait(0.5);
	}
	// The hunter is moved on the host's machine, but the key is pressed on the hunter's own, so
	// 1.2 seconds pass between the two. Hunter is asked anew each time because the role changes
	// with the rounds.
	void Catch(int player) {
		BringHunterTo(player);
		Wait(0.7);
		Hold(Player(Hunter()), "space", 0.05);
		Wait(0.5);
	}

	std::vector<RemoteGame*> players;
};

TEST_F(HidingTogether, ForThreeRoundsWithALateOneCatchesAndALeaver) {
	Gather({"Mia", "Omar", "Lina"});
	EXPECT_EQ(players[0]->Text("roomCount"), "3/6");
	players[2]->Hang(40 * 60);  // a slow machine
	Begin();
	// The numbers 1, 2 and 3 add up to 6: with hunter 1 and hider 3, the other is 2.
	const int hunter = Hunter(), hider = AHider(), other = 6 - hunter - hider;
	ASSERT_TRUE(Until([&] { return Phase(*players[2]) == "HidePhase"; }, 20)) << "late, but she plays";
	EXPECT_TRUE(Player(hunter).Sees("blindfold")) << "nobody watches where the others hide";
	for (const int number : {hider, other}) {
		EXPECT_FALSE(Player(number).Sees("blindfold"));
		const glm::vec3 before = PlaceOf(Player(number), number);
		Hold(Player(number), "d", 0.4);
		Wait(0.3);
		EXPECT_GT(PlaceOf(*players[0], number).x, before.x + 0.3f);
	}

	ASSERT_TRUE(Reach("HuntPhase", 30));
	Catch(hider);
	EXPECT_EQ(Player(hider).Text("message"), "You were caught!");
	EXPECT_FALSE(Player(hider).Sees("controls"));
	EXPECT_TRUE(UntilSeen(Player(hider), "watchNext", 5)) << "and sees the other hide";
	EXPECT_EQ(Phase(Player(hunter)), "HuntPhase") << "somebody still hides";
	Catch(other);
	EXPECT_EQ(Phase(*players[0]), "RoundFinish");
	EXPECT_EQ(Player(hunter).Text("message"), "You found everybody!");
	ASSERT_TRUE(UntilSeen(*players[0], "board", 5));
	EXPECT_EQ(ScoreOf(hunter), 2);

	ASSERT_TRUE(Reach("HuntPhase", 50));
	// The host has to stay and the hunter too, so a hider leaves: 3 if player 2 hunts, otherwise
	// 2.
	const int leaver = Hunter() == 2 ? 3 : 2;
	Player(leaver).Kill();
	EXPECT_TRUE(Until([&] { return players[0]->Text("message").ends_with("has left the game"); }, 10))
		<< "for so long they may come back";
	EXPECT_EQ(Phase(*players[0]), "HuntPhase") << "a hider less";
	players[0]->Do("press skip");
	ASSERT_TRUE(Reach("HuntPhase", 50));
	EXPECT_EQ(players[0]->Text("round"), "Round 3");
	Catch(AHider(leaver));
	// Players 2 and 3 add up to 5, so this is the one of them who is still there.
	for (const int number : {1, 5 - leaver}) {
		EXPECT_TRUE(UntilSeen(Player(number), "board", 6));
	}
	for (const int number : {1, 5 - leaver}) {
		EXPECT_TRUE(UntilHome(Player(number), -57, -2.5f)) << "that was the last round";
	}
}

TEST_F(HidingTogether, OverAnyLineAndOnlyAsLongAsTheHostIsThere) {
	Gather({"Mia", "Omar"});
	Begin();
	// Omar has to be the hider for what follows, so rounds are skipped until Mia hunts, twice at
	// the most.
	if (Hunter() == 2) {  // the roles change with the rounds
		for (int tries = 0; tries < 2 && Hunter() == 2; ++tries) {
			ASSERT_TRUE(Reach("HuntPhase", 30));
			players[0]->Do("press skip");
			ASSERT_TRUE(Reach("HidePhase", 40));
		}
	}
	ASSERT_EQ(Hunter(), 1);
	RemoteGame& mia = *players[0];
	RemoteGame& omar = *players[1];
	omar.delay = 9;  // 150 ms
	Wait(0.5);
	const glm::vec3 before = PlaceOf(omar, 2);
	omar.Do("down <Keyboard>/d");
	// Three frames are 50 ms, less than the 150 ms of delay, so a step seen by now can't have come
	// from the host.
	Frames(3);
	EXPECT_GT(PlaceOf(omar, 2).x, before.x + 0.02f) << "it doesn't wait for the host";
	omar.Hang(18);
	Wait(1);
	omar.Do("up <Keyboard>/d");
	Wait(1.5);
	EXPECT_GT(PlaceOf(mia, 2).x, before.x + 1);
	EXPECT_LT(glm::distance(PlaceOf(mia, 2), PlaceOf(omar, 2)), 0.15f) << "both see it in the same place";
	for (int press = 0; press < 4; ++press) {
		const int shape = ShapeOf(mia, 2);
		omar.Hang(12);
		Hold(omar, "space", 0.03);
		Wait(0.8);
		EXPECT_NE(ShapeOf(mia, 2), shape) << "press " << press;
		EXPECT_EQ(ShapeOf(omar, 2), ShapeOf(mia, 2));
	}
	omar.delay = 0;

	omar.Cut();
	Wait(2);
	omar.Cut(false);
	ASSERT_TRUE(Reach("HuntPhase", 30));
	Wait(1);
	EXPECT_EQ(Phase(omar), "HuntPhase") << "he is back";
	mia.Hang(4 * 60);
	EXPECT_TRUE(Until([&] { return omar.Text("message") == "Waiting for the host…"; }, 4));
	Wait(4);
	EXPECT_NE(omar.Text("message"), "Waiting for the host…");
	omar.Ask([](const Json&) {
		PHGameManager::Instance->CallOn(engine::NetworkBehaviour::Peers::Authority, "RPCFinishSession");
		return Json();
	});
	Wait(4);
	EXPECT_EQ(Phase(mia), "HuntPhase") << "only the host ends the game";
	omar.Cut();
	EXPECT_TRUE(UntilSeen(omar, "LineSign/sign", 3));
	EXPECT_TRUE(Until([&] { return mia.Text("message") == "Everybody else has left"; }, 15));
	EXPECT_TRUE(UntilHome(mia, -57, -2.5f)) << "some seconds later he counts as gone";
	ASSERT_TRUE(UntilHome(omar, -57, -2.5f)) << "he doesn't wait for a line for ever";
	omar.Cut(false);
	ExpectTold(omar, "The connection was lost.");

	Wait(4);
	Meet();
	Begin();
	Hold(omar, "escape", 0.05);
	ASSERT_TRUE(UntilSeen(omar, "ok", 3)) << "he thinks about leaving, too";
	mia.Kill();
	EXPECT_TRUE(UntilHome(omar, -57, -2.5f));
	ExpectTold(omar, "The host has left.");
}

TEST_F(HidingTogether, EachRoundWithASeekerWhoIsThere) {
	Gather({"Mia", "Omar", "Lina"});
	// Not Begin, which would wait until HidePhase: the hunter has to vanish earlier, at
	// RoundStart.
	players[0]->Do("press beginHide");
	ASSERT_TRUE(Reach("RoundStart", 60));
	while (Hunter() == 1) {  // without the host there is no game
		ASSERT_TRUE(Reach("HuntPhase", 30));
		players[0]->Do("press skip");
		ASSERT_TRUE(Reach("RoundStart", 15));
	}
	const int gone = Hunter(), other = 5 - gone;
	const std::string round = players[0]->Text("round");
	Player(gone).Kill();
	ASSERT_TRUE(Reach("RestTime", 20));
	EXPECT_TRUE(players[0]->Text("message").ends_with("has left the game")) << "that is why";
	EXPECT_EQ(ScoreOf(1), 0) << "nobody has won";
	ASSERT_TRUE(Reach("HidePhase", 15));
	Wait(0.3);
	EXPECT_NE(Player(1).Sees("blindfold"), Player(other).Sees("blindfold")) << "one of them seeks now";
	// The round that broke off is played again under its old number.
	for (const int number : {1, other}) EXPECT_EQ(Player(number).Text("round"), round);
}

}  // namespace
}  // namespace game
