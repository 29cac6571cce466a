#pragma once

#include <glm/glm.hpp>

#include <chrono>
#include <memory>
#include <string>

#include "engine/base/Event.h"

union SDL_Event;
struct SDL_Window;

namespace engine {

class Backstage;
class Image;

struct WindowOptions {
	std::string title = "City";
	glm::ivec2 size{1280, 720};
	// Drawn in memory only: for tests, pictures and machines without a display.
	bool offscreen = false;
	bool fullScreen = false;
	bool waitForScreen = true;  // no more frames than the screen can show
};

// What the game is seen in: one window, or a picture in memory, with OpenGL ES 3.0 ready for use.
// A frame of the program is PumpEvents, World::Step, Present. Without a window everything but drawing works.
class Window : public Referable {
public:
	// Throws std::runtime_error when the machine can't draw.
	explicit Window(WindowOptions options = {});
	~Window() override;

	static Window* Current();
	// Differs for every window that there was; what lives on the graphics card dies with its window.
	static int Generation();

	// In pixels.
	glm::ivec2 Size() const;
	void Resize(glm::ivec2 size);
	void SetFullScreen(bool on);  // the player does it with F11, or Alt and Enter
	bool IsFullScreen() const;
	Event<bool> FullScreenSwitched;  // by the player
	// In its title bar and the desktop's list of programs.
	void SetIcon(Image picture);
	bool HasFocus() const;
	bool IsMinimised() const;
	bool IsOffscreen() const { return offscreen_; }
	bool HasCard() const { return hasCard_; }

	// Hands what happened to OnEvent, one by one.
	void PumpEvents();
	Event<const SDL_Event&> OnEvent;
	bool WantsToClose() const { return wantsToClose_; }

	// The screen goes dark by itself, or not while this is on.
	static void KeepAwake(bool on);

	using Time = std::chrono::steady_clock::time_point;
	// Shows what was drawn. Without a graphics card that takes until the last pixel is filled: if this isn't done by
	// the time that the next frame is due, it is shown by PresentLate, and the game goes on meanwhile.
	void Present(Time nextFrame = {});
	// Before anything is drawn again.
	void PresentLate();
	// Between two pictures of the screen that Present waits for; 0 when it doesn't wait.
	double ScreenSeconds() const;
	// What was drawn since the last Present.
	Image Picture() const;

	Backstage& Behind();

	SDL_Window* Handle() const { return window_; }

private:
	static bool SwitchesFullScreen(const SDL_Event& event);
	static bool IsFilledBy(Time time);

	SDL_Window* window_ = nullptr;
	void* context_ = nullptr;
	std::unique_ptr<Backstage> backstage_;
	bool offscreen_;
	bool wantsToClose_ = false;
	bool waits_ = false;
	bool hasCard_ = true;
	bool isLate_ = false;
	bool wasMaximised_ = false;  // before it filled the whole screen; also where it has no room
};

}  // namespace engine
