#include "game/online/hide/HideAndSeekUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/Session.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/online/hide/PHGameManager.h"

namespace game::PropHunt {

REGISTER_COMPONENT(HideAndSeekUI);

void HideAndSeekUI::Started() {
	PHGameManager& game = *PHGameManager::Instance;
	game.OnStateChanged.Add(this, &HideAndSeekUI::ShowPhase);
	game.OnLastMin.Add(this, &HideAndSeekUI::ShowBonus);
	ShowPhase();
}

bool HideAndSeekUI::IsHunter() const {
	const engine::Session* session = engine::Session::Current();
	return session && PHGameManager::Instance->hunter == session->LocalPlayer();
}

void HideAndSeekUI::Frame() {
	const PHGameManager& game = *PHGameManager::Instance;
	txt_GTimer->SetText(game.tickTimer >= 0.5f ? std::to_string(std::lround(game.tickTimer)) : "");
	remaining_->SetVariable("N", game.remainingPlayers);
}

void HideAndSeekUI::ShowPhase() {
	const PHGameManager& game = *PHGameManager::Instance;
	const bool hunter = IsHunter();
	RoundNumber->SetVariable("N", game.CurrentRounds);
	_leaderboardUI->SetActive(game.StateFlag == GameStateFlag::RestTime || game.StateFlag == GameStateFlag::CleanUp);
	hint_->SetKey(hunter ? "HunterHint" : "HiderHint");
	switch (game.StateFlag) {
		case GameStateFlag::RoundStart: return txt_stageMessege->SetKey(hunter ? "YouSeek" : "YouHide");
		case GameStateFlag::HidePhase: return txt_stageMessege->SetKey("PropsHidingTime");
		case GameStateFlag::HuntPhase: return txt_stageMessege->SetKey("PropsHuntTime");
		case GameStateFlag::RoundFinish:
			return txt_stageMessege->SetKey((game.remainingPlayers <= 0) == hunter ? "RoundWon" : "RoundLost");
		case GameStateFlag::RestTime: return ShowScores();
		default: return txt_stageMessege->SetKey("GetReady");
	}
}

void HideAndSeekUI::ShowScores() {
	for (const auto& row : scores_->Children()) row->Destroy();
	const PHGameManager& game = *PHGameManager::Instance;
	for (const auto& [player, score] : game.PlayersScores) {
		const auto name = game.Nicknames.find(player);
		scoreItem_->Spawn<engine::Label>(scores_).SetText(fmt::format(
			"{}: {}", name == game.Nicknames.end() || name->second.empty() ? "Player" : name->second, score));
	}
}

void HideAndSeekUI::ShowBonus() {
	if (IsHunter()) return;
	bonusMessege->SetActive(true);
	Later(3, [this] { bonusMessege->SetActive(false); });
}

}  // namespace game::PropHunt
