/*
 * Keeps game time, real time, the frame count and the date in one state for the whole process.
 * Advance moves the first three once a frame; the date follows the machine, a time it was told, or
 * the frames themselves.
 */
#include "engine/base/Clock.h"

#include <ctime>

namespace engine {
namespace {

struct State {
	double now = 0;
	double realNow = 0;
	float delta = 0;
	float realDelta = 0;
	float scale = 1;
	int64_t frame = 0;
	std::optional<Utc> stepped;
	struct Told {
		Utc now;
		std::chrono::microseconds at;  // since the machine was started
	};
	std::optional<Told> told;
};
State state;

// Goes on while the machine sleeps, and nobody sets it.
std::chrono::microseconds SinceStart() {
	timespec time{};
	clock_gettime(CLOCK_BOOTTIME, &time);
	return std::chrono::seconds(time.tv_sec) + std::chrono::microseconds(time.tv_nsec / 1000);
}

Utc MachineNow() {
	return std::chrono::floor<std::chrono::microseconds>(std::chrono::system_clock::now());
}

}  // namespace

float Clock::Delta() {
	return state.delta;
}
float Clock::RealDelta() {
	return state.realDelta;
}
double Clock::Now() {
	return state.now;
}
double Clock::RealNow() {
	return state.realNow;
}
int64_t Clock::FrameNumber() {
	return state.frame;
}
float Clock::Scale() {
	return state.scale;
}
// A negative scale becomes 0, so game time can stand still but not run backwards. It counts from
// the next Advance.
void Clock::SetScale(float scale) {
	state.scale = std::max(scale, 0.f);
}

// A stepped date goes first, then a told one. Told 12:00:00 at 100 s after the start, it gives
// 12:00:30 at 130 s, even if somebody has set the machine's clock meanwhile.
Utc Clock::UtcNow() {
	if (state.stepped) return *state.stepped;
	return state.told ? state.told->now + (SinceStart() - state.told->at) : MachineNow();
}

// 4 s of difference change nothing, 15 s replace the date. A stepped date stays stepped.
void Clock::Hear(Utc now) {
	constexpr std::chrono::seconds Tolerance{10};  // it took a moment to get here
	const auto ahead = UtcNow() - now;
	if (ahead < Tolerance && ahead > -Tolerance) return;
	if (state.stepped)
		state.stepped = now;
	else
		state.told = {now, SinceStart()};
}

// With the machine 5 minutes behind, 12:00 becomes 11:55.
Utc Clock::OnTheMachine(Utc time) {
	return time + (MachineNow() - UtcNow());
}

Utc Clock::LocalNow() {
	const Utc utc = UtcNow();
	const std::time_t seconds = std::chrono::floor<std::chrono::seconds>(utc).time_since_epoch().count();
	std::tm local{};
	localtime_r(&seconds, &local);
	// Shifted by the local offset, so it is for reading hours and days, not for comparing with
	// UtcNow.
	return utc + std::chrono::seconds(local.tm_gmtoff);
}

void Clock::Advance(double realSeconds) {
	state.realDelta = static_cast<float>(realSeconds);
	state.delta = state.realDelta * state.scale;
	state.realNow += realSeconds;
	state.now += realSeconds * static_cast<double>(state.scale);
	++state.frame;
	// The date ignores the scale; a frame of 1/60 s adds 16667 microseconds.
	if (state.stepped) *state.stepped += std::chrono::microseconds(std::llround(realSeconds * 1e6));
}

void Clock::SetUtc(Utc now) {
	state.stepped = now;
}
void Clock::Reset() {
	state = {};
}

}  // namespace engine
