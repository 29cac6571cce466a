#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Material;
}

namespace game {

// Gives the generated buildings ("Building_...") what they need to fade. Called once the city stands.
class Set_FadingObject : public engine::Component {
public:
	void SetBuilding();        // a FadingObject each
	void SetDitherMaterial();  // a copy of `dMaterial` for every part
	void SetBuildingDither();  // an ObjectDitherHandle each
	void SetDitherAlpha();

private:
	std::shared_ptr<engine::Material> buildingMaterial;
	std::shared_ptr<engine::Material> dMaterial;

	BOOST_DESCRIBE_CLASS(Set_FadingObject, (engine::Component),
						 (SetBuilding, SetDitherMaterial, SetBuildingDither, SetDitherAlpha), (),
						 (buildingMaterial, dMaterial))
};

}  // namespace game
