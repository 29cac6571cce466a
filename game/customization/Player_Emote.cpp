/*
 * Loads an emote's clips and plays them on one animator layer, whose weight decides whether the
 * emote is seen. Each preview and each stop raises asked_, which lets a load that finishes late
 * notice that it is outdated. Frame ends an emote that has no idle clip once it has played
 * through.
 */
#include "game/customization/Player_Emote.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"

namespace game {

REGISTER_COMPONENT(Player_Emote);

using Clips = ConstStrings::ClipsNames;

void Player_Emote::Created() {
	if (!animator) animator = Get<engine::Animator>();
}

engine::Task<> Player_Emote::PreviewClip(std::string emoteId, bool haveIdle) {
	const int asked = ++asked_;
	Handle clip = engine::LoadLater<engine::AnimationClip>(emoteId);
	Handle idle;
	if (haveIdle) idle = engine::LoadLater<engine::AnimationClip>(emoteId + "_1");
	const engine::AnimationClip* loaded = co_await clip.Done();
	if (haveIdle) co_await idle.Done();
	// If a second preview starts during the first load, asked_ is 2 while the first still holds 1,
	// so the first gives up. A stop has the same effect.
	if (asked != asked_ || !loaded) co_return;
	op[0].Release();
	opIdle[0].Release();
	op[0] = clip;
	opIdle[0] = idle;
	// If the idle clip can't be loaded, the emote plays once, like one without it.
	PlayEmote(0, haveIdle && idle.Get());
}

void Player_Emote::PlayEmote(int index, bool haveIdle) {
	if (index < 0 || index >= equipCount) return;
	const auto place = static_cast<std::size_t>(index);
	animator->SetClip(Clips::PlayerEmote, op[place].Get());
	if (haveIdle) {
		animator->SetClip(Clips::PlayerEmoteIdle, opIdle[place].Get());
		animator->SetTrigger(ConstStrings::AnimatorStrings::Idle);
	} else {
		// Clears a trigger left unused by an earlier emote, which could otherwise lead this one
		// into the idle state.
		animator->ResetTrigger(ConstStrings::AnimatorStrings::Idle);
	}
	animator->Play(Clips::PlayerEmote, layerIndex);
	animator->SetLayerWeight(layerIndex, 1);
	endsByItself_ = !haveIdle;
}

void Player_Emote::StopEmote(int index) {
	++asked_;  // what is still on its way, too
	animator->SetLayerWeight(layerIndex, static_cast<float>(index));
}

bool Player_Emote::IsPlaying() const {
	return animator->LayerWeight(layerIndex) > 0;
}

// A gesture is over when its clip is; a dance goes on.
void Player_Emote::Frame() {
	if (endsByItself_ && IsPlaying() && animator->NormalisedTime(layerIndex) >= 1) StopEmote(0);
}

void Player_Emote::ReleaseClips() {
	for (auto* handles : {&op, &opIdle})
		for (Handle& handle : *handles) handle.Release();
}

}  // namespace game
