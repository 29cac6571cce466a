/*
 * Plays a signed-in player's calls against a server in the same program and spoils the line, the
 * sessions, the disk or the clock in between. The balance is the measure throughout: it starts at
 * 35 and each AddEnergy brings 50, so a call that was lost or done twice shows at once. Nothing
 * moves by itself; tasks get on only while Step or Wait runs frames. Most tests therefore start a
 * call, set the trouble, step, lift the trouble and then wait.
 */
#include "game/account/line/BackendClient.h"

#include "engine/base/Log.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/core/Statics.h"
#include "rules/PlayerResults.h"
#include "rules/Results.h"
#include "rules/StudioResults.h"
#include "server/Database.h"
#include "tests/TestFolder.h"
#include "tests/server/Guest.h"

using namespace game;
using rules::protocol::GetUserInventory;

namespace {

// A signed-in player and the server in one program.
class BackendCalls : public testing::Test {
protected:
	// The login comes last, as it needs the link that Connect is given, and it must be through
	// before a test makes calls.
	BackendCalls() : test({}, true) {
		Statics::NewGame();
		engine::Clock::SetUtc(test.now);
		BackendClient::Connect([this] { return std::make_unique<server::LocalLink>(test.server); });
		Wait(PlayFabLogin::Login());
	}

	// The server's time goes along with the world's, so that limits and delays on both sides see
	// the same seconds pass.
	void Step(double seconds) {
		world.Step(seconds);
		test.now += std::chrono::milliseconds(static_cast<int>(seconds * 1000));
	}
	template <class T>
	engine::Task<T> Wait(engine::Task<T> task, int frames = 100) {
		while (!task.IsDone() && frames-- > 0) Step(0.02);
		return task;
	}
	int Energy() { return Wait(PlayFabBridge::AsyncPlayFabMethod(GetUserInventory{})).Result().currencies.at("EN"); }
	// Turns the two callbacks into one task: true for an answer, false for a failure, so that a
	// failed call doesn't throw in the test.
	engine::Task<bool> AddEnergy() {
		engine::TaskSource<bool> done;
		CloudFunctionsHandler::AddEnergy([done](const auto&) { done.Succeed(true); },
										 [done](const std::string&, int) { done.Succeed(false); });
		return done.GetTask();
	}

	TestFolder folder;
	TestServer test;
	engine::World world;
};

// A lost answer means the deed was done and must not be repeated: 35 becomes 85 and not 135. A
// lost request means it wasn't and has to be sent again: 85 becomes 135.
TEST_F(BackendCalls, GoThroughOnceThoughTheLineDrops) {
	EXPECT_EQ(Energy(), 35);
	test.server.trouble.lostAnswers = 1;
	EXPECT_TRUE(Wait(AddEnergy()).Result());
	EXPECT_EQ(Energy(), 85);
	test.server.trouble.lostRequests = 1;
	EXPECT_TRUE(Wait(AddEnergy()).Result());
	EXPECT_EQ(Energy(), 135);
}

TEST_F(BackendCalls, SignInAgainWhenTheBackendHasForgottenThePlayer) {
	const std::string player = PlayFabLogin::LoggedInPlayer->PlayFabId;
	test.server.GetDatabase().Do("DELETE FROM sessions");
	// Two at once, so that both find the session gone. One signing in anew must serve both without
	// either being counted twice.
	const auto first = AddEnergy();
	const auto second = AddEnergy();
	EXPECT_TRUE(Wait(first).Result());
	EXPECT_TRUE(Wait(second).Result());
	EXPECT_EQ(Energy(), 135);
	EXPECT_EQ(PlayFabLogin::LoggedInPlayer->PlayFabId, player);
	const auto third = AddEnergy();
	// The session goes again before every frame, so the call may be refused several times before
	// it gets through.
	for (int i = 0; i < 10; ++i) {
		test.server.GetDatabase().Do("DELETE FROM sessions");
		Step(0.02);
	}
	EXPECT_TRUE(Wait(third).Result());
	EXPECT_EQ(Energy(), 185);

	// An account that is gone isn't begun anew behind the player's back.
	test.server.GetDatabase().Do("DELETE FROM accounts");
	// With the account gone as well, signing in can't help: the call fails and Forgotten is told
	// once.
	test.server.GetDatabase().Do("DELETE FROM sessions");
	int told = 0;
	engine::Referable listener;
	BackendClient::Get().Forgotten.Add(&listener, [&] { ++told; });
	EXPECT_FALSE(Wait(AddEnergy()).Succeeded());
	EXPECT_EQ(told, 1);
}

TEST_F(BackendCalls, ThatChangeTheAccountWaitForALineAndQuestionsDont) {
	using Delay = BackendClient::Delay;
	test.server.trouble.unreachable = true;
	Step(0.02);
	const auto add = AddEnergy();
	const auto question = PlayFabBridge::AsyncPlayFabMethod(GetUserInventory{});
	Step(1);
	EXPECT_EQ(BackendClient::Get().WhyUnsettled(), Delay::None) << "nobody asks why so soon";
	// Ten minutes without a line: the question has failed by then, since it can simply be asked
	// again, while the change is still kept.
	for (int i = 0; i < 600; ++i) Step(1);
	EXPECT_TRUE(question.Failed());
	EXPECT_FALSE(add.IsDone());
	EXPECT_EQ(BackendClient::Get().WhyUnsettled(), Delay::Line);
	test.server.trouble.unreachable = false;
	Step(2);
	EXPECT_TRUE(Wait(add).Result());
	EXPECT_EQ(BackendClient::Get().WhyUnsettled(), Delay::None);
	EXPECT_EQ(Energy(), 85);
}

// Or the balance would hold what the deed's answer is still to bring.
TEST_F(BackendCalls, AreSettledBeforeAQuestionIsAnsweredAgain) {
	for (const bool isForgotten : {false, true}) {
		SCOPED_TRACE(isForgotten);
		bool wasSettled = false;
		engine::Task<bool> add;
		// The lambda has a name because the coroutine reaches its captures through it; a temporary
		// one would be gone when the coroutine goes on after co_await.
		const auto ask = [&]() -> engine::Task<bool> {
			co_await PlayFabBridge::AsyncPlayFabMethod(GetUserInventory{});
			co_return wasSettled = add.IsDone();
		};
		const auto question = ask();
		add = AddEnergy();
		// The nine seconds hold the answers back, so that the line breaks after the server has
		// done the work and before the client hears of it.
		test.server.trouble.delay = std::chrono::seconds(9);
		for (int i = 0; i < 10; ++i) Step(0.02);
		test.server.trouble.unreachable = true;  // both are done, and nobody has heard of it
		Step(0.02);
		test.server.trouble = {};
		if (isForgotten) test.server.GetDatabase().Do("DELETE FROM sessions");
		// 500 frames are ten seconds. The question was asked first, yet its answer may come only
		// when the change is settled.
		EXPECT_TRUE(Wait(question, 500).Result());
		EXPECT_TRUE(wasSettled);
	}
	EXPECT_EQ(Energy(), 35 + 2 * 50);
}

// Others played on all night. Of what was on its way when the line was lost nobody can say any more whether it was
// done; what never left is as good as new.
TEST_F(BackendCalls, CountHoweverLongTheyWaitedForALine) {
	Guest other(test, "other");
	int picture = 0;
	// A new number each time, so that every call really changes something.
	const auto plays = [&] { other.Ask(rules::protocol::UpdateAvatarUrl{std::to_string(++picture)}); };
	test.server.trouble.lostAnswers = 1;
	const auto onItsWay = AddEnergy();
	while (BackendClient::Get().IsOpen()) Step(0.02);
	plays();
	const auto withoutLine = AddEnergy();
	test.now += std::chrono::hours(12);
	engine::Clock::SetUtc(test.now);
	for (int i = 0; i < 1000; ++i) plays();
	for (int i = 0; i < 4; ++i) Step(1);
	EXPECT_TRUE(Wait(withoutLine).Result());
	// It reports failure although the 50 have arrived: the balance below counts both calls. False
	// here means that the outcome isn't known, not that nothing happened.
	EXPECT_FALSE(Wait(onItsWay).Result());
	EXPECT_EQ(Energy(), 35 + 2 * 50);
}

// Its session is gone with a backend that went back to a copy, and then the line, too.
TEST_F(BackendCalls, AreSettledThoughTheSignInIsLostAsWell) {
	test.server.GetDatabase().Do("DELETE FROM sessions");
	const auto add = AddEnergy();
	Step(0.02);
	Step(0.02);
	// The line stays away for a minute, and still the change is neither given up nor counted
	// twice: 35 + 50 = 85.
	test.server.trouble.unreachable = true;
	for (int i = 0; i < 60; ++i) Step(1);
	EXPECT_FALSE(add.IsDone());
	test.server.trouble.unreachable = false;
	Step(2);
	EXPECT_TRUE(Wait(add, 500).Result());
	EXPECT_EQ(Energy(), 85);
}

TEST_F(BackendCalls, AreKeptWhileTheDiskIsFull) {
	server::Database& disk = test.server.GetDatabase();
	// SQLite doesn't go below the pages in use, so this stops the file from growing, while free
	// space within its pages can still be filled.
	disk.Do("PRAGMA max_page_count = 1");
	int added = 0;
	engine::Task<bool> add;
	// It has some room left.
	while (BackendClient::Get().WhyUnsettled() == BackendClient::Delay::None && ++added < 10000)
		add = Wait(AddEnergy(), 5);
	const auto later = AddEnergy();
	++added;
	for (int i = 0; i < 30; ++i) Step(1);
	// Three more hours must not make the client drop them either.
	engine::Clock::SetUtc(engine::Clock::UtcNow() + std::chrono::hours(3));
	for (int i = 0; i < 30; ++i) Step(1);
	EXPECT_FALSE(add.IsDone() || later.IsDone());
	EXPECT_EQ(BackendClient::Get().WhyUnsettled(), BackendClient::Delay::Storage);
	disk.Do("PRAGMA max_page_count = 1000000");
	for (int i = 0; i < 4; ++i) Step(1);
	EXPECT_TRUE(Wait(add).Result());
	EXPECT_TRUE(Wait(later).Result());
	// With three calls in the loop and the later one, added is 4 and the balance 35 + 200 = 235.
	EXPECT_EQ(Energy(), 35 + 50 * added);
}

// Somebody mends it, and what the player did isn't lost.
TEST_F(BackendCalls, AreTriedAgainWhenTheBackendMakesAMistake) {
	engine::Log::Recorder log;
	server::Database& records = test.server.GetDatabase();
	// A record that the call below fails on for as long as it lies there. Deleting it is the
	// mending, after which the same call goes through without being made again.
	records.Do("INSERT OR REPLACE INTO data VALUES(1, 1, 'StudioData', '{\"lastTimeWithdraw\": \"once\"}', 0)");
	const auto claim = CloudFunctionsHandler::WithdrawGeneration();
	for (int i = 0; i < 10; ++i) Step(1);
	EXPECT_FALSE(claim.IsDone());
	EXPECT_TRUE(log.Has("WithdrawGeneration")) << "whoever keeps the server must hear of it";
	records.Do("DELETE FROM data WHERE key = 'StudioData'");
	for (int i = 0; i < 4; ++i) Step(1);
	EXPECT_TRUE(claim.Succeeded());
}

TEST_F(BackendCalls, TellRefusalsFromSilence) {
	test.server.trouble.refusals = 1;
	const auto refused = Wait(CloudFunctionsHandler::DeductSkippits());
	EXPECT_THROW(refused.Result(), PlayFabException);

	// An answer that says no is still an answer: it doesn't throw, and Succeeded tells it from a
	// good one.
	const auto none = Wait(CloudFunctionsHandler::DeductSkippits()).Result();  // the player has no skip-it
	EXPECT_FALSE(CloudFunctionsHandler::Succeeded(none));
	EXPECT_TRUE(CloudFunctionsHandler::Succeeded(Wait(CloudFunctionsHandler::GetPlayerData()).Result()));

	// Longer than the client waits: after 29 seconds the call is open, after 31 it has ended with
	// a TimeoutError.
	test.server.trouble.delay = std::chrono::minutes(1);
	const auto slow = CloudFunctionsHandler::GetPlayerData();
	for (int i = 0; i < 29; ++i) Step(1);
	EXPECT_FALSE(slow.IsDone());
	Step(1);
	Step(1);
	ASSERT_TRUE(slow.IsDone());
	EXPECT_THROW(slow.Result(), TimeoutError);
}

// A server that many share gathers them.
TEST_F(BackendCalls, ShareTheLineWithWhatIsSaidInRooms) {
	// Only looks on; the link belongs to whoever receives it from the function below.
	server::LocalLink* line = nullptr;
	BackendClient::Connect([&] {
		auto link = std::make_unique<server::LocalLink>(test.server);
		line = link.get();
		return link;
	});
	engine::Referable listener;
	std::string heard;
	BackendClient::Get().Relayed.Add(&listener, [&](const std::string& text) { heard += text + "|"; });
	// Two messages in one text, one a line. Each is handed on by itself and without its "<".
	line->received("<r1 2 hello\n<r1 3 you, too");
	EXPECT_EQ(heard, "r1 2 hello|r1 3 you, too|");
}

// Unlike a lost line this is nothing to wait out, so the call must fail instead of staying open.
TEST_F(BackendCalls, NeedASignedInPlayer) {
	PlayFabLogin::Logout();
	EXPECT_THROW(Wait(CloudFunctionsHandler::GetPlayerData()).Result(), std::logic_error);
}

}  // namespace
