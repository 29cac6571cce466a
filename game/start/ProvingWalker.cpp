/*
 * Turns the "Player" input into movement, blows, throws and rides. Frame first settles what the
 * hands do, then whether a car is boarded, and only then walks, so a hop begun in a frame already
 * lifts the figure in it. thing_ splits the meaning of the buttons: with something in the hands,
 * Attack and Pick let it go, and with empty hands they strike and reach out.
 */
#include "game/start/ProvingWalker.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/physics/CharacterMover.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/player/things/Pickable.h"
#include "game/start/ProvingCar.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ProvingWalker);

void ProvingWalker::Created() {
	mover_ = Get<CharacterMover>();
	animator_ = Get<Animator>();
	// Enabled and Disabled dereference input_, so it has to be filled before either runs.
	input_.emplace(ActionMaps::Load("GameInput"));
}

void ProvingWalker::Enabled() {
	(*input_)["Player"].Enable();
}

void ProvingWalker::Disabled() {
	(*input_)["Player"].Disable();
}

void ProvingWalker::Frame() {
	ActionMap& player = (*input_)["Player"];
	if (player["Interact"].WasPressedThisFrame() && mover_->IsOnGround()) Hop();
	if (thing_) {
		LetGo(player);
	} else {
		if (player["Attack"].WasPressedThisFrame()) animator_->SetTrigger("Attack");
		// A ball is thrown only when nothing in reach could be picked up.
		if (player["Pick"].WasPressedThisFrame() && !TakeThing()) ThrowBall();
	}
	// The press that puts a thing down in LetGo also counts here, so it can board a car in the
	// same frame. Board disables this component and its mover, hence no Walk afterwards.
	if (player["Ride"].WasPressedThisFrame() && BoardCar()) return;
	Walk(player["Movement"].Value(), player["Run"].IsPressed());
}

void ProvingWalker::Walk(const glm::vec2& way, bool runs) {
	const glm::vec3 wanted = glm::vec3(way.x, 0, way.y) * (runs ? runSpeed_ : walkSpeed_);
	constexpr float grip = 18;  // m/s²
	// Limits the change of speed, not the speed: from standing to a run of 5 m/s takes 5 / 18,
	// about 0.28 s.
	velocity_ = MoveTowards(velocity_, wanted, grip * Clock::Delta());
	if (hops_) {
		// Gravity eats up the hop's speed. At 9.81 m/s² the default 4.2 m/s last about 0.43 s and
		// lift the figure about 0.9 m.
		rising_ += PhysicsWorld::Current().Gravity().y * Clock::Delta();
		mover_->Move((velocity_ + glm::vec3(0, rising_, 0)) * Clock::Delta());
		hops_ = rising_ > 0;  // the way down is a fall like any other
	} else {
		mover_->SimpleMove(velocity_);
	}
	const bool moves = glm::length(way) > 0.1f;
	if (moves) {
		constexpr float turn = 620;  // degrees a second
		// Only while there is input, since a zero vector gives no direction to look in. A half
		// turn takes 180 / 620, about 0.29 s.
		Owner().SetRotation(RotateTowards(Owner().Rotation(), LookRotation(wanted), turn * Clock::Delta()));
	}
	animator_->SetBool("isWalking", moves);
	animator_->SetBool("isRunning", moves && runs);
}

bool ProvingWalker::BoardCar() {
	constexpr float reach = 3.5f;  // metres
	for (ProvingCar* car : World::Current().FindAll<ProvingCar>()) {
		// The first car found within reach is taken, which need not be the nearest.
		if (glm::distance(car->Owner().Position(), Owner().Position()) > reach) continue;
		car->Board(Owner());
		return true;
	}
	return false;
}

bool ProvingWalker::TakeThing() {
	for (Pickable* thing : World::Current().FindAll<Pickable>()) {
		if (!thing->IsInReach(Owner().Position() + glm::vec3(0, 0.5f, 0))) continue;
		thing->SetIsPicked(true);
		thing->Owner().SetParent(&Owner());
		thing->Owner().SetLocalPosition({0, 1, 0.5f});
		thing->Owner().SetLocalRotation({1, 0, 0, 0});
		thing_ = thing;
		return true;
	}
	return false;
}

// A blow tosses it up, a throw sends it ahead, and whoever reaches for the car puts it down.
void ProvingWalker::LetGo(ActionMap& player) {
	const bool tosses = player["Attack"].WasPressedThisFrame();
	const bool throws = player["Pick"].WasPressedThisFrame();
	const bool putsDown = player["Ride"].WasPressedThisFrame();
	if (!tosses && !throws && !putsDown) return;
	// A point one metre ahead of the thing and half a metre above it, set before OnDrop.
	thing_->SetFrdVector(thing_->Owner().Position() + Owner().Forward() + glm::vec3(0, 0.5f, 0));
	thing_->OnDrop(tosses, throws);
	if (putsDown) thing_->DroppedState();
	thing_ = nullptr;
}

void ProvingWalker::Hop() {
	hops_ = true;
	rising_ = hopSpeed_;
	animator_->SetTrigger("Jump");
}

void ProvingWalker::ActivateHitBox() {
	std::array<Ref<Collider>, 20> found;
	const glm::vec3 fist = Owner().Position() + Owner().Forward() * 0.7f + glm::vec3(0, 1.1f, 0);
	const int count = PhysicsWorld::Current().OverlapSphere(fist, 0.55f, found, Layers::All, Triggers::Ignored);
	for (int i = 0; i < count; ++i) {
		// Looks upwards from the collider, so hitting a part of something moves the whole body;
		// what has no body stays put.
		auto* body = found[static_cast<std::size_t>(i)]->Owner().GetInParents<RigidBody>();
		if (body) body->AddForceAt(Owner().Forward() * blow_, fist, ForceMode::Impulse);
	}
}

void ProvingWalker::ThrowBall() {
	if (!ball_) return;
	animator_->SetBool("Throw", true);
	const glm::vec3 hand = Owner().Position() + Owner().Forward() * 0.5f + glm::vec3(0, 1.1f, 0);
	Object& ball = ball_->Spawn(hand, Owner().Rotation());
	// The walker's own speed is added: thrown at a forward run of 5 m/s, the ball leaves with 17
	// m/s.
	ball.Get<RigidBody>()->SetVelocity(Owner().Forward() * 12.f + velocity_);
}

}  // namespace game
