#pragma once

namespace game {

// Tells whether an object belongs to the player at this machine, where others play along.
class IOwnerShip {
public:
	virtual ~IOwnerShip() = default;
	virtual bool IsLocal() const = 0;
};

}  // namespace game
