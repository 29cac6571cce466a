#include "game/ui/map/PlayerOnMap.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(PlayerOnMap);

void PlayerOnMap::Enabled() {
	Run(LookOut());
}

engine::Routine PlayerOnMap::LookOut() {
	for (;;) {
		engine::Object* player = player_ ? nullptr : engine::World::Current().FindTagged("Player");
		if (player) Welcome(*player);
		co_await engine::Seconds(0.5);
	}
}

void PlayerOnMap::Welcome(engine::Object& player) {
	player_ = &player;
	point->Spawn(&player);
	NavigationManager* guide = NavigationManager::Instance;
	if (!guide || guide->_player) return;
	if (!guide->_targetArrow) guide->Init();
	guide->SetupDebugCommands();
	guide->SetPlayer(&player);
}

}  // namespace game
