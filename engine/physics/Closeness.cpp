/*
 * Tells how near or deep shapes are to one another, and which bodies may lie in a box. Measure()
 * yields distance, point and normal, while Overlap() answers yes or no and so can take a short cut
 * for balls and capsules. Both test a convex partner directly and take a mesh apart into the
 * triangles near the asking shape, each of which goes through the same convex test. BodiesIn()
 * supplies candidates for such tests, and ClosestOnTriangle() is plain geometry without Bullet.
 */
#include "engine/physics/Closeness.h"

#include <BulletCollision/CollisionShapes/btCapsuleShape.h>
#include <BulletCollision/CollisionShapes/btTriangleShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpaPenetrationDepthSolver.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkPairDetector.h>
#include <BulletCollision/NarrowPhaseCollision/btPointCollector.h>

namespace engine {
namespace {

std::optional<Closeness> MeasureConvex(const btConvexShape& own, const btTransform& place, const btConvexShape& other,
									   const btTransform& otherPlace, float reach) {
	btVoronoiSimplexSolver simplex;
	btGjkEpaPenetrationDepthSolver depth;
	btGjkPairDetector detector(&own, &other, &simplex, &depth);
	btGjkPairDetector::ClosestPointInput input;
	input.m_transformA = place;
	input.m_transformB = otherPlace;
	// The detector compares the shapes' cores, so both margins widen its limit: 0.3 and 0.04 with
	// a reach of 0.1 make 0.44. The distance with margins is checked afterwards.
	const float farthest = own.getMargin() + other.getMargin() + reach;
	input.m_maximumDistanceSquared = farthest * farthest;
	btPointCollector result;
	detector.getClosestPoints(input, result, nullptr);
	if (!result.m_hasResult || result.m_distance > reach) return std::nullopt;
	// Point and normal are those on the other shape; the normal leads towards `own`, and the
	// distance is negative when they overlap.
	return Closeness{result.m_distance, FromBullet(result.m_pointInWorld), FromBullet(result.m_normalOnBInWorld)};
}

// The nearest point of what lies in the middle of a ball or a capsule; nothing for other shapes.
std::optional<btVector3> NearestOfCore(const btConvexShape& shape, const btTransform& place, const btVector3& to) {
	if (shape.getShapeType() == SPHERE_SHAPE_PROXYTYPE) return place.getOrigin();
	if (shape.getShapeType() != CAPSULE_SHAPE_PROXYTYPE) return std::nullopt;
	const auto& capsule = static_cast<const btCapsuleShape&>(shape);
	const btVector3 along = place.getBasis().getColumn(capsule.getUpAxis());
	const btScalar half = capsule.getHalfHeight();
	// The foot of `to` on the capsule's middle line, held between the centres of its round ends.
	return place.getOrigin() + along * std::clamp(along.dot(to - place.getOrigin()), -half, half);
}

bool OverlapConvex(const btConvexShape& own, const btTransform& place, const btConvexShape& other,
				   const btTransform& otherPlace) {
	// People notice people all the time, by balls around them.
	if (other.getShapeType() == SPHERE_SHAPE_PROXYTYPE) {
		if (const auto nearest = NearestOfCore(own, place, otherPlace.getOrigin())) {
			// Bullet keeps the radius of a ball or capsule as its margin: a capsule of 0.3 and a
			// ball of 2 touch within 2.3. Comparing squares spares the root.
			const btScalar reach = own.getMargin() + other.getMargin();
			return nearest->distance2(otherPlace.getOrigin()) <= reach * reach;
		}
	}
	// Swapped, the ball comes second and the short cut above applies, so this calls itself just
	// once.
	if (own.getShapeType() == SPHERE_SHAPE_PROXYTYPE && other.getShapeType() == CAPSULE_SHAPE_PROXYTYPE)
		return OverlapConvex(other, otherPlace, own, place);
	// Where the search starts. It needs a direction, so shapes with the same origin get the x
	// axis.
	const btVector3 guess = otherPlace.getOrigin() - place.getOrigin();
	btGjkEpaSolver2::sResults between;  // of the cores: margins count extra
	// There is no distance to be had when the cores themselves intersect, so a failure counts as
	// overlap.
	return !btGjkEpaSolver2::Distance(&own, place, &other, otherPlace, guess.fuzzyZero() ? btVector3(1, 0, 0) : guess,
									  between) ||
		   between.distance <= own.getMargin() + other.getMargin();
}

// Hands each triangle that Bullet reports to a visitor. The shape lives on the stack, so the
// visitor must not keep a reference to it.
template <class Visit>
struct Triangles final : btTriangleCallback {
	Visit visit;
	explicit Triangles(Visit visit) : visit(std::move(visit)) {}
	void processTriangle(btVector3* corners, int, int) override {
		btTriangleShape triangle(corners[0], corners[1], corners[2]);
		// Bullet's default margin would make the mesh thicker than it is.
		triangle.setMargin(0);
		visit(triangle);
	}
};

// The triangles of a mesh that may lie within reach.
template <class Visit>
void ForTriangles(const btConvexShape& own, const btTransform& place, const PhysicsBody::Part& mesh,
				  const btTransform& meshPlace, float reach, Visit visit) {
	btVector3 low, high;
	// Mesh triangles are looked up in the mesh's own space, so the box is taken there as well.
	own.getAabb(meshPlace.inverseTimes(place), low, high);
	const btVector3 more(reach, reach, reach);
	Triangles triangles(std::move(visit));
	// The cast holds only if a shape that isn't convex is a concave one; callers check isConvex()
	// first.
	static_cast<const btConcaveShape&>(*mesh.shape).processAllTriangles(&triangles, low - more, high + more);
}

}  // namespace

std::optional<Closeness> Measure(const btConvexShape& own, const btTransform& place, const PhysicsBody::Part& other,
								 const btTransform& otherPlace, float reach) {
	if (other.shape->isConvex()) {
		return MeasureConvex(own, place, static_cast<const btConvexShape&>(*other.shape), otherPlace, reach);
	}
	std::optional<Closeness> nearest;
	ForTriangles(own, place, other, otherPlace, reach, [&](const btTriangleShape& triangle) {
		const auto found = MeasureConvex(own, place, triangle, otherPlace, reach);
		// The smallest distance wins, and so the deepest: -0.05 goes before 0.02. Where no
		// triangle is within reach, the result stays empty.
		if (found && (!nearest || found->distance < nearest->distance)) nearest = found;
	});
	return nearest;
}

bool Overlap(const btConvexShape& own, const btTransform& place, const PhysicsBody::Part& other,
			 const btTransform& otherPlace) {
	if (other.shape->isConvex()) {
		return OverlapConvex(own, place, static_cast<const btConvexShape&>(*other.shape), otherPlace);
	}
	bool overlap = false;
	ForTriangles(own, place, other, otherPlace, 0, [&](const btTriangleShape& triangle) {
		// After the first overlap, the costly test is skipped for the remaining triangles, though
		// they are still visited.
		overlap = overlap || OverlapConvex(own, place, triangle, otherPlace);
	});
	return overlap;
}

bool Overlap(const PhysicsBody::Part& own, const btTransform& place, const PhysicsBody::Part& other,
			 const btTransform& otherPlace) {
	if (own.shape->isConvex()) return Overlap(static_cast<const btConvexShape&>(*own.shape), place, other, otherPlace);
	// Two meshes are not tested against each other: the answer is no.
	if (!other.shape->isConvex()) return false;
	// Overlap is the same from either side, so the convex one may ask.
	return Overlap(static_cast<const btConvexShape&>(*other.shape), otherPlace, own, place);
}

// Compares bounding boxes alone: a body in the list may still be clear of the box, and callers
// test its parts themselves.
std::vector<const PhysicsBody*> BodiesIn(btBroadphaseInterface& broadphase, const glm::vec3& low,
										 const glm::vec3& high) {
	struct Found final : btBroadphaseAabbCallback {
		std::vector<const PhysicsBody*> bodies;
		bool process(const btBroadphaseProxy* proxy) override {
			bodies.push_back(&PhysicsBody::Of(*static_cast<btCollisionObject*>(proxy->m_clientObject)));
			// Asks for the next one; false could end the search early.
			return true;
		}
	} found;
	broadphase.aabbTest(ToBullet(low), ToBullet(high), found);
	// A member isn't moved out by itself on return, hence the explicit move.
	return std::move(found.bodies);
}

// Drops the point onto the triangle's plane and, if it lands outside, takes the nearest point of
// the three edges.
glm::vec3 ClosestOnTriangle(const glm::vec3& point, const glm::vec3& a, const glm::vec3& b, const glm::vec3& c) {
	const glm::vec3 ab = b - a, ac = c - a;
	const auto onEdge = [&](const glm::vec3& from, const glm::vec3& along) {
		const float length = glm::dot(along, along);
		// An edge without length gives its starting point instead of a division by zero.
		return from + along * (length > 0 ? glm::clamp(glm::dot(point - from, along) / length, 0.f, 1.f) : 0.f);
	};
	const glm::vec3 normal = glm::cross(ab, ac);
	const float area = glm::dot(normal, normal);
	// Zero when the corners lie on one line; then the edges alone decide.
	if (area > 0) {
		const glm::vec3 out = point - a;
		const float towardsC = glm::dot(glm::cross(ab, out), normal) / area;
		const float towardsB = glm::dot(glm::cross(out, ac), normal) / area;
		// The shares of both sides place the foot inside. With corners (0,0,0), (1,0,0), (0,1,0)
		// and the point (0.25, 0.25, 3), both are 0.25 and the result is (0.25, 0.25, 0).
		if (towardsB >= 0 && towardsC >= 0 && towardsB + towardsC <= 1) return a + ab * towardsB + ac * towardsC;
	}
	glm::vec3 closest = onEdge(a, ab);
	for (const glm::vec3& other : {onEdge(a, ac), onEdge(b, c - b)}) {
		if (glm::dot(other - point, other - point) < glm::dot(closest - point, closest - point)) closest = other;
	}
	return closest;
}

}  // namespace engine
