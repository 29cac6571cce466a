#pragma once

#include <map>
#include <vector>

#include "engine/session/NetworkBehaviour.h"

namespace game::CartMiniGame {

// Judges laps, on the master's machine alone, and tells everybody.
class CartFinishLine : public engine::NetworkBehaviour {
public:
	static inline engine::Ref<CartFinishLine> Instance;
	std::vector<int> FinishedPlayers;  // in the order in which they came in
	int Laps(int player) const;

	void Rpc_HandleLapFinish(int player);

protected:
	void Created() override { Instance = this; }
	void TriggerEntered(engine::Collider& other) override;

private:
	std::map<int, int> PlayersLapRecord;
	BOOST_DESCRIBE_CLASS(CartFinishLine, (engine::NetworkBehaviour), (Rpc_HandleLapFinish), (), ())
};

}  // namespace game::CartMiniGame
