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
	const glm::vec2 way = Controls::Current().AreFree() ? controls.Movement.Value() : glm::vec2(0);
	const bool pushes = way.y > 0.5f;
	const bool pushed = std::exchange(pushes_, pushes);
	if (pushes && !pushed) cartPlayerObject->Accelerate();
	cartPlayerObject->Steer(way.x);
	cartPlayerObject->SetBraking(way.y < -0.5f);
	if (controls.Brake.WasPressedThisFrame()) cartPlayerObject->Rpc_ThrowCartThrowable();
}

}  // namespace game::CartMiniGame
