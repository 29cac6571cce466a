/*
 * Repeatedly gives the player's boned meshes an extra shared material, so that clothes put on
 * later get it too.
 */
#include "game/player/SeenBehindThings.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(SeenBehindThings);

void SeenBehindThings::Started() {
	Every(0, 1, &SeenBehindThings::Mark);
}

void SeenBehindThings::Mark() {
	const auto hidden = engine::Material::Shared("hidden-player");
	for (engine::MeshRenderer* part : Owner().GetAllInChildren<engine::MeshRenderer>()) {
		const auto& known = part->SharedMaterials();
		const bool isWorn = part->Shape() && part->Shape()->HasBones();
		// Without the search, each round would append another copy.
		if (isWorn && std::ranges::find(known, hidden) == known.end()) part->AppendMaterial(hidden);
	}
}

}  // namespace game
