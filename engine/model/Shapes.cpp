/*
 * Builds the basic shapes as triangle meshes. Round shapes first become a list of rings from
 * below, which Turned joins into a skin; the box, the pane and the cut outline place their corners
 * directly. Where two surfaces meet at a sharp edge, each has corners of its own there, because a
 * corner carries one normal for the light. AddFace drops triangles without area, so the builders
 * need no special case for poles, cones or bevels that use up a face. Faceted works afterwards on
 * a finished mesh.
 */
#include "engine/model/Shapes.h"

#include <glm/gtc/constants.hpp>

namespace engine::shapes {
namespace {

uint32_t AddCorner(Mesh& mesh, const glm::vec3& position, const glm::vec3& normal, glm::vec2 picture = {}) {
	Vertex vertex;
	vertex.position = position;
	vertex.SetNormal(Normalised(normal));
	vertex.SetPicturePlace(picture);
	return mesh.Add(vertex);
}

// Adds what has an area.
void AddFace(Mesh& mesh, uint32_t a, uint32_t b, uint32_t c) {
	// The length of the cross product is twice the area. The cosine at a pole isn't quite zero, so
	// corners there lie a hair apart, and a test for exactly zero would keep the slivers between
	// them.
	const auto at = [&](uint32_t i) { return mesh.Vertices()[i].position; };
	if (glm::length(glm::cross(at(b) - at(a), at(c) - at(a))) > 1e-8f) mesh.AddTriangle(a, b, c);
}

// One level of the outline that is turned. It becomes as many corners as there are sides, even at
// radius 0.
struct Ring {
	float radius;
	float height;
	glm::vec2 slope;  // outwards and upwards: the normal in the plane of the outline
};

// Rings round the upright axis, each joined to the next; those with the same place leave a sharp edge.
Mesh Turned(const std::vector<Ring>& rings, int sides) {
	Mesh mesh;
	std::vector<uint32_t> starts;
	for (const Ring& ring : rings) {
		starts.push_back(static_cast<uint32_t>(mesh.Vertices().size()));
		for (int side = 0; side < sides; ++side) {
			// The half step turns flat sides to the axes: with 4 sides the corners stand at 45,
			// 135, 225 and 315 degrees.
			const float angle = glm::two_pi<float>() * (static_cast<float>(side) + 0.5f) / static_cast<float>(sides);
			const glm::vec3 out(std::sin(angle), 0, std::cos(angle));
			AddCorner(mesh, out * ring.radius + Up * ring.height, out * ring.slope.x + Up * ring.slope.y);
		}
	}
	for (std::size_t i = 0; i + 1 < rings.size(); ++i) {
		// Exact comparison serves here, since a ring doubled for a sharp edge carries the same
		// numbers as its twin.
		if (rings[i].radius == rings[i + 1].radius && rings[i].height == rings[i + 1].height) continue;
		for (uint32_t side = 0; side < static_cast<uint32_t>(sides); ++side) {
			// The last side closes the ring: of 12 sides, 11 joins on to 0.
			const uint32_t next = (side + 1) % static_cast<uint32_t>(sides);
			AddFace(mesh, starts[i] + side, starts[i] + next, starts[i + 1] + next);
			AddFace(mesh, starts[i] + side, starts[i + 1] + next, starts[i + 1] + side);
		}
	}
	return mesh;
}

// Cuts an outline into triangles, ear by ear.
std::vector<std::array<uint32_t, 3>> Triangles(const std::vector<glm::vec2>& outline) {
	// Twice the signed area, positive where a, b, c run counter-clockwise. The outline must run
	// that way, which Cut sees to beforehand.
	const auto turn = [&](uint32_t a, uint32_t b, uint32_t c) {
		const glm::vec2 u = outline[b] - outline[a], v = outline[c] - outline[a];
		return u.x * v.y - u.y * v.x;
	};
	std::vector<uint32_t> left(outline.size());
	for (uint32_t i = 0; i < left.size(); ++i) left[i] = i;
	std::vector<std::array<uint32_t, 3>> triangles;
	while (left.size() > 2) {
		const std::size_t count = left.size();
		for (std::size_t i = 0; i < count; ++i) {
			const uint32_t a = left[(i + count - 1) % count], b = left[i], c = left[(i + 1) % count];
			// An ear may be cut off when no other remaining point lies within it or on its rim.
			const bool free = std::ranges::none_of(left, [&](uint32_t p) {
				return p != a && p != b && p != c && turn(a, b, p) >= 0 && turn(b, c, p) >= 0 && turn(c, a, p) >= 0;
			});
			// A corner that bends inwards is no ear. A straight one (0) is, and AddFace later
			// drops its flat triangle.
			if (turn(a, b, c) < 0 || !free) continue;
			// For a square 0, 1, 2, 3 the first ear is (3, 0, 1); that leaves 1, 2, 3 and then (3,
			// 1, 2).
			triangles.push_back({a, b, c});
			left.erase(left.begin() + static_cast<std::ptrdiff_t>(i));
			break;
		}
		// A whole round without an ear would repeat for ever.
		if (left.size() == count) throw std::runtime_error("the outline crosses itself");
	}
	return triangles;
}

}  // namespace

// A bevelled box needs no more corners than a sharp one: the light runs smoothly from face to face.
Mesh Box(const glm::vec3& size, float bevel) {
	const glm::vec3 half = size * 0.5f;
	// At most half the shortest side: a box of 1 by 2 by 2 with a bevel of 0.8 gets 0.5.
	const float cut = std::min({bevel, half.x, half.y, half.z});
	Mesh mesh;
	std::array<std::array<uint32_t, 3>, 8> corners;  // by place and axis of the face
	// The bits of the number choose the side, 1 for x, 2 for y and 4 for z, so 5 is high x, low y,
	// high z.
	for (uint32_t corner = 0; corner < 8; ++corner) {
		const glm::vec3 side(corner & 1 ? 1 : -1, corner & 2 ? 1 : -1, corner & 4 ? 1 : -1);
		for (int axis = 0; axis < 3; ++axis) {
			// Along the face's own axis the corner stands right out, along the others it is drawn
			// in by the bevel. With size 2 and bevel 0.25, place 7 has (1, 0.75, 0.75) on its x
			// face, before the box is raised onto its foot.
			glm::vec3 position = side * (half - cut);
			position[axis] = side[axis] * half[axis];
			glm::vec3 normal(0);
			normal[axis] = side[axis];
			const int across = axis == 0 ? 2 : 0, up = axis == 1 ? 2 : 1;
			// From 0 to 1 across the face and from its top down. The sign depends on the side,
			// since left and right change places between opposite faces.
			const glm::vec2 picture(side[across] * (axis == 2 ? -side.z : side[axis]) * 0.5f + 0.5f,
									0.5f - side[up] * 0.5f);
			corners[corner][static_cast<std::size_t>(axis)] = AddCorner(mesh, position + Up * half.y, normal, picture);
		}
	}
	for (std::size_t axis = 0; axis < 3; ++axis) {
		// The bits of this axis and of the two others; setting one in a place's number leads to
		// the neighbour in that direction.
		const std::size_t own = std::size_t{1} << axis, u = std::size_t{1} << (axis + 1) % 3,
						  v = std::size_t{1} << (axis + 2) % 3;
		for (const std::size_t base : {std::size_t{0}, own}) {
			const std::array<uint32_t, 4> face{corners[base][axis], corners[base | u][axis],
											   corners[base | u | v][axis], corners[base | v][axis]};
			AddFace(mesh, face[0], face[1], face[2]);
			AddFace(mesh, face[0], face[2], face[3]);
		}
		if (cut <= 0) continue;
		// The four edges along this axis, between the faces of the two others.
		const std::size_t first = (axis + 1) % 3, second = (axis + 2) % 3;
		for (const std::size_t base : {std::size_t{0}, u, v, u | v}) {
			const auto &from = corners[base], &to = corners[base | own];
			AddFace(mesh, from[first], from[second], to[second]);
			AddFace(mesh, from[first], to[second], to[first]);
		}
	}
	if (cut > 0) {
		// The strips along the edges leave a three-cornered gap at each of the eight places.
		for (const auto& corner : corners) AddFace(mesh, corner[0], corner[1], corner[2]);
	}
	return mesh;
}

Mesh Pane(const glm::vec2& size) {
	const float half = size.x / 2;
	Mesh mesh;
	// Seen from the front its right side is that of smaller x.
	mesh.AddQuad({{{half, 0, 0}, {-half, 0, 0}, {-half, size.y, 0}, {half, size.y, 0}}}, Forward, Colour::White());
	return mesh;
}

// The detail must be at least 1, as the angle is divided by it. 8 gives 9 rings of 12 sides; 2
// would give only 3 sides, so 4 is the least.
Mesh Sphere(const glm::vec3& size, int detail) {
	std::vector<Ring> rings;
	for (int i = 0; i <= detail; ++i) {
		const float angle = glm::pi<float>() * (static_cast<float>(i) / static_cast<float>(detail) - 0.5f);
		const glm::vec2 out(std::cos(angle), std::sin(angle));
		rings.push_back({out.x * 0.5f, out.y * 0.5f, out});
	}
	const Mesh unit = Turned(rings, std::max(detail * 3 / 2, 4));
	Mesh mesh;
	// Made with diameter 1 and stretched afterwards, so the area test in AddFace drops the same
	// triangles at any size.
	mesh.Add(unit, glm::scale(glm::mat4(1), size));
	return mesh;
}

Mesh Cylinder(const RoundShape& shape) {
	const float top = shape.top.value_or(shape.radius);
	// At right angles to the wall: a cone of radius 0.5 and height 1 gives about (0.89, 0.45), a
	// straight cylinder (1, 0).
	const glm::vec2 slope = glm::normalize(glm::vec2(shape.height, shape.radius - top));
	// Both rims are doubled, once for the disc and once for the wall. With a top of 0 the last
	// three rings fall together and no upper disc is made.
	return Turned({{0, 0, {0, -1}},
				   {shape.radius, 0, {0, -1}},
				   {shape.radius, 0, slope},
				   {top, shape.height, slope},
				   {top, shape.height, {0, 1}},
				   {0, shape.height, {0, 1}}},
				  shape.sides);
}

Mesh Capsule(const RoundShape& shape, int detail) {
	const float top = shape.top.value_or(shape.radius);
	// Rings from rim to pole of each cap: detail 8 gives 4 steps, thus 5 rings an end.
	const int half = std::max(detail / 2, 1);
	std::vector<Ring> rings;
	for (int end = 0; end < 2; ++end) {
		const float radius = end ? top : shape.radius;
		// The height counts both caps: 2 with a radius of 0.5 puts their centres at 0.5 and 1.5.
		// The straight part needs no rings of its own, as Turned joins the rims of the caps.
		const float middle = end ? shape.height - top : shape.radius;
		for (int i = 0; i <= half; ++i) {
			const float part = static_cast<float>(i) / static_cast<float>(half);
			const float angle = glm::half_pi<float>() * (end ? part : part - 1);
			const glm::vec2 out(std::cos(angle), std::sin(angle));
			rings.push_back({out.x * radius, middle + out.y * radius, out});
		}
	}
	return Turned(rings, shape.sides);
}

Mesh Lathe(const TurnedShape& shape) {
	const auto& points = shape.points;
	// The way turned by a quarter, which points outwards when the points come from below: straight
	// up (0, 1) gives (1, 0).
	const auto slope = [&](std::size_t from) {
		const glm::vec2 way = points[from + 1] - points[from];
		return glm::length(way) > 1e-6f ? glm::normalize(glm::vec2(way.y, -way.x)) : glm::vec2(0);
	};
	std::vector<Ring> rings;
	for (std::size_t i = 0; i < points.size(); ++i) {
		// Next to its double a point belongs to one side only.
		const bool before = i > 0 && points[i - 1] != points[i];
		const bool after = i + 1 < points.size() && points[i + 1] != points[i];
		// A single point gets the mean of both neighbouring slopes and looks round. Where they
		// cancel out, or there are none, the normal points straight outwards.
		const glm::vec2 sum = (before ? slope(i - 1) : glm::vec2(0)) + (after ? slope(i) : glm::vec2(0));
		rings.push_back({points[i].x, points[i].y, glm::length(sum) > 1e-6f ? glm::normalize(sum) : glm::vec2(1, 0)});
	}
	return Turned(rings, shape.sides);
}

Mesh Cut(const CutShape& shape) {
	std::vector<glm::vec2> outline = shape.points;
	float area = 0;
	for (std::size_t i = 0; i < outline.size(); ++i) {
		const glm::vec2 a = outline[i], b = outline[(i + 1) % outline.size()];
		area += a.x * b.y - a.y * b.x;
	}
	// The sum is twice the signed area, negative for a clockwise outline. Triangles and edgeNormal
	// both rely on the other direction.
	if (area < 0) std::ranges::reverse(outline);

	const std::size_t count = outline.size();
	const auto edgeNormal = [&](std::size_t i) {
		const glm::vec2 way = outline[(i + 1) % count] - outline[i % count];
		return glm::normalize(glm::vec2(way.y, -way.x));
	};
	const float half = shape.depth / 2;
	const float cut = std::min(shape.bevel, half);
	// The faces shrink by the bevel.
	std::vector<glm::vec2> inner = outline;
	for (std::size_t i = 0; i < count && cut > 0; ++i) {
		const glm::vec2 a = edgeNormal(i + count - 1), b = edgeNormal(i);
		// Moves the point so that both its edges shift inwards by the bevel: at a right angle by
		// cut along each. The 0.2 keeps sharp spikes from running far off, to about 3.2 times the
		// bevel.
		inner[i] -= (a + b) * cut / std::max(1 + glm::dot(a, b), 0.2f);
	}

	Mesh mesh;
	std::array<std::vector<uint32_t>, 2> faces;
	// Worked out on the full outline; the indices fit the shrunken faces as well, whose points
	// keep their order.
	const auto triangles = Triangles(outline);
	for (std::size_t end = 0; end < 2; ++end) {
		const float z = end ? half : -half;
		for (const glm::vec2& p : inner) faces[end].push_back(AddCorner(mesh, {p.x, p.y, z}, {0, 0, z}));
		for (const auto& [a, b, c] : triangles) AddFace(mesh, faces[end][a], faces[end][b], faces[end][c]);
	}
	for (std::size_t i = 0; i < count; ++i) {
		const std::size_t next = (i + 1) % count;
		const glm::vec3 normal(edgeNormal(i), 0);
		const glm::vec2 a = outline[i], b = outline[next];
		// Each side has four corners of its own, so the light breaks between neighbouring sides. A
		// bevel of half the depth leaves the side no width, and AddFace drops it.
		const std::array<uint32_t, 4> side{
			AddCorner(mesh, {a.x, a.y, cut - half}, normal), AddCorner(mesh, {b.x, b.y, cut - half}, normal),
			AddCorner(mesh, {b.x, b.y, half - cut}, normal), AddCorner(mesh, {a.x, a.y, half - cut}, normal)};
		AddFace(mesh, side[0], side[1], side[2]);
		AddFace(mesh, side[0], side[2], side[3]);
		if (cut <= 0) continue;
		// The bevel takes its corners from the side and the face, so the light runs over from one
		// to the other.
		AddFace(mesh, side[0], side[1], faces[0][next]);
		AddFace(mesh, side[0], faces[0][next], faces[0][i]);
		AddFace(mesh, side[3], side[2], faces[1][next]);
		AddFace(mesh, side[3], faces[1][next], faces[1][i]);
	}
	return mesh;
}

Mesh Faceted(const Mesh& mesh) {
	Mesh faceted;
	const auto corners = mesh.Triangles();
	for (std::size_t i = 0; i < corners.size(); i += 3) {
		std::array<Vertex, 3> face;
		for (std::size_t c = 0; c < 3; ++c) face[c] = mesh.Vertices()[corners[i + c]];
		// The order of the two edges decides which way the normal points; swapped, the light would
		// fall on the wrong side.
		const glm::vec3 normal =
			Normalised(glm::cross(face[2].position - face[0].position, face[1].position - face[0].position));
		std::array<uint32_t, 3> places{};
		for (std::size_t c = 0; c < 3; ++c) {
			face[c].SetNormal(normal);
			// Corners aren't shared here, since each triangle needs its own normal: 12 triangles
			// give 36 corners.
			places[c] = faceted.Add(face[c]);
		}
		faceted.AddTriangle(places[0], places[1], places[2]);
	}
	return faceted;
}

}  // namespace engine::shapes
