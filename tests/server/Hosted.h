/*
 * Puts a test server behind a real WebSocket port on the loopback address, run by its own thread,
 * and offers a wait that polls a client's link for up to ten seconds.
 */
#pragma once

#include "engine/net/Link.h"
#include "server/WebSocketServer.h"
#include "tests/server/Guest.h"

#include <thread>

// A server on a thread of its own, as players across the network meet it.
struct Hosted {
	// Port 0 lets the system choose. The thread is the last member, so it starts when the host is
	// ready.
	explicit Hosted(const std::string& proxy = {}, const server::Limits& limits = {})
		: test({}, false, limits), host(test.server, {"127.0.0.1", 0}, proxy), thread([this] { host.Run(); }) {}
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
	using namespace std::chrono_literals;
	for (const auto end = std::chrono::steady_clock::now() + 10s; std::chrono::steady_clock::now() < end;) {
		link.Poll();
		if (condition()) return true;
		std::this_thread::sleep_for(1ms);
	}
	return false;
}
