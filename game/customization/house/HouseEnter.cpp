/*
 * Passes entering and leaving on to the current city, together with the building found on the same
 * object, provided the rule for that door agrees.
 */
#include "game/customization/house/HouseEnter.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/kinds/ICity.h"
#include "game/world/WorldBuilding.h"

namespace game {

REGISTER_COMPONENT(HouseEnter);

void HouseEnter::Created() {
	building = Get<WorldBuilding>();
}

void HouseEnter::OnHouseEnter(int spotIndex) {
	if (CheckIfCanEnter(spotIndex)) ICity::Current->OnHouseEnter(spotIndex, *building);
}

void HouseEnter::OnHouseExit(int spotIndex) {
	if (CheckIfCanLeave(spotIndex)) ICity::Current->OnHouseExit(spotIndex, *building);
}

void HouseEnter::SetRules(Rule enter, Rule exit) {
	// Both are replaced together; an empty one lets everybody through.
	enterRules = std::move(enter);
	exitRules = std::move(exit);
}

}  // namespace game
