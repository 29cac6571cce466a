#pragma once

#include <map>
#include <vector>

#include "engine/model/Model.h"
#include "engine/scene/Component.h"
#include "rules/Customization.h"

namespace engine {
class Template;
}

namespace game {

// Puts furniture at its places in the house. What belongs into the garage stands in the one at the street as well.
class HouseCustomizationController : public engine::Component {
public:
	using Place = rules::HouseCustomization;

	void ChangeHouseCustomization(Place houseType, const engine::Asset<engine::Model>& houseCustomization);
	void RemoveHouseCustomization(Place houseType);
	engine::Object* Shown(Place houseType) const;  // none in an empty place
	// Gives the effect, which is the caller's to end.
	engine::Object& HouseCustomizationVFX(Place houseType, const engine::Template& vFX);

private:
	engine::Object& PointOf(Place place) const;
	engine::Object* GaragePointOf(Place place) const;

	std::vector<engine::Ref<engine::Object>> _housePoints;  // by the numbers of the places, from 1
	engine::Ref<engine::Object> _houseGarageFloorPoints;
	engine::Ref<engine::Object> _houseGarageMiscPoints;
	engine::Ref<engine::Object> _houseGarageWallDecorationPoints;
	std::map<Place, engine::Ref<engine::Object>> _houseCustomization;
	std::map<Place, engine::Ref<engine::Object>> _houseGarageCustomization;
	BOOST_DESCRIBE_CLASS(HouseCustomizationController, (engine::Component), (), (),
						 (_housePoints, _houseGarageFloorPoints, _houseGarageMiscPoints,
						  _houseGarageWallDecorationPoints))
};

}  // namespace game
