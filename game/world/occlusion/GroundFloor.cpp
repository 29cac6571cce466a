#include "game/world/occlusion/GroundFloor.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/base/Maths.h"
#include "engine/model/Mesh.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(GroundFloor);

namespace {

using engine::Vertex;

constexpr float Top = 1.2f;  // metres; whoever stands behind such a wall is seen
constexpr float Thickness = 0.28f;

// Where this edge is cut.
Vertex Cut(const Vertex& a, const Vertex& b) {
	const float part = (Top - a.position.y) / (b.position.y - a.position.y);
	Vertex vertex = a;
	vertex.position = glm::mix(a.position, b.position, part);
	vertex.position.y = Top;
	for (std::size_t i = 0; i < vertex.colour.size(); ++i)
		vertex.colour[i] = static_cast<uint8_t>(glm::mix(float(a.colour[i]), float(b.colour[i]), part));
	return vertex;
}

// What lies below the top, going round.
std::vector<Vertex> Lower(const std::array<Vertex, 3>& triangle) {
	std::vector<Vertex> corners;
	for (std::size_t i = 0; i < 3; ++i) {
		const Vertex &a = triangle[i], &b = triangle[(i + 1) % 3];
		if (a.position.y <= Top) corners.push_back(a);
		if ((a.position.y < Top && b.position.y > Top) || (a.position.y > Top && b.position.y < Top))
			corners.push_back(Cut(a, b));
	}
	return corners;
}

void AddFace(engine::Mesh& mesh, std::initializer_list<glm::vec3> corners, const glm::vec3& normal,
			 const engine::Colour& colour) {
	Vertex vertex;
	vertex.SetNormal(normal);
	vertex.SetColour(colour);
	vertex.tinted = 0;
	std::vector<uint32_t> places;
	for (const glm::vec3& corner : corners) {
		vertex.position = corner;
		places.push_back(mesh.Add(vertex));
	}
	for (std::size_t i = 2; i < places.size(); ++i) mesh.AddTriangle(places[0], places[i - 1], places[i]);
}

// Above what the house stands on.
float FloorOf(const engine::Mesh& house) {
	constexpr float highest = 1;  // metre
	float floor = 0.1f;
	for (const auto& section : house.Sections()) {
		for (const uint32_t corner : section.front()) {
			const Vertex& vertex = house.Vertices()[corner];
			if (vertex.Normal().y > 0.9f && vertex.position.y < highest) floor = std::max(floor, vertex.position.y);
		}
	}
	return floor + 0.03f;
}

// A wall is cut open along this line: its top, its other side, and the floor from there to the middle of the house.
void Close(engine::Mesh& mesh, const glm::vec3& a, const glm::vec3& b, const glm::vec3& outwards,
		   const glm::vec3& middle) {
	const float length = glm::distance(a, b);
	const glm::vec3 in = -outwards * std::min(Thickness, length);
	AddFace(mesh, {a, b, b + in, a + in}, engine::Up, engine::Colour::From("paper"));
	if (length < 2 * Thickness) return;  // a post
	const glm::vec3 down(0, middle.y - Top, 0);
	AddFace(mesh, {a + in, b + in, b + in + down, a + in + down}, -outwards, engine::Colour::From("cream"));
	AddFace(mesh, {a + in + down, b + in + down, middle}, engine::Up, engine::Colour::From("plank"));
}

}  // namespace

std::shared_ptr<const engine::Mesh> GroundFloor::Of(const engine::Mesh& house, const engine::Mesh& rooms) {
	auto mesh = std::make_shared<engine::Mesh>();
	glm::vec3 middle = house.Box().Centre();
	middle.y = FloorOf(house);
	for (const auto& section : house.Sections()) {
		for (std::size_t detail = 0; detail < section.size(); ++detail) {
			const auto& list = section[detail];
			for (std::size_t i = 0; i + 2 < list.size(); i += 3) {
				const auto& all = house.Vertices();
				const auto corners = Lower({all[list[i]], all[list[i + 1]], all[list[i + 2]]});
				if (corners.size() < 3) continue;
				mesh->SetSection(0, detail);
				std::vector<uint32_t> places;
				for (const Vertex& corner : corners) places.push_back(mesh->Add(corner));
				for (std::size_t c = 2; c < places.size(); ++c) mesh->AddTriangle(places[0], places[c - 1], places[c]);
				if (detail > 0) continue;
				for (std::size_t c = 0; c < corners.size(); ++c) {
					const Vertex &a = corners[c], &b = corners[(c + 1) % corners.size()];
					const glm::vec3 normal = a.Normal();
					if (a.position.y == Top && b.position.y == Top && std::abs(normal.y) < 0.1f)
						Close(*mesh, a.position, b.position, glm::normalize(normal), middle);
				}
			}
		}
	}
	constexpr float apart = 8;  // metres
	const int count = std::max(static_cast<int>(house.Box().Size().x / apart), 1);
	for (int i = 0; i < count; ++i) {
		const glm::vec3 aside((static_cast<float>(i) - static_cast<float>(count - 1) / 2) * apart, 0, 0);
		mesh->Add(rooms, glm::translate(glm::mat4(1), middle + aside));
	}
	return mesh;
}

}  // namespace game
