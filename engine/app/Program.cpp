/*
 * Turns the command line into options, sets up window, content, world and sound from them, and
 * drives the world until something asks to stop. The constructor does the setting up in a fixed
 * order. After that a real-time loop or a Driver with a script calls for frames. In Step a frame
 * goes from window events through one or more world steps to the picture. A run without a window
 * takes the same path, but with fixed time and no waiting.
 */
#include "engine/app/Program.h"

#include <charconv>
#include <iostream>
#include <stdexcept>

#include "engine/app/Driver.h"
#include "engine/app/Pace.h"
#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/StoredSettings.h"
#include "engine/content/Content.h"
#include "engine/input/Devices.h"
#include "engine/render/Renderer.h"
#include "engine/session/Session.h"
#include "engine/sound/Loudspeakers.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Sound.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Interface.h"
#include "engine/ui/InterfaceRenderer.h"
#include "engine/ui/SpriteAsset.h"
#include "engine/window/Window.h"

namespace engine {
namespace {

// Shared by the whole process, since Quit is static; the constructor clears it, or a second
// Program would end before its first frame.
bool quit = false;

// For "1280x720" the first number stops at the "x" and the second is read behind it. A missing or
// unreadable part stays 0, so the check for the smallest size refuses it too.
glm::ivec2 ParseSize(const std::string& text) {
	glm::ivec2 size{0};
	const char* end = text.data() + text.size();
	const auto width = std::from_chars(text.data(), end, size.x);
	if (width.ptr != end && *width.ptr == 'x') std::from_chars(width.ptr + 1, end, size.y);
	if (size.x < 320 || size.y < 240) throw std::invalid_argument("--size wants something like 1280x720");
	return size;
}

// The number must fill the whole text: "12a", "-1" and an empty text all throw. 0 passes, but the
// constructor then leaves the random numbers unseeded.
uint64_t ParseSeed(const std::string& text) {
	uint64_t seed = 0;
	const char* end = text.data() + text.size();
	const auto [rest, error] = std::from_chars(text.data(), end, seed);
	if (error != std::errc() || rest != end) throw std::invalid_argument("--seed wants a whole number");
	return seed;
}

}  // namespace

std::filesystem::path ProgramOptions::Content() {
	const std::filesystem::path here = "content";
	if (std::filesystem::is_directory(here)) return here;
	// Started from elsewhere: the program lies somewhere within the project.
	std::error_code error;
	// If the link can't be read, the path is empty and the loop below doesn't run.
	std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
	// Climbs from the program's folder: /home/a/build, /home/a, /home. At "/" no relative part is
	// left, which ends the loop.
	for (; folder.has_relative_path(); folder = folder.parent_path()) {
		if (std::filesystem::is_directory(folder / here)) return folder / here;
	}
	return here;
}

ProgramOptions ProgramOptions::Parse(int argc, char** argv, std::span<const std::string_view> ownWords) {
	ProgramOptions options;
	const std::vector<std::string> words(argv + 1, argv + argc);
	for (std::size_t i = 0; i < words.size(); ++i) {
		const std::string& word = words[i];
		// Moves the index on, so the loop doesn't take the value for an option. "--scene
		// --headless" throws instead of taking the second word as a scene. `word` still refers to
		// the option afterwards, which the pairs in `others` rely on.
		const auto value = [&] {
			if (i + 1 >= words.size() || words[i + 1].starts_with("--"))
				throw std::invalid_argument(word + " wants a value");
			return words[++i];
		};
		if (word == "--help")
			options.help = true;
		else if (word == "--headless")
			options.headless = true;
		else if (word == "--offscreen")
			options.headless = options.offscreen = true;
		else if (word == "--full-screen")
			options.fullScreen = true;
		else if (word == "--developer")
			options.developer = true;
		else if (word == "--size")
			options.size = ParseSize(value());
		else if (word == "--scene")
			options.scene = value();
		else if (word == "--script")
			options.script = value();
		else if (word == "--data")
			Files::SetDataFolder(std::filesystem::absolute(value()));
		else if (word == "--seed")
			options.seed = ParseSeed(value());
		else if (std::ranges::find(ownWords, word) != ownWords.end())
			options.others.insert(options.others.end(), {word, value()});
		else
			throw std::invalid_argument("\"" + word + "\" means nothing here");
	}
	return options;
}

// Parse adds word and value in pairs, so there is an entry behind each word it put there. If a
// word was given twice, the first value counts.
std::string ProgramOptions::Other(std::string_view name) const {
	const auto found = std::find(others.begin(), others.end(), name);
	return found == others.end() ? "" : *std::next(found);
}

Program::Program(ProgramOptions options) : options_(std::move(options)) {
	quit = false;
	Clock::Reset();
	if (options_.seed) Random::Seed(options_.seed);
	Console::Allow(options_.developer);
	if (!options_.headless || options_.offscreen) OpenWindow();
	Content::Open(options_.content);
	// Not headless means that OpenWindow has run, so there is a window here.
	if (!options_.headless && Content::Has<Sprite>(options_.icon))
		window_->SetIcon(Content::Load<Sprite>(options_.icon).texture->Picture());
	world_ = std::make_unique<World>();
	ShowWorld();

	Sound& sound = Sound::Current();
	if (Content::Has<Mixer>("City")) sound.SetMixer(Content::Load<Mixer>("City"));
	// Offscreen counts as headless here, because Parse sets both: it has a window but opens no
	// loudspeakers.
	if (options_.headless) return;
	sound.Open(Loudspeakers::Open());
	if (!sound.IsAudible()) Log::Info("No sound device; the game plays on silently");
}

Program::~Program() {
	world_.reset();  // what draws and sounds goes before what it is drawn with
	window_.reset();
	Content::Close();
}

void Program::OpenWindow() {
	constexpr const char* FullScreenKey = "FullScreen";
	const bool wasFull = !options_.offscreen && StoredSettings::GetInt(FullScreenKey) != 0;
	window_ = std::make_unique<Window>(WindowOptions{.title = options_.title,
													 .size = options_.size,
													 .offscreen = options_.offscreen,
													 .fullScreen = options_.fullScreen || wasFull});
	// Keeps the person's last choice for the next start, where `wasFull` reads it.
	window_->FullScreenSwitched.Add(window_.get(), [](bool on) { StoredSettings::SetInt(FullScreenKey, on); });
	Renderer::Prepare(window_->Behind());
	InterfaceRenderer::Prepare(window_->Behind());
}

void Program::ShowWorld() {
	auto& renderer = world_->Use<Renderer>();
	Interface& interface = Interface::Current();
	// Without a window the size comes straight from the options, and no devices are connected.
	if (!window_) {
		renderer.SetScreenSize(options_.size);
		interface.SetScreen(options_.size);
		return;
	}
	Devices& devices = world_->Use<Devices>();
	window_->OnEvent.Add(&devices, &Devices::Handle);
	if (!options_.offscreen) devices.FindGamepads();
}

void Program::Step(double seconds, std::chrono::steady_clock::time_point nextFrame) {
	if (window_) window_->PumpEvents();
	const bool isSeen = !window_ || !window_->IsMinimised();
	// As soon as there is something to miss, such as a city that has just been loaded. A game with others doesn't wait.
	if (!isSeen && !Focus::Current().Area() && !Session::Current()) Focus::Current().MenuAsked();
	auto& renderer = world_->Use<Renderer>();
	// Kept because the loop overwrites the renderer's setting; the last step puts it back.
	const bool paints = renderer.Paints();
	// In longer steps fists pass through people, and the physics falls behind the clock.
	constexpr double longest = 0.1;
	// 0.25 s become three steps of about 0.083 s, and 1/60 s stays one. The lower bound of 1 lets
	// a frame of no length still step the world once.
	const int steps = std::max(static_cast<int>(std::ceil(seconds / longest)), 1);
	for (int step = 1; step <= steps; ++step) {
		renderer.SetPaints(paints && step == steps);
		world_->Step(seconds / steps);
	}
	if (window_ && isSeen) window_->Present(nextFrame);
}

int Program::Run() {
	if (!options_.script.empty()) return RunScript();
	using Time = std::chrono::steady_clock;
	Pace pace(window_ ? window_->ScreenSeconds() : 0);
	constexpr auto Due = std::chrono::duration_cast<Time::duration>(std::chrono::duration<double>(FrameSeconds));
	auto last = Time::now();
	constexpr int64_t Unseen = 2;  // frames that only load what the first picture shows: they needn't take their time
	for (int64_t frame = 0; !HasQuit(); ++frame) {
		const auto now = Time::now();
		// After a hang the game goes on where it was instead of jumping ahead.
		constexpr double longest = 0.25;
		// After a hang of 3 s only 0.25 s are passed on, which Step then divides.
		const double passed = std::min(std::chrono::duration<double>(now - last).count(), longest);
		if (window_) world_->Use<Renderer>().SetPaints(!window_->IsMinimised());
		// Headless frames are always 1/60 s of game time, however long they really take.
		Step(options_.headless ? FrameSeconds : passed, now + Due);
		// The time from the frame's beginning, so that the work and the sleep of this frame count
		// towards the next one.
		last = now;
		if (frame >= Unseen && !options_.headless) pace.Wait(window_.get());
	}
	return 0;
}

// The exit code is 0 when the script has ended, 2 when its file can't be read and 1 when a step
// throws.
int Program::RunScript() {
	if (options_.script == "-") {
		Driver(*this).RunLive();
		return 0;
	}
	const auto text = Files::Read(options_.script);
	if (!text) {
		Log::Error("There is no script {}", options_.script);
		return 2;
	}
	try {
		// The Driver lives only for this line. When a step throws, it is gone before the error is
		// logged, and a recording still running is written by then.
		Driver(*this).RunScript(*text);
	} catch (const std::exception& error) {
		Log::Error("The script stopped: {}", error.what());
		return 1;
	}
	return 0;
}

// Only sets the flag: Run looks at it between frames, so the current frame is finished first.
void Program::Quit() {
	quit = true;
}
bool Program::HasQuit() const {
	return quit || (window_ && window_->WantsToClose());
}

}  // namespace engine
