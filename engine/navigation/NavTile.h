#pragma once

#include <glm/glm.hpp>

#include <vector>

namespace engine {

// A square of the navigation mesh on its way from triangles to what Detour can walk on.
struct NavTile {
	static constexpr float Size = 25.6f;         // metres
	static constexpr float Cell = 0.2f;          // metres
	static constexpr float CellHeight = 0.05f;   // metres
	static constexpr float WalkerRadius = 0.3f;  // metres
	static constexpr float WalkerHeight = 1.8f;  // metres
	static constexpr float Climb = 0.35f;        // metres
	static constexpr float Slope = 45;           // degrees
	static constexpr uint8_t Blocked = 0;        // areas begin with 1

	struct Mark {  // the ground within an upright prism is of this area
		std::vector<glm::vec3> outline;
		float low;
		float high;
		uint8_t area;
	};

	int x = 0;
	int z = 0;
	float low = 0;  // metres, of the ground that matters
	float high = 0;
	std::vector<glm::vec3> corners;  // three a triangle
	std::vector<uint8_t> areas;      // one a triangle
	std::vector<Mark> marks;

	// Memory for dtNavMesh::addTile, which takes it over; empty where nobody can stand.
	struct Data {
		unsigned char* bytes = nullptr;
		int size = 0;
	};
	Data Build() const;
};

}  // namespace engine
