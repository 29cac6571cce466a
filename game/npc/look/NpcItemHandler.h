#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "game/npc/look/NpcItemsData.h"

namespace game {

// The one thing in a person's hands, if their activity asks for one.
class NpcItemHandler : public engine::Component {
public:
	// Whoever holds something lets go of it first.
	void LoadItem(NpcAction npcAction);
	void Release();

private:
	engine::Ref<engine::Object> rightHand;
	engine::Ref<engine::Object> leftHand;
	engine::Ref<engine::Object> currentNpcItem;

	BOOST_DESCRIBE_CLASS(NpcItemHandler, (engine::Component), (), (), (rightHand, leftHand))
};

}  // namespace game
