#pragma once

#include "engine/base/Random.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionList.h"
#include "game/missions/MissionsInitializer.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/things/Throwable.h"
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
	// The gift of the day lies over the city.
	void TakeDailyGift() {
		for (const char* button : {"claimDay", "tapToContinue"}) {
			device->Wait(3);
			device->Tap(button);
		}
		device->Wait(2);
	}

	static std::shared_ptr<const MissionData> Named(std::string_view name) {
		return *std::ranges::find(engine::Content::Load<MissionList>("Missions").missions, name,
								  &MissionData::missionName);
	}
	void Take(std::string_view name) {
		MissionsInitializer::Instance->LoadAndInitialize(Named(name));
		device->Wait(1);
	}
	// Not from where the mission leads to.
	void PutIntoHands(const char* thing) {
		auto& hands = *CityPlayer::Character()->Get<Player_Pick>();
		auto& item = engine::Content::Load<engine::Template>(thing).Spawn(hands.Owner().Position(), {1, 0, 0, 0});
		hands.PickUp(*item.Get<Throwable>(), item);
		device->Wait(1);
	}
	static const auto& Running() { return MissionsInitializer::Instance->initializedMissions; }
	// What the player should do just now, by its key.
	static std::string TaskText() { return Running().front()->Stage().tasks.front()->GetTaskDescription().key; }
};

}  // namespace game
