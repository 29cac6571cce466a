#include "game/world/occlusion/GroundFloor.h"

#include <functional>
#include <optional>

#include "engine/base/Maths.h"
#include "engine/model/Mesh.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(GroundFloor);

namespace {

using engine::Vertex;
using Triangle = std::array<Vertex, 3>;

constexpr float Top = 0.75f;  // metres; whoever stands behind such a wall is seen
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
std::vector<Vertex> Lower(const Triangle& triangle) {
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

// Seen from above.
float WidthOf(const Triangle& triangle) {
	engine::Bounds box;
	for (const Vertex& corner : triangle) box.Add(corner.position * glm::vec3(1, 0, 1));
	return glm::length(box.Size());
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

// Where a wall is cut open.
struct Edge {
	glm::vec3 a, b;
	glm::vec3 outwards;
	float width;  // of the part, seen from above
};

// How far behind this place another wall goes on; nothing when there is none, as behind a window or a frame there is.
std::optional<float> DepthTo(const std::vector<Edge>& walls, const glm::vec3& place, const glm::vec3& outwards) {
	constexpr float farthest = 0.3f, slack = 0.01f;  // metres
	for (const Edge& wall : walls) {
		const float depth = glm::dot(place - wall.a, outwards);
		if (depth < slack || depth > farthest || glm::dot(wall.outwards, outwards) < 0.99f) continue;
		const glm::vec3 way = wall.b - wall.a;
		const float at = glm::dot(place - wall.a, way) / glm::dot(way, way);
		if (at > -slack && at < 1 + slack) return depth;
	}
	return {};
}

// Its top, its other side, and the floor from there to the middle of the house.
void Close(engine::Mesh& mesh, const Edge& edge, const std::vector<Edge>& walls, const glm::vec3& middle) {
	const auto& [a, b, outwards, width] = edge;
	const auto before = DepthTo(walls, a, outwards);
	const bool isOnWall = before && DepthTo(walls, b, outwards);
	constexpr float flat = 0.08f;  // metres
	if (isOnWall && *before < flat) return;
	const glm::vec3 in = -outwards * std::min(isOnWall ? *before : Thickness, width);
	AddFace(mesh, {a, b, b + in, a + in}, engine::Up, engine::Colour::From("paper"));
	if (isOnWall || width < 2 * Thickness) return;  // a frame or a post
	const glm::vec3 down(0, middle.y - Top, 0);
	AddFace(mesh, {a + in, b + in, b + in + down, a + in + down}, -outwards, engine::Colour::From("cream"));
	AddFace(mesh, {a + in + down, b + in + down, middle}, engine::Up, engine::Colour::From("plank"));
}

// Nobody looks at these from below.
void ForEachSeen(const engine::Mesh& mesh, const std::function<void(const Triangle&, std::size_t detail)>& use) {
	const auto& all = mesh.Vertices();
	for (const auto& section : mesh.Sections()) {
		for (std::size_t detail = 0; detail < section.size(); ++detail) {
			const auto& list = section[detail];
			for (std::size_t i = 0; i + 2 < list.size(); i += 3) {
				if (all[list[i]].Normal().y > -0.9f) use({all[list[i]], all[list[i + 1]], all[list[i + 2]]}, detail);
			}
		}
	}
}

void AddWhole(engine::Mesh& mesh, const Triangle& triangle) {
	mesh.AddTriangle(mesh.Add(triangle[0]), mesh.Add(triangle[1]), mesh.Add(triangle[2]));
}

// What stands here, away from the walls, isn't cut: the cars at the dealer's.
engine::Bounds ShowRoom(const engine::Mesh& house) {
	constexpr float fromWalls = 2, high = 2.2f;  // metres
	engine::Bounds room = house.Box();
	room.low += glm::vec3(fromWalls, 0, fromWalls);
	room.high = glm::vec3(room.high.x - fromWalls, high, room.high.z - fromWalls);
	return room;
}

bool IsWithin(const engine::Bounds& box, const Triangle& triangle) {
	return std::ranges::all_of(triangle, [&](const Vertex& corner) {
		return corner.position == glm::clamp(corner.position, box.low, box.high);
	});
}

// Gives where it is cut open, if it stands upright.
void AddLower(engine::Mesh& mesh, const Triangle& triangle, std::vector<Edge>& edges) {
	const auto corners = Lower(triangle);
	if (corners.size() < 3) return;
	std::vector<uint32_t> places;
	for (const Vertex& corner : corners) places.push_back(mesh.Add(corner));
	for (std::size_t i = 2; i < places.size(); ++i) mesh.AddTriangle(places[0], places[i - 1], places[i]);
	const glm::vec3 normal = glm::normalize(triangle[0].Normal());
	if (std::abs(normal.y) > 0.1f) return;
	for (std::size_t i = 0; i < corners.size(); ++i) {
		const glm::vec3 a = corners[i].position, b = corners[(i + 1) % corners.size()].position;
		if (a.y == Top && b.y == Top) edges.push_back({a, b, normal, WidthOf(triangle)});
	}
}

}  // namespace

std::shared_ptr<const engine::Mesh> GroundFloor::Of(const engine::Mesh& house, const engine::Mesh& rooms) {
	auto mesh = std::make_shared<engine::Mesh>();
	glm::vec3 middle = house.Box().Centre();
	middle.y = FloorOf(house);
	const engine::Bounds show = ShowRoom(house);
	std::vector<Edge> walls;
	ForEachSeen(house, [&](const Triangle& triangle, std::size_t detail) {
		mesh->SetSection(0, detail);
		if (IsWithin(show, triangle)) return AddWhole(*mesh, triangle);
		// Cut off, the post of a porch would be an open tube.
		const bool isTall = std::ranges::any_of(triangle, [](const Vertex& v) { return v.position.y > Top; });
		if (detail == 0 || !isTall) AddLower(*mesh, triangle, walls);
	});
	mesh->SetSection(0);
	for (const Edge& wall : walls) Close(*mesh, wall, walls, middle);
	ForEachSeen(rooms, [&](Triangle triangle, std::size_t detail) {
		mesh->SetSection(0, detail);
		for (Vertex& corner : triangle) corner.position.y += middle.y;
		AddWhole(*mesh, triangle);
	});
	mesh->JoinCorners();
	return mesh;
}

}  // namespace game
