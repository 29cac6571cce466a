/*
 * Shows the local player what PHGameManager knows. Its signals bring in phases, catches, leavers
 * and the bonus, while Frame reads the timer, the row of icons and whom the camera watches. Two
 * texts compete for one line: message_ stays until another replaces it, and news_ covers it for
 * three seconds. Frame alone sets the key of that line, so the other methods change just these two
 * strings and the name within the text. PHGameManager::Instance has to exist before Started runs.
 */
#include "game/online/hide/HideAndSeekUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/session/Session.h"
#include "engine/sound/AudioSource.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/online/cart/CartScoreItem.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/PHGameManager.h"
#include "game/online/hide/PlayerController.h"
#include "game/online/hide/TeamCamera.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/ui/widgets/CellList.h"

namespace game::PropHunt {

REGISTER_COMPONENT(HideAndSeekUI);

namespace {

constexpr float SecondsOfNews = 3;

int LocalPlayer() {
	const engine::Session* session = engine::Session::Current();
	return session ? session->LocalPlayer() : 0;
}

}  // namespace

void HideAndSeekUI::Started() {
	PHGameManager& game = *PHGameManager::Instance;
	game.OnStateChanged.Add(this, &HideAndSeekUI::ShowPhase);
	game.OnLastMin.Add(this, &HideAndSeekUI::ShowBonus);
	game.OnPropCaught.Add(this, &HideAndSeekUI::PropCaught);
	game.OnNameLeft.Add(this, &HideAndSeekUI::TellWhoLeft);
	engine::Focus::Current().MenuAsked.Add(this, &HideAndSeekUI::AskToLeave);
	// Shows the phase that is already on, without waiting for the next change.
	ShowPhase();
}

bool HideAndSeekUI::IsHunter() const {
	return PHGameManager::Instance->hunter == LocalPlayer();
}

bool HideAndSeekUI::IsCaught() const {
	return std::ranges::count(PHGameManager::Instance->caught, LocalPlayer()) > 0;
}

bool HideAndSeekUI::Trembles() {
	return std::ranges::any_of(engine::World::Current().FindAll<HideController>(), [](const HideController* hider) {
		return hider->HasInputAuthority() && hider->Fear() > 0;
	});
}

void HideAndSeekUI::Frame() {
	const PHGameManager& game = *PHGameManager::Instance;
	// 0.6 shows as 1 and 0.4 as nothing, so the countdown never ends on a 0.
	txt_GTimer->SetText(game.tickTimer >= 0.5f ? std::to_string(std::lround(game.tickTimer)) : "");
	ShowRemainingPlayers();
	const bool hunts = game.StateFlag == GameStateFlag::HuntPhase;
	const bool hides = game.StateFlag == GameStateFlag::RoundStart || game.StateFlag == GameStateFlag::HidePhase;
	const std::string& told = news_.empty() ? message_ : news_;
	// Trembling comes last: it is told only during the hunt, when there is neither news nor a
	// message.
	const std::string message = hunts && told.empty() && Trembles() ? "YouTremble" : told;
	txt_stageMessege->SetKey(message);
	if (message.empty()) txt_stageMessege->Get<engine::Label>()->SetText("");
	const HideController* watched = TeamCamera::instance->Watched();
	// Being caught isn't enough: the camera may not be following a hider, and then there is no
	// name to show.
	const bool watches = IsCaught() && watched && (hunts || hides);
	controls->SetActive((hunts || hides) && !IsCaught());
	PlayerCamUI->SetActive(watches);
	if (watches) watching->SetVariable("Name", game.NameOf(watched->Get<PlayerController>()->Player()));
}

// --- the phases

void HideAndSeekUI::ShowMessage(const std::string& key) {
	message_ = key;
	news_.clear();
}

void HideAndSeekUI::ShowNews(const std::string& key) {
	news_ = key;
	// Otherwise the end of older news would cut off the newer: with news at 0 and at 2 seconds,
	// the second would vanish at 3 instead of 5.
	CancelCalls(&HideAndSeekUI::EndNews);
	Later(SecondsOfNews, &HideAndSeekUI::EndNews);
}

void HideAndSeekUI::ShowPhase() {
	const PHGameManager& game = *PHGameManager::Instance;
	const bool hunter = IsHunter();
	const GameStateFlag phase = game.StateFlag;
	RoundNumber->SetVariable("N", game.CurrentRounds);
	// With fewer than two scores, CleanUp shows no board and says OthersLeft rather than GameOver.
	const bool isAlone = game.PlayersScores.size() < 2;
	_leaderboardUI->SetActive(phase == GameStateFlag::RestTime || (phase == GameStateFlag::CleanUp && !isAlone));
	blindfold->SetActive(hunter && (phase == GameStateFlag::RoundStart || phase == GameStateFlag::HidePhase));
	debugSkipButton->SetActive(game.HasStateAuthority() && phase == GameStateFlag::HuntPhase);
	hint_->SetKey(hunter ? "HunterHint" : "HiderHint");
	switch (phase) {
		case GameStateFlag::RoundStart: return ShowMessage(hunter ? "YouSeek" : "YouHide");
		case GameStateFlag::HidePhase: return ShowMessage("PropsHidingTime");
		case GameStateFlag::HuntPhase:
			voice->PlayOneShot(*begins);
			// ShowMessage clears the news as well, so it has to come before ShowNews.
			ShowMessage("");
			return ShowNews("PropsHuntTime");
		case GameStateFlag::RoundFinish: {
			// One comparison serves both sides: for a hider, hunter is false, so they win when
			// HunterWon is false too.
			const bool won = game.HunterWon() == hunter;
			voice->PlayOneShot(won ? *wins : *loses);
			return ShowMessage(hunter ? (won ? "FoundAll" : "FoundTooFew") : won ? "HidersWin" : "HidersLose");
		}
		case GameStateFlag::RestTime: ShowScores(); return ShowMessage(game.IsLastRound() ? "GameOver" : "NextRound");
		case GameStateFlag::CleanUp: return ShowMessage(isAlone ? "OthersLeft" : "GameOver");
		default: return ShowMessage("GetReady");
	}
}

void HideAndSeekUI::PropCaught(int player) {
	voice->PlayOneShot(*catches);
	// A message and not news, so that it stays longer than three seconds.
	if (player == LocalPlayer()) return ShowMessage("YouWereCaught");
	// Whoever was caught keeps reading YouWereCaught; a later catch is only heard.
	if (IsCaught()) return;
	txt_stageMessege->SetVariable("Name", PHGameManager::Instance->NameOf(player).c_str());
	ShowNews("SomebodyCaught");
}

void HideAndSeekUI::TellWhoLeft(const std::string& name) {
	txt_stageMessege->SetVariable("Name", name.c_str());
	ShowNews("HideLeft");
}

// --- who is left

void HideAndSeekUI::ShowRemainingPlayers() {
	const PHGameManager& game = *PHGameManager::Instance;
	std::vector<int> row;
	// The minus sign marks the caught, which needs player numbers above 0. With 3 caught and 1 and
	// 4 still hiding, the row is -3, 1, 4.
	for (const int player : game.caught) row.push_back(-player);
	row.insert(row.end(), game.hiders.begin(), game.hiders.end());
	// exchange stores the new row and gives back the old one, so the icons are rebuilt only after
	// a change, although this runs every frame.
	if (std::exchange(row_, row) == row) return;
	EmptyList(*RemainingPlayersContainer);
	for (const int player : row) {
		const engine::Object& icon = remainingPlyerPrefab->Spawn(RemainingPlayersContainer);
		icon.Child(1)->SetActive(player < 0);
	}
}

void HideAndSeekUI::ShowScores() {
	EmptyList(*scores_);
	const PHGameManager& game = *PHGameManager::Instance;
	std::vector<std::pair<int, int>> scores(game.PlayersScores.begin(), game.PlayersScores.end());
	// Equal scores keep the order they have in PlayersScores.
	std::ranges::stable_sort(scores, std::greater(), [](const auto& score) { return score.second; });
	for (const auto& [player, score] : scores) {
		auto& row = scoreItem_->Spawn<CartMiniGame::CartScoreItem>(scores_);
		row.Show(game.NameOf(player), player == LocalPlayer());
		row.UpdateScoreText(static_cast<float>(score));
	}
}

void HideAndSeekUI::ShowBonus() {
	// The bonus is for hiders who are still free, so nobody else is told of it.
	if (IsHunter() || IsCaught()) return;
	bonusMessege->SetActive(true);
	Later(SecondsOfNews, [this] { bonusMessege->SetActive(false); });
}

void HideAndSeekUI::WatchNext() {
	TeamCamera::instance->SetNextPlayer();
}

void HideAndSeekUI::SkipRound() {
	PHGameManager::Instance->FinishRound();
}

void HideAndSeekUI::AskToLeave() {
	DialogMenuMaster::Instance->OpenDialogDoubleOption("LeaveGame", "LeaveGameDescription", [] {
		// Looked up only now, as the session may have ended while the dialog was open.
		if (engine::Session* session = engine::Session::Current()) session->Shutdown();
	});
}

}  // namespace game::PropHunt
