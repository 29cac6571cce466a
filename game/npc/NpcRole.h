#pragma once

#include <span>

#include "game/core/kinds/EventType.h"
#include "game/core/kinds/NpcAction.h"
#include "game/npc/NPCBehavior.h"

namespace game {

// A behaviour and what one is busy with meanwhile: what missions look for in people, and what they make them do
// afterwards.
struct NpcRole {
	static constexpr std::array NpcBehaviors{NPCBehavior::None, NPCBehavior::Idle, NPCBehavior::Sitting,
											 NPCBehavior::Patrolling};

	NPCBehavior state = NPCBehavior::None;
	NpcAction action = NpcAction::None;
	EventType eventType = EventType::None;

	// Those that go with the behaviour.
	std::span<const NpcAction> NpcActions() const;
};
BOOST_DESCRIBE_STRUCT(NpcRole, (), (state, action, eventType))

}  // namespace game
