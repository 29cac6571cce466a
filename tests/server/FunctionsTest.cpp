/*
 * Calls the server's game functions by name as a signed-in guest, then checks both the typed reply
 * and what is left behind in balances, inventory and stored editor data. Each test builds its own
 * TestServer and Guest, so expected numbers start from a new account, for example 35 energy.
 * Within a test the order of calls matters, because each step builds on the account state left by
 * the earlier ones. Tests let time pass by adding to test.now instead of waiting, which keeps
 * recharge and expiry results exact.
 */
#include "rules/MissionResults.h"
#include "rules/PlayerResults.h"
#include "tests/server/Guest.h"

using namespace rules;
using rules::protocol::ErrorCode;

namespace {

// The same request shape serves both taking a mission and claiming its reward, so a test can pair
// the two calls by passing the same difficulty.
MissionRequestsBase Mission(MissionDifficulty difficulty, bool twice = false) {
	MissionRequestsBase request;
	request.missionDifficulty = difficulty;
	request.isDoubleRewards = twice;
	return request;
}

TEST(MissionEnergy, IsChargedUntilItRunsOutAndComesBack) {
	TestServer test;
	Guest guest(test, "device");
	// A new account holds 35 energy and a hard mission costs 10, which leaves 25, 15 and then 5.
	for (int left : {25, 15, 5}) {
		const auto accepted = guest.Run<MissionAcceptedResultBase>("MissionAccepted", Mission(MissionDifficulty::Hard));
		EXPECT_EQ(accepted.ResponseCode, 200);
		EXPECT_EQ(accepted.EnergyAmount, 10);
		EXPECT_EQ(accepted.TotalEnergy, left);
	}
	// The 5 left is less than the cost of 10, so nothing may be charged and the total has to stay
	// at 5.
	const auto refused = guest.Run<MissionAcceptedResultBase>("MissionAccepted", Mission(MissionDifficulty::Hard));
	EXPECT_EQ(refused.ResponseCode, 400);
	EXPECT_EQ(refused.EnergyAmount, 0) << "the game takes this off even after a refusal";
	EXPECT_EQ(refused.TotalEnergy, 5);

	// One point comes back every 360 seconds. The 780 seconds added here give two whole points, 5
	// + 2 = 7, and put 60 seconds towards the third, so 360 - 60 = 300 remain.
	test.now += std::chrono::seconds(360 * 2 + 60);
	const auto info = guest.Ask(protocol::GetPlayerInfo{});
	EXPECT_EQ(info.currencies.at("EN"), 7);
	EXPECT_EQ(info.rechargeTimes.at("EN").SecondsToRecharge, 300);
}

TEST(MissionRewards, BringExperienceAtOnceAndTheRestAsAClip) {
	TestServer test;
	Guest guest(test, "device");
	const auto reward = guest.Run<MissionResultBase>("HandleMissionRewards", Mission(MissionDifficulty::Hard, true));
	EXPECT_EQ(reward.ResponseCode, 200);
	EXPECT_EQ(reward.XpAmount, 200);
	EXPECT_EQ(reward.MoneyAmount, 1000);
	// Followers are checked as a range because the amount isn't fixed; the clip check below
	// therefore compares with the reply and not with a constant.
	EXPECT_GE(reward.FollowersAmount, 1600);
	EXPECT_LE(reward.FollowersAmount, 2000);
	EXPECT_EQ(reward.PlayerLevel, 5);
	EXPECT_EQ(reward.XpToNextLevel, 388);

	const auto balances = guest.Balances();
	EXPECT_EQ(balances.at("XP"), 200);
	EXPECT_EQ(balances.at("MN"), 0) << "paid when the video is out";
	const auto editor = Stored<VideoEditorData>(guest, "VideoEditor");
	// Stops the test here if there is no clip, since the next line indexes the first one.
	ASSERT_EQ(editor.clips.size(), 1u);
	EXPECT_EQ(editor.clips[0].rewards, (VideoEditRewards{reward.MoneyAmount, reward.FollowersAmount}));

	// With the clip from the hard mission this makes nine rewards, yet only six clips may stay
	// stored.
	for (int i = 0; i < 8; ++i) guest.Run<MissionResultBase>("HandleMissionRewards", Mission(MissionDifficulty::Easy));
	EXPECT_EQ(Stored<VideoEditorData>(guest, "VideoEditor").clips.size(), 6u) << "as many as the game keeps";
}

// Whoever takes a mission with a booster is paid with it, but for this one mission only.
TEST(MissionRewards, AreAsPromisedOnceWhenABoosterHasEnded) {
	TestServer test;
	Guest guest(test, "device");
	const auto earn = [&](MissionDifficulty difficulty) {
		return guest.Run<MissionResultBase>("HandleMissionRewards", Mission(difficulty)).MoneyAmount;
	};
	// Leaves the guest with an easy mission taken under a booster that has since run out: it sets
	// GE to exactly the price of 15, buys the booster, accepts the mission and moves the clock on
	// by a day. Acceptance must come before the clock moves, or there would be no boosted promise
	// to test.
	const auto takeBoosted = [&] {
		test.server.GetDatabase().Do("UPDATE accounts SET GE = 15");
		guest.Ask(protocol::PurchaseItem{"VTE_CatalogV1", "booster_low", "GE", 15, "VTE_Boosters_Store"});
		guest.Run<MissionAcceptedResultBase>("MissionAccepted", Mission(MissionDifficulty::Easy));
		test.now += std::chrono::hours(24);
	};
	takeBoosted();
	EXPECT_GT(earn(MissionDifficulty::Easy), 100);
	// The plain easy reward is 100, so the second claim shows that the first one used up the
	// promise.
	EXPECT_EQ(earn(MissionDifficulty::Easy), 100);
	takeBoosted();
	EXPECT_EQ(earn(MissionDifficulty::Meduim), 300) << "promised for another one";
	takeBoosted();
	// Accepting again after the booster has ended replaces the boosted promise with an ordinary
	// one.
	guest.Run<MissionAcceptedResultBase>("MissionAccepted", Mission(MissionDifficulty::Easy));
	EXPECT_EQ(earn(MissionDifficulty::Easy), 100) << "given up for a new one";
}

TEST(LevelUps, PayTheAwardOfTheLevelReached) {
	TestServer test;
	Guest guest(test, "device");
	guest.Run<MissionResultBase>("HandleMissionRewards", Mission(MissionDifficulty::Hard));
	// Checked between the two rewards so that the 15 GE below can only come from the second one,
	// which brings the account to level 5.
	EXPECT_EQ(guest.Balances().at("GE"), 0);
	guest.Run<MissionResultBase>("HandleMissionRewards", Mission(MissionDifficulty::Hard));
	EXPECT_EQ(guest.Balances().at("GE"), 15) << "level 5";
}

TEST(EnergyGifts, CostASkipItOrComeOnceADay) {
	TestServer test;
	Guest guest(test, "device");
	EXPECT_EQ(guest.Run<ResultBase>("GrantEnergyAd", Claim(ClaimType::SkipIts)).responseCode, 402);
	EXPECT_EQ(guest.Run<ResultBase>("DeductSkippits", RequestsBase{}).responseCode, 402);
	// The same function that answered 402 for a skip succeeds for a watched ad. Together with the
	// store gift it adds 20, taking energy from 35 to 55.
	EXPECT_EQ(guest.Run<ResultBase>("GrantEnergyAd", Claim(ClaimType::WatchAd)).responseCode, 200);
	EXPECT_EQ(guest.Run<ResultBase>("GrantStoreEnergy", RequestsBase{}).responseCode, 200);
	EXPECT_NE(guest.Run<ResultBase>("GrantStoreEnergy", RequestsBase{}).responseCode, 200);
	EXPECT_EQ(guest.Balances().at("EN"), 55);
	// Thirteen hours are enough here for the next store gift, so a full 24 hours since the last
	// one must not be required.
	test.now += std::chrono::hours(13);
	EXPECT_EQ(guest.Run<ResultBase>("GrantStoreEnergy", RequestsBase{}).responseCode, 200);
}

TEST(ConsoleEnergy, IsForDevelopers) {
	TestServer test;
	Guest guest(test, "device");
	EXPECT_EQ(guest.Refused(protocol::ExecuteFunction{"AddEnergy", {}}), ErrorCode::Refused);
	// The starting amount is unchanged, so the refused call added nothing.
	EXPECT_EQ(guest.Balances().at("EN"), 35);
}

TEST(NewcomersItems, AreWholeAndOnlyForNewcomers) {
	TestServer test;
	Guest guest(test, "device");
	GrantFullItemShardsRequest request;
	// Hoodie is listed twice and the whole request is sent twice, yet the totals must stay at one
	// full set for each item: 3 and 6.
	request.itemsId = {"Hoodie", "Beret", "Hoodie"};
	EXPECT_EQ(guest.Run<ResultBase>("GrantItemShards", request).responseCode, 200);
	EXPECT_EQ(guest.Run<ResultBase>("GrantItemShards", request).responseCode, 200);
	std::map<std::string, int> shards;
	// Sums by item id, so the check holds even if the shards of one item are spread over several
	// inventory entries.
	for (const auto& item : guest.Ask(protocol::GetUserInventory{}).inventory)
		shards[item.ItemId] += item.RemainingUses.value_or(0);
	EXPECT_EQ(shards, (std::map<std::string, int>{{"Hoodie", 3}, {"Beret", 6}}));

	// An item not granted before, so the refusal below isn't about a repeat but follows from
	// finishing the onboarding.
	request.itemsId = {"Beanie"};
	guest.Run<ResultBase>("OnPlayerFinishedOnBoarding", RequestsBase{});
	EXPECT_NE(guest.Run<ResultBase>("GrantItemShards", request).responseCode, 200);
}

TEST(NewcomersClips, AreThreeAsOftenAsTheStageIsPlayedAgain) {
	TestServer test;
	Guest guest(test, "device");
	for (int start = 0; start < 3; ++start) {
		guest.LogIn("device");
		EXPECT_EQ(guest.Run<VideoEditorInitialClipsResult>("CreateVideoEditorData", RequestsBase{}).missions.size(),
				  3u);
	}
	// Three rounds of three would make nine clips if they piled up; each new start has to leave
	// just three.
	EXPECT_EQ(Stored<VideoEditorData>(guest, "VideoEditor").clips.size(), 3u);
}

TEST(Profiles, ShowWhatOthersMaySee) {
	TestServer test;
	Guest nora(test, "device");
	Guest sami(test, "device-2");
	// The name is taken from the reply, so the profile is compared with what the server settled on
	// and not with the text sent.
	const std::string name = nora.Ask(protocol::UpdateDisplayName{"Nora"}).displayName;
	// Stores one value that others may see and one that they may not; the profile read by the
	// second guest must hold PlayerTitle alone.
	nora.Ask(protocol::UpdateUserData{{{"PlayerTitle", "-1"}, {"OnBoarding", "16"}}});
	const std::string code = nora.Run<PlayerTitleResult>("PlayStreamEnsureShortCode", RequestsBase{}).playerId;
	EXPECT_EQ(nora.Run<PlayerTitleResult>("PlayStreamEnsureShortCode", RequestsBase{}).playerId, code);

	PlayerPlayFabIdRequest request;
	request.playerPlayFabId = sami.Ask(protocol::FindPlayerByShortCode{code}).playFabId;
	EXPECT_EQ(request.playerPlayFabId, nora.account.playFabId);
	const auto profile = sami.Run<PlayerMiniProfileResult>("GetPlayerProfileInfo", request);
	EXPECT_EQ(profile.ResponseCode, 200);
	EXPECT_EQ(profile.PlayerName, name);
	EXPECT_EQ(profile.ShortCode, code);
	EXPECT_EQ(profile.CustomData, (std::map<std::string, std::string>{{"PlayerTitle", "-1"}}));
	request.playerPlayFabId = "nobody";
	EXPECT_NE(sami.Run<PlayerMiniProfileResult>("GetPlayerProfileInfo", request).ResponseCode, 200);
}

TEST(DeletedAccounts, LeaveNothingAndCanBeDeletedTwice) {
	TestServer test;
	Guest guest(test, "device");
	// Copied now because logging in again below changes the guest's account.
	const std::string id = guest.account.playFabId;
	const engine::Json request{{"functionName", "DeleteAccount"}};
	const auto answer = guest.Send("ExecuteFunction", request, "end");
	// Without this, two empty results would count as equal in the next check.
	ASSERT_TRUE(answer.result);
	// The repeat carries the same last argument and gets the same answer, although the account is
	// already gone; other requests are then refused as not signed in.
	EXPECT_EQ(guest.Send("ExecuteFunction", request, "end").result, answer.result) << "when the answer got lost";
	EXPECT_EQ(guest.Refused(protocol::GetUserInventory{}), ErrorCode::NotSignedIn);
	guest.LogIn("device");
	EXPECT_TRUE(guest.account.newlyCreated);
	EXPECT_NE(guest.account.playFabId, id);
}

TEST(UnknownFunctions, AreRefused) {
	TestServer test;
	Guest guest(test, "device");
	EXPECT_EQ(guest.Refused(protocol::ExecuteFunction{"MakeMeRich", {}}), ErrorCode::NotFound);
}

}  // namespace
