#pragma once

#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"

namespace engine {
class Camera;
class RectTransform;
}  // namespace engine

namespace game {

// A mark on the screen that stays with something in the world, and can be pressed.
class UiInteractable : public engine::Component {
public:
	void TriggerFunction() { engine::Run(_onPress); }

protected:
	void Started() override;
	void LateFrame() override;

private:
	engine::Ref<engine::Camera> cam;
	engine::Ref<engine::RectTransform> _interactableUI;
	engine::Ref<engine::Object> _interactable;
	engine::Calls _onPress;
	glm::vec3 offset{0, 20, 0};  // pixels
	BOOST_DESCRIBE_CLASS(UiInteractable, (engine::Component), (TriggerFunction), (),
						 (cam, _interactableUI, _interactable, _onPress, offset))
};

}  // namespace game
