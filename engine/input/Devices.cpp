/*
 * Translates SDL events into controls, touches and text for Input. Handle sorts them by type, and
 * the handler for keys, mouse, fingers or gamepads sets a control by its path, along with the
 * number of the source that moved it. That number lets ReleaseAll free what one device holds when
 * it goes away. Gamepads are kept by SDL's instance id from being announced until they are removed
 * or Devices ends. The other way round, Rumble passes strengths on to each open gamepad.
 */
#include "engine/input/Devices.h"

#include <SDL.h>

#include "engine/base/Maths.h"
#include "engine/base/StoredSettings.h"
#include "engine/input/Haptics.h"
#include "engine/input/Input.h"

namespace engine {

namespace {

// Sources that share a number range with the instance ids of gamepads. SDL counts those from 0 and
// gives -1 for a failure, so these stay clear of both.
constexpr int Keyboard = -2;
constexpr int Mouse = -3;
constexpr int Touchscreen = -4;
constexpr int64_t MouseFinger = -1;
constexpr const char* InHandKey = "InHand";

// Each path must also stand in Known() in Control.cpp, or making a Control of it throws.
constexpr std::pair<int, const char*> Buttons[] = {
	{SDL_CONTROLLER_BUTTON_A, "<Gamepad>/buttonSouth"},
	{SDL_CONTROLLER_BUTTON_B, "<Gamepad>/buttonEast"},
	{SDL_CONTROLLER_BUTTON_X, "<Gamepad>/buttonWest"},
	{SDL_CONTROLLER_BUTTON_Y, "<Gamepad>/buttonNorth"},
	{SDL_CONTROLLER_BUTTON_LEFTSHOULDER, "<Gamepad>/leftShoulder"},
	{SDL_CONTROLLER_BUTTON_RIGHTSHOULDER, "<Gamepad>/rightShoulder"},
	{SDL_CONTROLLER_BUTTON_LEFTSTICK, "<Gamepad>/leftStickPress"},
	{SDL_CONTROLLER_BUTTON_RIGHTSTICK, "<Gamepad>/rightStickPress"},
	{SDL_CONTROLLER_BUTTON_BACK, "<Gamepad>/select"},
	{SDL_CONTROLLER_BUTTON_START, "<Gamepad>/start"},
	{SDL_CONTROLLER_BUTTON_DPAD_UP, "<Gamepad>/dpad/up"},
	{SDL_CONTROLLER_BUTTON_DPAD_DOWN, "<Gamepad>/dpad/down"},
	{SDL_CONTROLLER_BUTTON_DPAD_LEFT, "<Gamepad>/dpad/left"},
	{SDL_CONTROLLER_BUTTON_DPAD_RIGHT, "<Gamepad>/dpad/right"},
};

// A stick at rest is never quite at zero, nor does it reach one in every direction.
glm::vec2 WithoutSlack(const glm::vec2& stick) {
	const float length = glm::length(stick);
	// Slack is taken from the length, which keeps the direction: (0.525, 0) becomes (0.525 -
	// 0.125) / 0.8 = 0.5 along x. A length of zero can't be divided by and is returned as it is.
	return length > 0 ? stick / length * InverseLerp(0.125f, 0.925f, length) : stick;
}

// From parts of the window's width and height, counted from above.
glm::vec2 ScreenPoint(uint32_t windowId, const glm::vec2& part) {
	glm::ivec2 size{0};
	if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GL_GetDrawableSize(window, &size.x, &size.y);
	// Turns y to count from below: a quarter down a drawable 1080 high is 810. The drawable is
	// measured in pixels, which can be more than the window's own units.
	return glm::vec2(size) * glm::vec2(part.x, 1 - part.y);
}

glm::vec2 PartOfWindow(uint32_t windowId, int x, int y) {
	glm::ivec2 size{1};
	if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &size.x, &size.y);
	// Mouse events come in window units, so they are divided by the window size, not the
	// drawable's. The lower bound of 1 avoids dividing by zero.
	return glm::vec2(x, y) / glm::vec2(glm::max(size, 1));
}

}  // namespace

Devices::Devices() {
	SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a finger is no mouse
	World::Current().Use<Haptics>().SetMotor(this, [this](float low, float high) { Rumble(low, high); });
	// Stored as the number of the enumerator, so reordering Device would change the meaning of
	// settings already saved.
	Input::Current().BeginWith(static_cast<Device>(StoredSettings::GetInt(InHandKey)));
}

// Whoever comes back finds the signs and buttons for what they played with the last time.
void Devices::BeginFrame() {
	const int inHand = static_cast<int>(Input::Current().InHand());
	// Runs each frame, so it writes just when the device has changed.
	if (StoredSettings::GetInt(InHandKey) != inHand) StoredSettings::SetInt(InHandKey, inHand);
}

Devices::~Devices() {
	for (const auto& [id, gamepad] : gamepads_) {
		// An entry made by an axis event alone has no device. Closing comes before the subsystem
		// is shut down.
		if (gamepad.device) SDL_GameControllerClose(gamepad.device);
	}
	if (foundGamepads_) SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

void Devices::FindGamepads() {
	// SDL counts the starts of a subsystem, so one success is matched by one quit in the
	// destructor. After a failure the flag stays false and the next call tries again.
	if (!foundGamepads_) foundGamepads_ = SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0;
}

std::string Devices::KeyPath(int scancode) {
	std::string name = SDL_GetScancodeName(static_cast<SDL_Scancode>(scancode));
	if (name.empty()) return name;
	static const std::map<std::string, std::string, std::less<>> ownNames{
		{"Return", "enter"}, {"Up", "upArrow"}, {"Down", "downArrow"}, {"Left", "leftArrow"}, {"Right", "rightArrow"},
	};
	if (const auto own = ownNames.find(name); own != ownNames.end()) return "<Keyboard>/" + own->second;
	std::erase(name, ' ');
	// "Left Shift" becomes "leftShift", and "W" becomes "w".
	name[0] = static_cast<char>(std::tolower(static_cast<unsigned char>(name[0])));
	return "<Keyboard>/" + name;
}

// Keyboards for other scripts bear the Latin letters, too, where a US one has them.
char Devices::PrintedOn(char letter) {
	const char name[] = {letter, 0};
	// The letter names a key by its US place, and SDL tells what the current layout has there: 'q'
	// gives 'a' on a French one. Anything outside printable ASCII, such as a Cyrillic letter,
	// falls back to the letter asked for.
	const SDL_Keycode printed = SDL_GetKeyFromScancode(SDL_GetScancodeFromName(name));
	return printed > SDLK_SPACE && printed < SDLK_DELETE ? static_cast<char>(printed) : letter;
}

void Devices::Handle(const SDL_Event& event) {
	switch (event.type) {
		case SDL_KEYDOWN:
		case SDL_KEYUP:
		case SDL_TEXTINPUT:
		case SDL_TEXTEDITING: return HandleKey(event);
		case SDL_MOUSEMOTION:
		case SDL_MOUSEBUTTONDOWN:
		case SDL_MOUSEBUTTONUP:
		case SDL_MOUSEWHEEL: return HandleMouse(event);
		case SDL_FINGERDOWN:
		case SDL_FINGERMOTION:
		case SDL_FINGERUP: return HandleFinger(event);
		case SDL_WINDOWEVENT:
			if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) LetGoOfMouse();
			return;
		case SDL_CONTROLLERDEVICEADDED: return ConnectGamepad(event.cdevice.which);
		default: return HandleGamepad(event);
	}
}

void Devices::HandleKey(const SDL_Event& event) {
	Input& input = Input::Current();
	if (event.type == SDL_TEXTINPUT) return input.Type({TextEntry::Kind::Text, event.text.text});
	if (event.type == SDL_TEXTEDITING) return input.Type({TextEntry::Kind::Composing, event.edit.text});

	const std::string path = KeyPath(event.key.keysym.scancode);
	if (path.empty()) return;
	const bool down = event.type == SDL_KEYDOWN;
	// Repeats of a held key don't set the control again, but still go on to Type below, so text
	// editing can repeat.
	if (!event.key.repeat) input.Set(Control(path), {down ? 1 : 0, 0}, Keyboard);
	if (!down) return;
	// Letters of shortcuts go by what is printed on the keys, unlike those that steer.
	const SDL_Keycode letter = event.key.keysym.sym;
	const bool isLetter = letter >= SDLK_a && letter <= SDLK_z;
	const uint16_t held = event.key.keysym.mod;
	input.Type({
		TextEntry::Kind::Key,
		isLetter ? std::string(1, static_cast<char>(letter)) : path.substr(path.find('/') + 1),
		(held & KMOD_SHIFT) != 0,
		(held & (KMOD_CTRL | KMOD_GUI)) != 0,
	});
}

void Devices::HandleMouse(const SDL_Event& event) {
	Input& input = Input::Current();
	if (event.type == SDL_MOUSEWHEEL) {
		// SDL reports reversed amounts for a flipped wheel; the sign turns them back.
		const float sign = event.wheel.direction == SDL_MOUSEWHEEL_FLIPPED ? -1.f : 1.f;
		return input.TurnWheel(glm::vec2(event.wheel.preciseX, event.wheel.preciseY) * sign);
	}

	const bool moved = event.type == SDL_MOUSEMOTION;
	const uint32_t window = event.motion.windowID;  // in the same place for buttons
	const glm::vec2 part = moved ? PartOfWindow(window, event.motion.x, event.motion.y)
								 : PartOfWindow(window, event.button.x, event.button.y);
	const glm::vec2 point = ScreenPoint(window, part);
	// Moved before any button is set, so a press is met with the mouse at its point. mouse_ keeps
	// the point for LetGoOfMouse, whose event carries none.
	input.MoveMouse(point);
	mouse_ = point;
	if (moved) return input.TouchMoved(MouseFinger, point);

	const bool down = event.type == SDL_MOUSEBUTTONDOWN;
	const char* control = nullptr;
	switch (event.button.button) {
		case SDL_BUTTON_LEFT: control = "<Mouse>/leftButton"; break;
		case SDL_BUTTON_RIGHT: control = "<Mouse>/rightButton"; break;
		case SDL_BUTTON_MIDDLE: control = "<Mouse>/middleButton"; break;
		default: return;
	}
	input.Set(Control(control), {down ? 1 : 0, 0}, Mouse);
	// The left button also acts as a finger, under the number MouseFinger.
	if (event.button.button != SDL_BUTTON_LEFT) return;
	if (down)
		input.TouchBegan(MouseFinger, point);
	else
		input.TouchEnded(MouseFinger, point);
}

// A button that is let go in another window is never heard of again.
void Devices::LetGoOfMouse() {
	Input& input = Input::Current();
	input.ReleaseAll(Mouse);
	input.TouchEnded(MouseFinger, mouse_, true);
}

void Devices::HandleFinger(const SDL_Event& event) {
	Input& input = Input::Current();
	const int64_t finger = event.tfinger.fingerId;
	// SDL gives fingers as parts of the window already, so PartOfWindow isn't needed.
	const glm::vec2 point = ScreenPoint(event.tfinger.windowID, {event.tfinger.x, event.tfinger.y});
	if (event.type == SDL_FINGERMOTION) return input.TouchMoved(finger, point);

	const bool down = event.type == SDL_FINGERDOWN;
	if (down) {
		fingers_.insert(finger);
		input.TouchBegan(finger, point);
	} else {
		fingers_.erase(finger);
		input.TouchEnded(finger, point);
	}
	// Stays at 1 until the last finger lifts: of two fingers, one going up leaves fingers_ with
	// one.
	input.Set(Control("<Touchscreen>/press"), {fingers_.empty() ? 0 : 1, 0}, Touchscreen);
}

void Devices::ConnectGamepad(int index) {
	SDL_GameController* device = SDL_GameControllerOpen(index);
	if (!device) return;
	// The event that announces a gamepad carries a device index, while later ones carry the
	// instance id, so the map is keyed by the latter.
	const int id = SDL_JoystickInstanceID(SDL_GameControllerGetJoystick(device));
	Gamepad& gamepad = gamepads_[id];
	// SDL counts how often a device is opened; closing the second handle leaves the first one
	// open.
	if (gamepad.device) return SDL_GameControllerClose(device);  // announced twice
	gamepad.device = device;
}

void Devices::HandleGamepad(const SDL_Event& event) {
	Input& input = Input::Current();
	if (event.type == SDL_CONTROLLERDEVICEREMOVED) {
		const auto gamepad = gamepads_.find(event.cdevice.which);
		if (gamepad == gamepads_.end()) return;
		if (gamepad->second.device) SDL_GameControllerClose(gamepad->second.device);
		gamepads_.erase(gamepad);
		// No button-up events can be counted on from a gamepad that is gone, so whatever it held
		// is let go here.
		input.ReleaseAll(event.cdevice.which);
		input.GamepadDisconnected(event.cdevice.which);
	} else if (event.type == SDL_CONTROLLERBUTTONDOWN || event.type == SDL_CONTROLLERBUTTONUP) {
		const float value = event.type == SDL_CONTROLLERBUTTONDOWN ? 1 : 0;
		// Buttons that aren't in the table change nothing.
		for (const auto& [button, path] : Buttons) {
			if (button == event.cbutton.button) input.Set(Control(path), {value, 0}, event.cbutton.which);
		}
	} else if (event.type == SDL_CONTROLLERAXISMOTION) {
		// The axis runs from -32768 to 32767, so its lowest value would come out just under -1.
		const float value = std::max(static_cast<float>(event.caxis.value) / 32767.f, -1.f);
		const int axis = event.caxis.axis;
		if (axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT || axis == SDL_CONTROLLER_AXIS_TRIGGERRIGHT) {
			const bool left = axis == SDL_CONTROLLER_AXIS_TRIGGERLEFT;
			return input.Set(Control(left ? "<Gamepad>/leftTrigger" : "<Gamepad>/rightTrigger"), {value, 0},
							 event.caxis.which);
		}
		const bool left = axis == SDL_CONTROLLER_AXIS_LEFTX || axis == SDL_CONTROLLER_AXIS_LEFTY;
		// An event tells one axis, so the other is remembered: with x at 0.6, an event for y still
		// yields the whole stick.
		glm::vec2& stick = gamepads_[event.caxis.which].sticks[left ? 0 : 1];
		if (axis == SDL_CONTROLLER_AXIS_LEFTX || axis == SDL_CONTROLLER_AXIS_RIGHTX)
			stick.x = value;
		else
			stick.y = -value;
		input.Set(Control(left ? "<Gamepad>/leftStick" : "<Gamepad>/rightStick"), WithoutSlack(stick),
				  event.caxis.which);
	}
}

void Devices::Rumble(float low, float high) {
	// The haptics say every frame what holds; a little longer than a frame bridges a slow one.
	constexpr uint32_t Milliseconds = 200;
	// Clamped first, as a float beyond the range of uint16_t has no defined conversion; 0.5 gives
	// 32767.
	const auto strength = [](float part) { return static_cast<uint16_t>(glm::clamp(part, 0.f, 1.f) * 65535); };
	for (const auto& [id, gamepad] : gamepads_) {
		// A new call replaces the rumble still running, so zero for both strengths stops it at
		// once.
		if (gamepad.device) SDL_GameControllerRumble(gamepad.device, strength(low), strength(high), Milliseconds);
	}
}

}  // namespace engine
