#pragma once

#include <string>
#include <vector>

namespace game {

// Where the player dresses.
class IWardrobe {
public:
	virtual ~IWardrobe() = default;
	// It points at these items, one after the other, until they are worn; empty: at none.
	virtual void PointAt(std::vector<std::string> itemIds) = 0;
};

}  // namespace game
