/*
 * Tells of a press and its end, first by event and then by the configured calls. The player's
 * Player_Pick is looked up on each enabling, and its drop event is listened to until the component
 * is disabled.
 */
#include "game/ui/widgets/ThrowUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/player/Player_Pick.h"

namespace game {

REGISTER_COMPONENT(ThrowUI);

void ThrowUI::Enabled() {
	playerPick = engine::World::Current().Find<Player_Pick>();
	if (playerPick) playerPick->PickableDrop.Add(this, &ThrowUI::TriggerButtonReleased);
}

void ThrowUI::Disabled() {
	if (playerPick) playerPick->PickableDrop.Remove(this, &ThrowUI::TriggerButtonReleased);
}

void ThrowUI::PointerDown(const engine::PointerEvent&) {
	if (!playerPick || !playerPick->_isHolding) return;
	OnButtonPressed();
	engine::Run(pressed_);
}

void ThrowUI::PointerUp(const engine::PointerEvent&) {
	// With nothing in hand the release stays silent here; a drop is told through PickableDrop.
	if (playerPick && playerPick->_isHolding) TriggerButtonReleased();
}

void ThrowUI::TriggerButtonReleased() {
	OnButtonReleased();
	engine::Run(released_);
}

}  // namespace game
