/*
 * Collects the controls frame by frame and hands them to the session as JSON whenever it asks for
 * an input. From turns such a record back into an input and limits it.
 */
#include "game/online/hide/PlayerInputHNS.h"

#include "engine/scene/ClassInfo.h"
#include "engine/session/Session.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"

namespace game {

REGISTER_COMPONENT(PlayerInputHNS);

HideNSeekInput HideNSeekInput::From(const engine::Json& record) {
	HideNSeekInput input;
	try {
		engine::ReadJson(record, input);
	} catch (const std::exception&) {
		return {};
	}
	const float length = glm::length(input.direction);
	if (!std::isfinite(length)) input.direction = glm::vec2(0);
	// NaN fails this test; an infinite length passes, but the direction is 0 by then and stays 0.
	if (length > 1) input.direction /= length;
	return input;
}

void PlayerInputHNS::Started() {
	InputManager::GInputMap().Player.map.Enable();
	if (!engine::Session::Current()) return;
	engine::Session::Current()->ProvideInput = [self = engine::Ref(this)] {
		if (!self) return engine::Json();
		const engine::Json input = engine::ToJson(self->inputData);
		// Presses are cleared only once they are handed over. Until then Frame adds to them with
		// |=, so a press between two ticks isn't lost.
		self->inputData.action = self->inputData.secondAction = false;
		return input;
	};
}

void PlayerInputHNS::Frame() {
	const auto& controls = InputManager::GInputMap().Player;
	if (!Controls::Current().AreFree()) {
		inputData = {};
		return;
	}
	inputData.direction = controls.Movement.Value();
	inputData.thirdAbility = controls.Run.IsPressed();
	inputData.action |= controls.Attack.WasPressedThisFrame();
	inputData.secondAction |= controls.Interact.WasPressedThisFrame();
}

void PlayerInputHNS::Destroyed() {
	if (engine::Session::Current()) engine::Session::Current()->ProvideInput = {};
}

}  // namespace game
