#pragma once

#include "engine/scene/Component.h"

namespace game {

class CarShop;

// Tells the dealership which cars the catalogue holds.
class CarShopReader : public engine::Component {
public:
	void ReadPlayFabCustomizationData();

protected:
	void Created() override { ReadPlayFabCustomizationData(); }

private:
	engine::Ref<CarShop> carShop;
	BOOST_DESCRIBE_CLASS(CarShopReader, (engine::Component), (), (), (carShop))
};

}  // namespace game
