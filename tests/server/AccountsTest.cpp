/*
 * Runs a real server in each test and talks to it as one or more guests, to check accounts, names,
 * stored data and the handling of bad lines and messages. Ask expects an answer, Refused gives the
 * error code, with ErrorCode{} for none, and Send and SendText go a level lower. Time stands still
 * unless a test moves test.now, and Poll is what lets waiting messages through. Many steps build
 * on the ones before them in the same test, so their order matters.
 */
#include "rules/Customization.h"
#include "tests/server/Guest.h"

using namespace rules::protocol;

namespace {

TEST(Accounts, FindTheSamePlayerOnTheSameDevice) {
	TestServer test;
	Guest first(test, "device-1");
	EXPECT_TRUE(first.account.newlyCreated);
	EXPECT_EQ(first.account.payload.currencies.at("EN"), 35);
	EXPECT_EQ(first.account.payload.currencies.at("MN"), 0);
	EXPECT_EQ(first.account.payload.readOnlyData.at("FriendsData").value, "{}");
	// Values are JSON text, hence the inner quotes. The text "null" is a stored value; removing a
	// key takes std::nullopt.
	first.Ask(UpdateUserData{{{"EquipedCar", "\"Hatchback\""}, {"EquipedEmote", "null"}}});

	Guest again(test, "device-1");
	EXPECT_FALSE(again.account.newlyCreated);
	EXPECT_EQ(again.account.playFabId, first.account.playFabId);
	EXPECT_EQ(again.account.payload.userData.at("EquipedCar").value, "\"Hatchback\"");
	EXPECT_EQ(again.account.payload.userData.at("EquipedEmote").value, "null");

	Guest other(test, "device-2");
	EXPECT_NE(other.account.playFabId, first.account.playFabId);
	EXPECT_TRUE(other.account.payload.userData.empty());
}

TEST(Accounts, AreKeptInTheFile) {
	// The process number keeps test runs that happen at the same time apart.
	const auto file = std::filesystem::temp_directory_path() / ("accounts" + std::to_string(getpid()) + ".db");
	std::string id;
	{
		TestServer test(file);
		Guest guest(test, "device");
		id = guest.account.playFabId;
	}
	{
		// The first server is gone by the end of its block, so the player found here can only come
		// from the file.
		TestServer test(file);
		EXPECT_EQ(Guest(test, "device").account.playFabId, id);
	}
	// SQLite may leave its log and shared memory files beside the database; removing one that
	// isn't there does no harm.
	for (const char* end : {"", "-wal", "-shm"}) std::filesystem::remove(file.string() + end);
}

// However often the games come back after a lost line, or the server loses its sessions.
TEST(Accounts, GoOnInTheGameThatWasBegunLast) {
	TestServer test;
	const auto passes = [&] { test.now += std::chrono::microseconds(3'600'000'123); };
	const auto comesBack = [&](Guest& guest) {
		passes();
		LoginWithCustomId login{"device", false, "", ""};
		// Says when this game began, which stays the same however often it comes back. Only the
		// ticket is replaced, so the server can tell the older game from the later one even when
		// the older signs in last.
		login.began = guest.account.time;
		guest.account.sessionTicket = guest.Ask(login).sessionTicket;
	};
	const auto isToldToLeave = [](Guest& guest) {
		guest.Poll();
		// The exchange empties the list, so a notice already seen doesn't count again at the next
		// question.
		return std::ranges::any_of(std::exchange(guest.pushes, {}),
								   [](const auto& push) { return push["event"] == "elsewhere"; });
	};
	Guest first(test, "device"), stranger(test, "stranger");
	passes();
	Guest latest(test, "device");
	EXPECT_TRUE(isToldToLeave(first));
	EXPECT_EQ(first.Refused(GetUserInventory{}), ErrorCode::NotSignedIn);
	for (const bool isLost : {false, true, false}) {
		// Without its sessions the server has only the times the games send to judge by.
		if (isLost) test.server.GetDatabase().Do("DELETE FROM sessions");
		comesBack(latest);
		comesBack(first);
		EXPECT_TRUE(isToldToLeave(first));
		EXPECT_FALSE(isToldToLeave(latest));
		EXPECT_EQ(first.Refused(GetUserInventory{}), ErrorCode{}) << "what was done there would be lost";
		EXPECT_EQ(latest.Refused(GetUserInventory{}), ErrorCode{});
	}
	EXPECT_FALSE(isToldToLeave(stranger));
}

// What was done at another computer without a line may be told days later.
TEST(Accounts, LeadNobodyBackInTheIntroduction) {
	TestServer test;
	const struct {
		const char* now;
		const char* told;
		const char* next;
	} phases[]{{"3", "4", "4"},    {"9", "4", "9"},    {"11", "10", "10"},
			   {"10", "12", "12"}, {"12", "10", "12"}, {"16", "4", "16"}};
	for (const auto& [now, told, next] : phases) {
		SCOPED_TRACE(now);
		Guest guest(test, now);
		// The first phase is stored as the present one, then the other arrives late. Phases
		// compare as numbers, since as text "4" would come after "16". From 11 the step back to 10
		// is accepted, from 12 it isn't.
		for (const char* phase : {now, told}) guest.Ask(UpdateUserData{{{"OnBoarding", phase}}});
		EXPECT_EQ(guest.Ask(GetPlayerInfo{}).userData.at("OnBoarding").value, next);
	}
}

TEST(Accounts, NeedAKeyAndASession) {
	TestServer test;
	Guest nobody(test);
	EXPECT_EQ(nobody.Refused(LoginWithCustomId{}), ErrorCode::BadRequest);
	// The false forbids creating an account, so an unknown device is refused.
	EXPECT_EQ(nobody.Refused(LoginWithCustomId{"stranger", false, "", ""}), ErrorCode::AccountNotFound);
	EXPECT_EQ(nobody.Refused(GetUserInventory{}), ErrorCode::NotSignedIn);

	Guest guest(test, "device");
	guest.Ask(LogOut{});
	EXPECT_EQ(guest.Refused(GetUserInventory{}), ErrorCode::NotSignedIn);
}

TEST(Accounts, StayInOneCountryASeason) {
	TestServer test;
	Guest guest(test, "device");
	const auto comesFrom = [&](const char* country) {
		guest.Ask(LoginWithCustomId{"device", true, country, ""});
		return guest.Ask(GetPlayerProfile{}).locations.at(0).countryCode;
	};
	EXPECT_EQ(comesFrom("SA"), "SA");
	EXPECT_EQ(comesFrom("EG"), "SA");
	// A new country is taken only once the clock has moved on; the login before it leaves the
	// first one in place.
	test.now += std::chrono::hours(24);
	EXPECT_EQ(comesFrom("EG"), "EG");
}

// Who gets in with which of two secrets. A and B are players whose devices have been here before.
TEST(Accounts, AreFoundByEitherSecretAndNeverLost) {
	TestServer test;
	const std::string pass(64, 'a'), otherPass(64, 'b');
	const std::string a = Guest(test, "device A").account.playFabId, b = Guest(test, "device B").account.playFabId;
	// Signs in with both secrets at once and returns the player found. An unknown secret is
	// attached to the player the other one finds. Where both are known and disagree, the device
	// decides and the pass stays with its player. Where neither is known, a new player is made.
	const auto opens = [&](const std::string& device, const std::string& platform) {
		return Guest(test).Ask(LoginWithPlatform{platform, true, "", device}).playFabId;
	};
	EXPECT_EQ(opens("device A", pass), a) << "a pass is new to an old player";
	EXPECT_EQ(opens("", pass), a);
	EXPECT_EQ(opens("fresh folder", pass), a) << "the game's files were lost";
	EXPECT_EQ(Guest(test, "fresh folder").account.playFabId, a) << "the pass was lost afterwards";
	EXPECT_EQ(opens("device B", pass), b) << "what was played here goes on here";
	EXPECT_EQ(opens("", pass), a) << "the pass was taken from its player";
	const std::string c = opens("newcomer", otherPass);
	EXPECT_TRUE(c != a && c != b);

	Guest guest(test);
	EXPECT_EQ(guest.Ask(LoginWithCustomId{"another folder", true, "", otherPass}).playFabId, c) << "the guest's road";
}

TEST(Accounts, TakeAnothersPassOnlyByForceAndNeverTheLastKey) {
	TestServer test;
	const std::string pass(64, 'a'), lonely(64, 'b');
	Guest owner(test, "device"), other(test, "device-2"), withPassAlone(test);
	withPassAlone.Ask(LoginWithPlatform{lonely, true, "", ""});
	owner.Ask(LinkPlatform{pass, false});
	EXPECT_EQ(other.Refused(LinkPlatform{pass, false}), ErrorCode::Refused);
	// Even force doesn't help here, as the pass is that player's only key. The owner below loses a
	// pass too, but still has a device.
	EXPECT_EQ(other.Refused(LinkPlatform{lonely, true}), ErrorCode::Refused) << "nothing would open that player";
	other.Ask(LinkPlatform{pass, true});
	EXPECT_EQ(Guest(test).Ask(LoginWithPlatform{pass, true, "", ""}).playFabId, other.account.playFabId);
	EXPECT_EQ(Guest(test, "device").account.playFabId, owner.account.playFabId);
}

TEST(Names, CarryATagOfThreeCharacters) {
	TestServer test;
	Guest guest(test, "device");
	Guest twin(test, "device-2");
	const std::string name = guest.Ask(UpdateDisplayName{"Nora"}).displayName;
	// Four letters and the tag of three.
	EXPECT_EQ(name.size(), 7u);
	EXPECT_TRUE(name.starts_with("Nora")) << name;
	EXPECT_NE(twin.Ask(UpdateDisplayName{"Nora"}).displayName, name);
	EXPECT_EQ(guest.Ask(GetPlayerProfile{}).displayName, name);
	// In turn: empty, too short, too long at 23 letters, and with a control character.
	for (const char* bad : {"", "Al", "abcdefghijklmnopqrstuvw", "tab\tbed"})
		EXPECT_NE(guest.Refused(UpdateDisplayName{bad}), ErrorCode{}) << bad;
	guest.Ask(UpdateDisplayName{"نورة"});
}

TEST(UserData, IsStoredWholeOrNotAtAll) {
	TestServer test;
	Guest guest(test, "device");
	// One broken value refuses the whole update, so the valid OnBoarding beside it isn't stored
	// either.
	EXPECT_NE(guest.Refused(UpdateUserData{{{"OnBoarding", "3"}, {"PlayerTitle", "{broken"}}}), ErrorCode{});
	EXPECT_TRUE(guest.Ask(GetPlayerInfo{}).userData.empty());
	guest.Ask(UpdateUserData{{{"OnBoarding", "3"}}});
	guest.Ask(UpdateUserData{{{"OnBoarding", std::nullopt}}});
	EXPECT_TRUE(guest.Ask(GetPlayerInfo{}).userData.empty());
}

TEST(UserData, KeepsTheRestOfAnOutfitWhereOnePieceIsNotThePlayers) {
	TestServer test;
	Guest guest(test, "device");
	guest.Ask(UpdateUserData{{{"EquipedCus", R"({"Hat": "NoneHat", "Top": "PlainTee"})"}}});
	// The crown isn't the player's, so the hat worn before stays, while the new top is accepted.
	guest.Ask(UpdateUserData{{{"EquipedCus", R"({"Hat": "Crown", "Top": "SunnyTee"})"}}});
	const auto worn = engine::ParseJson<std::map<rules::Customization, std::string>>(
		guest.Ask(GetPlayerInfo{}).userData.at("EquipedCus").value);
	EXPECT_EQ(worn.at(rules::Customization::Top), "SunnyTee");
	EXPECT_EQ(worn.at(rules::Customization::Hat), "NoneHat");
}

TEST(Lines, GiveALostAnswerAgainWithoutDoingItTwice) {
	TestServer test(std::filesystem::path{}, true);
	Guest guest(test, "device");
	const engine::Json add{{"functionName", "AddEnergy"}, {"functionParameter", engine::Json::object()}};

	// The server does the work and then loses the one answer, closing the line.
	test.server.trouble.lostAnswers = 1;
	std::string reason;
	guest.link_->closed = [&](const std::string& why) { reason = why; };
	EXPECT_FALSE(guest.Send("ExecuteFunction", add, "lost-1").result);
	EXPECT_FALSE(reason.empty());
	EXPECT_FALSE(guest.link_->IsOpen());

	guest.Connect();
	// The same id marks this as the same call. It gets the kept answer, and the energy stays at 35
	// + 50 = 85 where a second run would give 135.
	const auto again = guest.Send("ExecuteFunction", add, "lost-1");
	ASSERT_TRUE(again.result);
	EXPECT_EQ(guest.Balances().at("EN"), 85);
	// Even after signing in afresh.
	guest.LogIn("device");
	EXPECT_EQ(guest.Send("ExecuteFunction", add, "lost-1").result, again.result);
	EXPECT_EQ(guest.Balances().at("EN"), 85);
}

TEST(Lines, CanBeSlowRefuseAndDrop) {
	TestServer test;
	Guest guest(test, "device");
	test.server.trouble.refusals = 1;
	EXPECT_EQ(guest.Refused(GetUserInventory{}), ErrorCode::Unavailable);

	test.server.trouble.delay = std::chrono::seconds(5);
	// No answer comes while the clock stands still; it arrives at the first Poll after five
	// seconds have passed.
	EXPECT_FALSE(guest.Send("GetUserInventory", {}).result);
	test.now += std::chrono::seconds(5);
	int answers = 0;
	guest.link_->received = [&](const std::string&) { ++answers; };
	guest.Poll();
	EXPECT_EQ(answers, 1);

	test.server.trouble.unreachable = true;
	guest.Poll();
	EXPECT_FALSE(guest.link_->IsOpen());
}

TEST(Lines, NeverAnswerFromInsideSend) {
	TestServer test;
	Guest guest(test, "device");
	int answers = 0;
	guest.link_->received = [&](const std::string&) { ++answers; };
	guest.link_->Send("{}");
	EXPECT_EQ(answers, 0);
	// One Poll isn't enough: the answer comes with the second, so a caller is never called back
	// while still sending.
	guest.Poll();
	EXPECT_EQ(answers, 0);
	guest.Poll();
	EXPECT_EQ(answers, 1);
}

TEST(Messages, ThatMakeNoSenseAreRefusedAndChangeNothing) {
	TestServer test;
	Guest guest(test, "device");
	// Nesting this deep could exhaust the stack of a parser that calls itself for each bracket.
	const std::string deep(100000, '[');
	for (const std::string& text : {std::string(), std::string("null"), std::string("[]"), std::string("{\"id\":{}}"),
									std::string("\xff\xfe"), deep, std::string("{\"id\":\"1\",\"record\":") + deep,
									std::string("{\"call\":\"Nothing\"}"), std::string(2 << 20, ' ')})
		EXPECT_TRUE(guest.SendText(text).error) << text.substr(0, 40);
	EXPECT_TRUE(guest.Send("PurchaseItem", "text").error);
	// A valid JSON number, but far beyond any integer type.
	EXPECT_TRUE(guest.Send("PurchaseItem", {{"Price", 1e300}}).error);
	EXPECT_EQ(guest.Balances().at("EN"), 35);
}

}  // namespace
