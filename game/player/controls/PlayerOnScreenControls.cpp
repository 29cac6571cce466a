/*
 * Shows the player on foot what can be done right now, as buttons for fingers or as hints for
 * keys. SetPlayerController ties it to the events of the player's parts, and these switch the
 * buttons for picking, using, riding and interacting on and off. Frame then derives the hints from
 * those same switches, so the buttons are kept up to date while the fingers' part is hidden, too.
 * The aiming stick goes the other way and hands aim and throw to Player_Input.
 */
#include "game/player/controls/PlayerOnScreenControls.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Focus.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/account/profile/PlayerData.h"
#include "game/player/CameraManager.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Interaction.h"
#include "game/player/Player_Pick.h"
#include "game/player/car/Player_Ride.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/Joystick.h"
#include "game/player/controls/Player_Input.h"

namespace game {

REGISTER_COMPONENT(PlayerOnScreenControls);

void PlayerOnScreenControls::Created() {
	Instance = this;
	if (!_moveJoystick) engine::Log::Error("Joy stick not set");
	fingers_->SetActive(Controls::ByTouch());
	// What depends on the surroundings or on the hands starts hidden and waits for its event.
	HideInteractButtons();
	HideRideButton();
	for (const auto& button : {_pickUpButton, _dropButton, _useButton, _aimJoyStick}) button->SetActive(false);
	auto* stick = _aimJoyStick->Get<Joystick>();
	stick->onPointerDown.Add(this, &PlayerOnScreenControls::EnableAim);
	stick->onPointerUp.Add(this, &PlayerOnScreenControls::DisableAim);
}

// Must come before the buttons and hints can work, since their events are connected here. Each
// call adds the handlers to the controller it is given.
void PlayerOnScreenControls::SetPlayerController(PlayerControllor* controller) {
	playerController = controller;
	playerInput = controller->Get<Player_Input>();
	_playerPick = controller->Get<Player_Pick>();
	if (auto* interaction = controller->Get<Player_Interaction>()) {
		interaction->InteractableFound.Add(this, &PlayerOnScreenControls::ActivateInteractButton);
		interaction->NoInteractable.Add(this, &PlayerOnScreenControls::HideInteractButtons);
	}
	if (auto* ride = controller->Get<Player_Ride>()) {
		ride->CarFound.Add(this, &PlayerOnScreenControls::ActivateRideButton);
		ride->NoCarFound.Add(this, &PlayerOnScreenControls::HideRideButton);
	}
	// Stands last, so that interacting and riding are connected even for a controller that can't
	// pick things up.
	if (!_playerPick) return;
	_playerPick->PickableFound.Add(this, &PlayerOnScreenControls::ActivatePickButton);
	_playerPick->NoPickableFound.Add(this, &PlayerOnScreenControls::HidePickButton);
	_playerPick->PickableDrop.Add(this, &PlayerOnScreenControls::OnItemGone);
	_playerPick->ItemThrown.Add(this, &PlayerOnScreenControls::OnItemGone);
	_playerPick->NonUsablePicked.Add(this, &PlayerOnScreenControls::SwitchToDropUI);
	_playerPick->UsableItemPicked.Add(this, &PlayerOnScreenControls::ActivateUseButton);
}

void PlayerOnScreenControls::Frame() {
	fingers_->SetActive(Controls::ByTouch());
	ShowHints();
	if (staminaBar && playerController) staminaBar->SetFillAmount(playerController->stamina.StaminaRatio());
}

void PlayerOnScreenControls::Disabled() {
	if (_moveJoystick) _moveJoystick->ResetInput();
	// Stops at once, whatever the thumb does.
	if (playerController) playerController->SetPlayerInput({});
	// Both are false, so an aim under way is dropped without a throw.
	if (playerInput) playerInput->SetPlayerInputAimAndThrow(false, false);
}

// --- what the hands hold; with more of it in a box, the next one comes soon

void PlayerOnScreenControls::ActivatePickButton() {
	// With a supply at hand the next thing comes by itself, so there is no need to pick one up.
	if (!_playerPick->HaveSupply()) _pickUpButton->SetActive(true);
}
void PlayerOnScreenControls::HidePickButton() {
	_pickUpButton->SetActive(false);
}

// Serves both a drop and a throw. While a supply lasts, both steps below return early and the
// buttons stay as they are for the next thing.
void PlayerOnScreenControls::OnItemGone() {
	SwitchToPickUI();
	DeActivateUseButton();
}

// The button for picking up is not shown here; it waits until something is found nearby.
void PlayerOnScreenControls::SwitchToPickUI() {
	if (_playerPick->HaveSupply()) return;
	_aimJoyStick->SetActive(false);
	_meleeButton->SetActive(true);
	_dropButton->SetActive(false);
}

void PlayerOnScreenControls::SwitchToDropUI() {
	_aimJoyStick->SetActive(true);
	_meleeButton->SetActive(false);
	_pickUpButton->SetActive(false);
	_dropButton->SetActive(true);
}

// Unlike SwitchToDropUI this leaves the aiming stick as it is.
void PlayerOnScreenControls::ActivateUseButton(InteractableSprite icon) {
	_useButton->SetActive(true);
	_meleeButton->SetActive(false);
	_pickUpButton->SetActive(false);
	_dropButton->SetActive(true);
	SetSign(*_useImage, icon);
}

void PlayerOnScreenControls::DeActivateUseButton() {
	if (_playerPick->HaveSupply()) return;
	_useButton->SetActive(false);
	_meleeButton->SetActive(true);
	_dropButton->SetActive(false);
}

void PlayerOnScreenControls::EnableAim() {
	// A supply is enough to begin aiming, even in the moment when the hand is still empty.
	if (!_playerPick || !(_playerPick->_isHolding || _playerPick->HaveSupply())) return;
	playerInput->SetPlayerInputAimAndThrow(true, false);
	_dropButton->SetActive(false);
}

void PlayerOnScreenControls::DisableAim() {
	// Lifting the thumb throws what is held by then; with an empty hand it just ends the aim. The
	// stick calls this before it resets itself.
	if (_playerPick) playerInput->SetPlayerInputAimAndThrow(false, _playerPick->_isHolding);
}

// A newcomer, who has no fans yet, is told until they have gone a few steps.
bool PlayerOnScreenControls::KnowsHowToWalk() {
	constexpr float aFewSteps = 1;  // second
	// Counts the time spent moving, not the distance, and standing still doesn't take any of it
	// back.
	if (playerController && playerController->isMoving) walked_ += engine::Clock::Delta();
	return walked_ > aFewSteps || PlayerData::Current().InfluencePoint.GetValue() > 0;
}

// Does nothing until a controller with a Player_Pick is set, as most hints depend on what is held.
void PlayerOnScreenControls::ShowHints() {
	if (!_playerPick) return;
	hints_->SetActive(!fingers_->IsSwitchedOn());
	for (const auto& sign : {_rideButton, _interactButton, _interactTextButton})
		sign->Find("key")->SetActive(!fingers_->IsSwitchedOn());
	// At most one of these three is true: an offer needs an empty hand, and a held thing is either
	// to be used or to be thrown.
	const bool offered = !_playerPick->_isHolding && _pickUpButton->IsSwitchedOn();
	const bool used = _playerPick->_isHolding && _useButton->IsSwitchedOn();
	const bool thrown = _playerPick->_isHolding && !used;
	// Nobody gets up by themselves.
	const bool isDown = playerController && playerController->IsKnocked();
	hints_->Find("up")->SetActive(isDown);
	// While the player is down, KnowsHowToWalk isn't called, and so no walking time is counted.
	hints_->Find("walk")->SetActive(!isDown && !KnowsHowToWalk());
	hints_->Find("pick")->SetActive(offered);
	hints_->Find("throw")->SetActive(thrown);
	hints_->Find("use")->SetActive(used);
	hints_->Find("drop")->SetActive(_playerPick->_isHolding);
	// Keys do it with a thing to throw in the other hand, too.
	hints_->Find("hit")->SetActive(!used && (tellsHowToHit || (told_ && told_.Get() == _meleeButton.Get())));
	hints_->Find("run")->SetActive(told_ && told_.Get() == _sprintButton.Get());
	// Told for a button that lies outside this object, and not while a screen takes the keys.
	hints_->Find("buttons")->SetActive(told_ && !told_->IsWithin(Owner()) && !engine::Focus::Current().Area());
}

// --- beside the things of the city

engine::Object* PlayerOnScreenControls::InteractButton() const {
	// ActivateInteractButton switches one off when it shows the other, so the first active one is
	// the only one.
	for (const auto& button : {_interactButton, _interactTextButton}) {
		if (button->IsActive()) return button;
	}
	return nullptr;
}

// An empty key asks for the button with a picture, any other for the one with a text. The text is
// set when its key differs from the one shown, so that repeated calls for the same thing don't set
// it again.
void PlayerOnScreenControls::ActivateInteractButton(const glm::vec3& position, InteractableSprite icon,
													const std::string& key) {
	engine::Object& button = key.empty() ? *_interactButton : *_interactTextButton;
	engine::Object& other = key.empty() ? *_interactTextButton : *_interactButton;
	other.SetActive(false);
	button.SetActive(true);
	PutBeside(button, position);
	if (key.empty())
		SetSign(*_interactImage, icon);
	else if (_interactText->Key() != key)
		_interactText->SetKey(key);
}

void PlayerOnScreenControls::SetSign(engine::Picture& picture, InteractableSprite icon) const {
	// Without a sprite for the icon the picture is cleared, or it would still show the previous
	// thing's.
	if (const engine::Sprite* sprite = _interactableSpritesData->GetSprite(icon))
		picture.SetSprite(*sprite);
	else
		picture.SetSprite(nullptr);
}

void PlayerOnScreenControls::ActivateRideButton(const glm::vec3& position) {
	_rideButton->SetActive(true);
	PutBeside(*_rideButton, position);
	SetSign(*_rideImage, InteractableSprite::Car);
}

void PlayerOnScreenControls::HideRideButton() {
	_rideButton->SetActive(false);
}

void PlayerOnScreenControls::HideInteractButtons() {
	_interactButton->SetActive(false);
	_interactTextButton->SetActive(false);
}

void PlayerOnScreenControls::PutBeside(engine::Object& button, const glm::vec3& position) const {
	const CameraManager* cameras = CameraManager::Instance();
	auto* rect = engine::RectTransform::Of(button);
	// Without a camera or a canvas the button stays where it was.
	if (!cameras || !cameras->Eye() || !rect->GetCanvas()) return;
	const float scale = rect->GetCanvas()->ScaleFactor();
	glm::vec2 place(cameras->Eye()->WorldToScreen(position));
	// The offset is in units of the canvas and the place in pixels, hence the scale.
	place.y += _yOffsetUse * scale;
	// Whoever stands behind the thing is seen below its sign.
	const float halfWidth = rect->Size().x / 2 + 20;
	constexpr float halfHeight = 95;  // with its key
	// The controller is set by now, because the events that lead here are connected after it.
	const glm::vec3 head = playerController->Owner().Position() + glm::vec3(0, 1.9f, 0);
	const glm::vec2 player(cameras->Eye()->WorldToScreen(head));
	// For a button 100 wide at a scale of 2, the head counts as near within 140 pixels to either
	// side. With the head at a height of 500 and the sign at 600, the sign moves up to 690; one
	// that is already higher stays.
	if (std::abs(player.x - place.x) < halfWidth * scale) place.y = std::max(place.y, player.y + halfHeight * scale);
	rect->SetScreenPosition(place);
}

}  // namespace game
