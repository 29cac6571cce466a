/*
 * Ties the loading sign to the events of LobbyTest: an attempt shows it, success or failure hides
 * it, and a failure is also explained.
 */
#include "game/online/LobbyTestUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/text/Localization.h"
#include "game/online/LobbyTest.h"
#include "game/online/SessionNews.h"

namespace game {

REGISTER_COMPONENT(LobbyTestUI);

void LobbyTestUI::Started() {
	// Used unchecked: LobbyTest must have been created by the time this starts.
	LobbyTest& lobby = *LobbyTest::Instance;
	lobby.OnTryToConnect.Add(this, &LobbyTestUI::OnTryToConnect);
	lobby.OnConnectionSucess.Add(this, [this] { OnConnectSuccess(); });
	lobby.OnConnectionFailed.Add(this, &LobbyTestUI::OnConnectFail);
}

void LobbyTestUI::OnTryToConnect() {
	Loading->SetActive(true);
}

void LobbyTestUI::OnConnectSuccess() {
	Loading->SetActive(false);
}

void LobbyTestUI::OnConnectFail(engine::ShutdownReason reason) {
	Loading->SetActive(false);
	TellWhy(reason);
}

}  // namespace game
