/*
 * Plays one clip of pulses on whatever motor is set. Play notes when the first pulse ends; Frame
 * moves on by real time and splits the current pulse's strength between slow and fast shaking
 * through Drive.
 */
#include "engine/input/Haptics.h"

#include "engine/base/Clock.h"

namespace engine {

void Haptics::Play(HapticClip clip) {
	if (!enabled_ || clip.pulses.empty()) return;
	clip_ = std::move(clip);
	pulse_ = 0;
	pulseEnd_ = Clock::RealNow() + static_cast<double>(clip_.pulses[0].seconds);
}

void Haptics::PlayConstant(float amplitude, float frequency, float seconds) {
	Play({{{seconds, amplitude, frequency}}});
}

void Haptics::Stop() {
	if (!IsPlaying()) return;
	clip_.pulses.clear();
	Drive(0, 0);
}

void Haptics::Reset() {
	Stop();
	enabled_ = true;
}

void Haptics::SetEnabled(bool on) {
	if (!on) Stop();
	enabled_ = on;
}

void Haptics::SetMotor(const Referable* owner, Motor motor) {
	motorOwner_ = LifeWatch(owner);
	motor_ = std::move(motor);
}

void Haptics::Frame() {
	if (!IsPlaying()) return;
	while (IsPlaying() && Clock::RealNow() >= pulseEnd_) {
		// Added to the old end, not to the present time, so late frames don't stretch the clip.
		// After the last pulse IsPlaying turns false.
		if (++pulse_ < clip_.pulses.size()) pulseEnd_ += static_cast<double>(clip_.pulses[pulse_].seconds);
	}
	if (!IsPlaying()) return Drive(0, 0);
	const HapticClip::Pulse& pulse = clip_.pulses[pulse_];
	Drive(pulse.strength * (1 - pulse.sharpness), pulse.strength * pulse.sharpness);
}

void Haptics::Drive(float low, float high) {
	if (motor_ && !motorOwner_.IsGone()) motor_(low, high);
}

}  // namespace engine
