#pragma once

namespace game {

// Whoever can lose their footing.
class ISlip {
public:
	virtual ~ISlip() = default;
	virtual void Slip() = 0;
};

}  // namespace game
