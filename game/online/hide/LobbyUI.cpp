#include "game/online/hide/LobbyUI.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "game/account/profile/GameManager.h"
#include "game/online/hide/RoomCode.h"
#include "game/online/hide/SessionManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(LobbyUI);

void LobbyUI::Open() {
	Owner().SetActive(true);
	Show(JoinUI);
	const PlayerData& player = GameManager::Instance->PlayerData;
	if_PlayerName->SetText(player.Nickname.empty() ? player.playerName : player.Nickname);
}

void LobbyUI::Close() {
	Owner().SetActive(false);
}

// Once the game has begun the session goes on without this screen.
void LobbyUI::Disabled() {
	LeaveRoom();
}

void LobbyUI::Show(engine::Object* panel) {
	for (const auto& each : {loading, JoinUI, RoomUI}) each->SetActive(each.Get() == panel);
}

void LobbyUI::StartGame(engine::GameMode mode) {
	if (session_) return;
	GameManager::Instance->PlayerData.Nickname = if_PlayerName->Text();
	Connect(mode);
}

engine::Task<> LobbyUI::Connect(engine::GameMode mode) {
	Show(loading);
	session_ = &_sessionManager->Spawn<SessionManager>();
	engine::Session& runner = session_->Runner();
	runner.PlayerJoined.Add(this, [this] { UpdateNumberOfPlayers(); });
	runner.PlayerLeft.Add(this, [this] { Later(0, &LobbyUI::UpdateNumberOfPlayers); });
	runner.Ended.Add(this, [this] {
		session_ = nullptr;
		Show(JoinUI);
	});
	runner.SceneLoaded.Add(this, [this] { session_ = nullptr; });
	engine::SessionRoom room{.kind = "PropHunt", .playerLimit = SessionManager::MaximumPlayerNumber};
	if (mode == engine::GameMode::Host) room.name = RoomCode::Create(4);
	const auto reason = co_await runner.Start(mode, room);
	if (reason == engine::ShutdownReason::Ok) {
		_roomName->SetText(runner.Name());
		Show(RoomUI);
		co_return UpdateNumberOfPlayers();
	}
	engine::Log::Info("Shutdown reason {}", engine::EnumName(reason));
	if (session_) session_->Owner().Destroy();
	session_ = nullptr;
	Show(JoinUI);
	DialogMenuMaster::Instance->OpenDialogSingleOption("ConnectionError",
													   fmt::format("Failed{}", engine::EnumName(reason)));
}

void LobbyUI::UpdateNumberOfPlayers() {
	if (!session_) return;
	numberOfPlayers->SetText(
		fmt::format("{}/{}", session_->Runner().Players().size(), session_->Runner().PlayerLimit()));
	StartGameButton->SetInteractable(session_->CanBegin());
}

void LobbyUI::CallStartGame() {
	if (!session_ || !session_->CanBegin()) return;
	std::exchange(session_, nullptr)->BeginGame();  // it outlives this screen
}

void LobbyUI::LeaveRoom() {
	if (const auto session = std::exchange(session_, nullptr)) session->LeaveRoom();
}

}  // namespace game
