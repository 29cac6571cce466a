#include "game/sound/EventSounds.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER_COMPONENT(EventSounds);

void EventSounds::Enabled() {
	GlobalEventSystem::Instance->EventTriggered.Add(this, &EventSounds::Hear);
}

void EventSounds::Disabled() {
	if (GlobalEventSystem::Instance) GlobalEventSystem::Instance->EventTriggered.RemoveAll(this);
}

void EventSounds::Hear(GEvent event) {
	if (!SoundManager::Instance) return;
	for (const Entry& entry : sounds) {
		if (entry.event != event) continue;
		SoundManager::Instance->CreateSound().WithSoundData(std::make_shared<const SoundData>(entry.sound)).Play();
	}
}

}  // namespace game
