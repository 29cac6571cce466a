#pragma once

#include "game/npc/crowd/NPCSlot.h"
#include "game/npc/crowd/Path.h"

namespace game {

// A way through the city on which a mission has somebody run, with places beside it for those who get in the way.
class MissionPath : public Path {
public:
	std::vector<engine::Ref<NPCSlot>> slotsInPath;

	BOOST_DESCRIBE_CLASS(MissionPath, (Path), (slotsInPath), (), ())
};

}  // namespace game
