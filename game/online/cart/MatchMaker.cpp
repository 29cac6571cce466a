#include "game/online/cart/MatchMaker.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/online/ConnectionManager.h"
#include "game/online/Outing.h"
#include "game/online/cart/CartGameSettings.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(MatchMaker);

void MatchMaker::OpenCartSettings() {
	cartGameSettings->Owner().SetActive(true);
}

void MatchMaker::ShowSearching(bool on) {
	findPanel_->SetActive(!on);
	multiplayerPanel->SetActive(on);
}

void MatchMaker::FindMatch() {
	const CartGameSettingsData rules = Rules();
	const std::string friends = ConnectionManager::AmongFriends();
	Enter(*photonManager, engine::GameMode::Shared,
		  {.kind = (friends.empty() ? "Match/CartRace" : "Friends/CartRace") + friends,
		   .properties = engine::ToJson(rules),
		   .playerLimit = rules.playerCount});
}

// Friends who are in a lobby together want to race together.
CartGameSettingsData MatchMaker::Rules() const {
	if (cartGameSettings->CartSettings) return *cartGameSettings->CartSettings;
	CartGameSettingsData usual;
	if (!ConnectionManager::AmongFriends().empty()) {
		const auto& lobby = ConnectionManager::Instance->GetLobbyConnection();
		usual.playerCount = std::clamp(static_cast<int>(lobby.Runner->Players().size()), usual.playerCount,
									   CartGameSettings::MostPlayers);
	}
	return usual;
}

void MatchMaker::ShowConnecting() {
	ShowSearching(true);
	otherRules_->SetActive(false);
	playerState->SetKey("Starting");
	playersCountText->SetText("");
}

void MatchMaker::ShowPlayers() {
	const engine::Session& session = Outing()->Runner();
	otherRules_->SetActive(session.Properties() != engine::ToJson(Rules()));
	const int count = static_cast<int>(session.Players().size());
	const int needed = session.Properties().at("playerCount").get<int>();
	playersCountText->SetText(fmt::format("{}/{}", count, needed));
	playerState->SetKey(count < needed ? "Running" : "RaceBegins");
	if (count < needed) return;
	Outing()->Begin(tracks.at(static_cast<std::size_t>(engine::Random::Below(static_cast<int>(tracks.size())))));
}

}  // namespace game::CartMiniGame
