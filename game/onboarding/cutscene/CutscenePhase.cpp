/*
 * Shows the opening film by a chain of callbacks: Init loads the voice, its arrival loads the
 * cutscene, SetupCutscene spawns and binds that, and Play starts it a moment later. The film's own
 * signal, the Skip command, a missing template and a phase that is passed over all end in
 * FinishCutscene. Since that can happen between two links of the chain, the later ones look at
 * finished_ first.
 */
#include "game/onboarding/cutscene/CutscenePhase.h"

#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/text/Localization.h"
#include "engine/timeline/AudioTrack.h"
#include "engine/timeline/Director.h"
#include "engine/timeline/SignalReceiver.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/AddressablesUtility.h"
#include "game/onboarding/OnBoardingPhases.h"
#include "game/onboarding/cutscene/SubtitleTrack.h"
#include "game/ui/BlackScreen.h"

namespace game {

REGISTER_COMPONENT(CutscenePhase);

namespace {

constexpr glm::vec3 Stage{500, 500, 500};  // far from the city

}  // namespace

void CutscenePhase::Created() {
	_signalReceiver = Get<engine::SignalReceiver>();
}

void CutscenePhase::Disabled() {
	// Once finished_ is set, FinishCutscene has taken the command away itself; this is for a phase
	// that is disabled before its end.
	if (!finished_) engine::Console::Remove("Skip");
}

void CutscenePhase::Init() {
	if (IsKnown()) return Later(0.1, &CutscenePhase::PassOver);
	locale = engine::Localization::Get().Selected().code;
	// Every language but Arabic hears the English voice.
	currentVoiceOver = locale == "ar" ? voiceOver_ar : voiceOver_en;
	voice_ = AddressablesUtility::LoadAssetAsync<engine::SoundClip>(
		currentVoiceOver, this, [this](const engine::SoundClip* voice) { OnAudioLoaded(voice); });
}

void CutscenePhase::OnAudioLoaded(const engine::SoundClip*) {
	// The voice itself isn't looked at, so the film is loaded whatever came of it.
	cutscene_ = AddressablesUtility::LoadAssetAsync<engine::Template>(
		openingCutscene, this, [this](const engine::Template* cutscene) { SetupCutscene(cutscene); });
}

void CutscenePhase::SetupCutscene(const engine::Template* cutscene) {
	// Spawned after the end, the film would have nobody left to destroy it.
	if (finished_) return;
	if (!cutscene) return FinishCutscene();  // better no film than no game
	FirebaseAnalyticsClient::LogUserEvent("Cutscene_Started", true);
	cutsceneObject = &cutscene->Spawn();
	cutsceneObject->SetPosition(Stage);
	SetupTracks(*cutsceneObject->GetInChildren<engine::Director>(true));
	Later(0.1, &CutscenePhase::Play);
}

void CutscenePhase::SetupTracks(engine::Director& director) {
	for (const auto& track : director.Tracks()) {
		if (track->name == "EventTrack" && !track->markers.empty()) {
			// The first marker's signal ends the phase. The track is bound to this object because
			// the receiver that listens sits on it.
			_signalReceiver->On(track->markers.front().signal).Add(this, &CutscenePhase::FinishCutscene);
			director.SetBinding(*track, &Owner());
		}
		if (dynamic_cast<SubtitleTrack*>(track.get())) {
			director.SetBinding(*track, subtitles);
			// Muted when language and track disagree: for "ar" a track without "AR" in its name
			// gives true != false and is silent, one with it gives true != true and is heard.
			track->muted = (locale == "ar") != (track->name.find("AR") != std::string::npos);
		}
		auto* voice = track->name == "VoiceOver" ? track->Clip<engine::AudioClip>(0) : nullptr;
		if (voice) voice->audio = engine::Asset<engine::SoundClip>(currentVoiceOver);
	}
	// Comes last, so that the graph is built with the bindings, mutes and voice set above.
	director.RebuildGraph();
}

void CutscenePhase::PassOver() {
	ShowCity();
	FinishCutscene();
}

void CutscenePhase::ShowCity() {
	OnBoardingPhases::CityNeeded();
	if (auto* black = engine::World::Current().Find<BlackScreen>(true)) black->FadeOut(1);
}

void CutscenePhase::Play() {
	// The film may have ended during the short wait, and its object is destroyed then.
	if (finished_) return;
	engine::Console::Add("Skip", "Skip the film", this, &CutscenePhase::FinishCutscene);
	ShowCity();
	for (const auto& sheet : Owner().Children()) sheet->SetActive(true);
	cutsceneObject->GetInChildren<engine::Director>(true)->Play();
}

// By the film's end or by the player, whoever is first.
void CutscenePhase::FinishCutscene() {
	if (std::exchange(finished_, true)) return;
	engine::Console::Remove("Skip");
	engine::Log::Info("Finishing cutscene");
	FirebaseAnalyticsClient::LogUserEvent("Cutscene_Ended", true);
	// There is none when the phase was passed over or the template didn't load.
	if (cutsceneObject) cutsceneObject->Destroy();
	EndPhase(OnBoardingPhase::CutScene);
	cutscene_.Release();
	voice_.Release();
	Owner().Destroy();
}

}  // namespace game
