/*
 * Plays the interface's sounds through one object that is spawned at first use and kept across
 * scenes. HearButtons connects it to every button click; Answer then picks the button's own
 * effect, the close sound or the click sound. Volume follows the sound effects setting through
 * SetMute.
 */
#include "game/ui/UIMaster.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "engine/ui/Button.h"
#include "game/core/GameSettings.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/ui/widgets/ButtonEffects.h"

namespace game {

REGISTER_COMPONENT(UIMaster);

UIMaster& UIMaster::Instance() {
	if (!instance_) {
		instance_ = &engine::Content::Load<engine::Template>("UIMaster").Spawn<UIMaster>();
		instance_->Owner().KeepAcrossScenes();
	}
	return *instance_;
}

void UIMaster::HearButtons() {
	// Removing first keeps a repeated call from playing each click twice.
	engine::Button::AnyClicked.Remove(&UIMaster::Answer);  // of an earlier game
	engine::Button::AnyClicked.Add(&UIMaster::Answer);
}

void UIMaster::Created() {
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
	if (!GameSettings::Instance) return;
	GameSettings::Instance->OnSfxChanged.Add(this, &UIMaster::SetMute);
	// The event reports only later changes, so the present value is applied once by hand.
	SetMute(GameSettings::Instance->SettingsData.useSfx);
}

void UIMaster::SetMute(bool useSFX) {
	_audioSource->SetMute(!useSFX);
}

void UIMaster::Answer(engine::Button& button) {
	// A button with its own effects replaces the common sounds entirely.
	if (const auto* effects = button.Get<ButtonEffects>()) return effects->Play();
	const std::string& name = button.Owner().Name();
	// Names must match exactly: "back" gives the close sound, "Back" the click.
	name == "close" || name == "cancel" || name == "back" ? Instance().PlayCloseSound() : Instance().PlayClickSound();
}

// A clip that isn't set is silence.
void UIMaster::Play(const engine::Asset<engine::SoundClip>& clip) {
	if (clip) _audioSource->PlayOneShot(*clip);
}

void UIMaster::PlaySound(UISounds sound) {
	switch (sound) {
		case UISounds::Win: return PlayWinSound();
		case UISounds::Lose: return PlayLoseSound();
		case UISounds::Open: return PlayClickSound();
		case UISounds::Close: return PlayCloseSound();
	}
}

void UIMaster::PlayClickSound() {
	Play(_settings.ClickSound);
}

void UIMaster::PlayCloseSound() {
	Play(_settings.closeSound);
}

void UIMaster::PlayWinSound() {
	Play(winSound);
}

void UIMaster::PlayLoseSound() {
	Play(loseSound);
}

}  // namespace game
