/*
 * Draws one car park icon on the world map for each recall point, with that point's position, id
 * and rotation. WorldMap::Instance must exist by then.
 */
#include "game/ui/map/CarRecallHolder.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/player/car/RecallCar.h"
#include "game/ui/map/WorldMap.h"

namespace game {

REGISTER_COMPONENT(CarRecallHolder);

void CarRecallHolder::DrawRecallPoint() {
	for (const engine::Ref<RecallCar>& point : _carRecallPoints) {
		WorldMap::Instance->DrawCarParkIcon(point->Owner().Position(), point->Owner().Id(), IconType::CarPark,
											point->rotationInMap, "RecallPoint");
	}
}

}  // namespace game
