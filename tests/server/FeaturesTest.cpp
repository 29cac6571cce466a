/*
 * Goes through the game's features one by one on a server whose clock the tests move by hand, so
 * that hours, days and seasons pass at once. A test signs in one or more guests, calls functions
 * by name with typed requests, and compares the results with the balances and stored data. Where a
 * state would take long to reach, it is written straight into the database. The steps within a
 * test build on each other, since money, counters and time carry over from one check to the next.
 */
#include "engine/net/Base64.h"
#include "engine/render/Image.h"
#include "rules/DailyResults.h"
#include "rules/Fans.h"
#include "rules/Messages.h"
#include "rules/MissionResults.h"
#include "rules/PlayerResults.h"
#include "rules/StoreResults.h"
#include "rules/StudioResults.h"
#include "rules/Tables.h"
#include "rules/VideoRewards.h"
#include "server/Stars.h"
#include "tests/server/Guest.h"

using namespace rules;
using namespace std::chrono_literals;

namespace {

// Orders without a WHERE hit every account in the database, which suits tests with a single guest.
void Set(TestServer& test, const char* what) {
	test.server.GetDatabase().Do(what);
}

RequestsBase Nothing() {
	return {};
}

TEST(Videos, PayTheirClipsByTheStars) {
	TestServer test;
	Guest guest(test, "device");
	MissionRequestsBase mission;
	mission.missionDifficulty = MissionDifficulty::Hard;
	std::vector<int> money;
	// Four clips come of these four missions. Their money is kept because the later payments are
	// worked out from it.
	for (int i = 0; i < 4; ++i)
		money.push_back(guest.Run<MissionResultBase>("HandleMissionRewards", mission).MoneyAmount);

	VideoEditorRollRequest roll;
	roll.clipsIdsLockedList = {2, 0, 1};
	const auto rolled = guest.Run<VideoEditorRollResult>("VideoEditorRoll", roll);
	ASSERT_EQ(rolled.editData.size(), 3u);
	EXPECT_EQ(Stored<VideoEditorData>(guest, "VideoEditor").freeRolls, 1);

	VideoEditorReleaseRequest release;
	release.clipsToRelease = {0, 1, 2};
	// The server draws the edits, so the stars can't be fixed beforehand. They are computed from
	// the edits in the answer, and the payment must agree with them.
	const int stars = VideoPoints::Stars(10 + VideoPoints::OfEdits(rolled.editData));
	const auto released = guest.Run<VideoEditorReleaseResult>("VideoEditorRelease", release);
	EXPECT_EQ(released.ResponseCode, 200);
	EXPECT_EQ(released.videoEditRewards.money,
			  RewardCalculator::CalculateRewards(money[0] + money[1] + money[2], 0, stars).money);
	EXPECT_EQ(guest.Balances().at("MN"), released.videoEditRewards.money);
	// Three of four clips are released, and the one that is left moves to index 0, where the next
	// release finds it.
	EXPECT_EQ(Stored<VideoEditorData>(guest, "VideoEditor").clips.size(), 1u);
	EXPECT_FALSE(Stored<VideoEditorData>(guest, "VideoEditor").savedData) << "its clips are gone";

	// The last clip alone, without edits, doubled by an advertisement.
	release.clipsToRelease = {0};
	release.claimType = 1;
	EXPECT_EQ(guest.Run<VideoEditorReleaseResult>("VideoEditorRelease", release).MoneyAmount, 2 * money[3]);
	// No clip is left by now. An empty list, an index past the end and a negative index must each
	// be refused.
	for (const auto& clips : {std::vector<int>{}, {0}, {-1}}) {
		release.clipsToRelease = clips;
		EXPECT_NE(guest.Refused(protocol::ExecuteFunction{"VideoEditorRelease", engine::ToJson(release)}),
				  protocol::ErrorCode{});
	}
}

TEST(Studios, GrowForMoneyAndEarnMeanwhile) {
	TestServer test;
	Guest guest(test, "device");
	// The time passes before the first editor is hired, and what is earned is still counted from
	// the sign-in: 3 a minute for two minutes gives 6.
	test.now += 2min;
	EXPECT_EQ(guest.Run<EditorHireResult>("BuyEditor", Nothing()).responseCode, 200) << "the first one is free";
	EXPECT_EQ(guest.Run<IdleGenResult>("WithdrawGeneration", Nothing()).amount, 6) << "earned since the first sign-in";
	// A studio that hasn't been upgraded has room for one editor, so the second is refused.
	EXPECT_EQ(guest.Run<EditorHireResult>("BuyEditor", Nothing()).message, "CapReached");
	EXPECT_EQ(guest.Run<StudioUpgradeResult>("UpgradeStudio", Nothing()).studioLevel, 1);
	// Studio and team have to grow in turn: the second studio level is refused with 403 until the
	// team has its first. After that money is all that's missing.
	EXPECT_EQ(guest.Run<StudioUpgradeResult>("UpgradeStudio", Nothing()).responseCode, 403) << "needs a team";
	EXPECT_EQ(guest.Run<TeamUpgradeResult>("UpgradeTeam", Nothing()).teamLevel, 1);
	EXPECT_EQ(guest.Run<StudioUpgradeResult>("UpgradeStudio", Nothing()).message, "NoMoney");
	Set(test, "UPDATE accounts SET MN = 1000");
	EXPECT_EQ(guest.Run<StudioUpgradeResult>("UpgradeStudio", Nothing()).studioLevel, 2);
	EXPECT_EQ(guest.Run<TeamUpgradeResult>("UpgradeTeam", Nothing()).teamLevel, 2);
	// Of 1000, the two upgrades take 400 and 200 and the team brings 200 back, which leaves 600.
	EXPECT_EQ(guest.Balances().at("MN"), 1000 - 400 - 200 + 200) << "the team brings some back";

	// This empties what has gathered so far, so that the next withdrawal holds just the ten
	// minutes that follow: 30 at 3 a minute.
	guest.Run<IdleGenResult>("WithdrawGeneration", Nothing());
	test.now += 10min;
	EXPECT_EQ(guest.Run<IdleGenResult>("WithdrawGeneration", Nothing()).amount, 30);
	// Nothing has gathered in no time, so withdrawing twice at once doesn't pay twice.
	EXPECT_EQ(guest.Run<IdleGenResult>("WithdrawGeneration", Nothing()).amount, 0);
	EXPECT_EQ(guest.Run<IdleGenResult>("WithdrawGenerationSuper", Claim(ClaimType::WatchAd)).amount, 600);
	// The large withdrawal is limited by time and not by what has gathered; a day later it is
	// granted again.
	EXPECT_NE(guest.Run<IdleGenResult>("WithdrawGenerationSuper", Claim(ClaimType::WatchAd)).responseCode, 200);
	test.now += 24h;
	EXPECT_EQ(guest.Run<IdleGenResult>("WithdrawGenerationSuper", Claim(ClaimType::WatchAd)).responseCode, 200);
}

TEST(LootBoxes, ArePaidAndTurnWhatIsTooMuchIntoRecycleShards) {
	TestServer test;
	Guest guest(test, "device");
	LootBoxRollRequest request;
	request.lootBoxType = Tier::Legendary;
	// Without gems the answer is 402, and without a box in the inventory it is 404.
	EXPECT_EQ(guest.Run<LootBoxRollResult>("RollGemsLootBox", request).responseCode, 402);
	EXPECT_EQ(guest.Run<LootBoxRollResult>("RollInventoryLootBox", request).responseCode, 404);
	// This pays for exactly the hundred boxes opened below, at 100 gems each, and the balance has
	// to end at 0.
	Set(test, "UPDATE accounts SET GE = 10000");
	std::map<std::string, int> won;
	for (int i = 0; i < 100; ++i) {
		const auto roll = guest.Run<LootBoxRollResult>("RollGemsLootBox", request);
		ASSERT_TRUE(roll.lootboxReward);
		std::set<std::string> inThisBox;
		for (const auto& [tier, items] : roll.lootboxReward->items) {
			for (const auto& item : items) {
				// insert says false in `second` if the id was there already, so a repetition
				// within one box is noticed. The set is new for every box, since different boxes
				// may hold the same item.
				EXPECT_TRUE(inThisBox.insert(item.id).second) << item.id << " twice in a box";
				won[item.id] += item.shards;
			}
		}
	}
	EXPECT_TRUE(won.contains("Crown")) << "legendary clothes can be found, not only emotes";
	EXPECT_EQ(guest.Balances().at("GE"), 0);
	// What the player now holds is taken off what was won. The rest didn't fit and must have
	// become recycle shards: of 70 won and 50 held, 20 would remain.
	for (const auto& item : guest.Ask(protocol::GetUserInventory{}).inventory)
		won[item.ItemId] -= item.RemainingUses.value();
	int surplus = 0;
	for (const auto& [id, shards] : won) surplus += shards;
	// Without a surplus the comparison below would hold for nothing, so there has to be one.
	EXPECT_GT(surplus, 0);
	EXPECT_EQ(guest.Balances().at("RS"), surplus);

	// One shard below the price is refused, and the exact price is enough.
	Set(test, "UPDATE accounts SET RS = 499");
	EXPECT_EQ(guest.Run<LootBoxRollResult>("RollRecycleLootBox", request).responseCode, 402);
	Set(test, "UPDATE accounts SET RS = 500");
	EXPECT_EQ(guest.Run<LootBoxRollResult>("RollRecycleLootBox", request).responseCode, 200);
}

TEST(Packs, ArePaidOutWithThePurchase) {
	TestServer test;
	Guest guest(test, "device");
	Set(test, "UPDATE accounts SET GE = 100");
	StoreRequestBase checkout;
	checkout.StoreItemId = "money_small";
	// Checking out tells what the pack is worth but pays nothing by itself.
	EXPECT_EQ(guest.Run<StoreItemResult>("CheckoutItem", checkout).value, 1000);
	EXPECT_EQ(guest.Balances().at("MN"), 0) << "nothing was bought";
	const protocol::PurchaseItem order{"VTE_CatalogV1", "money_small", "GE", 20, "VTE_MN_Store"};
	EXPECT_EQ(guest.Ask(order).Items.at(0).ItemId, "money_small");
	EXPECT_EQ(guest.Balances().at("MN"), 1000) << "even if the game never comes to unpack it";
	// The game asks again after the purchase. It gets the same answer, and the balance shows that
	// the pack isn't paid twice.
	EXPECT_EQ(guest.Run<StoreItemResult>("CheckoutItem", checkout).value, 1000);
	EXPECT_EQ(guest.Balances().at("MN"), 1000);
}

TEST(DailyGifts, AreThreeOfDifferentKinds) {
	TestServer test;
	Guest guest(test, "device");
	// The order of the gifts isn't fixed, so their kinds are gathered in a set. Three different
	// kinds are expected, and a repeated one would leave the set too small.
	std::set<std::string> kinds;
	for (int i = 0; i < 3; ++i)
		kinds.insert(guest.Run<DailyGiftResult>("OpenDailyGift", Nothing()).dailyGiftResult.begin()->first);
	EXPECT_EQ(kinds, (std::set<std::string>{"Energy", "Gem", "LootBox"}));
	EXPECT_NE(guest.Run<DailyGiftResult>("OpenDailyGift", Nothing()).responseCode, 200);
	// Twelve hours later gifts can be opened again.
	test.now += 12h;
	EXPECT_EQ(guest.Run<DailyGiftResult>("OpenDailyGift", Nothing()).responseCode, 200);
}

TEST(LoginStreak, GoesOnDayByDayAndBeginsAgainAfterAGap) {
	TestServer test;
	Guest guest(test, "device");
	const auto claim = [&] { return guest.Run<DailyLoginRewardsResult>("ClaimDailyLogin", Claim(ClaimType::Normal)); };
	EXPECT_EQ(claim().dailyLoginData.currentDay, 1);
	EXPECT_EQ(guest.Balances().at("MN"), 1000);
	// A second claim on the same day is refused, so it can't lengthen the streak.
	EXPECT_NE(claim().ResponseCode, 200);
	for (int day = 2; day <= 7; ++day) {
		test.now += 24h;
		EXPECT_EQ(claim().dailyLoginData.currentDay, day);
	}
	EXPECT_EQ(guest.Run<PlayerDataResultBase>("GetPlayerXpData", Nothing()).dailyLoginData->currentDay, 7);
	test.now += 24h;
	// The seventh day ends the streak. On the day after it the state reads 0 until something is
	// claimed, and that claim is day 1 again.
	EXPECT_EQ(guest.Run<PlayerDataResultBase>("GetPlayerXpData", Nothing()).dailyLoginData->currentDay, 0);
	EXPECT_EQ(claim().dailyLoginData.currentDay, 1) << "a new streak";
	test.now += 48h;
	EXPECT_EQ(claim().dailyLoginData.currentDay, 1) << "a day was missed";
	// Three minutes past midnight, two days after the last claim, so the day between is unclaimed.
	// The first claim is still counted for that day and continues the streak as 2, the second is
	// for the new day, and a third is refused.
	test.now = std::chrono::floor<std::chrono::days>(test.now) + 48h + 3min;
	EXPECT_EQ(claim().dailyLoginData.currentDay, 2) << "it was pressed before midnight";
	EXPECT_EQ(claim().dailyLoginData.currentDay, 3) << "that was yesterday's";
	EXPECT_NE(claim().ResponseCode, 200);
}

TEST(Objectives, PayOnceAndOpenTheWeeksChests) {
	TestServer test;
	Guest guest(test, "device");
	// The vector is filled with two of the first objective, and the second place is then
	// overwritten.
	std::vector<DailyObjectiveData> day(2, *test.server.GetTitle().Objective("DO_InterruptSelfie"));
	day[1] = *test.server.GetTitle().Objective("DO_Missions");
	ASSERT_EQ(day[1].objectiveDifficulty, MissionDifficulty::Hard);
	DailyObjectiveInitialRequest create;
	create.dailyObjectives = engine::ToJsonText(day);
	EXPECT_EQ(guest.Run<DailyObjectiveResultBase>("CreateDailyObjectivesEntries", create).ResponseCode, 200);

	DailyObjectiveUpdateRequest state;
	state.dailyObjective = engine::ToJsonText(day[0]);
	// Claiming before the target is reached gives 403. Once it is claimed, trying again gives 409,
	// so the two refusals can be told apart.
	EXPECT_EQ(guest.Run<ClaimDailyObjectiveResult>("ClaimDailyObjective", state).responseCode, 403);
	for (int i = 0; i < 2; ++i) {
		// The progress has to be reported by UpdateDailyObjective before the claim, which is why
		// the state is sent twice.
		day[static_cast<std::size_t>(i)].progress = day[static_cast<std::size_t>(i)].target;
		state.dailyObjective = engine::ToJsonText(day[static_cast<std::size_t>(i)]);
		EXPECT_EQ(guest.Run<ResultBase>("UpdateDailyObjective", state).responseCode, 200);
		EXPECT_EQ(guest.Run<ClaimDailyObjectiveResult>("ClaimDailyObjective", state).responseCode, 200);
		EXPECT_EQ(guest.Run<ClaimDailyObjectiveResult>("ClaimDailyObjective", state).responseCode, 409);
	}
	EXPECT_EQ(guest.Balances().at("MN"), 800);

	WeeklyProgressionClaimRequest chest;
	chest.weeklyProgressionIndex = 1;
	// Two finished objectives don't reach the second chest, while the first opens once and adds
	// 500 to the 800 from the objectives.
	EXPECT_EQ(guest.Run<ResultBase>("ClaimWeeklyProgression", chest).responseCode, 403);
	chest.weeklyProgressionIndex = 0;
	EXPECT_EQ(guest.Run<ResultBase>("ClaimWeeklyProgression", chest).responseCode, 200);
	EXPECT_EQ(guest.Run<ResultBase>("ClaimWeeklyProgression", chest).responseCode, 409);
	EXPECT_EQ(guest.Balances().at("MN"), 1300);

	// Midnight and noon ask for new objectives, until the game has sent them. It is a Sunday; then the week is over.
	test.now += 12h;
	auto data = guest.Run<PlayerDataResultBase>("GetPlayerXpData", Nothing());
	EXPECT_TRUE(data.weeklyProgressionData->forceDailyObjectivesRefresh);
	// Both finished objectives together have brought 40 points, and the midnight before Sunday
	// doesn't touch them.
	EXPECT_EQ(data.weeklyProgressionData->totalWeeklyPoints, 40);
	// Sending the new objectives is what takes the request back. It is midnight, so the next
	// change is at noon, twelve hours away.
	guest.Run<DailyObjectiveResultBase>("UpdateInitialDailyObjectivesEntries", create);
	data = guest.Run<PlayerDataResultBase>("GetPlayerXpData", Nothing());
	EXPECT_FALSE(data.weeklyProgressionData->forceDailyObjectivesRefresh);
	EXPECT_EQ(data.DailyObjectiveSecondsReset, 12 * 3600);
	test.now += 12h;
	data = guest.Run<PlayerDataResultBase>("GetPlayerXpData", Nothing());
	EXPECT_TRUE(data.weeklyProgressionData->forceDailyObjectivesRefresh);
	test.now += 12h;
	data = guest.Run<PlayerDataResultBase>("GetPlayerXpData", Nothing());
	// It is now the midnight after Sunday. Points and opened chests begin anew together, otherwise
	// a chest opened last week would stay shut.
	EXPECT_EQ(data.weeklyProgressionData->totalWeeklyPoints, 0);
	EXPECT_TRUE(data.weeklyProgressionData->claimedLootBoxesIndecies.empty());
}

TEST(Objectives, KeepAReachedChestForWhoeverComesBackAfterTheWeekend) {
	TestServer test;
	Guest guest(test, "device");
	std::vector<DailyObjectiveData> day;
	for (const char* id : {"DO_InterruptSelfie", "DO_Missions"}) {
		day.push_back(*test.server.GetTitle().Objective(id));
		// The objectives are complete from the beginning, so two calls for each are enough to
		// gather the points.
		day.back().progress = day.back().target;
	}
	DailyObjectiveInitialRequest create;
	create.dailyObjectives = engine::ToJsonText(day);
	guest.Run<DailyObjectiveResultBase>("CreateDailyObjectivesEntries", create);
	for (const DailyObjectiveData& objective : day) {
		DailyObjectiveUpdateRequest state;
		state.dailyObjective = engine::ToJsonText(objective);
		guest.Run<ResultBase>("UpdateDailyObjective", state);
		guest.Run<ClaimDailyObjectiveResult>("ClaimDailyObjective", state);
	}
	const auto points = [&] {
		return guest.Run<PlayerDataResultBase>("GetPlayerXpData", Nothing()).weeklyProgressionData->totalWeeklyPoints;
	};
	// A whole week passes, so the week of the objectives is over on whatever day the test begins.
	test.now += 24h * 7;
	EXPECT_EQ(points(), 0) << "they are for one week";
	// The points are gone, but the chest which they had reached can still be opened.
	EXPECT_EQ(guest.Run<ResultBase>("ClaimWeeklyProgression", WeeklyProgressionClaimRequest()).responseCode, 200);
}

// An account as it stood before chests could be owed, on a Sunday, with the first two chests reached.
TEST(WeeksChests, StayOwedAfterTheWeekUntilTheyAreOpened) {
	TestServer test;
	Guest guest(test, "device");
	// Writes the row directly, because the calls of today wouldn't leave such a state. It is the
	// first guest on a new server, so its account has the id 1, and the JSON has no member for
	// owed chests.
	const auto store = [&](const std::string& reset, int points, const char* opened) {
		test.server.GetDatabase().Do(
			"INSERT OR REPLACE INTO data(account, readOnly, key, value, updated) VALUES(1, 1, 'WeeklyProgression', ?, "
			"0)",
			fmt::format(R"({{"nextScheduleReset": "{}", "totalWeeklyPoints": {}, "claimedLootBoxesIndecies": {}, )"
						R"("forceDailyObjectivesRefresh": false}})",
						reset, points, opened));
	};
	const auto week = [&] {
		return *guest.Run<PlayerDataResultBase>("GetPlayerXpData", Nothing()).weeklyProgressionData;
	};
	const auto open = [&](int chest) {
		WeeklyProgressionClaimRequest request;
		request.weeklyProgressionIndex = chest;
		return guest.Run<ResultBase>("ClaimWeeklyProgression", request).responseCode;
	};
	test.now = *engine::FromIso("2026-02-01T12:00:00Z");
	// With 85 points two chests are reached and the first is marked as opened. When the week ends,
	// the second alone must become owed.
	store("2026-02-02T00:00:00Z", 85, "[0]");
	EXPECT_TRUE(week().owedLootBoxes.empty()) << "the week goes on";
	test.now += 24h;
	EXPECT_EQ(week().owedLootBoxes, std::vector{1}) << "the first was opened";
	EXPECT_EQ(week().totalWeeklyPoints, 0);

	// Chest 0 is neither owed nor reached with the 0 points of the new week. Chest 1 isn't reached
	// either, but it is owed and opens.
	EXPECT_EQ(open(0), 403) << "the new week has just begun";
	// The content of the chest isn't fixed here, so it is enough that some balance changes.
	const auto before = guest.Balances();
	EXPECT_EQ(open(1), 200);
	EXPECT_NE(guest.Balances(), before);
	EXPECT_EQ(open(1), 403) << "once only";
	EXPECT_TRUE(week().owedLootBoxes.empty());
}

TEST(CheckIns, AreFreeOnceAndPaidTwice) {
	TestServer test;
	Guest guest(test, "device");
	const auto checkIn = [&](int place, ClaimType type) {
		CheckinRewardRequest request;
		request.checkInRewardIndex = place;
		request.claimType = static_cast<int>(type);
		return guest.Run<CheckinRewardResult>("ApplyCheckinReward", request);
	};
	// Place 1 gives the booster with 1 in its name, which runs for five hours from the check-in.
	const auto first = checkIn(1, ClaimType::Normal);
	ASSERT_TRUE(first.checkInData);
	ASSERT_EQ(first.checkInData->boosts.size(), 1u);
	EXPECT_EQ(first.checkInData->boosts[0].ItemId, "CheckInBooster_1");
	EXPECT_EQ(first.checkInData->boosts[0].Expiration, test.now + 5h);
	// The free check-in is used up, whatever the place. An advertisement allows one more, and a
	// second advertisement none.
	EXPECT_NE(checkIn(2, ClaimType::Normal).ResponseCode, 200);
	EXPECT_EQ(checkIn(2, ClaimType::WatchAd).ResponseCode, 200);
	EXPECT_NE(checkIn(3, ClaimType::WatchAd).ResponseCode, 200);
	test.now += 12h;
	// After twelve hours the count is back at 0.
	EXPECT_EQ(guest.Run<CheckinRewardResult>("InitCheckinData", Nothing()).checkInData->numberOfCheckIns, 0);
}

TEST(Fans, WaitOnlySoOften) {
	TestServer test;
	Guest guest(test, "device");
	ClaimMeetAndGreetRequest photo;
	photo.isSuccess = 1;
	const auto take = [&] { return guest.Run<ClaimMeetAndGreetResult>("ClaimMeetAndGreet", photo).responseCode; };
	EXPECT_NE(take(), 200) << "nobody knows the player yet";
	// Level 2 is stored directly, so that the test needn't upgrade the studio. The request refused
	// above now succeeds.
	StudioData studio;
	studio.meetAndGreetLevel = 2;
	test.server.GetDatabase().Do(
		"INSERT OR REPLACE INTO data(account, readOnly, key, value, updated) VALUES(1, 1, 'StudioData', ?, 0)",
		engine::ToJsonText(studio));
	// Two unscheduled photos are allowed and the third is refused.
	EXPECT_EQ(take(), 200);
	EXPECT_EQ(take(), 200);
	EXPECT_NE(take(), 200);
	// Scheduled ones are counted by themselves: a count of 4 is refused, 3 is accepted even though
	// the unscheduled ones are used up, and the same 3 isn't accepted again.
	photo.scheduledNpcCount = 4;
	EXPECT_NE(take(), 200);
	photo.scheduledNpcCount = 3;
	EXPECT_EQ(take(), 200);
	EXPECT_NE(take(), 200);
	test.now += 12h;
	EXPECT_EQ(guest.Run<MeetAndGreetResult>("InitMeetAndGreetData", Nothing()).meetAndGreetData.unscheduledTakes, 0);
}

TEST(Titles, AreThoseOfTheLevelReached) {
	TestServer test;
	Guest guest(test, "device");
	EXPECT_NE(guest.Run<ClaimTrophyTitleResult>("ClaimTrophyTitles", Nothing()).responseCode, 200);
	// With this experience the same claim succeeds. The title is also stored among the player's
	// data, as text, which is where the next line finds it.
	Set(test, "UPDATE accounts SET XP = 5000");
	EXPECT_EQ(guest.Run<ClaimTrophyTitleResult>("ClaimTrophyTitles", Nothing()).playerTitleIndex, 9);
	EXPECT_EQ(guest.Ask(protocol::GetPlayerInfo{}).userData.at("PlayerTitle").value, "9");
}

TEST(Pictures, AreStoredByTheirPlayerAndSeenByAll) {
	TestServer test;
	Guest nora(test, "device");
	Guest sami(test, "device-2");
	const auto address = nora.Run<AvatarUploadUrlResult>("GetProfileAvatarUploadUrl", Nothing());
	const auto jpeg = [](int width, int height) {
		const auto bytes = engine::Image(width, height, engine::Colour::White()).ToJpeg(80);
		return engine::ToBase64({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
	};
	const std::string photo = jpeg(256, 256);
	// The address was given to another player, so even a good picture is refused. It must fail for
	// whose it is and not for what it holds.
	EXPECT_NE(sami.Refused(protocol::UploadPicture{address.uploadUrl, photo}), protocol::ErrorCode{});
	// Among these are a picture cut short after 400 characters, one that is 1100 wide, and a text
	// of 800000 characters. Each must be refused before anything is stored.
	for (const std::string& other : {std::string("bm90IGE="), std::string("/9j/4AAQ"), photo.substr(0, 400),
									 jpeg(1100, 8), std::string(800000, 'A')})
		EXPECT_EQ(nora.Refused(protocol::UploadPicture{address.uploadUrl, other}), protocol::ErrorCode::BadRequest);
	nora.Ask(protocol::UploadPicture{address.uploadUrl, photo});
	// What follows the question mark isn't part of the picture's name, so the address with it
	// leads to the same picture, and the data comes back unchanged.
	EXPECT_EQ(sami.Ask(protocol::GetPicture{address.finalUrl + "?v=17"}).data, photo);
	EXPECT_EQ(nora.Refused(protocol::GetPicture{"pictures/nobody"}), protocol::ErrorCode::NotFound);
}

TEST(Seasons, RewardTheBestOfACountryOnce) {
	TestServer test;
	std::vector<std::unique_ptr<Guest>> guests;
	for (int i = 0; i < 12; ++i) {
		guests.push_back(std::make_unique<Guest>(test));
		// The first ten players belong to SA and the last two to EG.
		protocol::LoginWithCustomId login{"device" + std::to_string(i), true, i >= 10 ? "EG" : "SA", ""};
		guests.back()->account = guests.back()->Ask(login);
	}
	// The ids run from 1 to 12, so guests[8] has 900 and guests[9] has 1000. That makes guests[8]
	// the second of SA, behind guests[9].
	Set(test, "UPDATE accounts SET FO = id * 100");
	for (const auto& guest : guests) guest->Run<ResultBase>("OnPlayerFinishedOnBoarding", Nothing());
	Guest& second = *guests[8];
	const auto board = second.Ask(protocol::GetLeaderboard{"InfluencePointsSA", 15, {}});
	ASSERT_EQ(board.entries.size(), 10u);
	EXPECT_EQ(board.entries[1].playFabId, second.account.playFabId);
	// Over all countries 1200 and 1100 belong to the two from EG, so the third entry has 1000.
	EXPECT_EQ(second.Ask(protocol::GetLeaderboard{"InfluencePoints", 15, {}}).entries[2].value, 1000);
	// Positions count from 0, so the second player stands at 1.
	EXPECT_EQ(second.Ask(protocol::GetLeaderboardAroundPlayer{"", "InfluencePointsSA", 1}).entries.at(0).position, 1);
	EXPECT_EQ(board.nextReset, engine::FromIso("2026-02-01T00:00:00Z"));

	// The season is still running and there is nothing to claim. A day later it has ended, and
	// signing in again fetches the trophy into the player's inventory.
	EXPECT_NE(second.Run<ResultBase>("ClaimLeaderboardReward", Nothing()).responseCode, 200);
	test.now += 24h;
	second.LogIn("device8");
	EXPECT_EQ(second.account.payload.inventory.at(0).ItemClass, "SilverTrophy");
	EXPECT_FALSE(second.account.payload.inventory[0].CustomData);
	EXPECT_EQ(second.Run<ResultBase>("ClaimLeaderboardReward", Nothing()).responseCode, 200);
	EXPECT_NE(second.Run<ResultBase>("ClaimLeaderboardReward", Nothing()).responseCode, 200);
	EXPECT_EQ(second.Balances().at("GE"), 120);
	// With the old version the finished season's board can still be read, although a new one has
	// begun.
	EXPECT_EQ(second.Ask(protocol::GetLeaderboard{"InfluencePointsSA", 15, board.version}).entries.size(), 10u);
	// This player was the best of EG and still gets no trophy, as the country had two players.
	guests[11]->LogIn("device11");
	EXPECT_TRUE(guests[11]->account.payload.inventory.empty()) << "two players are no contest";
}

// Anybody can send ten games to a country where nobody plays.
TEST(Seasons, AreNotWonAmongInventedPlayers) {
	const auto wins = [](const char* country, int whoPlay) {
		TestServer test;
		std::vector<std::unique_ptr<Guest>> guests;
		for (int i = 0; i < 12; ++i) {
			guests.push_back(std::make_unique<Guest>(test));
			guests.back()->account =
				guests.back()->Ask(protocol::LoginWithCustomId{"device" + std::to_string(i), true, country, ""});
			// The first `whoPlay` guests finish the introduction; the others have an account and
			// points but don't count as players.
			if (i < whoPlay) guests.back()->Run<ResultBase>("OnPlayerFinishedOnBoarding", Nothing());
		}
		// The lowest id gets the most, 999, so guests[0] leads in every case, and what decides is
		// whether the contest counts.
		Set(test, "UPDATE accounts SET FO = 1000 - id");
		test.now += 24h;
		guests[0]->LogIn("device0");
		return !guests[0]->account.payload.inventory.empty();
	};
	// Twelve who play are enough and nine aren't, while the test before this one had ten. For the
	// unknown country even twelve don't help.
	EXPECT_TRUE(wins("SA", 12));
	EXPECT_FALSE(wins("SA", 9)) << "the others have never got past the introduction";
	EXPECT_FALSE(wins("QQ", 12)) << "there is no such country";
}

TEST(Seasons, HaveStarsToBeatAndNoPrizesInAPlayersOwnCity) {
	server::Server city({.database = {}, .clock = {}, .seed = 7, .isOwnCity = true});
	server::Stars::Join(city);
	Guest player(city, "device");
	const auto board = [&] { return player.Ask(protocol::GetLeaderboard{"InfluencePoints", 15, {}}); };
	const auto stars = board().entries;
	ASSERT_GT(stars.size(), 2u);
	EXPECT_EQ(stars[0].displayName, "Mimi Moon");
	EXPECT_FALSE(board().nextReset);
	// One point more than the second star puts the player exactly at index 1, below the first.
	city.GetDatabase().Do("UPDATE accounts SET FO = ? WHERE player = ?", stars[1].value + 1, player.account.playFabId);
	EXPECT_EQ(board().entries.at(1).playFabId, player.account.playFabId);
}

TEST(Clocks, ThatWereAheadKeepNobodyWaiting) {
	// One clock is less than a day ahead and the other a hundred days, so that both a small and a
	// large error are covered.
	for (const auto ahead : {std::chrono::hours(20), std::chrono::hours(24 * 100)}) {
		TestServer test;
		Guest guest(test, "device");
		// Everything up to the turning back stores times from the future. Taken at their word,
		// they would block energy, rolls and check-ins until the real clock had caught up.
		test.now += ahead;
		guest.LogIn("device");
		guest.Run<MissionAcceptedResultBase>("MissionAccepted",
											 MissionRequestsBase{{}, false, MissionDifficulty::Hard});
		guest.Run<IdleGenResult>("WithdrawGeneration", Nothing());
		guest.Run<ResultBase>("GrantStoreEnergy", Nothing());
		guest.Run<CheckinRewardResult>("ApplyCheckinReward", CheckinRewardRequest());
		guest.Run<MissionResultBase>("HandleMissionRewards", MissionRequestsBase{{}, false, MissionDifficulty::Easy});
		for (int i = 0; i < 2; ++i)
			guest.Run<VideoEditorRollResult>("VideoEditorRoll", VideoEditorRollRequest{{}, {0}});
		guest.Run<MeetAndGreetResult>("InitMeetAndGreetData", Nothing());
		test.now -= ahead;
		// Signing in after the clock was turned back comes before the checks, and the payload read
		// further down is the one that it returns.
		guest.LogIn("device");
		const auto editor = Stored<VideoEditorData>(guest, "VideoEditor");
		EXPECT_EQ(FreeRolls::Left(editor.freeRolls, editor.freeRollResetTime, test.now), 2);
		EXPECT_TRUE(Fans::IsUnscheduledOver(Stored<MeetAndGreetData>(guest, "MeetAndGreetFeature"), test.now));
		// The booster began in the future. It is cut to five hours from now, so it doesn't last as
		// long as the clock was ahead.
		EXPECT_EQ(guest.account.payload.inventory.at(0).Expiration, test.now + 5h);
		EXPECT_LT(Stored<CheckInData>(guest, "CheckinData").activationDay, test.now);
		EXPECT_EQ(guest.Run<ResultBase>("GrantStoreEnergy", Nothing()).responseCode, 200);
		test.now += 1h;
		EXPECT_GE(guest.Balances().at("EN"), 35);
		EXPECT_GT(guest.Run<IdleGenResult>("GetGeneration", Nothing()).amount, 0);
		const int season = guest.Ask(protocol::GetLeaderboard{"InfluencePoints", 1, {}}).version;
		Set(test, "UPDATE accounts SET FO = 100");
		// Marks the introduction as ended for every account, without which the player wouldn't
		// count in the season.
		Set(test, R"(INSERT OR REPLACE INTO data SELECT id, 1, 'Introduction', '{"ended": true}', 0 FROM accounts)");
		test.now += 24h * 5;
		guest.LogIn("device");
		// The board is asked for by the version noted before the five days. That it has an entry
		// shows that this season was closed and kept.
		EXPECT_EQ(guest.Ask(protocol::GetLeaderboard{"InfluencePoints", 1, season}).entries.size(), 1u)
			<< "the season never ended";
	}
}

TEST(Places, AreExactInFrontAndRoughFarBehind) {
	TestServer test;
	Guest guest(test, "device");
	// Adds 5000 accounts with 10, 20 and so on up to 50000 points, in one order, as signing in
	// that many would take long.
	Set(test,
		"WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 5000) "
		"INSERT INTO accounts(player, created, MN, EN, energySince, FO, XP, GE, SK, RS) "
		"SELECT 'p' || i, 0, 0, 0, 0, i * 10, 0, 0, 0, 0 FROM n");
	const auto place = [&] {
		return guest.Ask(protocol::GetLeaderboardAroundPlayer{"", "InfluencePoints", 1}).entries.at(0).position;
	};
	// The guest has no points, so all 5000 are ahead. Far behind, an error of up to 100 places is
	// accepted.
	EXPECT_NEAR(place(), 5000, 100);
	// Of the others, 2000 have at most 20000 points and 3000 have more, so the place is about
	// 3000.
	Set(test, "UPDATE accounts SET FO = 20005 WHERE id = 1");
	EXPECT_NEAR(place(), 3000, 100);
	// Those with 49910 to 50000 are ahead, which are ten. Positions count from 0, so the place is
	// 10, and here it has to be exact.
	Set(test, "UPDATE accounts SET FO = 49905 WHERE id = 1");
	EXPECT_EQ(place(), 10);
}

TEST(Friends, AskAcceptInviteAndPart) {
	TestServer test;
	Guest nora(test, "device");
	Guest sami(test, "device-2");
	for (Guest* guest : {&nora, &sami}) {
		// Each listens to the common channel and to the one named after their own id, where
		// messages for them arrive. Listening to somebody else's is refused.
		guest->Ask(protocol::Subscribe{"Influencer", {"Influencer", guest->account.playFabId}});
		guest->Ask(protocol::EnterPresence{"Influencer"});
	}
	EXPECT_NE(nora.Refused(protocol::Subscribe{"Influencer", {sami.account.playFabId}}), protocol::ErrorCode{});
	const auto about = [](const Guest& other) {
		PlayerPlayFabIdRequest request;
		request.playerPlayFabId = other.account.playFabId;
		return request;
	};
	const auto message = [](Guest& guest) {
		guest.Poll();
		// Exactly one message must have come. Otherwise the type is -1, which equals no real type,
		// so the comparison that follows fails. Clearing the list lets the next call see just what
		// is new.
		if (guest.pushes.size() != 1) return PubSubMessage{PubSubMessageType(-1), {}, {}};
		const auto text = guest.pushes[0]["data"].get<std::string>();
		guest.pushes.clear();
		return PubSubMessage::FromJson(text);
	};

	EXPECT_EQ(nora.Run<ResultBase>("SendFriendRequest", about(sami)).responseCode, 200);
	EXPECT_NE(nora.Run<ResultBase>("SendFriendRequest", about(sami)).responseCode, 200);
	const auto asked = message(sami);
	EXPECT_EQ(asked.type, PubSubMessageType::FriendRequest);
	EXPECT_EQ(asked.message["PlayerId"], nora.account.playFabId);
	// The open request is kept with the one who was asked, under the id of who asked.
	EXPECT_EQ((Stored<std::map<std::string, int>>(sami, "FriendsData")),
			  (std::map<std::string, int>{{nora.account.playFabId, 1}}));
	EXPECT_NE(nora.Run<ResultBase>("AcceptFriendRequest", about(sami)).responseCode, 200) << "only who was asked";
	EXPECT_EQ(sami.Run<ResultBase>("AcceptFriendRequest", about(nora)).responseCode, 200);
	const auto accepted = message(nora);
	EXPECT_EQ(accepted.type, PubSubMessageType::FriendAccepted);
	EXPECT_EQ(accepted.message["PlayerId"], sami.account.playFabId);
	EXPECT_TRUE((Stored<std::map<std::string, int>>(nora, "FriendsData").empty()));
	// The friendship holds in both directions, though it was sami who accepted.
	EXPECT_EQ(nora.Run<FriendsMiniProfileResult>("GetFriendsList", Nothing()).friends.at(0).PlayerId,
			  sami.account.playFabId);
	EXPECT_EQ(nora.Ask(protocol::GetPresence{"Influencer"}).clientIds.size(), 2u);

	PrivateLobbyInviteRequest invite;
	invite.lobbyId = "LOBBY";
	invite.invitedPlayerId = sami.account.playFabId;
	// Friends can be invited, and the message tells who invites. The host is filled in afterwards,
	// since it is the one who joins that has to name them.
	EXPECT_EQ(nora.Run<ResultBase>("SendLobbyInvite", invite).responseCode, 200);
	EXPECT_EQ(message(sami).message["playFabId"], nora.account.playFabId);
	invite.hostId = nora.account.playFabId;
	// The same invitation with another lobby must fail. It is tried before the real one, so the
	// refusal isn't due to a used invitation.
	PrivateLobbyInviteRequest invented = invite;
	invented.lobbyId = "INVENTED";
	EXPECT_EQ(sami.Run<ResultBase>("JoinLobby", invented).responseCode, 403) << "nobody is called anywhere uninvited";
	EXPECT_EQ(sami.Run<ResultBase>("JoinLobby", invite).responseCode, 200);
	EXPECT_EQ(message(nora).type, PubSubMessageType::LobbyJoin);
	EXPECT_EQ(sami.Run<ResultBase>("JoinLobby", invite).responseCode, 403) << "an invitation calls the host once";

	EXPECT_EQ(nora.Run<ResultBase>("RemoveFriend", about(sami)).responseCode, 200);
	// Nora ended the friendship, and it is gone from sami's list too, after which she can't invite
	// him any more.
	EXPECT_TRUE(sami.Run<FriendsMiniProfileResult>("GetFriendsList", Nothing()).friends.empty());
	EXPECT_NE(nora.Run<ResultBase>("SendLobbyInvite", invite).responseCode, 200);
	// Closing the connection takes sami out of the channel without a call to leave it.
	sami.link_->Close();
	EXPECT_EQ(nora.Ask(protocol::GetPresence{"Influencer"}).clientIds.size(), 1u);
}

TEST(Stars, StandOnTheBoardOnceAndHaveAProfile) {
	TestServer test;
	server::Stars::Join(test.server);
	// Joining a second time must add nobody: ten stars and the guest make eleven.
	server::Stars::Join(test.server);
	Guest guest(test, "device");
	const auto top = guest.Ask(protocol::GetLeaderboard{"InfluencePoints", 50, {}}).entries;
	ASSERT_EQ(top.size(), 11u) << "with the player";
	EXPECT_EQ(top.front().displayName, "Mimi Moon");
	const auto star =
		guest.Run<PlayerMiniProfileResult>("GetPlayerProfileInfo", PlayerPlayFabIdRequest{{}, top.front().playFabId});
	EXPECT_EQ(star.FollowersAmount, 9000000);
	EXPECT_EQ(star.PlayerLevel, 30);
	// The custom data may be absent, so its presence is tested before it is looked into.
	EXPECT_TRUE(star.CustomData && star.CustomData->contains("EquipedCus"));
}

}  // namespace
