/*
 * Makes itself the sound system's listener when enabled, and turns places in the world into
 * offsets from the ear.
 */
#include "engine/sound/AudioListener.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/sound/Sound.h"

namespace engine {

REGISTER_COMPONENT(AudioListener);

void AudioListener::Enabled() {
	Sound::Current().SetListener(*this);
}

glm::vec3 AudioListener::Position() const {
	return target ? target->Position() : Owner().Position();
}

glm::vec3 AudioListener::Hear(const glm::vec3& place) const {
	// Only the owner's rotation is undone, so distances stay as they are.
	return glm::inverse(Owner().Rotation()) * (place - Position());
}

}  // namespace engine
