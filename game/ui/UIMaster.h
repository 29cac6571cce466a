/*
 * Declares the one source of interface sounds and the clips it plays. Sounds arrive in two ways:
 * game-wide `Sounds` go through ISoundEntity to the SoundHandler attached in Created, while
 * `UISounds` and the named methods play this object's own clips.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "game/core/kinds/ISoundEntity.h"

namespace engine {
class AudioSource;
class Button;
}  // namespace engine

namespace game {

struct UISettings {
	engine::Asset<engine::SoundClip> ClickSound;
	engine::Asset<engine::SoundClip> closeSound;
	engine::Asset<engine::SoundClip> missionInfo;
	BOOST_DESCRIBE_CLASS(UISettings, (), (ClickSound, closeSound, missionInfo), (), ())
};

// The sounds of buttons and screens, from the title to the city. Every button clicks by itself.
class UIMaster : public engine::Component, public ISoundEntity {
public:
	enum class UISounds { Win, Lose, Open, Close };

	// Made when first asked for.
	static UIMaster& Instance();
	// Can be called again without doubling the sounds.
	static void HearButtons();

	void PlaySound(Sounds sound) { OnSoundEmitted(sound); }
	void StopSound(Sounds sound) { OnSoundStopped(sound); }
	void PlaySound(UISounds sound);
	void Play(const engine::Asset<engine::SoundClip>& clip);
	void PlayClickSound();
	void PlayCloseSound();
	void PlayWinSound();
	void PlayLoseSound();
	// Takes whether effects are wanted, not whether to mute: true makes them audible.
	void SetMute(bool useSFX);

protected:
	void Created() override;

private:
	// Static, so it can be registered before the object exists; the first click that needs a
	// common sound creates it.
	static void Answer(engine::Button& button);

	static inline engine::Ref<UIMaster> instance_;
	UISettings _settings;
	engine::Ref<engine::AudioSource> _audioSource;
	engine::Asset<engine::SoundClip> winSound;
	engine::Asset<engine::SoundClip> loseSound;
	BOOST_DESCRIBE_CLASS(UIMaster, (engine::Component), (), (), (_settings, _audioSource, winSound, loseSound))
};
BOOST_DESCRIBE_ENUM(UIMaster::UISounds, Win, Lose, Open, Close)

}  // namespace game
