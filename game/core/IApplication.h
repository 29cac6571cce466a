#pragma once

namespace game {

// A screen that the player opens as an app of the phone. A locked one can't be opened yet.
class IApplication {
public:
	virtual ~IApplication() = default;
	bool IsLocked = false;
};

}  // namespace game
