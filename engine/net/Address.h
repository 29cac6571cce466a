#pragma once

#include <string>
#include <string_view>

namespace engine {

// Where somebody listens: "example.org:7410", "ws://127.0.0.1", "[::1]:7410", ":7410" for this machine.
struct Address {
	static constexpr unsigned short UsualPort = 7410;

	std::string host = "127.0.0.1";
	unsigned short port = UsualPort;

	// Throws std::invalid_argument with words for whoever typed it.
	static Address From(std::string_view text);
};

}  // namespace engine
