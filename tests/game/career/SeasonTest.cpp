/*
 * Plays the end of a season for a player who leads their country, from the backend's tables to the
 * reward on the screen. The accounts are prepared before the city is entered, because the reward
 * is offered on entering, after the daily gift is closed.
 */
#include "engine/ui/SpriteAsset.h"
#include "game/career/board/LeaderBoard.h"
#include "game/career/board/LeaderBoardManager.h"
#include "game/economy/daily/DailyRewardMenu.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

class Season : public TheCity {};

TEST_F(Season, EndsWithARewardForWhoeverWasAmongTheBestOfTheirCountry) {
	PlayFabLogin::Login({{"Town", {}}, {"Town", {}}, {}, -1, GameType::Standard}, {}, true);
	device->Wait(2);
	// Runs while the player's account is the only one, as it has no condition. The neighbours are
	// added afterwards with 100 against the player's 900, so the player comes first among ten.
	server.GetDatabase().Do("UPDATE accounts SET country = 'SA', FO = 900, name = 'Lina#QX'");
	for (int i = 0; i < 9; ++i) {  // nobody wins alone
		server.GetDatabase().Do(
			"INSERT INTO accounts(player, created, MN, EN, energySince, FO, XP, GE, SK, RS, country) "
			"VALUES(?, 0, 0, 0, 0, 100, 0, 0, 0, 0, 'SA')",
			fmt::format("neighbour{}", i));
	}
	server.GetDatabase().Do(
		"INSERT OR REPLACE INTO data SELECT id, 1, 'Introduction', '{\"ended\": true}', 0 FROM accounts");
	// A new month has begun by the time the city is entered.
	engine::Clock::SetUtc(*engine::FromIso("2026-02-01T12:00:00Z"));
	Enter();
	device->Wait(0.5);
	ASSERT_TRUE(device->Sees("dailyRewardMenu"));
	EXPECT_FALSE(device->Sees("SeasonReward")) << "the day's gift comes first";
	device->world.Find<DailyRewardMenu>()->Close();
	device->Wait(3);
	ASSERT_TRUE(LeaderBoardManager::Instance().InLeaderBoard);
	ASSERT_TRUE(device->Sees("SeasonReward"));
	EXPECT_NE(device->TextOf("place").find('1'), std::string::npos);
	EXPECT_EQ(device->TextOf("who"), "Lina") << "without the backend's letters";
	// Read before accepting, so that the growth below comes from the reward.
	const int gems = Player().Gems();
	ASSERT_TRUE(device->Tap("accept"));
	device->Wait(1);
	EXPECT_GT(Player().Gems(), gems);
	EXPECT_TRUE(LeaderBoardManager::Instance().isClaimed);
	EXPECT_TRUE(engine::Content::Has<engine::Sprite>("GoldTrophy")) << "the reward is shown by its picture";
	EXPECT_FALSE(device->Sees("SeasonReward"));
}

}  // namespace
}  // namespace game
