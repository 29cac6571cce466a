/*
 * Takes a typed address apart from the outside in: scheme, then path, then port, and what is left
 * is the host. A part that is missing keeps its default from the struct. Text that doesn't fit
 * ends in one exception, which quotes the whole input.
 */
#include "engine/net/Address.h"

#include <charconv>
#include <stdexcept>

namespace engine {

Address Address::From(std::string_view text) {
	// Copies the view, since `text` itself is shortened below.
	const auto bad = [whole = text] { return std::invalid_argument("\"" + std::string(whole) + "\" is no address"); };
	Address address;
	address.isSecure = text.starts_with("wss://");
	// Set before the port is read, so that a written one still wins.
	if (address.isSecure) address.port = SecurePort;
	if (text.starts_with("ws://") || address.isSecure) text.remove_prefix(text.find('/') + 2);
	if (const auto path = text.find('/'); path != std::string_view::npos) {
		address.path = text.substr(path);
		text = text.substr(0, path);
	}

	std::string_view port;
	if (text.starts_with('[')) {  // an address of version 6 has colons of its own
		const auto end = text.find(']');
		if (end == std::string_view::npos) throw bad();
		address.host = text.substr(1, end - 1);
		port = text.substr(end + 1);
		if (!port.empty() && port[0] != ':') throw bad();
	} else if (!text.empty() && text.find_first_not_of("0123456789") == text.npos) {
		port = text;
	} else {
		const auto colon = text.find(':');
		// A colon in front, as in ":7410", names no host and leaves the default.
		if (colon != 0 && !text.empty()) address.host = text.substr(0, colon);
		if (colon != std::string_view::npos) port = text.substr(colon);
	}
	if (!port.empty()) {
		if (port[0] == ':') port.remove_prefix(1);
		const auto [end, error] = std::from_chars(port.data(), port.data() + port.size(), address.port);
		// Refuses "80x", a lone colon and numbers above 65535.
		if (error != std::errc() || end != port.data() + port.size()) throw bad();
	}
	if (address.host.empty() || (address.host + address.path).find(' ') != std::string::npos) throw bad();
	return address;
}

}  // namespace engine
