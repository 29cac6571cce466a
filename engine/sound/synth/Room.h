#pragma once

#include <array>
#include <span>
#include <vector>

namespace engine {

// The echo of a room, on both sides: eight paths between its walls that feed each other.
class Room {
public:
	// Seconds until it is silent again.
	explicit Room(float seconds);
	void Add(std::span<const float> left, std::span<const float> right, std::span<float> outLeft,
			 std::span<float> outRight);

private:
	struct Path {
		std::vector<float> line;
		std::size_t place = 0;
		float keeps = 0;
		float dull = 0;
	};
	std::array<Path, 8> paths_;
};

// A sound thrown back and forth between left and right.
class Echo {
public:
	explicit Echo(double seconds);
	void Add(std::span<const float> left, std::span<const float> right, std::span<float> outLeft,
			 std::span<float> outRight);

private:
	std::vector<float> lines_[2];
	std::size_t place_ = 0;
	float dull_[2] = {};
};

}  // namespace engine
