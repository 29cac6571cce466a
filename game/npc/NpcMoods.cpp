/*
 * Turns changes in a person's Stats into overrides, extra clips, emojis and sounds. While enabled
 * it listens to StatsCtrl; StatsCheck drops moods that don't fit the moment, and the HandleStat
 * methods pass the others to the person's Activity. EvaluateAnimStat then starts or ends the extra
 * clip, depending on inOverrideRole. The emoji and audio methods can also be called on their own,
 * some of them with a chance of showing nothing.
 */
#include "game/npc/NpcMoods.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcScares.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/mood/EntityEmoji.h"
#include "game/npc/mood/NPCReactionVFX.h"
#include "game/npc/mood/Stats.h"

namespace game {

REGISTER_COMPONENT(NpcMoods);

using engine::Random;
using Parameters = ConstStrings::AnimatorStrings;

void NpcMoods::Created() {
	npc_ = Get<NpcController>();
	StatsCtrl = Owner().GetInChildren<Stats>(true);
	_entityEmoji = Get<EntityEmoji>();
	_nPCReactionVFX = Get<NPCReactionVFX>();
	_swapRole = Get<SwapRole>();
}

void NpcMoods::Enabled() {
	if (CheckNPCStats) StatsCtrl->OnStateActivationChange.Add(this, &NpcMoods::StatsCheck);
}

void NpcMoods::Disabled() {
	// StatsCtrl may already be gone when this component is switched off, so it is tested here and
	// not in Enabled.
	if (CheckNPCStats && StatsCtrl) StatsCtrl->OnStateActivationChange.Remove(this, &NpcMoods::StatsCheck);
}

void NpcMoods::Reset() {
	inOverrideRole = false;
	StatsCtrl->DeactivateAllStats(false);
}

// --- moods

void NpcMoods::StatsCheck(Stat stat, bool isExtraState) {
	// A mood has to pass several tests in order. Seated in their place, people have a new mood
	// switched off; knocked down, they ignore it; held by a scare, they lose all moods; and
	// annoyance is dropped while they dance. The end of a mood passes the knocked and held tests,
	// so that its overrides can still be cleared.
	bool active = false;
	if (!StatsCtrl->CheckIfStateIsActive(stat, active)) return;
	const StreetLife& life = npc_->Life();
	if (npc_->Activity->IsSitting() && !life.IsOutOfPlace) {
		if (active) StatsCtrl->DeactivateStats(stat, true);
		return;
	}
	if (life.isKnocked && active) return;
	if (active && npc_->Scares->IsHeld()) return StatsCtrl->DeactivateAllStats(true);
	bool dances = false;
	StatsCtrl->CheckIfStateIsActive(Stat::Dance, dances);
	if (stat == Stat::Annoyed && dances) return StatsCtrl->DeactivateStats(Stat::Annoyed, false);
	if (active) StatsCtrl->DeactivateAllStats(stat, true);
	// Has to be set before the switch, whose cases lead to EvaluateAnimStat, which chooses by it.
	inOverrideRole = isExtraState;
	switch (stat) {
		case Stat::Dance: HandleStat(active, NPCBehavior::Idle, NpcAction::Dancing, true); return npc_->EvaluateState();
		case Stat::Frustration:
			// With false no extra clip is started or ended; the emote and the angry emoji show
			// this mood.
			HandleStat(active, NPCBehavior::Idle, NpcAction::Idle, false);
			if (!active) return;
			PlayEmote();
			return PlayEmoji(Emotion::Angry);
		case Stat::Annoyed:
			if (active && (life.CurrentGoal == NPCGoal::Attack || life.CurrentGoal == NPCGoal::RunAway)) return;
			HandleStat(active, NPCBehavior::Idle, NpcAction::Shouting, true);
			return PlaySurprisedAudio();
		case Stat::Clapping: return HandleClappingStat(active);
	}
}

void NpcMoods::HandleStat(bool active, NPCBehavior npcBehavior, NpcAction npcAction, bool isExtraState) {
	if (active)
		HandleStatActive(npcBehavior, npcAction, isExtraState);
	else
		HandleStatInActive(isExtraState);
}

void NpcMoods::HandleStatActive(NPCBehavior npcBehavior, NpcAction npcAction, bool isExtraState) {
	npc_->Activity->Override(npcBehavior, npcAction);
	EvaluateAnimStat(isExtraState);
}

void NpcMoods::HandleStatInActive(bool isExtraState) {
	// Both overrides are cleared before RevaluateState, so that the ended mood no longer counts
	// when the state is worked out.
	npc_->Activity->Override(NPCBehavior::None, NpcAction::None);
	npc_->RevaluateState();
	EvaluateAnimStat(isExtraState);
}

void NpcMoods::HandleClappingStat(bool active) {
	if (active) {
		// EvaluateAnimStat returns early while there is a goal, so forgetting it later would leave
		// the clapping without its clip.
		npc_->ForgetGoal();
		HandleStatActive(NPCBehavior::Idle, NpcAction::Clapping, true);
		PlayEmoji(Emotion::Happy, 0.5f);
	} else {
		HandleStatInActive(true);
		// The end of clapping also calms the person: neither anger nor fear is carried into
		// EvaluateState.
		npc_->SetAggroState(false);
		npc_->SetCowradState(false);
		StopEmoji();
		npc_->EvaluateState();
	}
	npc_->RevaluateState();
}

void NpcMoods::EvaluateAnimStat(bool isExtraState) {
	// A goal such as attacking keeps its own animation, and moods without an extra clip stop here
	// too.
	if (!isExtraState || npc_->Life().CurrentGoal != NPCGoal::None) return;
	if (inOverrideRole) {
		_swapRole->SetMainAnimationClips(npc_->Activity->CurrentBehavior());
		_swapRole->OverrideRolesClipExtra(npc_->Activity->CurrentAction());
		npc_->animator->SetTrigger(Parameters::StartExtra);
	} else {
		_swapRole->ReleaseOverrideRolesClipExtra();
		npc_->animator->SetTrigger(Parameters::ExitExtra);
	}
}

// --- in a bubble over the head

void NpcMoods::PlayEmoji(Emotion emotion) {
	_entityEmoji->ShowEmoji(emotion);
}

void NpcMoods::PlayEmoji(Emotion emotion, float factor) {
	// The sound and the effect for someone knocked down follow only when the emoji itself is
	// shown.
	if (!CanPlayEmoji || !CheckIfEmojiPass(factor)) return;
	_entityEmoji->ShowEmoji(emotion);
	PlayAudio(emotion);
	if (npc_->Life().isKnocked && _nPCReactionVFX) _nPCReactionVFX->ShowVFX(emotion);
}

void NpcMoods::PlayReactionEmoji(float factor) {
	if (CheckIfEmojiPass(factor)) _entityEmoji->ShowEmoji(npc_->IsBrave() ? Emotion::Angry : Emotion::Scared);
}

bool NpcMoods::CheckIfEmojiPass(float factor) {
	// Factor is the chance: 1 passes every time, 0 never, and 0.5 about half the time, as the draw
	// lies between 0.01 and 1.
	return factor >= Random::Range(0.01f, 1.f);
}

void NpcMoods::StopEmoji() {
	_entityEmoji->HideEmoji();
}

void NpcMoods::StopFuming() {
	// The reaction effect is optional, so a person without one is skipped.
	if (_nPCReactionVFX) _nPCReactionVFX->DisableVFX();
}

// --- aloud, and with the whole body

void NpcMoods::PlayAudio(Emotion emotion) {
	// Picks the male or female voice by chance for each call, not by person. Emotions without a
	// case, such as the Happy of clapping, stay silent.
	const bool one = Random::Below(2) == 1;
	switch (emotion) {
		case Emotion::Disgust: return npc_->OnSoundEmitted(one ? Sounds::NpcMaleDisgusted : Sounds::NpcFemaleDisgusted);
		case Emotion::Scared: return npc_->OnSoundEmitted(one ? Sounds::NpcMaleScared : Sounds::NpcFemaleScared);
		case Emotion::Angry: return npc_->OnSoundEmitted(one ? Sounds::NpcFemaleAngry : Sounds::NpcMaleAngry);
		default: return;
	}
}

void NpcMoods::PlaySurprisedAudio() {
	npc_->OnSoundEmitted(Random::Below(2) == 1 ? Sounds::NpcFemaleSurprised : Sounds::NpcMaleSurprised);
}

void NpcMoods::PlayEmote() {
	npc_->animator->SetBool(Parameters::Emote, true);
}

}  // namespace game
