/*
 * Drives a four-wheeled car on Bullet's raycast vehicle, where a wheel is a ray and a spring
 * instead of a body. PhysicsStep turns the stored controls into steering, force and brakes, lets
 * Bullet update the vehicle, then reads ground, slip and engine speed back. Steering, grip and
 * anchoring therefore work from what the previous step left. The torques that right the car and
 * help it turn come last, from fresh wheel readings. LateFrame only places the wheel models.
 */
#include "engine/vehicle/Car.h"

#include "engine/base/Maths.h"
#include "engine/physics/Bullet.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsBody.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(Car);

namespace {

constexpr float step = World::PhysicsSeconds;
constexpr float stiffness = 35;
// Bullet scales the spring force by the car's mass, so the mass drops out: 9.81 / (4 * 35) is
// about 0.07 m.
constexpr float sag = 9.81f / (4 * stiffness);  // how far the car's own weight presses a wheel in, metres

// Feels for the road below the wheels.
class RoadFinder final : public btVehicleRaycaster {
public:
	explicit RoadFinder(const RigidBody& car) : car_(car) {}

	// Hit or miss, the next slot is used up, because grounds matches the wheels only while Bullet
	// casts one ray for each wheel, in order. The car's own colliders are passed over, or it would
	// stand on itself.
	void* castRay(const btVector3& from, const btVector3& to, btVehicleRaycasterResult& result) override {
		std::array<Hit, 8> hits;
		const glm::vec3 origin = FromBullet(from);
		const glm::vec3 way = FromBullet(to) - origin;
		const float length = glm::length(way);
		const int count = PhysicsWorld::Current().RaycastAll(origin, way, length, hits, Layers::All, Triggers::Ignored);
		for (int i = 0; i < count; ++i) {
			const Hit& hit = hits[static_cast<std::size_t>(i)];
			if (hit.collider->Body() == &car_) continue;
			result.m_hitPointInWorld = ToBullet(hit.point);
			result.m_hitNormalInWorld = ToBullet(hit.normal);
			result.m_distFraction = hit.distance / length;
			grounds[next_++ % 4] = hit.collider;
			return this;
		}
		grounds[next_++ % 4] = nullptr;
		return nullptr;
	}

	std::array<Ref<Collider>, 4> grounds;  // below each wheel; Bullet asks for them in turn

private:
	const RigidBody& car_;
	std::size_t next_ = 0;
};

}  // namespace

// The order of the members matters: vehicle is built from body, roads and tuning and must stay
// below them. The body is only referred to, so a new body needs a new chassis.
struct Car::Chassis {
	Chassis(btRigidBody& body, const RigidBody& owner) : body(body), roads(owner), vehicle(tuning, &body, &roads) {}

	btRigidBody& body;
	RoadFinder roads;
	btRaycastVehicle::btVehicleTuning tuning;
	btRaycastVehicle vehicle;
	glm::vec3 frame{0};  // of the body in the car's space
};

Car::Car() {
	for (int i = 0; i < 4; ++i) {
		// Even indices are left and the first two in front, as in Place: 0 is at (-0.8, 0.34,
		// 1.3), 3 at (0.8, 0.34, -1.3).
		wheels_[static_cast<std::size_t>(i)].place = {i % 2 == 0 ? -0.8f : 0.8f, 0.34f, i < 2 ? 1.3f : -1.3f};
	}
}
Car::~Car() = default;

void Car::Enabled() {
	rpm_ = engine_.idleRPM;
	steering_ = 0;
}
void Car::Disabled() {
	chassis_.reset();
}

RigidBody& Car::Body() const {
	return *Get<RigidBody>();
}

void Car::UpdateControls(float horizontal, float vertical, bool brake) {
	horizontal_ = std::clamp(horizontal, -1.f, 1.f);
	vertical_ = std::clamp(vertical, -1.f, 1.f);
	brake_ = brake;
}

void Car::UpdateFrictionConfig(int wheel, const WheelFriction& friction) {
	wheels_[static_cast<std::size_t>(wheel)].friction = friction;
}

bool Car::IsVisible() const {
	const auto renderers = Owner().GetAllInChildren<MeshRenderer>();
	return std::any_of(renderers.begin(), renderers.end(), [](const MeshRenderer* one) { return one->IsVisible(); });
}

float Car::CurrentSpeed() const {
	return glm::length(Body().Velocity());
}

// Keeps place and heading but drops pitch and roll. The callback comes last, so that listeners
// find the car already at rest.
void Car::Reset() {
	const glm::vec3 forward = Owner().Forward();
	Owner().SetRotation(LookRotation({forward.x, 0, forward.z}));
	Body().SetVelocity(glm::vec3(0));
	Body().SetAngularVelocity(glm::vec3(0));
	UpdateControls(0, 0, false);
	steering_ = 0;
	ResetCallback();
}

// --- driving

void Car::PhysicsStep() {
	RigidBody* owner = Get<RigidBody>();
	btRigidBody* body = owner ? owner->Simulated() : nullptr;
	if (!body || body->isStaticOrKinematicObject()) return chassis_.reset();
	owner->body_->TakePose();
	if (!chassis_ || &chassis_->body != body) Assemble();

	Anchor();
	// A sleeping body is left alone until someone steers or accelerates; the handbrake by itself
	// does not wake it. The wheel and engine readings keep their last values meanwhile.
	const bool idle = held_ || (horizontal_ == 0 && vertical_ == 0);
	if (idle && !body->isActive()) return;
	body->activate();
	Steer();
	Drive();
	chassis_->vehicle.updateVehicle(step);
	ReadWheels();
	ReadEngine();
	KeepUpright();
	HelpTurn();
}

// Once it stands, it stands like a wall.
void Car::Anchor() {
	const bool stands = held_ && CurrentSpeed() < 0.1f &&
						std::all_of(wheels_.begin(), wheels_.end(), [](const auto& w) { return w.IsGrounded(); });
	// Once anchored it stays so until it is let go, even if a wheel loses the ground.
	if (stands == anchored_ || (anchored_ && held_)) return;
	anchored_ = stands;
	if (stands) {
		Body().SetVelocity(glm::vec3(0));
		Body().SetAngularVelocity(glm::vec3(0));
	}
	Body().Freeze({stands, false, stands}, {stands, stands, stands});
}

// Wheel sizes, suspension and mass are handed to Bullet here only; later changes wait for the next
// chassis.
void Car::Assemble() {
	RigidBody& owner = Body();
	chassis_ = std::make_unique<Chassis>(*owner.Simulated(), owner);
	chassis_->frame = owner.body_->CentreInObject();
	btRaycastVehicle& vehicle = chassis_->vehicle;
	vehicle.setCoordinateSystem(0, 1, 2);
	for (int i = 0; i < 4; ++i) {
		const CarWheel& wheel = wheels_[static_cast<std::size_t>(i)];
		// Bullet measures from the body's centre, hence the frame. Under load the spring is 0.25 -
		// 0.07 = 0.18 m long, so a hub at 0.34 hangs from 0.52.
		const glm::vec3 top = wheel.place - chassis_->frame + Up * (suspension_ - sag);
		btWheelInfo& made =
			vehicle.addWheel(ToBullet(top), {0, -1, 0}, {-1, 0, 0}, suspension_, wheel.radius, chassis_->tuning, i < 2);
		made.m_suspensionStiffness = stiffness;
		// Shares of the critical damping, 2 * sqrt(stiffness): about 4.7 pressing in and 7.1
		// springing back.
		made.m_wheelsDampingCompression = 0.4f * 2 * std::sqrt(stiffness);
		made.m_wheelsDampingRelaxation = 0.6f * 2 * std::sqrt(stiffness);
		made.m_maxSuspensionTravelCm = suspension_ * 100;
		made.m_maxSuspensionForce = owner.Mass() * 100;
		made.m_rollInfluence = 0.3f;  // leans a little in bends and never falls over
	}
}

void Car::Steer() {
	// The root takes lock away early: at 8 of 32 m/s it is 0.5, which leaves 20.5 of the 34
	// degrees.
	const float pace =
		std::clamp(std::abs(chassis_->vehicle.getCurrentSpeedKmHour()) / 3.6f / engine_.topSpeed, 0.f, 1.f);
	const float most = Lerp(steeringSettings_.atRest, steeringSettings_.atTopSpeed, std::sqrt(pace));
	steering_ = MoveTowards(steering_, horizontal_ * most, steeringSettings_.turning * step);
	for (const int front : {FrontLeft, FrontRight}) chassis_->vehicle.setSteeringValue(glm::radians(steering_), front);
}

void Car::Drive() {
	btRaycastVehicle& vehicle = chassis_->vehicle;
	const float mass = Body().Mass();
	const float speed = vehicle.getCurrentSpeedKmHour() / 3.6f;
	constexpr float turnsRound = 1;  // m/s; slower than that the pedal changes the direction
	const bool against = vertical_ * speed < 0 && std::abs(speed) > turnsRound;

	float push = 0;  // m/s²
	float hold = engine_.coasting;
	// Holding and the handbrake come before the pedal and leave push at 0, since Bullet ignores
	// the brake of a wheel that has engine force.
	if (held_ || brake_)
		hold = engine_.braking;
	else if (against)
		hold = engine_.braking * std::abs(vertical_);
	else if (vertical_ != 0) {
		const float limit = vertical_ > 0 ? engine_.topSpeed : engine_.reverseSpeed;
		const float part = std::clamp(std::abs(speed) / limit, 0.f, 1.f);
		// At 16 of 32 m/s three quarters of the push are left, 6.75 m/s², and at the limit none.
		push = vertical_ * engine_.acceleration * (1 - part * part);
		hold = 0;
	}
	const int slow = slowGround_.empty() ? -1 : Layers::Number(slowGround_);
	for (int i = 0; i < 4; ++i) {
		const CarWheel& wheel = wheels_[static_cast<std::size_t>(i)];
		const bool rear = i >= 2;
		const bool deep = wheel.ground && wheel.ground->Owner().Layer() == slow;
		vehicle.applyEngineForce(push * mass / 4 * (deep ? 0.5f : 1.f), i);
		const bool locked = held_ || !brake_ || rear;  // the handbrake takes the rear wheels
		// Bullet takes the brake as an impulse but the engine as a force, so only the brake is
		// multiplied by step. With the handbrake the front wheels roll freely, and of 16 m/s² at
		// most 8 remain.
		vehicle.setBrake(locked ? hold * mass * step / 4 : 0, i);
		// Under the handbrake a rear tyre keeps 2.2 * 0.35 = 0.77, or 0.525 once it slides.
		float grip = wheel.slip > 0.15f ? wheel.friction.slidingGrip : wheel.friction.grip;
		if (brake_ && rear && !held_) grip *= drift_.handbrakeGrip;
		vehicle.getWheelInfo(i).m_frictionSlip = grip;
	}
}

void Car::ReadWheels() {
	slipping_ = 0;
	float worst = 0;
	for (int i = 0; i < 4; ++i) {
		CarWheel& wheel = wheels_[static_cast<std::size_t>(i)];
		const btWheelInfo& info = chassis_->vehicle.getWheelInfo(i);
		wheel.ground = chassis_->roads.grounds[static_cast<std::size_t>(i)];
		wheel.slip = 0;
		if (wheel.ground) {
			const glm::vec3 velocity = Body().VelocityAt(FromBullet(info.m_raycastInfo.m_contactPointWS));
			const float aside = std::abs(glm::dot(velocity, FromBullet(info.m_worldTransform.getBasis().getColumn(0))));
			constexpr float sliding = 6;  // m/s sideways that count as sliding altogether
			// m_skidInfo is 1 at full grip and falls as the tyre gives way; 1.5 m/s sideways makes
			// at least 0.25. The worst wheel is chosen by the uncapped value, so two that slide
			// altogether still differ.
			const float slip = std::max(1 - info.m_skidInfo, aside / sliding);
			wheel.slip = std::min(slip, 1.f);
			if (slip > worst) slipping_ = i;
			worst = std::max(worst, slip);
		}
	}
}

// The gears only shape rpm_, which Drive never reads. At 16 of 32 m/s, part * 5 is 2.5: gear 2,
// halfway, so 0.725, or 0.825 with full pedal, which is about 5930 rpm.
void Car::ReadEngine() {
	const float part =
		std::clamp(std::abs(chassis_->vehicle.getCurrentSpeedKmHour()) / 3.6f / engine_.topSpeed, 0.f, 1.f);
	const float gear =
		std::min(std::floor(part * static_cast<float>(engine_.gears)), static_cast<float>(engine_.gears - 1));
	const float within = part * static_cast<float>(engine_.gears) - gear;
	const float least = gear == 0 ? 0 : 0.45f;  // changing up lets the engine drop no lower
	const float pedal = held_ ? 0 : std::abs(vertical_);
	const float wanted = std::clamp(Lerp(least, 1, within) * Lerp(0.8f, 1, pedal) + 0.1f * pedal, 0.f, 1.f);
	rpm_ = MoveTowards(rpm_, Lerp(engine_.idleRPM, engine_.maxRPM, wanted), engine_.maxRPM * 2 * step);
}

void Car::KeepUpright() {
	RigidBody& body = Body();
	const auto grounded =
		std::count_if(wheels_.begin(), wheels_.end(), [](const CarWheel& w) { return w.IsGrounded(); });
	const glm::vec3 up = Owner().Up();
	// The cross product is the axis that turns the car upright, but it vanishes upside down; there
	// the car rolls about its length instead.
	const glm::vec3 lean = up.y < -0.95f ? Owner().Forward() : glm::cross(up, Up);
	const glm::vec3 turn = body.AngularVelocity();
	const glm::vec3 rolling = turn - up * glm::dot(turn, up);
	// With three wheels down it needs no help; beyond 60 degrees of lean the pull is three times
	// as strong.
	const float strength = grounded >= 3 ? 0.f : up.y < 0.5f ? 30.f : 10.f;
	if (strength > 0) body.AddTorque(lean * strength - rolling * 3.f, ForceMode::Acceleration);
	if (grounded == 4) {
		const float speed = CurrentSpeed();
		// At 32 m/s this is 10.24 m/s², a little more than the car's own weight.
		body.AddForce(-up * (speed * speed * 0.01f), ForceMode::Acceleration);
	}
}

void Car::HelpTurn() {
	if (held_ || !wheels_[RearLeft].ground || !wheels_[RearRight].ground) return;
	RigidBody& body = Body();
	const glm::vec3 up = Owner().Up();
	const glm::vec3 velocity = body.Velocity();
	const float ahead = glm::dot(velocity, Owner().Forward());
	const float length = wheels_[FrontLeft].place.z - wheels_[RearLeft].place.z;
	// At 20 m/s with 10 degrees of lock and 2.6 m between the axles this gives 1.36, but most is
	// 14 / 20 = 0.7, or 1.05 with the handbrake.
	float wanted = ahead * std::tan(glm::radians(steering_)) / std::max(length, 0.5f);  // radians a second
	const float most = 14 / std::max(std::abs(ahead), 4.f);                             // what the tyres can follow
	wanted = std::clamp(wanted, -most, most) * (brake_ ? 1.5f : 1.f);

	// The further the tail is out beyond what is fun, the more firmly the car turns back to where it goes.
	constexpr float drives = 4;  // m/s
	constexpr float firm = 20;   // degrees beyond
	float too = 0;
	if (glm::length(velocity) > drives) {
		const float drift = SignedAngle(Owner().Forward(), velocity, up);
		// With most at 45 the correction starts at 25 degrees, is half at 35 and full from 45.
		// From 120 on the car counts as rolling backwards and gets none.
		if (std::abs(drift) < 120) too = std::clamp((std::abs(drift) - drift_.most + firm) / firm, 0.f, 1.f);
		wanted = glm::mix(wanted, std::copysign(1.5f, drift), too);
	}
	const float turning = glm::dot(body.AngularVelocity(), up);
	body.AddTorque(up * (wanted - turning) * drift_.turnHelp * (1 + 3 * too), ForceMode::Acceleration);
}

// --- looks

void Car::LateFrame() {
	if (!chassis_) return;
	for (int i = 0; i < 4; ++i) {
		CarWheel& wheel = wheels_[static_cast<std::size_t>(i)];
		if (!wheel.model) continue;
		const btWheelInfo& info = chassis_->vehicle.getWheelInfo(i);
		// At rest the spring is suspension_ - sag long, which puts the hub back at place.y.
		const float hub = wheel.place.y + suspension_ - sag - info.m_raycastInfo.m_suspensionLength;
		wheel.model->SetPosition(Owner().ToWorld({wheel.place.x, hub, wheel.place.z}));
		const float steer = i < 2 ? steering_ : 0;
		wheel.model->SetRotation(Owner().Rotation() *
								 FromEuler({glm::degrees(std::fmod(info.m_rotation, 6.2831853f)), steer, 0}));
	}
}

}  // namespace engine
