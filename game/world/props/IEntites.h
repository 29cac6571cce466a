#pragma once

namespace game {

// What cars can wreck in the streets, and what is whole again when the player has gone on.
class IEntites {
public:
	virtual ~IEntites() = default;
	virtual void Apply() = 0;
};

}  // namespace game
