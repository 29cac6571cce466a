/*
 * Decides when the race starts, times it and ranks the karts. Each ready call adds its caller to a
 * set; the race starts once that set covers everybody still in the session, or when the longest
 * wait runs out. Standings puts the finishers first, in their order, and sorts the rest by how
 * many laps they have driven. It uses the track, the gates and the finish line through their
 * instances unchecked, so these must exist by then.
 */
#include "game/online/cart/CartSceneManager.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/online/OnlineCustomization.h"
#include "game/online/cart/CartCheckPointManager.h"
#include "game/online/cart/CartFinishLine.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/RaceTrack.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartSceneManager);

std::vector<CartPlayerObject*> CartSceneManager::GetPlayerObjects() {
	auto carts = engine::World::Current().FindAll<CartPlayerObject>();
	std::ranges::sort(carts, {}, &CartPlayerObject::Player);
	return carts;
}

CartPlayerObject* CartSceneManager::TryGetPlayerObject(int player) {
	for (CartPlayerObject* cart : GetPlayerObjects()) {
		if (cart->Player() == player) return cart;
	}
	return nullptr;
}

// --- the start

void CartSceneManager::Spawned() {
	constexpr float longestWait = 25;  // seconds, for those whose machine is slow
	// Goes through Later rather than checking inside the event, where whoever leaves may still be
	// listed.
	Session().PlayerLeft.Add(this, [this] { Later(0, &CartSceneManager::StartWhenAllAreThere); });
	Later(longestWait, &CartSceneManager::StartGame);
}

void CartSceneManager::RPC_TryStartGame() {
	ReadyPlayers.insert(Session().Caller());
	StartWhenAllAreThere();
}

// Those who have left in the meantime aren't waited for.
void CartSceneManager::StartWhenAllAreThere() {
	// Both ranges must be sorted for this test. Numbers of people who were ready and then left do
	// no harm: ready {1, 2, 3} covers players {1, 3}.
	if (Network().IsSpawned() && std::ranges::includes(ReadyPlayers, Session().Players())) StartGame();
}

void CartSceneManager::StartGame() {
	// The ready check and the long wait both end here; whichever comes second must not set the
	// clock back.
	if (HasStarted()) return;
	startedAt_ = engine::Clock::RealNow();
	for (CartPlayerObject* cart : GetPlayerObjects()) cart->StartTimer();
}

double CartSceneManager::SecondsDriven() const {
	return startedAt_ ? engine::Clock::RealNow() - *startedAt_ : 0;
}

// --- how it stands

// In laps. Before the first gate of a lap a kart may still be behind the line, and after the last one beyond it.
float CartSceneManager::WayOf(const CartPlayerObject& cart) {
	const int player = cart.Player();
	float part = RaceTrack::instance->PartAt(cart.Owner().Position());
	// With no laps done, a kart at 0.98 that has passed no gate counts as -0.02, not as nearly a
	// lap ahead. One at 0.01 with all its gates passed counts as 1.01.
	if (cart.Gates == 0 && part > 0.5f) part -= 1;
	if (cart.Gates >= CartCheckPointManager::instance->Count() && part < 0.5f) part += 1;
	return static_cast<float>(CartFinishLine::Instance->Laps(player)) + part;
}

std::vector<int> CartSceneManager::Standings() const {
	std::vector<int> order = CartFinishLine::Instance->FinishedPlayers;
	std::vector<std::pair<float, int>> driving;
	for (const CartPlayerObject* cart : GetPlayerObjects()) {
		if (std::ranges::find(order, cart->Player()) == order.end())
			driving.emplace_back(-WayOf(*cart), cart->Player());
	}
	// The ways are negated, so the farthest comes first; equal ones go by the lower player number.
	std::ranges::sort(driving);
	for (const auto& [way, player] : driving) order.push_back(player);
	return order;
}

std::string CartSceneManager::NameOf(int player) {
	// Every call notes the names of all karts present, so a name outlives its kart. A player never
	// seen gets an empty one.
	for (const CartPlayerObject* cart : GetPlayerObjects()) {
		if (const auto* look = cart->Owner().GetInChildren<OnlineCustomization>())
			names_[cart->Player()] = look->Look.Nickname;
	}
	return names_[player];
}

}  // namespace game::CartMiniGame
