/*
 * Turns subtitle clips into keys for the localized text that the track is bound to. Each clip
 * hands its key to a behaviour, and the mixer reads those every frame to set the text and show or
 * hide its object.
 */
#include "game/onboarding/cutscene/SubtitleTrack.h"

#include "engine/ui/LocalizedText.h"

namespace game {

REGISTER_TRACK(SubtitleTrack, SubtitleClip);

std::unique_ptr<engine::ClipBehaviour> SubtitleClip::CreatePlayable(engine::Object&) const {
	auto behaviour = std::make_unique<SubtitleBehavior>();
	behaviour->subtitleText = subtitleText;
	return behaviour;
}

std::unique_ptr<engine::TrackMixer> SubtitleTrack::CreateTrackMixer(engine::Object&, int) const {
	return std::make_unique<SubtitleTrackMixer>();
}

void SubtitleTrackMixer::ProcessFrame(std::span<const Input> inputs, engine::Object* bound) {
	auto* text = bound ? bound->Get<engine::LocalizedText>() : nullptr;
	if (!text) return;
	float weight = 0;
	for (const Input& input : inputs) {
		if (input.weight <= 0) continue;
		weight = std::max(weight, input.weight);
		auto& clip = static_cast<SubtitleBehavior&>(*input.behaviour);
		// A key is set once per behaviour, not on every frame that its clip lasts.
		if (std::exchange(clip.consumed, true)) continue;
		text->SetKey(clip.subtitleText);
	}
	const bool isShown = bound->IsSwitchedOn();
	bound->SetActive(weight > 0.1f);
	if (!isShown && bound->IsActive()) text->Refresh();
}

}  // namespace game
