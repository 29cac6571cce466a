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
	const CartGameSettingsData rules = cartGameSettings->CartSettings;
	playersCount = rules.playerCount;
	Enter(*photonManager, engine::GameMode::Shared,
		  {.kind = "CartRace" + ConnectionManager::AmongFriends(),
		   .properties = engine::ToJson(rules),
		   .playerLimit = playersCount});
}

void MatchMaker::ShowConnecting() {
	ShowSearching(true);
	playerState->SetKey("Starting");
	playersCountText->SetText(fmt::format("0/{}", playersCount));
}

void MatchMaker::ShowPlayers() {
	playerState->SetKey("Running");
	const int count = static_cast<int>(Outing()->Runner().Players().size());
	playersCountText->SetText(fmt::format("{}/{}", count, playersCount));
	if (count < playersCount) return;
	Outing()->Begin(tracks.at(static_cast<std::size_t>(engine::Random::Below(static_cast<int>(tracks.size())))));
}

}  // namespace game::CartMiniGame
