#pragma once

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace engine {
class Material;
class MeshRenderer;
}  // namespace engine

namespace game {

// Makes a building see-through and solid again. Asking twice for the same changes nothing.
class ObjectDitherHandle : public engine::Component {
public:
	engine::Colour fadedColor{1, 1, 1, 0.31f};
	engine::Colour normalColor{1, 1, 1, 1};
	engine::Colour currentColor{1, 1, 1, 1};

	void FadeObjectOut();
	void FadeObjectIn();
	// Parts that would be in the way even see-through.
	void ToggleRenderers(bool enable);

protected:
	void Created() override;

private:
	engine::Routine Fade(bool out);
	void Paint(const engine::Colour& colour);
	void ShowGroundFloor(bool show);

	// One that has a colour of its own, which hides that of the material.
	struct Painted {
		engine::Ref<engine::MeshRenderer> renderer;
		engine::Colour colour;
	};
	std::vector<Painted> painted_;
	std::vector<engine::Ref<engine::MeshRenderer>> buildingProps;
	std::vector<engine::Ref<engine::MeshRenderer>> groundFloor_;
	std::shared_ptr<engine::Material> ditherMat;
	float fadeDuration = 0.3f;
	bool isFaded = false;
	engine::RoutineHandle fade_;

	BOOST_DESCRIBE_CLASS(ObjectDitherHandle, (engine::Component), (fadedColor, normalColor, currentColor), (),
						 (fadeDuration))
};

}  // namespace game
