/*
 * Fills the dealer's shop with cars. The list from DataContainer goes in as soon as the component
 * is created, while the project's own list waits for a console command, which takes itself away
 * after it has run.
 */
#include "game/economy/cars/CarShopReader.h"

#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/DataContainer.h"
#include "game/economy/cars/CarShop.h"

namespace game {

REGISTER_ASSET(CarsHolder);
REGISTER_COMPONENT(CarShopReader);

void CarShopReader::Created() {
	ReadPlayFabCustomizationData();
	engine::Console::Add("LocalCars", "Puts the cars that the project itself lists beside the others at the dealer's",
						 this, &CarShopReader::ReadLocalCustomizationData);
}

void CarShopReader::ReadPlayFabCustomizationData() {
	carShop->AddCars(DataContainer::CarList);
}

void CarShopReader::ReadLocalCustomizationData() {
	carShop->AddCars(carsHolder->cars);
	engine::Console::Remove("LocalCars");  // once is enough
}

}  // namespace game
