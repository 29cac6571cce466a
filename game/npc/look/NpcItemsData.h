#pragma once

#include <glm/glm.hpp>

#include <map>

#include "engine/scene/Component.h"
#include "game/core/kinds/IPickable.h"
#include "game/core/kinds/NpcAction.h"
#include "game/core/pools/GameObjectPool.h"

namespace game {

// A thing as it lies in a hand.
struct NpcItem {
	glm::vec3 position{0};
	glm::vec3 rotation{0};  // degrees
	IPickable::Hand hand = IPickable::Hand::Right;
	engine::Asset<GameObjectPool> itemPool;
};
BOOST_DESCRIBE_STRUCT(NpcItem, (), (position, rotation, hand, itemPool))

// The things one of which goes with an activity.
struct HoldItem {
	NpcAction npcAction = NpcAction::None;
	std::vector<NpcItem> npcItemsList;
};
BOOST_DESCRIBE_STRUCT(HoldItem, (), (npcAction, npcItemsList))

// What people hold while they are busy: a phone, a drink, a camera.
class NpcItemsData : public engine::Component {
public:
	static inline std::map<NpcAction, HoldItem> items;
	void Initialize();

private:
	std::vector<HoldItem> holdItems;
	BOOST_DESCRIBE_CLASS(NpcItemsData, (engine::Component), (), (), (holdItems))
};

}  // namespace game
