/*
 * Runs its action on press, not on release, with held_ already set when the action starts.
 */
#include "game/player/PressableButton.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(PressableButton);

void PressableButton::PointerDown(const engine::PointerEvent&) {
	held_ = true;
	engine::Run(pressed_);
}

void PressableButton::PointerUp(const engine::PointerEvent&) {
	held_ = false;
}

}  // namespace game
