/*
 * Appends two materials to one mesh renderer and takes them off again. _renderer and _root
 * remember where they went, so Apply() can clear the last object before it marks the next.
 */
#include "game/world/effects/Outline.h"

#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(Outline);

void Outline::Apply(engine::Object& object) {
	RemoveMaterials();
	// The children are searched only when the object itself has no renderer.
	if (!FindMeshRenderer(object, false)) FindMeshRenderer(object, true);
}

bool Outline::FindMeshRenderer(engine::Object& object, bool findInChildren) {
	auto* renderer = findInChildren ? object.GetInChildren<engine::MeshRenderer>() : object.Get<engine::MeshRenderer>();
	if (!renderer) return false;
	_renderer = renderer;
	_root = &object;
	AddMaterials();
	return true;
}

void Outline::AddMaterials() {
	_renderer->AppendMaterial(maskMaterial);
	_renderer->AppendMaterial(fillMaterial);
}

void Outline::RemoveMaterials() {
	// Empty before the first outline and after a removal, so a repeated call changes nothing.
	if (_renderer) {
		_renderer->RemoveMaterial(fillMaterial);
		_renderer->RemoveMaterial(maskMaterial);
	}
	_renderer = nullptr;
	_root = nullptr;
}

}  // namespace game
