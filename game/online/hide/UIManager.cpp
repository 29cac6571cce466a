/*
 * Turns the state of the game into what the player sees and hears. Events from PHGameManager bring
 * phases, catches and departures, while Frame refreshes the timer, the icons and the panels. Words
 * come in two layers: message_ lasts for the phase, and news_ covers it for three seconds. Frame
 * picks between them, so the other methods set only these two and the variables of the text.
 */
#include "game/online/hide/UIManager.h"

#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "engine/session/Session.h"
#include "engine/sound/AudioSource.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/online/hide/CameraManager.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/LeaderboardMenu.h"
#include "game/online/hide/PHGameManager.h"
#include "game/online/hide/PlayerController.h"
#include "game/online/hide/PlayerObject.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/ui/widgets/CellList.h"

namespace game::PropHunt {

REGISTER_COMPONENT(UIManager);

namespace {

constexpr float SecondsOfNews = 3;

}  // namespace

void UIManager::Started() {
	// The manager must exist before this starts; Frame and ShowPhase rely on it too.
	PHGameManager& game = *PHGameManager::Instance;
	game.OnStateChanged.Add(this, &UIManager::ShowPhase);
	game.OnLastMin.Add(this, &UIManager::ShowBonus);
	game.OnPropCaught.Add(this, &UIManager::PropCaught);
	game.OnNameLeft.Add(this, &UIManager::TellWhoLeft);
	engine::Focus::Current().MenuAsked.Add(this, &UIManager::AskToLeave);
	// The phase may have changed before the listeners were added, so the present one is shown at
	// once.
	ShowPhase();
}

bool UIManager::IsHunter() const {
	const PlayerObject* own = PlayerObject::Of(PlayerObject::LocalPlayer());
	// Without an object of one's own the answer is false, so the hider's hint is shown until a
	// team is known.
	return own && own->CurrentTeam == Team::Hunter;
}

bool UIManager::IsCaught() const {
	const PlayerObject* own = PlayerObject::Of(PlayerObject::LocalPlayer());
	return own && own->IsCaught();
}

bool UIManager::Trembles() {
	return std::ranges::any_of(engine::Session::All<HideController>(), [](const HideController* hider) {
		// Only the player's own hider counts, though all of them are looked through.
		return hider->HasInputAuthority() && hider->Fear() > 0;
	});
}

void UIManager::Frame() {
	const PHGameManager& game = *PHGameManager::Instance;
	if (game.StateFlag == GameStateFlag::None) CountThoseWhoAreThere();
	txt_GTimer->SetText(game.tickTimer >= 0.5f ? std::to_string(std::lround(game.tickTimer)) : "");
	ShowRemainingPlayers();
	const bool hunts = game.StateFlag == GameStateFlag::HuntPhase;
	const bool hides = game.StateFlag == GameStateFlag::RoundStart || game.StateFlag == GameStateFlag::HidePhase;
	const std::string& told = news_.empty() ? message_ : news_;
	// Silence from the host outranks everything. Trembling shows only in the hunt and only while
	// there is nothing else to tell.
	const std::string message = game.WaitsForHost()                   ? "WaitingForHost"
								: hunts && told.empty() && Trembles() ? "YouTremble"
																	  : told;
	txt_stageMessege->SetKey(message);
	if (message.empty()) txt_stageMessege->Get<engine::Label>()->SetText("");
	const HideController* watched = CameraManager::instance->Watched();
	// Somebody caught watches only while the round is open and a hider is there to be watched; the
	// controls below are hidden from them in any case.
	const bool watches = IsCaught() && watched && (hunts || hides);
	controls->SetActive((hunts || hides) && !IsCaught());
	PlayerCamUI->SetActive(watches);
	if (watches) watching->SetVariable("Name", PlayerObject::NameOf(watched->Get<PlayerController>()->Player()));
}

// Who isn't has no name yet.
void UIManager::CountThoseWhoAreThere() {
	const auto players = PlayerObject::All();
	const auto late = std::ranges::count(players, std::string(), &PlayerObject::Nickname);
	// Of five players with two still nameless, N is 3 and T is 5, and the text is HideWaiting.
	txt_stageMessege->SetVariable("N", static_cast<int>(std::ssize(players) - late));
	txt_stageMessege->SetVariable("T", static_cast<int>(players.size()));
	ShowMessage(late > 0 ? "HideWaiting" : "GetReady");
}

// --- the phases

void UIManager::ShowMessage(const std::string& key) {
	message_ = key;
	if (news_ != "HideLeft") news_.clear();  // that is why the phase ended
}

void UIManager::ShowNews(const std::string& key) {
	news_ = key;
	// Without this the timer of earlier news would cut off the new: news at 0 s and at 2 s must
	// last until 5 s, not 3 s.
	CancelCalls(&UIManager::EndNews);
	Later(SecondsOfNews, &UIManager::EndNews);
}

void UIManager::ShowPhase() {
	const PHGameManager& game = *PHGameManager::Instance;
	const bool hunter = IsHunter();
	const GameStateFlag phase = game.StateFlag;
	RoundNumber->SetVariable("N", game.CurrentRounds);
	RoundNumber->Owner().SetActive(game.CurrentRounds > 0);
	// CleanUp follows both the last round and the departure of the others. This tells the two
	// apart, for the leaderboard and for the message.
	const bool isAlone = PlayerObject::All().size() < 2;
	_leaderboardUI->SetActive(phase == GameStateFlag::RestTime || (phase == GameStateFlag::CleanUp && !isAlone));
	blindfold->SetActive(hunter && (phase == GameStateFlag::RoundStart || phase == GameStateFlag::HidePhase));
	debugSkipButton->SetActive(engine::Console::IsAllowed() && game.HasStateAuthority() &&
							   phase == GameStateFlag::HuntPhase);
	hint_->SetKey(hunter ? "HunterHint" : "HiderHint");
	switch (phase) {
		case GameStateFlag::RoundStart: return ShowMessage(hunter ? "YouSeek" : "YouHide");
		case GameStateFlag::HidePhase: return ShowMessage("PropsHidingTime");
		case GameStateFlag::HuntPhase:
			voice->PlayOneShot(*begins);
			// Must come before ShowNews, since ShowMessage clears most news.
			ShowMessage("");
			return ShowNews("PropsHuntTime");
		case GameStateFlag::RoundFinish: {
			// One comparison serves both sides. If all are found, it is true for the hunter and
			// false for a hider; if one is still free, the other way round.
			const bool won = PHGameManager::CheckHunterWinner() == hunter;
			voice->PlayOneShot(won ? *wins : *loses);
			return ShowMessage(hunter ? (won ? "FoundAll" : "FoundTooFew") : won ? "HidersWin" : "HidersLose");
		}
		case GameStateFlag::RestTime:
			_leaderboardMenu->UpdatePlayersScores();
			return ShowMessage(game.IsLastRound() ? "GameOver" : "NextRound");
		case GameStateFlag::CleanUp: return ShowMessage(isAlone ? "OthersLeft" : "GameOver");
		default: return ShowMessage("GetReady");
	}
}

void UIManager::PropCaught(int player) {
	voice->PlayOneShot(*catches);
	// One's own catch is a message and not news, so it stays until the phase changes.
	if (player == PlayerObject::LocalPlayer()) return ShowMessage("YouWereCaught");
	// Those already caught hear the sound, but get no text, so YouWereCaught isn't covered.
	if (IsCaught()) return;
	txt_stageMessege->SetVariable("Name", PlayerObject::NameOf(player).c_str());
	ShowNews("SomebodyCaught");
}

void UIManager::TellWhoLeft(const std::string& name) {
	txt_stageMessege->SetVariable("Name", name.c_str());
	ShowNews("HideLeft");
}

// --- who is left

void UIManager::ShowRemainingPlayers() {
	std::vector<bool> row;
	const auto players = PlayerObject::All();
	for (const bool caught : {true, false}) {
		const auto isShown = caught ? &PlayerObject::IsCaught : &PlayerObject::IsFree;
		// Each pass lengthens the row by its own kind: two caught and three free give true, true,
		// false, false, false.
		row.resize(row.size() + static_cast<std::size_t>(std::ranges::count_if(players, isShown)), caught);
	}
	// This runs in each frame, so the icons are built anew only when the row differs from the last
	// one.
	if (std::exchange(row_, row) == row) return;
	EmptyList(*RemainingPlayersContainer);
	for (const bool caught : row) {
		const engine::Object& icon = remainingPlyerPrefab->Spawn(RemainingPlayersContainer);
		icon.Child(1)->SetActive(caught);
	}
}

void UIManager::ShowBonus() {
	// The bonus is for hiders who are still free, so the hunter and those caught see nothing.
	if (IsHunter() || IsCaught()) return;
	bonusMessege->SetActive(true);
	Later(SecondsOfNews, [this] { bonusMessege->SetActive(false); });
}

void UIManager::WatchNext() {
	CameraManager::instance->SetNextPlayer();
}

void UIManager::SkipRound() {
	PHGameManager::Instance->FinishRound();
}

void UIManager::AskToLeave() {
	engine::Session* game = engine::Session::Current();
	if (!game) return;
	// The host's leaving matters to others only if there are any, so a host alone gets the plain
	// question.
	const bool endsIt = game->IsMaster() && game->Players().size() > 1;
	const char* consequence = endsIt ? "LeaveHostedGameDescription" : "LeaveGameDescription";
	DialogMenuMaster::Instance->OpenDialogDoubleOption("LeaveGame", consequence,
													   {game->Meeting(), [game] { game->Shutdown(); }});
}

}  // namespace game::PropHunt
