/*
 * Swings a camera round a target at the distance measured once in Started. Frame turns a mouse
 * drag or the first finger's swipe into angles. LateFrame then eases the rotation towards those
 * angles and places the camera by it.
 */
#include "game/world/effects/CameraRotator.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/camera/CameraBrain.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace game {

REGISTER_COMPONENT(CameraRotator);

void CameraRotator::Created() {
	// A camera that is already set wins over the one beside the camera brain.
	if (mainCamera) return;
	if (auto* brain = engine::World::Current().Find<engine::CameraBrain>()) mainCamera = brain->Get<engine::Camera>();
}

void CameraRotator::Started() {
	distanceBetweenCameraAndTarget = glm::distance(mainCamera->Owner().Position(), target->Position());
}

void CameraRotator::Frame() {
	if (rotateMethod == RotateMethod::Mouse)
		FollowMouse();
	else
		FollowTouch();
}

void CameraRotator::FollowMouse() {
	constexpr float stepsPerPixel = 0.05f;
	const engine::Input& input = engine::Input::Current();
	// The last position is renewed even while the button is up, so a new press does not make the
	// view jump. By default a drag of 10 pixels across turns it by 10 * 0.05 * 0.8 = 0.4 degrees.
	const glm::vec2 moved = (input.MousePosition() - std::exchange(lastMouse_, input.MousePosition())) * stepsPerPixel;
	if (input.IsPressed("<Mouse>/leftButton")) {
		rotX -= moved.y * mouseRotateSpeed;
		rotY += moved.x * mouseRotateSpeed;
	}
	rotX = glm::clamp(rotX, minXRotAngle, maxXRotAngle);
}

void CameraRotator::FollowTouch() {
	const auto& fingers = engine::Input::Current().Fingers();
	if (fingers.empty()) return;
	if (fingers.front().phase == engine::Touch::Phase::Moved)
		swipeDirection += fingers.front().delta * engine::Clock::Delta() * touchRotateSpeed;
	// Here y is the pitch and is kept in range; x, the turn about the target, may grow without
	// end.
	swipeDirection.y = glm::clamp(swipeDirection.y, minXRotAngle, maxXRotAngle);
}

void CameraRotator::LateFrame() {
	const bool mouse = rotateMethod == RotateMethod::Mouse;
	const glm::quat wanted =
		engine::FromEuler(mouse ? glm::vec3(rotX, rotY, 0) : glm::vec3(swipeDirection.y, -swipeDirection.x, 0));
	// With 0.25, two frames cover 1 - 0.75 * 0.75 = 0.4375 of the way to a resting goal, so more
	// frames a second ease faster.
	cameraRot = glm::slerp(cameraRot, wanted, slerpValue);
	engine::Object& camera = mainCamera->Owner();
	camera.SetPosition(target->Position() + cameraRot * glm::vec3(0, 0, -distanceBetweenCameraAndTarget));
	camera.LookAt(target->Position());
}

void CameraRotator::SetCamPos() {
	// Measures from the world's origin, not from the target; the next LateFrame places the camera
	// anew.
	mainCamera->Owner().SetPosition({0, 0, -distanceBetweenCameraAndTarget});
}

}  // namespace game
