#include "game/world/sound/UISoundEmitter.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(UISoundEmitter);

void UISoundEmitter::Enabled() {
	if (_playSoundOnEnable) OnSoundEmitted(_soundToPlay);
}

}  // namespace game
