#pragma once

#include <map>
#include <vector>

#include "engine/session/NetworkBehaviour.h"

namespace game::CartMiniGame {

class CartPlayerObject;

// Counts everybody's laps. Each is judged where its kart is driven, since only there nothing of its way is missed.
class CartFinishLine : public engine::NetworkBehaviour {
public:
	static inline engine::Ref<CartFinishLine> Instance;
	std::vector<int> FinishedPlayers;  // in the order in which they came in
	int Laps(int player) const;
	bool HasFinished(int player) const;
	engine::Event<int> Finished;  // by whom

	void Rpc_HandleLapFinish();  // of whoever calls

protected:
	void Created() override { Instance = this; }
	void TriggerEntered(engine::Collider& other) override;
	void Frame() override;
	bool Accepts(std::string_view, int) const override { return true; }

private:
	int NumberOfLaps() const;
	void CountLap(int player);
	void TakeOutOfTheWay(const CartPlayerObject& finished);
	bool CanHaveDriven(int laps) const;

	std::map<int, int> PlayersLapRecord;
	std::map<int, int> claimed_;  // laps, by those who say that they have driven them
	BOOST_DESCRIBE_CLASS(CartFinishLine, (engine::NetworkBehaviour), (Rpc_HandleLapFinish), (), ())
};

}  // namespace game::CartMiniGame
