#include "game/online/hide/SessionManager.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(SessionManager);

bool SessionManager::CanBegin() const {
	return Runner().IsMaster() && static_cast<int>(Runner().Players().size()) >= MinimumPlayerNumber;
}

void SessionManager::BeginGame() {
	if (CanBegin()) Begin("HideNSeek");
}

}  // namespace game
