// The game: ./play --help tells what it takes.

#include <iostream>
#include <memory>
#include <optional>

#include "engine/app/Program.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/net/WebSocketLink.h"
#include "engine/scene/Scenes.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/LeftDeeds.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/start/Start.h"
#include "game/start/StartTrouble.h"
#include "server/Copies.h"
#include "server/Database.h"
#include "server/LocalLink.h"
#include "server/Server.h"
#include "server/Stars.h"

namespace {

using server::DatabaseError;

// Where nobody looks at a window the terminal tells it alone.
bool WantsToBeginAnew(const engine::ProgramOptions& options, const DatabaseError& error) {
	using Reason = DatabaseError::Reason;
	// The false makes OpenBackend throw the error on, and main prints it.
	if (options.headless && !options.offscreen) return false;
	const bool isDamaged = error.reason == Reason::Damaged;
	engine::Program program(options);
	game::Start::Prepare();
	// Only damage passes true at the end. Busy and the remaining reasons pass false and differ in
	// their text alone.
	return game::StartTrouble::Tell(program,
									isDamaged                      ? "SaveDamaged"
									: error.reason == Reason::Busy ? "SaveInUse"
																   : "SaveUnreachable",
									isDamaged);
}

// The players' file, and who answers for it.
void OpenBackend(std::optional<server::Server>& backend, const engine::ProgramOptions& options,
				 std::unique_ptr<engine::Program>& program) {
	const std::filesystem::path database = engine::Files::DataFolder() / "backend.db";
	// Called a second time once a damaged file has been put aside, so all that a fresh server
	// needs belongs in here.
	const auto open = [&] {
		backend.emplace(server::ServerOptions{.database = database,
											  .content = options.content / "backend",
											  .clock = {},
											  .seed = options.seed,
											  .developer = options.developer,
											  .isOwnCity = true});
		server::Stars::Join(*backend);
	};
	try {
		open();
	} catch (const DatabaseError& error) {
		// WantsToBeginAnew makes a Program of its own to show the message, so this one has to go
		// first. If the error is thrown on, the pointer stays empty and Play ends with it.
		program.reset();
		if (!WantsToBeginAnew(options, error)) throw;
		// Has to come before the second try, which would meet the same file otherwise. An error of
		// that try isn't caught here and ends the game in main.
		server::Copies(database).PutAside();
		open();
		program = std::make_unique<engine::Program>(options);
	}
}

// Hands the trouble back instead of throwing it, so that Play can show it before it gives up.
std::optional<DatabaseError> TroubleWithFolder() {
	const std::filesystem::path folder = engine::Files::DataFolder();
	if (!engine::Files::ClaimDataFolder())
		return DatabaseError("it is running already. A second player on this machine begins with --data FOLDER",
							 DatabaseError::Reason::Busy);
	// With an error code is_directory doesn't throw: a folder that can't be looked at counts as
	// missing.
	std::error_code none;
	if (!std::filesystem::is_directory(folder, none))
		return DatabaseError("there is no folder " + folder.string() + ", and it can't be made");
	return {};
}

int Play(const engine::ProgramOptions& options) {
	if (const auto trouble = TroubleWithFolder()) {
		// The answer doesn't matter here, as there is no file to put aside: the call just shows
		// the trouble.
		WantsToBeginAnew(options, *trouble);
		throw *trouble;
	}
	// Not before the folder is claimed, or a second game would open the log of the one that is
	// running.
	engine::Log::OpenFile(engine::Files::DataFolder() / "game.log");
	const std::string address = options.Other("--backend");
	// Declared before the program and so destroyed after it: a LocalLink is made on this very
	// server.
	std::optional<server::Server> backend;
	// First, as the graphics card gets ready for it meanwhile.
	auto program = std::make_unique<engine::Program>(options);
	if (address.empty()) OpenBackend(backend, options, program);
	// The function makes a new link at each call and holds backend and address by reference, so it
	// must not be called once Play has returned.
	game::BackendClient::Connect(
		[&]() -> std::unique_ptr<engine::Link> {
			if (backend) return std::make_unique<server::LocalLink>(*backend);
			return std::make_unique<engine::WebSocketLink>(address);
		},
		address);
	if (!options.scene.empty()) {
		const std::string& scene = options.scene;
		// These four are refused even when Scenes knows them. Other scenes run without a Start
		// object, and so Prepare is called by hand below; this way also skips what follows the run
		// of a whole game.
		const bool isGames = scene == "TitleScreen" || scene == "Bootstrap" || scene == "City" || scene == "MainMenu";
		if (isGames || !engine::Scenes::Get().Knows(scene))
			throw std::invalid_argument("--scene can't begin with \"" + scene + "\"");
		game::Start::Prepare();
		engine::Scenes::Get().Load(scene);
		return program->Run();
	}
	// Has to live as long as the program runs, which is why it has a name though nothing else uses
	// it.
	const game::Start start;
	const int code = program->Run();
	game::LeftDeeds::Keep();
	if (options.script.empty()) game::CloudMessagingHandler::RemindWhileClosed();
	return code;
}

}  // namespace

int main(int argc, char** argv) {
	constexpr std::string_view Own[] = {"--backend"};
	try {
		const auto options = engine::ProgramOptions::Parse(argc, argv, Own);
		if (!options.help) return Play(options);
		// If the text can't be read nothing is printed, and the exit code is still 0.
		std::cout << engine::Files::Read(options.content / "Options.txt").value_or("");
		return 0;
	} catch (const std::invalid_argument& error) {
		std::cerr << error.what() << "; --help tells more\n";
		return 2;
	} catch (const std::exception& error) {
		std::cerr << "The game can't start: " << error.what() << '\n';
		return 1;
	}
}
