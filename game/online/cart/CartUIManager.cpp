#include "game/online/cart/CartUIManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/Session.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/online/OnlineCustomization.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/PhotonManager.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartUIManager);

constexpr int SecondsToStart = 3;

void CartUIManager::Initialize(CartPlayerObject& cart) {
	player = &cart;
	cart.SetCanvas(*this);
	totalNumberOfLaps = cart.Session().Properties().at("numberOfLaps").get<int>();
	InputManager::GInputMap().Car.map.Enable();
	ShowLap();
}

// --- the start

void CartUIManager::StartTimer() {
	Run(CountDown());
}

engine::Routine CartUIManager::CountDown() {
	timerText->Owner().SetActive(true);
	for (int left = SecondsToStart; left > 0; --left) {
		timerText->SetText(std::to_string(left));
		co_await engine::Seconds(1);
	}
	timerText->Owner().SetActive(false);
	carControlsUI->SetActive(true);
	player->SetState(PlayerState::Tick);
}

// --- driving

void CartUIManager::Frame() {
	if (cartScoreboard->IsActive() && CartFinishLine::Instance->FinishedPlayers.size() != shown_)
		ShowEndGameScoreBoard();
	if (!player || !carControlsUI->IsActive()) return;
	const auto& controls = InputManager::GInputMap().Car;
	const glm::vec2 way = controls.Movement.Value();
	const bool pushes = way.y > 0.5f;
	if (pushes && !std::exchange(pushes_, pushes)) player->Accelerate();
	pushes_ = pushes;
	player->Steer(way.x);
	player->SetBraking(way.y < -0.5f);
	if (controls.Brake.WasPressedThisFrame()) player->Throw();
}

// --- laps

void CartUIManager::ShowLap() {
	lapText->SetVariable("N", CurrentLap);
	lapText->SetVariable("T", totalNumberOfLaps);
}

bool CartUIManager::IncrementCurrentLap() {
	if (++CurrentLap <= totalNumberOfLaps) return ShowLap(), false;
	carControlsUI->SetActive(false);
	player->Steer(0);
	player->SetBraking(true);
	cartScoreboard->SetActive(true);
	ShowEndGameScoreBoard();
	return true;
}

// Those who are still driving follow as they come in.
void CartUIManager::ShowEndGameScoreBoard() {
	for (const auto& row : scores_->Children()) row->Destroy();
	const auto& finished = CartFinishLine::Instance->FinishedPlayers;
	shown_ = finished.size();
	for (std::size_t place = 0; place < finished.size(); ++place) {
		const CartPlayerObject* cart = CartSceneManager::TryGetPlayerObject(finished[place]);
		const auto* look = cart ? cart->Owner().GetInChildren<OnlineCustomization>() : nullptr;
		scoreItem_->Spawn<engine::Label>(scores_).SetText(
			fmt::format("{}. {}", place + 1, look && !look->Look.Nickname.empty() ? look->Look.Nickname : "Player"));
	}
}

void CartUIManager::LoadMenu() {
	PhotonManager::Instance->Leave();
}

}  // namespace game::CartMiniGame
