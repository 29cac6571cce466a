#pragma once

#include "engine/scene/Object.h"

namespace engine {
class Material;
class MeshRenderer;
}  // namespace engine

namespace game {

// Draws a line round one thing at a time.
class Outline : public engine::Component {
public:
	void Apply(engine::Object& object);
	void RemoveMaterials();
	// Only when the outlined thing has a T.
	template <class T>
	void RemoveMaterials() {
		if (_root && _root->Get<T>()) RemoveMaterials();
	}
	// Outlines the first renderer that it finds and says whether there was one.
	bool FindMeshRenderer(engine::Object& object, bool findInChildren);

private:
	void AddMaterials();

	std::shared_ptr<engine::Material> fillMaterial;
	std::shared_ptr<engine::Material> maskMaterial;
	engine::Ref<engine::MeshRenderer> _renderer;
	engine::Ref<engine::Object> _root;

	BOOST_DESCRIBE_CLASS(Outline, (engine::Component), (), (), (fillMaterial, maskMaterial))
};

}  // namespace game
