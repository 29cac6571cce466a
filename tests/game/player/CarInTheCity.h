#pragma once

#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Pointers.h"
#include "engine/vehicle/Car.h"
#include "game/economy/daily/DailyRewardMenu.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/start/WorldManager.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "tests/game/core/CoreFixture.h"

namespace game {

// The whole city, and in it a player who owns a car.
class CarInTheCity : public CoreFixture {
protected:
	void Open(const std::string& selected) {
		engine::Random::Seed(7);
		engine::Interface::Current().SetScreen({1280, 720});
		engine::Pointers::Current();
		Player().onBoardingPhase = OnBoardingPhase::Ended;
		Player().selectedCar = selected;
		engine::Scenes::Get().Load("City");
		for (int i = 0; i < 200 && !WorldManager::Instance; ++i) Run(0.02f);
		Run(0.1f);
		city = WorldManager::Instance;
		city->CallSetupGame();
		for (int i = 0; i < 60 * 60 && !city->IsInitialized(); ++i) world.Step(1.0 / 60);
		engine::NavMesh::Current().Finish();
		player = CityPlayer::Character();
		car = CityPlayer::Car();
		DialogMenuMaster::Instance->CloseDialog();  // there is no backend, and the city says so
		Run(0.5f);
		if (auto* gift = world.Find<DailyRewardMenu>()) gift->Close();  // it waits until nothing else is open
	}
	void Run(float seconds) {
		for (; seconds > 0.001f; seconds -= 1 / 60.f) world.Step(1.0 / 60);
	}
	void Hold(std::string_view key, float seconds) {
		engine::Input::Current().Press(key);
		Run(seconds);
		engine::Input::Current().Release(key);
		Run(0.04f);
	}

	// On foot in the street, on the left of the car and looking at it.
	void StandBesideTheCar() {
		player->inHouse = false;
		player->Owner().SetPosition(car->Owner().ToWorld({-1.6f, 0.1f, 0}));
		player->desiredDirection = car->Owner().Right();
		Run(0.6f);
	}
	void ParkAt(const glm::vec3& place) {
		car->Owner().SetPose(place, {1, 0, 0, 0});
		Run(0.3f);
	}

	WorldManager* city = nullptr;
	PlayerControllor* player = nullptr;
	engine::Car* car = nullptr;
};

}  // namespace game
