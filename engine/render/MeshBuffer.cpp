/*
 * Puts meshes on the graphics card and draws many instances of them with one call. Draw makes a
 * mesh's buffer when first needed and keeps it in the mesh; Showing adds one index buffer for each
 * set of visible regions. Everything here needs a current OpenGL context, and buffers count only
 * for the window generation they were made in.
 */
#include "engine/render/MeshBuffer.h"

#include <epoxy/gl.h>

#include "engine/model/Mesh.h"
#include "engine/window/Window.h"

namespace engine {
namespace {

const void* At(std::size_t offset) {
	return reinterpret_cast<const void*>(offset);
}

using Triangle = std::array<uint32_t, 3>;

// Cameras look down on the city: of the layers of its ground the upper hide the lower, and are best drawn first. All
// else keeps its order, in which triangles that share corners follow each other.
std::vector<Triangle> FromTop(const Mesh& mesh, const std::vector<uint32_t>& corners) {
	constexpr float Step = 0.004f;  // metres
	const bool isGround = IsGround(mesh.Box());
	std::vector<std::pair<float, Triangle>> byHeight;
	byHeight.reserve(corners.size() / 3);
	for (std::size_t i = 0; i < corners.size(); i += 3) {
		const Triangle triangle{corners[i], corners[i + 1], corners[i + 2]};
		const auto height = [&](uint32_t corner) { return mesh.Vertices()[corner].position.y; };
		const float top = std::max({height(triangle[0]), height(triangle[1]), height(triangle[2])});
		// Rounded to steps, so that tiny differences don't split a layer: 0.099 and 0.101 both
		// give 25. Meshes that aren't ground get 0 throughout, which leaves the sort nothing to
		// change.
		byHeight.emplace_back(isGround ? std::round(top / Step) : 0, triangle);
	}
	// Must be stable, or triangles of equal height would lose their order.
	std::ranges::stable_sort(byHeight, std::greater(), &std::pair<float, Triangle>::first);
	std::vector<Triangle> triangles;
	triangles.reserve(byHeight.size());
	for (const auto& [top, triangle] : byHeight) triangles.push_back(triangle);
	return triangles;
}

}  // namespace

// A flat, wide slab: 10 x 0.3 x 2 metres is ground, 1 x 0.3 x 1 is not.
bool IsGround(const Bounds& box) {
	constexpr float Thick = 0.6f, Wide = 4;  // metres
	const glm::vec3 size = box.Size();
	return size.y <= Thick && std::max(size.x, size.z) >= Wide;
}

MeshBuffer::MeshBuffer(const Mesh& mesh) : generation_(Window::Generation()) {
	glGenVertexArrays(1, &array_);
	glBindVertexArray(array_);
	glGenBuffers(1, &vertices_);
	glBindBuffer(GL_ARRAY_BUFFER, vertices_);
	glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(mesh.Vertices().size() * sizeof(Vertex)),
				 mesh.Vertices().data(), GL_STATIC_DRAW);
	constexpr GLsizei size = sizeof(Vertex);
	glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, size, At(offsetof(Vertex, position)));
	glVertexAttribPointer(1, 4, GL_BYTE, GL_TRUE, size, At(offsetof(Vertex, normal)));
	glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, size, At(offsetof(Vertex, colour)));
	// Not normalised, unlike the bytes above: the shader gets bone numbers as whole values, not as
	// parts of 255.
	glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, GL_FALSE, size, At(offsetof(Vertex, bone)));
	glVertexAttribPointer(4, 2, GL_HALF_FLOAT, GL_FALSE, size, At(offsetof(Vertex, picture)));
	for (GLuint i = 0; i < 11; ++i) glEnableVertexAttribArray(i);
	// Attributes 5 to 10 step once per instance instead of once per vertex. Draw points them at
	// their data, since that changes from call to call.
	for (GLuint i = 5; i < 11; ++i) glVertexAttribDivisor(i, 1);
	// Has to run while the array is still bound, as it switches that array's attribute 0.
	SettleLayout();
	glBindVertexArray(0);
}

MeshBuffer::~MeshBuffer() {
	// In another generation the same ids could belong to other objects, so they are left alone.
	if (!Window::Current() || generation_ != Window::Generation()) return;
	glDeleteVertexArrays(1, &array_);
	glDeleteBuffers(1, &vertices_);
	for (const auto& [regions, triangles] : triangles_) glDeleteBuffers(1, &triangles.buffer);
}

// Draws no vertices, so nothing appears, and leaves attribute 0 enabled as it was.
void MeshBuffer::SettleLayout() {
	constexpr int changes = 5;
	for (int i = 0; i < changes; ++i) {
		glDisableVertexAttribArray(0);
		glEnableVertexAttribArray(0);
		glDrawArrays(GL_TRIANGLES, 0, 0);
	}
}

// Builds the index buffer for a set of regions once and returns the kept one afterwards. The
// caller must have bound the vertex array, because the element buffer binding belongs to it.
const MeshBuffer::Triangles& MeshBuffer::Showing(const Mesh& mesh, uint32_t regions) {
	const auto [known, isNew] = triangles_.try_emplace(regions);
	Triangles& shown = known->second;
	if (!isNew) return shown;
	const auto shows = [&](uint32_t corner) {
		const int region = mesh.Vertices()[corner].region;
		// Region 0 is always seen; region 3 needs bit 2, so a mask of 4 shows it.
		return region == 0 || regions >> (region - 1) & 1;
	};
	std::vector<uint32_t> corners;
	for (const Mesh::Section& section : mesh.Sections()) {
		auto& starts = shown.starts.emplace_back();
		// One start more than there are details, the last marking the section's end: lists of 30
		// and 12 corners give 0, 30, 42 in the first section.
		static_assert(std::tuple_size_v<Mesh::Section> + 1 ==
					  std::tuple_size_v<std::remove_reference_t<decltype(starts)>>);
		for (std::size_t detail = 0; detail < section.size(); ++detail) {
			starts[detail] = static_cast<uint32_t>(corners.size());
			for (const Triangle& triangle : FromTop(mesh, section[detail])) {
				// The first corner decides for the whole triangle.
				if (shows(triangle[0])) corners.insert(corners.end(), triangle.begin(), triangle.end());
			}
		}
		starts.back() = static_cast<uint32_t>(corners.size());
	}
	glGenBuffers(1, &shown.buffer);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, shown.buffer);
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size() * sizeof(uint32_t)), corners.data(),
				 GL_STATIC_DRAW);
	return shown;
}

// Draws count instances, beginning with number first of the instance buffer. A negative section
// means the whole mesh, and one beyond the last draws nothing.
void MeshBuffer::Draw(const Mesh& mesh, const MeshPart& part, uint32_t instanceBuffer, std::size_t first,
					  std::size_t count) {
	if (part.section >= static_cast<int>(mesh.Sections().size())) return;
	if (!mesh.onCard_ || mesh.onCard_->generation_ != Window::Generation()) {
		mesh.onCard_ = std::make_shared<MeshBuffer>(mesh);
	}
	glBindVertexArray(mesh.onCard_->array_);
	const Triangles& triangles = mesh.onCard_->Showing(mesh, part.regions);
	const auto& starts = triangles.starts[static_cast<std::size_t>(std::max(part.section, 0))];
	const uint32_t from = starts.front();
	// The details lie one after another, so part.details says how many of them are drawn, from the
	// first on: 1 of the 30 and 12 above draws 30 corners.
	const uint32_t to =
		part.section < 0 ? triangles.starts.back().back() : starts[static_cast<std::size_t>(part.details)];
	if (from == to) return;

	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, triangles.buffer);
	// Must be bound before the pointers below are set, since each of them remembers the buffer
	// bound at that moment.
	glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
	constexpr GLsizei size = sizeof(Instance);
	// Skipping is done through the byte offset, so the card counts its instances from zero.
	const std::size_t start = first * sizeof(Instance);
	for (GLuint row = 0; row < 3; ++row) {
		glVertexAttribPointer(5 + row, 4, GL_FLOAT, GL_FALSE, size, At(start + row * sizeof(glm::vec4)));
	}
	glVertexAttribPointer(8, 4, GL_UNSIGNED_BYTE, GL_TRUE, size, At(start + offsetof(Instance, colour)));
	glVertexAttribPointer(9, 4, GL_UNSIGNED_BYTE, GL_TRUE, size, At(start + offsetof(Instance, splash)));
	glVertexAttribPointer(10, 3, GL_FLOAT, GL_FALSE, size, At(start + offsetof(Instance, pose)));
	// The offset is in bytes: starting at corner 30 means 120.
	glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(to - from), GL_UNSIGNED_INT, At(from * sizeof(uint32_t)),
							static_cast<GLsizei>(count));
}

}  // namespace engine
