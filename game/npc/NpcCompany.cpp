/*
 * Keeps people who do something jointly in step. Each listens to OnDamaged of the others, so a
 * blow at one stops those who aren't sitting. The one who was struck loses touch, and reports back
 * through BackToActivity once its animation has been evaluated again. A separate check lets the
 * leader of an event notice the player stepping into the picture.
 */
#include "game/npc/NpcCompany.h"

#include "engine/animation/Animator.h"
#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NPCEventSpawn.h"

namespace game {

REGISTER_COMPONENT(NpcCompany);

using Parameters = ConstStrings::AnimatorStrings;

void NpcCompany::Created() {
	npc_ = Get<NpcController>();
}

void NpcCompany::Reset() {
	StopListenForNPC();
	Leave();
	LoseTouch();
	inEvent = false;
}

void NpcCompany::Join(NPCEventSpawn& event) {
	npcEvent = &event;
	inActivity = true;
}

void NpcCompany::Leave() {
	npcEvent = nullptr;
}

void NpcCompany::AddConectedNPC(NpcController* other) {
	relatedNPC.emplace_back(other);
	other->OnDamaged.Add(this, &NpcCompany::StopRole);
}

// Ends only this person's listening; the others hear of blows at it until they stop for
// themselves.
void NpcCompany::StopListenForNPC() {
	for (const auto& other : relatedNPC) {
		if (other) other->OnDamaged.Remove(this, &NpcCompany::StopRole);
	}
	relatedNPC.clear();
}

// --- all at once

void NpcCompany::StopRole() {
	if (npc_->Activity->IsSitting()) return;
	inActivity = false;
	npc_->animator->SetBool(Parameters::Doing, false);
}

void NpcCompany::EnableRole() {
	inActivity = true;
	if (!npc_->Activity->IsOverridden()) {
		npc_->animator->SetBool(Parameters::Doing, true);
	} else {
		npc_->Activity->Override(NPCBehavior::None);
		npc_->RevaluateState();
	}
}

void NpcCompany::BackToActivity() {
	ReadyToParticipate = true;
	// Those who no longer exist are dropped, as the loops below read the rest unchecked.
	std::erase_if(relatedNPC, [](const auto& other) { return !other; });
	for (const auto& other : relatedNPC) {
		// Of three people, the first two to get here return, and the third finds them ready and
		// starts the group.
		if (!other->Company->ReadyToParticipate) return;
	}
	for (const auto& other : relatedNPC) {
		EnableRole();
		if (!other->Company->inActivity) other->Company->EnableRole();
	}
}

// --- a picture that the player may walk into

bool NpcCompany::IsPlayerInSelfieRange() const {
	// Only the first of the event's people looks out for the player, so the rest don't report the
	// same interruption.
	if (IsAlone() || !npcEvent || npcEvent->npcs.empty() || npcEvent->npcs.front() != npc_) return false;
	const engine::Object* player = npc_->Player;
	return npc_->Life().CurrentGoal == NPCGoal::None && player &&
		   glm::distance(player->Position(), Owner().Position()) < 2;
}

// Behind the one who takes the picture, and so in it.
bool NpcCompany::IsPlayerWithinSelfieAngle() const {
	const engine::Object* player = npc_->Player;
	// Facing (0, 0, 1), a player one unit behind gives -1 and counts; one straight to the side
	// gives 0 and doesn't.
	return player && glm::dot(player->Position() - Owner().Position(), Owner().Forward()) < 0;
}

bool NpcCompany::CheckPlayerSelfie() {
	if (!IsPlayerInSelfieRange() || !IsPlayerWithinSelfieAngle()) return false;
	// The range check has made sure that there is an event with somebody in it.
	GlobalEventSystem::Instance->CallEvent(GEvent::InterruptNpcSelfie, {.npcController = npcEvent->npcs.front()});
	return true;
}

}  // namespace game
