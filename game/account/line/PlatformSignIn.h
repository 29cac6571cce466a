#pragma once

#include <string>

#include "engine/base/Task.h"

namespace game {

// The accounts of the platform that the game runs on. Where there are none, everybody plays as a guest.
class PlatformSignIn {
public:
	virtual ~PlatformSignIn() = default;

	// Brings what proves the player to our backend; empty when nobody signed in. `automatic` asks nobody anything.
	virtual engine::Task<std::string> RequestServerAuthCode(bool automatic) = 0;
};

}  // namespace game
