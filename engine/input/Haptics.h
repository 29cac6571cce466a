#pragma once

#include <functional>
#include <vector>

#include "engine/scene/World.h"

namespace engine {

// What the hand feels, pulse after pulse.
struct HapticClip {
	struct Pulse {
		float seconds = 0.1f;
		float strength = 1;   // 0..1
		float sharpness = 0;  // 0 a dull shake, 1 a fine buzz
	};
	std::vector<Pulse> pulses;
};
BOOST_DESCRIBE_STRUCT(HapticClip::Pulse, (), (seconds, strength, sharpness))
BOOST_DESCRIBE_STRUCT(HapticClip, (), (pulses))

// Lets the player's device shake: one clip at a time, the latest one. Without a device that can it goes unnoticed.
class Haptics : public System {
public:
	static Haptics& Current() { return World::Current().Use<Haptics>(); }

	void Play(HapticClip clip);
	void PlayConstant(float amplitude, float frequency, float seconds);
	void Stop();
	// As at the start of the program: nothing plays, and it is switched on.
	void Reset();
	// Off: nothing plays until it is switched on again.
	void SetEnabled(bool on);
	bool IsEnabled() const { return enabled_; }
	bool IsPlaying() const { return pulse_ < clip_.pulses.size(); }

	// Takes the strength of the slow and of the fast shaking, 0..1, while something plays, and zeros at its end.
	using Motor = std::function<void(float low, float high)>;
	void SetMotor(const Referable* owner, Motor motor);

private:
	void Frame() override;
	void Drive(float low, float high);

	HapticClip clip_;
	std::size_t pulse_ = 0;
	double pulseEnd_ = 0;  // real time
	bool enabled_ = true;
	LifeWatch motorOwner_;
	Motor motor_;
};

}  // namespace engine
