#include "engine/render/MeshBuffer.h"

#include <epoxy/gl.h>

#include "engine/model/Mesh.h"
#include "engine/window/Window.h"

namespace engine {
namespace {

const void* At(std::size_t offset) {
	return reinterpret_cast<const void*>(offset);
}

}  // namespace

MeshBuffer& MeshBuffer::Of(const Mesh& mesh) {
	if (!mesh.onCard_ || mesh.onCard_->generation_ != Window::Generation()) {
		mesh.onCard_ = std::make_shared<MeshBuffer>(mesh);
	}
	return *mesh.onCard_;
}

MeshBuffer::MeshBuffer(const Mesh& mesh) : generation_(Window::Generation()) {
	std::vector<uint32_t> indices;
	for (const Mesh::Section& section : mesh.Sections()) {
		auto& starts = starts_.emplace_back();
		static_assert(std::tuple_size_v<Mesh::Section> + 1 ==
					  std::tuple_size_v<std::remove_reference_t<decltype(starts)>>);
		for (std::size_t detail = 0; detail < section.size(); ++detail) {
			starts[detail] = static_cast<uint32_t>(indices.size());
			indices.insert(indices.end(), section[detail].begin(), section[detail].end());
		}
		starts.back() = static_cast<uint32_t>(indices.size());
	}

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
	glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, GL_FALSE, size, At(offsetof(Vertex, bone)));
	glVertexAttribPointer(4, 2, GL_HALF_FLOAT, GL_FALSE, size, At(offsetof(Vertex, picture)));
	for (GLuint i = 0; i < 11; ++i) glEnableVertexAttribArray(i);
	for (GLuint i = 5; i < 11; ++i) glVertexAttribDivisor(i, 1);
	SettleLayout();

	glGenBuffers(1, &indices_);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices_);
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)), indices.data(),
				 GL_STATIC_DRAW);
	glBindVertexArray(0);
}

MeshBuffer::~MeshBuffer() {
	if (!Window::Current() || generation_ != Window::Generation()) return;
	glDeleteVertexArrays(1, &array_);
	glDeleteBuffers(1, &vertices_);
	glDeleteBuffers(1, &indices_);
}

void MeshBuffer::SettleLayout() {
	constexpr int changes = 5;
	for (int i = 0; i < changes; ++i) {
		glDisableVertexAttribArray(0);
		glEnableVertexAttribArray(0);
		glDrawArrays(GL_TRIANGLES, 0, 0);
	}
}

void MeshBuffer::Draw(int section, int details, uint32_t instanceBuffer, std::size_t first, std::size_t count) {
	if (section >= static_cast<int>(starts_.size())) return;
	const auto& starts = starts_[static_cast<std::size_t>(std::max(section, 0))];
	const uint32_t from = starts.front();
	const uint32_t to = section < 0 ? starts_.back().back() : starts[static_cast<std::size_t>(details)];
	if (from == to) return;

	glBindVertexArray(array_);
	glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
	constexpr GLsizei size = sizeof(Instance);
	const std::size_t start = first * sizeof(Instance);
	for (GLuint row = 0; row < 3; ++row) {
		glVertexAttribPointer(5 + row, 4, GL_FLOAT, GL_FALSE, size, At(start + row * sizeof(glm::vec4)));
	}
	glVertexAttribPointer(8, 4, GL_UNSIGNED_BYTE, GL_TRUE, size, At(start + offsetof(Instance, colour)));
	glVertexAttribPointer(9, 4, GL_UNSIGNED_BYTE, GL_TRUE, size, At(start + offsetof(Instance, splash)));
	glVertexAttribPointer(10, 4, GL_FLOAT, GL_FALSE, size, At(start + offsetof(Instance, pose)));
	glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(to - from), GL_UNSIGNED_INT, At(from * sizeof(uint32_t)),
							static_cast<GLsizei>(count));
}

}  // namespace engine
