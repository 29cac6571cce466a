/*
 * Adds two shared outline materials to the renderers found at or below its object, and takes them
 * off again when disabled. The renderers are remembered, so removal reaches the same ones even if
 * the hierarchy has changed since.
 */
#include "game/player/HighlightEffect.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(HighlightEffect);

namespace {

constexpr const char* Materials[] = {"outline-mask", "outline-fill"};

}  // namespace

void HighlightEffect::Enabled() {
	for (engine::MeshRenderer* renderer : Owner().GetAllInChildren<engine::MeshRenderer>()) {
		outlined_.emplace_back(renderer);
		for (const char* material : Materials) renderer->AppendMaterial(engine::Material::Shared(material));
	}
}

void HighlightEffect::Disabled() {
	for (const auto& renderer : std::exchange(outlined_, {})) {
		// The renderer may have been destroyed in the meantime.
		if (!renderer) continue;
		for (const char* material : Materials) renderer->RemoveMaterial(engine::Material::Shared(material));
	}
}

void HighlightEffect::Refresh() {
	if (!IsActive()) return;
	// Taking the materials off first keeps renderers from getting them twice.
	Disabled();
	Enabled();
}

}  // namespace game
