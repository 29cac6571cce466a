/*
 * Turns doors and places of the lobby into calls on LobbyTest and ConnectionManager. A LobbyPlace
 * reports the local player's figure through PlayerCame, once a stay, and its subclasses ask about
 * leaving or open the way to a game. MiniGameTrigger also looks around regularly and has its
 * NameTag show who waits.
 */
#include "game/online/LobbyTrigger.h"

#include "engine/base/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Focus.h"
#include "game/core/LocalizationKeys.h"
#include "game/online/ConnectionManager.h"
#include "game/online/LobbyTest.h"
#include "game/online/NameTag.h"
#include "game/online/OnlineCustomization.h"
#include "game/online/PlayerMovement.h"
#include "game/online/cart/MatchMaker.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(LobbyTrigger);
REGISTER_COMPONENT(ExitLobbyTrigger);
REGISTER_COMPONENT(MiniGameTrigger);

namespace {

constexpr double SecondsToRearm = 0.5;

void AskToLeave() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const engine::Session* lobby = ConnectionManager::Instance->GetLobbyConnection().Runner;
	// Without a lobby session there is nothing to leave, so a request from the menu stays without
	// an answer.
	if (!lobby) return;
	DialogMenuMaster::Instance->OpenDialogDoubleOption(keys.LeaveLobby, keys.LeaveLobbyDescription,
													   {lobby->Meeting(), [] { LobbyTest::Instance->LeaveLobby(); }});
}

}  // namespace

void LobbyTrigger::CallConnectToLobby() {
	LobbyTest::Instance->ConnectToLobby();
}

void LobbyTrigger::OpenLeaveDialog() {
	AskToLeave();
}

void LobbyTrigger::CallLeaveLobby() {
	LobbyTest::Instance->LeaveLobby();
}

void LobbyTrigger::CallStartMiniGame() {
	ConnectionManager::Instance->LoadDungeonLevel();
}

void LobbyTrigger::CallLeaveMiniGame() {
	ConnectionManager::Instance->ShutdownRunner(ConnectionManager::Instance->GetMiniGameConnection());
}

// Comes repeatedly during a stay: each call renews the time, but only the one that finds the flag
// unset leads to PlayerCame.
void LobbyPlace::TriggerStayed(engine::Collider& other) {
	const auto* player = other.Owner().GetInParents<LobbyLogic::PlayerMovement>();
	if (!player || !player->IsLocal()) return;
	_lastTimeInside = engine::Clock::Now();
	if (!std::exchange(playerInTrigger, true)) PlayerCame();
}

void LobbyPlace::LateFrame() {
	// Last noticed at 12.0, the figure counts as gone from 12.5 on; shorter gaps at the edge don't
	// ask the player again.
	if (engine::Clock::Now() - _lastTimeInside >= SecondsToRearm) playerInTrigger = false;
}

void ExitLobbyTrigger::Started() {
	engine::Focus::Current().MenuAsked.Add(this, [] { AskToLeave(); });
}

void ExitLobbyTrigger::PlayerCame() {
	AskToLeave();
}

void MiniGameTrigger::Started() {
	Run(LookOut());
	// Clearing the flag makes the next TriggerStayed count as an arrival, so a player still
	// standing here gathers anew without stepping out.
	if (!race) ConnectionManager::Instance->GatheringLost.Add(this, [this] { ComeAnew(); });
}

void MiniGameTrigger::PlayerCame() {
	if (!race) return LobbyTest::Instance->ConnectToMiniGame();
	if (auto* screen = engine::World::Current().Find<CartMiniGame::MatchMaker>(true)) screen->Open();
}

engine::Routine MiniGameTrigger::LookOut() {
	constexpr float pause = 0.5f;  // seconds
	for (std::string told;; co_await engine::Seconds(pause)) {
		const std::string who = WhoWaits();
		// Looked up on each round; without a tag, told stays as it is, and the name is still news
		// once there is one.
		auto* tag = Get<NameTag>();
		if (tag && std::exchange(told, who) != who) tag->ShowWaiting(who);
	}
}

std::string MiniGameTrigger::WhoWaits() const {
	constexpr float near = 2.6f;  // metres: the game's window opens, and stops whoever comes, at the ring's edge
	// The first other figure in reach with a look gives the name; further ones aren't considered.
	for (const auto* figure : engine::World::Current().FindAll<LobbyLogic::PlayerMovement>()) {
		if (figure->IsLocal() || glm::distance(figure->Owner().Position(), Owner().Position()) > near) continue;
		if (const auto* look = figure->Get<OnlineCustomization>()) return look->Look.Nickname;
	}
	return "";
}

}  // namespace game
