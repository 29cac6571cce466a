#pragma once

#include "engine/scene/Component.h"
#include "game/player/controls/PlayerInputData.h"

namespace game {

class PlayerControllor;
class Player_Pick;

// Reads the player's controls each frame and hands them to the character and to its hands.
class Player_Input : public engine::Component {
public:
	const PlayerInputData& PlayerInput() const { return _playerInput; }
	void SetPlayerInputAimAndThrow(bool aim, bool Throw);

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override { ReadInput(); }

private:
	void ReadInput();

	engine::Ref<PlayerControllor> _playerController;
	engine::Ref<Player_Pick> _playerPick;
	PlayerInputData _playerInput;
	bool autoEnableInput = false;
	BOOST_DESCRIBE_CLASS(Player_Input, (engine::Component), (), (), (autoEnableInput))
};

}  // namespace game
