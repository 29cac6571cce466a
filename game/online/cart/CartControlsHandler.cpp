/*
 * Reads the car controls each frame and hands them to the kart given to Init; until then it does
 * nothing. Steering and braking are passed on as they stand, while a push or a throw needs a fresh
 * press.
 */
#include "game/online/cart/CartControlsHandler.h"

#include "engine/scene/ClassInfo.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartControlsHandler);

void CartControlsHandler::Init(CartPlayerObject& cart) {
	cartPlayerObject = &cart;
	InputManager::GInputMap().Car.map.Enable();
}

void CartControlsHandler::Frame() {
	if (!cartPlayerObject) return;
	const auto& controls = InputManager::GInputMap().Car;
	const bool free = Controls::Current().AreFree();
	// Controls that aren't free read as zero, so steering and braking end instead of sticking at
	// their last value.
	const glm::vec2 way = free ? controls.Movement.Value() : glm::vec2(0);
	const float pedals = free ? controls.Gas.Value().x - controls.Reverse.Value().x : 0;
	const bool pushes = std::max(way.y, pedals) > 0.5f;
	// Holding the accelerator gives one push: it must fall to 0.5 or less before it can push
	// again.
	const bool pushed = std::exchange(pushes_, pushes);
	if (pushes && !pushed) cartPlayerObject->Accelerate();
	cartPlayerObject->Steer(way.x);
	cartPlayerObject->SetBraking(std::min(way.y, pedals) < -0.5f);
	if (free && controls.Brake.WasPressedThisFrame()) cartPlayerObject->Rpc_ThrowCartThrowable();
}

}  // namespace game::CartMiniGame
