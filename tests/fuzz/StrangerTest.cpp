/*
 * Lets one real game play in a room with a Stranger and checks that it neither dies, hangs nor
 * throws its player out. Meet brings both into the same room, in an order that depends on who is
 * to lead. Then each round sends four messages, runs two frames under a time limit and lets the
 * stranger learn from what was said. Now and then it looks whether the player is still in her
 * session; where a game may end by itself, both go home and meet again.
 */
#include "tests/fuzz/Stranger.h"

#include <chrono>
#include <fstream>
#include <iostream>

#include "engine/scene/Scenes.h"
#include "engine/session/Session.h"
#include "game/online/RoomLine.h"
#include "game/online/cart/CartGameSettings.h"
#include "tests/game/online/PlayingTogether.h"

namespace game {
namespace {

using engine::Json;

// One way to meet. The one who leads is the one who enters the room first; kind, isHosted and
// playerLimit go into the stranger's request to enter.
struct Meeting {
	const char* name;
	bool strangerLeads;
	const char* kind;
	bool isHosted;
	int playerLimit;
};

std::ostream& operator<<(std::ostream& out, const Meeting& meeting) {
	return out << meeting.name << (meeting.strangerLeads ? ", led by the stranger" : "");
}

// A real game among strangers, for as long as one likes: tests/fuzz/strangers [SECONDS].
class AmongStrangers : public PlayingTogether, public testing::WithParamInterface<Meeting> {
protected:
	void SetUp() override {
		mia = Join({"Mia"})[0];
		// Printed for each run, so that a failed one can be started again with the same random
		// numbers by setting SEED.
		seed = static_cast<uint32_t>(getenv("SEED") ? atoi(getenv("SEED")) : time(nullptr));
		stranger = std::make_unique<Stranger>(server, seed);
		std::cout << GetParam() << ", SEED=" << seed << std::endl;
	}
	void TearDown() override {
		if (!HasFailure()) return;
		std::ofstream file("build/stranger-said");
		for (const std::string& text : stranger->said) file << text << "\n";
	}

	void Meet() {
		const Meeting& meeting = GetParam();
		const rules::protocol::EnterRoom request{RoomLine::KindOf(meeting.kind, meeting.isHosted), "", Rules(),
												 meeting.playerLimit};
		if (meeting.strangerLeads) stranger->Enter(request);
		// A std::string, because == between two const char* would compare addresses and not
		// letters.
		const std::string name = meeting.name;
		Use(*mia, name == "lobby" ? "-42.5 12" : name == "race" ? "-42.5 -17" : "-57 -2.5");
		if (name == "race") mia->Do("press findMatch");
		if (name == "hide-and-seek") mia->Do(meeting.strangerLeads ? "press joinGame" : "press hostGame");
		Wait(1);
		if (!meeting.strangerLeads) stranger->Enter(request);
		Wait(1);
		if (name == "hide-and-seek" && !meeting.strangerLeads) mia->Do("press beginHide");
		// With the stranger in front there is no real game that names the scene to play in, so the
		// stranger has to say it.
		if (meeting.strangerLeads && name != "lobby") {
			const Json place{{"name", name == "race" ? "MiniGameCart" : "HideNSeek"}, {"mode", 0}};
			stranger->Say({{"scenes", Json::array({place})}});
		}
		// This ends only Meet and not the test that called it, which is why HasFatalFailure is
		// asked after the first meeting.
		ASSERT_TRUE(Until([&] { return IsPlaying(*mia); }, 30)) << "they don't meet";
	}
	static bool IsPlaying(RemoteGame& who) {
		return who.Ask([](const Json&) {
			for (const char* place : {"Lobby", "MiniGameCart", "MiniGameCartBay", "MiniGameCartSnake", "HideNSeek"}) {
				if (engine::Scenes::Get().IsLoaded(place)) return Json(true);
			}
			return Json(false);
		});
	}
	static Json Rules() {
		if (GetParam().name != std::string("race")) return nullptr;
		return engine::ToJson(CartMiniGame::CartGameSettingsData());
	}

	// Where nobody but the player's own game decides, it goes on as if nobody had said anything.
	bool IsWhereSheWas() {
		return mia->Ask([](const Json&) { return Json(engine::Session::Current() != nullptr); }).get<bool>();
	}

	RemoteGame* mia = nullptr;
	std::unique_ptr<Stranger> stranger;
	uint32_t seed = 0;
};

// The DISABLED_ prefix keeps it out of ordinary runs; it takes GoogleTest's option for disabled
// tests to start it. Each meeting lasts 60 seconds unless STRANGER_SECONDS says otherwise.
TEST_P(AmongStrangers, DISABLED_ARealGameGoesOn) {
	using Clock = std::chrono::steady_clock;
	const auto until =
		Clock::now() + std::chrono::seconds(getenv("STRANGER_SECONDS") ? atoi(getenv("STRANGER_SECONDS")) : 60);
	const bool mayEnd = GetParam().name == std::string("hide-and-seek");  // after its rounds
	Meet();
	ASSERT_FALSE(HasFatalFailure());
	for (int round = 0; Clock::now() < until; ++round) {
		for (int i = 0; i < 4; ++i) stranger->SayAnything();
		const auto before = Clock::now();
		ASSERT_NO_THROW(Frames(2)) << "the game has died";
		const std::chrono::duration<double> took = Clock::now() - before;
		ASSERT_LT(took.count(), 4) << "the game hangs";
		stranger->Listen();
		// Looks at the first round and then at every hundredth, so an ended session may go
		// unnoticed for up to 99 rounds.
		if (round % 100 != 0) continue;
		if (IsWhereSheWas()) continue;
		ASSERT_TRUE(mayEnd) << "she was thrown out";
		// The stranger leaves before the player is back, so that Meet can begin from nothing, with
		// either of them entering first.
		stranger->Leave();
		// Home is reached when either a message with "ok" or the phone button is seen. The message
		// has to be pressed away before the next meeting.
		ASSERT_TRUE(Until([&] { return mia->Sees("ok") || mia->Sees("phoneButton"); }, 60)) << "she doesn't get home";
		Wait(4);
		if (mia->Sees("ok")) Play(*mia, "press ok\nwait 1");
		Meet();
	}
}

INSTANTIATE_TEST_SUITE_P(Everywhere, AmongStrangers,
						 testing::Values(Meeting{"lobby", false, "PublicLobby", false, 20},
										 Meeting{"race", false, "Match/CartRace", false, 2},
										 Meeting{"hide-and-seek", false, "PropHunt", true, 6},
										 Meeting{"lobby", true, "PublicLobby", false, 20},
										 Meeting{"race", true, "Match/CartRace", false, 2},
										 Meeting{"hide-and-seek", true, "PropHunt", true, 6}));

}  // namespace
}  // namespace game
