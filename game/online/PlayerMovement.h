#pragma once

#include "game/core/kinds/IOwnerShip.h"
#include "game/online/OnlineWalker.h"

namespace game::LobbyLogic {

// Walks a player's figure through the lobby, where everybody sees it.
class PlayerMovement : public OnlineWalker, public IOwnerShip {
public:
	bool IsLocal() const override { return _local; }
	NETWORKED(gait)

protected:
	void Spawned() override;
	void Frame() override;

private:
	bool _local = false;
	BOOST_DESCRIBE_CLASS(PlayerMovement, (OnlineWalker), (), (), ())
};

}  // namespace game::LobbyLogic
