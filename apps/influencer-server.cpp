// The backend for several players.
#include <iostream>
#include <string_view>

#include "engine/base/Log.h"
#include "server/Server.h"
#include "server/WebSocketServer.h"

int main(int count, char** arguments) {
	if (count > 1 && *arguments[1] == '-') {
		std::cout << "influencer-server [ADDRESS] [FILE] [CONTENT FOLDER]\n"
					 "ADDRESS         where to listen, as in 0.0.0.0:9555\n"
					 "FILE            the players' (influencer.db)\n"
					 "CONTENT FOLDER  what the game sells and gives (content/backend)\n";
		return std::string_view(arguments[1]) == "--help" ? 0 : 2;
	}
	const auto argument = [&](int place, const char* usual) { return count > place ? arguments[place] : usual; };
	try {
		server::ServerOptions options;
		options.database = argument(2, "influencer.db");
		options.content = argument(3, "content/backend");
		server::Server server(std::move(options));
		server::WebSocketServer network(server, engine::Address::From(argument(1, "")));
		network.StopOnSignals();
		engine::Log::Info("Players are welcome on port {}", network.Port());
		network.Run();
		engine::Log::Info("Good night");
		return 0;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
		return 1;
	}
}
