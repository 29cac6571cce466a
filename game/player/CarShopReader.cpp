/*
 * Passes the cars that DataContainer holds at the time of the call on to the shop.
 */
#include "game/player/CarShopReader.h"

#include "engine/scene/ClassInfo.h"
#include "game/backend/DataContainer.h"
#include "game/player/CarShop.h"

namespace game {

REGISTER_COMPONENT(CarShopReader);

void CarShopReader::ReadPlayFabCustomizationData() {
	carShop->AddCars(DataContainer::CarList);
}

}  // namespace game
