/*
 * Spawns a slider once, then sets it each frame to the share of breath left and moves it to the
 * screen point above the player. It stays hidden at full breath, or when that point is out of the
 * camera's depth.
 */
#include "game/player/Player_UI.h"

#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "game/player/CameraManager.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(Player_UI);

void Player_UI::Started() {
	slider_ = &staminaSlider->Spawn<engine::Slider>();
	slider_->Owner().SetActive(false);
}

void Player_UI::LateFrame() {
	const CameraManager* cameras = CameraManager::Instance();
	if (!slider_ || !cameras || !cameras->Eye()) return;
	const float breath = Get<PlayerControllor>()->stamina.StaminaRatio();
	slider_->SetValue(breath);
	const engine::Camera& eye = *cameras->Eye();
	const glm::vec3 head = eye.WorldToScreen(Owner().Position() + glm::vec3(0, height_, 0));
	// Behind the camera the depth isn't positive, and the bar would otherwise appear for a player
	// out of view.
	const bool isInSight = head.z > 0 && head.z < eye.farthest;
	slider_->Owner().SetActive(breath < 1 && isInSight);
	engine::RectTransform::Of(slider_->Owner())->SetScreenPosition(head);
}

void Player_UI::Disabled() {
	if (slider_) slider_->Owner().SetActive(false);
}

void Player_UI::Destroyed() {
	if (slider_) slider_->Owner().Root().Destroy();
}

}  // namespace game
