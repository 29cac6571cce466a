/*
 * Plays its clip if it has one, else the sound of its type; without AddClickSound it stays silent.
 */
#include "game/ui/widgets/ButtonEffects.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(ButtonEffects);

void ButtonEffects::Play() const {
	if (!AddClickSound) return;
	clip ? UIMaster::Instance().Play(clip) : UIMaster::Instance().PlaySound(soundType);
}

}  // namespace game
