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
	slider_->Owner().SetActive(breath < 1);
	const glm::vec3 head = Owner().Position() + glm::vec3(0, height_, 0);
	engine::RectTransform::Of(slider_->Owner())->SetScreenPosition(cameras->Eye()->WorldToScreen(head));
}

void Player_UI::Disabled() {
	if (slider_) slider_->Owner().SetActive(false);
}

void Player_UI::Destroyed() {
	if (slider_) slider_->Owner().Root().Destroy();
}

}  // namespace game
