/*
 * Holds what colliders of every shape share: settings, serial numbers and the way their changes
 * reach the simulation. Enabled and the setters end in Changed, which only puts the collider in a
 * queue that the world works off in its next Settle, while Disabled detaches it at once. Questions
 * about places are turned into the collider's unrotated space and left to the shape's
 * ClosestWithin and SurfaceWithin. Pairs that ignore each other are kept in the world by serial
 * number.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/PhysicsBody.h"
#include "engine/physics/PhysicsWorldBullet.h"
#include "engine/physics/RigidBody.h"

namespace engine {

Collider::Collider() {
	static int last = 0;
	serial_ = ++last;
}

Collider::~Collider() {
	if (ignored_ == 0 || !World::Exists()) return;
	std::erase_if(PhysicsWorld::Current().bullet_->ignored,
				  [this](const auto& pair) { return pair.first == serial_ || pair.second == serial_; });
}

void Collider::Enabled() {
	Changed();
}

void Collider::Disabled() {
	// Touches remember this count, so a collider switched off and on between two steps begins its
	// touches anew instead of continuing them.
	++lives_;
	PhysicsWorld::Current().Detach(*this);
}

void Collider::Changed() {
	// However many settings change before the next Settle, the collider stands in the queue once.
	if (!IsActive() || waiting_) return;
	waiting_ = true;
	PhysicsWorld::Current().newColliders_.push_back(this);
}

void Collider::MarkMoving() {
	if (std::exchange(moves_, true)) return;
	Changed();
}

void Collider::SetTrigger(bool trigger) {
	if (trigger == isTrigger_) return;
	isTrigger_ = trigger;
	Changed();
}
void Collider::SetNotices(LayerMask layers) {
	if (layers == notices_) return;
	notices_ = layers;
	Changed();
}
void Collider::SetCentre(const glm::vec3& centre) {
	if (centre == centre_) return;
	centre_ = centre;
	Changed();
}

// Asked for all that touches, many thousand times a second: Object::Get would ask each component what it can be.
RigidBody* Collider::Body() const {
	for (const Object* object = &Owner(); object; object = object->Parent()) {
		for (const auto& component : object->Components()) {
			const Component& one = *component;
			if (&typeid(one) != &typeid(RigidBody) || one.IsGone()) continue;
			if (one.IsEnabled()) return static_cast<RigidBody*>(component.get());
			// Leaves only the inner loop: with a disabled RigidBody here, the search goes on at
			// the parent.
			break;
		}
	}
	return nullptr;
}

glm::vec3 Collider::ClosestPoint(const glm::vec3& point) const {
	const glm::mat4& matrix = Owner().Matrix();
	const glm::vec3 scale(glm::length(glm::vec3(matrix[0])), glm::length(glm::vec3(matrix[1])),
						  glm::length(glm::vec3(matrix[2])));
	const glm::quat turn = Owner().Rotation();
	const glm::vec3 centre = Owner().ToWorld(centre_);
	const glm::vec3 from = glm::inverse(turn) * (point - centre);
	const glm::vec3 closest = ClosestWithin(from, scale);
	// Turning there and back would round the point, and Contains compares exactly.
	return closest == from ? point : centre + turn * closest;
}

std::vector<glm::vec3> Collider::Surface() const {
	const glm::mat4& matrix = Owner().Matrix();
	const glm::vec3 scale(glm::length(glm::vec3(matrix[0])), glm::length(glm::vec3(matrix[1])),
						  glm::length(glm::vec3(matrix[2])));
	const glm::quat turn = Owner().Rotation();
	const glm::vec3 centre = Owner().ToWorld(centre_);
	std::vector<glm::vec3> corners = SurfaceWithin(scale);
	for (glm::vec3& corner : corners) corner = centre + turn * corner;
	return corners;
}

std::vector<glm::vec3> Collider::BoxSurface(const glm::vec3& half) {
	std::vector<glm::vec3> corners;
	for (int axis = 0; axis < 3; ++axis) {
		for (const float side : {-1.f, 1.f}) {
			glm::vec3 out(0), u(0), v(0);
			out[axis] = side;
			u[(axis + 1) % 3] = 1;
			// The sign keeps u, v and the outward direction right-handed, so triangles on both
			// sides of an axis face outwards. SurfaceOutline counts on this order: corners 12 to
			// 17 are the side with negative y.
			v[(axis + 2) % 3] = side;
			for (const glm::vec2 at : {glm::vec2(-1, -1), {1, -1}, {1, 1}, {-1, -1}, {1, 1}, {-1, 1}}) {
				corners.push_back((out + u * at.x + v * at.y) * half);
			}
		}
	}
	return corners;
}

bool Collider::Contains(const glm::vec3& point) const {
	return ClosestPoint(point) == point;
}

void Collider::Ignore(Collider& other, bool ignore) {
	PhysicsWorld& world = PhysicsWorld::Current();
	// Sorted, so that 7 ignoring 3 and 3 ignoring 7 are both the pair (3, 7).
	const std::pair<int, int> pair = std::minmax(serial_, other.serial_);
	const bool changed = ignore ? world.bullet_->ignored.insert(pair).second : world.bullet_->ignored.erase(pair) > 0;
	if (!changed) return;
	ignored_ += ignore ? 1 : -1;
	other.ignored_ += ignore ? 1 : -1;
	// What they already have with each other is forgotten.
	for (const Collider* one : {this, &other}) {
		if (!one->body_ || !one->body_->Simulated().getBroadphaseHandle()) continue;
		world.bullet_->broadphase.getOverlappingPairCache()->cleanProxyFromPairs(
			one->body_->Simulated().getBroadphaseHandle(), &world.bullet_->meetings);
		// A sleeping body would otherwise go on resting on what it no longer meets.
		one->body_->Simulated().activate();
	}
}

bool Collider::Ignores(const Collider& other) const {
	if (ignored_ == 0 || other.ignored_ == 0) return false;
	return PhysicsWorld::Current().bullet_->ignored.contains(std::minmax(serial_, other.serial_));
}

}  // namespace engine
