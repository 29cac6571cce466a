#pragma once

#include <glm/glm.hpp>

#include <chrono>
#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/scene/World.h"

namespace engine {

class Window;

struct ProgramOptions {
	std::string title = "Influencer";
	std::string icon = "GameIcon";  // a portrait, if the content has it
	std::filesystem::path content = Content();
	glm::ivec2 size{1280, 720};
	bool fullScreen = false;
	bool headless = false;            // no window, no sound: the same game, stepped as fast as the machine can
	bool offscreen = false;           // headless, but drawn into memory, so that pictures can be taken
	bool developer = false;           // opens the console
	bool help = false;                // wants to know what there is, and no game
	uint64_t seed = 0;                // 0: another one every time
	std::string scene;                // instead of the game's first
	std::string script;               // what a Driver does, then the program ends
	std::vector<std::string> others;  // for the game's main: "--backend ADDRESS" as two entries

	// Throws std::invalid_argument with what to tell the person.
	// `ownWords` are the others.
	static ProgramOptions Parse(int argc, char** argv, std::span<const std::string_view> ownWords = {});
	// Of the working folder, or of the project that the program lies in.
	static std::filesystem::path Content();
	// The value behind one of the others, or nothing.
	std::string Other(std::string_view name) const;
};

// The running program: content, window, devices and sound around one World, and the loop that steps them.
class Program {
public:
	explicit Program(ProgramOptions options);
	~Program();

	// Until the window closes, somebody calls Quit, or the script has ended. The program's exit code.
	int Run();
	// One picture. The world takes several steps to a long one, and only the last is painted.
	void Step(double seconds, std::chrono::steady_clock::time_point nextFrame = {});

	static void Quit();
	bool HasQuit() const;

	World& GetWorld() { return *world_; }
	Window* GetWindow() { return window_.get(); }
	const ProgramOptions& Options() const { return options_; }

	static constexpr double FrameSeconds = 1.0 / 60;  // at most so many frames, and the step without a window

private:
	void OpenWindow();
	void ShowWorld();
	int RunScript();

	ProgramOptions options_;
	std::unique_ptr<World> world_;
	std::unique_ptr<Window> window_;
};

}  // namespace engine
