/*
 * Answers an interaction with one line in the log and nothing else.
 */
#include "game/player/things/Computer.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(Computer);

void Computer::Interact(engine::Object&) {
	engine::Log::Info("Open Computer");
}

}  // namespace game
