/*
 * Registers both colour assets and gives out references to entries that the engine's random helper
 * picks from their lists.
 */
#include "game/core/kinds/NpcOutFitColors.h"

#include "engine/base/Random.h"

namespace game {

REGISTER_ASSET(NpcOutFitColors);
REGISTER_ASSET(HairColors);

const NpcOutfitColorData& NpcOutFitColors::FetchRandomOutfit() const {
	return engine::Random::Pick(npcOutfits);
}

const engine::Colour& HairColors::GetRandomColor() const {
	return engine::Random::Pick(colors);
}

}  // namespace game
