#pragma once

#include <map>
#include <vector>

#include "engine/session/NetworkBehaviour.h"

namespace game::CartMiniGame {

// The track's gates. A lap counts when all were passed, one after the other.
class CartCheckPointManager : public engine::NetworkBehaviour {
public:
	static inline engine::Ref<CartCheckPointManager> instance;

	void CheckPointReached(int player, int id);
	bool CheckPointsCompleted(int player) const;
	int Passed(int player) const;  // gates of this lap
	void ResetCheckPoints(int player) { progress_.erase(player); }

protected:
	void Created() override { instance = this; }

private:
	std::map<int, std::vector<bool>> progress_;  // by player
	BOOST_DESCRIBE_CLASS(CartCheckPointManager, (engine::NetworkBehaviour), (), (), ())
};

class CartCheckPoint : public engine::Component {
public:
	int Id = 0;  // its place along the track, from 0

protected:
	void TriggerEntered(engine::Collider& other) override;
	BOOST_DESCRIBE_CLASS(CartCheckPoint, (engine::Component), (Id), (), ())
};

}  // namespace game::CartMiniGame
