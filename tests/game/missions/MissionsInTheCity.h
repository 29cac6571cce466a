#pragma once

#include "engine/base/Random.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionsInitializer.h"
#include "tests/game/account/GameOnDevice.h"

namespace game {

// In the real city, with all its places and people.
class MissionsInTheCity : public GameOnDevice {
protected:
	MissionsInTheCity() { EnterCity(); }
	void EnterCity() {
		engine::Random::Seed(4);
		PlayFabLogin::Login({{"City", {}}, {"City", {}}, {}, -1, GameType::Standard}, {}, true);
		for (int i = 0; i < 600 && !engine::Scenes::Get().IsLoaded("City"); ++i) device->Frames();
		Player().onBoardingPhase = OnBoardingPhase::Ended;
		device->Wait(5);
	}
	static const auto& Running() { return MissionsInitializer::Instance->initializedMissions; }
};

}  // namespace game
