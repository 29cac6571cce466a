#pragma once

namespace game {

// The breath for running. It comes back after a pause; whoever has run out of it walks until enough is there again.
struct Stamina {
	float _maxStamina = 10;
	float _staminaReduceRate = 2;         // a second
	float _staminaRecoveryRate = 1;       // a second
	float _intialStaminaRequired = 3;     // until one may run again
	float staminaRecoveryStartup = 0.5f;  // seconds

	float _currentStamina = _maxStamina;
	float staminaRecoveyCooldown = 0;
	bool canRun = true;

	void Breathe(bool runs, float seconds) { runs ? ConsumeStamina(seconds) : RegenerateStamina(seconds); }
	void ConsumeStamina(float seconds);
	void RegenerateStamina(float seconds);
	void FullStamina();
	float StaminaRatio() const { return _currentStamina / _maxStamina; }
};

}  // namespace game
