#pragma once

#include <string>

#include "engine/base/Json.h"

namespace engine {

// Takes note of what happens in the game, for those who look at it later.
class Analytics {
public:
	virtual ~Analytics() = default;
	// False when nothing can be noted here.
	virtual bool Prepare() { return true; }
	// The parameters are an object of numbers and texts.
	virtual void Log(const std::string& event, const Json& parameters) = 0;
	// What holds from now on; the player's own id goes under "user_id".
	virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
};

}  // namespace engine
