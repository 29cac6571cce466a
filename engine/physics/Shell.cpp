/*
 * Finds the closest point of a shape and, built on that, how far a sphere can travel before it
 * touches. Boxes, spheres and capsules are worked out by formula in their own space, while meshes
 * are turned into world-space triangles once, in the constructor, and searched for each point.
 * RayIntoBox stands apart and needs no Shell.
 */
#include "engine/physics/Shell.h"

namespace engine {

Shell::Shell(const PhysicsBody::Part& part, const btTransform& place, const glm::vec3& low, const glm::vec3& high)
	: shape_(*part.shape), place_(place) {
	switch (shape_.getShapeType()) {
		case BOX_SHAPE_PROXYTYPE:
		case SPHERE_SHAPE_PROXYTYPE:
		case CAPSULE_SHAPE_PROXYTYPE: return;
		case CONVEX_HULL_SHAPE_PROXYTYPE: exact_ = false; return;
		// What is left must be a btConcaveShape, as the cast at the end relies on it.
		default: break;
	}
	struct Collect final : btTriangleCallback {
		std::vector<glm::vec3>& corners;
		const btTransform& place;
		Collect(std::vector<glm::vec3>& corners, const btTransform& place) : corners(corners), place(place) {}
		void processTriangle(btVector3* triangle, int, int) override {
			for (int i = 0; i < 3; ++i) corners.push_back(FromBullet(place * triangle[i]));
		}
	} collect(corners_, place_);
	// The world box is turned into the mesh's space and boxed again. On a turned mesh that box is
	// larger, which may bring in extra triangles but loses none.
	btVector3 localLow, localHigh;
	btTransformAabb((ToBullet(high) - ToBullet(low)) * 0.5f, 0,
					place_.inverse() * At((ToBullet(high) + ToBullet(low)) * 0.5f), localLow, localHigh);
	static_cast<const btConcaveShape&>(shape_).processAllTriangles(&collect, localLow, localHigh);
}

std::optional<glm::vec3> Shell::Closest(const glm::vec3& point) const {
	if (!shape_.isConcave()) {
		const glm::vec3 local = FromBullet(place_.invXform(ToBullet(point)));
		const glm::vec3 closest = ClosestWithin(local);
		// A point inside is handed back as it came, since going there and back through the
		// transform could shift it by rounding.
		return closest == local ? point : FromBullet(place_ * ToBullet(closest));
	}
	std::optional<glm::vec3> closest;
	float nearest = std::numeric_limits<float>::max();
	for (std::size_t i = 0; i < corners_.size(); i += 3) {
		const glm::vec3 on = ClosestOnTriangle(point, corners_[i], corners_[i + 1], corners_[i + 2]);
		const float distance = glm::dot(on - point, on - point);
		if (distance >= nearest) continue;
		nearest = distance;
		closest = on;
	}
	return closest;
}

glm::vec3 Shell::ClosestWithin(const glm::vec3& point) const {
	if (shape_.getShapeType() == BOX_SHAPE_PROXYTYPE) {
		const glm::vec3 half = FromBullet(static_cast<const btBoxShape&>(shape_).getHalfExtentsWithMargin());
		return glm::clamp(point, -half, half);
	}
	// A sphere is treated as a capsule whose line is one point. For radius 0.5 and half height 1
	// along y, the point (2, 3, 0) has (0, 1, 0) nearest on the line and ends at about (0.35,
	// 1.35, 0).
	glm::vec3 onLine(0);
	float radius = 0;
	if (shape_.getShapeType() == SPHERE_SHAPE_PROXYTYPE) {
		radius = static_cast<const btSphereShape&>(shape_).getRadius();
	} else {
		const auto& capsule = static_cast<const btCapsuleShape&>(shape_);
		const int axis = capsule.getUpAxis();
		radius = capsule.getRadius();
		onLine[axis] = glm::clamp(point[axis], -capsule.getHalfHeight(), capsule.getHalfHeight());
	}
	const glm::vec3 out = point - onLine;
	const float distance = glm::length(out);
	// Returning early for points inside also avoids dividing by a distance of 0.
	return distance <= radius ? point : onLine + out * (radius / distance);
}

// Goes as far as is surely free, again and again, until it touches.
std::optional<float> Shell::Way(const glm::vec3& from, const glm::vec3& direction, float distance, float radius) const {
	// `direction` must have unit length. With radius 1 and a wall 10 m straight ahead, the first
	// round goes 9 m, the second finds no gap left and returns 9.
	constexpr float touching = 5e-5f;  // metres
	constexpr int rounds = 64;
	float way = 0;
	for (int i = 0; i < rounds; ++i) {
		const glm::vec3 at = from + direction * way;
		const auto closest = Closest(at);
		if (!closest) return std::nullopt;
		// Negative when the sphere overlaps from the start, which returns 0.
		const float free = glm::distance(at, *closest) - radius;
		if (free <= touching) return way;
		way += free;
		if (way > distance) return std::nullopt;
	}
	// A sphere that is still closing in after all rounds counts as touching where it got to.
	return way;
}

std::optional<RayEnd> RayIntoBox(const btBoxShape& box, const btTransform& place, const btVector3& from,
								 const btVector3& to) {
	const btVector3 half = box.getHalfExtentsWithMargin();
	const btVector3 start = place.invXform(from);
	const btVector3 way = place.invXform(to) - start;
	// Narrows the way to the stretch inside all three pairs of faces. For half 1 and x from -5 to
	// 5, near is 0.4 and far is 0.6, so it enters at 0.4.
	float enters = 0;
	float leaves = 1;
	int side = -1;
	for (int i = 0; i < 3; ++i) {
		// Parallel to these faces: a start outside them can never get in, one between them sets no
		// limit.
		if (std::abs(way[i]) < 1e-9f) {
			if (std::abs(start[i]) > half[i]) return std::nullopt;
			continue;
		}
		const float near = (-std::copysign(half[i], way[i]) - start[i]) / way[i];
		const float far = (std::copysign(half[i], way[i]) - start[i]) / way[i];
		if (near > enters) {
			enters = near;
			side = i;
		}
		leaves = std::min(leaves, far);
	}
	// `side` stays -1 if the ray starts inside or the box lies behind it; a box beyond the end has
	// enters > 1.
	if (side < 0 || enters > leaves) return std::nullopt;
	btVector3 normal(0, 0, 0);
	normal[side] = -std::copysign(1.f, way[side]);
	return RayEnd{enters, FromBullet(place.getBasis() * normal)};
}

}  // namespace engine
