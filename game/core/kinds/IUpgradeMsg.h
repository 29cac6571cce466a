#pragma once

#include <utility>
#include <vector>

namespace game {

// Whatever the studio's upgrades make better can say what a level of it is worth.
class IUpgradeMsg {
public:
	using Increment = std::pair<float, float>;  // before, after

	virtual ~IUpgradeMsg() = default;
	virtual float GetSingleValue(int value) const = 0;
	// What changes with a level; empty when nothing can be told.
	virtual std::vector<Increment> GetIncrementVaules(int value) const = 0;
};

}  // namespace game
