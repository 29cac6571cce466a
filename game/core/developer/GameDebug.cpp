/*
 * Polls F12 and the touches each frame to flip a popup, while a console command flips the frame
 * rate display; touches and command are followed from Enabled to Disabled.
 */
#include "game/core/developer/GameDebug.h"

#include "engine/base/Console.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"

namespace game {
namespace {

void Toggle(const engine::Ref<engine::Object>& object) {
	if (object) object->SetActive(!object->IsSwitchedOn());
}

}  // namespace

REGISTER_COMPONENT(GameDebug);

void GameDebug::Enabled() {
	engine::Input::Current().FollowTouches();
	engine::Console::Add("FPS", "Toggle FPS Counter", this, &GameDebug::ToggleFPSMonitor);
	_checkForActivation = true;
}

void GameDebug::Disabled() {
	engine::Input::Current().UnfollowTouches();
	engine::Console::Remove("FPS");
}

void GameDebug::Frame() {
	const engine::Input& input = engine::Input::Current();
	const bool keyDown = input.IsPressed("<Keyboard>/f12");
	// Counts only the change from up to down, so a held key flips the popup once.
	if (keyDown && !keyWasDown_) ToggleDebugPopup();
	keyWasDown_ = keyDown;
	if (!_checkForActivation || input.Touches().size() < 3) return;
	ToggleDebugPopup();
	Run(CoolDown());
}

// Bars touches, but not F12, for three seconds; otherwise resting fingers would flip the popup on
// every frame.
engine::Routine GameDebug::CoolDown() {
	_checkForActivation = false;
	co_await engine::Seconds(3);
	_checkForActivation = true;
}

void GameDebug::ToggleDebugPopup() {
	Toggle(_debugPopup);
}

void GameDebug::ToggleFPSMonitor() {
	Toggle(graphy);
}

}  // namespace game
