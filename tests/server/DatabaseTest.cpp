/*
 * Puts a server's SQLite file through damage, loss, foreign locks, a full disk and a clock that
 * runs behind, and checks what a player finds afterwards. Most tests open a TestServer in an inner
 * block, change something, let the block end so that the file is closed, then spoil the file and
 * open it again. The fixture's second connection plays the other program and is also the source
 * for the dated copies that server::Copies makes. It has to be closed before the file is damaged
 * or replaced.
 */
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "server/Connection.h"
#include "server/Copies.h"
#include "server/Database.h"
#include "tests/TestFolder.h"
#include "tests/server/Guest.h"

#include <sqlite3.h>

#include <fstream>

using namespace rules::protocol;

namespace {

// What happens to files on other people's machines.
class BackendFiles : public testing::Test {
protected:
	// As another program does.
	void Outside(const char* order) {
		// The connection is opened by the first order and kept, so a lock taken by one order lasts
		// until a later one gives it back.
		if (!other) sqlite3_open(file.c_str(), &other);
		ASSERT_EQ(sqlite3_exec(other, order, nullptr, nullptr, nullptr), SQLITE_OK) << sqlite3_errmsg(other);
	}
	~BackendFiles() override { sqlite3_close(other); }

	static PurchaseItem Banana() { return {"VTE_CatalogV1", "Bannana", "MN", 0, {}}; }

	// The folder stands before the path because members are initialized in this order and the path
	// is built from it.
	TestFolder folder;
	std::filesystem::path file = folder.Path() / "backend.db";
	sqlite3* other = nullptr;
	engine::Log::Recorder log;
};

TEST_F(BackendFiles, ThatAreDamagedGiveWayToTheirLatestCopy) {
	std::string player;
	{
		TestServer test(file);
		player = Guest(test, "device").account.playFabId;
	}
	Outside("VACUUM");
	// Five copies are made over four days, two of them on the last day, and three files are
	// expected to remain.
	for (const char* day : {"2026-01-29T12:00:00Z", "2026-01-30T12:00:00Z", "2026-01-31T12:00:00Z",
							"2026-02-01T12:00:00Z", "2026-02-01T18:00:00Z"})
		server::Copies(file).Make(other, *engine::FromIso(day));
	EXPECT_EQ(server::Copies(file).All().size(), 3u);
	// The exchange leaves a null pointer behind, which sqlite3_close takes without harm when the
	// fixture is destroyed.
	sqlite3_close(std::exchange(other, nullptr));

	// Opening for reading and writing keeps the rest of the file. The first 100 bytes are SQLite's
	// header, so the file still looks like a database and the damage lies behind that.
	std::fstream(file, std::ios::in | std::ios::out | std::ios::binary).seekp(100) << std::string(20000, 'x');
	{
		TestServer test(file);
		EXPECT_EQ(Guest(test, "device").account.playFabId, player);
	}
	EXPECT_TRUE(log.Has("backend.db.2026-02-01"));
	EXPECT_TRUE(std::filesystem::exists(file.string() + ".damaged"));

	// Now there is neither a whole file nor a copy. The server must give up with advice to the
	// player and not begin an empty database.
	for (const auto& copy : server::Copies(file).All()) std::filesystem::remove(copy);
	std::ofstream(file, std::ios::binary) << std::string(20000, 'x');
	try {
		TestServer test(file);
		FAIL() << "there was nothing to go back to";
	} catch (const server::DatabaseError& error) {
		EXPECT_NE(std::string(error.what()).find("Move it away"), std::string::npos) << error.what();
	}
}

// However they came to be lost, and whatever the clock said when the copies were made.
TEST_F(BackendFiles, AreNeverBegunAnewBesideAWholeCopy) {
	const auto damage = [](const std::filesystem::path& path) {
		std::fstream(path, std::ios::in | std::ios::out | std::ios::binary).seekp(100) << std::string(20000, 'x');
	};
	std::string player;
	{
		TestServer test(file);
		Guest guest(test, "device");
		player = guest.account.playFabId;
		// The first copy made bears the latest date, as if the clock had been wrong. The picture's
		// address tells later which copy came back: it has to be the one made last, of 2026-01-31,
		// and not the one dated 2031.
		for (const char* day : {"2031-05-01T12:00:00Z", "2026-01-30T12:00:00Z", "2026-01-31T12:00:00Z"}) {
			guest.Ask(UpdateAvatarUrl{day});
			// The comma makes Outside run before `other` is read. On the first round that matters,
			// as it is Outside which opens the connection.
			server::Copies(file).Make((Outside("VACUUM"), other), *engine::FromIso(day));
		}
		sqlite3_close(std::exchange(other, nullptr));
	}
	const std::function<void()> losses[] = {
		[&] { damage(file); },
		[&] { std::filesystem::resize_file(file, 0); },
		[&] { std::filesystem::remove(file); },
	};
	// Each loss hits the file which the round before has brought back, so recovery has to leave a
	// file that can be lost and recovered again.
	for (const auto& lose : losses) {
		lose();
		TestServer test(file);
		Guest guest(test, "device");
		EXPECT_EQ(guest.account.playFabId, player);
		EXPECT_EQ(guest.account.payload.profile.avatarUrl, "2026-01-31T12:00:00Z") << "an older copy than there was";
	}

	// With the latest copy damaged as well, the next older one must be taken, and the picture is
	// that of 2026-01-30.
	const std::string latest = file.string() + ".2026-01-31";
	damage(latest);
	damage(file);
	// The bytes are read before the server starts, because afterwards this path holds the
	// recovered file. They must be found unchanged under a numbered name, so an earlier damaged
	// file isn't overwritten.
	const std::string lost = *engine::Files::Read(file);
	{
		TestServer test(file);
		EXPECT_EQ(Guest(test, "device").account.payload.profile.avatarUrl, "2026-01-30T12:00:00Z");
	}
	EXPECT_EQ(engine::Files::Read(file.string() + ".damaged-2"), lost);

	for (const auto& copy : server::Copies(file).All()) damage(copy);
	std::filesystem::remove(file);
	// A missing file beside damaged copies isn't taken for a first start. PutAside is the player's
	// own decision, and after it the same path opens with a new account.
	EXPECT_THROW(TestServer{file}, server::DatabaseError);
	server::Copies(file).PutAside();
	TestServer test(file);
	EXPECT_NE(Guest(test, "device").account.playFabId, player) << "the player wanted to begin anew";
}

// The killed game's log stayed behind, and would be taken for that of the file which is now beside it.
TEST_F(BackendFiles, ArePutOverThoseOfAKilledGameWithoutHarm) {
	const std::filesystem::path killed = folder.Path() / "killed.db", copy = folder.Path() / "copy.db";
	const auto playedAt = [](const std::filesystem::path& place, const std::string& device, auto end) {
		TestServer test(place);
		Guest guest(test, device);
		// Fifty writes of more than 500 characters each make sure that the write-ahead log has
		// something in it.
		for (int i = 0; i < 50; ++i) guest.Ask(UpdateAvatarUrl{std::string(500, 'a') + device});
		// This runs while the server is still open. SQLite usually empties and removes the log
		// when the last connection closes, so the files of a killed game can be had at this moment
		// and not after it.
		end();
	};
	playedAt(file, "device", [&] {
		Outside("VACUUM");
		server::Copies(file).Make(other, *engine::FromIso("2026-01-31T12:00:00Z"));
		sqlite3_close(std::exchange(other, nullptr));
	});
	playedAt(folder.Path() / "other.db", "somebody else", [&] {
		for (const char* part : {"", "-wal"})
			std::filesystem::copy_file(folder.Path() / (std::string("other.db") + part), killed.string() + part);
	});
	ASSERT_GT(std::filesystem::file_size(killed.string() + "-wal"), 0u);
	// Both the player's file and its dated copy are laid over the killed game's file, each time
	// with the foreign log still beside it.
	for (const std::filesystem::path& whole : {file, server::Copies(file).All().front()}) {
		// The pair is laid out anew in each round, as the server of the round before has opened
		// and changed it.
		for (const char* part : {"", "-wal"})
			std::filesystem::copy_file(killed.string() + part, copy.string() + part,
									   std::filesystem::copy_options::overwrite_existing);
		std::filesystem::copy_file(whole, copy, std::filesystem::copy_options::overwrite_existing);
		TestServer test(copy);
		EXPECT_FALSE(Guest(test, "device").account.newlyCreated) << whole;
	}
	// The counterpart: a file with its own log must keep it, so throwing away whatever log is
	// found would fail here.
	TestServer test(killed);
	EXPECT_FALSE(Guest(test, "somebody else").account.newlyCreated) << "its own log belongs to it";
}

TEST_F(BackendFiles, GoBackToTheDayThatIsAskedFor) {
	// It opens a server of its own, so it must not be called while another one has the file.
	const auto pictureIs = [&](const char* url) {
		TestServer test(file);
		EXPECT_EQ(Guest(test, "device").account.payload.profile.avatarUrl, url);
	};
	{
		TestServer test(file);
		Guest guest(test, "device");
		for (const char* day : {"2026-01-29", "2026-01-30", "2026-01-31"}) {
			guest.Ask(UpdateAvatarUrl{day});
			server::Copies(file).Make((Outside("VACUUM"), other), *engine::FromIso(std::string(day) + "T12:00:00Z"));
		}
		guest.Ask(UpdateAvatarUrl{"a great mishap"});
		sqlite3_close(std::exchange(other, nullptr));
		EXPECT_THROW(server::Copies(file).GoBackTo("2026-01-30"), server::DatabaseError) << "somebody plays there";
	}
	// A day without a copy is refused and the present state stays as it was, which the next line
	// checks.
	EXPECT_THROW(server::Copies(file).GoBackTo("2026-01-01"), std::runtime_error);
	pictureIs("a great mishap");
	server::Copies(file).GoBackTo("2026-01-30");
	pictureIs("2026-01-30");
	// Three days were copied. Going back to the second leaves the first two, and the copy of the
	// 31st is gone.
	EXPECT_EQ(server::Copies(file).All().size(), 2u) << "nobody goes on from what was undone";
}

// One without a battery would end the season again, and pay its rewards twice.
TEST_F(BackendFiles, AreNotOpenedByAClockThatRunsBehind) {
	{
		TestServer test(file);
		Guest(test, "device").Ask(UpdateAvatarUrl{"a"});
	}
	const auto opens = [&](const char* time, bool trusted) {
		const server::ServerOptions options{
			.database = file, .clock = [time] { return *engine::FromIso(time); }, .trustsClock = trusted};
		try {
			server::Server server(options);
			return true;
		} catch (const std::runtime_error& error) {
			// The refusal has to name the day on which the file was last used, so that the player
			// can see that the clock is wrong.
			EXPECT_NE(std::string(error.what()).find("2026-01-31"), std::string::npos) << error.what();
			return false;
		}
	};
	// The same early time is refused at first and accepted at the end, where trustsClock is set.
	// The time between them is later than the file's last use and needs no such trust.
	EXPECT_FALSE(opens("2025-06-01T12:00:00Z", false));
	EXPECT_TRUE(opens("2026-01-31T12:00:01Z", false));
	EXPECT_TRUE(opens("2025-06-01T12:00:00Z", true));
}

TEST_F(BackendFiles, BelongToOneServer) {
	TestServer test(file);
	EXPECT_THROW(TestServer second(file), server::DatabaseError);
}

TEST_F(BackendFiles, ThatAnotherProgramLocksAreReadAndKeepNobodyWaitingTwice) {
	TestServer test(file);
	Guest guest(test, "device");
	// BEGIN IMMEDIATE takes the write lock at once. Others can still read, so the balance is
	// answered while the purchase is refused.
	Outside("BEGIN IMMEDIATE");
	EXPECT_EQ(guest.Balances().at("EN"), 35);
	EXPECT_EQ(guest.Refused(Banana()), ErrorCode::Unavailable);
	// The first refusal may have waited for the lock, so the measuring begins after it. Ten more
	// have to come within one second together, which leaves no room for waiting each time.
	const auto begin = std::chrono::steady_clock::now();
	for (int i = 0; i < 10; ++i) EXPECT_EQ(guest.Refused(Banana()), ErrorCode::Unavailable);
	EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(1));
	EXPECT_EQ(log.Count(engine::Log::Level::Error), 1) << "said once";
	Outside("COMMIT");
	guest.Ask(Banana());
	// One item after eleven refused purchases and one that went through: the refused ones have
	// left nothing behind.
	EXPECT_EQ(guest.Ask(GetUserInventory{}).inventory.size(), 1u);
}

TEST_F(BackendFiles, HaveNoRoomOnAFullDiskUntilThereIsSomeAgain) {
	TestServer test(file);
	Guest guest(test, "device");
	// SQLite doesn't set this limit below the present size, so 1 means that no page can be added
	// to those there are.
	test.server.GetDatabase().Do("PRAGMA max_page_count = 1");  // it can't grow any more
	// The loop uses up what room is left in the existing pages. Its bound ends it should the
	// refusal not come.
	int stored = 0;
	while (stored < 100000 && guest.Refused(UpdateAvatarUrl{std::string(1000, 'a')}) == ErrorCode{}) ++stored;
	EXPECT_EQ(guest.Refused(UpdateAvatarUrl{std::string(1000, 'a')}), ErrorCode::NotStored);
	EXPECT_EQ(guest.Balances().at("EN"), 35);
	test.server.GetDatabase().Do("PRAGMA max_page_count = 1000000");
	guest.Ask(UpdateAvatarUrl{"b"});
}

TEST_F(BackendFiles, StoreWhatComesTogetherBeforeAnybodyIsAnswered) {
	TestServer test(file);
	Guest guest(test, "device");
	std::vector<std::string> answers;
	// This line is used without a socket: what it sends lands in `answers`, so the test can see
	// the moment of sending.
	server::Connection line(test.server, [&](std::string text) { answers.push_back(std::move(text)); });
	const auto ask = [&](const char* name) {
		line.Take(engine::JsonText({{"id", name},
									{"call", "UpdateDisplayName"},
									{"session", guest.account.sessionTicket},
									{"record", {{"displayName", name}}}}));
	};
	ask("Nora");
	ask("No");
	ask("Sami");
	// Take has put the three requests by, and Deliver works them off and then sends the answers in
	// the order of asking. The second is refused without undoing its neighbours.
	EXPECT_TRUE(answers.empty());
	test.server.Deliver();
	ASSERT_EQ(answers.size(), 3u);
	EXPECT_NE(answers[1].find("error"), std::string::npos) << "the others go on without it";
	// Sami was asked for last and so replaces Nora.
	EXPECT_TRUE(guest.Ask(GetPlayerProfile{}).displayName->starts_with("Sami"));
}

TEST_F(BackendFiles, HoldNothingThatSignsAnybodyIn) {
	std::string ticket;
	{
		TestServer test(file);
		ticket = Guest(test, "the-device's-own-secret").account.sessionTicket;
	}
	// The server is closed by now, so SQLite has brought its log into the file, and searching this
	// one file is enough.
	std::ifstream stream(file, std::ios::binary);
	const std::string bytes{std::istreambuf_iterator<char>(stream), {}};
	EXPECT_EQ(bytes.find("the-device's-own-secret"), std::string::npos);
	EXPECT_EQ(bytes.find(ticket), std::string::npos);
}

}  // namespace
