#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/OneAtATime.h"
#include "rules/Awards.h"
#include "rules/Catalogue.h"

namespace game {

// What the player has won or paid for, but not unpacked: loot boxes, and packs of money. Each waits in the inventory
// until the backend has opened it, however often that fails or the game ends before it.
class WaitingGoods : public engine::Component {
public:
protected:
	void Created() override;

private:
	void AddLootBoxes(rules::Tier tier, int count);
	engine::Task<> UnpackAll();
	static engine::Task<bool> Unpack(rules::ItemInstance item);

	float retryTime = 60;  // seconds
	OneAtATime unpacking_;
	BOOST_DESCRIBE_CLASS(WaitingGoods, (engine::Component), (), (), (retryTime))
};

}  // namespace game
