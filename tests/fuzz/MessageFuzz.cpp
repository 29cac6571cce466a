// Feeds the backend with whatever a fuzzer thinks up. Built and run by tests/fuzz/run.
#include "server/Connection.h"
#include "server/Server.h"

#include <cstdlib>

// Several messages to one server, one a line; "@" stands for the ticket of a signed-in player.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, std::size_t size) {
	static server::Server server([] {
		server::ServerOptions options;
		options.seed = 1;
		options.clock = [] { return engine::Utc(std::chrono::hours(24 * 365 * 56)); };
		return options;
	}());
	static std::string ticket;
	std::string answer;
	server::Connection connection(server, [&](std::string text) { answer = std::move(text); });
	// Messages may end the session, or the account.
	connection.Receive(
		engine::JsonText({{"call", "GetPresence"}, {"session", ticket}, {"record", {{"channel", "Influencer"}}}}));
	if (answer.find("\"error\"") != std::string::npos) {
		connection.Receive(R"({"call":"LoginWithCustomId","record":{"customId":"fuzz"}})");
		ticket = engine::ParseJsonText(answer)["result"]["sessionTicket"].get<std::string>();
	}

	std::string_view rest(reinterpret_cast<const char*>(data), size);
	while (!rest.empty()) {
		const auto end = rest.find('\n');
		std::string message(rest.substr(0, end));
		rest = end == std::string_view::npos ? std::string_view() : rest.substr(end + 1);
		if (const auto place = message.find('@'); place != std::string::npos) message.replace(place, 1, ticket);
		answer.clear();
		connection.Receive(message);
		// Whatever it was, there is one answer and it can be read.
		const auto read = engine::ParseJson<rules::protocol::Answer>(answer);
		if (read.result.has_value() == read.error.has_value()) std::abort();
	}
	return 0;
}
