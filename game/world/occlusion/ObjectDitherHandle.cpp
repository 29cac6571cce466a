/*
 * Fades a building by blending the base colour of one material that its renderers share, showing
 * its ground floor meanwhile and hiding its marked parts. Created() sorts the renderers into these
 * groups; if it finds nothing to fade, there is no ditherMat and the fades don't start. Both
 * directions run through Fade(), whose routine is kept in fade_ so that a new one can stop the
 * last.
 */
#include "game/world/occlusion/ObjectDitherHandle.h"

#include "engine/base/Clock.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "game/world/occlusion/BuildingMaterials.h"
#include "game/world/occlusion/GroundFloor.h"
#include "game/world/occlusion/HideBuildingOnDither.h"

namespace game {

REGISTER_COMPONENT(ObjectDitherHandle);

namespace {
constexpr const char* BaseColour = "_BaseColor";
}

void ObjectDitherHandle::Created() {
	auto renderers = BuildingMaterials::RenderersOf(Owner());
	// Taken out first, so that the ground floor neither wears the fading material nor lends its
	// own for it.
	std::erase_if(renderers, [&](engine::MeshRenderer* renderer) {
		if (!renderer->Get<GroundFloor>()) return false;
		groundFloor_.emplace_back(renderer);
		return true;
	});
	if (renderers.empty()) return;  // nothing to fade
	ditherMat = BuildingMaterials::Own(*renderers.front());
	ditherMat->name = Owner().Name();
	for (engine::MeshRenderer* renderer : renderers) {
		// Comes before the test for advertisements, so that a marked one is hidden too, although
		// it keeps its material.
		if (renderer->Get<HideBuildingOnDither>()) buildingProps.emplace_back(renderer);
		// The first renderer is exempt: its material now bears the building's name, which might
		// itself contain "Ad".
		if (renderer != renderers.front() && BuildingMaterials::IsAd(*renderer)) continue;
		BuildingMaterials::Wear(*renderer, ditherMat);
		if (renderer->values.Has(BaseColour)) painted_.push_back({renderer, renderer->values.ColourOf(BaseColour)});
	}
}

void ObjectDitherHandle::FadeObjectOut() {
	if (isFaded || !ditherMat) return;
	fade_.Stop();
	fade_ = Run(Fade(true));
}

void ObjectDitherHandle::FadeObjectIn() {
	if (!isFaded) return;
	fade_.Stop();
	fade_ = Run(Fade(false));
}

engine::Routine ObjectDitherHandle::Fade(bool out) {
	isFaded = out;
	// Marked parts return at the start of a fade in but go at the end of a fade out, so they are
	// there while either runs.
	if (!out) ToggleRenderers(true);
	ShowGroundFloor(true);
	const glm::vec4 from = (out ? normalColor : fadedColor).Vector();
	const glm::vec4 to = (out ? fadedColor : normalColor).Vector();
	for (float t = 0; t < fadeDuration; t += engine::Clock::Delta()) {
		const glm::vec4 colour = glm::mix(from, to, t / fadeDuration);
		Paint({colour.r, colour.g, colour.b, colour.a});
		co_await engine::NextFrame();
	}
	// The last step of the loop falls short of the full duration, so the exact colour is set here.
	if (!out) Paint(normalColor);
	ToggleRenderers(!out);
	ShowGroundFloor(out);
}

void ObjectDitherHandle::Paint(const engine::Colour& colour) {
	currentColor = colour;
	ditherMat->values.Set(BaseColour, colour);
	for (const auto& [renderer, own] : painted_) {
		// Multiplies the colour noted in Created(), not the present one, or it would darken
		// further with each frame: 0.8 under 0.5 gives 0.4 every time.
		if (renderer) renderer->values.Set(BaseColour, own.Vector() * colour.Vector());
	}
}

void ObjectDitherHandle::ToggleRenderers(bool enable) {
	for (const auto& renderer : buildingProps) {
		if (renderer) renderer->SetEnabled(enable);
	}
}

void ObjectDitherHandle::ShowGroundFloor(bool show) {
	for (const auto& renderer : groundFloor_) {
		if (renderer) renderer->SetEnabled(show);
	}
}

}  // namespace game
