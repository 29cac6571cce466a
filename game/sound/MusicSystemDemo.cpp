/*
 * Switches layers of MusicSystem by name and remembers in on_ which are on. MusicSystem::Instance
 * must be set before Started. The layers get no timer, since TurnLayerOn does not touch
 * activeLayers.
 */
#include "game/sound/MusicSystemDemo.h"

#include "engine/base/Reflect.h"
#include "engine/scene/ClassInfo.h"
#include "game/sound/MusicSystem.h"

namespace game {

REGISTER_COMPONENT(MusicSystemDemo);

void MusicSystemDemo::Started() {
	for (const MusicLayers layer : on_) MusicSystem::Instance->TurnLayerOn(std::string(engine::EnumName(layer)));
}

void MusicSystemDemo::Toogle(MusicLayers layer) {
	const std::string name(engine::EnumName(layer));
	if (on_.erase(layer)) {
		MusicSystem::Instance->TurnLayerOff(name);
	} else {
		on_.insert(layer);
		MusicSystem::Instance->TurnLayerOn(name);
	}
}

}  // namespace game
