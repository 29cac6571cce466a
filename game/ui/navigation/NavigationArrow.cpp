/*
 * Plays, stops and colours an arrow's particle effect, which Started looks up once; before that,
 * or without an effect, the calls skip it.
 */
#include "game/ui/navigation/NavigationArrow.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleEffect.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"

namespace game {

REGISTER_COMPONENT(NavigationArrow);

void NavigationArrow::Started() {
	_particleSystem = Owner().GetInChildren<engine::ParticleEffect>(true);
}

void NavigationArrow::EnableAnim() {
	if (_particleSystem) _particleSystem->Play();
}

void NavigationArrow::DisableAnim() {
	if (_particleSystem) _particleSystem->Stop();
}

void NavigationArrow::ColorArrows(const engine::Colour& colour) {
	if (_particleSystem) _particleSystem->SetStartColour(colour);
	// Looked up on each call, so the mesh is coloured even without a particle effect.
	if (auto* mesh = Owner().GetInChildren<engine::MeshRenderer>(true)) mesh->values.Set("_BaseColor", colour);
}

}  // namespace game
