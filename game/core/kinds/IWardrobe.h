#pragma once

#include <string>

namespace game {

// Where the player dresses.
class IWardrobe {
public:
	virtual ~IWardrobe() = default;
	// It points at this item when it opens; empty: at none.
	virtual void PointAt(const std::string& itemId) = 0;
};

}  // namespace game
