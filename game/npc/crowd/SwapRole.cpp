/*
 * Puts clips from a person's data into named slots of the animator. Initialize comes first,
 * because it finds the animator and the controller that the rest use. SetMainAnimationClips then
 * chooses a posture set, and later calls for falling and for roles read from it, so a change of
 * posture shows only once they are called again. Clips held in the data go in at once, while those
 * known by key are loaded through two handles, Activity and Extra, and arrive later.
 */
#include "game/npc/crowd/SwapRole.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/AddressablesUtility.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcGait.h"

namespace game {
namespace {

REGISTER_COMPONENT(SwapRole);

using Slot = ConstStrings::ClipsNames;
// Both are names of slots in the animator, like those in ClipsNames, and not keys to load.
constexpr const char* PoseEntry = "An_Finger_Guns_Entry";
constexpr const char* Pose = "An_FingerGuns_Pose";

int IndexOf(std::size_t size) {
	return engine::Random::Below(static_cast<int>(size));
}
// An empty result means there is nothing to load, and callers test for it before they call Load.
std::string Drawn(const ClipKeys& keys) {
	return keys.empty() ? std::string() : engine::Random::Pick(keys);
}

}  // namespace

void SwapRole::Initialize() {
	animator = Owner().GetInChildren<engine::Animator>(true);
	_npcController = Get<NpcController>();
	// Standing is the posture until SetMainAnimationClips is called, so the pointer can be
	// followed from here on.
	currentMainAnimationClips = &Data().StandingClips;
}

void SwapRole::Disabled() {
	ReleaseClip(Activity);
	ReleaseClip(Extra);
}

void SwapRole::ReleaseClip(Use use) {
	op[use].Release();
	// The key goes together with the handle. If it stayed, Load would take the released clip for
	// one that is still there and return early.
	keys_[use].clear();
}

void SwapRole::Put(std::string_view slot, const ClipAsset& clip) {
	// An unset clip leaves the slot as it was.
	if (clip) animator->SetClip(slot, clip.Get());
}
// False when there is nothing to draw from.
bool SwapRole::PutAny(std::string_view slot, const Clips& clips) {
	if (!clips.empty()) Put(slot, engine::Random::Pick(clips));
	return !clips.empty();
}

void SwapRole::SetMainAnimationClips(NPCBehavior npcBehavior) {
	// Whoever has a goal gets the standing clips, even if the behaviour passed in is Sitting or
	// OnGround.
	const bool busy = _npcController->Life().CurrentGoal != NPCGoal::None;
	currentMainAnimationClips = busy                                   ? &Data().StandingClips
								: npcBehavior == NPCBehavior::OnGround ? &Data().OnGroundClips
								: npcBehavior == NPCBehavior::Sitting  ? &Data().SittingClips
																	   : &Data().StandingClips;
}

// --- walking and running

void SwapRole::Walk(const MovementData& style) {
	Put(Slot::Walk, style.animationClip);
	_npcController->Gait->SetWalkSpeeds(style.speed, style.rotSpeed);
}

void SwapRole::SetWalkAniamtion(int happiness) {
	const auto& styles = Data().walkData;
	// Up to 2 is the sad walk and from 7 on the happy one; 3 to 6 draw from walkData.
	if (happiness < 3)
		Walk(Data().sadWalk);
	else if (happiness >= 7)
		Walk(Data().happyWalk);
	else
		Walk(styles.at(static_cast<std::size_t>(IndexOf(styles.size() - 1))));
}

void SwapRole::SetWalkAniamtion(NpcAction npcAction) {
	switch (npcAction) {
		case NpcAction::Drinking: return Walk(Data().DrinkData);
		case NpcAction::Photograph: return Walk(Data().PhotographData);
		case NpcAction::TalkingOnPhone: return Walk(engine::Random::Pick(Data().TalkingOnPhoneData));
		case NpcAction::TextingOnPhone: return Walk(engine::Random::Pick(Data().TextingOnPhoneData));
		default: return Walk(engine::Random::Pick(Data().walkData));
	}
}

void SwapRole::RandomSprintAnimationsClip() {
	// Only the index is drawn here, so the clip and the speeds come from the same entry.
	SetSprintlAnimationsClip(IndexOf(Data().sprintData.size()));
}

void SwapRole::SetSprintlAnimationsClip(int id) {
	const MovementData& style = Data().sprintData.at(static_cast<std::size_t>(id));
	Put(Slot::Sprint, style.animationClip);
	_npcController->Gait->SetRunSpeeds(style.speed, style.rotSpeed);
}

// --- standing, posing, falling

void SwapRole::SetIdleOverride() {
	// The order of Idle in the data matters: the first is the ordinary one, the last is what
	// SetAngryAnim uses. The list must not be empty. After anger, this call brings the ordinary
	// one back.
	Put(Slot::Idle, Data().Idle.front());
}

void SwapRole::SetAngryAnim() {
	PutAny(Slot::Emote, Data().Angry);
	Put(Slot::Idle, Data().Idle.back());
}

void SwapRole::SetSelfiAnim() {
	if (Data().Emoting.empty()) return;
	// One index serves both lists, so that the entry leads into its own pose. EnterEmote must be
	// at least as long as Emoting, or at() throws.
	const auto drawn = static_cast<std::size_t>(IndexOf(Data().Emoting.size()));
	Put(PoseEntry, Data().EnterEmote.at(drawn));
	Put(Pose, Data().Emoting[drawn]);
}

void SwapRole::OverrideFallAnimationsClip(bool overrideSitIdle) {
	const MainAnimationClips& posture = *currentMainAnimationClips;
	// Lying counts only when the caller also overrides the sitting clip; otherwise the fall comes
	// from the current posture.
	if (overrideSitIdle && _npcController->Activity->ActiveAction() == NpcAction::LyingOnGround) {
		Put(Slot::Stand, Data().StandLying);
		Put(Slot::Fall, Data().FallLying);
	} else if (!posture.Fall.empty()) {
		// Stand and Fall are pairs, so one draw picks both: how somebody falls decides how they
		// get up. Without any Fall clips both slots keep what they have.
		const auto drawn = static_cast<std::size_t>(IndexOf(posture.Fall.size()));
		Put(Slot::Stand, posture.Stand.at(drawn));
		Put(Slot::Fall, posture.Fall[drawn]);
	}
	if (overrideSitIdle) Put(Slot::SitIdle, posture.Sit);
}

// --- what one is busy with

void SwapRole::OverrideRolesClip(NpcAction npcSubRole) {
	const MainAnimationClips& posture = *currentMainAnimationClips;
	const AnimationClips& data = Data();
	const auto now = [this](const Clips& clips) {
		// The loaded clip is given up only once another has been put in the slot. With an empty
		// list, both the slot and the handle stay as they are.
		if (PutAny(Slot::Role, clips)) ReleaseClip(Activity);
	};
	switch (npcSubRole) {
		case NpcAction::Drinking: return now(posture.Drink);
		case NpcAction::Talking: return now(posture.Talk);
		case NpcAction::TalkingOnPhone: return now(posture.TalkingOnPhone);
		case NpcAction::None:
		case NpcAction::Idle: return now(posture.Idle);
		case NpcAction::Photograph: return now(posture.Photograph);
		case NpcAction::TextingOnPhone: return now(posture.TextingOnPhone);
		case NpcAction::Selfi: return now({data.selfi});
		case NpcAction::Emoting: return SetSelfiAnim();
		default: break;
	}
	// Only actions that the first switch didn't settle get here. An action without a key changes
	// nothing, and the role slot keeps its clip until the new one has loaded.
	const auto key = [&]() -> std::string {
		switch (npcSubRole) {
			case NpcAction::Dancing: return Drawn(data.Dance);
			case NpcAction::GroupSelfi: return Drawn(data.GroupSelfi);
			case NpcAction::Shouting: return Drawn(data.Shouting);
			case NpcAction::Fighting: return Drawn(data.FightingIdle);
			case NpcAction::Workout: return Drawn(data.Workout);
			case NpcAction::TiktokDance: return Drawn(data.tiktokDance);
			case NpcAction::Cheering: return Drawn(data.Cheering);
			case NpcAction::Wave: return Drawn(data.Wave);
			case NpcAction::Clapping: return Drawn(data.Clapping);
			case NpcAction::OutdoorSale: return data.OutdoorSale;
			case NpcAction::UsingGrill: return data.UsingGrill;
			case NpcAction::LyingOnGround: return data.LyingOnGround;
			case NpcAction::LookAtWatch: return data.LookAtWatch;
			case NpcAction::BadSmell: return data.BadSmell;
			case NpcAction::Panic: return data.Panic;
			case NpcAction::Eating: return posture.Eat;
			case NpcAction::Cry: return posture.Cry;
			default: return {};
		}
	}();
	if (!key.empty()) Load(Activity, key, Slot::Role);
}

void SwapRole::OverrideRolesClipExtra(NpcAction npcSubRole) {
	// This also clears the key, so asking for Clapping twice loads it twice. An action that has no
	// extra clip, such as Drinking, just ends the one before.
	ReleaseOverrideRolesClipExtra();
	if (npcSubRole == NpcAction::Idle) {
		// Idle goes into the role slot, not the extra one, and needs no load.
		PutAny(Slot::Role, currentMainAnimationClips->Idle);
		return;
	}
	const std::string key = npcSubRole == NpcAction::Dancing    ? Drawn(Data().Dance)
							: npcSubRole == NpcAction::Shouting ? Drawn(Data().Shocked)
							: npcSubRole == NpcAction::Clapping ? Drawn(Data().Clapping)
																: std::string();
	if (!key.empty()) Load(Extra, key, Slot::Extra);
}

// Asked for the one that is there already, it loads nothing. Of two loads the one that ends last wins.
void SwapRole::Load(Use use, const std::string& key, const char* slot) {
	if (keys_[use] == key) return;
	ReleaseClip(use);
	// Noted before the load starts, so that a second request for the same key returns early while
	// the first is still under way.
	keys_[use] = key;
	op[use] = AddressablesUtility::LoadAssetAsync<engine::AnimationClip>(
		key, this, [this, slot](const engine::AnimationClip* clip) {
			if (clip) animator->SetClip(slot, clip);
		});
}

engine::Task<> SwapRole::SetFightingAnim(int index) {
	const auto at = static_cast<std::size_t>(index);
	// Releasing first clears both keys, so both clips load afresh even if the same index is asked
	// for again.
	ReleaseClip(Activity);
	ReleaseClip(Extra);
	Load(Activity, Data().Fighting.at(at), Slot::Role);
	Load(Extra, Data().FightingIdle.at(at), Slot::FightIdle);
	// Copies, because another call may replace the handles in op while this one waits; it still
	// waits for its own two loads.
	const Clip fighting = op[Activity], waiting = op[Extra];
	co_await fighting.Done();
	co_await waiting.Done();
}

}  // namespace game
