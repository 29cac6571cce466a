/*
 * Gives a part of the interface a SoundHandler on its own object, which must be bound in Created
 * before Enabled can be heard.
 */
#include "game/sound/UISoundEmitter.h"

#include "engine/scene/ClassInfo.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(UISoundEmitter);

void UISoundEmitter::Created() {
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
}

void UISoundEmitter::Enabled() {
	if (_playSoundOnEnable) OnSoundEmitted(_soundToPlay);
}

}  // namespace game
