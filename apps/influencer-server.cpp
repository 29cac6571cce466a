// The backend for several players: influencer-server [ADDRESS] [FILE] [CONTENT FOLDER]
#include "engine/base/Log.h"
#include "server/Server.h"
#include "server/WebSocketServer.h"

int main(int count, char** arguments) {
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
