/*
 * Measures how long the server takes to answer calls, once through a Connection in the same
 * process and once over WebSocket lines on the local machine. Both ways share one server with a
 * database of 100,000 accounts, which is built at the first use and removed when the process ends.
 * Players log in first, and the ticket from that answer goes into their later calls. In the
 * process each call is timed by hand and percentiles are reported, while over the network the
 * calls per second are counted.
 */
#include "engine/base/Sha256.h"
#include "engine/net/WebSocketLink.h"
#include "server/Connection.h"
#include "server/Database.h"
#include "server/Server.h"
#include "server/WebSocketServer.h"

#include <benchmark/benchmark.h>

#include <thread>

namespace {

constexpr int Accounts = 100'000;

// One file with many players, made anew for every run.
class Crowd {
public:
	// Files that a broken-off run left behind go first, or the accounts would be inserted a second
	// time.
	Crowd() : file_(std::filesystem::temp_directory_path() / "influencer-bench.db") {
		Remove();
		server::ServerOptions options;
		options.database = file_;
		options.seed = 1;
		options.limits.calls = {1'000'000, std::chrono::milliseconds(1)};
		server = std::make_unique<server::Server>(std::move(options));
		auto& database = server->GetDatabase();
		// One transaction holds the 200,000 inserts, as committing each by itself would make the
		// filling far slower.
		database.Begin();
		for (int i = 0; i < Accounts; ++i) {
			// As 7919 shares no factor with 1,000,000, each account gets another number here: 127
			// gives 1,005,713 and so 5,713. The largest product, 791,892,081, still fits an int.
			database.Do(
				"INSERT INTO accounts(player, created, country, MN, EN, energySince, FO, XP, GE, SK, RS) "
				"VALUES(?, 0, 'SA', 1000000000, 35, 0, ?, 1000000, 0, 0, 0)",
				std::to_string(i), (i * 7919) % 1'000'000);
			// LastId is read before this insert runs, so it is the account just made. What is
			// hashed is the same number that LogInText sends.
			database.Do("INSERT INTO keys(kind, secret, account) VALUES('guest', ?, ?)",
						engine::Sha256(std::to_string(i)), database.LastId());
		}
		database.Commit();
	}
	~Crowd() {
		// The server has to let go of the database before its files are removed.
		server.reset();
		Remove();
	}

	std::unique_ptr<server::Server> server;

private:
	void Remove() {
		for (const char* end : {"", "-wal", "-shm"}) std::filesystem::remove(file_.string() + end);
	}
	std::filesystem::path file_;
};

Crowd& TheCrowd() {
	static Crowd crowd;
	return crowd;
}

std::string LogInText(int player) {
	return engine::JsonText(
		{{"id", "login"}, {"call", "LoginWithCustomId"}, {"record", {{"customId", std::to_string(player)}}}});
}

std::string TicketIn(const std::string& answer) {
	return engine::ParseJsonText(answer)["result"]["sessionTicket"].get<std::string>();
}

std::string FunctionText(const std::string& ticket, int id, const char* function) {
	return engine::JsonText(
		{{"id", std::to_string(id)},
		 {"call", "ExecuteFunction"},
		 {"session", ticket},
		 {"record", {{"functionName", function}, {"functionParameter", {{"missionDifficulty", "Easy"}}}}}});
}

// Calls of ever other players, each with its own time: the median is what players feel.
void InProcess(benchmark::State& state, const char* function) {
	server::Server& server = *TheCrowd().server;
	std::string answer;
	server::Connection connection(server, [&](std::string text) { answer = std::move(text); });
	std::vector<std::string> tickets;
	for (int i = 0; i < 1000; ++i) {
		// The 1000 players are spread over the accounts, and the last one, 999 * 97 = 96,903,
		// still exists.
		connection.Receive(LogInText(i * 97));
		tickets.push_back(TicketIn(answer));
	}
	std::vector<double> times;
	// Static, because the library calls this function several times to find its number of
	// iterations, and the ids should go on instead of repeating.
	static int id = 0;
	for (auto _ : state) {
		const std::string text = FunctionText(tickets[static_cast<std::size_t>(id) % tickets.size()], id, function);
		++id;
		const auto begin = std::chrono::steady_clock::now();
		connection.Receive(text);
		const std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
		state.SetIterationTime(time.count());
		times.push_back(time.count());
	}
	if (answer.find("\"error\"") != std::string::npos) state.SkipWithError("refused");
	std::ranges::sort(times);
	state.counters["median_ms"] = times[times.size() / 2] * 1000;
	state.counters["p99_ms"] = times[times.size() * 99 / 100] * 1000;
}
BENCHMARK_CAPTURE(InProcess, Reading, "GetStudioSettings")->UseManualTime()->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(InProcess, MissionReward, "HandleMissionRewards")->UseManualTime()->Unit(benchmark::kMicrosecond);

// 50 lines, each with one call under way all the time.
void OverTheNetwork(benchmark::State& state) {
	constexpr int Lines = 50;
	server::WebSocketServer host(*TheCrowd().server, {"127.0.0.1", 0});
	std::thread thread([&] { host.Run(); });
	struct Player {
		std::unique_ptr<engine::WebSocketLink> link;
		std::string ticket;
	};
	// Made at its full size at once, since the handlers below keep references to the elements.
	std::vector<Player> players(Lines);
	int64_t answers = 0;
	static int id = 0;
	for (int i = 0; i < Lines; ++i) {
		Player& player = players[static_cast<std::size_t>(i)];
		player.link = std::make_unique<engine::WebSocketLink>(":" + std::to_string(host.Port()));
		// The first text on a line is the answer to the login and brings the ticket. Each answer
		// sends the next call, which keeps one under way.
		player.link->received = [&](const std::string& text) {
			if (player.ticket.empty()) player.ticket = TicketIn(text);
			++answers;
			player.link->Send(FunctionText(player.ticket, 1'000'000'000 + id++, "HandleMissionRewards"));
		};
		player.link->Send(LogInText(i));
	}
	const auto poll = [&](int64_t until) {
		while (answers < until) {
			for (Player& player : players) player.link->Poll();
			std::this_thread::sleep_for(std::chrono::microseconds(50));
		}
	};
	// Waits for 100 answers, on average a login and a first call for each line, before the timing
	// begins.
	poll(Lines * 2);
	for (auto _ : state) poll(answers + 1000);
	state.counters["calls"] =
		benchmark::Counter(static_cast<double>(state.iterations()) * 1000, benchmark::Counter::kIsRate);
	for (Player& player : players) player.link->Close();
	// Run has to be told to stop before the join, which would otherwise wait for ever.
	host.Stop();
	thread.join();
}
BENCHMARK(OverTheNetwork)->UseRealTime()->Unit(benchmark::kMillisecond)->MinTime(3);

}  // namespace
