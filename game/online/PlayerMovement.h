#pragma once

#include "game/core/kinds/IOwnerShip.h"
#include "game/online/OnlineWalker.h"

namespace game::LobbyLogic {

// Walks a player's figure through the lobby, where everybody sees it.
class PlayerMovement : public OnlineWalker, public IOwnerShip {
public:
	bool IsLocal() const override { return _local; }
	NETWORKED(gait)
	// The others learn why the figure is about to be gone.
	void RPC_GoToPlay() { plays_ = true; }
	bool HasGoneToPlay() const { return plays_; }

protected:
	void Spawned() override;
	void Frame() override;

private:
	bool _local = false;
	bool plays_ = false;
	BOOST_DESCRIBE_CLASS(PlayerMovement, (OnlineWalker), (RPC_GoToPlay), (), ())
};

}  // namespace game::LobbyLogic
