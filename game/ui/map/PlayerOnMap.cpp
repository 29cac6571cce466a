#include "game/ui/map/PlayerOnMap.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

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
}

}  // namespace game
