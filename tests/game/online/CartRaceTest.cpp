/*
 * Plays cart races against the fixture's server: how players are matched by their rules, how gates
 * and laps count, and what carts, bananas, rail and touch arrows do on the track. CartRace opens
 * the match screen, and FindMatch has to run before anything touches a cart or the finish line,
 * since these come with the race. CartRaceWithAStranger adds a guest to the same room who has no
 * game of its own but writes raw messages, which shows what the player's device accepts from
 * another client and what it ignores.
 */
#include "engine/base/Maths.h"
#include "engine/input/Input.h"
#include "engine/physics/RigidBody.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/NetworkTransform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointers.h"
#include "game/core/LoadingManager.h"
#include "game/online/RoomLine.h"
#include "game/online/cart/CartCheckPointManager.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/online/cart/CartGameSettings.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/CartThrowable.h"
#include "game/online/cart/MatchMaker.h"
#include "game/online/cart/RaceTrack.h"
#include "tests/game/account/PlayingOnline.h"
#include "tests/server/Guest.h"

namespace game::CartMiniGame {
namespace {

class CartRace : public PlayingOnline {
protected:
	CartRace() {
		// Set before the match screen exists, so that a session begun from it gets its line from
		// here.
		engine::Session::UseLines([] { return std::make_unique<RoomLine>(); });
		auto& sheet = device->world.Create("sheet");
		sheet.Add<engine::Canvas>();
		match = &engine::Content::Load<engine::Template>("ui/game/online/CartMatch").Spawn<MatchMaker>(&sheet);
		match->Open();
		device->Frames(2);
	}
	void FindMatch(int players) {
		// A fresh set of settings replaces whatever was chosen before, so the rules are the
		// defaults apart from the number of players.
		match->Owner().GetInChildren<CartGameSettings>(true)->CartSettings.emplace().playerCount = players;
		match->FindMatch();
		device->Frames(10);
	}
	// Needs a cart in the world and takes whichever Find gives. Once the stranger's cart is there
	// too, the tests ask CartSceneManager by player number instead.
	CartPlayerObject& Cart() { return *device->world.Find<CartPlayerObject>(); }
	// Sets the cart into the gate and, four frames later, down at a fixed spot away from it. The
	// frames in between let the physics notice the gate, and leaving it lets the same gate be
	// entered again in the next lap.
	void DriveThrough(const engine::Object& gate) {
		Cart().Owner().SetPose(gate.Position() + glm::vec3(0, 0.2f, 0), gate.Rotation());
		device->Frames(4);
		Cart().Owner().SetPose({0, 0.2f, 8}, {1, 0, 0, 0});
		device->Frames(4);
	}
	// Passes the gates whose Id is below the number, then the finish line: with 4 these are Ids 0
	// to 3. The track has six, so 6 makes a full lap.
	void DriveALap(int gates) {
		for (const auto* gate : device->world.FindAll<CartCheckPoint>()) {
			if (gate->Id < gates) DriveThrough(gate->Owner());
		}
		DriveThrough(CartFinishLine::Instance->Owner());
	}

	MatchMaker* match = nullptr;
};

TEST_F(CartRace, WaitsForThoseWhoWantTheSameRules) {
	FindMatch(2);
	EXPECT_EQ(device->TextOf("waitingCount"), "1/2");
	EXPECT_TRUE(device->TextOf("waitingState").starts_with("This city is yours alone."));
	Guest omar(server, "omars-device");
	CartGameSettingsData rules;
	rules.numberOfLaps = 5;
	// Number 1 means that he got a room of his own, because five laps don't fit the waiting
	// player's rules. With the default rules he becomes number 2, which fills the player's room
	// and starts the race.
	EXPECT_EQ(
		omar.Ask(::rules::protocol::EnterRoom{RoomLine::KindOf("Match/CartRace"), "", engine::ToJson(rules), 2}).player,
		1);
	EXPECT_EQ(omar.Ask(::rules::protocol::EnterRoom{RoomLine::KindOf("Match/CartRace"), "",
													engine::ToJson(CartGameSettingsData()), 2})
				  .player,
			  2);
	device->Frames(30);
	EXPECT_TRUE(device->world.Find<CartFinishLine>());
}

TEST_F(CartRace, TellsThoseWhoWaitByOtherRulesOfEachOther) {
	Guest omar(server, "omars-device");
	CartGameSettingsData rules;
	rules.numberOfLaps = 5;
	// Omar has to wait in his room first, so that there are other rules to tell the player about.
	omar.Ask(::rules::protocol::EnterRoom{RoomLine::KindOf("Match/CartRace"), "", engine::ToJson(rules), 2});
	FindMatch(2);
	EXPECT_TRUE(device->TextOf("rulesNow").starts_with("Laps 2 "));
	device->Wait(4);
	EXPECT_TRUE(device->TextOf("othersRules").starts_with("Others here race by other rules:\nlaps 5 "));
	EXPECT_TRUE(device->Tap("joinOthers"));
	device->Frames(10);
	EXPECT_EQ(device->TextOf("waitingCount"), "2/2");
	// Joining the others means taking over their rules, so two laps become five.
	EXPECT_TRUE(device->TextOf("rulesNow").starts_with("Laps 5 "));
}

TEST_F(CartRace, IsntHeldUpByAStrangerWhoLeadsItNowhere) {
	Guest rude(server, "rude");
	const ::rules::protocol::EnterRoom race{RoomLine::KindOf("Match/CartRace"), "",
											engine::ToJson(CartGameSettingsData()), 2};
	// The guest enters first and the player joins its room, but the guest never starts the race.
	// Waiting is all the player can do until the server takes the room from the guest.
	rude.Ask(race);
	FindMatch(2);
	EXPECT_EQ(device->TextOf("waitingState"), "Everybody is here! Off to the track…");
	device->Wait(16);
	server.rooms.Tidy(server);
	device->Frames(5);
	EXPECT_EQ(device->TextOf("waitingCount"), "1/2") << "the stranger has lost the room";

	match->CancelMatch();
	device->Frames(5);
	const std::string room = rude.Ask(race).room;
	FindMatch(2);
	// The room closes but no race follows. After 21 seconds the player has to be back at the
	// search with a message to confirm, rather than wait forever.
	rude.Ask(::rules::protocol::CloseRoom{room});  // as if it began
	device->Wait(21);
	EXPECT_TRUE(device->Sees("findMatch"));
	EXPECT_TRUE(device->Sees("ok")) << "and reads why";
}

TEST_F(CartRace, IsWonByDrivingAllLapsThroughAllGates) {
	// A match for one is full at once, so the race starts without a guest. The six seconds cover
	// loading and the countdown.
	FindMatch(1);
	device->Wait(6);
	ASSERT_TRUE(device->world.Find<CartFinishLine>());
	ASSERT_EQ(Cart().PlayerState, PlayerState::Tick) << "the countdown is over";
	Cart().Accelerate();
	device->Wait(0.5);
	EXPECT_GT(glm::length(Cart().Get<engine::RigidBody>()->Velocity()), 0.5f);

	EXPECT_EQ(device->TextOf("lap"), "Lap 1/2");
	DriveALap(4);
	EXPECT_EQ(device->TextOf("lap"), "Lap 1/2") << "not through all gates";
	DriveALap(6);
	EXPECT_EQ(device->TextOf("lap"), "Lap 2/2");
	// Crossing the line again straight after a lap must not finish the race, since no gate was
	// passed in between.
	DriveThrough(CartFinishLine::Instance->Owner());
	EXPECT_FALSE(device->Sees("board"));
	DriveALap(6);
	ASSERT_TRUE(device->Sees("board"));
	EXPECT_EQ(device->TextOf("score"), "1");
	EXPECT_TRUE(device->Tap("home"));
	device->Frames(30);
	EXPECT_TRUE(LevelLoading::LoadingManager::Instance().IsLoading()) << "back to the city";
}

// Somebody with a program of their own races, too.
class CartRaceWithAStranger : public CartRace {
protected:
	CartRaceWithAStranger() {
		FindMatch(2);
		// Entering second under the same rules makes the guest player 2. The owner in Thing and
		// the ids beginning with "2." rely on that number.
		room = stranger
				   .Ask(::rules::protocol::EnterRoom{RoomLine::KindOf("Match/CartRace"), "",
													 engine::ToJson(CartGameSettingsData()), 2})
				   .room;
		device->Wait(60);
		start = Cart().Owner().Position();
		Say({{"spawn", Thing("2.1", "online/Kart", start, Kart(0, start))}});
	}
	// Goes straight to the guest's link as one line of text, without waiting for an answer as Ask
	// does. The three frames let the player's device take it in before a test looks at the result.
	void Say(const engine::Json& message) {
		stranger.link_->Send(">" + room + " 0 " + engine::JsonText(message));
		stranger.Poll();
		device->Frames(3);
	}
	static engine::Json Thing(const std::string& id, const char* prefab, const glm::vec3& place, engine::Json states) {
		return {
			{"id", id},   {"prefab", prefab},           {"position", engine::ToJson(place)}, {"rotation", {0, 0, 0}},
			{"owner", 2}, {"states", std::move(states)}};
	}
	// The player's own one, but for its gates and its place.
	engine::Json Kart(int gates, const glm::vec3& place) {
		// Copying the live states keeps the order and shape that the game itself writes. Slot 1 of
		// the CartPlayerObject state is replaced by the gates and slot 0 of the NetworkTransform
		// state by the place, so both indices must change along with what WriteState writes.
		const CartPlayerObject& own = *CartSceneManager::TryGetPlayerObject(1);
		engine::Json states = engine::Json::array();
		for (const auto& behaviour : own.Network().Behaviours()) {
			states.push_back(behaviour->WriteState());
			if (behaviour.Get() == &own) states.back()[1] = gates;
			if (behaviour.Get() == own.Get<engine::NetworkTransform>()) states.back()[0] = engine::ToJson(place);
		}
		return states;
	}
	// Calls the finish line's method as the guest would and returns the laps that the player's
	// device then counts for player 2. The claim alone proves nothing; the device decides.
	int LapsAfterClaim() {
		Say({{"call",
			  {{"id", CartFinishLine::Instance->Network().Id()},
			   {"behaviour", 0},
			   {"method", "Rpc_HandleLapFinish"},
			   {"value", nullptr}}}});
		return CartFinishLine::Instance->Laps(2);
	}
	// Reports one gate more at each step: at the gate with Id 3 the cart claims four. If it
	// doesn't drive, it claims the same numbers while standing at the start.
	void PassGates(bool drives) {
		for (const auto* gate : device->world.FindAll<CartCheckPoint>())
			Say({{"states", {{"2.1", Kart(gate->Id + 1, drives ? gate->Owner().Position() : start)}}}});
	}

	Guest stranger{server, "stranger"};
	std::string room;
	glm::vec3 start{0};
};

TEST_F(CartRaceWithAStranger, CountsNoLapThatNobodyHasSeenAndTellsWhoIsFirst) {
	ASSERT_EQ(CartSceneManager::GetPlayerObjects().size(), 2u);
	EXPECT_EQ(LapsAfterClaim(), 0);
	PassGates(false);
	EXPECT_EQ(LapsAfterClaim(), 0);
	for (const int lap : {1, 2}) {
		// A lap needs time as well as gates and places here, so each one begins after a minute and
		// with the gates back at zero.
		device->Wait(60);
		Say({{"states", {{"2.1", Kart(0, start)}}}});
		PassGates(true);
		EXPECT_FALSE(device->Sees("news"));
		EXPECT_EQ(LapsAfterClaim(), lap);
	}
	// The race has two laps, so the news comes with the second claim and not before.
	EXPECT_TRUE(device->TextOf("news").ends_with(" is first!"));
	stranger.Ask(::rules::protocol::LeaveRoom{room});
	device->Frames(5);
	EXPECT_EQ(device->TextOf("news"), "Everybody else has left") << "but gave nothing up";
}

TEST_F(CartRaceWithAStranger, HasNoMoreBananasThanAKartCanThrow) {
	// Counts up to give each banana an id of its own. The first is "2.2", because "2.1" is the
	// guest's cart.
	int thrown = 0;
	const auto throwTo = [&](const glm::vec3& place) {
		Say({{"spawn",
			  Thing("2." + std::to_string(2 + thrown++), "online/TrackBanana", place, engine::Json::array())}});
	};
	const auto lying = [&] { return device->world.FindAll<CartThrowable>().size(); };
	const glm::vec3 ahead = CartSceneManager::TryGetPlayerObject(2)->Owner().Forward();
	throwTo(start + ahead * 2.f);
	EXPECT_EQ(lying(), 0u) << "before the kart";
	throwTo(start - ahead * 20.f);
	EXPECT_EQ(lying(), 0u) << "far from it";
	// Ten bananas at once, all at a believable distance behind the cart, leave one lying. A second
	// is accepted only after the pause below.
	for (int i = 0; i < 10; ++i) throwTo(start - ahead * 1.6f);
	EXPECT_EQ(lying(), 1u);
	device->Wait(1.5);
	throwTo(start - ahead * 1.6f);
	EXPECT_EQ(lying(), 2u) << "as often as everybody";
}

TEST_F(CartRaceWithAStranger, PressesNobodyThroughTheRail) {
	engine::Object& own = CartSceneManager::TryGetPlayerObject(1)->Owner();
	const engine::Object& line = CartFinishLine::Instance->Owner();
	const auto beside = [&](float metres) { return line.Position() + line.Right() * metres; };
	own.SetPose(beside(4), line.Rotation());
	// The guest's cart moves from the middle of the line to 4.9 metres aside in steps of 0.7,
	// right through the player's cart at 4 metres. The push may move the player, but not far off
	// the road.
	for (float metres = 0; metres < 5; metres += 0.7f) Say({{"states", {{"2.1", Kart(0, beside(metres))}}}});
	device->Wait(1);
	EXPECT_LT(glm::distance(RaceTrack::instance->OntoRoad(own.Position()), own.Position()), 1.5f);
}

TEST_F(CartRace, LeavesItsBananasWhereTheOthersDrive) {
	FindMatch(1);
	device->Wait(6);
	for (const auto* gate : device->world.FindAll<CartCheckPoint>()) {  // in a bend, looking inwards
		const glm::quat turned = gate->Owner().Rotation() * engine::FromEuler({0, 50, 0});
		Cart().Owner().SetPose(gate->Owner().Position() + glm::vec3(0, 0.2f, 0), turned);
		Cart().Get<engine::RigidBody>()->SetVelocity(turned * glm::vec3(0, 0, 12));
		device->Frames(2);
		Cart().Rpc_ThrowCartThrowable();
		// Keeps the throws far enough apart for each to count, so that six gates give six bananas.
		device->Wait(1.6);
	}
	const auto bananas = device->world.FindAll<CartThrowable>();
	EXPECT_EQ(bananas.size(), 6u);
	for (const auto* banana : bananas) {
		const glm::vec3 place = banana->Owner().Position();
		EXPECT_LT(glm::distance(RaceTrack::instance->OntoRoad(place), place), 0.1f);
		EXPECT_LT(place.y, 0.1f);
	}
}

TEST_F(CartRace, TurnsTheOtherWayUnderAThumbThatSlidesToTheOtherArrow) {
	FindMatch(1);
	auto& input = engine::Input::Current();
	input.Press("<Touchscreen>/press");
	device->Wait(6);
	const auto arrow = [&](std::string_view name) {
		// value() throws if the arrow has no place on the screen, which ends the test there.
		return engine::Pointers::Current().PlaceOf(*device->world.FindObject(name)).value();
	};
	input.TouchBegan(1, arrow("left"));
	device->Frames(2);
	EXPECT_TRUE(input.IsPressed("<Keyboard>/a"));
	// The same finger moves on without being lifted, so the left key has to be let go by the slide
	// itself and not by the end of the touch.
	input.TouchMoved(1, arrow("right"));
	device->Frames(2);
	EXPECT_FALSE(input.IsPressed("<Keyboard>/a"));
	EXPECT_TRUE(input.IsPressed("<Keyboard>/d"));
	input.TouchEnded(1, arrow("right"));
	device->Frames(2);
	EXPECT_FALSE(input.IsPressed("<Keyboard>/d"));
}

TEST_F(CartRace, ThrowsWhoHitsTheRailBackOntoTheRoad) {
	FindMatch(1);
	device->Wait(6);
	const engine::Object& line = CartFinishLine::Instance->Owner();
	const glm::vec3 aside = line.Right();
	Cart().Owner().SetPose(line.Position() + glm::vec3(0, 0.2f, 0), line.Rotation());
	device->Frames(5);
	auto& body = *Cart().Get<engine::RigidBody>();
	body.SetVelocity(aside * 8.f);
	float back = 0;
	for (int i = 0; i < 90; ++i) {
		device->Frames(1);
		// Keeps the greatest speed away from the rail: a velocity of -3 along aside gives 3. It
		// stays 0 if the cart never turns back. The limits below ask for a clear bounce that is
		// still slower than the 8 m/s of the impact.
		back = std::max(back, -glm::dot(body.Velocity(), aside));
	}
	EXPECT_GT(back, 1.5f) << "m/s";
	EXPECT_LT(back, 6);
}

}  // namespace
}  // namespace game::CartMiniGame
