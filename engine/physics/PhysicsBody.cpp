/*
 * Ties an object to a Bullet body and carries poses both ways. Build takes the body out of the
 * simulation, makes shapes, mass and flags anew and joins it again. Around each step TakePose
 * hands Bullet what code has moved, Moved brings back what Bullet has moved, and Show puts the
 * object between the last two results. The pose version last seen tells foreign moves from those
 * written here, and frame_ converts between the object's place and that of Bullet's body.
 */
#include "engine/physics/PhysicsBody.h"

#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/PhysicsWorldBullet.h"
#include "engine/physics/RigidBody.h"

namespace engine {
namespace {

glm::vec3 ScaleOf(const Object& object) {
	const glm::mat4& matrix = object.Matrix();
	return {glm::length(glm::vec3(matrix[0])), glm::length(glm::vec3(matrix[1])), glm::length(glm::vec3(matrix[2]))};
}

// Lengths taken from a turning matrix differ by rounding; without this tolerance TakePose would
// rebuild the body again and again.
bool Same(const glm::vec3& a, const glm::vec3& b) {
	const glm::vec3 difference = glm::abs(a - b);
	return std::max({difference.x, difference.y, difference.z}) < 1e-4f;
}

btVector3 Factors(const FrozenAxes& frozen) {
	return {frozen.x ? 0.f : 1.f, frozen.y ? 0.f : 1.f, frozen.z ? 0.f : 1.f};
}

}  // namespace

PhysicsBody::PhysicsBody(PhysicsWorld& world, Object& object, RigidBody* owner)
	: world_(world), object_(object), owner_(owner), frame_(btTransform::getIdentity()) {
	// Mass 0 makes it static, so the first Build finds a body that wasn't simulated and takes the
	// pose from the object.
	bullet_ = std::make_unique<btRigidBody>(0.f, nullptr, &nothing_);
	bullet_->setUserPointer(this);
	last_ = now_ = Pose();
	slot_ = world_.bodies_.size();
	world_.bodies_.push_back({this, &object, 0, false});
}

PhysicsBody::~PhysicsBody() {
	Leave();
	for (const Part& part : parts_) part.collider->body_ = nullptr;
	// The last entry moves into the freed slot: of five bodies, when the one in slot 1 goes, the
	// one in slot 4 gets slot 1. Its own slot_ must follow, since SeenPose looks there.
	world_.bodies_.back().body->slot_ = slot_;
	world_.bodies_[slot_] = world_.bodies_.back();
	world_.bodies_.pop_back();
}

void PhysicsBody::AddPart(Collider& collider) {
	parts_.push_back({&collider, nullptr, btTransform::getIdentity()});
}

void PhysicsBody::RemovePart(Collider& collider) {
	// Out of the world first, because the part's shape is destroyed with it. The body stays out
	// until the next Build.
	Leave();
	std::erase_if(parts_, [&](const Part& part) { return part.collider == &collider; });
	bullet_->setCollisionShape(&nothing_);
	whole_.reset();
}

bool PhysicsBody::IsSimulated() const {
	return owner_ && !owner_->kinematic_;
}

btTransform PhysicsBody::Pose() const {
	return ToBullet(object_.Position(), object_.Rotation());
}

// --- shape and settings

void PhysicsBody::Build() {
	Leave();
	// Read before the flags change below; it decides whether pose and speed are carried over.
	const bool wasSimulated = !bullet_->isStaticOrKinematicObject();
	const btTransform oldFrame = frame_;
	trigger_ = !owner_ && parts_.front().collider->IsTrigger();
	// Once true it stays true, so a wall that was moved doesn't turn static again with the next
	// build.
	canMove_ = canMove_ || owner_ || parts_.front().collider->Moves() || parts_.front().collider->Body();
	world_.bodies_[slot_].moves = canMove_;
	scale_ = ScaleOf(object_);
	MakeShape();

	const bool simulated = IsSimulated();
	btVector3 inertia(0, 0, 0);
	// Bullet takes a mass of 0 for a static body, hence the lower limit.
	const float mass = simulated ? std::max(owner_->mass_, 0.001f) : 0;
	if (simulated && !parts_.empty()) bullet_->getCollisionShape()->calculateLocalInertia(mass, inertia);
	// Without a shape there is nothing to compute inertia from, and zero would keep the body from
	// turning.
	if (simulated && parts_.empty()) inertia = {mass, mass, mass};
	bullet_->setMassProps(mass, inertia);
	int flags = simulated ? 0 : canMove_ ? btCollisionObject::CF_KINEMATIC_OBJECT : btCollisionObject::CF_STATIC_OBJECT;
	if (trigger_) flags |= btCollisionObject::CF_NO_CONTACT_RESPONSE;
	bullet_->setCollisionFlags(flags);
	// Else joining the world would overwrite the gravity set for this body below.
	bullet_->setFlags(bullet_->getFlags() | BT_DISABLE_WORLD_GRAVITY);

	if (!parts_.empty()) {
		bullet_->setFriction(parts_.front().collider->friction_);
		bullet_->setRestitution(parts_.front().collider->bounce_);
	}
	if (owner_) {
		bullet_->setGravity(owner_->gravity_ ? ToBullet(world_.gravity_) : btVector3(0, 0, 0));
		const int shape = bullet_->getCollisionShape()->getShapeType();
		const bool rolls = shape == SPHERE_SHAPE_PROXYTYPE || shape == CAPSULE_SHAPE_PROXYTYPE;
		const float enoughToStop = rolls ? 0.6f : 0;  // or a ball would roll on for ever
		// A ball with an angular drag of 0 gets 0.6; a box keeps its 0.
		bullet_->setDamping(std::clamp(owner_->drag_, 0.f, 1.f), std::clamp(owner_->angularDrag_, enoughToStop, 1.f));
		bullet_->setLinearFactor(Factors(owner_->frozenPosition_));
		bullet_->setAngularFactor(Factors(owner_->frozenRotation_));
		bullet_->setSleepingThresholds(0.2f, 0.4f);
	}
	if (simulated != wasSimulated) {
		bullet_->setLinearVelocity({0, 0, 0});
		bullet_->setAngularVelocity({0, 0, 0});
		bullet_->clearForces();
	}

	// A body that was simulated stays where it is; code's own moves are taken up with the next step.
	if (!simulated || !wasSimulated) now_ = last_ = Pose();
	if (simulated != wasSimulated || !simulated) SeenPose() = object_.PoseVersion();
	// New parts may shift the frame while the object must stay put, so the old frame is taken out
	// before the new one goes in. With the object at 10 and a frame that goes from 1 to 1.5,
	// Bullet's place goes from 11 to 11.5.
	const btTransform place =
		(simulated && wasSimulated ? bullet_->getWorldTransform() * oldFrame.inverse() : now_) * frame_;
	bullet_->setWorldTransform(place);
	// Bullet derives the speed of a kinematic body from the difference of these two places; equal
	// ones mean that a rebuild pushes nothing.
	bullet_->setInterpolationWorldTransform(place);
	bullet_->updateInertiaTensor();
	stepsAtRest_ = 0;
	Join();
}

void PhysicsBody::MakeShape() {
	whole_.reset();
	const btTransform toBody = Pose().inverse();
	for (auto part = parts_.begin(); part != parts_.end();) {
		Collider& collider = *part->collider;
		Object& holder = collider.Component::Owner();
		part->shape = collider.MakeShape(ScaleOf(holder), IsSimulated());
		if (!part->shape) {  // nothing to bump into, such as a mesh that isn't there yet
			collider.body_ = nullptr;
			part = parts_.erase(part);
			continue;
		}
		part->shape->setUserPointer(&collider);
		part->place = toBody * ToBullet(holder.ToWorld(collider.Centre()), holder.Rotation());
		++part;
	}
	frame_ = btTransform::getIdentity();
	if (parts_.empty()) return bullet_->setCollisionShape(&nothing_);

	const bool ownCentre = owner_ && owner_->centreOfMass_;
	// A single shape needs no compound: the body's frame becomes that of the part, whose own place
	// is then the identity.
	if (parts_.size() == 1 && !ownCentre) {
		frame_ = parts_.front().place;
		parts_.front().place.setIdentity();
		return bullet_->setCollisionShape(parts_.front().shape.get());
	}
	btVector3 centre(0, 0, 0);
	if (ownCentre) {
		centre = ToBullet(*owner_->centreOfMass_ * scale_);
	} else {
		float total = 0;
		for (const Part& part : parts_) {
			btVector3 low, high;
			part.shape->getAabb(btTransform::getIdentity(), low, high);
			const btVector3 size = high - low;
			// The size of the box stands for the weight. Volumes 1 at x = 0 and 3 at x = 4 give a
			// centre of 12 / 4 = 3. The lower limit keeps flat parts from adding up to a division
			// by zero.
			const float volume = std::max(size.x() * size.y() * size.z(), 1e-6f);
			centre += part.place.getOrigin() * volume;
			total += volume;
		}
		centre /= total;
	}
	frame_.setOrigin(centre);
	// From five parts on the compound searches its children by a tree.
	whole_ = std::make_unique<btCompoundShape>(parts_.size() > 4);
	for (Part& part : parts_) {
		part.place.setOrigin(part.place.getOrigin() - centre);
		whole_->addChildShape(part.place, part.shape.get());
	}
	bullet_->setCollisionShape(whole_.get());
}

void PhysicsBody::Join() {
	const bool empty = parts_.empty();
	if (joined_ || (empty && !IsSimulated())) return;
	btDiscreteDynamicsWorld& world = world_.bullet_->world;
	bullet_->forceActivationState(ACTIVE_TAG);
	bullet_->setDeactivationTime(0);
	// A simulated body without parts still falls and takes forces, but with mask 0 it meets
	// nothing.
	world.addRigidBody(bullet_.get(), 1, empty ? 0 : -1);
	if (bullet_->isStaticObject()) world.updateSingleAabb(bullet_.get());

	// Small and fast things must not fly through walls.
	if (IsSimulated() && !empty) {
		btVector3 low, high;
		bullet_->getCollisionShape()->getAabb(btTransform::getIdentity(), low, high);
		const btVector3 half = (high - low) * 0.5f;
		const float least = std::min({half.x(), half.y(), half.z()});
		// Half the thinnest side: a box 0.2 thick is swept once it moves more than 0.1 in a step,
		// by a sphere of radius 0.07 that fits inside it.
		bullet_->setCcdMotionThreshold(least);
		bullet_->setCcdSweptSphereRadius(least * 0.7f);
	}
	joined_ = true;
}

void PhysicsBody::Leave() {
	if (!joined_) return;
	joined_ = false;
	btDiscreteDynamicsWorld& world = world_.bullet_->world;
	// What leaned on it must notice.
	if (!trigger_) {
		// Must come before the removal, which also removes the contacts that name the neighbours.
		btDispatcher& dispatcher = *world.getDispatcher();
		for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
			const btPersistentManifold& manifold = *dispatcher.getManifoldByIndexInternal(i);
			if (manifold.getBody0() == bullet_.get()) manifold.getBody1()->activate();
			if (manifold.getBody1() == bullet_.get()) manifold.getBody0()->activate();
		}
	}
	world.removeRigidBody(bullet_.get());
}

const PhysicsBody::Part* PhysicsBody::PartAt(int part, int index) const {
	if (parts_.empty()) return nullptr;
	if (parts_.size() == 1) return &parts_.front();
	// For a compound Bullet gives part -1 and the child's index, so -1 and 2 mean the third part.
	if (part < 0 && index >= 0 && index < static_cast<int>(parts_.size()))
		return &parts_[static_cast<std::size_t>(index)];
	for (const Part& one : parts_) {  // the index is that of a triangle
		if (one.shape->isConcave()) return &one;
	}
	return &parts_.front();
}

// --- movement

uint32_t& PhysicsBody::SeenPose() const {
	// Kept in the world's list, so that TakeUp can compare versions without going to each body.
	return world_.bodies_[slot_].seenPose;
}

void PhysicsBody::Rest() {
	// The first step at rest stays awake, for in it Bullet brings the speed of a kinematic body
	// back to zero. Put to sleep at once, it would keep its last speed.
	if (!IsSimulated() && joined_ && !bullet_->isStaticObject() && ++stepsAtRest_ == 2)
		bullet_->forceActivationState(ISLAND_SLEEPING);
}

void PhysicsBody::TakePose() {
	SeenPose() = object_.PoseVersion();
	between_ = false;
	const btTransform before = now_;
	last_ = now_ = Pose();
	// The scale is built into the shapes, so a new one needs new shapes.
	if (!Same(ScaleOf(object_), scale_)) return Build();
	if (!joined_) return;
	if (!IsSimulated() && !canMove_) {
		canMove_ = true;  // a wall that walks is no wall
		return Build();
	}

	const btTransform place = now_ * frame_;
	bullet_->setWorldTransform(place);
	// A leap pushes nothing on its way.
	constexpr float leap = 1.5f;
	// Equal places give a kinematic body no speed. A move of 1.6 in one step is a leap (2.56 >
	// 2.25); one of 1.4 still pushes.
	if (IsSimulated() || (now_.getOrigin() - before.getOrigin()).length2() > leap * leap) {
		bullet_->setInterpolationWorldTransform(place);
	}
	stepsAtRest_ = 0;
	bullet_->forceActivationState(ACTIVE_TAG);
	bullet_->setDeactivationTime(0);
	world_.bullet_->world.updateSingleAabb(bullet_.get());
}

void PhysicsBody::Moved() {
	if (!IsSimulated() || !joined_) return;
	if (!bullet_->isActive()) {
		// With both places equal, Show leaves a sleeping body alone.
		last_ = now_;
		return;
	}
	last_ = now_;
	now_ = bullet_->getWorldTransform() * frame_.inverse();
	WriteBack(now_);
	between_ = false;
}

void PhysicsBody::Show(float part) {
	if (part >= 1) {
		// Brings the true place back before the next step. If code has moved the object meanwhile,
		// the version differs and that move stands.
		if (between_ && object_.PoseVersion() == SeenPose()) WriteBack(now_);
		between_ = false;
		return;
	}
	if (!IsSimulated() || !joined_ || object_.PoseVersion() != SeenPose()) return;
	if (last_.getOrigin() == now_.getOrigin() && last_.getRotation() == now_.getRotation()) return;
	// With part 0.25, an object that went from 2 to 4 is shown at 2.5.
	WriteBack(btTransform(last_.getRotation().slerp(now_.getRotation(), part),
						  last_.getOrigin().lerp(now_.getOrigin(), part)));
	between_ = true;
}

void PhysicsBody::WriteBack(const btTransform& pose) {
	object_.SetPose(FromBullet(pose.getOrigin()), FromBullet(pose.getRotation()));
	// Without this the next TakeUp would take our own write for a move by code.
	SeenPose() = object_.PoseVersion();
}

}  // namespace engine
