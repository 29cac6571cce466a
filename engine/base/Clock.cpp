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
};
State state;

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
void Clock::SetScale(float scale) {
	state.scale = std::max(scale, 0.f);
}

Utc Clock::UtcNow() {
	if (state.stepped) return *state.stepped;
	return std::chrono::floor<std::chrono::microseconds>(std::chrono::system_clock::now());
}

Utc Clock::LocalNow() {
	const Utc utc = UtcNow();
	const std::time_t seconds = std::chrono::floor<std::chrono::seconds>(utc).time_since_epoch().count();
	std::tm local{};
	localtime_r(&seconds, &local);
	return utc + std::chrono::seconds(local.tm_gmtoff);
}

void Clock::Advance(double realSeconds) {
	state.realDelta = static_cast<float>(realSeconds);
	state.delta = state.realDelta * state.scale;
	state.realNow += realSeconds;
	state.now += realSeconds * static_cast<double>(state.scale);
	++state.frame;
	if (state.stepped) *state.stepped += std::chrono::microseconds(std::llround(realSeconds * 1e6));
}

void Clock::SetUtc(Utc now) {
	state.stepped = now;
}
void Clock::Reset() {
	state = {};
}

}  // namespace engine
