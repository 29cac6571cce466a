#include "game/online/LobbyTest.h"

#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Focus.h"
#include "engine/vehicle/Car.h"
#include "game/online/ConnectionManager.h"
#include "game/online/PrivateLobbyManager.h"
#include "game/online/SessionNews.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/car/Car_Exit.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(LobbyTest);

namespace {

constexpr int MostScreens = 6;  // one over the other
constexpr int FramesToClose = 40;

}  // namespace

void LobbyTest::Created() {
	Instance = this;
	CityPlayer::Began.Add(this, [this] {
		// Until now a friend's yes has waited.
		PrivateLobbyManager::OnLobbyEntered.Add(this, &LobbyTest::ConnectToPrivateLobby);
		const auto lobby = ConnectionManager::Instance->TakeLobbyToReturnTo();
		const auto guest = PrivateLobbyManager::TakeLobbyToGoTo();
		returns_ = lobby || guest;
		if (guest) {
			PrivateLobbyManager::JoinLobby(*guest);
		} else if (lobby) {
			Connect(*lobby);
		}
	});
}

// Whoever leaves the city on the way to the lobby doesn't arrive there.
void LobbyTest::Destroyed() {
	ConnectionManager* connections = ConnectionManager::Instance;
	if (!connections || !connections->GetLobbyConnection().Runner) return;
	connections->LeaveLobby();
	engine::Scenes::Get().Unload(lobbydata->SceneIndex);
}

ConnectionData LobbyTest::FriendsLobby(const std::string& code) const {
	ConnectionData lobby = *lobbydata;
	lobby.Name = code;
	return lobby;
}

void LobbyTest::ConnectToPrivateLobby(const std::string& code) {
	if (!IsInLobby(code)) return Connect(FriendsLobby(code));
	PrivateLobbyManager::TakeLobbyToGoTo();
}

void LobbyTest::Connect(const ConnectionData& lobby) {
	if (!ConnectionManager::Instance->IsConnecting()) OnTryToConnect();
	const engine::Ref<LobbyTest> self = this;
	ConnectionManager::Instance->ConnectToRunner(
		lobby,
		[self](engine::Session& runner) {
			if (self) self->Enter(runner);
		},
		[self](engine::ShutdownReason reason) {
			if (self) self->Fail(reason);
		});
}

// While the player is there, the figure in the city waits.
void LobbyTest::Enter(engine::Session& runner) {
	PrivateLobbyManager::TakeLobbyToGoTo();
	runner.Ended.Add(this, [this](engine::ShutdownReason reason) {
		if (reason != engine::ShutdownReason::Ok)  // no game begins for whoever is in the city again
			ConnectionManager::Instance->ShutdownRunner(ConnectionManager::Instance->GetMiniGameConnection());
		TellWhy(reason);
		ReturnToCity();
	});
	if (CityPlayer::IsInCar()) CityPlayer::Car()->Get<Car_Exit>()->EjectPlayer();
	Controls::Current().Sit(Controls::Seat::Away);
	if (!std::exchange(returns_, false)) Run(CloseScreens());  // there is only what tells why the game ended
	OnConnectionSucess(runner);
}

// Each as its own way back does it: the phone of whoever accepted, or what the inviter was busy with.
engine::Routine LobbyTest::CloseScreens() {
	engine::Focus& focus = engine::Focus::Current();
	for (int screens = 0; focus.Area() && screens < MostScreens; ++screens) {
		const engine::Ref<engine::FocusArea> top = focus.Area();
		focus.Back();
		for (int frames = 0; frames < FramesToClose && top && focus.Area() == top; ++frames)
			co_await engine::NextFrame();
	}
}

void LobbyTest::Fail(engine::ShutdownReason reason) {
	PrivateLobbyManager::TakeLobbyToGoTo();
	GiveBackTheCity();  // whoever wanted from one lobby to another is in neither
	OnConnectionFailed(reason);
}

void LobbyTest::ConnectToMiniGame() {
	if (!IsInLobby()) return;
	ConnectionData game = *minigame;
	game.Name = ConnectionManager::Instance->GetLobbyConnection().ActiveConnection.Name;
	ConnectionManager::Instance->ConnectToRunner(game);
}

bool LobbyTest::IsInLobby() const {
	return ConnectionManager::Instance && ConnectionManager::Instance->GetLobbyConnection().IsRunning();
}

bool LobbyTest::IsInLobby(const std::string& code) const {
	return IsInLobby() && ConnectionManager::Instance->GetLobbyConnection().ActiveConnection.Name == code;
}

void LobbyTest::LeaveLobby() {
	ConnectionManager::Instance->LeaveLobby();
}

// Unless the player is in another lobby by then, or on the way there.
engine::Task<> LobbyTest::ReturnToCity() {
	const engine::Task<> gone = engine::Scenes::Get().Unload(lobbydata->SceneIndex);
	co_await gone;
	if (!IsInLobby() && !ConnectionManager::Instance->IsConnecting()) GiveBackTheCity();
	OnLeaveLobby();
}

void LobbyTest::GiveBackTheCity() {
	if (!CityPlayer::Character() || Controls::Current().Steers() != Controls::Seat::Away) return;
	CameraManager::Instance()->SetTarget(&CityPlayer::Character()->Owner(), CameraIDs::PlayerOut);
	CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
	Controls::Current().Sit(Controls::Seat::OnFoot);
}

}  // namespace game
