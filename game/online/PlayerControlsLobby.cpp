/*
 * Draws what lies over the lobby anew in each frame, from two sessions that ConnectionManager
 * holds: the lobby's decides whether the panel shows, the mini game's fills the gathering part.
 * News comes through events instead, when a gathering is lost or a player leaves, and hides itself
 * after some seconds.
 */
#include "game/online/PlayerControlsLobby.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/session/NetworkObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/online/ConnectionManager.h"
#include "game/online/Gathering.h"
#include "game/online/OnlineCustomization.h"
#include "game/online/PlayerMovement.h"

namespace game {

REGISTER_COMPONENT(PlayerControlsLobby);

void PlayerControlsLobby::Started() {
	// The key is made from the reason's name: GameNotFound asks for "FailedGameNotFound", so a
	// renamed reason needs a renamed key.
	ConnectionManager::Instance->GatheringLost.Add(
		this, [this](engine::ShutdownReason reason) { ShowNews(fmt::format("Failed{}", engine::EnumName(reason))); });
}

void PlayerControlsLobby::Frame() {
	const bool isThere = ConnectionManager::Instance && ConnectionManager::Instance->GetLobbyConnection().IsRunning();
	panel->SetActive(isThere);
	if (!isThere) return;
	engine::Session* session = ConnectionManager::Instance->GetLobbyConnection().Runner.Get();
	// Comparing with the last session seen makes one subscription for each new lobby session, not
	// one in every frame.
	if (session_.Get() != session) {
		session_ = session;
		session->PlayerLeft.Add(this, &PlayerControlsLobby::TellWhoLeft);
	}
	// The whole world is searched only while there is no own figure, which may spawn some frames
	// after the session runs.
	if (!playerMovement) {
		for (auto* figure : engine::World::Current().FindAll<LobbyLogic::PlayerMovement>()) {
			if (figure->IsLocal()) playerMovement = figure;
		}
	}
	// Full breath hides the bar: 5 of 5 is 1, while 4 of 5 is 0.8 and shows it.
	staminaBar->Owner().SetActive(playerMovement && playerMovement->StaminaRatio() < 1);
	if (playerMovement) staminaBar->SetPart(playerMovement->StaminaRatio());
	alone_->SetActive(ConnectionManager::FriendsThere() == 1);
	ShowGame();
}

void PlayerControlsLobby::TellWhoLeft(int who) {
	for (const auto* figure : engine::World::Current().FindAll<LobbyLogic::PlayerMovement>()) {
		// The name comes from the leaver's figure, so without a figure in the world there is no
		// news.
		if (figure->Network().InputAuthority() != who) continue;
		news->SetVariable("name", figure->Get<OnlineCustomization>()->Look.Nickname.c_str());
		ShowNews(figure->HasGoneToPlay() ? "LobbyPlays" : "LobbyLeft");
	}
}

void PlayerControlsLobby::ShowNews(const std::string& key) {
	constexpr float toRead = 4;  // seconds
	news->SetKey(key);
	news->Owner().SetActive(true);
	// Otherwise the call from older news would hide this one too early: with news at 0 and at 3
	// seconds, the second would go at 4 instead of 7.
	CancelCalls(&PlayerControlsLobby::HideNews);
	Later(toRead, &PlayerControlsLobby::HideNews);
}

void PlayerControlsLobby::HideNews() {
	news->Owner().SetActive(false);
}

void PlayerControlsLobby::ShowGame() {
	const ConnectionContainer& game = ConnectionManager::Instance->GetMiniGameConnection();
	gathering->SetActive(game.IsRunning());
	if (!game.IsRunning()) return;
	const std::size_t players = game.Runner->Players().size();
	numberOfPlayers->SetText(fmt::format("{}/{}", players, game.Runner->PlayerLimit()));
	beginButton->SetInteractable(Gathering::CanBegin(*game.Runner));
	Gathering::Tell(*hint_, *game.Runner);
}

}  // namespace game
