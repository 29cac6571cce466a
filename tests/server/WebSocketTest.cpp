/*
 * Checks the server over real sockets on the loopback address. Most tests start a Hosted server
 * and talk to it either through the game's own link, which does its work when it is polled, or
 * through a plain Beast stream, with which a test can set headers, send bytes or leave answers
 * unread. The server runs on another thread, so results are waited for with a time limit or read
 * with a blocking call. Limits are set low where a test has to reach them with a few lines. The
 * addresses at the end are read without a server.
 */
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
	// Nothing has polled the link yet, so the requests have to be kept until the line is open and
	// then go out in order.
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
	// Taken now, because the host that knows its port is gone after the next line.
	const std::string address = hosted->Address();
	hosted.reset();
	EXPECT_TRUE(WaitFor(link, [&] { return times > 0; }));
	// Another poll must not report the same end twice.
	link.Poll();
	EXPECT_EQ(times, 1);
	EXPECT_FALSE(link.IsOpen());

	// Nobody listens at that port now. A line that never opened reports its end as well, which
	// brings the count to 2.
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
	// It has the form of room talk, but the bytes ff and fe never occur in UTF-8. The server ends
	// the line without a word, so the read below returns an error and no data.
	socket.write(boost::asio::buffer(std::string_view(">r1 0 \xff\xfe")));
	beast::flat_buffer heard;
	beast::error_code closed;
	socket.read(heard, closed);
	EXPECT_TRUE(closed);
	EXPECT_EQ(heard.size(), 0u);
}

// In a full lobby that is most of what the server does.
TEST(Network, GathersWhatIsSaidInARoomAndKeepsItsOrder) {
	Hosted hosted;
	struct Player {
		explicit Player(const std::string& address, const char* name) : link(address) {
			link.received = [this](const std::string& text) {
				++messages;
				// Answers are known by their first characters. Everything else is room news and
				// talk, of which one message may hold several lines, so it is counted once and
				// then split.
				if (text.starts_with("{\"id\"")) return void(answer = engine::ParseJsonText(text)["result"]);
				std::istringstream lines(text);
				for (std::string line; std::getline(lines, line);) heard.push_back(line);
			};
			Ask("LoginWithCustomId", {{"customId", name}});
			ticket = answer["sessionTicket"].get<std::string>();
			Ask("EnterRoom", {{"kind", "Lobby"}, {"playerLimit", 3}});
		}
		void Ask(const char* call, const engine::Json& record) {
			// Null means that the answer is still to come. A refusal has no result and leaves it
			// null, so the wait fails after ten seconds.
			answer = nullptr;
			link.Send(engine::JsonText({{"id", call}, {"call", call}, {"session", ticket}, {"record", record}}));
			EXPECT_TRUE(WaitFor(link, [&] { return !answer.is_null(); }));
		}
		engine::WebSocketLink link;
		engine::Json answer;
		std::string ticket;
		std::vector<std::string> heard;
		int messages = 0;
	};
	// Nora is built first and so enters first. She is number 1 and Sami is 2, which the lines
	// below rely on.
	Player nora(hosted.Address(), "nora"), sami(hosted.Address(), "sami");
	ASSERT_TRUE(WaitFor(nora.link, [&] { return !nora.heard.empty(); })) << "that he has come";
	// The news of his coming is cleared away, so that the counting starts with his first words.
	nora.heard.clear();
	nora.messages = 0;
	const std::string room = sami.answer["room"];
	for (int i = 0; i < 200; ++i) sami.link.Send(">" + room + " 0 " + std::to_string(i));
	// Sent on the same line after his 200 messages, so the news that he left has to be the 201st
	// thing that she hears.
	sami.Ask("LeaveRoom", {{"room", room}});
	ASSERT_TRUE(WaitFor(nora.link, [&] { return nora.heard.size() >= 201; }));
	for (std::size_t i = 0; i < 200; ++i) EXPECT_EQ(nora.heard[i], "<" + room + " 2 " + std::to_string(i));
	EXPECT_NE(nora.heard[200].find("\"left\""), std::string::npos) << "and then he is gone";
	// 201 lines in fewer than 50 messages: they were gathered and not sent one by one.
	EXPECT_LT(nora.messages, 50);
}

using Stranger = boost::beast::websocket::stream<boost::asio::ip::tcp::socket>;

// Behind a proxy all come from its address, so those that it tells are counted instead; but only its own.
TEST(Network, HasRoomForASchoolBehindOneAddressButNotForCrowdsOfStrangers) {
	server::Limits limits;
	limits.strangersOfAnAddress = 3;
	boost::asio::io_context context;
	// Tells how many of the tries got in. The lines are kept until the end, since one that closes
	// would give its place back.
	const auto places = [&](const std::string& proxy, const char* told, int tries, bool signIn = false) {
		Hosted hosted(proxy, limits);
		std::vector<std::unique_ptr<Stranger>> lines;
		for (int i = 0; i < tries; ++i) {
			auto line = std::make_unique<Stranger>(context);
			line->next_layer().connect({boost::asio::ip::make_address("127.0.0.1"), hosted.host.Port()});
			line->set_option(boost::beast::websocket::stream_base::decorator(
				[told](boost::beast::websocket::request_type& request) { request.set("X-Forwarded-For", told); }));
			boost::beast::error_code refused;
			boost::beast::websocket::response_type answer;
			line->handshake(answer, "127.0.0.1", "/", refused);
			if (refused) {
				EXPECT_EQ(answer.result_int(), 503u) << "they should know why";
				continue;
			}
			if (signIn) {
				line->write(boost::asio::buffer(engine::JsonText(
					{{"id", "l"}, {"call", "LoginWithCustomId"}, {"record", {{"customId", std::to_string(i)}}}})));
				boost::beast::flat_buffer heard;
				// Waiting for the answer makes sure that the login is done before the next line
				// knocks. Whoever has logged in is no stranger any more and takes none of the 3
				// places, so all 8 get in.
				line->read(heard);
			}
			lines.push_back(std::move(line));
		}
		return lines.size();
	};
	EXPECT_EQ(places("127.0.0.1", "10.1.1.1, 203.0.113.7", 5), 3u);
	EXPECT_EQ(places("127.0.0.1", "2001:db8::7", 5), 3u);
	EXPECT_EQ(places("127.0.0.1", "203.0.113.7", 8, true), 8u) << "a school";
	// What isn't an address can't be counted as one, so nobody is turned away for it.
	EXPECT_EQ(places("127.0.0.1", "nonsense", 5), 5u);
	// No proxy is set here, so the header isn't believed and the limit of 3 doesn't apply to what
	// it says.
	EXPECT_EQ(places("", "203.0.113.7", 5), 5u) << "anybody could tell that";
}

TEST(Network, LetsThosePayWhoTakeNothing) {
	server::Limits limits;
	// All lines together may have 2,097,152 waiting and a single one 1,048,576, so a dozen that
	// don't read soon go beyond it.
	limits.waitingForAll = 2 << 20;
	limits.enoughForALine = 1 << 20;
	limits.takesNothing = std::chrono::seconds(1);
	limits.calls = {10'000, std::chrono::milliseconds(1)};  // they get all that they ask for
	Hosted hosted({}, limits);
	boost::asio::io_context context;
	std::vector<std::unique_ptr<Stranger>> greedy;
	// False once the line has broken, which is how the test learns that the server has dropped it.
	const auto say = [](Stranger& line, const engine::Json& request) {
		boost::beast::error_code dropped;
		line.write(boost::asio::buffer(engine::JsonText(request)), dropped);
		return !dropped;
	};
	for (int i = 0; i < 12; ++i) {
		Stranger& line = *greedy.emplace_back(std::make_unique<Stranger>(context));
		line.next_layer().connect({boost::asio::ip::make_address("127.0.0.1"), hosted.host.Port()});
		line.handshake("127.0.0.1", "/");
		say(line, {{"id", "l"}, {"call", "LoginWithCustomId"}, {"record", {{"customId", "greedy"}}}});
		boost::beast::flat_buffer heard;
		line.read(heard);
		const auto answer = engine::ParseJsonText(boost::beast::buffers_to_string(heard.data()));
		// Twelve lines ask for the catalogue 60 times each, 720 answers in all, and read none of
		// them.
		for (int j = 0; j < 60; ++j)
			say(line, {{"id", std::to_string(j)},
					   {"call", "GetCatalogItems"},
					   {"session", answer["result"]["sessionTicket"]},
					   {"record", {{"catalogVersion", "VTE_CatalogV1"}}}});
	}
	engine::WebSocketLink honest(hosted.Address());
	int answers = 0;
	int drops = 0;
	honest.received = [&](const std::string&) { ++answers; };
	honest.closed = [&](const std::string&) { ++drops; };
	// Thirty rounds with a pause of 100 milliseconds last at least three seconds, well beyond the
	// one second that a line may take nothing. The honest line reads its answers and has to stay
	// all that time.
	for (int i = 0; i < 30; ++i) {
		honest.Send(engine::JsonText(
			{{"id", std::to_string(i)}, {"call", "LoginWithCustomId"}, {"record", {{"customId", "honest"}}}}));
		ASSERT_TRUE(WaitFor(honest, [&] { return answers > i || drops > 0; }));
		std::this_thread::sleep_for(std::chrono::milliseconds(100));
	}
	EXPECT_EQ(drops, 0);
	int left = 0;
	for (auto& line : greedy) {
		// Writing to a line that the other side has closed can still succeed for a while, so it is
		// tried up to 200 times before the last word counts.
		for (int i = 0; i < 200; ++i)
			if (!say(*line, {{"id", "x"}})) break;
		left += say(*line, {{"id", "x"}});
	}
	EXPECT_EQ(left, 0) << "they still have their places";
}

TEST(Addresses, AreReadAsPeopleWriteThem) {
	// What is left out is filled in: this machine as the host, and 7410 as the port, or 443 for
	// wss. A number alone is a port, so "9000" and ":9000" mean the same. Brackets keep the colons
	// of an IPv6 host apart from the one before the port.
	const std::tuple<const char*, const char*, int> good[] = {{"example.org:80", "example.org", 80},
															  {"ws://10.0.0.1/", "10.0.0.1", 7410},
															  {":9000", "127.0.0.1", 9000},
															  {"[::1]:5", "::1", 5},
															  {"9000", "127.0.0.1", 9000},
															  {"wss://example.org", "example.org", 443},
															  {"wss://example.org:444/", "example.org", 444},
															  {"wss://example.org/city/", "example.org", 443},
															  {"", "127.0.0.1", 7410}};
	for (const auto& [text, host, port] : good) {
		const auto address = engine::Address::From(text);
		EXPECT_EQ(address.host, host) << text;
		EXPECT_EQ(address.port, port) << text;
		EXPECT_EQ(address.isSecure, std::string_view(text).starts_with("wss:")) << text;
	}
	EXPECT_EQ(engine::Address::From("wss://example.org/city").path, "/city");
	EXPECT_EQ(engine::Address::From("ws://example.org").path, "/");
	// A port that is no number, one above 65535, a bracket left open, a scheme of another kind and
	// letters after the digits: each throws and isn't guessed at.
	for (const char* bad : {"host:port", "host:99999", "[::1", "http://host", "host:1x"})
		EXPECT_THROW(engine::Address::From(bad), std::invalid_argument) << bad;
}

}  // namespace
