#pragma once

#include <glm/glm.hpp>

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/model/Bounds.h"

namespace engine {

// One corner of a triangle, as the graphics card reads it.
struct Vertex {
	glm::vec3 position{0};
	std::array<int8_t, 4> normal{};
	std::array<uint8_t, 4> colour{255, 255, 255, 255};  // opacity counts where the material is see-through
	uint8_t bone = 0;                                   // which Bone carries it, in meshes that have bones
	uint8_t region = 0;                                 // which part of a body: 1 more than the place in Mesh::Regions
	uint8_t tinted = 255;                               // takes the renderer's colour
	uint8_t glow = 0;                                   // shines by itself
	std::array<uint16_t, 2> picture{};                  // place in a texture, as half floats

	void SetNormal(const glm::vec3& direction);
	glm::vec3 Normal() const;
	void SetColour(const Colour& value);
	void SetPicturePlace(glm::vec2 place);
};
static_assert(sizeof(Vertex) == 28);

// Triangles to draw: from a model's description, or put together by code.
// Materials are given by section: the first material draws the first section, and so on.
class Mesh {
public:
	// Regions of a body that clothes can hide, by the names of the material values that show them.
	static constexpr std::array<std::string_view, 8> Regions{"_T1", "_T2", "_T3", "_T4", "_B1", "_B2", "_B3", "_H"};

	// The triangles of one material, each as three places in the list of vertices. They lie apart by the size of the
	// part that they belong to, the largest first, so that small ones can be left out of distant views.
	static constexpr std::array<float, 3> DetailSizes{0.6f, 0.2f, 0.06f};  // metres; the last list is for all below
	using Section = std::array<std::vector<uint32_t>, DetailSizes.size() + 1>;

	const std::vector<Vertex>& Vertices() const { return vertices_; }
	const std::vector<Section>& Sections() const { return sections_; }
	// Of all sections and sizes.
	std::vector<uint32_t> Triangles() const;
	const Bounds& Box() const { return box_; }
	// Of what each bone carries, in the resting body; by bone.
	const std::vector<Bounds>& BoneBoxes() const;
	bool HasBones() const { return hasBones_; }
	void SetHasBones(bool has) { hasBones_ = has; }
	bool HasRegions() const { return hasRegions_; }
	bool IsEmpty() const { return vertices_.empty(); }
	// The same in fewer triangles, where somebody made it so: from afar, and much coarser for shadows.
	enum class Fineness { Full, Distant, Shadow };
	const Mesh& At(Fineness fineness) const {
		const auto& coarser = coarser_[static_cast<std::size_t>(fineness)];
		return coarser ? *coarser : *this;
	}
	void SetCoarser(Fineness fineness, std::shared_ptr<const Mesh> mesh) {
		coarser_[static_cast<std::size_t>(fineness)] = std::move(mesh);
	}

	// --- building
	// Triangles that follow go to this section, as parts of this size (see DetailSizes).
	void SetSection(std::size_t section, std::size_t detail = 0);
	// Takes all triangles there.
	void MoveTo(std::size_t section, std::size_t detail);
	uint32_t Add(const Vertex& vertex);
	// Turns the triangle so that it faces the way its normals do.
	void AddTriangle(uint32_t a, uint32_t b, uint32_t c);
	void AddQuad(const std::array<glm::vec3, 4>& corners, const glm::vec3& normal, const Colour& colour,
				 float glow = 0);
	// The other's sections go to the sections of the same number here.
	void Add(const Mesh& other, const glm::mat4& place, const Colour& tint = Colour::White());
	// Corners that are equal become one: each costs as much as a triangle.
	void JoinCorners();
	// For their looks; a vertex that moves would leave the box behind.
	std::span<Vertex> Paintable() { return vertices_; }
	// After changes by code to a mesh that may have been drawn.
	void Changed() { onCard_.reset(); }

private:
	friend class MeshBuffer;

	std::vector<Vertex> vertices_;
	std::vector<Section> sections_{1};
	std::size_t section_ = 0;
	std::size_t detail_ = 0;
	Bounds box_;
	bool hasBones_ = false;
	bool hasRegions_ = false;
	std::array<std::shared_ptr<const Mesh>, 3> coarser_;  // by Fineness
	mutable std::vector<Bounds> boneBoxes_;               // once asked for
	mutable std::shared_ptr<class MeshBuffer> onCard_;
};

}  // namespace engine
