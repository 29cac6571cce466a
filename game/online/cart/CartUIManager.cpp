#include "game/online/cart/CartUIManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/Session.h"
#include "engine/sound/AudioSource.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/CartScoreItem.h"
#include "game/online/cart/PhotonManager.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/ui/widgets/CellList.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartUIManager);

constexpr int SecondsToStart = 3;

void CartUIManager::Initialize(CartPlayerObject& cart) {
	player = &cart;
	totalNumberOfLaps = cart.Session().Properties().at("numberOfLaps").get<int>();
	InputManager::GInputMap().Car.map.Enable();
	engine::Focus::Current().MenuAsked.Add(this, &CartUIManager::AskToLeave);
	cart.Session().PlayerLeft.Add(this, &CartUIManager::TellWhoLeft);
	ShowLap();
	cart.SetCanvas(*this);
}

void CartUIManager::Say(const engine::Asset<engine::SoundClip>& clip) {
	voice->PlayOneShot(*clip);
}

// --- the start

void CartUIManager::StartTimer() {
	waiting->SetActive(false);
	Run(CountDown());
}

engine::Routine CartUIManager::CountDown() {
	timerText->Owner().SetActive(true);
	for (int left = SecondsToStart; left > 0; --left) {
		timerText->SetText(std::to_string(left));
		Say(count);
		co_await engine::Seconds(1);
	}
	timerText->Owner().SetActive(false);
	Say(go);
	carControlsUI->SetActive(true);
	player->SetState(PlayerState::Tick);
}

void CartUIManager::TellWhoLeft(int who) {
	constexpr float toRead = 4;  // seconds
	news->SetVariable("name", CartSceneManager::instance->NameOf(who).c_str());
	news->Owner().SetActive(true);
	Later(toRead, [this] { news->Owner().SetActive(false); });
}

// --- driving

void CartUIManager::Frame() {
	if (!player) return;
	ShowPlace();
	slipped->SetActive(player->IsSlowed());
	if (carControlsUI->IsActive()) Drive();
}

void CartUIManager::Drive() {
	const auto& controls = InputManager::GInputMap().Car;
	const glm::vec2 way = Controls::Current().AreFree() ? controls.Movement.Value() : glm::vec2(0);
	const bool pushes = way.y > 0.5f;
	if (pushes && !pushes_) player->Accelerate();
	pushes_ = pushes;
	player->Steer(way.x);
	player->SetBraking(way.y < -0.5f);
	if (controls.Brake.WasPressedThisFrame()) player->Throw();
}

void CartUIManager::ShowPlace() {
	const auto standings = CartSceneManager::instance->Standings();
	if (std::exchange(standings_, standings) == standings) return;
	const auto place = std::ranges::find(standings, player->Player()) - standings.begin();
	placeText->SetVariable("N", static_cast<int>(place) + 1);
	placeText->SetVariable("T", static_cast<int>(standings.size()));
	if (cartScoreboard->IsActive()) ShowEndGameScoreBoard();
}

// --- laps

void CartUIManager::ShowLap() {
	lapText->SetVariable("N", CurrentLap);
	lapText->SetVariable("T", totalNumberOfLaps);
}

bool CartUIManager::IncrementCurrentLap() {
	if (++CurrentLap <= totalNumberOfLaps) return Say(lap), ShowLap(), false;
	Say(finish);
	carControlsUI->SetActive(false);
	player->Steer(0);
	player->SetBraking(true);
	cartScoreboard->SetActive(true);
	ShowEndGameScoreBoard();
	return true;
}

// Those who are still driving get their places as they come in.
void CartUIManager::ShowEndGameScoreBoard() {
	EmptyList(*scores_);
	const std::size_t finished = CartFinishLine::Instance->FinishedPlayers.size();
	for (std::size_t place = 0; place < standings_.size(); ++place) {
		auto& row = scoreItem_->Spawn<CartScoreItem>(scores_);
		row.Show(CartSceneManager::instance->NameOf(standings_[place]), standings_[place] == player->Player());
		if (place < finished) row.UpdateScoreText(static_cast<float>(place) + 1);
	}
}

// --- leaving

void CartUIManager::AskToLeave() {
	DialogMenuMaster::Instance->OpenDialogDoubleOption("LeaveRace", "LeaveRaceDescription", [self = engine::Ref(this)] {
		if (self) self->LoadMenu();
	});
}

void CartUIManager::LoadMenu() {
	PhotonManager::Instance->Leave();
}

}  // namespace game::CartMiniGame
