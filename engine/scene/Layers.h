#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>
#include <vector>

namespace engine {

// The names of the 32 layers that objects lie on. A set of layers is a mask of their bits.
class Layers {
public:
	static constexpr uint32_t All = ~0u;

	// Layer 0 is "Default". The game names its layers once, before the first scene.
	static void SetNames(std::vector<std::string> names);
	// -1 when there is none of that name.
	static int Number(std::string_view name);
	static std::string_view Name(int layer);
	static uint32_t Mask(std::initializer_list<std::string_view> names);
};

}  // namespace engine
