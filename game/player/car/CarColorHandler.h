/*
 * Declares a component that repaints its mesh on being enabled or when asked through ApplyColor.
 */
#pragma once

#include <vector>

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace engine {
class MeshRenderer;
}

namespace game {

// Paints a car anew each time that it appears.
class CarColorHandler : public engine::Component {
public:
	void GenerateRandomColor();
	void ApplyColor() { GenerateRandomColor(); }

protected:
	void Enabled() override { GenerateRandomColor(); }

private:
	// Picked with equal regard to place in the list, so a colour may come twice running.
	std::vector<engine::Colour> carColors;
	engine::Ref<engine::MeshRenderer> carMeshRenderer;
	BOOST_DESCRIBE_CLASS(CarColorHandler, (engine::Component), (ApplyColor), (), (carColors, carMeshRenderer))
};

}  // namespace game
