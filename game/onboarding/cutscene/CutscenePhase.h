#pragma once

#include "engine/content/Template.h"
#include "engine/sound/SoundClip.h"
#include "game/onboarding/OnBoardingPhaseBase.h"

namespace engine {
class Director;
class SignalReceiver;
}  // namespace engine

namespace game {

// The very first thing that a newcomer sees: a short film about the city, in the player's language.
class CutscenePhase : public OnBoardingPhaseBase {
public:
	void Init() override;
	void FinishCutscene();

protected:
	void Created() override;
	void Disabled() override;

private:
	void OnAudioLoaded(const engine::SoundClip* voice);
	void SetupCutscene(const engine::Template* cutscene);
	void SetupTracks(engine::Director& director);
	void PassOver();
	void ShowCity();
	void Play();

	engine::Ref<engine::Object> subtitles;
	std::string openingCutscene;  // loaded only when it is needed, as the voices are
	std::string voiceOver_ar;
	std::string voiceOver_en;
	engine::AssetHandle<engine::Template> cutscene_;
	engine::AssetHandle<engine::SoundClip> voice_;
	engine::Ref<engine::Object> cutsceneObject;
	engine::Ref<engine::SignalReceiver> _signalReceiver;
	std::string currentVoiceOver;
	std::string locale;
	bool finished_ = false;

	BOOST_DESCRIBE_CLASS(CutscenePhase, (OnBoardingPhaseBase), (FinishCutscene), (),
						 (subtitles, openingCutscene, voiceOver_ar, voiceOver_en))
};

}  // namespace game
