#pragma once

#include <span>

#include "engine/scene/Object.h"
#include "game/core/kinds/NpcAction.h"

namespace game {

class NpcController;

// A place where one person stands or sits. The location or the cell that it belongs to says when it is taken.
class NPCSlot : public engine::Component {
public:
	int id = 0;
	bool ShouldSit = false;
	bool taken = false;
	engine::Ref<NpcController> npcController;
	engine::Ref<engine::Object> slotOccupiedObject;  // that a mission has put here
	engine::LifeWatch occupant;                      // whichever of the two it is

	glm::vec3 Position() const { return Owner().Position(); }
	glm::quat Rotation() const { return Owner().Rotation(); }
	// Whoever comes here is busy with one thing and no other.
	bool InforceAction() const { return _inforceAction; }
	NpcAction ForcedAction() const { return _forcedAction; }
	std::span<const NpcAction> GetActions() const;

	// For authors: somebody of the crowd shows what one does here, as long as the place is free.
	void ShowNPCPreview();
	void DestroyNPCPreview();

private:
	void ForgetPreview(NpcController* npc);

	bool _inforceAction = false;
	NpcAction _forcedAction = NpcAction::None;
	engine::Ref<NpcController> preview_;

	BOOST_DESCRIBE_CLASS(NPCSlot, (engine::Component), (id, ShouldSit), (), (_inforceAction, _forcedAction))
};

}  // namespace game
