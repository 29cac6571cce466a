#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <span>

namespace engine {

// The one source of chance. The same seed and the same calls give the same run.
class Random {
public:
	static void Seed(uint64_t seed);

	static float Value();                      // 0..1
	static float Range(float from, float to);  // both ends possible
	static int Below(int end);                 // 0..end-1; 0 when end is less than 1
	static int Range(int from, int end);       // from..end-1
	static int Inclusive(int from, int to);    // from..to
	static bool Happens(float probability) { return Value() < probability; }
	static glm::vec2 InDisc();    // within radius 1
	static glm::vec3 InSphere();  // within radius 1
	static uint64_t Bits();

	template <class Container>
	static auto& Pick(Container& items) {
		return items[static_cast<std::size_t>(Below(static_cast<int>(items.size())))];
	}
	template <class Container>
	static void Shuffle(Container& items) {
		for (int i = static_cast<int>(items.size()) - 1; i > 0; --i) {
			std::swap(items[static_cast<std::size_t>(i)], items[static_cast<std::size_t>(Below(i + 1))]);
		}
	}
};

}  // namespace engine
