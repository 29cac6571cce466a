/*
 * Races the karts of two real game processes through one server and checks what the players see
 * when a line is cut, a banana lies on the road, the leader vanishes or an account is gone.
 * Lambdas given to Ask run in the player's process, so they capture nothing and get what they need
 * as Json. The rest runs here, where time moves on by Frames and Wait. A test joins its players,
 * sends them to the ring with Match, waits for the controls and then drives by keys or sets karts
 * down where it needs them.
 */
#include "engine/scene/World.h"
#include "engine/session/Session.h"
#include "game/online/cart/CartCheckPointManager.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/CartThrowable.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "server/Database.h"
#include "tests/game/online/PlayingTogether.h"

namespace game::CartMiniGame {
namespace {

using engine::Json;

constexpr const char* KartRing = "-42.5 -17";

class RacingTogether : public PlayingTogether {
protected:
	void Match() {
		// Two loops, so that everybody stands at the ring before the first one starts to look for
		// a race.
		for (RemoteGame* player : players) Use(*player, KartRing);
		for (RemoteGame* player : players) player->Do("press findMatch");
	}
	static bool IsOnTrack(RemoteGame& who) {
		return who.Ask([](const Json&) { return Json(CartSceneManager::instance.Get() != nullptr); });
	}
	// Of the player's own kart.
	static Json Place(RemoteGame& who) {
		return who.Ask([](const Json&) {
			const int player = engine::Session::Current()->LocalPlayer();
			return engine::ToJson(CartSceneManager::TryGetPlayerObject(player)->Owner().Position());
		});
	}
	// The same one, at a place of somebody's machine.
	static void Put(RemoteGame& who, const Json& place) {
		who.Ask(
			[](const Json& place) {
				glm::vec3 point;
				engine::ReadJson(place, point);
				// This world also holds copies of the others' karts. Only the one with input
				// authority is moved, as the others are led from elsewhere.
				for (auto* cart : CartSceneManager::GetPlayerObjects()) {
					if (cart->HasInputAuthority()) cart->Owner().SetPosition(point);
				}
				return Json();
			},
			place);
	}
	// By the keys, as somebody does who looks from gate to gate.
	void DriveALap(RemoteGame& who) {
		const auto laps = [&] {
			return who
				.Ask([](const Json&) {
					return Json(CartFinishLine::Instance->Laps(engine::Session::Current()->LocalPlayer()));
				})
				.get<int>();
		};
		const int before = laps();
		const int began = frames;
		// W changes every six frames, a tenth of a second down and a tenth up, so the kart gets
		// half the gas. After 3600 frames, a minute of game time, it gives up.
		for (bool pushes = true; laps() == before && frames < began + 60 * 60; pushes = !pushes) {
			// At 10 degrees D goes down and A up, at -10 the reverse, and from -6 to 6 both are
			// up.
			const float aside = who.Ask([](const Json&) { return Json(DegreesToNextGate()); });
			who.Do(aside > 6 ? "down <Keyboard>/d" : "up <Keyboard>/d");
			who.Do(aside < -6 ? "down <Keyboard>/a" : "up <Keyboard>/a");
			who.Do(pushes ? "down <Keyboard>/w" : "up <Keyboard>/w");
			Frames(6);
		}
		// A key stays down until it is let go, so without this the kart would drive on after the
		// lap.
		for (const char* key : {"d", "a", "w"}) who.Do(std::string("up <Keyboard>/") + key);
		EXPECT_EQ(laps(), before + 1) << who.name << " doesn't get round in a minute";
	}
	// Runs in the game's process. The gate whose Id equals the number of gates passed comes next;
	// when no gate has it, the finish line does.
	static float DegreesToNextGate() {
		const int player = engine::Session::Current()->LocalPlayer();
		const engine::Object& cart = CartSceneManager::TryGetPlayerObject(player)->Owner();
		const int passed = CartCheckPointManager::instance->Passed();
		glm::vec3 next = CartFinishLine::Instance->Owner().Position();
		for (const auto* gate : engine::World::Current().FindAll<CartCheckPoint>()) {
			if (gate->Id == passed) next = gate->Owner().Position();
		}
		const glm::vec3 way = next - cart.Position(), ahead = cart.Forward();
		// The angle on the ground, positive towards the side that D steers to. Looking along (0,
		// 1) in x and z with the gate at (1, 1), it is atan2(1, 1), 45 degrees.
		return glm::degrees(std::atan2(ahead.z * way.x - ahead.x * way.z, ahead.x * way.x + ahead.z * way.z));
	}

	std::vector<RemoteGame*> players;
};

TEST_F(RacingTogether, WithABananaAndWithoutThoseWhoAreLost) {
	players = Join({"Mia", "Omar"});
	RemoteGame& mia = *players[0];
	RemoteGame& omar = *players[1];
	Match();
	ASSERT_TRUE(Until([&] { return IsOnTrack(mia); }));
	omar.Cut();
	EXPECT_TRUE(UntilSeen(mia, "controls", 10)) << "nobody waits for him";
	omar.Cut(false);
	Play(mia, "press leaveRace\nwait 0.7\npress ok");
	for (RemoteGame* player : players) ASSERT_TRUE(UntilHome(*player, -42.5f, -17));
	ExpectTold(omar, "The connection was lost.");
	Wait(4);

	Match();
	ASSERT_TRUE(UntilSeen(mia, "controls"));
	ASSERT_TRUE(UntilSeen(omar, "controls", 3));
	Hold(mia, "w", 0.1);
	Hold(mia, "space", 0.05);
	Wait(2);
	// Looked up in his world, not hers, so it shows that what she threw has reached the other
	// game.
	const Json banana = omar.Ask([](const Json&) {
		const auto* item = engine::World::Current().Find<CartThrowable>();
		return item ? engine::ToJson(item->Owner().Position()) : Json();
	});
	ASSERT_FALSE(banana.is_null());
	EXPECT_GT(banana.at(1).get<float>(), -0.1f) << "it lies on the road";
	EXPECT_FALSE(omar.Sees("slipped"));
	const Json grid = Place(omar);
	Put(omar, banana);
	Wait(0.3);
	EXPECT_TRUE(omar.Sees("slipped"));
	Put(omar, grid);
	Put(mia, banana);
	Wait(0.3);
	EXPECT_FALSE(mia.Sees("slipped")) << "it is her own";
	Wait(3);
	EXPECT_FALSE(omar.Sees("slipped")) << "he may go fast again";

	// For 540 frames her lines wait in both directions while her own game goes on. His lap has to
	// count without her.
	mia.Hang(9 * 60);  // though she leads the race
	DriveALap(omar);
	EXPECT_EQ(omar.Text("lap"), "Lap 2/2");
	Wait(1);
	EXPECT_EQ(omar.Text("place"), "Place 1 of 2");
	EXPECT_EQ(mia.Text("place"), "Place 2 of 2");
	// Her process is gone after this, so she can't be asked anything more.
	mia.Kill();  // who has led the race until now
	ASSERT_TRUE(UntilSeen(omar, "news", 15));
	EXPECT_EQ(omar.Text("news"), "Player has left the race");
	DriveALap(omar);
	ASSERT_TRUE(omar.Sees("board"));
	omar.Do("press home");
	EXPECT_TRUE(UntilHome(omar, -42.5f, -17));
}

TEST_F(RacingTogether, NobodyPushesWhoeverIsThrough) {
	players = Join({"Mia", "Omar"});
	RemoteGame& mia = *players[0];
	RemoteGame& omar = *players[1];
	Match();
	ASSERT_TRUE(UntilSeen(mia, "controls"));
	for (int lap = 0; lap < 2; ++lap) DriveALap(mia);
	Wait(6);  // her kart comes to rest
	const Json rests = Place(mia);
	Json into = rests;
	// The karts now overlap, 0.3 apart. A push would move one of them away from the place it is
	// compared with below.
	into[0] = into[0].get<float>() + 0.3f;
	Put(omar, into);
	Wait(1);
	for (const auto& [kart, place] : {std::pair(&mia, rests), std::pair(&omar, into)}) {
		glm::vec3 was, is;
		engine::ReadJson(place, was);
		engine::ReadJson(Place(*kart), is);
		EXPECT_LT(glm::distance(was, is), 0.5f) << kart->name;
	}
}

TEST_F(RacingTogether, WhoeverLosesTheirAccountBeginsAnewAtHome) {
	players = Join({"Mia", "Omar"});
	RemoteGame& mia = *players[0];
	Match();
	ASSERT_TRUE(UntilSeen(mia, "controls"));
	server.GetDatabase().Do("DELETE FROM accounts");
	server.GetDatabase().Do("DELETE FROM sessions");
	// Cut after the rows are deleted, so that her next line meets a server which no longer knows
	// her.
	mia.Cut();
	Wait(1);
	mia.Cut(false);
	Play(mia, "until ok\npress ok\nuntil enter\nwait 1\nhold enter 0.1\nuntil skip\npress skip\nuntil hatTab");
	Wait(1);
	EXPECT_TRUE(mia.Ask([](const Json&) { return Json(CityPlayer::Character()->inHouse); }).get<bool>());
}

}  // namespace
}  // namespace game::CartMiniGame
