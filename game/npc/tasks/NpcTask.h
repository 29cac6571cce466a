#pragma once

#include "engine/behaviour/TreeTask.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcGait.h"

namespace game::tree {

// Something that a person's tree can do with the person.
class NpcTask : public engine::TreeTask {
public:
	SharedNpcController npcController;

protected:
	NpcController& Npc() const { return *npcController.Get(); }
	NpcGait& Gait() const { return *Npc().Gait; }
	glm::vec3 Position() const { return Owner().Position(); }
	glm::vec3 PlayerPosition() const { return Npc().Player ? Npc().Player->Position() : glm::vec3(1e6f); }
	// People walk in curves: whoever comes round a corner would circle about a place that must be met exactly.
	float Reach() const;
	bool HasArrived() const;
	float PlayerDistance() const { return glm::distance(PlayerPosition(), Position()); }
	BOOST_DESCRIBE_CLASS(NpcTask, (engine::TreeTask), (npcController), (), ())
};

}  // namespace game::tree
