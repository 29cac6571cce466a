/*
 * Ties people into a shared activity. A person listens for damage to those in its relatedNPC list,
 * and such a hit stops its role; BackToActivity starts it again once the whole group is ready. The
 * selfie checks use npcEvent to let the player break into a picture being taken.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Maths.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NPCEventSpawn.h"

// What a person does together with others.
namespace game {

using Parameters = ConstStrings::AnimatorStrings;

void NpcController::AddConectedNPC(NpcController* other) {
	relatedNPC.emplace_back(other);
	other->OnDamaged.Add(this, &NpcController::StopRole);
}

void NpcController::StopListenForNPC() {
	// Unsubscribing has to come before the clear, which drops the pointers it needs. An entry may
	// have gone empty meanwhile, hence the test.
	for (const auto& other : relatedNPC) {
		if (other) other->OnDamaged.Remove(this, &NpcController::StopRole);
	}
	relatedNPC.clear();
}

void NpcController::StopRole(engine::Object*) {
	if (IsSitting) return;
	inActivity = false;
	animator->SetBool(Parameters::Doing, false);
}

void NpcController::EnableRole() {
	inActivity = true;
	if (behaviorOverride == NPCBehavior::None) {
		animator->SetBool(Parameters::Doing, true);
	} else {
		behaviorOverride = NPCBehavior::None;
		RevaluateState();
	}
}

void NpcController::BackToActivity() {
	ReadyToParticipate = true;
	std::erase_if(relatedNPC, [](const auto& other) { return !other; });
	for (const auto& other : relatedNPC) {
		// One member who isn't ready holds everybody back, so the last to become ready starts the
		// rest. With an empty list nobody is started, not even this person.
		if (!other->ReadyToParticipate) return;
	}
	for (const auto& other : relatedNPC) {
		EnableRole();
		if (!other->inActivity) other->EnableRole();
	}
}

bool NpcController::IsPlayerInSelfieRange() const {
	// Only the first of the event's people can pass, and CheckPlayerSelfie relies on that list not
	// being empty.
	if (relatedNPC.empty() || !npcEvent || npcEvent->npcs.empty() || npcEvent->npcs.front() != this) return false;
	return CurrentGoal == NPCGoal::None && Player && glm::distance(Player->Position(), Owner().Position()) < 2;
}

// Behind the one who takes the picture, and so in it.
bool NpcController::IsPlayerWithinSelfieAngle() const {
	return Player && glm::dot(Player->Position() - Owner().Position(), Owner().Forward()) < 0;
}

bool NpcController::CheckPlayerSelfie() {
	if (!IsPlayerInSelfieRange() || !IsPlayerWithinSelfieAngle()) return false;
	GlobalEventSystem::Instance->CallEvent(GEvent::InterruptNpcSelfie, {.npcController = npcEvent->npcs.front()});
	return true;
}

}  // namespace game
