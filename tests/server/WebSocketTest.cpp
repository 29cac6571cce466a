#include "engine/net/WebSocketLink.h"
#include "rules/Results.h"
#include "tests/server/Hosted.h"

#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/websocket.hpp>

namespace {

TEST(Network, CarriesRequestsSentBeforeTheLineIsOpen) {
	Hosted hosted;
	engine::WebSocketLink link(hosted.Address());
	std::vector<std::string> answers;
	link.received = [&](const std::string& text) { answers.push_back(text); };
	for (int i = 0; i < 20; ++i)
		link.Send(engine::JsonText(
			{{"id", std::to_string(i)}, {"call", "LoginWithCustomId"}, {"record", {{"customId", "a"}}}}));
	ASSERT_TRUE(WaitFor(link, [&] { return answers.size() == 20; }));
	EXPECT_TRUE(link.IsOpen());
	for (int i = 0; i < 20; ++i) {
		const auto answer = engine::ParseJson<rules::protocol::Answer>(answers[static_cast<std::size_t>(i)]);
		EXPECT_EQ(answer.id, std::to_string(i));
		EXPECT_TRUE(answer.result);
	}
}

TEST(Network, TellsWhenTheOtherSideIsGone) {
	auto hosted = std::make_unique<Hosted>();
	engine::WebSocketLink link(hosted->Address());
	ASSERT_TRUE(WaitFor(link, [&] { return link.IsOpen(); }));
	int times = 0;
	link.closed = [&](const std::string&) { ++times; };
	const std::string address = hosted->Address();
	hosted.reset();
	EXPECT_TRUE(WaitFor(link, [&] { return times > 0; }));
	link.Poll();
	EXPECT_EQ(times, 1);
	EXPECT_FALSE(link.IsOpen());

	engine::WebSocketLink late(address);
	late.closed = [&](const std::string&) { ++times; };
	EXPECT_TRUE(WaitFor(late, [&] { return times == 2; }));
}

// The server passes what is said in a room on as text. Bytes that are none would end the lines of all who hear them.
TEST(Network, HearsNobodyWhoSpeaksInBytes) {
	Hosted hosted;
	namespace beast = boost::beast;
	boost::asio::io_context context;
	beast::websocket::stream<boost::asio::ip::tcp::socket> socket(context);
	socket.next_layer().connect({boost::asio::ip::make_address("127.0.0.1"), hosted.host.Port()});
	socket.handshake("127.0.0.1", "/");
	socket.binary(true);
	socket.write(boost::asio::buffer(std::string_view(">r1 0 \xff\xfe")));
	beast::flat_buffer heard;
	beast::error_code closed;
	socket.read(heard, closed);
	EXPECT_TRUE(closed);
	EXPECT_EQ(heard.size(), 0u);
}

TEST(Addresses, AreReadAsPeopleWriteThem) {
	const std::tuple<const char*, const char*, int> good[] = {{"example.org:80", "example.org", 80},
															  {"ws://10.0.0.1/", "10.0.0.1", 7410},
															  {":9000", "127.0.0.1", 9000},
															  {"[::1]:5", "::1", 5},
															  {"", "127.0.0.1", 7410}};
	for (const auto& [text, host, port] : good) {
		const auto address = engine::Address::From(text);
		EXPECT_EQ(address.host, host) << text;
		EXPECT_EQ(address.port, port) << text;
	}
	for (const char* bad : {"host:port", "host:99999", "[::1", "http://host", "host:1x"})
		EXPECT_THROW(engine::Address::From(bad), std::invalid_argument) << bad;
}

}  // namespace
