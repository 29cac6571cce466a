#include "game/sound/SoundHandler.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Reflect.h"
#include "engine/scene/ClassInfo.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER_COMPONENT(SoundHandler);

void SoundHandler::Initialize(ISoundEntity& entity, const SoundTable& table) {
	Listen(entity);
	AddSounds(table);
}

void SoundHandler::Initialize(ISoundEntity& entity, Sounds sound, const std::vector<SoundRecord>& records) {
	Listen(entity);
	AddSounds(sound, records);
}

void SoundHandler::Listen(ISoundEntity& entity) {
	// Bound anew, it is still heard once; a drum that is thrown is two entities in one object.
	entity.OnSoundEmitted.Remove(this, &SoundHandler::PlaySound);
	entity.OnSoundStopped.Remove(this, &SoundHandler::StopSound);
	entity.OnSoundEmitted.Add(this, &SoundHandler::PlaySound);
	entity.OnSoundStopped.Add(this, &SoundHandler::StopSound);
}

void SoundHandler::PlaySound(Sounds sound) {
	if (!SoundManager::Instance) return;  // a scene that a developer started by itself has none
	const auto records = soundData.find(sound);
	if (records == soundData.end())
		return engine::Log::Error("The {} does not exist check sound data", engine::EnumName(sound));
	std::vector<SoundRecord> fitting = records->second;
	std::erase_if(fitting, [this](const auto& r) { return r->ground != Ground::Any && r->ground != ground_; });
	if (fitting.empty()) return;  // silent on such ground
	SoundManager::Instance->CreateSound()
		.WithSoundData(engine::Random::Pick(fitting))
		.WithPosition(Owner().Position())
		.WithParent(parentNull ? nullptr : &Owner())
		.Play();
}

void SoundHandler::StopSound(Sounds sound) {
	if (SoundManager::Instance) SoundManager::Instance->StopSound(sound);
}

}  // namespace game
