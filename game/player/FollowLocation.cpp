/*
 * Moves its object to the target's place plus the offset. Ordinary objects are moved in Frame;
 * interface elements wait for LateFrame, where the place is projected through the manager's eye
 * camera and the element is scaled to fit its distance.
 */
#include "game/player/FollowLocation.h"

#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "game/player/CameraManager.h"

namespace game {

REGISTER_COMPONENT(FollowLocation);

void FollowLocation::Frame() {
	if (Target && !Get<engine::RectTransform>()) Owner().SetPosition(Target->Position() + Offset);
}

// Once everybody has moved.
void FollowLocation::LateFrame() {
	if (Target && Get<engine::RectTransform>()) FollowOnScreen(Target->Position() + Offset);
}

void FollowLocation::FollowOnScreen(const glm::vec3& place) {
	const CameraManager* cameras = CameraManager::Instance();
	if (!cameras || !cameras->Eye()) return;
	const engine::Camera& eye = *cameras->Eye();
	const glm::vec3 onScreen = eye.WorldToScreen(place);
	const bool isInSight = onScreen.z > 0 && onScreen.z < eye.farthest;
	// Scaled to nothing rather than switched off, so that LateFrame goes on and can show it again.
	if (!isInSight) return Owner().SetLocalScale(glm::vec3(0));
	auto& element = *Get<engine::RectTransform>();
	// Pixels that one metre covers at that place. With 50 of them, metres_ at 2 and an element 200
	// pixels high, the scale is 50 * 2 / 200 = 0.5.
	const float metre = glm::distance(glm::vec2(eye.WorldToScreen(place + eye.Owner().Right())), glm::vec2(onScreen));
	const float height = element.Size().y * element.GetCanvas()->ScaleFactor();
	if (height > 0) Owner().SetLocalScale(glm::vec3(metre * metres_ / height));
	element.SetScreenPosition(onScreen);
}

}  // namespace game
