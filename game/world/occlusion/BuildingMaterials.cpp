/*
 * Helpers without state that gather a building's renderers, tell advertisements apart and put one
 * shared material on many renderers, so that a value set on it once shows on all of them.
 */
#include "game/world/occlusion/BuildingMaterials.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace game {

using engine::MeshRenderer;

std::vector<MeshRenderer*> BuildingMaterials::RenderersOf(const engine::Object& building) {
	return building.GetAllInChildren<MeshRenderer>(true);
}

bool BuildingMaterials::IsAd(const MeshRenderer& renderer) {
	const auto& materials = renderer.SharedMaterials();
	return !materials.empty() && materials.front() && materials.front()->name.find("Ad") != std::string::npos;
}

std::shared_ptr<engine::Material> BuildingMaterials::Own(MeshRenderer& renderer) {
	// The list mustn't be empty afterwards, since its front is returned.
	renderer.OwnMaterial();
	return renderer.SharedMaterials().front();
}

void BuildingMaterials::Wear(MeshRenderer& renderer, const std::shared_ptr<engine::Material>& material) {
	// One slot for each section: a shape with three gets the same pointer three times, and no
	// shape still gets one.
	const std::size_t sections = renderer.Shape() ? renderer.Shape()->Sections().size() : 1;
	renderer.SetSharedMaterials(MeshRenderer::Materials(std::max<std::size_t>(sections, 1), material));
}

}  // namespace game
