#pragma once

#include <glm/glm.hpp>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/IPlayerControls.h"
#include "game/player/InteractableSpritesData.h"

namespace engine {
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

class Joystick;
class Player_Input;
class Player_Pick;

// What a player on foot finds on the screen: the stick and buttons for fingers, and beside the things of the city what
// can be done with them. Who plays with keys sees only the latter.
class PlayerOnScreenControls : public engine::Component, public IPlayerControls {
public:
	static inline engine::Ref<PlayerOnScreenControls> Instance;

	void SetPlayerController(PlayerControllor* controller) override;
	engine::Object* AimJoyStick() const { return _aimJoyStick; }
	engine::Object* MeleeButton() const { return _meleeButton; }
	engine::Object* SprintButton() const { return _sprintButton; }
	// Who plays with keys is told the one for this button, of the two above or of the city's screen; none after
	// nullptr.
	void TellKeyOf(engine::Object* button) { told_ = button; }
	// While a mission asks for it, which may have begun before the player is there.
	static inline bool tellsHowToHit = false;
	// Beside the thing that can be used now; none while there is none.
	engine::Object* InteractButton() const;
	// The thumb is on the aiming stick, and leaves it.
	void EnableAim();
	void DisableAim();

protected:
	void Created() override;
	void Disabled() override;
	void Frame() override;

private:
	void ActivateInteractButton(const glm::vec3& position, InteractableSprite icon, const std::string& key);
	void HideInteractButtons();
	void ActivateRideButton(const glm::vec3& position);
	void HideRideButton();
	void ActivatePickButton();
	void HidePickButton();
	void OnItemGone();
	void SwitchToPickUI();
	void SwitchToDropUI();
	void ActivateUseButton(InteractableSprite icon);
	void DeActivateUseButton();
	bool KnowsHowToWalk();
	void ShowHints();
	void SetSign(engine::Picture& picture, InteractableSprite icon) const;
	void PutBeside(engine::Object& button, const glm::vec3& position) const;

	engine::Ref<engine::Object> _meleeButton;
	engine::Ref<engine::Object> _sprintButton;
	engine::Ref<engine::Object> _rideButton;
	engine::Ref<engine::Picture> _rideImage;
	engine::Ref<engine::Object> _pickUpButton;
	engine::Ref<engine::Object> _dropButton;
	engine::Ref<engine::Object> _useButton;
	engine::Ref<engine::Picture> _useImage;
	engine::Ref<engine::Object> _interactButton;      // with a sign only
	engine::Ref<engine::Object> _interactTextButton;  // with a text
	engine::Ref<engine::LocalizedText> _interactText;
	engine::Ref<engine::Picture> _interactImage;
	engine::Asset<InteractableSpritesData> _interactableSpritesData;
	engine::Ref<Joystick> _moveJoystick;
	engine::Ref<engine::Object> _aimJoyStick;
	engine::Ref<engine::Picture> staminaBar;
	engine::Ref<engine::Object> fingers_;  // all that only fingers need
	engine::Ref<engine::Object> hints_;    // and what tells the others their keys
	float _yOffsetUse = 150;               // of a button above its thing, in units of the canvas

	engine::Ref<engine::Object> told_;  // whose key
	float walked_ = 0;                  // seconds
	engine::Ref<PlayerControllor> playerController;
	engine::Ref<Player_Input> playerInput;
	engine::Ref<Player_Pick> _playerPick;
	BOOST_DESCRIBE_CLASS(PlayerOnScreenControls, (engine::Component), (), (),
						 (_meleeButton, _sprintButton, _rideButton, _rideImage, _pickUpButton, _dropButton, _useButton,
						  _useImage, hints_, _interactButton, _interactTextButton, _interactText, _interactImage,
						  _interactableSpritesData, _moveJoystick, _aimJoyStick, staminaBar, fingers_, _yOffsetUse))
};

}  // namespace game
