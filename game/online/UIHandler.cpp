#include "game/online/UIHandler.h"

#include "engine/scene/ClassInfo.h"
#include "game/online/FriendsListPanel.h"
#include "game/online/FriendsPanel.h"

namespace game {

REGISTER_COMPONENT(UIHandler);

void UIHandler::Created() {
	_friendsPanel->Init();
	_friendsListPanel->Init();
}

}  // namespace game
