#pragma once

namespace game {

// Whoever the city's people may go for.
class ITarget {
public:
	virtual ~ITarget() = default;
	virtual bool IsKnocked() = 0;
	virtual bool IsProtected() = 0;
};

}  // namespace game
