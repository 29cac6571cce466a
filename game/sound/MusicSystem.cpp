/*
 * Mixes the city's music by moving the volume of each layer and one low-pass filter on the shared
 * mixer. Two lists say what should sound: activeLayers, where each entry has its own timer, and
 * _soloLayers, which belongs to a place and holds back the first. Triggered events add timed
 * layers or open the filter, and Frame counts the timers down. After Created, changes to a layer's
 * volume go through SetLayerVolume, which keeps one fade for each layer. The system stays off
 * until EnableMusicSystem is called.
 */
#include "game/sound/MusicSystem.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/base/Reflect.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/Sound.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/sound/SoundManager.h"

namespace game {

using engine::Clock;

namespace {

REGISTER_ASSET(EventMusicLayerGroup);
REGISTER_COMPONENT(MusicSystem);

constexpr const char* k_VolumeKey = "V";  // after the layer's name
constexpr std::array RandomLayers{MusicLayers::Base, MusicLayers::Club, MusicLayers::Funny, MusicLayers::Spacey,
								  MusicLayers::Percussion};
// Something good has happened, and the music opens up.
constexpr std::array HighPassEvents{GEvent::CarPurchased,  GEvent::MissionSucces,       GEvent::ReleaseVideo,
									GEvent::OfferBought,   GEvent::CustomizationBought, GEvent::GemBought,
									GEvent::SkippitBought, GEvent::LootboxOpen};

std::string NameOf(MusicLayers layer) {
	return std::string(engine::EnumName(layer));
}

bool Has(const auto& list, const auto& item) {
	return std::find(std::begin(list), std::end(list), item) != std::end(list);
}

}  // namespace

void MusicSystem::Created() {
	Instance = this;
	// The mixer may still stand as the last city left it.
	for (const MusicLayers layer : engine::EnumValues<MusicLayers>())
		engine::Sound::Current().Mix().Set(NameOf(layer) + k_VolumeKey, engine::Mixer::Silent);
	SetEnabled(false);
}

void MusicSystem::EnableMusicSystem() {
	for (const MusicLayers layer : activeLayers) TurnOn(layer);
	SetEnabled(true);
	ActivateRandomlayer();
}

void MusicSystem::Enabled() {
	auto& triggered = GlobalEventSystem::Instance->EventTriggered;
	triggered.Add(this, &MusicSystem::OnEventTrigger);
	triggered.Add(this, &MusicSystem::CheckIfShouldGoHighPass);
}

void MusicSystem::Disabled() {
	if (GlobalEventSystem::Instance) GlobalEventSystem::Instance->EventTriggered.RemoveAll(this);
}

void MusicSystem::Started() {
	engine::Sound::Current().Mix().Set(lowPassKey, maxPassValue);
}

void MusicSystem::Frame() {
	UpdateTimers();
	UpdateMuffling();
	StepBackForFanfares();
}

// --- layers by their names

void MusicSystem::TurnLayerOn(const std::string& id) {
	if (!IsOverridden()) SetLayerVolume(id, 1, 0, 0);
}

void MusicSystem::TurnLayerOff(const std::string& id) {
	SetLayerVolume(id, 2, 1, engine::Mixer::Silent);
}

void MusicSystem::ForceLayerOn(const std::string& id, float startDuration) {
	SetLayerVolume(id, startDuration, 0, 0);
}

void MusicSystem::SetLayerVolume(const std::string& layer, float time, float startDelay, float value) {
	engine::RoutineHandle& fade = changeLayerCalls[layer];
	// The older fade must stop first, or both would write to the same parameter. TurnLayerOff
	// waits a second before its fade begins, so a layer turned on again within that second does
	// not dip at all.
	fade.Stop();
	fade = Run(FadeLayer(layer + k_VolumeKey, time, startDelay, value));
}

engine::Routine MusicSystem::FadeLayer(std::string parameter, float time, float startDelay, float value) {
	co_await engine::Seconds(startDelay);
	engine::Mixer& mixer = engine::Sound::Current().Mix();
	const float start = mixer.Get(parameter);
	for (float t = 0; t < time;) {
		t += Clock::Delta();
		co_await engine::EndOfFrame();
		mixer.Set(parameter, engine::Lerp(start, value, t / time));
	}
}

void MusicSystem::TurnOn(MusicLayers layer) {
	TurnLayerOn(NameOf(layer));
}
void MusicSystem::TurnOff(MusicLayers layer) {
	TurnLayerOff(NameOf(layer));
}

// --- layers for a while

void MusicSystem::OnEventTrigger(GEvent gEvent) {
	const auto& groups = musicGroups->musicLayers;
	const auto group = std::find_if(groups.begin(), groups.end(), [&](const auto& g) { return g.gEvent == gEvent; });
	if (group == groups.end()) return;
	// Room is made before the choice, so the layer that has just left may be picked again.
	if (activeLayers.size() >= soundsLimit) RemoveRandomLayer();

	std::vector<MusicLayers> candidates;
	for (const MusicLayers layer : group->relatedLayers) {
		if (!Has(activeLayers, layer) && !Has(candidates, layer)) candidates.push_back(layer);
	}
	if (!candidates.empty()) Activate(engine::Random::Pick(candidates));
}

void MusicSystem::ActivateRandomlayer() {
	Activate(engine::Random::Pick(RandomLayers));
}

void MusicSystem::Activate(MusicLayers layer) {
	// The layer is listed even while a place has the music and TurnOn does nothing;
	// ReleaseOverride lets it be heard if its time is not up by then.
	activeLayers.push_back(layer);
	activelayerTimer.push_back(layerLength);
	TurnOn(layer);
}

void MusicSystem::RemoveRandomLayer() {
	if (!activeLayers.empty())
		Deactivate(static_cast<std::size_t>(engine::Random::Below(static_cast<int>(activeLayers.size()))));
}

void MusicSystem::Deactivate(std::size_t index) {
	const MusicLayers layer = activeLayers[index];
	// Both lists share their indices, so an entry has to leave them together. The same layer can
	// be listed twice, as ActivateRandomlayer does not look at what is already there.
	activeLayers.erase(activeLayers.begin() + static_cast<std::ptrdiff_t>(index));
	activelayerTimer.erase(activelayerTimer.begin() + static_cast<std::ptrdiff_t>(index));
	// Another reason to hear it may remain.
	if (!Has(activeLayers, layer) && !Has(_soloLayers, layer)) TurnOff(layer);
}

void MusicSystem::UpdateTimers() {
	// Backwards, because Deactivate erases at i and moves the later entries down. If the last two
	// run out in the same frame, the second goes and the first gets a new layerLength.
	for (std::size_t i = activeLayers.size(); i-- > 0;) {
		activelayerTimer[i] -= Clock::Delta();
		if (activelayerTimer[i] > 0) continue;
		if (activeLayers.size() == 1)
			activelayerTimer[i] = layerLength;  // the city is never without music
		else
			Deactivate(i);
	}
}

void MusicSystem::Join(MusicLayers layer) {
	if (activeLayers.size() >= soundsLimit) RemoveRandomLayer();
	// It gets no entry in activeLayers and so no timer; DeactivateChaseLayer or DeactivateBoomBox
	// has to turn it off.
	TurnOn(layer);
}

// --- a place's own music

void MusicSystem::OverrideLayers(MusicLayers targetLayer, float startDuration) {
	if (IsOverridden()) return SwitchLayer(targetLayer);
	_soloLayers = {targetLayer};
	for (const MusicLayers layer : activeLayers) TurnOff(layer);
	// Comes after the loop, because the target may be in activeLayers as well, and the later fade
	// replaces the earlier one.
	ForceLayerOn(NameOf(targetLayer), startDuration);
}

void MusicSystem::SwitchLayer(MusicLayers targetLayer) {
	if (Has(_soloLayers, targetLayer)) return;
	_soloLayers.push_back(targetLayer);
	ForceLayerOn(NameOf(targetLayer), 1);
}

void MusicSystem::RemoveLayer(MusicLayers id) {
	if (_soloLayers == std::vector{id}) return ReleaseOverride();
	std::erase(_soloLayers, id);
	TurnOff(id);
}

void MusicSystem::ReleaseOverride() {
	// The list is emptied first, since TurnLayerOn refuses while it holds anything. Off goes
	// before on, so that a layer in both lists ends up audible.
	for (const MusicLayers layer : std::exchange(_soloLayers, {})) TurnOff(layer);
	for (const MusicLayers layer : activeLayers) TurnOn(layer);
}

void MusicSystem::StepBackForFanfares() {
	constexpr float Speed = 20;  // dB a second
	engine::Mixer& mixer = engine::Sound::Current().Mix();
	const bool hasFanfare = SoundManager::Instance && SoundManager::Instance->HearsFanfare();
	// At this speed the way from 0 to -8 dB takes 0.4 seconds.
	mixer.Set("Layers",
			  engine::MoveTowards(mixer.Get("Layers"), hasFanfare ? beneathFanfares : 0, Speed * Clock::RealDelta()));
}

// --- muffling

void MusicSystem::UpdateMuffling() {
	if (lowpassMode) {
		silenceTimer -= Clock::Delta();
		if (silenceTimer > 0) return;
		lowpassMode = false;
		SetHighPass();
	} else {
		// Counts only while the music is open: with the defaults, 399 seconds open are followed by
		// 133 muffled. A call of MuteMainMusic from elsewhere does not reset it, so music muffled
		// after 300 seconds has 99 left once it opens again.
		passedDuration += Clock::Delta();
		if (passedDuration < songDuration) return;
		passedDuration = 0;
		MuteMainMusic();
	}
}

void MusicSystem::MuteMainMusic() {
	if (lowpassMode) return;
	SetLowPass();
	silenceTimer = silenceLength;
	lowpassMode = true;
}

void MusicSystem::CheckIfShouldGoHighPass(GEvent gEvent) {
	if (!Has(HighPassEvents, gEvent)) return;
	// Otherwise UpdateMuffling would go on counting silenceTimer down and later start another,
	// slower fade to the open value.
	lowpassMode = false;
	FastHighValue();
}

void MusicSystem::LerpLowPassValue(float transitionDuration, float targetValue) {
	passTransitionRountine.Stop();
	passTransitionRountine = Run(FadeLowPass(transitionDuration, targetValue));
}

engine::Routine MusicSystem::FadeLowPass(float duration, float targetValue) {
	engine::Mixer& mixer = engine::Sound::Current().Mix();
	const float start = mixer.Get(lowPassKey);
	for (float elapsed = 0; elapsed <= duration;) {
		elapsed += Clock::Delta();
		// The steps are even in Hz: on the way from 20000 to 500 in 10 seconds, the filter stands
		// at about 10250 after 5.
		mixer.Set(lowPassKey, engine::Lerp(start, targetValue, elapsed / duration));
		co_await engine::EndOfFrame();
	}
}

}  // namespace game
