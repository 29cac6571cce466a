/*
 * Drives one kart and keeps what is needed to judge its throws and laps on machines where somebody
 * else drives it. The controls set steering_ and isBraking or add a push, and Tick turns them into
 * rotation and velocity. Without state authority the body is kinematic, and StateChanged,
 * WasSeenGoRound and CanHaveThrown hold what is claimed against where the kart was seen. Spawned
 * must come before any driving, since it fetches _rb.
 */
#include "game/online/cart/CartPlayerObject.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/NetworkTransform.h"
#include "engine/session/Session.h"
#include "engine/sound/AudioSource.h"
#include "engine/tween/Tween.h"
#include "game/online/cart/CartCheckPointManager.h"
#include "game/online/cart/CartGameSettings.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/CartThrowable.h"
#include "game/online/cart/CartUIManager.h"
#include "game/online/cart/RaceTrack.h"
#include "game/player/CameraManager.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartPlayerObject);

namespace {

constexpr float ArrowSeconds = 3;
constexpr float SlipSeconds = 0.8f;
constexpr std::array Colours{"coral", "sky", "lemon", "mint", "lilac", "tangerine", "rose"};

}  // namespace

int CartPlayerObject::Player() const {
	return Network().InputAuthority();
}

void CartPlayerObject::Spawned() {
	_rb = Get<engine::RigidBody>();
	stood_ = Owner().Position();
	Paint();
	CartGameSettingsData rules;
	engine::ReadJson(Session().Properties(), rules);
	// Speed is limited along each axis, so a diagonal is faster: a maxSpeed of 10 allows about
	// 14.1 m/s.
	Get<engine::NetworkTransform>()->SetFastest(static_cast<float>(rules.maxSpeed) * std::sqrt(2.f));  // across
	if (!HasStateAuthority()) return _rb->SetKinematic(true);
	maxSpeed = static_cast<float>(rules.maxSpeed);
	steeringAmount = static_cast<float>(rules.rotationSpeed);
	forceAmount = static_cast<float>(rules.accelerationSpeed);
	if (CameraManager* cameras = CameraManager::Instance()) {
		cameras->SetTarget(&Owner(), CameraIDs::PlayerOut);
		cameras->GetCam(CameraIDs::PlayerOut)->Snap();
	}
	arrowGO->SetActive(true);
	Later(ArrowSeconds, [this] { arrowGO->SetActive(false); });
}

void CartPlayerObject::Paint() {
	// Player 1 gets the first colour, and player 8 would get it again.
	const auto colour = static_cast<std::size_t>(Player() - 1) % Colours.size();
	paint->values.Set("_BaseColor", engine::Colour::From(Colours[colour]));
}

void CartPlayerObject::SetCanvas(CartUIManager& screen) {
	cartUiManager = &screen;
	// Set before the call, so that this kart already counts as ready when the call is handled.
	PlayerState = PlayerState::Ready;
	CartSceneManager::instance->CallOn(Peers::All, "RPC_TryStartGame");
}

void CartPlayerObject::StartTimer() {
	if (cartUiManager) cartUiManager->StartTimer();
}

// The motor sounds as fast as the kart is seen to go.
void CartPlayerObject::Frame() {
	const float seconds = engine::Clock::Delta();
	// Without time passed there is no speed to divide out; stood_ stays for the next frame.
	if (seconds <= 0) return;
	untilThrow_ = std::max(0.f, untilThrow_ - seconds);
	const float speed = glm::distance(std::exchange(stood_, Owner().Position()), Owner().Position()) / seconds;
	motor->SetPitch(0.6f + std::min(speed, 20.f) * 0.07f);
}

// --- driving

void CartPlayerObject::Tick(float seconds) {
	Gates = CartCheckPointManager::instance->Passed();
	// Comes before the check of the state, so a kart is held on the road even when it isn't
	// racing.
	StayOnTrack();
	if (PlayerState != PlayerState::Tick) return;
	Move(seconds);
	Turn(seconds);
	slowed_ = std::max(0.f, slowed_ - seconds);
	// Comes last, so that neither pushes nor rolling leave the kart above its limit.
	_rb->SetVelocity(Limited(_rb->Velocity(), slowed_ > 0 ? std::min(maxSpeed, maxSpeedAfterSlow) : maxSpeed));
}

// Nothing pushes others' karts back, so they can press it through the rail or the ground; and a very fast one flies
// through by itself.
void CartPlayerObject::StayOnTrack() {
	constexpr float farthest = 1.2f;  // metres; whoever leans on the rail is nearer
	const glm::vec3 place = Owner().Position();
	const glm::vec3 road = RaceTrack::instance->OntoRoad({place.x, 0, place.z});
	// Height is part of the distance, so a kart pressed under the road is brought back, too.
	if (glm::distance(place, road) > farthest) Owner().SetPosition(road);
}

void CartPlayerObject::Move(float seconds) {
	const glm::vec3 velocity = _rb->Velocity();
	if (isBraking) return Brake(seconds);
	if (glm::dot(velocity, velocity) < 1e-5f) return;  // it takes a push to begin with
	// Rolling straight ahead settles at 4 m/s, since (1 + 4) * 0.8 = 4: faster karts slow down to
	// it and slower ones gain. Sideways speed just fades, which bends the way towards where the
	// kart looks.
	const glm::vec3 wanted = (Owner().Forward() + velocity) * deAccelerateAmount;
	_rb->SetVelocity(glm::mix(velocity, {wanted.x, velocity.y, wanted.z}, std::min(1.f, seconds)));
}

void CartPlayerObject::Brake(float seconds) {
	// The cap stops the kart instead of turning it back: at a brakingSpeed of 3, a third of a
	// second or more takes all speed.
	_rb->SetVelocity(_rb->Velocity() * (1 - std::min(1.f, seconds * brakingSpeed)));
}

float CartPlayerObject::Speed() const {
	return glm::length(_rb->Velocity());
}

void CartPlayerObject::Turn(float seconds) {
	if (steering_ != 0)
		Owner().SetRotation(Owner().Rotation() * engine::FromEuler({0, steering_ * steeringAmount * seconds, 0}));
}

glm::vec3 CartPlayerObject::Limited(const glm::vec3& velocity, float limit) {
	return {std::clamp(velocity.x, -limit, limit), velocity.y, std::clamp(velocity.z, -limit, limit)};
}

void CartPlayerObject::Accelerate() {
	if (PlayerState == PlayerState::Tick)
		_rb->AddForce(Owner().Forward() * forceAmount, engine::ForceMode::VelocityChange);
}

// --- throwables

void CartPlayerObject::Rpc_ThrowCartThrowable() {
	if (PlayerState != PlayerState::Tick || untilThrow_ > 0) return;
	untilThrow_ = throwPause;
	const float speed = Speed();
	engine::NetworkObject& item = Session().Spawn(throwable_, throwTransform->Position(), {1, 0, 0, 0}, Player());
	item.Get<CartThrowable>()->Throw(throwTransform->Forward() * speed);
}

// It is seen a moment later than it drives, and two throws may be heard of at shorter intervals than they were made.
bool CartPlayerObject::CanHaveThrown(const glm::vec3& place) {
	constexpr float behind = 0.25f;  // seconds
	constexpr float sooner = 0.5f;   // seconds
	const auto& seen = *Get<engine::NetworkTransform>();
	const float reach = glm::length(throwTransform->LocalPosition()) + 1 + seen.Fastest() * behind;
	// A throwable must start behind the kart, measured from the position last told rather than the
	// one shown.
	const bool isBehind = glm::dot(place - seen.ToldPosition(), Owner().Forward()) < 0;
	if (!isBehind || glm::distance(place, Owner().Position()) > reach || untilThrow_ > sooner) return false;
	// Added, not set, so that coming early gains nothing. A throw accepted with 0.5 seconds left
	// makes it 2, and the next must wait until that is down to 0.5 again. A true answer uses up a
	// throw, so ask once for each.
	untilThrow_ += throwPause;
	return true;
}

void CartPlayerObject::ApplySlowEffect(float effectDuration) {
	// Asked before slowed_ is set: a hit during the effect renews its time but doesn't start
	// another spin.
	if (slowed_ <= 0) CallOn(Peers::All, "RPC_Slip");
	slowed_ = effectDuration;
}

void CartPlayerObject::RPC_Slip() {
	slipping->Play();
	engine::Tween::Between(this, 0.f, 360.f, SlipSeconds, [this](float angle) {
		// Turns only the body, so the kart's heading, and with it the driving, stays as it was.
		body->SetLocalRotation(engine::FromEuler({0, angle, 0}));
	});
}

// --- laps

// Anybody can say that they have passed a gate; but then their kart must be there.
void CartPlayerObject::StateChanged() {
	const glm::vec3& place = Get<engine::NetworkTransform>()->ToldPosition();
	// Gates must go up one at a time. With gatesSeen_ at 2, the kart has to report 3 and be near
	// the gate with Id 2.
	if (Gates == gatesSeen_ + 1 && CartCheckPointManager::instance->IsAt(gatesSeen_, place)) ++gatesSeen_;
}

bool CartPlayerObject::WasSeenGoRound() {
	// Starts the count anew whatever the answer, so it may be asked only once for each claimed
	// lap.
	return std::exchange(gatesSeen_, 0) == CartCheckPointManager::instance->Count();
}

void CartPlayerObject::HandleLapEnd() {
	// Laps are counted for every kart on every machine, but only the driver's own screen may move
	// on.
	if (!HasInputAuthority()) return;
	OnPlayerFinishedLap();
	if (cartUiManager && cartUiManager->IncrementCurrentLap()) Steer(0);
}

}  // namespace game::CartMiniGame
