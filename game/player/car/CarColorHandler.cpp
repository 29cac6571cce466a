/*
 * Sets the renderer's base colour to a random pick from carColors; without colours or a renderer
 * nothing changes.
 */
#include "game/player/car/CarColorHandler.h"

#include "engine/base/Random.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(CarColorHandler);

void CarColorHandler::GenerateRandomColor() {
	if (carColors.empty() || !carMeshRenderer) return;
	carMeshRenderer->values.Set("_BaseColor", engine::Random::Pick(carColors));
}

}  // namespace game
