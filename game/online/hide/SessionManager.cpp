/*
 * Begins hide-and-seek by itself once Gathering says it must, or on request if Gathering says it
 * can.
 */
#include "game/online/hide/SessionManager.h"

#include "engine/scene/ClassInfo.h"
#include "game/online/Gathering.h"

namespace game {

REGISTER_COMPONENT(SessionManager);

void SessionManager::Frame() {
	if (Gathering::MustBegin(Runner())) BeginGame();
}

void SessionManager::BeginGame() {
	if (Gathering::CanBegin(Runner())) Begin("HideNSeek");
}

}  // namespace game
