#pragma once

#include <glm/glm.hpp>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/player/InteractableSpritesData.h"
#include "game/ui/IPlayerControls.h"

namespace engine {
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

class Joystick;

// What a player on foot finds on the screen: the stick and buttons for fingers, and beside the things of the city what
// can be done with them. Who plays with keys sees only the latter.
class PlayerOnScreenControls : public engine::Component, public IPlayerControls {
public:
	void SetPlayerController(PlayerControllor* controller) override;
	engine::Object* AimJoyStick() const { return _aimJoyStick; }

protected:
	void Created() override;
	void Disabled() override;
	void Frame() override;

private:
	void ActivateInteractButton(const glm::vec3& position, InteractableSprite icon, const std::string& key);
	void HideInteractButtons();
	void PutBeside(engine::Object& button, const glm::vec3& position) const;

	engine::Ref<engine::Object> _meleeButton;
	engine::Ref<engine::Object> _sprintButton;
	engine::Ref<engine::Object> _interactButton;      // with a sign only
	engine::Ref<engine::Object> _interactTextButton;  // with a text
	engine::Ref<engine::LocalizedText> _interactText;
	engine::Ref<engine::Picture> _interactImage;
	engine::Asset<InteractableSpritesData> _interactableSpritesData;
	engine::Ref<Joystick> _moveJoystick;
	engine::Ref<engine::Object> _aimJoyStick;
	engine::Ref<engine::Picture> staminaBar;
	engine::Ref<engine::Object> fingers_;  // all that only fingers need
	float _yOffsetUse = 150;               // of a button above its thing, in units of the canvas

	engine::Ref<PlayerControllor> playerController;
	BOOST_DESCRIBE_CLASS(PlayerOnScreenControls, (engine::Component), (), (),
						 (_meleeButton, _sprintButton, _interactButton, _interactTextButton, _interactText,
						  _interactImage, _interactableSpritesData, _moveJoystick, _aimJoyStick, staminaBar, fingers_,
						  _yOffsetUse))
};

}  // namespace game
