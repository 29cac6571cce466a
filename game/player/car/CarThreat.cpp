/*
 * Tells people near the car that it is coming while the player drives it. The ride event sets
 * `isPlayerInCar` and goes through everybody already in the box, and later arrivals come by the
 * trigger; both ways end in TriggerEntered. The exit event only clears the flag. Apart from that,
 * PlayScaredEmoji shows a scared face on the entity above this object for four seconds.
 */
#include "game/player/car/CarThreat.h"

#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcScares.h"
#include "game/npc/mood/EntityEmoji.h"

namespace game {

REGISTER_COMPONENT(CarThreat);

void CarThreat::Created() {
	emoji = Owner().GetInParents<EntityEmoji>();
}

void CarThreat::Enabled() {
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &CarThreat::Enable);
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, this, &CarThreat::Disable);
}

void CarThreat::Disabled() {
	// The event system may be gone before this component is disabled, and then there is nothing to
	// sign off from.
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->RemoveListener(GEvent::RideCar, this, &CarThreat::Enable);
	GlobalEventSystem::Instance->RemoveListener(GEvent::ExitCar, this, &CarThreat::Disable);
}

// Whoever stands there already learns of it, too.
void CarThreat::Enable() {
	// Has to be set before the loop below, because TriggerEntered turns everybody away while it is
	// false.
	isPlayerInCar = true;
	const auto* space = Get<engine::BoxCollider>();
	// Takes up to 64 colliders of whatever kind; TriggerEntered drops those that are not people.
	std::array<engine::Ref<engine::Collider>, 64> near;
	const int count =
		engine::PhysicsWorld::Current().OverlapBox(Owner().ToWorld(space->Centre()), space->Size(), Owner().Rotation(),
												   near, engine::Layers::All, engine::Triggers::Ignored);
	for (int i = 0; i < count; ++i) TriggerEntered(*near[static_cast<std::size_t>(i)]);
}

void CarThreat::TriggerEntered(engine::Collider& other) {
	auto* person = other.Get<NpcController>();
	if (!person || !isPlayerInCar) return;
	engine::Object& car = *Owner().Parent();
	person->Scares->CarComes(car);
	// People are moved, not pushed: between them and the street a car would be pressed into the ground.
	auto* body = car.Get<engine::BoxCollider>();
	// The same person can come in many times, so the pair is only set to be ignored if it is not
	// yet. TriggerLeft does not take this back.
	if (body && person->npcCollider && !body->Ignores(*person->npcCollider)) body->Ignore(*person->npcCollider);
}

void CarThreat::TriggerLeft(engine::Collider& other) {
	// Passed on even when the player has got out meanwhile, so that somebody warned earlier still
	// hears that the car is gone.
	if (auto* person = other.Get<NpcController>()) person->Scares->CarLeaves();
}

void CarThreat::PlayScaredEmoji() {
	if (emoji) Run(ShowScared());
}

engine::Routine CarThreat::ShowScared() {
	constexpr double shown = 4;  // seconds
	emoji->currentEmotion = Emotion::Scared;
	emoji->ShowEmotion();
	co_await engine::Seconds(shown);
	emoji->HideEmoji();
}

}  // namespace game
