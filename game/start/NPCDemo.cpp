/*
 * Lets a developer steer a single NPC by hand, while Frame keeps it updated. The methods for moods
 * and mishaps pass a call on to the NPC or one of its parts. The animation methods share state: op
 * holds the loaded clip, current its address, and the Doing flag is off while a new clip is on its
 * way. Started has to run before them, as it fetches the animator.
 */
#include "game/start/NPCDemo.h"

#include "engine/navigation/NavAgent.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/AddressablesUtility.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcGait.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/NpcScares.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/look/NPCCustomizationHandler.h"
#include "game/npc/look/NPC_Customization.h"
#include "game/npc/mood/Stats.h"
#include "game/world/props/ModifyPainter.h"
#include "game/world/props/Painter.h"

namespace game {

REGISTER_COMPONENT(NPCDemo);

using Parameters = ConstStrings::AnimatorStrings;

void NPCDemo::Started() {
	animator = npc->animator;
	npc->SetHome(npc->Owner().Position(), npc->Owner().Rotation());
	npc->SetPlayer(player);
	npc->Activity->SetAction(NpcAction::Idle);
	Dress();
}

void NPCDemo::Frame() {
	// The NPC is tested here because this runs every frame; the button methods expect it to be
	// there.
	if (npc) npc->UpdateNPC();
}

// --- what they are busy with

void NPCDemo::LoadAnimation(int index) {
	// An index outside the list makes at() throw. Asking again for the clip in current does
	// nothing, even while it is still loading.
	const std::string& wanted = animations.at(static_cast<std::size_t>(index));
	if (wanted == current) return;
	current = wanted;
	op.Release();
	// Off before the load and on again in its callback, so that the NPC doesn't act while the clip
	// is exchanged.
	animator->SetBool(Parameters::Doing, false);
	op = AddressablesUtility::LoadAssetAsync<engine::AnimationClip>(
		wanted, this, [this](const engine::AnimationClip* clip) {
			// A load that fails sets no clip, but Doing is switched on again all the same.
			if (clip) animator->SetClip(ConstStrings::ClipsNames::Role, clip);
			DoAgain();
		});
}

void NPCDemo::DoAgain() {
	animator->SetBool(Parameters::Doing, true);
}

void NPCDemo::ReleaseClip() {
	op.Release();
	// Without this, LoadAnimation would take the released clip for the current one and return
	// early instead of loading it again.
	current.clear();
}

void NPCDemo::ReleaseClipAndReDoing() {
	animator->SetBool(Parameters::Doing, false);
	ReleaseClip();
	Later(2, &NPCDemo::DoAgain);
}

void NPCDemo::EndRotateAndSAtartMoving() {
	npc->Gait->Agent->isStopped = false;
}

void NPCDemo::Dress() {
	wardrobe_->GenerateRandomClothes(*npc->Get<NPC_Customization>());
}

// --- what happens to them

void NPCDemo::Paint() {
	Get<Painter>()->Paint(npc->Owner());
}

void NPCDemo::Wash() {
	Get<Painter>()->RemovePaint(npc->Owner());
}

void NPCDemo::OtherPaint() {
	Get<ModifyPainter>()->ModifyPaint(Owner());
}

void NPCDemo::TriggerAvoidCar() {
	npc->Scares->CarHits(*car);
}

void NPCDemo::SetAvoidCarFalse() {
	npc->Scares->CarMisses();
}

void NPCDemo::Slip() {
	npc->Slip();
}

void NPCDemo::TakeDamage() {
	npc->Damage(*player);
}

// --- how they feel

void NPCDemo::OutOfPlace() {
	npc->LeavePlace();
}

void NPCDemo::Angry() {
	npc->SetAggroState(true);
}

void NPCDemo::Scared() {
	npc->SetCowradState(true);
}

void NPCDemo::CoolOff() {
	// Both moods are taken back before the state is evaluated, so that neither has a say in the
	// result.
	npc->SetAggroState(false);
	npc->SetCowradState(false);
	npc->EvaluateState();
}

void NPCDemo::DanceState() {
	npc->Moods->StatsCtrl->ActivateStats(Stat::Dance);
}
void NPCDemo::AnnoyedState() {
	npc->Moods->StatsCtrl->ActivateStats(Stat::Annoyed);
}
void NPCDemo::FrustrationState() {
	npc->Moods->StatsCtrl->ActivateStats(Stat::Frustration);
}
void NPCDemo::StopDanceState() {
	npc->Moods->StatsCtrl->DeactivateStats(Stat::Dance, true);
}
void NPCDemo::StopAnnoyedState() {
	npc->Moods->StatsCtrl->DeactivateStats(Stat::Annoyed, true);
}
void NPCDemo::StopFrustrationState() {
	npc->Moods->StatsCtrl->DeactivateStats(Stat::Frustration, true);
}

void NPCDemo::EvaluateState() {
	npc->EvaluateState();
	npc->Activity->EvaluateAnim();
}

void NPCDemo::ResetNPC() {
	npc->Get<SwapRole>()->RandomSprintAnimationsClip();
	EvaluateState();
}

}  // namespace game
