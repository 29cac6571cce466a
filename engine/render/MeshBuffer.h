#pragma once

#include <glm/glm.hpp>

#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <span>
#include <vector>

namespace engine {

class Mesh;
struct Bounds;

// One appearance of a mesh, as the graphics card reads it.
struct Instance {
	std::array<glm::vec4, 3> place;  // the rows of its matrix
	std::array<uint8_t, 4> colour;
	std::array<uint8_t, 4> splash;
	float pose = -1;  // row of the bones' matrices, less than 0 without
	float glow = 0;
	float shiver = 0;
};

// A floor, a lawn or a street, or what else lies flat and wide under those who stand.
bool IsGround(const Bounds& box);

// What of a mesh is drawn.
struct MeshPart {
	int section = -1;         // less than 0: all
	int details = 0;          // of a section only so many sizes of detail, the largest first
	uint32_t regions = 0xff;  // see Appearance

	auto operator<=>(const MeshPart&) const = default;
};

// A mesh on the graphics card.
class MeshBuffer {
public:
	// Draws it once for each instance in the buffer, from the given one on. Brings the mesh to the card when it isn't
	// there yet.
	static void Draw(const Mesh& mesh, const MeshPart& part, uint32_t instanceBuffer, std::size_t first,
					 std::size_t count);

	explicit MeshBuffer(const Mesh& mesh);
	~MeshBuffer();
	MeshBuffer(const MeshBuffer&) = delete;
	MeshBuffer& operator=(const MeshBuffer&) = delete;

	// For the bound layout, before anything is drawn with it: some drivers treat one that has changed five times in
	// another way, and then make each shader once more, in the middle of the game.
	static void SettleLayout();

private:
	struct Triangles {
		uint32_t buffer = 0;
		std::vector<std::array<uint32_t, 5>> starts;  // of each section's details, and its end
	};
	// People's clothes hide most of their bodies: a corner that is never sent costs least.
	const Triangles& Showing(const Mesh& mesh, uint32_t regions);

	uint32_t array_ = 0;
	uint32_t vertices_ = 0;
	std::map<uint32_t, Triangles> triangles_;  // by the regions that are shown
	int generation_;
};

}  // namespace engine
