#pragma once

#include "engine/session/Session.h"

namespace game {

// Tells the player why there is no session, or none any more. Nothing to say when they left it themselves.
void TellWhy(engine::ShutdownReason reason);

}  // namespace game
