// Feeds the backend with whatever a fuzzer thinks up. Built and run by tests/fuzz/run.
#include "server/Connection.h"
#include "server/Server.h"

#include <cstdlib>

namespace {

// Somebody with a line of their own for each text.
class Player {
public:
	Player(server::Server& server, std::string& ticket, const std::string& device)
		: connection_(server, [this](std::string text) { answer_ = std::move(text); }), ticket_(ticket) {
		// Messages may have ended the session, or the account.
		Say(engine::JsonText({{"call", "GetPresence"}, {"session", ticket_}, {"record", {{"channel", "Influencer"}}}}));
		if (answer_.find("\"error\"") == std::string::npos) return;
		Say(engine::JsonText({{"call", "LoginWithCustomId"}, {"record", {{"customId", device}}}}));
		ticket_ = engine::ParseJsonText(answer_)["result"]["sessionTicket"].get<std::string>();
	}

	void Say(std::string message) {
		if (const auto place = message.find('@'); place != std::string::npos) message.replace(place, 1, ticket_);
		if (const auto place = message.find('#'); place != std::string::npos) message.replace(place, 1, room);
		answer_.clear();
		connection_.Receive(message);
		if (message.starts_with('>')) return;  // for the others in a room
		// Whatever it was, there is one answer and it can be read.
		const auto read = engine::ParseJson<rules::protocol::Answer>(answer_);
		if (read.result.has_value() == read.error.has_value()) std::abort();
		if (read.error && read.error->code == rules::protocol::ErrorCode::Fault) std::abort();  // ours, not theirs
		if (read.result && read.result->is_object() && read.result->contains("room"))
			room = read.result->at("room").get<std::string>();
	}

	static inline std::string room;  // where somebody went last

private:
	std::string answer_;
	server::Connection connection_;
	std::string& ticket_;
};

}  // namespace

// Several messages to one server, one a line, by two players; the second one's begin with "!". "@" stands for their
// ticket, "#" for the last room.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, std::size_t size) {
	static server::Server server([] {
		server::ServerOptions options;
		options.seed = 1;
		options.clock = [] { return engine::Utc(std::chrono::hours(24 * 365 * 56)); };
		return options;
	}());
	static std::string tickets[2];
	Player one(server, tickets[0], "fuzz"), other(server, tickets[1], "other");
	std::string_view rest(reinterpret_cast<const char*>(data), size);
	while (!rest.empty()) {
		const auto end = rest.find('\n');
		const std::string message(rest.substr(0, end));
		rest = end == std::string_view::npos ? std::string_view() : rest.substr(end + 1);
		message.starts_with('!') ? other.Say(message.substr(1)) : one.Say(message);
	}
	return 0;
}
