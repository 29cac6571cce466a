#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/vehicle/CarSettings.h"

namespace game {

// How a kind of car holds the road: "cars/Sporty.regime.json".
struct RegimeSettings {
	engine::DriftSettings drift;
	engine::WheelFriction frontWheels;
	engine::WheelFriction rearWheels;
};
BOOST_DESCRIBE_STRUCT(RegimeSettings, (), (drift, frontWheels, rearWheels))

// Gives a new car its tyres.
class CarSettingsHandler : public engine::Component {
protected:
	void Started() override;

private:
	engine::Asset<RegimeSettings> regimeSettings;
	BOOST_DESCRIBE_CLASS(CarSettingsHandler, (engine::Component), (), (), (regimeSettings))
};

}  // namespace game

template <>
struct engine::AssetKind<game::RegimeSettings> : engine::RecordAsset<game::RegimeSettings> {
	static constexpr const char* Name = "regime";
};
