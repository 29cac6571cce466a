#pragma once

#include <set>
#include <vector>

#include "engine/session/NetworkBehaviour.h"

namespace game::CartMiniGame {

class CartPlayerObject;

// Knows who races, and starts the race on every machine once all are on the grid.
class CartSceneManager : public engine::NetworkBehaviour {
public:
	static inline engine::Ref<CartSceneManager> instance;
	// By their players' numbers.
	static std::vector<CartPlayerObject*> GetPlayerObjects();
	static CartPlayerObject* TryGetPlayerObject(int player);

	void RPC_TryStartGame();  // whoever calls is ready

protected:
	void Created() override { instance = this; }
	bool Accepts(std::string_view, int) const override { return true; }

private:
	void StartWhenAllAreThere();
	std::set<int> ReadyPlayers;
	BOOST_DESCRIBE_CLASS(CartSceneManager, (engine::NetworkBehaviour), (RPC_TryStartGame), (), ())
};

}  // namespace game::CartMiniGame
