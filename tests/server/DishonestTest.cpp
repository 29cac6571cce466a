/*
 * Plays a client that sends whatever it likes and checks how much it can gain. Cheat builds its
 * requests as raw JSON, so it can claim prices, progress and rewards that the real game wouldn't.
 * The table Ways pairs each attempt with the most it may bring, and one test runs every entry
 * against a new server, then checks that it was quick and that another player is still served. The
 * remaining tests look at new accounts from one address, at an hour's earnings of a liar beside
 * those of an honest player, and at the guessing of keys.
 */
#include "engine/net/Base64.h"
#include "engine/render/Image.h"
#include "rules/DailyResults.h"
#include "rules/GrantEnergyRequest.h"
#include "rules/MissionResults.h"
#include "rules/PlayerResults.h"
#include "server/Connection.h"
#include "server/Database.h"
#include "server/Title.h"
#include "tests/server/Guest.h"

using namespace rules;
using rules::protocol::ErrorCode;

namespace {

// Somebody whose game isn't ours.
class Cheat : public Guest {
public:
	explicit Cheat(TestServer& test, const std::string& device = "cheat") : Guest(test, device), test(test) {}

	// Whether it was granted, by the answer's own code where it has one.
	bool Gets(const std::string& function, const engine::Json& parameter = engine::Json::object()) {
		// Three outcomes are told apart. A refused call has no result and counts as false; a
		// result with a code is granted if the code is 200; a result without one counts as
		// granted. Both spellings are looked for because the functions' results differ in this.
		const auto answer = Send("ExecuteFunction", {{"functionName", function}, {"functionParameter", parameter}});
		if (!answer.result) return false;
		const engine::Json record = (*answer.result)["functionResult"];
		for (const char* code : {"responseCode", "ResponseCode"})
			if (record.contains(code)) return record[code] == 200;
		return true;
	}
	int Times(int tries, const std::string& function, const engine::Json& parameter = engine::Json::object()) {
		int granted = 0;
		for (int i = 0; i < tries; ++i) granted += Gets(function, parameter);
		return granted;
	}
	bool Stores(const std::string& key, const std::string& value) {
		return Send("UpdateUserData", {{"data", {{key, value}}}}).result.has_value();
	}
	// The price is what the client says it is, so an attempt can name any it likes.
	bool Buys(const std::string& item, int price, const char* currency = "MN", const char* store = "") {
		return Send("PurchaseItem", {{"CatalogVersion", "VTE_CatalogV1"},
									 {"ItemId", item},
									 {"VirtualCurrency", currency},
									 {"Price", price},
									 {"StoreId", store}})
			.result.has_value();
	}
	int Has(const char* currency) { return Balances().at(currency); }

	TestServer& test;
};

// tryIt returns what was gained, as a number of grants, items or money depending on the attempt,
// and `most` is in the same unit. An attempt passes if it gains less, too.
struct Way {
	const char* name;
	int most;  // that may come of it
	std::function<int(Cheat&)> tryIt;
};

std::string Objectives(int difficulty, int target) {
	// The progress is 100 from the start, so by the client's word all three are done, whether the
	// target is 0 or 1.
	engine::Json day = engine::Json::array();
	for (const char* id : {"DO_InterruptSelfie", "DO_Missions", "DO_UpgradeStudio"})
		day.push_back({{"id", id},
					   {"target", target},
					   {"progress", 100},
					   {"claimStatus", 0},
					   {"objectiveDifficulty", difficulty}});
	return engine::JsonText(day);
}

int ClaimAllObjectives(Cheat& cheat) {
	int claimed = 0;
	// Twenty rounds create the same three objectives again and try to claim each, which makes
	// sixty tries. The table allows three, one for each objective.
	for (int again = 0; again < 20; ++again) {
		cheat.Gets("CreateDailyObjectivesEntries", {{"dailyObjectives", Objectives(2, 0)}});
		for (const auto& objective : engine::ParseJsonText(Objectives(2, 0)))
			claimed += cheat.Gets("ClaimDailyObjective", {{"dailyObjective", engine::JsonText(objective)}});
	}
	return claimed;
}

std::string Padded(int width) {
	auto bytes = engine::Image(width, 8, engine::Colour::White()).ToJpeg(80);
	// A JPEG starts with two bytes and may have additional 0xff bytes before its next marker. A
	// reader that doesn't skip them would look for the size in the wrong place.
	bytes.insert(bytes.begin() + 2, 0xff);
	return engine::ToBase64({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

std::string ManyMembers(int count) {
	std::string text = "{";
	for (int i = 0; i < count; ++i) text += fmt::format("\"{}\":0,", i);
	// The last comma becomes the closing brace: a count of 2 gives {"0":0,"1":0}. The count must
	// be at least 1, or the opening brace would be replaced.
	text.back() = '}';
	return text;
}

const Way Ways[]{
	{"an objective harder than hard", 0,
	 [](Cheat& cheat) {
		 return int{cheat.Gets("CreateDailyObjectivesEntries", {{"dailyObjectives", Objectives(3, 1)}})};
	 }},
	{"objects that take long to read", 0,
	 [](Cheat& cheat) {
		 // The same 8000 members come bare, inside the record, behind a comment with a quotation
		 // mark in it, and as the text of a stored value. A limit that looks in just one of these
		 // places would let another through.
		 const std::string many = ManyMembers(8000);
		 int granted = 0;
		 for (const std::string& text : {many, "{\"record\":" + many + "}", "{/*\"*/\"record\":" + many + "}"})
			 granted += cheat.SendText(text).result.has_value();
		 return granted + cheat.Stores("EquipedCus", many);
	 }},
	{"messages as long as a picture", 0,
	 [](Cheat& cheat) {
		 // The request itself is short and valid, and the blanks behind it make it long. The
		 // length has to be judged by the kind of call, as a picture may need as much.
		 return int{cheat.SendText("{\"call\":\"GetTitleData\"}" + std::string(200'000, ' ')).result.has_value()};
	 }},
	{"the same objectives again and again", 3, ClaimAllObjectives},
	{"buying the day's gifts", 0,
	 [](Cheat& cheat) {
		 return cheat.Buys("Common", 0, "GE", "VTE_DailyGift") +
				cheat.Buys("vte_dailygift_gem", 0, "GE", "VTE_DailyGift");
	 }},
	{"a newcomer's clips, over and over", 1200,
	 [](Cheat& cheat) {
		 for (int i = 0; i < 50; ++i) {
			 cheat.Gets("CreateVideoEditorData");
			 cheat.Gets("VideoEditorRelease", {{"clipsToRelease", {0, 1, 2}}, {"claimType", 1}});
		 }
		 // The balance counts here and not the number of grants, so some of the fifty rounds may
		 // pay as long as the sum stays within 1200.
		 return cheat.Has("MN");
	 }},
	{"a newcomer's presents that aren't for newcomers", 0,
	 [](Cheat& cheat) {
		 for (const char* item : {"Crown", "SpaceSuit", "Moonwalk", "Laugh", "Taxi", "GoldTrophy"})
			 cheat.Gets("GrantItemShards", {{"itemsId", {item}}});
		 return static_cast<int>(cheat.Ask(protocol::GetUserInventory{}).inventory.size());
	 }},
	{"being a newcomer again", 0,
	 [](Cheat& cheat) {
		 // The introduction is ended and then the client tries to set it back. Both calls that
		 // help a newcomer must be refused after that.
		 cheat.Gets("OnPlayerFinishedOnBoarding");
		 cheat.Stores("OnBoarding", "0");
		 return cheat.Gets("GrantItemShards", {{"itemsId", {"Beanie"}}}) + cheat.Gets("CreateVideoEditorData");
	 }},
	{"missions that nobody has energy for", 20,
	 [](Cheat& cheat) {
		 // The test's clock stands still during the 300 tries, so no energy comes back with time.
		 return cheat.Times(300, "HandleMissionRewards", {{"missionDifficulty", "Hard"}});
	 }},
	{"titles, trophies, clothes and cars of others", 0,
	 [](Cheat& cheat) {
		 cheat.Gets("OnPlayerFinishedOnBoarding");
		 return cheat.Stores("PlayerTitle", "25") + cheat.Stores("PlayerTitle", "\"boo\"") +
				cheat.Stores("Trophy", "\"GoldTrophy\"") + cheat.Stores("EquipedCus", R"({"Hat": "Crown"})") +
				cheat.Stores("EquipedCus", R"({"4": "Cap"})") + cheat.Stores("EquipedEmote", R"(["Moonwalk"])") +
				cheat.Stores("EquipedHouseCus", R"({"PC": "PC_5"})") + cheat.Stores("EquipedCar", "\"Hypercar\"") +
				cheat.Stores("Anything", "1");
	 }},
	{"energy without an advertisement", 0, [](Cheat& cheat) { return cheat.Times(100, "GrantEnergyAd"); }},
	{"energy for advertisements that nobody has time for", 5,
	 [](Cheat& cheat) {
		 return cheat.Times(100, "GrantEnergyAd", {{"claimType", 1}});
	 }},
	{"what is for higher levels", 0,
	 [](Cheat& cheat) {
		 // The five prices add up to 100000, a tenth of this money, so a refusal can't come from
		 // being poor.
		 cheat.test.server.GetDatabase().Do("UPDATE accounts SET MN = 1000000");
		 return cheat.Buys("Hypercar", 90000) + cheat.Buys("Taxi", 1500) + cheat.Buys("Trophy", 100) +
				cheat.Buys("PC_2", 400) + cheat.Buys("Crown", 8000);
	 }},
	{"pictures that are larger than they look", 0,
	 [](Cheat& cheat) {
		 const std::string own = "pictures/" + cheat.account.playFabId + "/new";
		 // This one must be accepted: it shows that the additional byte alone is no reason for
		 // refusal, and that the width makes the difference for the next picture.
		 EXPECT_TRUE(cheat.Send("UploadPicture", {{"uploadUrl", own}, {"data", Padded(1000)}}).result);
		 return int{cheat.Send("UploadPicture", {{"uploadUrl", own}, {"data", Padded(1100)}}).result.has_value()};
	 }},
	{"names that offend, hide or turn the text round", 0,
	 [](Cheat& cheat) {
		 int granted = 0;
		 // Among these are zero-width spaces, alone and within a name, a sign that reverses the
		 // direction of the text, markup for the size, and blanks.
		 for (const char* name : {"the $h1t", "\u200B\u200B\u200B", "No\u200Bra", "\u202Earon", "<size=90>Nora", "   "})
			 granted += cheat.Send("UpdateDisplayName", {{"displayName", name}}).result.has_value();
		 return granted;
	 }},
	{"friend requests from an army", 100,
	 [](Cheat& cheat) {
		 Cheat friendly(cheat.test, "friend");
		 for (int i = 0; i < 120; ++i) {
			 Cheat soldier(cheat.test, "soldier" + std::to_string(i));
			 soldier.Gets("SendFriendRequest", {{"playerPlayFabId", friendly.account.playFabId}});
		 }
		 // With 120 requests sent, the list may be full. Friendly's own request to somebody and
		 // its acceptance must still work, or strangers could keep a player from making friends.
		 EXPECT_TRUE(friendly.Gets("SendFriendRequest", {{"playerPlayFabId", cheat.account.playFabId}}));
		 EXPECT_TRUE(cheat.Gets("AcceptFriendRequest", {{"playerPlayFabId", friendly.account.playFabId}}))
			 << "the army has closed the door";
		 const auto requests = friendly.Ask(protocol::GetPlayerInfo{}).readOnlyData.at("FriendsData").value;
		 return static_cast<int>(engine::ParseJsonText(requests).size());
	 }},
	{"more friends than anybody has", 200,
	 [](Cheat& cheat) {
		 int friends = 0;
		 // The others do the asking and the cheat accepts, so the limit has to be checked on
		 // accepting and not just on sending a request.
		 for (int i = 0; i < 210; ++i) {
			 Cheat other(cheat.test, "friend" + std::to_string(i));
			 other.Gets("SendFriendRequest", {{"playerPlayFabId", cheat.account.playFabId}});
			 friends += cheat.Gets("AcceptFriendRequest", {{"playerPlayFabId", other.account.playFabId}});
		 }
		 return friends;
	 }},
	{"a database full of sign-ins", 0,
	 [](Cheat& cheat) {
		 // If sign-in answers were kept whole with this value in them, a hundred would take some
		 // ten million characters.
		 cheat.Stores("OB_Missions", "[\"" + std::string(100'000, 'a') + "\"]");
		 for (int i = 0; i < 100; ++i) cheat.Send("LoginWithCustomId", {{"customId", "cheat"}});
		 // A sum over no rows is null, which coalesce turns into 0. The result is in thousands, so
		 // up to 999 characters in all count as nothing.
		 auto answers = cheat.test.server.GetDatabase().Ask("SELECT coalesce(sum(length(answer)), 0) FROM answers");
		 answers.Next();
		 return static_cast<int>(answers.Integer(0) / 1000);
	 }},
	{"pictures that take minutes to show", 0,
	 [](Cheat& cheat) {
		 const auto bytes = engine::Image(8, 8, engine::Colour::White()).ToJpeg(80);
		 std::string file(bytes.begin(), bytes.end());
		 // The scan begins at the marker ff da, and `more` runs from there up to the two bytes
		 // that end the file. Putting it in a hundred times gives a small picture of 8 by 8 with
		 // 101 scans, all of which a decoder would work through.
		 const auto scan = file.find("\xff\xda");
		 const std::string more = file.substr(scan, file.size() - 2 - scan);
		 for (int i = 0; i < 100; ++i) file.insert(scan, more);
		 const std::string own = "pictures/" + cheat.account.playFabId + "/new";
		 return int{
			 cheat.Send("UploadPicture", {{"uploadUrl", own}, {"data", engine::ToBase64(file)}}).result.has_value()};
	 }},
	{"asking again after a refusal", 0,
	 [](Cheat& cheat) {
		 // The first request and its refusal must both succeed, otherwise the last line would
		 // prove nothing.
		 Cheat other(cheat.test, "other");
		 EXPECT_TRUE(cheat.Gets("SendFriendRequest", {{"playerPlayFabId", other.account.playFabId}}));
		 EXPECT_TRUE(other.Gets("DeclineFriendRequest", {{"playerPlayFabId", cheat.account.playFabId}}));
		 return int{cheat.Gets("SendFriendRequest", {{"playerPlayFabId", other.account.playFabId}})};
	 }},
};

TEST(DishonestWays, LeadNowhere) {
	for (const Way& way : Ways) {
		SCOPED_TRACE(way.name);
		// Each attempt gets a server of its own, so no limit used up by one attempt hides the
		// success of another.
		TestServer test;
		Cheat cheat(test);
		const auto begin = std::chrono::steady_clock::now();
		EXPECT_LE(way.tryIt(cheat), way.most);
		EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(10)) << "nobody else got an answer";
		Guest friendly(test, "friendly");
		EXPECT_EQ(friendly.Balances().at("EN"), 35) << "the server goes on for others";
	}
}

// Accounts and pictures are kept for good, and anybody can make ever new ones.
TEST(OneAddress, FillsNoDisk) {
	server::Limits limits;
	limits.kept = {2000, std::chrono::seconds(43)};
	TestServer test({}, false, limits);
	// It makes a connection by hand because the address has to be set. Receive answers within the
	// call, so the answer can be looked at right after it.
	const auto comes = [&](const char* address, const std::string& device) {
		std::string answer;
		server::Connection line(test.server, [&](std::string text) { answer = std::move(text); });
		line.address = address;
		line.Receive(
			engine::JsonText({{"id", "1"}, {"call", "LoginWithCustomId"}, {"record", {{"customId", device}}}}));
		return answer.find("\"error\"") == answer.npos;
	};
	// The loop stops at the first refusal, so `players` counts the new accounts that were let in,
	// and they are named from "0" upwards. The bound of 200 ends it if no limit takes hold.
	int players = 0;
	while (players < 200 && comes("203.0.113.7", std::to_string(players))) ++players;
	// The division is one of integers and gives 40, so 38 to 42 accounts are accepted here.
	EXPECT_NEAR(players, 2000 / 49, 2);
	// The address has used up its share, but account "0" exists already and costs nothing new.
	// Another address isn't held back either.
	EXPECT_TRUE(comes("203.0.113.7", "0")) << "who has played before";
	EXPECT_TRUE(comes("198.51.100.1", "elsewhere"));
	test.now += std::chrono::hours(24);
	EXPECT_TRUE(comes("203.0.113.7", "tomorrow"));
}

// Both earn for an hour. The honest one plays missions that take no time, and watches every advertisement that brings
// energy, edits or twice as much; the other only asks.
TEST(Liars, EarnLittleMoreThanTheKeenest) {
	const engine::Json hard{{"missionDifficulty", "Hard"}, {"isDoubleRewards", false}};
	const engine::Json twice{{"missionDifficulty", "Hard"}, {"isDoubleRewards", true}};
	const auto release = [](Cheat& player) {
		// The advertisement is tried first, and the plain way if that is refused. The first that
		// is granted ends the function, so a clip isn't released twice.
		for (const int way : {1, 0}) {  // an advertisement, while there are any
			if (player.Gets("VideoEditorRelease", {{"clipsToRelease", {0, 1, 2}}, {"claimType", way}})) return;
		}
	};
	const auto earnings = [&](bool isHonest) {
		TestServer test;
		Cheat player(test);
		player.Gets("OnPlayerFinishedOnBoarding");
		int clips = 0;
		const auto mission = [&] {
			// The honest player has to have the mission accepted before the reward. The liar
			// leaves that out and claims the double reward straight away.
			const bool mayPlay = isHonest ? player.Gets("MissionAccepted", hard) : true;
			if (!mayPlay || !player.Gets("HandleMissionRewards", isHonest ? hard : twice)) return false;
			// Three missions give three clips, which are edited and released together. Doing this
			// at every third keeps the indices 0, 1 and 2 valid.
			if (++clips % 3 == 0) {
				player.Times(3, "VideoEditorRoll", {{"clipsIdsLockedList", {0, 1, 2}}});
				release(player);
			}
			return true;
		};
		for (int minute = 0; minute < 60; ++minute, test.now += std::chrono::minutes(1)) {
			// Within a minute missions are played until one is refused, then energy is asked for.
			// If it is granted, play goes on, otherwise the next minute begins. The clock moves in
			// the outer loop alone, so the inner ones end when the server's limits are reached.
			do {
				while (mission()) {
				}
			} while (player.Gets("GrantEnergyAd", {{"claimType", 1}, {"source", "Store"}}));
		}
		return player.Balances();
	};
	auto honest = earnings(true);
	auto liar = earnings(false);
	for (const char* currency : {"MN", "FO", "XP"}) {
		std::cout << currency << ": " << honest[currency] << " honest, " << liar[currency] << " lied" << std::endl;
		// If the honest player has earned 1000, the liar may have up to 1500.
		EXPECT_LE(liar[currency], honest[currency] * 1.5) << currency;
	}
}

TEST(Keys, CantBeGuessed) {
	TestServer test;
	Guest guest(test, "device");
	const std::string secret(64, 'a');
	// A word, a key one character short, and one of the right length made of a letter that is no
	// hexadecimal digit. They are refused for their form, both for linking and for signing in.
	for (const std::string& easy : {std::string("nora@play"), std::string(63, 'a'), std::string(64, 'z')}) {
		EXPECT_EQ(guest.Refused(protocol::LinkPlatform{easy, true}), ErrorCode::BadRequest);
		EXPECT_EQ(guest.Refused(protocol::LoginWithPlatform{easy, true, "", ""}), ErrorCode::BadRequest);
	}
	guest.Ask(protocol::LinkPlatform{secret, true});

	Guest thief(test);
	// These keys have the right form, 64 hexadecimal digits, so each counts as a real try. The key
	// that follows is the right one and is refused all the same.
	for (int i = 0; i < 100; ++i) thief.Refused(protocol::LoginWithPlatform{fmt::format("{:064x}", i), false, "", ""});
	EXPECT_EQ(thief.Refused(protocol::LoginWithPlatform{secret, false, "", ""}), ErrorCode::Refused)
		<< "even a hit is worth nothing after so many tries";
}

}  // namespace
