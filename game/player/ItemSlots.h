#pragma once

#include <vector>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/ThrowableType.h"
#include "game/core/pools/GameObjectPool.h"

namespace game {

// Remember what was carried, one kind each; a fresh one of the same kind can be taken out of them.
class ItemSlots : public engine::Component {
public:
	struct ThrowablePool {
		ThrowableType throwType = ThrowableType::Any;
		engine::Asset<GameObjectPool> pool;
		BOOST_DESCRIBE_CLASS(ThrowablePool, (), (throwType, pool), (), ())
	};

	std::vector<ThrowableType> inverntory;
	int currentIndex = 0;
	ThrowableType& Current() { return inverntory[static_cast<std::size_t>(currentIndex)]; }
	bool IsEmptyInventory() const;
	// To the next slot, or over an empty one to the one behind it. What it remembers.
	ThrowableType MoveOn();
	// Empty when there are none of this kind.
	engine::Object* GetItem(ThrowableType type) const;

protected:
	void Created() override;

private:
	int inventoryLength = 3;
	std::vector<ThrowablePool> throwablePools;

	BOOST_DESCRIBE_CLASS(ItemSlots, (engine::Component), (), (), (inventoryLength, throwablePools))
};

}  // namespace game
