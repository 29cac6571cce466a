// The game: ./play --help tells what it takes.

#include <iostream>
#include <optional>

#include "engine/app/Program.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/net/WebSocketLink.h"
#include "engine/scene/Scenes.h"
#include "game/account/line/BackendClient.h"
#include "game/start/Start.h"
#include "server/LocalLink.h"
#include "server/Server.h"

namespace {

int Play(engine::ProgramOptions options) {
	engine::Log::OpenFile(engine::Files::DataFolder() / "game.log");
	const std::string address = options.Other("--backend");
	std::optional<server::Server> backend;
	if (address.empty()) {
		std::filesystem::create_directories(engine::Files::DataFolder());
		backend.emplace(server::ServerOptions{.database = engine::Files::DataFolder() / "backend.db",
											  .content = options.content / "backend",
											  .clock = {},
											  .seed = options.seed,
											  .developer = options.developer});
	}
	engine::Program program(options);
	game::BackendClient::Connect([&]() -> std::unique_ptr<engine::Link> {
		if (backend) return std::make_unique<server::LocalLink>(*backend);
		return std::make_unique<engine::WebSocketLink>(address);
	});
	if (!options.scene.empty()) {
		game::Start::Prepare();
		engine::Scenes::Get().Load(options.scene);
		return program.Run();
	}
	const game::Start start;
	return program.Run();
}

}  // namespace

int main(int argc, char** argv) {
	if (argc > 1 && std::string_view(argv[1]) == "--help") {
		std::cout << engine::ProgramOptions::Help()
				  << "  --backend ADDRESS    of an influencer-server, to play with others\n";
		return 0;
	}
	try {
		return Play(engine::ProgramOptions::Parse(argc, argv));
	} catch (const std::invalid_argument& error) {
		std::cerr << error.what() << "; --help tells more\n";
		return 2;
	} catch (const std::exception& error) {
		std::cerr << "The game can't start: " << error.what() << '\n';
		return 1;
	}
}
