#include "game/npc/crowd/TrafficManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/vehicle/Traffic.h"

namespace game {

REGISTER_COMPONENT(TrafficManager);

void TrafficManager::Created() {
	if (Instance() != this) Owner().Destroy();
}

void TrafficManager::Init(engine::Object& player) {
	_trafficComponent = engine::World::Current().Find<engine::Traffic>();
	if (_trafficComponent) _trafficComponent->StartAround(player);
}

}  // namespace game
