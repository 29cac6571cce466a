#include "game/online/cart/MatchMaker.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "game/online/cart/CartGameSettings.h"
#include "game/online/cart/PhotonManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(MatchMaker);

void MatchMaker::Open() {
	Owner().SetActive(true);
	ShowSearching(false);
}

void MatchMaker::Close() {
	Owner().SetActive(false);
}

void MatchMaker::Disabled() {
	CancelMatch();
}

void MatchMaker::OpenCartSettings() {
	cartGameSettings->Owner().SetActive(true);
}

void MatchMaker::ShowSearching(bool on) {
	findPanel_->SetActive(!on);
	multiplayerPanel->SetActive(on);
}

// --- the match

void MatchMaker::FindMatch() {
	if (!match_) Search();
}

engine::Task<> MatchMaker::Search() {
	const CartGameSettingsData rules = cartGameSettings->CartSettings;
	playersCount = rules.playerCount;
	match_ = &photonManager->Spawn<PhotonManager>();
	engine::Session& session = match_->Runner();
	session.PlayerJoined.Add(this, [this] { UpdatePlayerCountUI(); });
	session.PlayerLeft.Add(this, [this] { Later(0, &MatchMaker::UpdatePlayerCountUI); });  // once they are gone
	ShowSearching(true);
	playersCountText->SetText(fmt::format("0/{}", playersCount));
	const engine::SessionRoom room{
		.kind = "CartRace", .properties = engine::ToJson(rules), .playerLimit = playersCount};
	const auto reason = co_await session.Start(engine::GameMode::Shared, room);
	if (reason == engine::ShutdownReason::Ok) co_return;
	CancelMatch();
	DialogMenuMaster::Instance->OpenDialogSingleOption("ConnectionError",
													   fmt::format("Failed{}", engine::EnumName(reason)));
}

void MatchMaker::UpdatePlayerCountUI() {
	if (!match_) return;
	engine::Session& session = match_->Runner();
	const int count = static_cast<int>(session.Players().size());
	playersCountText->SetText(fmt::format("{}/{}", count, playersCount));
	if (count < playersCount) return;
	match_ = nullptr;  // this screen goes with the city, the match doesn't
	if (!session.IsMaster()) return;
	session.CloseToNewPlayers();
	session.LoadScene("MiniGameCart", engine::Scenes::Mode::Alone);
}

void MatchMaker::CancelMatch() {
	const auto match = std::exchange(match_, nullptr);
	ShowSearching(false);
	if (!match) return;
	match->CleanUp();
	if (match) match->Owner().Destroy();
}

}  // namespace game::CartMiniGame
