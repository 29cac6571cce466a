#pragma once

namespace game {

class PlayerControllor;

// A layout of controls for fingers that steers a player on foot.
class IPlayerControls {
public:
	virtual ~IPlayerControls() = default;
	virtual void SetPlayerController(PlayerControllor* controller) = 0;
};

}  // namespace game
