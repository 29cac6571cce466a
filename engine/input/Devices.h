#pragma once

#include <glm/glm.hpp>

#include <functional>
#include <map>
#include <set>
#include <string>

#include "engine/input/Control.h"
#include "engine/scene/World.h"

union SDL_Event;
struct _SDL_GameController;

namespace engine {

// Tells the input what keyboard, mouse, fingers and gamepads do, and lets the gamepads shake.
//   window.OnEvent.Add(&world.Use<Devices>(), &Devices::Handle);
class Devices : public System {
public:
	Devices();
	~Devices() override;

	void Handle(const SDL_Event& event);
	// From here on gamepads are noticed, whenever they come.
	void FindGamepads();

	void BeginFrame() override;

	// The control of a key, by its place on the keyboard; empty for places without a key.
	static std::string KeyPath(int scancode);
	// What is printed on the key that bears this letter on a US keyboard; "a" for "q" on a French one.
	static char PrintedOn(char letter);

private:
	struct Gamepad {
		_SDL_GameController* device = nullptr;
		glm::vec2 sticks[2] = {};
	};

	void HandleKey(const SDL_Event& event);
	void HandleMouse(const SDL_Event& event);
	void LetGoOfMouse();
	void HandleFinger(const SDL_Event& event);
	void HandleGamepad(const SDL_Event& event);
	void ConnectGamepad(int index);
	void Rumble(float low, float high);

	bool foundGamepads_ = false;
	std::map<int, Gamepad> gamepads_;
	std::set<int64_t> fingers_;
	glm::vec2 mouse_{0};
};

}  // namespace engine
