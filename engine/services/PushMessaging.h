#pragma once

#include <string>

#include "engine/base/Task.h"

namespace engine {

// Carries messages from a server to this device, whether the game runs or not.
class PushMessaging {
public:
	virtual ~PushMessaging() = default;
	// The device's address, which is nobody else's business than the server's. Throws when there is none to be had.
	virtual Task<std::string> Token() = 0;
};

}  // namespace engine
