/*
 * Swaps the icon of a mission's entry in the map's list; a null sprite empties the picture instead
 * of being dereferenced.
 */
#include "game/missions/screens/MissionCardInMap.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "game/missions/Mission.h"

namespace game {

REGISTER_COMPONENT(MissionCardInMap);

void MissionCardInMap::ChangeMissionIcon(const engine::Sprite* sprite) {
	sprite ? missionIcon->SetSprite(*sprite) : missionIcon->SetSprite(nullptr);
}

}  // namespace game
