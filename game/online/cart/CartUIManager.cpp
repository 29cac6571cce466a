/*
 * Runs the race display of one player, from the countdown to the scoreboard. Initialize has to
 * come first, as it sets the kart that the other methods use and subscribes to the events.
 * StartTimer then runs the countdown, at whose end the kart is set going, and IncrementCurrentLap
 * closes the race once no lap is left. News of others shares a single text, so a later item
 * replaces an earlier one.
 */
#include "game/online/cart/CartUIManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/Session.h"
#include "engine/sound/AudioSource.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/LinqUtil.h"
#include "game/online/cart/CartControlsHandler.h"
#include "game/online/cart/CartDecreaseButton.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/online/cart/CartLapsHandler.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/CartScoreboard.h"
#include "game/online/cart/PhotonManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartUIManager);

constexpr int SecondsToStart = 3;

void CartUIManager::Initialize(CartPlayerObject& cart) {
	// Set before the events are subscribed to, because their handlers use it unchecked.
	player = &cart;
	cartSpeedHandler->Init(cart);
	lapsHandler->Init(cart);
	Owner().GetInChildren<CartDecreaseButton>(true)->SetPlayer(cart);
	engine::Focus::Current().MenuAsked.Add(this, &CartUIManager::AskToLeave);
	cart.Session().PlayerLeft.Add(this, &CartUIManager::TellWhoLeft);
	CartFinishLine::Instance->Finished.Add(this, &CartUIManager::TellWhoFinished);
	cart.SetCanvas(*this);
}

void CartUIManager::Say(const engine::Asset<engine::SoundClip>& clip) {
	voice->PlayOneShot(*clip);
}

// --- the start

void CartUIManager::StartTimer() {
	waiting->Owner().SetActive(false);
	const engine::Session& session = player->Session();
	// One player where the limit is four has lost the others; with a limit of one, nobody else was
	// expected.
	const bool hasLostTheOthers = session.Players().size() == 1 && session.PlayerLimit() > 1;
	if (hasLostTheOthers) ShowNews("OthersLeft");  // on the way here
	Run(CountDown());
}

engine::Routine CartUIManager::CountDown() {
	timerText->Owner().SetActive(true);
	// Shows 3, 2 and 1 for a second each. Frames go on in between, and the kart gets its driving
	// state only after the loop.
	for (int left = SecondsToStart; left > 0; --left) {
		timerText->SetText(std::to_string(left));
		Say(count);
		co_await engine::Seconds(1);
	}
	timerText->Owner().SetActive(false);
	Say(go);
	cartSpeedHandler->Owner().SetActive(true);
	player->SetState(PlayerState::Tick);
}

// --- on the way

void CartUIManager::Frame() {
	// Frames may come before Initialize has set the kart.
	if (!player) return;
	const CartSceneManager& race = *CartSceneManager::instance;
	waiting->SetVariable("N", race.ReadyCount());
	waiting->SetVariable("T", static_cast<int>(race.Session().Players().size()));
	ShowPlace();
	slipped->SetActive(player->IsSlowed());
}

void CartUIManager::ShowPlace() {
	const auto standings = CartSceneManager::instance->Standings();
	placeText->SetVariable("N", Helpers::Linq::LinqUtil::FirstIndex(standings, player->Player()) + 1);
	placeText->SetVariable("T", static_cast<int>(standings.size()));
}

void CartUIManager::TellWhoFinished(int who) {
	if (who == player->Player()) return;
	// Counts on the finisher being in the list already when the event is raised: the length is
	// then their place.
	const auto place = static_cast<int>(CartFinishLine::Instance->FinishedPlayers.size());
	news->SetVariable("name", CartSceneManager::instance->NameOf(who).c_str());
	news->SetVariable("N", place);
	ShowNews(place == 1 ? "RaceFirst" : "RaceFinished");
}

// Whoever has finished goes when they like.
void CartUIManager::TellWhoLeft(int who) {
	// Two are the player and the one leaving, who is taken to be still in the list during this
	// event.
	const bool isLast = player->Session().Players().size() <= 2;  // with the player
	// A finisher's leaving is news only if it leaves the player alone. The void() gives both
	// branches the same type.
	if (CartFinishLine::Instance->HasFinished(who)) return isLast ? ShowNews("OthersLeft") : void();
	news->SetVariable("name", CartSceneManager::instance->NameOf(who).c_str());
	ShowNews("RaceLeft");
}

void CartUIManager::ShowNews(const char* key) {
	constexpr float toRead = 4;  // seconds
	news->SetKey(key);
	news->Owner().SetActive(true);
	// Without this, news at 0 and 3 seconds would both vanish at 4; now the second stays until 7.
	CancelCalls(&CartUIManager::HideNews);
	Later(toRead, &CartUIManager::HideNews);
}

void CartUIManager::HideNews() {
	news->Owner().SetActive(false);
}

bool CartUIManager::IncrementCurrentLap() {
	// False from the handler means that no lap is left. The comma plays the sound first and then
	// returns false, as the race goes on.
	if (lapsHandler->IncrementCurrentLap()) return Say(lap), false;
	Say(finish);
	cartSpeedHandler->Owner().SetActive(false);
	player->Steer(0);
	player->SetBraking(true);
	cartScoreboard->ShowEndGameScoreBoard();
	return true;
}

// --- leaving

void CartUIManager::AskToLeave() {
	const engine::Session& race = player->Session();
	DialogMenuMaster::Instance->OpenDialogDoubleOption(
		"LeaveRace", race.Players().size() == 1 ? "LeaveRaceAlone" : "LeaveRaceDescription",
		{race.Meeting(), [] { PhotonManager::Instance->Leave(); }});
}

void CartUIManager::LoadMenu() {
	PhotonManager::Instance->Leave();
}

}  // namespace game::CartMiniGame
