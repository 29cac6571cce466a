#include "engine/scene/World.h"
#include "game/online/cart/CartCheckPointManager.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/CartThrowable.h"
#include "tests/game/online/PlayingTogether.h"

namespace game::CartMiniGame {
namespace {

using engine::Json;

constexpr const char* KartRing = "-42.5 -17";

class RacingTogether : public PlayingTogether {
protected:
	void Match() {
		players = Join({"Mia", "Omar"});
		for (RemoteGame* player : players) Use(*player, KartRing);
		for (RemoteGame* player : players) player->Do("press findMatch");
	}
	static bool IsOnTrack(RemoteGame& who) {
		return who.Ask([](const Json&) { return Json(CartSceneManager::instance.Get() != nullptr); });
	}
	// The player's own kart, at a place of somebody's machine.
	static void Put(RemoteGame& who, const Json& place) {
		who.Ask(
			[](const Json& place) {
				glm::vec3 point;
				engine::ReadJson(place, point);
				for (auto* cart : CartSceneManager::GetPlayerObjects()) {
					if (cart->HasInputAuthority()) cart->Owner().SetPosition(point);
				}
				return Json();
			},
			place);
	}
	void DriveALap(RemoteGame& who) {
		for (int gate = 0; gate <= 6; ++gate) {  // the last is the finish
			const Json place = who.Ask(
				[](const Json& number) {
					for (const auto* gate : engine::World::Current().FindAll<CartCheckPoint>()) {
						if (gate->Id == number.get<int>()) return engine::ToJson(gate->Owner().Position());
					}
					return engine::ToJson(CartFinishLine::Instance->Owner().Position());
				},
				gate);
			Put(who, {0, 0.2, 0});
			Wait(0.4);
			Put(who, place);
			Wait(0.5);
		}
	}

	std::vector<RemoteGame*> players;
};

TEST_F(RacingTogether, IsStartedWithoutThoseWhoWereLostOnTheWay) {
	Match();
	ASSERT_TRUE(Until([&] { return IsOnTrack(*players[0]); }));
	players[1]->Kill();
	EXPECT_TRUE(UntilSeen(*players[0], "controls", 10)) << "the controls, after the countdown";
}

TEST_F(RacingTogether, HasBananasPlacesAndAnEndForWhoeverStays) {
	Match();
	RemoteGame& mia = *players[0];
	RemoteGame& omar = *players[1];
	ASSERT_TRUE(UntilSeen(mia, "controls"));
	ASSERT_TRUE(UntilSeen(omar, "controls", 3));
	Hold(mia, "w", 0.1);
	Hold(mia, "space", 0.05);
	Wait(2);
	const Json banana = omar.Ask([](const Json&) {
		const auto* item = engine::World::Current().Find<CartThrowable>();
		return item ? engine::ToJson(item->Owner().Position()) : Json();
	});
	ASSERT_FALSE(banana.is_null());
	EXPECT_GT(banana.at(1).get<float>(), -0.1f) << "it lies on the road";
	EXPECT_FALSE(omar.Sees("slipped"));
	Put(omar, banana);
	Wait(0.3);
	EXPECT_TRUE(omar.Sees("slipped"));
	EXPECT_FALSE(mia.Sees("slipped"));

	DriveALap(omar);
	EXPECT_EQ(omar.Text("lap"), "Lap 2/2");
	EXPECT_EQ(omar.Text("place"), "Place 1 of 2");
	EXPECT_EQ(mia.Text("place"), "Place 2 of 2");
	mia.Kill();  // who has led the race until now
	Wait(1);
	DriveALap(omar);
	ASSERT_TRUE(omar.Sees("board"));
	omar.Do("press home");
	EXPECT_TRUE(UntilHome(omar, -42.5f, -17));
}

}  // namespace
}  // namespace game::CartMiniGame
