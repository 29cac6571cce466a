/*
 * Moves an upright capsule through the world by working out its place directly instead of by
 * forces. Go() cuts a way into short parts; after each, PushedOut() frees the body from obstacles
 * and GroundBelow() feels for a floor to set the feet on. It leaves behind onGround_, from which
 * the next SimpleMove() decides whether the figure falls on or keeps to the ground. The owner is
 * moved once, when all parts are done.
 */
#include "engine/physics/CharacterMover.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/physics/Closeness.h"
#include "engine/physics/PhysicsWorldBullet.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/Shell.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(CharacterMover);

CharacterMover::CharacterMover() {
	SetRadius(0.3f);
	SetHeight(1.75f);
	// Half the height, so that the capsule's lowest point is the object's origin.
	SetCentre({0, 0.875f, 0});
}

void CharacterMover::Enabled() {
	CapsuleCollider::Enabled();
	fall_ = 0;
	velocity_ = glm::vec3(0);
}

bool CharacterMover::SimpleMove(const glm::vec3& velocity) {
	return SimpleMove(velocity, Clock::Delta());
}

bool CharacterMover::SimpleMove(const glm::vec3& velocity, float seconds) {
	if (!IsActive() || seconds <= 0) return onGround_;
	// Gravity points down with a negative y, so subtracting it adds speed: -10 over 0.1 s makes
	// the fall 1 m/s faster. On the ground the fall starts again from 0.
	fall_ = onGround_ ? 0 : fall_ - PhysicsWorld::Current().Gravity().y * seconds;
	Go(glm::vec3(velocity.x, -fall_, velocity.z) * seconds, onGround_);
	return onGround_;
}

void CharacterMover::Move(const glm::vec3& way) {
	if (IsActive()) Go(way, false);
}

namespace {

// How deep an upright capsule stands in a collider.
std::optional<Closeness> Touch(const glm::vec3& from, float line, float radius, const PhysicsBody::Part& part,
							   const btTransform& place) {
	// `from` is the centre of the lower round end and `line` leads up to that of the upper one.
	const Shell shell(part, place, from - radius, from + Up * line + radius);
	const auto fallBack = [&] {
		// Bullet's capsule is centred on the middle of its line, hence the half.
		return Measure(btCapsuleShape(radius, line), At(ToBullet(from + Up * (line / 2))), part, place);
	};
	if (!shell.IsExact()) return fallBack();
	const auto away = [&](float height) {
		const glm::vec3 at = from + Up * height;
		const auto closest = shell.Closest(at);
		return closest ? glm::distance(at, *closest) : std::numeric_limits<float>::max();
	};
	// The distance along the line falls and then rises, so thirds of it can be left out in turn.
	float low = 0, high = line;
	// Twelve rounds leave (2/3)^12 of the line, less than a hundredth.
	for (int i = 0; i < 12; ++i) {
		const float third = (high - low) / 3;
		if (away(low + third) < away(high - third))
			high -= third;
		else
			low += third;
	}
	const glm::vec3 at = from + Up * ((low + high) / 2);
	const auto point = shell.Closest(at);
	if (!point) return std::nullopt;
	const float distance = glm::distance(at, *point);
	if (distance > radius) return std::nullopt;
	// With the point practically on the line, there is no direction to take a normal from.
	if (distance < 1e-3f) return fallBack();
	// Negative for depth: a point 0.25 from the line of a capsule of radius 0.3 gives -0.05. The
	// normal leads out of the obstacle.
	return Closeness{distance - radius, *point, (at - *point) / distance};
}

}  // namespace

void CharacterMover::Go(const glm::vec3& way, bool keepToGround) {
	PhysicsWorld::Current().Settle();
	const glm::vec3 start = Owner().Position();
	glm::vec3 feet = start;
	const float radius = Measure(glm::vec3(1)).radius;
	// Parts of at most half a radius keep the figure from skipping thin walls: 1 m at radius 0.3
	// makes 7. Beyond 32 they grow longer instead. Even no way at all makes one part, so the
	// ground is still looked for.
	const int parts = std::clamp(static_cast<int>(std::ceil(glm::length(way) / (radius * 0.5f))), 1, 32);
	const glm::vec3 part = way / static_cast<float>(parts);
	onGround_ = false;
	for (int i = 0; i < parts; ++i) {
		const float stoodAt = feet.y;
		feet = PushedOut(feet + part);
		// A walker is held to ground up to a step below, so that going downstairs doesn't become a
		// fall; otherwise only a centimetre counts.
		const auto ground = GroundBelow(feet, keepToGround ? stepHeight_ : 0.01f);
		if (!ground) continue;
		const float rise = ground->height - feet.y;
		if (ground->normal.y >= std::cos(glm::radians(slopeLimit_))) {
			feet.y = ground->height;
			// While moving upwards the figure doesn't count as standing.
			onGround_ = part.y <= 0;
		} else if (rise > 0) {
			// Too steep to climb: it turns the figure back like a wall, and leads it down.
			const glm::vec3 flat(ground->normal.x, 0, ground->normal.z);
			// As far sideways as the slope needs to drop by `rise`: at 60 degrees, a rise of 0.1
			// takes about 0.058.
			feet += flat * (rise * ground->normal.y / std::max(glm::dot(flat, flat), 0.01f));
			feet.y = std::min(feet.y, stoodAt);
		}
	}
	Owner().SetPosition(feet);
	const float seconds = Clock::Delta();
	// From the way really covered, so pushing against a wall yields little or nothing.
	velocity_ = seconds > 0 ? (feet - start) / seconds : glm::vec3(0);
}

bool CharacterMover::IsObstacle(const PhysicsBody& body, const Collider& collider) const {
	constexpr float kickedAside = 20;  // kilograms
	if (collider.IsTrigger() || &collider == this || collider.Owner().IsWithin(Owner()) || Ignores(collider))
		return false;
	if (!PhysicsWorld::Current().LayersMeet(Owner().Layer(), collider.Owner().Layer())) return false;
	// A simulated body of 10 kg doesn't stop the figure, one of 20 does; bodies that aren't
	// simulated do at any mass.
	return !body.IsSimulated() || body.Owner()->Mass() >= kickedAside;
}

// The body above step height must be clear of everything; what is lower is stepped on.
glm::vec3 CharacterMover::PushedOut(glm::vec3 feet) const {
	const auto [radius, halfLine] = Measure(glm::vec3(1));
	const float top = 2 * (radius + halfLine);
	// With radius 0.3, height 1.75 and step 0.35 the line is 0.8 long and starts at 0.65, so the
	// tested body spans 0.35 to 1.75.
	const float line = std::max(top - stepHeight_ - 2 * radius, 0.01f);
	const float lowest = stepHeight_ + radius;  // of the line that the body is round
	const glm::vec3 reach(radius, top, radius);
	const auto near = BodiesIn(PhysicsWorld::Current().bullet_->broadphase, feet - reach, feet + reach);

	// Only the deepest contact is undone per round, since leaving one wall may press into another,
	// as in a corner.
	for (int round = 0; round < 6; ++round) {
		const glm::vec3 from = feet + Up * lowest;
		std::optional<Closeness> deepest;
		for (const PhysicsBody* body : near) {
			for (const auto& part : body->Parts()) {
				if (!IsObstacle(*body, *part.collider)) continue;
				const auto touch = Touch(from, line, radius, part, body->PlaceOf(part));
				if (touch && (!deepest || touch->distance < deepest->distance)) deepest = touch;
			}
		}
		if (!deepest || deepest->distance > -1e-4f) break;
		glm::vec3 out = deepest->normal;
		// Walls that lean a little neither lift the figure nor press it into the ground.
		if (std::abs(out.y) < 0.7f) out = Normalised({out.x, 0, out.z});
		// The distance is negative here, so this moves along the normal, outwards.
		feet -= out * deepest->distance;
	}
	return feet;
}

std::optional<CharacterMover::Ground> CharacterMover::GroundBelow(const glm::vec3& feet, float depth) const {
	const float radius = Measure(glm::vec3(1)).radius - 0.02f;  // clear of the walls that it leans on
	// The sphere's underside starts at step height and ends `depth` below the feet.
	const glm::vec3 from = feet + Up * (stepHeight_ + radius);
	std::array<Hit, 16> hits;
	PhysicsWorld& world = PhysicsWorld::Current();
	const auto first = [&](int count) -> const Hit* {
		for (int i = 0; i < count; ++i) {
			const Hit& hit = hits[static_cast<std::size_t>(i)];
			// Takes the first hit that counts, which relies on the nearest coming first. Those at
			// distance 0 are passed over.
			if (hit.distance > 0 && IsObstacle(*hit.collider->body_, *hit.collider)) return &hit;
		}
		return nullptr;
	};
	const Hit* below =
		first(world.SphereCastAll(from, radius, -Up, stepHeight_ + depth, hits, Layers::All, Triggers::Ignored));
	if (!below) return std::nullopt;
	Ground ground{from.y - below->distance - radius, below->normal};
	// At an edge the sphere leans on a corner; what counts is the face that it comes to stand on.
	const glm::vec3 inwards = Normalised({-below->normal.x, 0, -below->normal.z}) * 0.03f;
	// The ray starts 3 cm further in than the contact and 10 cm above it; if it meets nothing, the
	// sphere's own normal stays.
	const glm::vec3 above = below->point + inwards + Up * 0.1f;
	if (const Hit* face = first(world.RaycastAll(above, -Up, 0.3f, hits, Layers::All, Triggers::Ignored))) {
		ground.normal = face->normal;
	}
	return ground;
}

}  // namespace engine
