/*
 * Switches the second figure on and off together with its camera and canvas, and places and turns
 * it. Opening, closing and the screenshot mode go through Show, which sets all three objects at
 * once. The setters return the manager, so calls can be chained.
 */
#include "game/player/AvatarManager.h"

#include "engine/animation/Animator.h"
#include "engine/base/Maths.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"

namespace game {

REGISTER_COMPONENT(AvatarManager);

void AvatarManager::Initilize() {
	Show(false, true);
}

AvatarManager& AvatarManager::Open() {
	Show(true, true);
	IsReady = false;
	return *this;
}

AvatarManager& AvatarManager::Close() {
	Show(false, false);
	IsReady = true;
	return *this;
}

// The view goes off whichever value is passed, so calling this on an open figure takes its camera
// and canvas away.
AvatarManager& AvatarManager::ActiveForScreenShot(bool active) {
	Show(active, false);
	return *this;
}

void AvatarManager::Show(bool rig, bool view) {
	vCamera->Owner().SetActive(view);
	canvas->Owner().SetActive(view);
	Owner().SetActive(rig);
}

AvatarManager& AvatarManager::ActiveCamera(bool active) {
	vCamera->Owner().SetActive(active);
	return *this;
}

AvatarManager& AvatarManager::SetPosition(const glm::vec3& position) {
	avatar_->SetPosition(position);
	return *this;
}

AvatarManager& AvatarManager::SetEulerAngles(const glm::vec3& eulerAngles) {
	avatar_->SetRotation(engine::FromEuler(eulerAngles));
	return *this;
}

engine::Animator* AvatarManager::AvatarAnimator() const {
	return avatar_->Get<engine::Animator>();
}

}  // namespace game
