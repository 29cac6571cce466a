#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace engine {
class Material;
class MeshRenderer;
class Object;
}  // namespace engine

namespace game {

// Clothes a building in one material, so that it can be faded as one thing.
class BuildingMaterials {
public:
	// With those that are switched off.
	static std::vector<engine::MeshRenderer*> RenderersOf(const engine::Object& building);
	// Advertisements keep their pictures; their materials have "Ad" in the name.
	static bool IsAd(const engine::MeshRenderer& renderer);
	// Its own copy of what it wears.
	static std::shared_ptr<engine::Material> Own(engine::MeshRenderer& renderer);
	static void Wear(engine::MeshRenderer& renderer, const std::shared_ptr<engine::Material>& material);
};

}  // namespace game
