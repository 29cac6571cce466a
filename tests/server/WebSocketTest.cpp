#include "engine/net/WebSocketLink.h"
#include "rules/Results.h"
#include "server/WebSocketServer.h"
#include "tests/server/Guest.h"

#include <thread>

using namespace std::chrono_literals;

namespace {

// A server on a thread of its own, as players across the network meet it.
struct Hosted {
	Hosted() : host(test.server, {"127.0.0.1", 0}), thread([this] { host.Run(); }) {}
	~Hosted() {
		host.Stop();
		thread.join();
	}
	std::string Address() const { return "ws://127.0.0.1:" + std::to_string(host.Port()); }

	TestServer test;
	server::WebSocketServer host;
	std::thread thread;
};

template <class Condition>
bool WaitFor(engine::Link& link, Condition condition) {
	for (const auto end = std::chrono::steady_clock::now() + 10s; std::chrono::steady_clock::now() < end;) {
		link.Poll();
		if (condition()) return true;
		std::this_thread::sleep_for(1ms);
	}
	return false;
}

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
