/*
 * Draws all chance from one generator, seeded by the system until Seed is called. Value and Below
 * shape its bits, and the other draws build on those two.
 */
#include "engine/base/Random.h"

#include <random>

namespace engine {
namespace {

std::mt19937_64& Source() {
	static std::mt19937_64 source(std::random_device{}());
	return source;
}

}  // namespace

void Random::Seed(uint64_t seed) {
	Source().seed(seed);
}
uint64_t Random::Bits() {
	return Source()();
}
float Random::Value() {
	// The top 24 bits, which a float holds exactly, times 2^-24: the largest result is just under
	// 1.
	return static_cast<float>(Bits() >> 40) * 0x1p-24f;
}
float Random::Range(float from, float to) {
	return from + (to - from) * Value();
}
int Random::Below(int end) {
	// Scales 32 random bits to the range without a division: for an end of 6, 0x80000000 gives 3.
	return end < 1 ? 0 : static_cast<int>((Bits() >> 32) * static_cast<uint64_t>(end) >> 32);
}
int Random::Range(int from, int end) {
	return from + Below(end - from);
}
int Random::Inclusive(int from, int to) {
	return from + Below(to - from + 1);
}

glm::vec2 Random::InDisc() {
	const float angle = Range(0.f, 6.2831853f);
	// The root spreads points evenly over the area: half of them land beyond radius 0.707.
	return std::sqrt(Value()) * glm::vec2(std::cos(angle), std::sin(angle));
}

glm::vec3 Random::InSphere() {
	const float y = Range(-1.f, 1.f);
	const float angle = Range(0.f, 6.2831853f);
	const float flat = std::sqrt(1 - y * y);
	// An even height gives even points on the surface, and the cube root evens out the volume.
	return std::cbrt(Value()) * glm::vec3(flat * std::cos(angle), y, flat * std::sin(angle));
}

}  // namespace engine
