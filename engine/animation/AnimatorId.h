#pragma once

#include <string>
#include <string_view>

namespace engine {

// The name of an animator's parameter or state, as a number that is quick to compare. Names convert by themselves.
class AnimatorId {
public:
	constexpr AnimatorId() = default;
	constexpr explicit AnimatorId(int number) : number_(number) {}
	constexpr AnimatorId(std::string_view name) {
		uint32_t hash = 2166136261u;
		for (const char c : name) hash = (hash ^ static_cast<uint8_t>(c)) * 16777619u;
		number_ = static_cast<int>(hash);
	}
	constexpr AnimatorId(const char* name) : AnimatorId(std::string_view(name)) {}
	AnimatorId(const std::string& name) : AnimatorId(std::string_view(name)) {}

	constexpr int Number() const { return number_; }
	friend constexpr bool operator==(AnimatorId a, AnimatorId b) = default;

private:
	int number_ = 0;
};

}  // namespace engine
