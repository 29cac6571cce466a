#include "game/economy/cars/CarShopReader.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/line/DataContainer.h"
#include "game/economy/cars/CarShop.h"

namespace game {

REGISTER_COMPONENT(CarShopReader);

void CarShopReader::ReadPlayFabCustomizationData() {
	carShop->AddCars(DataContainer::CarList);
}

}  // namespace game
