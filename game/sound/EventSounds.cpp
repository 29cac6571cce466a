/*
 * Plays a clip through its AudioSource for each entry whose event is triggered, and listens only
 * while enabled. Several entries for the same event sound together, since the loop does not stop
 * at the first.
 */
#include "game/sound/EventSounds.h"

#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(EventSounds);

void EventSounds::Enabled() {
	GlobalEventSystem::Instance->EventTriggered.Add(this, &EventSounds::Hear);
}

void EventSounds::Disabled() {
	if (GlobalEventSystem::Instance) GlobalEventSystem::Instance->EventTriggered.RemoveAll(this);
}

void EventSounds::Hear(GEvent event) {
	for (const Entry& entry : sounds) {
		if (entry.event == event) Get<engine::AudioSource>()->PlayOneShot(*entry.clip, entry.volume);
	}
}

}  // namespace game
