/*
 * Owns SDL's video system, the one window and its OpenGL context, and gets finished pictures onto
 * the screen. The constructor sets these up in an order that SDL demands, and the destructor takes
 * them down in reverse. Whether a software renderer draws decides much of the rest: Present may
 * then put off the swap, which PresentLate makes up for, and Behind gets threads to work with.
 * Events go through PumpEvents, which keeps the keys for full screen to itself and hands on the
 * others.
 */
#include "engine/window/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <cstring>

#include "engine/base/Log.h"
#include "engine/render/Image.h"
#include "engine/window/Backstage.h"

namespace engine {
namespace {

Window* current = nullptr;
int generation = 0;

[[noreturn]] void Fail(const char* what) {
	// Copied first, since shutting down the video system may change SDL's error text.
	const std::string reason = SDL_GetError();
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
	throw std::runtime_error(fmt::format("{}: {}", what, reason));
}

// Without a graphics card its driver shall get the picture ready on a thread of its own, beside the game.
void ShareWork() {
	// Mesa reads these variables when it starts up, so this comes before any context is made. The
	// false keeps a value that the player has set.
	if (std::filesystem::exists("/dev/dri")) return;
	setenv("mesa_glthread", "true", false);
	setenv("MESA_DEBUG", "silent", false);  // or it tells the player about it
}

// Beside the desktop's bars, and with one of its own.
bool HasRoomFor(const glm::ivec2& size) {
	constexpr int TitleBar = 40;
	SDL_Rect room;
	// If the screen's bounds can't be read, the size counts as fitting. A window of 1280 by 720
	// needs 760 in height, so a usable area of 1280 by 740 is too small.
	return SDL_GetDisplayUsableBounds(0, &room) != 0 || (size.x <= room.w && size.y + TitleBar <= room.h);
}

}  // namespace

Window::Window(WindowOptions options) : offscreen_(options.offscreen) {
	assert(!current);
	ShareWork();
	// The hint counts only if it is set before the video system starts.
	if (offscreen_) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
	if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("No screen to draw on");
	// Where there is no screen the system quietly offers one that nobody can see.
	const std::string_view driver = SDL_GetCurrentVideoDriver();
	if (!offscreen_ && (driver == "offscreen" || driver == "dummy")) {
		SDL_SetError("there is no display, or it can't be reached (--offscreen --script FILE plays without one)");
		Fail("No screen to draw on");
	}

	// SDL takes these attributes into account when it makes the window and context, so they must
	// be set before both.
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
	SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
	SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
	uint32_t flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
	wasMaximised_ = !offscreen_ && !HasRoomFor(options.size);
	if (options.fullScreen)
		flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
	else if (wasMaximised_)
		flags |= SDL_WINDOW_MAXIMIZED;
	window_ = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.size.x,
							   options.size.y, flags);
	if (!window_) Fail("No window");
	context_ = SDL_GL_CreateContext(window_);
	if (!context_) {
		SDL_DestroyWindow(window_);
		Fail("No OpenGL ES 3.0");
	}
	// True only if the driver accepted the interval, as ScreenSeconds relies on it to tell whether
	// swaps wait.
	waits_ = options.waitForScreen && !offscreen_ && SDL_GL_SetSwapInterval(1) == 0;
	if (!waits_) SDL_GL_SetSwapInterval(0);
	current = this;
	++generation;
	const std::string_view card(reinterpret_cast<const char*>(glGetString(GL_RENDERER)));
	// These two are Mesa's software renderers.
	hasCard_ = card.find("llvmpipe") == card.npos && card.find("softpipe") == card.npos;
	Log::Info("Drawing with {}", card);
}

Window::~Window() {
	// Its threads, windows and contexts need SDL's video system, so they must end before that
	// does. Left to the member's own destructor, this would come too late.
	backstage_.reset();
	current = nullptr;
	SDL_GL_DeleteContext(context_);
	SDL_DestroyWindow(window_);
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::KeepAwake(bool on) {
	if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
	if (on)
		SDL_DisableScreenSaver();
	else
		SDL_EnableScreenSaver();
}

Window* Window::Current() {
	return current;
}

int Window::Generation() {
	return generation;
}

// On a dense screen the drawable can have more pixels than the window has units, so the window's
// own size won't do here.
glm::ivec2 Window::Size() const {
	glm::ivec2 size;
	SDL_GL_GetDrawableSize(window_, &size.x, &size.y);
	return size;
}

void Window::Resize(glm::ivec2 size) {
	SDL_SetWindowSize(window_, size.x, size.y);
}

void Window::SetFullScreen(bool on) {
	// Noted only on the way in, so that a second call with true doesn't overwrite it. The exchange
	// below uses it up, and a repeated false won't maximise the window again.
	if (on && !IsFullScreen()) wasMaximised_ = SDL_GetWindowFlags(window_) & SDL_WINDOW_MAXIMIZED;
	SDL_SetWindowFullscreen(window_, on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
	if (!on && std::exchange(wasMaximised_, false)) SDL_MaximizeWindow(window_);
}

bool Window::IsFullScreen() const {
	return SDL_GetWindowFlags(window_) & SDL_WINDOW_FULLSCREEN_DESKTOP;
}

void Window::SetIcon(Image picture) {
	// The surface borrows the picture's bytes instead of copying them; the parameter outlives it.
	SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(picture.Bytes().data(), picture.Width(), picture.Height(),
															  32, picture.Width() * 4, SDL_PIXELFORMAT_RGBA32);
	SDL_SetWindowIcon(window_, surface);
	SDL_FreeSurface(surface);
}

bool Window::HasFocus() const {
	return offscreen_ || SDL_GetWindowFlags(window_) & SDL_WINDOW_INPUT_FOCUS;
}

bool Window::IsMinimised() const {
	return SDL_GetWindowFlags(window_) & SDL_WINDOW_MINIMIZED;
}

double Window::ScreenSeconds() const {
	SDL_DisplayMode mode;
	if (!waits_ || SDL_GetWindowDisplayMode(window_, &mode) != 0 || mode.refresh_rate <= 0) return 0;
	return 1.0 / mode.refresh_rate;
}

// As everywhere on a desktop.
bool Window::SwitchesFullScreen(const SDL_Event& event) {
	// Repeats don't count, or a key held down would switch back and forth.
	if (event.type != SDL_KEYDOWN || event.key.repeat) return false;
	const SDL_Keysym& key = event.key.keysym;
	return key.sym == SDLK_F11 || (key.sym == SDLK_RETURN && key.mod & KMOD_ALT);
}

void Window::PumpEvents() {
	SDL_Event event;
	while (SDL_PollEvent(&event)) {
		if (event.type == SDL_QUIT) wantsToClose_ = true;
		if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_CLOSE) wantsToClose_ = true;
		if (!SwitchesFullScreen(event)) {
			OnEvent(event);
			continue;
		}
		SetFullScreen(!IsFullScreen());
		FullScreenSwitched(IsFullScreen());
	}
}

// Made at the first call. With a card there are no stages, and Backstage::Run drops its work.
// Otherwise half the cores are used: 6 give 3, 16 give 4, and an unknown number, reported as 0,
// gives 1.
Backstage& Window::Behind() {
	// Cards make shaders in a moment. The game and what paints for it want cores, too.
	const std::size_t stages = hasCard_ ? 0 : std::clamp(std::thread::hardware_concurrency() / 2, 1u, 4u);
	if (!backstage_) backstage_ = std::make_unique<Backstage>(stages);
	return *backstage_;
}

// The default time has already passed, so without a card such a call leaves the swap to
// PresentLate.
void Window::Present(Time nextFrame) {
	isLate_ = !hasCard_ && !IsFilledBy(nextFrame);
	if (!isLate_) SDL_GL_SwapWindow(window_);
}

void Window::PresentLate() {
	if (std::exchange(isLate_, false)) SDL_GL_SwapWindow(window_);
}

bool Window::IsFilledBy(Time time) {
	// Even a short look would wait until the driver has taken in the whole picture.
	if (time <= std::chrono::steady_clock::now()) {
		// Sends the commands off, so that the driver gets on with them while the game continues.
		glFlush();
		return false;
	}
	const GLsync end = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
	// In nanoseconds: 8 ms left allow a wait of 8,000,000. Time goes on since the check above, and
	// a negative rest turned unsigned would be an enormous wait, hence the lower bound of 0.
	const auto rest = std::chrono::nanoseconds(time - std::chrono::steady_clock::now()).count();
	const GLenum result =
		glClientWaitSync(end, GL_SYNC_FLUSH_COMMANDS_BIT, static_cast<GLuint64>(std::max<int64_t>(rest, 0)));
	glDeleteSync(end);
	// A failed wait counts as filled too, so the picture is swapped at once rather than held back.
	return result != GL_TIMEOUT_EXPIRED;
}

Image Window::Picture() const {
	const glm::ivec2 size = Size();
	Image picture(size.x, size.y);
	glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
	const auto row = static_cast<std::size_t>(size.x) * 4;
	std::vector<uint8_t> bytes(row * static_cast<std::size_t>(size.y));
	glPixelStorei(GL_PACK_ALIGNMENT, 1);
	glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
	// The card counts rows from below, and what opacity it holds says nothing about a screen.
	for (std::size_t y = 0; y < static_cast<std::size_t>(size.y); ++y) {
		// With 720 rows, row 0 of the picture comes from row 719 of what was read.
		std::memcpy(&picture.Bytes()[y * row], &bytes[(static_cast<std::size_t>(size.y) - 1 - y) * row], row);
	}
	for (std::size_t i = 3; i < bytes.size(); i += 4) picture.Bytes()[i] = 255;
	return picture;
}

}  // namespace engine
