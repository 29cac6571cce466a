/*
 * Gathers the wishes for one sound and turns them into a playing emitter. The With calls only
 * store a value and return the builder, so their order is free, but a record must be set before
 * Play, which dereferences it. Play asks the manager for leave, takes an emitter from it, sets
 * that up and starts it.
 */
#include "game/sound/SoundBuilder.h"

#include "engine/base/Log.h"
#include "engine/base/Reflect.h"
#include "game/sound/SoundManager.h"

namespace game {

SoundBuilder& SoundBuilder::WithSoundData(SoundRecord data) {
	soundData = std::move(data);
	return *this;
}
SoundBuilder& SoundBuilder::WithPosition(const glm::vec3& place) {
	position = place;
	return *this;
}
SoundBuilder& SoundBuilder::WithRandomPich() {
	randomPich = true;
	return *this;
}
SoundBuilder& SoundBuilder::WithParent(engine::Object* object) {
	parent = object;
	return *this;
}

void SoundBuilder::Play() {
	if (!soundManager->CanPlaySound(*soundData)) return;
	// Counted before the new emitter is listed, or it would count itself and a first sound would
	// be delayed as a repeat.
	const int before = soundManager->CountActive(*soundData);
	SoundEmitter& emitter = soundManager->Get();
	emitter.Init(soundData);
	// Listed before SetParent, since a hidden parent may switch the emitter off, and ReturnToPool
	// takes back only what is listed.
	soundManager->AddActiveSoundEmitters(emitter);

	engine::Object* place = parent ? parent.Get() : &soundManager->Owner();
	emitter.Owner().SetParent(place);
	if (!emitter.Owner().IsActive()) return;  // what is hidden makes no sound, and the emitter is back already
	emitter.Owner().SetPosition(position);

	emitter.SetMixerGroup(soundManager->GroupOf(*soundData));
	// A pooled emitter still has the pitch of its last sound, and WithRandomPitch adds to it. From
	// 1 the result lies between 0.95 and 1.05.
	emitter.WithNormalPitch();
	if (randomPich || SoundManager::IsVoice(*soundData)) emitter.WithRandomPitch(-0.05f, 0.05f);
	if (soundData->isMusic || soundData->isUI)
		emitter.IsMusic();
	else
		emitter.Is3DSound();
	emitter.WithVolume(soundData->volume == 0 ? 1 : soundData->volume);

	engine::Log::Info("Playing Sound{}", engine::EnumName(soundData->sound));
	// A voice waits longer the more are heard: with two active it starts after 2 * 0.2 = 0.4
	// seconds, any other repeat after 0.2.
	if (before > 0 && !soundData->atOnce)
		emitter.PlaySoundWithDelay(SoundManager::IsVoice(*soundData) ? before : 1);
	else
		emitter.PlaySound();
}

}  // namespace game
