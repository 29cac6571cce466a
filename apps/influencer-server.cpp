// The backend for several players.
#include <iostream>
#include <string_view>

#include "engine/base/Log.h"
#include "server/Copies.h"
#include "server/Server.h"
#include "server/WebSocketServer.h"

namespace {

constexpr const char* Help =
	"influencer-server [OPTIONS] [ADDRESS] [FILE] [CONTENT FOLDER]\n"
	"ADDRESS          where to listen, as in 0.0.0.0:9555; this machine alone when there is none\n"
	"FILE             the players' (influencer.db); a copy of each of the last three days lies beside it\n"
	"CONTENT FOLDER   what the game sells and gives (content/backend)\n"
	"--proxy ADDRESS  who may tell, as X-Forwarded-For, whom they speak for: 127.0.0.1 for a proxy on this machine\n"
	"--back-to DAY    goes back to the copy of that day, as in 2026-01-31, and ends; what happened since is kept, too\n"
	"--clock-is-right starts although players were here at a later time than it is now\n"
	"End it with Ctrl+C or a plain kill: nothing is lost.\n";

struct Options {
	bool help = false;
	bool trustsClock = false;
	std::string proxy;
	std::string day;
	// Address, players' file and content folder, in this order; main reads them by index. What the
	// command line leaves out keeps its default, so a file can only be named after an address.
	std::vector<std::string> places{"", "influencer.db", "content/backend"};

	Options(int count, char** arguments) {
		std::size_t place = 0;
		for (int i = 1; i < count; ++i) {
			const std::string argument = arguments[i];
			// An option with a value matches only if another argument follows. "--proxy" as the
			// last word thus falls through to the branch for a leading '-' and is refused, as is a
			// fourth place.
			if (argument == "--help")
				help = true;
			else if (argument == "--proxy" && i + 1 < count)
				proxy = arguments[++i];
			else if (argument == "--back-to" && i + 1 < count)
				day = arguments[++i];
			else if (argument == "--clock-is-right")
				trustsClock = true;
			else if (argument.starts_with('-') || place == places.size())
				throw std::invalid_argument("\"" + argument + "\" means nothing here; --help tells more");
			else
				places[place++] = argument;
		}
	}
};

}  // namespace

int main(int count, char** arguments) {
	try {
		const Options options(count, arguments);
		if (options.help) {
			std::cout << Help;
			return 0;
		}
		const engine::Address address = engine::Address::From(options.places[0]);
		server::ServerOptions own;
		own.database = options.places[1];
		own.content = options.places[2];
		own.lasting = true;
		own.trustsClock = options.trustsClock;
		// Going back is a run of its own: it returns before a Server is made, so this process
		// doesn't serve from the file while Copies works on it.
		if (!options.day.empty()) {
			server::Copies(own.database).GoBackTo(options.day);
			return 0;
		}
		server::Server server(std::move(own));
		// Declared after the server it refers to, and so destroyed before it, also when an
		// exception leaves this block.
		server::WebSocketServer network(server, address, options.proxy);
		network.StopOnSignals();
		engine::Log::Info("Players are welcome on port {}", network.Port());
		network.Run();
		engine::Log::Info("Good night");
		return 0;
	} catch (const std::invalid_argument& error) {
		// invalid_argument is a std::exception too, so its handler has to stand first. It ends
		// with 2, other failures with 1.
		std::cerr << error.what() << '\n';
		return 2;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
		return 1;
	}
}
