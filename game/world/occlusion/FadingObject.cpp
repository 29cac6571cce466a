/*
 * Sorts a building's renderers into advertisements and the rest, gives each group one material to
 * share, and fades by moving a transition value on these materials frame by frame. Fading out puts
 * on a copy of buildingMaterial; fading in runs the value back and then restores originalMaterial.
 * isFaded tells which way the last fade went, and a new fade stops the one before.
 */
#include "game/world/occlusion/FadingObject.h"

#include "engine/base/Maths.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "game/world/occlusion/BuildingMaterials.h"

namespace game {

REGISTER_COMPONENT(FadingObject);

namespace {
constexpr const char* Transition = "_Transition";
}

void FadingObject::Created() {
	// Taken once, because equality and Hash() rest on it and a key mustn't change within a hash
	// table.
	position = Owner().Position();
	for (engine::MeshRenderer* renderer : BuildingMaterials::RenderersOf(Owner())) {
		(BuildingMaterials::IsAd(*renderer) ? ads : renderers).emplace_back(renderer);
	}
	if (!renderers.empty()) {
		originalMaterial = BuildingMaterials::Own(*renderers.front());
		WearAll(originalMaterial);
	}
	if (!ads.empty()) {
		_adMaterial = BuildingMaterials::Own(*ads.front());
		for (const auto& ad : ads) BuildingMaterials::Wear(*ad, _adMaterial);
	}
}

void FadingObject::FadeObjectOut() {
	if (isFaded || !originalMaterial) return;
	StopRoutines();
	Run(FadeOut());
}

void FadingObject::FadeObjectIn() {
	if (!isFaded) return;
	StopRoutines();
	Run(FadeIn());
}

engine::Routine FadingObject::FadeOut() {
	isFaded = true;
	// A copy, so that other buildings with the same buildingMaterial don't fade along.
	WearAll(buildingMaterial->Copy());
	for (int frame = 1; currentMaterial->values.Float(Transition) < 1; ++frame) {
		// With the default values each frame adds 2 / 30, so the value is 1 at frame 15 and the
		// loop ends. It counts frames, not seconds.
		SetTransition(engine::Lerp(initialAlpha, fadedAlpha, static_cast<float>(frame) * fadeSpeed / fadeFPS));
		co_await engine::NextFrame();
	}
}

engine::Routine FadingObject::FadeIn() {
	isFaded = false;
	if (!currentMaterial->values.Has(Transition)) co_return;
	for (int frame = 1; currentMaterial->values.Float(Transition) > 0; ++frame) {
		SetTransition(engine::Lerp(fadedAlpha, initialAlpha, static_cast<float>(frame) * fadeSpeed / fadeFPS));
		co_await engine::NextFrame();
	}
	WearAll(originalMaterial);
}

void FadingObject::SetTransition(float value) {
	currentMaterial->values.Set(Transition, value);
	// Advertisements don't change their material, they only follow the value.
	if (_adMaterial) _adMaterial->values.Set(Transition, value);
}

void FadingObject::WearAll(std::shared_ptr<engine::Material> material) {
	currentMaterial = std::move(material);
	for (const auto& renderer : renderers) {
		if (renderer) BuildingMaterials::Wear(*renderer, currentMaterial);
	}
}

std::size_t FadingObject::Hash() const {
	const std::hash<float> hash;
	// Shifts bind tighter than ^, so y and z are shifted before the three are mixed.
	return hash(position.x) ^ hash(position.y) << 2 ^ hash(position.z) >> 2;
}

}  // namespace game
