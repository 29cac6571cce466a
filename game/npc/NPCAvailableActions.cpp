/*
 * Answers two questions about an authored list of actions, one drawn at random and whether a given
 * one is in it; an empty list yields None.
 */
#include "game/npc/NPCAvailableActions.h"

#include "engine/base/Random.h"

namespace game {

REGISTER_ASSET(NPCAvailableActions);

NpcAction NPCAvailableActions::GetRandomAction() const {
	return availableActions.empty() ? NpcAction::None : engine::Random::Pick(availableActions);
}

bool NPCAvailableActions::ContainAction(NpcAction action) const {
	return std::find(availableActions.begin(), availableActions.end(), action) != availableActions.end();
}

}  // namespace game
