#include "game/account/line/BackendClient.h"

#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/core/Statics.h"
#include "rules/PlayerResults.h"
#include "rules/Results.h"
#include "tests/TestFolder.h"
#include "tests/server/Guest.h"

using namespace game;
using rules::protocol::GetUserInventory;

namespace {

// A signed-in player and the server in one program.
class BackendCalls : public testing::Test {
protected:
	BackendCalls() : test({}, true) {
		Statics::NewGame();
		BackendClient::Connect([this] { return std::make_unique<server::LocalLink>(test.server); });
		Wait(PlayFabLogin::Login());
	}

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
	const auto first = AddEnergy();
	const auto second = AddEnergy();
	EXPECT_TRUE(Wait(first).Result());
	EXPECT_TRUE(Wait(second).Result());
	EXPECT_EQ(Energy(), 135);
	EXPECT_EQ(PlayFabLogin::LoggedInPlayer->PlayFabId, player);

	// An account that is gone isn't begun anew behind the player's back.
	test.server.GetDatabase().Do("DELETE FROM accounts");
	test.server.GetDatabase().Do("DELETE FROM sessions");
	EXPECT_FALSE(Wait(AddEnergy()).Result());
}

TEST_F(BackendCalls, FailWhenNobodyCanBeReachedAndAreNotMadeLater) {
	test.server.trouble.unreachable = true;
	Step(0.02);
	const auto add = Wait(AddEnergy(), 1000);
	ASSERT_TRUE(add.IsDone());
	EXPECT_FALSE(add.Result());
	test.server.trouble.unreachable = false;
	Step(2);
	EXPECT_EQ(Energy(), 35);
}

TEST_F(BackendCalls, TellRefusalsFromSilence) {
	test.server.trouble.refusals = 1;
	const auto refused = Wait(CloudFunctionsHandler::DeductSkippits());
	EXPECT_THROW(refused.Result(), PlayFabException);

	const auto none = Wait(CloudFunctionsHandler::DeductSkippits()).Result();  // the player has no skip-it
	EXPECT_FALSE(CloudFunctionsHandler::Succeeded(none));
	EXPECT_TRUE(CloudFunctionsHandler::Succeeded(Wait(CloudFunctionsHandler::GetPlayerData()).Result()));

	test.server.trouble.delay = std::chrono::minutes(1);
	const auto slow = CloudFunctionsHandler::DeductSkippits();
	for (int i = 0; i < 29; ++i) Step(1);
	EXPECT_FALSE(slow.IsDone());
	Step(1);
	Step(1);
	ASSERT_TRUE(slow.IsDone());
	EXPECT_THROW(slow.Result(), TimeoutError);
}

TEST_F(BackendCalls, NeedASignedInPlayer) {
	PlayFabLogin::Logout();
	EXPECT_THROW(Wait(CloudFunctionsHandler::GetPlayerData()).Result(), std::logic_error);
}

}  // namespace
