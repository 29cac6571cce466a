/*
 * Passes calls made on the animated body on to the player's components, which it looks up once
 * among its parents. It keeps no state of its own.
 */
#include "game/player/Player_AnimListen.h"

#include "engine/scene/ClassInfo.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Hit.h"
#include "game/player/Player_Pick.h"

namespace game {

REGISTER_COMPONENT(Player_AnimListen);

void Player_AnimListen::Created() {
	_playerControllor = Owner().GetInParents<PlayerControllor>();
	_playerPick = Owner().GetInParents<Player_Pick>();
}

void Player_AnimListen::ActivateHitBox() {
	_playerControllor->Get<Player_Hit>()->ActivateDamageBox();
	// Sounds with the swing itself, whether or not the fist meets anyone.
	_playerControllor->OnSoundEmitted(Sounds::PunchMotion);
}

void Player_AnimListen::DeactivateHitBox() {
	_playerControllor->Get<Player_Hit>()->DeActivateDamgeBox();
}

void Player_AnimListen::ActivePhone() {
	_playerControllor->ActivePhone(true);
}

void Player_AnimListen::DeactivatePhone() {
	_playerControllor->ActivePhone(false);
}

void Player_AnimListen::CallThrowAction() {
	// The throw happens at this moment of the movement, not when the button is let go.
	_playerPick->CallThrowAction();
}

}  // namespace game
