/*
 * Checks how players find, share, close and leave rooms, with guests on one server in the test
 * process. A request is answered directly, but news about the others comes as pushes and talk as
 * heard lines, so a test polls a guest before it looks at them. Where a delay matters, the test
 * first moves the clock and then calls Tidy, which acts on the time that has passed.
 */
#include "tests/server/Guest.h"

using namespace rules;

namespace {

struct Rooms : testing::Test {
	// Declared before the guests, so that it outlives them: they hold a reference to its server.
	TestServer test;
	Guest nora{test, "device"};
	Guest sami{test, "device-2"};
	Guest lina{test, "device-3"};

	static protocol::EnterRoom Race(int laps) { return {"Race", "", {{"laps", laps}}, 2}; }
};

TEST_F(Rooms, BringThoseTogetherWhoWantTheSame) {
	const auto first = nora.Ask(Race(2));
	EXPECT_EQ(first.player, 1);
	EXPECT_NE(lina.Ask(Race(3)).room, first.room);
	const auto others = nora.Ask(protocol::GetWaitingRooms{"Race"}).properties;
	ASSERT_EQ(others.size(), 1u) << "besides her own";
	EXPECT_EQ(others[0]["laps"], 3);
	const auto among = nora.Ask(protocol::EnterRoom{"Friends/Race", "", {{"laps", 2}}, 3});
	// Her 7 laps and limit of 2 give way to what the room was made with: 2 laps and 3 places.
	const auto friends = lina.Ask(protocol::EnterRoom{"Friends/Race", "", {{"laps", 7}}, 2});
	EXPECT_EQ(friends.room, among.room) << "friends don't wait for each other in vain";
	EXPECT_EQ(friends.properties["laps"], 2);
	EXPECT_EQ(friends.playerLimit, 3);
	const auto second = sami.Ask(Race(2));
	EXPECT_EQ(second.room, first.room);
	EXPECT_EQ(second.players, std::vector{1});
	nora.Poll();
	EXPECT_EQ(nora.pushes.back()["event"], "joined");
	Guest late(test, "device-4");
	EXPECT_NE(late.Ask(Race(2)).room, first.room) << "it is full";
	auto joiner = Race(9);
	// Nobody waits with 9 laps, and without leave to create a room the search ends in NotFound.
	joiner.mayCreate = false;
	EXPECT_EQ(late.Refused(joiner), protocol::ErrorCode::NotFound);

	nora.Ask(protocol::LeaveRoom{first.room});
	sami.Poll();
	EXPECT_EQ(sami.pushes.back()["event"], "left");
	// She had 1 and Sami has 2, so coming back makes her 3.
	EXPECT_EQ(nora.Ask(Race(2)).player, 3) << "no number is given twice";
	EXPECT_NE(nora.Refused(protocol::CloseRoom{first.room}), protocol::ErrorCode{}) << "Sami was there before";
	// He has been there longest since Nora left, so he may close it. A closed room takes in no
	// newcomers.
	sami.Ask(protocol::CloseRoom{first.room});
	nora.link_->Close();
	EXPECT_NE(lina.Ask(Race(2)).room, first.room);
}

TEST_F(Rooms, KeepAPlaceForSomeSecondsWhenALineDrops) {
	const protocol::EnterRoom lobby{"Hosted/Game", "", nullptr, 3};
	const std::string room = nora.Ask(lobby).room;
	const protocol::EnterRoom back{"Return", room, nullptr, 1};
	sami.Ask(lobby);
	sami.link_->Close();
	// Talk is written as '>' and the room, the number of the one it is meant for, and the words; 0
	// means all the others. Sami is away, so this has to wait for him.
	nora.link_->Send(">" + room + " 0 hurry");
	nora.Poll();
	EXPECT_EQ(lina.Refused(back), protocol::ErrorCode::NotFound) << "it is Sami's place";
	sami.Connect();
	sami.LogIn("device-2");
	EXPECT_EQ(sami.Ask(back).player, 2);
	sami.Poll();
	EXPECT_EQ(sami.heard, std::vector{"<" + room + " 1 hurry"});

	sami.link_->Close();
	// That is 3 million characters. Fewer than 120 of the 300 lines may be kept for him, so less
	// than 1.2 million.
	for (int i = 0; i < 300; ++i) nora.link_->Send(">" + room + " 0 " + std::string(10'000, 'x'));
	nora.Poll();
	sami.Connect();
	sami.LogIn("device-2");
	sami.heard.clear();
	sami.Ask(back);
	sami.Poll();
	EXPECT_GT(sami.heard.size(), 10u);
	EXPECT_LT(sami.heard.size(), 120u) << "nobody drowns the others in words";

	sami.link_->Close();
	test.now += std::chrono::seconds(20);
	nora.pushes.clear();
	// Twenty seconds are longer than a place is kept, but it is Tidy that gives it up and tells
	// the others.
	test.server.rooms.Tidy(test.server);
	nora.Poll();
	ASSERT_FALSE(nora.pushes.empty()) << "she may be waiting for him without a word";
	EXPECT_EQ(nora.pushes.back()["event"], "left");

	lina.Ask(lobby);
	nora.link_->Close();
	test.now += std::chrono::seconds(20);
	test.server.rooms.Tidy(test.server);
	lina.Poll();
	EXPECT_EQ(lina.pushes.back()["event"], "left");
	// Lina alone is left in a room for three, so it isn't turned down for being full.
	EXPECT_NE(Guest(test, "device-4").Ask(lobby).room, room) << "nobody is led into a game whose host has gone";
}

TEST_F(Rooms, PassToTheNextOneWhenTheirLeaderKeepsAllWaiting) {
	protocol::EnterRoom race{"Match/Race", "", nullptr, 2};
	const auto passes = [&](int seconds) {
		test.now += std::chrono::seconds(seconds);
		test.server.rooms.Tidy(test.server);
		nora.Poll();
		sami.Poll();
	};
	// Nothing clears the pushes in this test, so the counts add up. A step that changes nothing
	// shows the same number as the one before.
	const auto left = [](const Guest& guest) {
		return std::ranges::count(guest.pushes, engine::Json("left"), [](const auto& push) { return push["event"]; });
	};
	auto endless = race;
	endless.playerLimit = 30;  // so that it is never full
	EXPECT_NE(Guest(test, "device-4").Ask(endless).room, nora.Ask(race).room);
	passes(100);
	const std::string room = sami.Ask(race).room;
	// Nora's 100 seconds alone don't count. Once Sami has filled the race, 10 seconds are too few
	// and 20 are enough.
	passes(10);
	EXPECT_EQ(left(sami), 0);
	passes(10);
	EXPECT_EQ(left(sami), 1);
	EXPECT_EQ(left(nora), 1) << "she doesn't believe that she is still there";
	EXPECT_EQ(nora.pushes.back()["data"], "waited");
	EXPECT_EQ(nora.Ask(race).players, std::vector{2}) << "welcome, but she doesn't lead";
	// Sami leads now, so the closing is his. After it no leader is replaced, however long it
	// takes.
	sami.Ask(protocol::CloseRoom{room});
	passes(100);
	EXPECT_EQ(left(sami), 1) << "they are racing";

	const protocol::EnterRoom lobby{"Lobby", "", nullptr, 2};
	nora.Ask(lobby);
	sami.Ask(lobby);
	passes(200);
	EXPECT_EQ(left(sami), 1) << "nothing begins there";

	auto larger = race;
	larger.playerLimit = 3;
	nora.Ask(larger);
	passes(200);
	sami.Ask(larger);
	// Two in a race for three are given longer: nothing happens after 110 seconds, but by 130 the
	// leader has to go.
	passes(110);
	EXPECT_EQ(left(sami), 1) << "somebody else may come";
	passes(20);
	EXPECT_EQ(left(sami), 2);
	passes(200);
	EXPECT_EQ(nora.Ask(larger).players, std::vector{2}) << "whoever is alone keeps nobody waiting";
}

TEST_F(Rooms, HaveOneSeatForAPlayer) {
	const protocol::EnterRoom lobby{"Lobby", "", nullptr, 3};
	const auto first = nora.Ask(lobby);
	sami.Ask(lobby);
	// The same device is the same player on a second line, so the seat moves there and the first
	// line is told.
	Guest again(test, "device");
	EXPECT_EQ(again.Ask(lobby).players, std::vector{2});
	nora.Poll();
	EXPECT_EQ(nora.pushes.back()["event"], "left");
	EXPECT_EQ(nora.pushes.back()["name"], "1") << "herself";
	EXPECT_EQ(nora.pushes.back()["data"], "elsewhere");
	// The clock stands still, so all forty rounds fall into one moment. Send is used because Ask
	// would report each refusal on the way as a failure.
	for (int i = 0; i < 40; ++i)
		again.Send("LeaveRoom", {{"room", first.room}}), again.Send("EnterRoom", engine::ToJson(lobby));
	EXPECT_EQ(again.Refused(lobby), protocol::ErrorCode::Refused) << "nobody comes and goes all the time";
}

TEST_F(Rooms, AreNotForThoseWhoWantToFillTheServer) {
	EXPECT_EQ(nora.Refused(protocol::EnterRoom{"Race", "", std::string(5000, 'x'), 2}),
			  protocol::ErrorCode::BadRequest);
	// Four rooms at a time are granted to one player; the fifth is refused.
	for (int i = 0; i < 4; ++i) nora.Ask(Race(i));
	EXPECT_EQ(nora.Refused(Race(9)), protocol::ErrorCode::BadRequest);
}

TEST_F(Rooms, CarryWhatIsSaidToThoseWhoAreThere) {
	const std::string room = nora.Ask(protocol::EnterRoom{"Lobby", "", nullptr, 3}).room;
	sami.Ask(protocol::EnterRoom{"Lobby", "", nullptr, 3});
	lina.Ask(protocol::EnterRoom{"Lobby", "", nullptr, 3});
	const auto say = [&](Guest& guest, const std::string& text) {
		guest.link_->Send(">" + room + text);
		for (Guest* each : {&nora, &sami, &lina, &nora, &sami, &lina}) each->Poll();
	};
	say(nora, " 0 hello all");
	say(sami, " 3 psst");
	EXPECT_TRUE(nora.heard.empty());
	EXPECT_EQ(sami.heard, std::vector{"<" + room + " 1 hello all"});
	EXPECT_EQ(lina.heard, (std::vector{"<" + room + " 1 hello all", "<" + room + " 2 psst"}));
	lina.Ask(protocol::LeaveRoom{room});
	say(lina, " 0 still here");
	// No number at all, then one that isn't a number: neither is passed on.
	say(nora, "");
	say(nora, " x");
	// The words after the line break would read as a line of Sami's, so the message is dropped
	// whole.
	say(nora, " 0 hm\n<" + room + " 2 I am Sami");
	EXPECT_EQ(sami.heard.size(), 1u) << "only those inside are heard, and nonsense isn't";
}

}  // namespace
