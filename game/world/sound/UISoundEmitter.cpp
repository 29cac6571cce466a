/*
 * Created gives the owner's SoundHandler the interface sounds, adding a handler if there is none;
 * Enabled emits _soundToPlay if _playSoundOnEnable is set.
 */
#include "game/world/sound/UISoundEmitter.h"

#include "engine/scene/ClassInfo.h"
#include "game/world/sound/SoundHandler.h"
#include "game/world/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(UISoundEmitter);

void UISoundEmitter::Created() {
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
}

void UISoundEmitter::Enabled() {
	if (_playSoundOnEnable) OnSoundEmitted(_soundToPlay);
}

}  // namespace game
