/*
 * Each frame, puts the indicator at a set distance from the player's place on the screen and turns
 * it to match.
 */
#include "game/ui/navigation/NavigationOnUI.h"

#include "engine/base/Maths.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(NavigationOnUI);

void NavigationOnUI::Frame() {
	if (!player || !cam || !indicator) return;
	const float turn = glm::radians(angle);
	const glm::vec2 way(std::cos(turn), std::sin(turn));
	// An angle of 90 gives (0, 1) and no turn; 0 gives (1, 0) and a turn of -90.
	indicator->SetScreenPosition(glm::vec2(cam->WorldToScreen(player->Position())) + way * offset);
	indicator->Owner().SetRotation(engine::FromEuler({0, 0, angle - 90}));  // its upper side leads
}

}  // namespace game
