/*
 * Plays a record through an audio source and then hands itself back to the manager. Init loads the
 * record, the setters shape the sound, and PlaySound or PlaySoundWithDelay starts a routine that
 * waits for the end. That end, StopSound and Disabled all lead to ReturnToPool, which ignores an
 * emitter that is no longer active, so several of them may happen for one sound.
 */
#include "game/sound/SoundEmitter.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER_COMPONENT(SoundEmitter);

void SoundEmitter::Init(SoundRecord data) {
	soundData = std::move(data);
	audioSource->Stop();  // one that plays on awake has begun its last sound again
	audioSource->SetClip(soundData->clip);
	audioSource->SetLoop(soundData->loop);
	audioSource->SetPlayOnAwake(soundData->playOnAwake);
}

void SoundEmitter::SetMixerGroup(const std::string& group) {
	audioSource->SetGroup(group);
}
void SoundEmitter::WithRandomPitch(float min, float max) {
	audioSource->SetPitch(audioSource->Pitch() + engine::Random::Range(min, max));
}
void SoundEmitter::WithNormalPitch() {
	audioSource->SetPitch(1);
}
void SoundEmitter::SetInSpace(bool inSpace) {
	audioSource->SetInSpace(inSpace);
}
void SoundEmitter::WithVolume(float volume) {
	audioSource->SetVolume(volume);
}
void SoundEmitter::WithLoop() {
	audioSource->SetLoop(true);
}
void SoundEmitter::SetMute(bool mute) {
	audioSource->SetMute(mute);
}

void SoundEmitter::PlaySound() {
	// An earlier routine would otherwise go on waiting beside the new one, and both would play and
	// return this emitter.
	playingCoroutine.Stop();
	if (Owner().IsActive()) playingCoroutine = Run(PlayToTheEnd(0));
}

void SoundEmitter::PlaySoundWithDelay(int times) {
	constexpr double delay = 0.2;  // two at once would only be louder
	playingCoroutine.Stop();
	if (Owner().IsActive()) playingCoroutine = Run(PlayToTheEnd(delay * times));
}

engine::Routine SoundEmitter::PlayToTheEnd(double delay) {
	if (delay > 0) co_await engine::Seconds(delay);
	audioSource->Play();
	const std::function<bool()> hasEnded = [this] { return !audioSource->IsPlaying(); };
	// Play comes before this wait, or the silent source would count as ended at once.
	co_await engine::Until(hasEnded);
	if (SoundManager::Instance) SoundManager::Instance->ReturnToPool(*this);
}

void SoundEmitter::StopSound() {
	// The routine goes first: left waiting, it would see the silent source and could return the
	// emitter when it already has a new sound.
	playingCoroutine.Stop();
	audioSource->Stop();
	if (SoundManager::Instance) SoundManager::Instance->ReturnToPool(*this);
}

void SoundEmitter::Disabled() {
	if (SoundManager::Instance) SoundManager::Instance->ReturnToPool(*this);
}

}  // namespace game
