#include "game/online/LobbyTest.h"

#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "game/online/ConnectionManager.h"
#include "game/online/PrivateLobbyManager.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(LobbyTest);

void LobbyTest::Created() {
	Instance = this;
	PrivateLobbyManager::OnLobbyEntered.Add(this, &LobbyTest::ConnectToPrivateLobby);
}

void LobbyTest::ConnectToPrivateLobby(const std::string& code) {
	ConnectionData lobby = *lobbydata;
	lobby.Name = code;
	const auto& current = ConnectionManager::Instance->GetLobbyConnection();
	if (!current.IsRunning() || current.ActiveConnection.Name != code) Connect(lobby);
}

void LobbyTest::Connect(const ConnectionData& lobby) {
	OnTryToConnect();
	ConnectionManager::Instance->ConnectToRunner(
		lobby, [this](engine::Session& runner) { Enter(runner); },
		[this](engine::ShutdownReason reason) { OnConnectionFailed(reason); });
}

// While the player is there, the figure in the city waits.
void LobbyTest::Enter(engine::Session& runner) {
	runner.Ended.Add(this, [this] { ReturnToCity(); });
	Controls::Current().Sit(Controls::Seat::Away);
	OnConnectionSucess(runner);
}

void LobbyTest::ConnectToMiniGame() {
	ConnectionManager::Instance->ConnectToRunner(*minigame);
}

bool LobbyTest::IsInLobby() const {
	return ConnectionManager::Instance && ConnectionManager::Instance->GetLobbyConnection().IsRunning();
}

void LobbyTest::LeaveLobby() {
	ConnectionManager::Instance->ShutdownRunner(ConnectionManager::Instance->GetLobbyConnection());
}

engine::Task<> LobbyTest::ReturnToCity() {
	const engine::Task<> gone = engine::Scenes::Get().Unload(lobbydata->SceneIndex);
	co_await gone;
	if (CityPlayer::Character()) {
		CameraManager::Instance()->SetTarget(&CityPlayer::Character()->Owner(), CameraIDs::PlayerOut);
		CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
		Controls::Current().Sit(Controls::Seat::OnFoot);
	}
	OnLeaveLobby();
}

}  // namespace game
