/*
 * Scales its object to 1.6 by 1.7 over two seconds, each time it is enabled.
 */
#include "game/ui/guide/CircleOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"

namespace game {

REGISTER_COMPONENT(CircleOnBoarding);

void CircleOnBoarding::Animate() {
	engine::ScaleTo(Owner(), glm::vec3(1.6f, 1.7f, 1), 2);
}

}  // namespace game
