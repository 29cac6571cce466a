#pragma once

#include <map>

#include "engine/scene/Component.h"
#include "game/sound/EventMusicLayerGroup.h"

namespace game {

// Fades the layers of the city's music in and out. Events add layers for a while; a place can have one for itself,
// which silences the others until it is released. Now and then the music is muffled for some minutes.
class MusicSystem : public engine::Component {
public:
	static inline engine::Ref<MusicSystem> Instance;

	void EnableMusicSystem();

	// --- layers by their names
	void TurnLayerOn(const std::string& id);  // not while a place has the music
	void TurnLayerOff(const std::string& id);
	void ForceLayerOn(const std::string& id, float startDuration);
	void SetLayerVolume(const std::string& layer, float time, float startDelay, float value);  // dB

	// --- layers for a while
	void OnEventTrigger(GEvent gEvent);
	void ActivateRandomlayer();
	void RemoveRandomLayer();
	const std::vector<MusicLayers>& ActiveLayers() const { return activeLayers; }

	// --- layers until they are taken away
	void ActivateChaseLayer() { Join(MusicLayers::Chase); }
	void DeactivateChaseLayer() { TurnOff(MusicLayers::Chase); }
	void ActivateBoomBox() { Join(MusicLayers::BoomBox); }
	void DeactivateBoomBox() { TurnOff(MusicLayers::BoomBox); }

	// --- a place's own music; a second layer plays beside the first
	void OverrideLayers(MusicLayers targetLayer, float startDuration = 1);
	void SwitchLayer(MusicLayers targetLayer);
	// With the last of the place's layers the others come back.
	void RemoveLayer(MusicLayers id);
	void ReleaseOverride();
	bool IsOverridden() const { return !_soloLayers.empty(); }

	// --- muffling
	void MuteMainMusic();
	void SetHighPass() { LerpLowPassValue(passTranistionDuration, maxPassValue); }
	void SetLowPass() { LerpLowPassValue(passTranistionDuration, minPassValue); }
	void FastHighValue() { LerpLowPassValue(fastPassTransition, maxPassValue); }
	void LerpLowPassValue(float transitionDuration, float targetValue);
	void CheckIfShouldGoHighPass(GEvent gEvent);

protected:
	void Created() override;
	void Enabled() override;
	void Started() override;
	void Frame() override;
	void Disabled() override;

private:
	void TurnOn(MusicLayers layer);
	void TurnOff(MusicLayers layer);
	void Join(MusicLayers layer);
	void Activate(MusicLayers layer);
	void Deactivate(std::size_t index);
	void UpdateTimers();
	void UpdateMuffling();
	void StepBackForFanfares();
	engine::Routine FadeLayer(std::string parameter, float time, float startDelay, float value);
	engine::Routine FadeLowPass(float duration, float targetValue);

	engine::Asset<EventMusicLayerGroup> musicGroups;
	std::map<std::string, engine::RoutineHandle> changeLayerCalls;

	std::vector<MusicLayers> activeLayers;  // those for a while, in the order in which they came
	std::vector<float> activelayerTimer;    // seconds left to each of them
	std::vector<MusicLayers> _soloLayers;   // those that a place has for itself
	float layerLength = 30;
	std::size_t soundsLimit = 4;

	bool lowpassMode = false;
	float silenceTimer = 0;
	float passedDuration = 0;
	float silenceLength = 133;  // seconds muffled
	float songDuration = 399;   // seconds open
	float passTranistionDuration = 10;
	float fastPassTransition = 1;
	float maxPassValue = 20000;  // Hz
	float minPassValue = 500;
	std::string lowPassKey = "LowPassMusic";
	float beneathFanfares = -8;  // dB
	engine::RoutineHandle passTransitionRountine;

	BOOST_DESCRIBE_CLASS(MusicSystem, (engine::Component), (), (),
						 (musicGroups, layerLength, soundsLimit, silenceLength, songDuration, passTranistionDuration,
						  fastPassTransition, maxPassValue, minPassValue, lowPassKey, beneathFanfares))
};

}  // namespace game
