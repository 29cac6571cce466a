#pragma once

#include <string>
#include <string_view>

namespace engine {

// Where somebody listens: "example.org:7410", "ws://127.0.0.1", "[::1]:7410", ":7410" or "7410" for this machine,
// "wss://example.org" where the line is encrypted, "wss://example.org/city" where one listener stands before several.
struct Address {
	static constexpr unsigned short UsualPort = 7410;
	static constexpr unsigned short SecurePort = 443;  // the usual one of an encrypted line

	std::string host = "127.0.0.1";
	unsigned short port = UsualPort;
	bool isSecure = false;
	std::string path = "/";

	// Throws std::invalid_argument with words for whoever typed it.
	static Address From(std::string_view text);
};

}  // namespace engine
