#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "game/core/kinds/EventType.h"
#include "game/npc/crowd/NPCSlot.h"

namespace game {

// A place in a location where a mission may let a group of people come together.
class EventSlot : public engine::Component {
public:
	std::vector<engine::Ref<NPCSlot>> slotsInEventRaduis;
	std::vector<EventType> eventTypesList;  // that fit here
	float spawnRaduis = 4;                  // metres
	float NpcRaduis = 1.25f;                // metres

	BOOST_DESCRIBE_CLASS(EventSlot, (engine::Component), (slotsInEventRaduis, eventTypesList, spawnRaduis, NpcRaduis),
						 (), ())
};

}  // namespace game
