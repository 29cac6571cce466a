/*
 * Measures how long twenty polite clients need for forty answers each, first by themselves and
 * then while ninety-nine connections of one account flood the same server. The polite ones are
 * polled from the test's own thread and have at most one question open. The flooding ones run on
 * an io_context in a second thread, where each written request starts the next write and each
 * answer starts the next read. Those chains don't end while their connections hold, so the
 * io_context has to be stopped before its thread can be joined.
 */
#include "engine/net/WebSocketLink.h"
#include "tests/server/Hosted.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>

namespace {

namespace beast = boost::beast;
using engine::Json;
using Clock = std::chrono::steady_clock;

// A line that has signed in, and asks for the same over and over without waiting for answers.
class Greedy : public std::enable_shared_from_this<Greedy> {
public:
	Greedy(boost::asio::io_context& io, unsigned short port) : socket_(io) {
		beast::get_lowest_layer(socket_).connect({boost::asio::ip::make_address("127.0.0.1"), port});
		socket_.handshake("127.0.0.1", "/");
		socket_.write(boost::asio::buffer(SignIn));
		// The answer to the sign-in stays in answer_, because AskForALot takes the session ticket
		// from it.
		socket_.read(answer_);
	}
	// To sign in is much work, and the catalogue a long answer.
	void AskForWork() {
		wish_ = SignIn;
		Begin();
	}
	void AskForALot() {
		// This has to come before Begin, since Take clears answer_ first of all.
		const Json answer = engine::ParseJsonText(beast::buffers_to_string(answer_.data()));
		wish_ = engine::JsonText({{"id", "c"},
								  {"call", "GetCatalogItems"},
								  {"session", answer["result"]["sessionTicket"]},
								  {"record", {{"catalogVersion", "VTE_CatalogV1"}}}});
		Begin();
	}

private:
	static constexpr std::string_view SignIn =
		R"({"id":"l","call":"LoginWithCustomId","record":{"customId":"greedy"}})";

	void Begin() {
		Ask();
		Take();
	}
	void Ask() {
		// The operation refers to the bytes of wish_ without copying them, so wish_ must not
		// change once Begin has run. The captured pointer keeps this object alive until the
		// callback is done.
		socket_.async_write(boost::asio::buffer(wish_),
							[self = shared_from_this()](beast::error_code error, std::size_t) {
								if (!error) self->Ask();
							});
	}
	void Take() {
		answer_.clear();
		// Answers are read and dropped, so that the receive buffer doesn't fill up and hold back
		// the server's writing.
		socket_.async_read(answer_, [self = shared_from_this()](beast::error_code error, std::size_t) {
			if (!error) self->Take();
		});
	}
	beast::websocket::stream<beast::tcp_stream> socket_;
	beast::flat_buffer answer_;
	std::string wish_;
};

struct Honest {
	// Both callbacks capture this, so an Honest must stay where it was built; Players therefore
	// holds pointers.
	explicit Honest(const std::string& address, const std::string& name) : link(address), name(name) {
		link.received = [this](const std::string&) { ++answers; };
		link.closed = [this](const std::string&) { ++drops; };
	}
	bool Waits() const { return answers < wanted; }
	void Play() {
		link.Poll();
		// With fewer answers than questions one is still open, say asked 5 and answers 4, and
		// nothing more is sent until it is answered.
		if (answers < asked || !Waits()) return;
		link.Send(engine::JsonText(
			{{"id", std::to_string(++asked)}, {"call", "LoginWithCustomId"}, {"record", {{"customId", name}}}}));
	}
	engine::WebSocketLink link;
	std::string name;
	int asked = 0, answers = 0, wanted = 0, drops = 0;
};

using Players = std::vector<std::unique_ptr<Honest>>;

// Seconds until each has got so many more answers, or `most`.
double SecondsFor(int answers, const Players& players, double most) {
	// The aim is counted from the answers so far, so rounds can follow each other: after 40
	// answers the next round aims at 80.
	for (const auto& each : players) each->wanted = each->answers + answers;
	const auto begun = Clock::now();
	const auto passed = [&] { return std::chrono::duration<double>(Clock::now() - begun).count(); };
	while (passed() < most && std::ranges::any_of(players, [](const auto& each) { return each->Waits(); })) {
		for (const auto& each : players) each->Play();
		std::this_thread::sleep_for(std::chrono::milliseconds(1));
	}
	// If the time ran out, this is at least `most`, which makes the EXPECT_LT in the test fail.
	return passed();
}

TEST(Crowded, TwentyPlayersGoOnWhateverAHundredLinesOfOneAccountAskFor) {
	Hosted hosted;
	Players honest;
	for (int i = 0; i < 20; ++i)
		honest.push_back(std::make_unique<Honest>(hosted.Address(), "honest" + std::to_string(i)));
	boost::asio::io_context io;
	std::vector<std::shared_ptr<Greedy>> greedy;
	for (int i = 0; i < 99; ++i) greedy.push_back(std::make_shared<Greedy>(io, hosted.host.Port()));

	// Whatever else this machine does, it does before and after.
	constexpr int Answers = 40;
	double alone = 0;
	// The slowest of three rounds is the measure, so that one lucky round doesn't make the limit
	// too strict.
	for (int i = 0; i < 3; ++i) alone = std::max(alone, SecondsFor(Answers, honest, 60));
	for (std::size_t i = 0; i < greedy.size(); ++i) i % 2 ? greedy[i]->AskForALot() : greedy[i]->AskForWork();
	std::thread thread([&] { io.run(); });
	constexpr double Bearable = 12;  // times as long; behind the greedy it would be more than thirty
	const double crowded = SecondsFor(Answers, honest, alone * Bearable);
	// Without this run() would go on as long as the greedy lines are answered, and join would wait
	// with it.
	io.stop();
	thread.join();
	EXPECT_LT(crowded, alone * Bearable) << "they wait for those who ask for everything at once";
	for (const auto& each : honest) EXPECT_EQ(each->drops, 0) << each->name;
}

}  // namespace
