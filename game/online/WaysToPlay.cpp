/*
 * Shows either the touch hints or the key hints, asking anew each frame so that a change of
 * controls is followed; either object may be left unset.
 */
#include "game/online/WaysToPlay.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(WaysToPlay);

void WaysToPlay::Frame() {
	if (fingers) fingers->SetActive(Controls::ByTouch());
	if (keys) keys->SetActive(!Controls::ByTouch());
}

}  // namespace game
