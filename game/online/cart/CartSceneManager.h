#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/session/NetworkBehaviour.h"

namespace game::CartMiniGame {

class CartPlayerObject;

// Knows who races and how it stands, and starts the race on every machine once all are on the grid.
class CartSceneManager : public engine::NetworkBehaviour {
public:
	static inline engine::Ref<CartSceneManager> instance;
	// By their players' numbers.
	static std::vector<CartPlayerObject*> GetPlayerObjects();
	static CartPlayerObject* TryGetPlayerObject(int player);

	// Players' numbers, the first first. Those who have finished keep their places, even when they have left.
	std::vector<int> Standings() const;
	std::string NameOf(int player);

	void RPC_TryStartGame();  // whoever calls is ready
	int ReadyCount() const { return static_cast<int>(ReadyPlayers.size()); }
	bool HasStarted() const { return startedAt_.has_value(); }
	double SecondsDriven() const;

protected:
	void Created() override { instance = this; }
	void Spawned() override;
	bool Accepts(std::string_view, int) const override { return true; }

private:
	void StartWhenAllAreThere();
	void StartGame();
	static float WayOf(const CartPlayerObject& cart);

	std::set<int> ReadyPlayers;
	std::optional<double> startedAt_;
	std::map<int, std::string> names_;  // of those who have been seen
	BOOST_DESCRIBE_CLASS(CartSceneManager, (engine::NetworkBehaviour), (RPC_TryStartGame), (), ())
};

}  // namespace game::CartMiniGame
