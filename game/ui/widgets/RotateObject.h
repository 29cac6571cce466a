#pragma once

#include <glm/gtc/quaternion.hpp>

#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace game {

// Lets the player turn something shown beside the interface by dragging across this element.
class RotateObject : public engine::Component, public engine::DragHandler {
public:
	void SetRotationObject(engine::Object* object);
	void Rotate(float delta);
	void Dragged(const engine::PointerEvent& event) override { Rotate(event.moved.x); }

protected:
	// It is seen from the front again.
	void Enabled() override;

private:
	engine::Ref<engine::Object> _objectToRotate;
	glm::vec3 _targetRotation{0};  // degrees
	glm::quat _startingRotation{1, 0, 0, 0};
	float _rotateSpeed = 5;  // degrees a pixel

	BOOST_DESCRIBE_CLASS(RotateObject, (engine::Component), (), (), (_rotateSpeed))
};

}  // namespace game
