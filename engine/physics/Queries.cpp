/*
 * Answers ray, sphere and overlap questions in two passes. Bullet's broadphase first names the
 * bodies whose boxes are near, then each of their parts that the layers and triggers let through
 * is tested by itself, and the hits are sorted by distance before the nearest go to the caller's
 * buffer. The public methods call Settle before they look, because the tests read the shapes that
 * it makes. A distance of exactly 0 carries a meaning between the sphere helpers: the part was
 * touched where the sphere began.
 */
#include <BulletCollision/CollisionDispatch/btCollisionObjectWrapper.h>
#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>

#include "engine/base/Maths.h"
#include "engine/physics/Closeness.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorldBullet.h"
#include "engine/physics/Shell.h"

// What PhysicsWorld answers about where things are.
namespace engine {
namespace {

// The filter of one query. Bit n of the mask stands for layer n: with layers = 5 (binary 101) a
// collider on layer 2 gives 5 >> 2 & 1 = 1 and passes, one on layer 1 gives 0 and is left out.
struct Question {
	uint32_t layers;
	Triggers triggers;
	bool Concerns(const Collider& collider) const {
		return (layers >> collider.Owner().Layer() & 1u) && (triggers == Triggers::Seen || !collider.IsTrigger());
	}
};

struct Way {
	btVector3 from;
	btVector3 to;
};

// Normalising lets `distance` alone set the length: direction (0, 0, 5) with distance 10 ends 10
// units from the origin, not 50.
Way WayFrom(const glm::vec3& origin, const glm::vec3& direction, float distance) {
	return {ToBullet(origin), ToBullet(origin + Normalised(direction) * distance)};
}

// Gathers bodies during a broadphase ray test, which reads the inverse direction, signs and length
// set here. The direction has unit length, so m_lambda_max is simply the length of the way.
struct Along final : btBroadphaseRayCallback {
	std::vector<const PhysicsBody*> bodies;
	explicit Along(const Way& way) {
		const btVector3 all = way.to - way.from;
		const float length = all.length();
		// A way without length still needs some direction; with a length of 0 the test stays at
		// the start point.
		const btVector3 direction = length > 0 ? all / length : btVector3(0, 0, 1);
		for (int i = 0; i < 3; ++i) {
			// Avoids a division by zero and keeps the box test finite for a ray that runs square
			// to this axis.
			m_rayDirectionInverse[i] = direction[i] == 0 ? BT_LARGE_FLOAT : 1 / direction[i];
			m_signs[i] = m_rayDirectionInverse[i] < 0;
		}
		m_lambda_max = length;
	}
	bool process(const btBroadphaseProxy* proxy) override {
		bodies.push_back(&PhysicsBody::Of(*static_cast<btCollisionObject*>(proxy->m_clientObject)));
		return true;
	}
};

template <class Ask>
void ForPartsAlong(btBroadphaseInterface& broadphase, const Way& way, float radius, const Question& question, Ask ask) {
	Along along(way);
	// Boxes grow by the radius on each side, so a sphere whose centre passes beside a box is still
	// found.
	const btVector3 size(radius, radius, radius);
	broadphase.rayTest(way.from, way.to, along, -size, size);
	for (const PhysicsBody* body : along.bodies) {
		for (const auto& part : body->Parts()) {
			if (question.Concerns(*part.collider)) ask(part, body->PlaceOf(part));
		}
	}
}

bool Holds(const PhysicsBody::Part& part, const btTransform& place, const btVector3& point) {
	constexpr float tiny = 1e-4f;
	// Only convex shapes have an inside here: a triangle mesh is a bare surface and never holds a
	// point.
	return part.shape->isConvex() && Overlap(btSphereShape(tiny), At(point), part, place);
}

std::vector<Hit> RayHits(btBroadphaseInterface& broadphase, const Way& way, const Question& question) {
	std::vector<Hit> hits;
	if (way.from == way.to) return hits;
	const float distance = way.from.distance(way.to);
	// Bullet's ray callback reports a hit only if it was handed a collision object, so this blank
	// one goes along with each shape; the real shape and place come from the wrapper.
	btCollisionObject asked;
	ForPartsAlong(broadphase, way, 0, question, [&](const PhysicsBody::Part& part, const btTransform& place) {
		if (part.shape->getShapeType() == BOX_SHAPE_PROXYTYPE) {
			// Gives nothing for an origin inside the box, so this branch needs no call to Holds.
			// `part` is a fraction: 0.25 of a way of 8 is a distance of 2.
			const auto end = RayIntoBox(static_cast<const btBoxShape&>(*part.shape), place, way.from, way.to);
			if (end)
				hits.push_back(
					{part.collider, FromBullet(way.from.lerp(way.to, end->part)), end->normal, end->part * distance});
			return;
		}
		btCollisionWorld::ClosestRayResultCallback result(way.from, way.to);
		// Triangles are met from their front only; a ray that comes from behind passes through.
		result.m_flags = btTriangleRaycastCallback::kF_FilterBackfaces;
		const btCollisionObjectWrapper shape(nullptr, part.shape.get(), &asked, place, -1, -1);
		btCollisionWorld::rayTestSingleInternal(At(way.from), At(way.to), &shape, result);
		if (!result.hasHit() || Holds(part, place, way.from)) return;
		hits.push_back({part.collider, FromBullet(result.m_hitPointWorld), FromBullet(result.m_hitNormalWorld),
						result.m_closestHitFraction * distance});
	});
	return hits;
}

std::vector<Hit> SphereHits(btBroadphaseInterface& broadphase, const Way& way, float radius, const Question& question) {
	std::vector<Hit> hits;
	const float distance = way.from.distance(way.to);
	const btSphereShape sphere(radius);
	btCollisionObject asked;
	const glm::vec3 start = FromBullet(way.from);
	const glm::vec3 end = FromBullet(way.to);
	const glm::vec3 direction = Normalised(end - start);
	ForPartsAlong(broadphase, way, radius, question, [&](const PhysicsBody::Part& part, const btTransform& place) {
		// The box spans the whole sweep, so a mesh yields just the triangles around it: from (0,
		// 0, 0) to (0, 0, 10) with radius 1 it is (-1, -1, -1) to (1, 1, 11).
		const Shell shell(part, place, glm::min(start, end) - radius, glm::max(start, end) + radius);
		if (shell.IsExact()) {
			const auto reached = shell.Way(start, direction, distance, radius);
			if (!reached) return;
			const glm::vec3 at = start + direction * *reached;
			const glm::vec3 point = shell.Closest(at).value_or(at);
			hits.push_back({part.collider, point, Normalised(at - point), *reached});
			return;
		}
		// Convex hulls come here. A touch at the start is asked for separately, because it has to
		// be reported with a distance of exactly 0.
		if (Overlap(sphere, At(way.from), part, place)) {
			const glm::vec3 point = part.collider->ClosestPoint(start);
			hits.push_back({part.collider, point, Normalised(start - point), 0});
			return;
		}
		if (way.from == way.to) return;
		btCollisionWorld::ClosestConvexResultCallback result(way.from, way.to);
		const btCollisionObjectWrapper shape(nullptr, part.shape.get(), &asked, place, -1, -1);
		btCollisionWorld::objectQuerySingleInternal(&sphere, At(way.from), At(way.to), &shape, result, 0);
		if (!result.hasHit()) return;
		// Should the sweep end at fraction 0 though the overlap test found nothing, the tiny
		// minimum keeps SphereCast from dropping the hit as a touch at the start.
		hits.push_back({part.collider, FromBullet(result.m_hitPointWorld), FromBullet(result.m_hitNormalWorld),
						std::max(result.m_closestHitFraction * distance, 1e-5f)});
	});
	return hits;
}

void SortByDistance(std::vector<Hit>& hits) {
	std::stable_sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) { return a.distance < b.distance; });
}

// Sorting must come before the cut, or far hits could push out near ones. The result is the number
// written, not the number found: 5 hits and 3 places give 3.
int Fill(std::vector<Hit> hits, std::span<Hit> buffer) {
	SortByDistance(hits);
	const std::size_t count = std::min(hits.size(), buffer.size());
	std::move(hits.begin(), hits.begin() + static_cast<std::ptrdiff_t>(count), buffer.begin());
	return static_cast<int>(count);
}

// An empty `found` asks for a count alone: distances are skipped and the full number of matches is
// returned. Otherwise the matches are ranked by how far each collider's closest point lies from
// the centre of the shape.
int Overlaps(btBroadphaseInterface& broadphase, const btConvexShape& shape, const btTransform& place,
			 const Question& question, std::span<Ref<Collider>> found) {
	btVector3 low, high;
	shape.getAabb(place, low, high);
	std::vector<Hit> hits;
	for (const PhysicsBody* body : BodiesIn(broadphase, FromBullet(low), FromBullet(high))) {
		for (const auto& part : body->Parts()) {
			if (!question.Concerns(*part.collider)) continue;
			const btTransform partPlace = body->PlaceOf(part);
			if (!Overlap(shape, place, part, partPlace)) continue;
			const float distance = found.empty()
									   ? 0
									   : glm::distance(part.collider->ClosestPoint(FromBullet(place.getOrigin())),
													   FromBullet(place.getOrigin()));
			hits.push_back({part.collider, {}, {}, distance});
		}
	}
	if (found.empty()) return static_cast<int>(hits.size());
	SortByDistance(hits);
	const std::size_t count = std::min(hits.size(), found.size());
	for (std::size_t i = 0; i < count; ++i) found[i] = hits[i].collider;
	return static_cast<int>(count);
}

}  // namespace

bool PhysicsWorld::Raycast(const glm::vec3& origin, const glm::vec3& direction, float distance, Hit* hit,
						   uint32_t layers, Triggers triggers) {
	// One place is enough, because Fill sorts before it cuts. On a miss `hit` stays untouched.
	Hit nearest;
	if (RaycastAll(origin, direction, distance, {&nearest, 1}, layers, triggers) == 0) return false;
	if (hit) *hit = nearest;
	return true;
}

int PhysicsWorld::RaycastAll(const glm::vec3& origin, const glm::vec3& direction, float distance, std::span<Hit> hits,
							 uint32_t layers, Triggers triggers) {
	Settle();
	return Fill(RayHits(bullet_->broadphase, WayFrom(origin, direction, distance), {layers, triggers}), hits);
}

bool PhysicsWorld::SphereCast(const glm::vec3& origin, float radius, const glm::vec3& direction, float distance,
							  Hit* hit, uint32_t layers, Triggers triggers) {
	Settle();
	auto hits = SphereHits(bullet_->broadphase, WayFrom(origin, direction, distance), radius, {layers, triggers});
	// Comparing with exactly 0 works because both branches of SphereHits write a plain 0 for a
	// touch at the start and something larger for a later one.
	std::erase_if(hits, [](const Hit& one) { return one.distance == 0; });
	Hit nearest;
	if (Fill(std::move(hits), {&nearest, 1}) == 0) return false;
	if (hit) *hit = nearest;
	return true;
}

int PhysicsWorld::SphereCastAll(const glm::vec3& origin, float radius, const glm::vec3& direction, float distance,
								std::span<Hit> hits, uint32_t layers, Triggers triggers) {
	Settle();
	return Fill(SphereHits(bullet_->broadphase, WayFrom(origin, direction, distance), radius, {layers, triggers}),
				hits);
}

int PhysicsWorld::OverlapSphere(const glm::vec3& centre, float radius, std::span<Ref<Collider>> found, uint32_t layers,
								Triggers triggers) {
	// An empty buffer must not reach Overlaps, which would take it as a request for a count.
	if (found.empty()) return 0;
	Settle();
	return Overlaps(bullet_->broadphase, btSphereShape(radius), At(ToBullet(centre)), {layers, triggers}, found);
}

int PhysicsWorld::OverlapBox(const glm::vec3& centre, const glm::vec3& size, const glm::quat& rotation,
							 std::span<Ref<Collider>> found, uint32_t layers, Triggers triggers) {
	if (found.empty()) return 0;
	Settle();
	// Bullet wants half the edges: size (2, 4, 6) becomes (1, 2, 3).
	return Overlaps(bullet_->broadphase, btBoxShape(ToBullet(size * 0.5f)), ToBullet(centre, rotation),
					{layers, triggers}, found);
}

bool PhysicsWorld::IsFree(const glm::vec3& centre, float radius, uint32_t layers, Triggers triggers) {
	Settle();
	// The empty buffer makes Overlaps count, so no room for results is needed.
	return Overlaps(bullet_->broadphase, btSphereShape(radius), At(ToBullet(centre)), {layers, triggers}, {}) == 0;
}

}  // namespace engine
