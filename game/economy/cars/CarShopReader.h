#pragma once

#include "engine/scene/Component.h"
#include "game/economy/cars/CarsHolder.h"

namespace game {

class CarShop;

// Tells the dealership which cars the catalogue holds.
class CarShopReader : public engine::Component {
public:
	void ReadPlayFabCustomizationData();
	void ReadLocalCustomizationData();

protected:
	void Created() override;

private:
	engine::Ref<CarShop> carShop;
	engine::Asset<CarsHolder> carsHolder;
	BOOST_DESCRIBE_CLASS(CarShopReader, (engine::Component), (), (), (carShop, carsHolder))
};

}  // namespace game
