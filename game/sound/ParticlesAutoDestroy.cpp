/*
 * Waits until the ParticleEffect found in Started is no longer alive, then hides or destroys the
 * owner; without an effect nothing happens.
 */
#include "game/sound/ParticlesAutoDestroy.h"

#include "engine/render/ParticleEffect.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(ParticlesAutoDestroy);

void ParticlesAutoDestroy::Started() {
	ps = Get<engine::ParticleEffect>();
}

void ParticlesAutoDestroy::Frame() {
	if (!ps || ps->IsAlive()) return;
	hide ? Owner().SetActive(false) : Owner().Destroy();
}

}  // namespace game
