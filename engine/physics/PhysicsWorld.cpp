/*
 * Runs the simulation step by step and tells objects what they touch. Changed colliders and bodies
 * wait in queues until Settle places and builds them; a step then takes up poses, lets Bullet move
 * the bodies, writes the results back and compares the touches found with those of the step
 * before. Meetings sorts out pairs of bodies, and MayMeet decides for each pair of colliders by
 * layers and ignored pairs. For triggers the broadphase only supplies candidates, and Overlap
 * decides.
 */
#include "engine/physics/PhysicsWorld.h"

#include <BulletCollision/CollisionDispatch/btCompoundCompoundCollisionAlgorithm.h>

#include "engine/physics/Closeness.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsBody.h"
#include "engine/physics/PhysicsWorldBullet.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Messages.h"

namespace engine {
namespace {

// Bullet's callbacks are plain functions that are given no world, so they find it here.
PhysicsWorld* current = nullptr;

bool MayMeet(const Collider& one, const Collider& other) {
	return current->LayersMeet(one.Owner().Layer(), other.Owner().Layer()) && !one.Ignores(other);
}

bool PartsMayMeet(const btCollisionShape* one, const btCollisionShape* other) {
	const auto* a = static_cast<const Collider*>(one->getUserPointer());
	const auto* b = static_cast<const Collider*>(other->getUserPointer());
	// A shape that carries no collider can't be judged here and is let through.
	return !a || !b || MayMeet(*a, *b);
}

// One pair of parts that may meet is enough to let the bodies through; PartsMayMeet and
// FindTouches then sort out the single parts.
bool BodiesMayMeet(const PhysicsBody& one, const PhysicsBody& other) {
	for (const auto& a : one.Parts()) {
		for (const auto& b : other.Parts()) {
			if (MayMeet(*a.collider, *b.collider)) return true;
		}
	}
	return false;
}

bool WaitsFor(const PhysicsBody& trigger, const PhysicsBody& other) {
	if (!trigger.IsTrigger()) return false;
	// A trigger is never part of a RigidBody's body, so its first part is its only one. Callers
	// make sure that there is one.
	const LayerMask& layers = trigger.Parts().front().collider->Notices();
	return std::any_of(other.Parts().begin(), other.Parts().end(),
					   [&](const auto& part) { return layers.Has(part.collider->Owner().Layer()); });
}

}  // namespace

// --- who meets whom

bool Meetings::needBroadphaseCollision(btBroadphaseProxy* one, btBroadphaseProxy* other) const {
	const PhysicsBody& a = PhysicsBody::Of(*static_cast<btCollisionObject*>(one->m_clientObject));
	const PhysicsBody& b = PhysicsBody::Of(*static_cast<btCollisionObject*>(other->m_clientObject));
	if (a.Parts().empty() || b.Parts().empty()) return false;
	// Of two solid bodies at least one must be simulated, or nothing could give way. Layers are
	// left to needsCollision, since a pair found here is kept while the boxes touch.
	if (!a.IsTrigger() && !b.IsTrigger()) return a.IsSimulated() || b.IsSimulated();
	if (!a.CanMove() && !b.CanMove()) return false;
	if (!WaitsFor(a, b) && !WaitsFor(b, a)) return false;
	const RigidBody* body = a.Parts().front().collider->Body();
	// A trigger doesn't notice the body that carries it. Two colliders without a body are
	// strangers, so null isn't taken as the same.
	return !body || body != b.Parts().front().collider->Body();
}

bool Meetings::needsCollision(const btCollisionObject* one, const btCollisionObject* other) {
	const PhysicsBody& a = PhysicsBody::Of(*one);
	const PhysicsBody& b = PhysicsBody::Of(*other);
	if (a.IsTrigger() || b.IsTrigger()) return false;  // see FindVisits
	// Two sleeping bodies need no new contacts.
	return (one->isActive() || other->isActive()) && BodiesMayMeet(a, b);
}

bool Meetings::needsResponse(const btCollisionObject* one, const btCollisionObject* other) {
	return btCollisionDispatcher::needsResponse(one, other) &&
		   BodiesMayMeet(PhysicsBody::Of(*one), PhysicsBody::Of(*other));
}

void PhysicsWorld::SetLayersMeet(int one, int other, bool meet) {
	// Changes one bit in each of two rows, so that the table reads the same from both sides: for
	// layers 3 and 5 it is bit 5 of row 3 and bit 3 of row 5. Layers must lie from 0 to 31.
	const auto set = [meet](uint32_t& mask, int layer) { mask = meet ? mask | 1u << layer : mask & ~(1u << layer); };
	set(meets_[static_cast<std::size_t>(one)], other);
	set(meets_[static_cast<std::size_t>(other)], one);
}
bool PhysicsWorld::LayersMeet(int one, int other) const {
	return meets_[static_cast<std::size_t>(one)] >> other & 1u;
}

// --- bodies come and go

PhysicsWorld& PhysicsWorld::Current() {
	return current ? *current : World::Current().Use<PhysicsWorld>();
}

PhysicsWorld::PhysicsWorld() : bullet_(std::make_unique<Bullet>()) {
	current = this;
	meets_.fill(~0u);
	bullet_->broadphase.getOverlappingPairCache()->setOverlapFilterCallback(&bullet_->meetings);
	// Bullet then refreshes the boxes of active bodies only, which is why TakePose updates the box
	// of what it moves itself.
	bullet_->world.setForceUpdateAllAabbs(false);
	// Both are global to Bullet: the first is asked when a compound meets another shape, the
	// second when two compounds meet.
	gCompoundChildShapePairCallback = PartsMayMeet;
	gCompoundCompoundChildShapePairCallback = PartsMayMeet;
}
PhysicsWorld::~PhysicsWorld() {
	current = nullptr;
}

void PhysicsWorld::SetGravity(const glm::vec3& gravity) {
	gravity_ = gravity;
	for (const Placed& placed : bodies_) {
		// Each body holds its own copy of the gravity, which only a new Build replaces.
		if (placed.body->Owner()) placed.body->Owner()->Changed();
	}
}

void PhysicsWorld::Settle() {
	if (newColliders_.empty() && newBodies_.empty()) return;
	// Colliders go first, so that bodies are built with all their new parts at once. The queue is
	// emptied before the loop, since placing may queue more.
	for (const auto& collider : std::exchange(newColliders_, {})) {
		if (!collider) continue;
		collider->waiting_ = false;
		// It may have been switched off while it waited.
		if (collider->IsActive()) Place(*collider);
	}
	for (const auto& body : std::exchange(newBodies_, {})) {
		if (!body) continue;
		body->waiting_ = false;
		if (body->body_) body->body_->Build();
	}
}

void PhysicsWorld::Place(Collider& collider) {
	RigidBody* carrier = collider.IsTrigger() ? nullptr : collider.Body();
	if (carrier && !carrier->body_) carrier = nullptr;  // it isn't awake yet, and calls again when it is
	PhysicsBody* at = carrier ? carrier->body_.get() : collider.loose_.get();
	// A collider already in the right body only needs a rebuild. One whose shape couldn't be made
	// has lost its body_ and is added again here.
	if (!at || collider.body_ != at) {
		Detach(collider);
		if (!carrier) collider.loose_ = std::make_unique<PhysicsBody>(*this, collider.Owner(), nullptr);
		at = carrier ? carrier->body_.get() : collider.loose_.get();
		at->AddPart(collider);
		collider.body_ = at;
	}
	// A carrier waits for its other parts, while a loose body has just this one and is built at
	// once.
	if (carrier)
		carrier->Changed();
	else
		at->Build();
}

void PhysicsWorld::Detach(Collider& collider) {
	if (PhysicsBody* body = std::exchange(collider.body_, nullptr); body && body->Owner()) {
		// Only a RigidBody's body outlives the loss of a part; a loose one is destroyed below.
		body->RemovePart(collider);
		body->Owner()->Changed();
	}
	collider.loose_.reset();
}

void PhysicsWorld::TakeUp() {
	Settle();
	for (std::size_t i = 0; i < bodies_.size(); ++i) {
		const Placed& placed = bodies_[i];
		if (placed.object->PoseVersion() != placed.seenPose)
			placed.body->TakePose();
		else if (placed.moves)
			placed.body->Rest();
	}
}

// --- a step

template <class Do>
void PhysicsWorld::ForMoving(Do what) const {
	// What is called must not add or remove bodies, as the loop runs over the list itself.
	for (const Placed& placed : bodies_) {
		if (placed.moves) what(*placed.body);
	}
}

void PhysicsWorld::BeginFrame() {
	// Objects may still be shown between two steps; this puts them where the simulation has them.
	ForMoving([](PhysicsBody& body) { body.Show(1); });
}

void PhysicsWorld::PhysicsStep(float seconds) {
	TakeUp();
	// The step changes speeds on impact, but a Contact tells the speed from before.
	ForMoving([](PhysicsBody& body) { body.Remember(); });
	// With 0 substeps Bullet makes a single step of exactly this length.
	bullet_->world.stepSimulation(seconds, 0);
	ForMoving([](PhysicsBody& body) { body.Moved(); });
	// The new touches are in place before the first hook runs.
	const std::vector<Touch> before = std::exchange(touches_, FindTouches());
	Tell(before, touches_);
}

void PhysicsWorld::PhysicsDone(float part) {
	ForMoving([part](PhysicsBody& body) { body.Show(part); });
}

std::vector<PhysicsWorld::Touch> PhysicsWorld::FindTouches() const {
	std::vector<Touch> touches;
	btDispatcher& dispatcher = bullet_->meetings;
	for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
		const btPersistentManifold& manifold = *dispatcher.getManifoldByIndexInternal(i);
		const PhysicsBody& a = PhysicsBody::Of(*manifold.getBody0());
		const PhysicsBody& b = PhysicsBody::Of(*manifold.getBody1());
		for (int j = 0; j < manifold.getNumContacts(); ++j) {
			const btManifoldPoint& point = manifold.getContactPoint(j);
			// Bodies at rest hover a little above what bears them.
			if (point.getDistance() > 0.02f) continue;
			const auto* one = a.PartAt(point.m_partId0, point.m_index0);
			const auto* other = b.PartAt(point.m_partId1, point.m_index1);
			if (!one || !other || !MayMeet(*one->collider, *other->collider)) continue;
			Touch touch = Between(*one->collider, *other->collider);
			// Bullet's normal points away from b, which is right when a is the first of the touch.
			// If a has serial 9 and b has 4, b comes first, and normal and velocity turn round.
			const float side = touch.one.Get() == one->collider ? 1.f : -1.f;
			touch.point = FromBullet(point.getPositionWorldOnB());
			touch.normal = FromBullet(point.m_normalWorldOnB) * side;
			touch.relativeVelocity = (b.VelocityBefore() - a.VelocityBefore()) * side;
			touches.push_back(std::move(touch));
		}
	}
	FindVisits(touches);
	// Several contact points of one pair become a single touch, the first found; the stable sort
	// keeps that one in front. Tell needs this order and no duplicates.
	std::stable_sort(touches.begin(), touches.end(), [](const Touch& a, const Touch& b) { return a.order < b.order; });
	touches.erase(
		std::unique(touches.begin(), touches.end(), [](const Touch& a, const Touch& b) { return a.order == b.order; }),
		touches.end());
	return touches;
}

// Bullet's own contacts come and go where shapes lie deep in each other, as they do in triggers.
void PhysicsWorld::FindVisits(std::vector<Touch>& touches) const {
	const btBroadphasePairArray& pairs = bullet_->broadphase.getOverlappingPairCache()->getOverlappingPairArray();
	for (int i = 0; i < pairs.size(); ++i) {
		const PhysicsBody& a = PhysicsBody::Of(*static_cast<btCollisionObject*>(pairs[i].m_pProxy0->m_clientObject));
		const PhysicsBody& b = PhysicsBody::Of(*static_cast<btCollisionObject*>(pairs[i].m_pProxy1->m_clientObject));
		if (!a.IsTrigger() && !b.IsTrigger()) continue;
		for (const auto& one : a.Parts()) {
			for (const auto& other : b.Parts()) {
				if (!MayMeet(*one.collider, *other.collider)) continue;
				if (!Overlap(one, a.PlaceOf(one), other, b.PlaceOf(other))) continue;
				// A visit has no point or normal, as trigger hooks are given only the other
				// collider.
				touches.push_back(Between(*one.collider, *other.collider));
				touches.back().trigger = true;
			}
		}
	}
}

PhysicsWorld::Touch PhysicsWorld::Between(Collider& a, Collider& b) {
	// Bullet may name the two in either order; sorted by serial, a pair has the same key in each
	// step.
	Collider& one = a.serial_ < b.serial_ ? a : b;
	Collider& other = &one == &a ? b : a;
	Touch touch;
	touch.one = &one;
	touch.other = &other;
	touch.oneLife = one.lives_;
	touch.otherLife = other.lives_;
	touch.order = {one.serial_, other.serial_};
	return touch;
}

void PhysicsWorld::Tell(const std::vector<Touch>& before, const std::vector<Touch>& now) {
	// A hook may switch off or destroy anything; who is gone by then neither hears nor is heard of.
	const auto lives = [](const Touch& touch) {
		return touch.one && touch.other && touch.one->IsActive() && touch.other->IsActive() &&
			   touch.one->lives_ == touch.oneLife && touch.other->lives_ == touch.otherLife;
	};
	const auto tellSide = [&](const Touch& touch, bool first, auto message) {
		if (!lives(touch)) return;
		Collider& own = first ? *touch.one : *touch.other;
		// Held by Ref, because the first listener may destroy the second.
		Ref<Object> owner = &own.Owner();
		const RigidBody* body = own.Body();
		// A body on the collider's own object is no second listener, or that object would hear
		// everything twice.
		Ref<Object> carrier = body && &body->Owner() != owner ? &body->Owner() : nullptr;
		for (const auto& listener : {owner, carrier}) {
			// Asked again for each listener, since the one before may have ended the touch.
			if (!listener || !lives(touch)) continue;
			message(*listener, first ? *touch.one : *touch.other, first ? *touch.other : *touch.one,
					first ? 1.f : -1.f);
		}
	};
	const auto tell = [&](const Touch& touch, auto trigger, auto contact) {
		// Each side hears it as its own: for the second, the colliders change places and normal
		// and velocity change sign.
		for (const bool first : {true, false}) {
			tellSide(touch, first, [&](Object& listener, Collider& own, Collider& other, float side) {
				if (touch.trigger)
					trigger(listener, other);
				else
					contact(listener,
							Contact{own, other, touch.point, touch.normal * side, touch.relativeVelocity * side});
			});
		}
	};
	const auto began = [&](const Touch& touch) { tell(touch, Messages::TriggerEntered, Messages::Touched); };
	const auto stayed = [&](const Touch& touch) { tell(touch, Messages::TriggerStayed, Messages::TouchStayed); };
	const auto ended = [&](const Touch& touch) {
		tell(touch, Messages::TriggerLeft,
			 [](Object& listener, const Contact& contact) { Messages::TouchEnded(listener, contact.other); });
	};

	// Walks both sorted lists side by side. With (1,2) and (1,4) before and (1,3) and (1,4) now,
	// (1,2) ends, (1,3) begins and (1,4) stays.
	auto old = before.begin();
	for (const Touch& touch : now) {
		for (; old != before.end() && old->order < touch.order; ++old) ended(*old);
		const bool met = old != before.end() && old->order == touch.order;
		const bool same =
			met && old->trigger == touch.trigger && old->oneLife == touch.oneLife && old->otherLife == touch.otherLife;
		if (same) {
			stayed(touch);
		} else {
			// Heard when a touch turned into a visit or the reverse. After a switch off and on the
			// old lives no longer match, so only the beginning is told.
			if (met) ended(*old);
			began(touch);
		}
		if (met) ++old;
	}
	// What is left sorts behind the last touch of now, or now is empty; all of it has ended.
	for (; old != before.end(); ++old) ended(*old);
}

}  // namespace engine
