/*
 * Drains breath and refills it after a pause, with canRun lagging behind so that running can't
 * flicker near empty.
 */
#include "game/player/Stamina.h"

#include <algorithm>

namespace game {

void Stamina::ConsumeStamina(float seconds) {
	staminaRecoveyCooldown = staminaRecoveryStartup;
	_currentStamina -= _staminaReduceRate * seconds;
	if (_currentStamina >= 0) return;
	_currentStamina = 0;
	canRun = false;
}

void Stamina::RegenerateStamina(float seconds) {
	staminaRecoveyCooldown = std::max(staminaRecoveyCooldown - seconds, 0.f);
	if (staminaRecoveyCooldown > 0) return;
	_currentStamina = std::min(_currentStamina + _staminaRecoveryRate * seconds, _maxStamina);
	// By default, 0.5 s of pause and just over 3 s of refilling.
	if (_currentStamina > _intialStaminaRequired) canRun = true;
}

void Stamina::FullStamina() {
	_currentStamina = _maxStamina;
	canRun = true;
}

}  // namespace game
