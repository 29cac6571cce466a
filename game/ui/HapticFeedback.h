#pragma once

#include "engine/input/Haptics.h"
#include "engine/scene/Component.h"
#include "game/core/events/GEvent.h"

namespace game {

// Lets the player feel what happens in the city: blows, sprints, the car's pedal and the phone. One thing at a time;
// of two that come close together the first is felt.
class HapticFeedback : public engine::Component {
public:
	// Begins when the city says that it is ready.
	void Init(engine::Event<>& onWorldInitialized);
	void ToggleVib(bool isOn);

protected:
	void Started() override;
	void Disabled() override;

private:
	struct Answer {
		GEvent event;
		void (HapticFeedback::*method)();
	};
	static const Answer Answers[];
	void InitHapticFeedbackCallbacks();
	void ListenToPhone();
	void PlayVibration(const engine::HapticClip& clip);
	engine::Routine Cooldown();

	void OnPlayerHit() { PlayVibration(playerHit); }
	void OnNPCKnocked() { PlayVibration(npcHit); }
	void OnPlayerSprint() { PlayVibration(Sprint); }
	void OnCarGas() { PlayVibration(CarGas); }
	void OnPhoneBuzz();

	engine::HapticClip playerHit;
	engine::HapticClip npcHit;
	engine::HapticClip phoneBuzz;
	engine::HapticClip Sprint;
	engine::HapticClip CarGas;
	bool isInitialized = false;
	bool onCooldown = false;

	BOOST_DESCRIBE_CLASS(HapticFeedback, (engine::Component), (), (), (playerHit, npcHit, phoneBuzz, Sprint, CarGas))
};

}  // namespace game
