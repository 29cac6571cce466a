#pragma once

#include "tests/game/account/GameOnDevice.h"

namespace game {

// A player who has just come to town.
class PlayingOnline : public GameOnDevice {
protected:
	PlayingOnline() { ComeToTown(); }
	void ComeToTown() {
		PlayFabLogin::Login({{"Town", {}}, {"Town", {}}, {}, -1, GameType::Standard}, {}, true);
		for (int i = 0; i < 200 && !engine::Scenes::Get().IsLoaded("Town"); ++i) device->Frames();
	}
	// The frames are far apart, so that long times pass quickly.
	void Pass(double seconds) {
		for (; seconds > 0; seconds -= 1) device->world.Step(std::min(seconds, 1.0));
	}
	int EnergyAtBackend() {
		return Await(PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetUserInventory{})).currencies.at("EN");
	}
};

}  // namespace game
