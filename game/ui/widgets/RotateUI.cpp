#include "game/ui/widgets/RotateUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(RotateUI);

void RotateUI::Frame() {
	const float angle = glm::radians(_rotSpeed * engine::Clock::Delta());
	_transform->SetLocalRotation(_transform->LocalRotation() * glm::angleAxis(angle, glm::vec3(0, 0, 1)));
}

}  // namespace game
