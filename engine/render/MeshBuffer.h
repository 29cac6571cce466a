#pragma once

#include <glm/glm.hpp>

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace engine {

class Mesh;

// One appearance of a mesh, as the graphics card reads it.
struct Instance {
	std::array<glm::vec4, 3> place;  // the rows of its matrix
	std::array<uint8_t, 4> colour;
	std::array<uint8_t, 4> splash;
	float pose = -1;  // row of the bones' matrices, less than 0 without
	float regions = 255;
	float glow = 0;
	float shiver = 0;
};

// A mesh on the graphics card.
class MeshBuffer {
public:
	// Brings the mesh there when it isn't yet.
	static MeshBuffer& Of(const Mesh& mesh);

	explicit MeshBuffer(const Mesh& mesh);
	~MeshBuffer();
	MeshBuffer(const MeshBuffer&) = delete;
	MeshBuffer& operator=(const MeshBuffer&) = delete;

	// Draws one section, or all, once for each instance in the buffer, from the given one on. Of a section only so many
	// sizes of detail, the largest first.
	void Draw(int section, int details, uint32_t instanceBuffer, std::size_t first, std::size_t count);

	// For the bound layout, before anything is drawn with it: some drivers treat one that has changed five times in
	// another way, and then make each shader once more, in the middle of the game.
	static void SettleLayout();

private:
	uint32_t array_ = 0;
	uint32_t vertices_ = 0;
	uint32_t indices_ = 0;
	std::vector<std::array<uint32_t, 5>> starts_;  // of each section's details, and its end
	int generation_;
};

}  // namespace engine
