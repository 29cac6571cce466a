#include "game/player/car/CarThreat.h"

#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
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
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->RemoveListener(GEvent::RideCar, this, &CarThreat::Enable);
	GlobalEventSystem::Instance->RemoveListener(GEvent::ExitCar, this, &CarThreat::Disable);
}

void CarThreat::TriggerEntered(engine::Collider& other) {
	auto* person = other.Get<NpcController>();
	if (!person || !isPlayerInCar) return;
	engine::Object& car = *Owner().Parent();
	person->Scares->CarComes(car);
	// People are moved, not pushed: between them and the street a car would be pressed into the ground.
	auto* body = car.Get<engine::BoxCollider>();
	if (body && person->npcCollider && !body->Ignores(*person->npcCollider)) body->Ignore(*person->npcCollider);
}

void CarThreat::TriggerLeft(engine::Collider& other) {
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
