/*
 * Ties the screen to one PlayerControllor. SetPlayerController subscribes to its
 * Player_Interaction, whose events show, place and hide the two interact buttons, and Frame copies
 * its stamina to the bar. The group for fingers stays hidden until the first touch, unless the
 * game manager asks for it from the start.
 */
#include "game/player/PlayerOnScreenControls.h"

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/core/GameManager.h"
#include "game/player/CameraManager.h"
#include "game/player/Joystick.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Interaction.h"

namespace game {

REGISTER_COMPONENT(PlayerOnScreenControls);

void PlayerOnScreenControls::Created() {
	if (!_moveJoystick) engine::Log::Error("Joy stick not set");
	fingers_->SetActive(GameManager::Instance && GameManager::Instance->TestingUI);
	HideInteractButtons();
}

// The controller must not be null. One without Player_Interaction still feeds the stamina bar but
// brings no interact buttons.
void PlayerOnScreenControls::SetPlayerController(PlayerControllor* controller) {
	playerController = controller;
	auto* interaction = controller->Get<Player_Interaction>();
	if (!interaction) return;
	interaction->InteractableFound.Add(this, &PlayerOnScreenControls::ActivateInteractButton);
	interaction->NoInteractable.Add(this, &PlayerOnScreenControls::HideInteractButtons);
}

void PlayerOnScreenControls::Frame() {
	// Whoever touches the screen once wants to play that way.
	if (!fingers_->IsSwitchedOn() && engine::Input::Current().IsPressed("<Touchscreen>/press"))
		fingers_->SetActive(true);
	if (staminaBar && playerController) staminaBar->SetFillAmount(playerController->StaminaRatio());
}

// PlayerControllor keeps its last input until it is given another, so without the empty one it
// would walk on after the controls are gone.
void PlayerOnScreenControls::Disabled() {
	if (_moveJoystick) _moveJoystick->ResetInput();
	// Stops at once, whatever the thumb does.
	if (playerController) playerController->SetPlayerInput({});
}

// --- beside the things of the city

void PlayerOnScreenControls::ActivateInteractButton(const glm::vec3& position, InteractableSprite icon,
													const std::string& key) {
	// A key asks for the button with text, an empty one for the button with a sign; the other is
	// switched off so that the two don't show together.
	engine::Object& button = key.empty() ? *_interactButton : *_interactTextButton;
	engine::Object& other = key.empty() ? *_interactTextButton : *_interactButton;
	other.SetActive(false);
	button.SetActive(true);
	PutBeside(button, position);
	if (!key.empty()) {
		if (_interactText->Key() != key) _interactText->SetKey(key);
	} else if (const engine::Sprite* sprite = _interactableSpritesData->GetSprite(icon)) {
		_interactImage->SetSprite(*sprite);
	} else {
		// Without this the sign of the thing before would stay on the button.
		_interactImage->SetSprite(nullptr);
	}
}

void PlayerOnScreenControls::HideInteractButtons() {
	_interactButton->SetActive(false);
	_interactTextButton->SetActive(false);
}

void PlayerOnScreenControls::PutBeside(engine::Object& button, const glm::vec3& position) const {
	const CameraManager* cameras = CameraManager::Instance();
	auto* rect = engine::RectTransform::Of(button);
	// Without a camera or canvas there is nothing to measure by, and the button stays where it
	// was.
	if (!cameras || !cameras->Eye() || !rect->GetCanvas()) return;
	const glm::vec2 place(cameras->Eye()->WorldToScreen(position));
	// The offset is in canvas units and the place in pixels: at a scale factor of 2, 150 units
	// become 300 pixels.
	rect->SetScreenPosition(place + glm::vec2(0, _yOffsetUse * rect->GetCanvas()->ScaleFactor()));
}

}  // namespace game
