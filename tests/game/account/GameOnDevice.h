#pragma once

#include "engine/base/Clock.h"
#include "engine/scene/Scenes.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/GameSettings.h"
#include "game/core/Statics.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/StoreSystem.h"
#include "game/start/Bootstrap.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/DataKeys.h"
#include "rules/Results.h"
#include "server/LocalLink.h"
#include "server/Server.h"
#include "tests/TestFolder.h"
#include "tests/game/ui/GameScreenTest.h"

namespace game {

// A device with the game on it and the backend that it talks to. In place of the city there is an empty "Town".
class GameOnDevice : public testing::Test {
protected:
	// With a backend of the game's own title, or of another one.
	explicit GameOnDevice(std::filesystem::path title = "content/backend")
		: server({{}, std::move(title), [] { return engine::Clock::UtcNow(); }, 7, true}) {
		engine::Clock::SetUtc(*engine::FromIso("2026-01-31T12:00:00Z"));
		StartProgram();
	}
	~GameOnDevice() override {
		device.reset();
		Statics::NewGame();
		engine::Clock::Reset();
	}

	// As often as the player likes.
	void StartProgram() {
		device.reset();
		device = std::make_unique<Device>();
		BackendClient::Connect([this] { return std::make_unique<server::LocalLink>(server); });
	}

	struct Device : GameScreenTest {
		Device() {
			Statics::NewGame();
			engine::Content::Open("content");
			engine::Content::Put("scene", "Town", {{"roots", engine::Json::array()}});
			for (const char* beginning : {"scenes/Normal", "scenes/OnBoarding"})
				engine::Content::Put("scenes-group", beginning, {{"MainScene", "Town"}});
			Bootstrap::Services();
		}
		~Device() override {
			Frames(3);  // what is on its way arrives
			TearDown();
		}
		void TestBody() override {}
		using GameScreenTest::Frames;
		using GameScreenTest::Sees;
		using GameScreenTest::Tap;
		using GameScreenTest::TextOf;
		using GameScreenTest::The;
		using GameScreenTest::Wait;
		using GameScreenTest::world;
	};

	// The account as it is stored when a phase of the introduction begins; with Ended it is behind the player.
	void StandAt(OnBoardingPhase phase) {
		PlayFabLogin::Login({{"Town", {}}, {"Town", {}}, {}, -1, GameType::OnBoarding}, {}, true);
		for (int i = 0; i < 600 && !engine::Scenes::Get().IsLoaded("Town"); ++i) device->Frames();
		Await(PlayFabBridge::AsyncPlayFabMethod(rules::protocol::UpdateUserData{
			{{rules::PlayerDataKeys::OnBoardingPhase, std::to_string(static_cast<int>(phase))}}}));
	}

	template <class T>
	T Await(engine::Task<T> task) {
		for (int i = 0; i < 200 && !task.IsDone(); ++i) device->Frames();
		return task.Result();
	}
	static PlayerData& Player() { return PlayerData::Current(); }

	TestFolder folder;
	engine::Referable listener;  // owns what the tests listen with
	server::Server server;
	std::unique_ptr<Device> device;
};

}  // namespace game
