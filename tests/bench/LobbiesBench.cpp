/*
 * Measures how a server copes with full lobbies. The real game runs once on a line that only
 * writes down what it sends, and this recording becomes the script of many Players, who connect to
 * a server on a thread of its own. Each Player repeats the script and notes when it says what; the
 * listeners look up the speaker and work out the delay from those notes. The Players share one
 * io_context, run by one thread, so their notes and the Sight need no locks.
 */
#include <benchmark/benchmark.h>

#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>
#include <charconv>
#include <deque>
#include <random>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/content/Template.h"
#include "engine/input/Input.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/player/controls/InputManager.h"
#include "game/start/Bootstrap.h"
#include "game/start/Start.h"
#include "server/Server.h"
#include "server/WebSocketServer.h"

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using Clock = std::chrono::steady_clock;
using Seconds = std::chrono::duration<double>;

constexpr int PlayersOfALobby = 20;

struct Saying {
	double second;
	std::string text;
};

// A room for one game, in which the others never say anything.
class FullRoom : public engine::SessionLine {
public:
	explicit FullRoom(std::vector<Saying>& said) : said_(said) {}
	// Answers without waiting for anything, and names players 2 to 20 as already there, so that
	// the game finds its lobby full.
	engine::Task<std::optional<Entered>> Enter(engine::SessionRoom) override {
		Entered entered{"", 1, {}, PlayersOfALobby, nullptr};
		for (int player = 2; player <= PlayersOfALobby; ++player) entered.players.push_back(player);
		co_return entered;
	}
	void Leave() override {}
	void CloseToNewcomers() override {}
	void Send(int, const std::string& text) override { said_.push_back({engine::Clock::RealNow(), text}); }

private:
	std::vector<Saying>& said_;
};

// What a real game says while its player runs about in a full lobby.
std::vector<Saying> RecordAPlayer() {
	std::vector<Saying> said;
	engine::Content::Open("content");
	game::Start::Prepare();
	{
		engine::World world;
		game::Bootstrap::Services();
		game::InputManager::EnableGInput();
		engine::Object& floor = world.Create("Floor");
		floor.Add<engine::BoxCollider>().SetSize({1000, 1, 1000});
		floor.SetPosition({0, -0.5f, 0});
		engine::Session::UseLines([&] { return std::make_unique<FullRoom>(said); });
		auto& session = world.Create("session").Add<engine::Session>();
		session.Start(engine::GameMode::Shared, {.kind = "Lobby"});
		world.Step(1 / 60.0);
		session.Spawn("online/Visitor", {}, {1, 0, 0, 0}, 1);
		world.Step(1 / 60.0);
		// What was said while entering and spawning is dropped, as the script is to hold only the
		// running.
		said.clear();
		const double begin = engine::Clock::RealNow();
		engine::Input::Current().Press("<Keyboard>/leftShift");
		// Eight directions of 60 frames each make 8 seconds of game time, with shift held down
		// throughout.
		for (const char* key : {"w", "d", "s", "a", "w", "d", "s", "a"}) {
			const std::string path = std::string("<Keyboard>/") + key;
			engine::Input::Current().Press(path);
			for (int frame = 0; frame < 60; ++frame) world.Step(1 / 60.0);
			engine::Input::Current().Release(path);
		}
		// From here on the seconds count from the start of the run, since each Player adds them to
		// a beginning of its own.
		for (Saying& each : said) each.second -= begin;
		session.Shutdown();
		// The factory refers to `said`, which is local to this function, so it must not stay in
		// use after the return.
		engine::Session::UseLines({});
	}
	engine::Content::Close();
	return said;
}

// What all have seen of each other.
struct Sight {
	std::vector<double> late;  // milliseconds, of each saying at each listener
	// Grows by 19 with each saying, one for each other player in the lobby. What is missing from
	// `late` in the end counts as lost.
	int64_t awaited = 0;
	int thrownOut = 0;
};

// Somebody's line, on 127.0.0.1. They say again and again what was recorded, each saying with its number before it.
class Player {
public:
	// Connects, logs in and enters a room with blocking calls, so the room and the seat are known
	// when the constructor is done and Name can be used as a key.
	Player(asio::io_context& io, unsigned short port, int number, const std::vector<Saying>& script, Sight& sight)
		: socket_(io), timer_(io), script_(script), sight_(sight) {
		beast::get_lowest_layer(socket_).connect({asio::ip::make_address("127.0.0.1"), port});
		// Otherwise small messages could be held back to be sent together, and that wait would be
		// measured as the server's.
		beast::get_lowest_layer(socket_).socket().set_option(asio::ip::tcp::no_delay(true));
		socket_.handshake("127.0.0.1", "/");
		const engine::Json account = Ask("LoginWithCustomId", {{"customId", "visitor" + std::to_string(number)}}, "");
		const engine::Json room = Ask("EnterRoom", {{"kind", "Lobby"}, {"playerLimit", PlayersOfALobby}},
									  account["sessionTicket"].get<std::string>());
		room_ = room["room"].get<std::string>();
		seat_ = room["player"].get<int>();
	}

	// Everybody must be in the map before the io_context runs, because Hear looks up each speaker
	// there.
	void Begin(Clock::time_point begin, Clock::time_point end, std::map<std::string, Player*>& everybody) {
		everybody_ = &everybody;
		begin_ = begin;
		end_ = end;
		Read();
		SayNext();
	}
	std::string Name() const { return room_ + " " + std::to_string(seat_); }

private:
	engine::Json Ask(const char* call, const engine::Json& record, const std::string& session) {
		socket_.write(
			asio::buffer(engine::JsonText({{"id", call}, {"call", call}, {"session", session}, {"record", record}})));
		// Messages without an id are no answer to the call and are passed over.
		for (;;) {
			beast::flat_buffer heard;
			socket_.read(heard);
			const engine::Json answer = engine::ParseJsonText(beast::buffers_to_string(heard.data()));
			if (answer.contains("id")) return answer.at("result");
		}
	}

	void SayNext() {
		// The number of sayings so far gives the place in the script and the rounds done. With 100
		// sayings, the last at 7.9 s, saying 150 is script[50], one round of 7.9 + 0.1 = 8 s
		// later. The script must not be empty.
		const Saying& next = script_[said_.size() % script_.size()];
		const double rounds = static_cast<double>(said_.size() / script_.size()) * (script_.back().second + 0.1);
		const auto when = begin_ + std::chrono::duration_cast<Clock::duration>(Seconds(next.second + rounds));
		// No further timer is set, which ends this Player's talking; it goes on listening.
		if (when > end_) return;
		timer_.expires_at(when);
		timer_.async_wait([this, &next](beast::error_code error) {
			if (error) return;
			// The number is the saying's index in said_, where the listeners find the time at
			// which it was said.
			sending_.push_back(">" + room_ + " 0 " + std::to_string(said_.size()) + " " + next.text);
			said_.push_back(Clock::now());
			sight_.awaited += PlayersOfALobby - 1;
			// A websocket stream allows one asynchronous write at a time. Only the first in the
			// queue starts one here; Write sends the others, each after the one before it. The
			// text stays in the queue until it is written, as the buffer only points to it.
			if (sending_.size() == 1) Write();
			SayNext();
		});
	}

	void Write() {
		socket_.async_write(asio::buffer(sending_.front()), [this](beast::error_code error, std::size_t) {
			if (error) return;
			sending_.pop_front();
			if (!sending_.empty()) Write();
		});
	}

	void Read() {
		socket_.async_read(heard_, [this](beast::error_code error, std::size_t) {
			// No new read follows, so each Player is counted here at most once.
			if (error) return void(++sight_.thrownOut);
			// Taken before the text is split, so that the listener's own work isn't added to the
			// delay.
			const auto now = Clock::now();
			std::string_view text(static_cast<const char*>(heard_.data().data()), heard_.size());
			// One message can carry several sayings, a line each. The first cut goes up to the
			// line's end, or takes the rest if there is none, and the second takes the line break
			// itself.
			while (text.starts_with('<')) {
				Hear(text.substr(1), now);
				text.remove_prefix(std::min(text.size(), text.find('\n')));
				text.remove_prefix(std::min<std::size_t>(text.size(), 1));
			}
			heard_.consume(heard_.size());
			Read();
		});
	}

	// "r7 3 41 ..."
	void Hear(std::string_view saying, Clock::time_point now) {
		// In the example the second space is at 4, so the name is "r7 3", just as Name writes it,
		// and the number is 41. The delay is then the time since the speaker's said_[41], by the
		// same clock, as both are in this process.
		const auto afterName = saying.find(' ', saying.find(' ') + 1);
		std::size_t number = 0;
		std::from_chars(saying.data() + afterName + 1, saying.data() + saying.size(), number);
		const Player& speaker = *everybody_->at(std::string(saying.substr(0, afterName)));
		sight_.late.push_back(std::chrono::duration<double, std::milli>(now - speaker.said_[number]).count());
	}

	beast::websocket::stream<beast::tcp_stream> socket_;
	asio::steady_timer timer_;
	const std::vector<Saying>& script_;
	Sight& sight_;
	std::string room_;
	int seat_ = 0;
	std::map<std::string, Player*>* everybody_ = nullptr;
	Clock::time_point begin_, end_;
	std::vector<Clock::time_point> said_;
	std::deque<std::string> sending_;
	beast::flat_buffer heard_;
};

// Processor time that the thread has used, not time that has passed. The thread must not have been
// joined yet.
double SecondsOfWork(std::thread& thread) {
	clockid_t clock{};
	timespec time{};
	pthread_getcpuclockid(thread.native_handle(), &clock);
	clock_gettime(clock, &time);
	return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

// Full lobbies in which everybody runs for ten seconds, on one server. How late they see each other, how many sayings
// and players get lost, and what part of one core it takes.
void FullLobbies(benchmark::State& state) {
	constexpr auto time = std::chrono::seconds(10);
	// Recorded once and shared by the runs of all sizes. Being static, it outlives the Players,
	// who only keep a reference to it.
	static const std::vector<Saying> script = RecordAPlayer();
	std::size_t bytes = 0;
	for (const Saying& each : script) bytes += each.text.size();
	for (auto _ : state) {
		server::Server server{server::ServerOptions()};
		// With port 0 the system picks a free one, which Port tells afterwards.
		server::WebSocketServer host(server, {"127.0.0.1", 0});
		std::thread thread([&] { host.Run(); });
		// Declared before the players and so destroyed after them, since their sockets and timers
		// belong to it.
		asio::io_context io;
		Sight sight;
		std::vector<std::unique_ptr<Player>> players;
		std::map<std::string, Player*> everybody;
		for (int i = 0; i < state.range(0) * PlayersOfALobby; ++i) {
			players.push_back(std::make_unique<Player>(io, host.Port(), i, script, sight));
			everybody[players.back()->Name()] = players.back().get();
		}
		std::mt19937 random(1);
		// Each Player starts up to 0.1 s late, so that they don't all speak at the same instants.
		std::uniform_real_distribution<double> moment(0, 0.1);
		const auto begin = Clock::now();
		const double before = SecondsOfWork(thread);
		for (auto& player : players) {
			const auto own = begin + std::chrono::duration_cast<Clock::duration>(Seconds(moment(random)));
			player->Begin(own, begin + time, everybody);
		}
		io.run_until(begin + time);
		// Taken before the two extra seconds. Logging in, before the start, isn't counted either.
		const double work = SecondsOfWork(thread) - before;
		io.run_for(std::chrono::seconds(2));  // for what is late
		std::ranges::sort(sight.late);
		// Picks from the sorted delays by their part of the way: of 1001, 0.5 gives index 500,
		// 0.99 gives 990 and 1 the last. Without any delays it is 0.
		const auto late = [&](double part) {
			return sight.late.empty() ? 0 : sight.late[static_cast<std::size_t>(part * (sight.late.size() - 1.0))];
		};
		state.counters["late_ms"] = late(0.5);
		state.counters["late_ms_p99"] = late(0.99);
		state.counters["late_ms_most"] = late(1);
		state.counters["lost"] = static_cast<double>(sight.awaited) - static_cast<double>(sight.late.size());
		state.counters["thrown_out"] = sight.thrownOut;
		state.counters["of_a_core"] = work / Seconds(time).count();
		state.counters["sayings_a_second"] = static_cast<double>(script.size()) / script.back().second;
		state.counters["bytes"] = static_cast<double>(bytes) / static_cast<double>(script.size());
		host.Stop();
		thread.join();
	}
}
// 5, 10 and 20 lobbies are 100, 200 and 400 players. One iteration is enough, as it lasts a fixed
// time.
BENCHMARK(FullLobbies)->Arg(5)->Arg(10)->Arg(20)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
