/*
 * Leads the player from the entrance, where a name is typed, to the room with its name and number
 * of players. StartGame saves the typed name before it enters a session, and ShowPlayers then
 * reads that session through Outing, which has to be there by then.
 */
#include "game/online/hide/LobbyUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/profile/GameManager.h"
#include "game/online/Gathering.h"
#include "game/online/OnlineCustomization.h"
#include "game/online/hide/RoomCode.h"
#include "game/online/hide/SessionManager.h"

namespace game {

REGISTER_COMPONENT(LobbyUI);

SessionManager* LobbyUI::Manager() const {
	// static_cast checks nothing, so the Outing has to be a SessionManager; null stays null.
	return static_cast<SessionManager*>(Outing());
}

void LobbyUI::Show(engine::Object* panel) {
	// Just one of the three stays visible; a panel that is none of them hides them all.
	for (const auto& each : {loading, JoinUI, RoomUI}) each->SetActive(each.Get() == panel);
}

void LobbyUI::ShowEntrance() {
	Show(JoinUI);
	if_PlayerName->SetText(OnlineLook::OfPlayer().Nickname);
}

void LobbyUI::StartGame(engine::GameMode mode) {
	GameManager::Instance->SetNickName(if_PlayerName->Text());
	engine::SessionRoom room{.kind = "PropHunt", .playerLimit = SessionManager::MaximumPlayerNumber};
	// Only a host makes up a code as the room's name; in other modes none is set here.
	if (mode == engine::GameMode::Host) room.name = RoomCode::Create(4);
	Enter(*_sessionManager, mode, room);
}

void LobbyUI::ShowPlayers() {
	Show(RoomUI);
	const engine::Session& session = Outing()->Runner();
	_roomName->SetText(session.Name());
	numberOfPlayers->SetText(fmt::format("{}/{}", session.Players().size(), session.PlayerLimit()));
	StartGameButton->SetInteractable(Gathering::CanBegin(session));
}

void LobbyUI::Frame() {
	if (RoomUI->IsActive() && Outing()) Gathering::Tell(*hint_, Outing()->Runner());
}

void LobbyUI::CallStartGame() {
	if (Outing()) Manager()->BeginGame();
}

}  // namespace game
