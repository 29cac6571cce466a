/*
 * Searches the object trees of all scenes for names that begin with "Building_" and equips what it
 * finds, one step per method. Each step searches anew and keeps no list between calls. Components
 * are added only where they are lacking, so a repeated call gives no building a second one.
 */
#include "game/world/occlusion/Set_FadingObject.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/world/occlusion/BuildingMaterials.h"
#include "game/world/occlusion/FadingObject.h"
#include "game/world/occlusion/ObjectDitherHandle.h"

namespace game {

REGISTER_COMPONENT(Set_FadingObject);

namespace {

void Collect(engine::Object& object, std::vector<engine::Object*>& buildings) {
	// The search goes on below a match, so a "Building_" inside another is listed too, after its
	// parent.
	if (object.Name().starts_with("Building_")) buildings.push_back(&object);
	for (const auto& child : object.Children()) Collect(*child, buildings);
}

std::vector<engine::Object*> Buildings() {
	std::vector<engine::Object*> buildings;
	for (const auto& scene : engine::World::Current().AllScenes()) {
		for (const auto& root : scene->Roots()) Collect(*root, buildings);
	}
	return buildings;
}

}  // namespace

void Set_FadingObject::SetBuilding() {
	for (engine::Object* building : Buildings()) building->GetOrAdd<FadingObject>().buildingMaterial = buildingMaterial;
}

void Set_FadingObject::SetDitherMaterial() {
	for (engine::Object* building : Buildings()) {
		for (engine::MeshRenderer* renderer : BuildingMaterials::RenderersOf(*building)) {
			// Copied for each renderer, so that parts can fade without sharing one material.
			// `dMaterial` must be set by then.
			if (!BuildingMaterials::IsAd(*renderer)) BuildingMaterials::Wear(*renderer, dMaterial->Copy());
		}
	}
}

void Set_FadingObject::SetBuildingDither() {
	for (engine::Object* building : Buildings()) {
		// A building without renderers gets no handle, which is why SetDitherAlpha has to check
		// for one.
		if (!BuildingMaterials::RenderersOf(*building).empty()) building->GetOrAdd<ObjectDitherHandle>();
	}
	SetDitherAlpha();
}

void Set_FadingObject::SetDitherAlpha() {
	for (engine::Object* building : Buildings()) {
		auto* handle = building->Get<ObjectDitherHandle>();
		if (!handle) continue;
		// The same values as the handle's defaults, so this matters for handles whose colours have
		// been changed.
		handle->fadedColor = {1, 1, 1, 0.31f};
		handle->normalColor = handle->currentColor = {1, 1, 1, 1};
	}
}

}  // namespace game
