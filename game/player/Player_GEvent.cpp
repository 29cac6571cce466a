/*
 * Passes PlayerFall's events on to GlobalEventSystem while enabled. PlayerFall must be on the same
 * object, as it is used unchecked.
 */
#include "game/player/Player_GEvent.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/PlayerFall.h"

namespace game {

REGISTER_COMPONENT(Player_GEvent);

void Player_GEvent::Enabled() {
	auto& player = *Get<PlayerFall>();
	player.PlayerKnocked.Add(this, &Player_GEvent::TellHit);
	player.PlayerSlipped.Add(this, &Player_GEvent::TellSlip);
}

// Takes back both subscriptions, so enabling again doesn't tell each fall twice.
void Player_GEvent::Disabled() {
	auto& player = *Get<PlayerFall>();
	player.PlayerKnocked.Remove(this, &Player_GEvent::TellHit);
	player.PlayerSlipped.Remove(this, &Player_GEvent::TellSlip);
}

void Player_GEvent::TellHit(const std::string& npcId) {
	// The id of whoever struck travels as stringData.
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerHit, {.stringData = npcId});
}

void Player_GEvent::TellSlip() {
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerSlipped);
}

}  // namespace game
