/*
 * Builds and changes lists of triangles. Corners are added first and give back their places;
 * triangles then name those places and go to the section and detail last chosen. Whole meshes can
 * be added under a matrix, and JoinCorners merges equal corners once all are there.
 */
#include "engine/model/Mesh.h"

#include <glm/gtc/packing.hpp>

#include <unordered_map>

namespace engine {
void Vertex::SetNormal(const glm::vec3& direction) {
	// Clamped first, as more than 127 wouldn't fit. 0.5 is kept as 64 and read back as about
	// 0.504.
	const glm::vec3 n = glm::round(glm::clamp(direction, -1.f, 1.f) * 127.f);
	normal = {static_cast<int8_t>(n.x), static_cast<int8_t>(n.y), static_cast<int8_t>(n.z), 0};
}

glm::vec3 Vertex::Normal() const {
	return glm::vec3(normal[0], normal[1], normal[2]) / 127.f;
}

void Vertex::SetColour(const Colour& value) {
	const glm::vec4 bytes = glm::round(glm::clamp(value.Vector(), 0.f, 1.f) * 255.f);
	for (int i = 0; i < 4; ++i) colour[static_cast<std::size_t>(i)] = static_cast<uint8_t>(bytes[i]);
}

void Vertex::SetPicturePlace(glm::vec2 place) {
	picture = {glm::packHalf1x16(place.x), glm::packHalf1x16(place.y)};
}

const std::vector<Bounds>& Mesh::BoneBoxes() const {
	// Worked out when first asked for and kept until a corner is added. The list ends at the
	// highest bone in use; bones below it that carry nothing have empty boxes.
	if (!boneBoxes_.empty()) return boneBoxes_;
	for (const Vertex& vertex : vertices_) {
		if (vertex.bone >= boneBoxes_.size()) boneBoxes_.resize(vertex.bone + 1u);
		boneBoxes_[vertex.bone].Add(vertex.position);
	}
	return boneBoxes_;
}

uint32_t Mesh::Add(const Vertex& vertex) {
	// These were made for the old corners, so SetCoarser has to come after the last Add.
	coarser_ = {};
	boneBoxes_.clear();
	hasRegions_ |= vertex.region != 0;
	box_.Add(vertex.position);
	vertices_.push_back(vertex);
	return static_cast<uint32_t>(vertices_.size() - 1);
}

std::vector<uint32_t> Mesh::Triangles() const {
	std::vector<uint32_t> all;
	for (const Section& section : sections_) {
		for (const auto& corners : section) all.insert(all.end(), corners.begin(), corners.end());
	}
	return all;
}

void Mesh::SetSection(std::size_t section, std::size_t detail) {
	section_ = section;
	detail_ = detail;
	if (section >= sections_.size()) sections_.resize(section + 1);
}

void Mesh::MoveTo(std::size_t section, std::size_t detail) {
	// Gathered before the sections are cleared. Triangles added later go to the new place as well.
	auto all = Triangles();
	sections_.assign(1, {});
	SetSection(section, detail);
	sections_[section][detail] = std::move(all);
}

void Mesh::AddTriangle(uint32_t a, uint32_t b, uint32_t c) {
	const Vertex &va = vertices_[a], &vb = vertices_[b], &vc = vertices_[c];
	// Seen from the front the corners go round against the clock; z leads away from the viewer.
	const glm::vec3 facing = glm::cross(vc.position - va.position, vb.position - va.position);
	// For corners (0,0,0), (1,0,0), (0,1,0) facing is (0,0,-1): normals towards -z keep the order,
	// normals towards +z swap b and c.
	if (glm::dot(facing, va.Normal() + vb.Normal() + vc.Normal()) < 0) std::swap(b, c);
	auto& corners = sections_[section_][detail_];
	corners.insert(corners.end(), {a, b, c});
}

void Mesh::AddQuad(const std::array<glm::vec3, 4>& corners, const glm::vec3& normal, const Colour& colour, float glow) {
	Vertex vertex;
	vertex.SetNormal(normal);
	vertex.SetColour(colour);
	vertex.glow = static_cast<uint8_t>(std::lround(glow * 255));
	constexpr std::array<glm::vec2, 4> places{{{0, 1}, {1, 1}, {1, 0}, {0, 0}}};
	uint32_t first = 0;
	for (std::size_t i = 0; i < 4; ++i) {
		vertex.position = corners[i];
		vertex.SetPicturePlace(places[i]);
		const uint32_t index = Add(vertex);
		if (i == 0) first = index;
	}
	// Both triangles share the edge from the first corner to the third, so the corners must be
	// given in order round the quad.
	AddTriangle(first, first + 1, first + 2);
	AddTriangle(first, first + 2, first + 3);
}

// Finds the first equal corner for each and sends the triangles there: corners A, B, A become A,
// B, and now holds 0, 1, 0. All bytes are compared, so corners that differ in normal, colour or
// bone stay apart.
void Mesh::JoinCorners() {
	using Bytes = std::array<char, sizeof(Vertex)>;
	const auto hash = [](const Bytes& bytes) {
		return std::hash<std::string_view>()(std::string_view(bytes.data(), bytes.size()));
	};
	std::unordered_map<Bytes, uint32_t, decltype(hash)> places(vertices_.size(), hash);
	std::vector<Vertex> joined;
	std::vector<uint32_t> now;
	now.reserve(vertices_.size());
	for (const Vertex& vertex : vertices_) {
		constexpr float Step = 1.f / 8192;  // metres, as where a circle closes its ends hardly ever meet exactly
		Vertex rough = vertex;
		// Only for comparing; the corner that is kept has its exact position.
		rough.position = glm::round(vertex.position / Step) + 0.f;  // no -0
		const auto [known, isNew] =
			places.try_emplace(std::bit_cast<Bytes>(rough), static_cast<uint32_t>(joined.size()));
		if (isNew) joined.push_back(vertex);
		now.push_back(known->second);
	}
	vertices_ = std::move(joined);
	for (Section& section : sections_) {
		for (auto& corners : section) {
			for (uint32_t& corner : corners) corner = now[corner];
		}
	}
}

void Mesh::Add(const Mesh& other, const glm::mat4& place, const Colour& tint) {
	// Keeps normals upright on their faces under uneven scaling: with a scale of (2,1,1) the
	// direction (1,1,0) becomes (0.5,1,0) before it is normalized.
	const glm::mat3 turn = glm::transpose(glm::inverse(glm::mat3(place)));
	const bool mirrored = glm::determinant(glm::mat3(place)) < 0;
	const auto firstVertex = static_cast<uint32_t>(vertices_.size());
	for (Vertex vertex : other.vertices_) {
		vertex.position = glm::vec3(place * glm::vec4(vertex.position, 1));
		vertex.SetNormal(glm::normalize(turn * vertex.Normal()));
		if (vertex.tinted && tint != Colour::White()) {
			const glm::vec4 own =
				glm::vec4(vertex.colour[0], vertex.colour[1], vertex.colour[2], vertex.colour[3]) / 255.f;
			const glm::vec4 both = own * tint.Vector();
			vertex.SetColour({both.r, both.g, both.b, both.a});
		}
		Add(vertex);
	}
	hasBones_ |= other.hasBones_;

	if (sections_.size() < other.sections_.size()) sections_.resize(other.sections_.size());
	// Mirroring turns round the way the corners go, so they are taken as 0, 2, 1 to keep the front
	// in front.
	const std::size_t second = mirrored ? 2 : 1;
	for (std::size_t i = 0; i < other.sections_.size(); ++i) {
		for (std::size_t detail = 0; detail < other.sections_[i].size(); ++detail) {
			const auto& from = other.sections_[i][detail];
			auto& to = sections_[i][detail];
			for (std::size_t corner = 0; corner < from.size(); corner += 3) {
				for (const std::size_t c : {std::size_t{0}, second, 3 - second})
					to.push_back(firstVertex + from[corner + c]);
			}
		}
	}
}

}  // namespace engine
