/*
 * Keeps one list of emitters that play and one of those that wait, and moves them between the two.
 * A builder asks CanPlaySound, takes an emitter with Get and lists it as active; ReturnToPool
 * brings it back when it ends, is stopped or is switched off. The limits are counted from the
 * active list, so an emitter needs its record before it is listed. Muting follows the player's
 * settings and acts on the mixer, not on single emitters.
 */
#include "game/sound/SoundManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/sound/Sound.h"
#include "game/core/GameSettings.h"
#include "game/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(SoundManager);

// Only spawns and stores the manager. Init is a separate step and needs GameSettings::Instance to
// be there.
void SoundManager::CreateInstance() {
	Instance = &engine::Content::Load<engine::Template>("SoundManager").Spawn<SoundManager>();
}

void SoundManager::Init() {
	engine::Sound::Current().SetMixer(*mixer);
	soundInitializer->Init();
	Owner().KeepAcrossScenes();
	GameSettings& settings = *GameSettings::Instance;
	settings.OnMusicChanged.Add(this, &SoundManager::SetMusicMute);
	settings.OnSfxChanged.Add(this, &SoundManager::SetSoundMute);
	// The stored choices were told before anybody could hear of them here.
	SetMusicMute(settings.SettingsData.useMusic);
	SetSoundMute(settings.SettingsData.useSfx);
}

void SoundManager::Disabled() {
	if (!GameSettings::Instance) return;
	GameSettings::Instance->OnMusicChanged.RemoveAll(this);
	GameSettings::Instance->OnSfxChanged.RemoveAll(this);
}

void SoundManager::ClearSoundManager() {
	// The list is emptied before its emitters are destroyed. If that switches them off,
	// ReturnToPool finds nothing to remove, and the loop's own vector stays unchanged.
	for (const auto& emitter : std::exchange(activeSoundEmitters, {})) emitter->Owner().Destroy();
	for (const auto& emitter : std::exchange(soundPool, {})) {
		if (emitter) emitter->Owner().Destroy();
	}
}

// --- who plays

// Of a crowd that doesn't cry out as one.
bool SoundManager::IsVoice(const SoundData& data) {
	// Rests on the order of the enum: whatever stands between these two, both included, counts as
	// a voice.
	return data.sound >= Sounds::NpcMaleOnPunched && data.sound <= Sounds::NpcFemaleScared;
}

// Voices are limited by sound, over all its records, the rest by single record, and a looped sound
// plays once at a time. With the default limits a fourth equal voice is refused, and so is a
// thirty-first emitter of one record.
bool SoundManager::CanPlaySound(const SoundData& data) const {
	if (IsVoice(data) && CountActive(data) >= maxVoices) return false;
	if (data.loop) return !IsSoundActive(data);
	int count = 0;
	// Compares addresses, so two records with the same content are counted apart.
	for (const auto& emitter : activeSoundEmitters) count += emitter->Data().get() == &data;
	return count < maxSoundInstances;
}

int SoundManager::CountActive(const SoundData& data) const {
	return static_cast<int>(std::ranges::count_if(
		activeSoundEmitters, [&](const auto& emitter) { return emitter->Data()->sound == data.sound; }));
}

const std::string& SoundManager::GroupOf(const SoundData& data) const {
	return !data.group.empty() ? data.group : data.isMusic ? musicMixerGroup : soundMixerGroup;
}

bool SoundManager::HearsFanfare() const {
	return std::ranges::any_of(activeSoundEmitters, [](const auto& emitter) { return emitter->Data()->isFanfare; });
}

void SoundManager::AddActiveSoundEmitters(SoundEmitter& emitter) {
	activeSoundEmitters.emplace_back(&emitter);
}

bool SoundManager::RemoveActiveSoundEmitters(SoundEmitter& emitter) {
	return std::erase(activeSoundEmitters, &emitter) > 0;
}

// Entries whose object has gone are dropped first, so that the last one can be used. The emitter
// is handed out active, as its Play calls do nothing otherwise, and a pooled one holds its old
// record until Init.
SoundEmitter& SoundManager::Get() {
	std::erase_if(soundPool, [](const auto& emitter) { return !emitter; });
	if (soundPool.empty()) return soundEmitterPrefab->Spawn<SoundEmitter>(&Owner());
	SoundEmitter& emitter = *soundPool.back();
	soundPool.pop_back();
	emitter.Owner().SetActive(true);
	return emitter;
}

void SoundManager::ReturnToPool(SoundEmitter& emitter) {
	if (!RemoveActiveSoundEmitters(emitter)) return;  // it is back already
	engine::Object& object = emitter.Owner();
	// Comes after the removal from the active list, because it may call Disabled, which leads back
	// here; that second call then ends at the check above.
	object.SetActive(false);
	// With the default size, an emitter that comes back while 100 wait is destroyed.
	if (soundPool.size() >= maxPoolSize) return object.Destroy();
	object.SetParent(&Owner());  // what it hung on may go with its scene
	soundPool.emplace_back(&emitter);
}

void SoundManager::StopSound(Sounds sound) {
	const auto playing = std::find_if(activeSoundEmitters.begin(), activeSoundEmitters.end(),
									  [&](const auto& emitter) { return emitter->Data()->sound == sound; });
	// StopSound erases the emitter from the list just searched, so the iterator must not be used
	// after this.
	if (playing != activeSoundEmitters.end()) (*playing)->StopSound();
}

// --- switches

void SoundManager::SetMusicMute(bool useMusic) {
	// The argument says whether music is wanted, the flag the opposite: true clears the mute.
	muteMusic = !useMusic;
	engine::Sound::Current().Mix().Set("Music", useMusic ? 0 : engine::Mixer::Silent);
}

void SoundManager::SetSoundMute(bool useSFX) {
	muteSound = !useSFX;
	engine::Sound::Current().Mix().Set("Audio", useSFX ? 0 : engine::Mixer::Silent);
}

void SoundManager::SetMuteSounds(const std::vector<engine::Ref<SoundEmitter>>& emitters, bool isMute) {
	for (auto emitter = emitters.rbegin(); emitter != emitters.rend(); ++emitter) (*emitter)->SetMute(isMute);
}

}  // namespace game
