#include "engine/net/WebSocketLink.h"
#include "tests/server/Hosted.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>

namespace {

namespace beast = boost::beast;
using engine::Json;
using Clock = std::chrono::steady_clock;

// A line that asks for the same over and over and takes no answer but the first.
class Greedy : public std::enable_shared_from_this<Greedy> {
public:
	Greedy(boost::asio::io_context& io, unsigned short port) : socket_(io) {
		beast::get_lowest_layer(socket_).connect({boost::asio::ip::make_address("127.0.0.1"), port});
		socket_.handshake("127.0.0.1", "/");
	}
	void Begin() {
		socket_.write(boost::asio::buffer(
			std::string_view(R"({"id":"l","call":"LoginWithCustomId","record":{"customId":"greedy"}})")));
		socket_.async_read(answer_, [self = shared_from_this()](beast::error_code error, std::size_t) {
			if (error) return;
			const Json answer = engine::ParseJsonText(beast::buffers_to_string(self->answer_.data()));
			self->wish_ = engine::JsonText({{"id", "c"},
											{"call", "GetCatalogItems"},
											{"session", answer["result"]["sessionTicket"]},
											{"record", {{"catalogVersion", "VTE_CatalogV1"}}}});
			self->Ask();
		});
	}

private:
	void Ask() {
		socket_.async_write(boost::asio::buffer(wish_),
							[self = shared_from_this()](beast::error_code error, std::size_t) {
								if (!error) self->Ask();
							});
	}
	beast::websocket::stream<beast::tcp_stream> socket_;
	beast::flat_buffer answer_;
	std::string wish_;
};

struct Honest {
	explicit Honest(const std::string& address, const std::string& name) : link(address), name(name) {
		link.received = [this](const std::string&) { ++answers; };
		link.closed = [this](const std::string&) { ++drops; };
	}
	void Play() {
		link.Poll();
		if (answers < asked) return;
		link.Send(engine::JsonText(
			{{"id", std::to_string(++asked)}, {"call", "LoginWithCustomId"}, {"record", {{"customId", name}}}}));
	}
	engine::WebSocketLink link;
	std::string name;
	int asked = 0, answers = 0, drops = 0;
};

TEST(Crowded, TwentyPlayersGoOnWhateverAHundredLinesOfOneAccountAskFor) {
	Hosted hosted;
	std::vector<std::unique_ptr<Honest>> honest;
	for (int i = 0; i < 20; ++i)
		honest.push_back(std::make_unique<Honest>(hosted.Address(), "honest" + std::to_string(i)));
	boost::asio::io_context io;
	for (int i = 0; i < 99; ++i) std::make_shared<Greedy>(io, hosted.host.Port())->Begin();
	std::thread thread([&] { io.run(); });
	std::this_thread::sleep_for(std::chrono::seconds(1));  // until the greedy are in full swing
	constexpr int Enough = 8;
	const auto waits = [](const auto& each) { return each->answers < Enough; };
	// On a busy machine this takes some seconds; behind the greedy a single answer would.
	for (const auto end = Clock::now() + std::chrono::seconds(25); Clock::now() < end;) {
		if (std::ranges::none_of(honest, waits)) break;
		for (auto& each : honest) each->Play();
		std::this_thread::sleep_for(std::chrono::milliseconds(20));
	}
	io.stop();
	thread.join();
	for (const auto& each : honest) {
		EXPECT_EQ(each->drops, 0) << each->name;
		EXPECT_GE(each->answers, Enough) << each->name << " waits for those who ask for everything at once";
	}
}

}  // namespace
