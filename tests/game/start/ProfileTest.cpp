/*
 * Checks the player's stored profile and the small helpers around it with plain values: balances,
 * follower counts, texts, the name filter and weighted choice. The profile tests share the player
 * that CoreFixture sets up, while the others need no world. Many cases sit right at a limit, such
 * as a carry, a rounding or the last element of a list.
 */
#include "game/account/line/DataContainer.h"
#include "game/account/profile/GameManager.h"
#include "game/core/LargeValue.h"
#include "game/core/ProfanityFilter.h"
#include "game/core/StringUtilities.h"
#include "game/core/WeightedRandom.h"
#include "rules/Protocol.h"
#include "tests/game/core/CoreFixture.h"

using namespace game;

class ProfileTest : public CoreFixture {};

TEST_F(ProfileTest, BeginsWithAFurnishedHouseAndNothingElse) {
	DataContainer::money = 500;
	DataContainer::followers = 1200;
	const auto stored = GameManager::Instance->CreatePlayFabCustomPlayerData();
	EXPECT_EQ(stored.size(), 5u);
	EXPECT_EQ(stored.at("EquipedCar"), "null");
	EXPECT_EQ(stored.at("EquipedEmote"), "null");
	EXPECT_EQ(stored.at("OnBoarding"), "0");
	EXPECT_EQ(stored.at("PlayerTitle"), "-1");
	EXPECT_EQ(Player().equippedHouseCustomization.size(), 27u);
	EXPECT_EQ(Player().Money(), 500);
	EXPECT_EQ(Player().InfluencePoint.ToString(), "1K");

	// What was stored is all that the next start needs, beside the avatar's clothes.
	std::map<std::string, rules::protocol::UserDataRecord> userData;
	for (const auto& [key, value] : stored) userData[key].value = value;
	// The clothes are not among the five stored entries, and without them loading throws instead
	// of dressing the player in nothing.
	EXPECT_THROW(Player().SetPlayerData(userData), std::runtime_error);
	userData["EquipedCus"].value = R"({"Hat":"Cap_1"})";
	// Values are read as JSON, so a name needs its own quotes, while the null stored above stands
	// for no car.
	userData["EquipedCar"].value = R"("Van")";
	Player().onBoardingFinishedMissions = {"OB_M_0"};
	Player().SetPlayerData(userData);
	EXPECT_EQ(Player().equippedCustomization.at(rules::Customization::Hat), "Cap_1");
	EXPECT_EQ(Player().selectedCar, "Van");
	EXPECT_EQ(Player().equippedHouseCustomization.size(), 27u);
	EXPECT_EQ(Player().onBoardingFinishedMissions.size(), 1u) << "an account without this entry keeps what there is";
}

// Plain addition would go 53 past the largest int, so the sum has to stop there. A balance below
// zero is kept as it is: -5 and 10 make 5.
TEST_F(ProfileTest, BalancesStopAtTheLargestNumber) {
	const int most = std::numeric_limits<int>::max();
	Player().IncreaseMoney(most - 47);
	Player().IncreaseMoney(100);
	EXPECT_EQ(Player().Money(), most);
	Player().SetGems(-5);
	Player().IncreaseGems(10);
	EXPECT_EQ(Player().Gems(), 5);
}

// Each 27 items make a level and the rest are the points: 53 is one full level and 26 over, so
// level 2. Level 5 is the highest, yet points still count within 27, so 200 items give 200 - 7 *
// 27 = 11.
TEST_F(ProfileTest, TheHouseGrowsWithItsFurniture) {
	struct Case {
		int items, level, points;
	};
	for (const auto& [items, level, points] : {Case{26, 1, 26}, {27, 2, 0}, {53, 2, 26}, {108, 5, 0}, {200, 5, 11}}) {
		// Starts with one item fewer, because the add in the next line brings the count to items.
		Player().ownedHouseCustomization = {{rules::HouseCustomization::PC, std::vector<std::string>(items - 1)}};
		Player().AddHouseItemToOwned(rules::HouseCustomization::PD, "PD_1");
		EXPECT_EQ(Player().GetHouseLevel(), level) << items;
		EXPECT_EQ(Player().GetHousePoints(), points) << items;
	}
}

TEST(Followers, CarryAndBorrowAndNeverFallBelowZero) {
	struct Case {
		std::vector<int> before;
		int change;
		std::vector<int> after;
		std::string shown;
	};
	// Each entry holds a group of three digits, lowest first, so 1234567 is {567, 234, 1}. Taking
	// 700 from {500, 2} borrows a thousand and leaves {800, 1}. The last group has nowhere to
	// carry to and may pass 999, and the text shows the highest filled group, cut and not rounded.
	for (const auto& [before, change, after, shown] : {
			 Case{{0, 0, 0, 0, 0}, 1234567, {567, 234, 1, 0, 0}, "1M"},
			 {{1, 0, 0, 0, 0}, 999, {0, 1, 0, 0, 0}, "1K"},
			 {{5, 0, 0, 0, 0}, 1000, {5, 1, 0, 0, 0}, "1K"},
			 {{500, 2, 0, 0, 0}, -700, {800, 1, 0, 0, 0}, "1K"},
			 {{0, 0, 1, 0, 0}, -1, {999, 999, 0, 0, 0}, "999K"},
			 {{700, 0, 0, 0, 0}, -701, {0, 0, 0, 0, 0}, "0"},
			 {{0, 1, 0, 0, 0}, -1500, {0, 0, 0, 0, 0}, "0"},
			 {{0, 999, 999, 999, 999}, 2000000, {0, 999, 1, 0, 1000}, "1000T"},
		 }) {
		InfluencePoint followers;
		followers.points = before;
		change < 0 ? followers.Decrease(-change) : followers.Increase(change);
		EXPECT_EQ(followers.points, after) << change;
		EXPECT_EQ(followers.ToString(), shown);
	}
	InfluencePoint followers;
	// The first number is the index of the group, so this adds 2500 to the last one. Of the two
	// texts below, 25K goes into the second group, while 25Q has an unknown letter and changes
	// nothing.
	followers.Increase(4, 2500);
	EXPECT_EQ(followers.ToString(), "2500T");
	followers.Decrease(4, 1499);
	followers.Increase("25K");
	followers.Increase("25Q");
	EXPECT_EQ(followers.points, (std::vector{0, 25, 0, 0, 1001}));
	EXPECT_DOUBLE_EQ(followers.GetValue(), 1001e12 + 25000);
}

TEST(Texts, NumbersTimesAndColoursAsPlayersReadThem) {
	using std::chrono::seconds;
	EXPECT_EQ(LargeValue::GetStringWithValue(999), "999");
	EXPECT_EQ(LargeValue::GetStringWithValue(1500), "1.5K");
	EXPECT_EQ(LargeValue::GetStringWithValue(12345), "12.3K");
	// 999.96 rounds to 1000.0 at one decimal, so the text must move up a unit and not read 1000K.
	EXPECT_EQ(LargeValue::GetStringWithValue(999960), "1M");
	EXPECT_EQ(LargeValue::GetStringWithValue(1e6f), "1M");
	EXPECT_EQ(LargeValue::GetStringWithValue(2.5e15f), "2500T");
	// 360309 s are 100 hours, 5 minutes and 9 seconds. Hours don't wrap into days, and what the
	// format doesn't name is dropped.
	EXPECT_EQ(StringUtilities::GetTimeString(seconds(360309), "{0:D1}h {1:D2}m"), "100h 05m");
	EXPECT_EQ(StringUtilities::GetTimeString(seconds(0), "{0:D2}:{1:D2}:{2:D2}"), "00:00:00");
	EXPECT_EQ(StringUtilities::GetTimeString(seconds(-300), "{0:D2}h {1:D2}m"), "00h -05m");
	EXPECT_EQ(StringUtilities::Color("Done", {1, 0, 0.5f, 1}), "<color=#FF0080>Done</color>");
	EXPECT_EQ(StringUtilities::GetSpriteHTML(HtmlSprites::gems), "<sprite name=\"gems\">");
}

TEST_F(ProfileTest, NamesMayNotOffendHoweverTheyAreWritten) {
	for (const char* name : {"shit", "the $h1t", "F.uu.c-k", "fuuuck", "شَرموط", "bi+ch! a$$hole", "sharmoota", "nazi.",
							 "Hitler", "ابن الشرموطة"})
		EXPECT_TRUE(ProfanityFilter::ContainsProfanity(name)) << name;
	// Harmless words that contain or resemble a bad one, so searching for parts of words isn't
	// enough.
	for (const char* name :
		 {"Nora", "Scunthorpe", "shitake soup", "Mishit", "assassin", "قمر", "Cocktail", "محمد", "Nick", "الخولي", ""})
		EXPECT_FALSE(ProfanityFilter::ContainsProfanity(name)) << name;
	// The text comes back without its vowel marks even where nothing was replaced, as the last
	// name shows.
	EXPECT_EQ(ProfanityFilter::ReplaceProfanity("oh shit and fuck you مُحمد"), "oh @#$% and @#$% you محمد");
}

TEST(WeightedChoice, WhoeverWasPickedIsLessLikelyNextTime) {
	WeightedRandom<std::string> players({"Ada", "Ben", "Cem"}, {50, 50, 50});
	const auto weights = [&] { return std::vector{players.At(0).weight, players.At(1).weight, players.At(2).weight}; };
	// The chosen one loses 70 but keeps at least 1, and the others gain 30: 50, 50, 50 becomes 80,
	// 1, 80. The next two calls give 10, 31, 110 and then 40, 61, 40.
	players.DecreaseElementChance(1, 30, 70);
	EXPECT_EQ(weights(), (std::vector{80, 1, 80}));
	players.DecreaseElementChance(0, 30, 70);
	players.DecreaseElementChance(2, 30, 70);
	EXPECT_EQ(weights(), (std::vector{40, 61, 40}));
	players.RemoveElement("Ada");
	players.RemoveElement("Cem");
	std::string picked;
	// Returns the place in the list and writes the element to the argument. With one element left
	// the result is certain, and an empty list gives -1.
	EXPECT_EQ(players.GetRandomElement(picked), 0);
	EXPECT_EQ(picked, "Ben");
	EXPECT_EQ(players.GetRandomElement(), "Ben");
	players.IncreaseWeight("Ben", 5);
	EXPECT_EQ(players.At(0).weight, 66);
	players.RemoveElement("Ben");
	EXPECT_EQ(players.GetRandomElement(picked), -1);
}
