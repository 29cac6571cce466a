#include "game/customization/house/HouseEnter.h"

#include "engine/scene/ClassInfo.h"
#include "game/start/WorldManager.h"
#include "game/world/WorldBuilding.h"

namespace game {

REGISTER_COMPONENT(HouseEnter);

void HouseEnter::Created() {
	building = Get<WorldBuilding>();
}

void HouseEnter::OnHouseEnter(int spotIndex) {
	if (CheckIfCanEnter(spotIndex)) WorldManager::Instance->OnHouseEnter(spotIndex, *building);
}

void HouseEnter::OnHouseExit(int spotIndex) {
	if (CheckIfCanLeave(spotIndex)) WorldManager::Instance->OnHouseExit(spotIndex, *building);
}

void HouseEnter::SetRules(Rule enter, Rule exit) {
	enterRules = std::move(enter);
	exitRules = std::move(exit);
}

}  // namespace game
