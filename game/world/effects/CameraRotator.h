#pragma once

#include <glm/gtc/quaternion.hpp>

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace engine {
class Camera;
}

namespace game {

enum class RotateMethod { Mouse, Touch };
BOOST_DESCRIBE_ENUM(RotateMethod, Mouse, Touch)

// Leads a camera round a thing as the player's hand says.
class CameraRotator : public engine::Component {
public:
	void SetCamPos();

protected:
	void Created() override;
	void Started() override;
	void Frame() override;
	void LateFrame() override;

private:
	void FollowMouse();
	void FollowTouch();

	engine::Ref<engine::Object> target;
	engine::Ref<engine::Camera> mainCamera;
	float mouseRotateSpeed = 0.8f;
	float touchRotateSpeed = 17.5f;
	float slerpValue = 0.25f;  // of the way that is left, a frame
	RotateMethod rotateMethod = RotateMethod::Mouse;
	float minXRotAngle = -80;
	float maxXRotAngle = 80;

	glm::vec2 swipeDirection{0};  // degrees
	glm::quat cameraRot{1, 0, 0, 0};
	float distanceBetweenCameraAndTarget = 0;
	float rotX = 0;  // degrees
	float rotY = 0;
	glm::vec2 lastMouse_{0};

	BOOST_DESCRIBE_CLASS(CameraRotator, (engine::Component), (), (),
						 (target, mainCamera, mouseRotateSpeed, touchRotateSpeed, slerpValue, rotateMethod,
						  minXRotAngle, maxXRotAngle))
};

}  // namespace game
