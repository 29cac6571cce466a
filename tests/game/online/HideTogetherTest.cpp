#include "engine/scene/World.h"
#include "engine/session/Session.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/HunterController.h"
#include "game/online/hide/PHGameManager.h"
#include "game/online/hide/PlayerController.h"
#include "tests/game/online/PlayingTogether.h"

namespace game {
namespace {

using engine::Json;
using PropHunt::PHGameManager;

constexpr const char* GardenGate = "-57 -2.5";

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
		return players.front()->Ask([](const Json&) { return Json(PHGameManager::Instance->hunter); });
	}
	// By their number; the host is the first.
	RemoteGame& Player(int number) { return *players[static_cast<std::size_t>(number) - 1]; }
	int AHider() {
		for (int number = static_cast<int>(players.size()); number > 0; --number) {
			if (number != Hunter()) return number;
		}
		return 0;
	}
	// Where that player's character stands on somebody's machine.
	static glm::vec3 PlaceOf(RemoteGame& onWhose, int player) {
		const Json place = onWhose.Ask(
			[](const Json& who) {
				const PlayerController* character = CharacterOf(who);
				return character ? engine::ToJson(character->Owner().Position()) : Json();
			},
			player);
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
				CharacterOf(PHGameManager::Instance->hunter)->Owner().SetPosition(place + glm::vec3(0.8f, 0, 0));
				return Json();
			},
			player);
		Wait(0.5);
	}

	std::vector<RemoteGame*> players;
};

TEST_F(HidingTogether, GoesOnWithACatchAndALeaverUntilNobodyIsLeftToPlayWith) {
	Gather({"Mia", "Omar", "Lina"});
	EXPECT_EQ(players[0]->Text("roomCount"), "3/6");
	Begin();
	for (RemoteGame* player : players) EXPECT_EQ(Phase(*player), "HidePhase") << player->name;
	const int hunter = Hunter(), hider = AHider(), other = 6 - hunter - hider;
	EXPECT_TRUE(Player(hunter).Sees("blindfold")) << "nobody watches where the others hide";
	EXPECT_FALSE(Player(hider).Sees("blindfold"));

	ASSERT_TRUE(Reach("HuntPhase", 30));
	BringHunterTo(hider);
	Hold(Player(hunter), "space", 0.05);
	Wait(0.5);
	EXPECT_EQ(Player(hider).Text("message"), "You were caught!");
	EXPECT_FALSE(Player(hider).Sees("controls"));
	EXPECT_TRUE(UntilSeen(Player(hider), "watchNext", 5)) << "and sees the others hide";
	EXPECT_EQ(Phase(Player(hunter)), "HuntPhase") << "somebody still hides";

	if (other == 1) return;  // with the host the game goes; that is another test's
	Player(other).Kill();
	EXPECT_TRUE(Reach("RoundFinish", 3)) << "nobody hides any more";
	EXPECT_TRUE(Reach("HidePhase", 40)) << "the next round is for two";
	Player(players[1] == &Player(other) ? 3 : 2).Kill();
	EXPECT_TRUE(UntilHome(*players[0], -57, -2.5f)) << "alone there is nothing to play";
}

TEST_F(HidingTogether, AFigureAnswersAtOnceAndNoPressIsLostOnASlowLine) {
	Gather({"Mia", "Omar"});
	Begin();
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
}

TEST_F(HidingTogether, GoesOnForWhoeverLosesTheLineForAMoment) {
	Gather({"Mia", "Omar"});
	Begin();
	players[1]->Cut();
	Wait(2);
	players[1]->Cut(false);
	ASSERT_TRUE(Reach("HuntPhase", 30));
	Wait(1);
	EXPECT_EQ(Phase(*players[1]), "HuntPhase");
	players[1]->Cut();
	EXPECT_TRUE(UntilHome(*players[0], -57, -2.5f)) << "some seconds later he counts as gone";
}

TEST_F(HidingTogether, EndsForAllWithTheHostAndIgnoresWhoClaimsToBeIt) {
	Gather({"Mia", "Omar"});
	Begin();
	players[1]->Ask([](const Json&) {
		PHGameManager::Instance->CallOn(engine::NetworkBehaviour::Peers::Authority, "RPCFinishSession");
		return Json();
	});
	Wait(4);
	EXPECT_NE(Phase(*players[0]), "elsewhere") << "only the host ends the game";
	players[0]->Kill();
	EXPECT_TRUE(UntilHome(*players[1], -57, -2.5f));
}

}  // namespace
}  // namespace game
