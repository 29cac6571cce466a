/*
 * Counts laps for each player on every machine and notes who finishes, in the order seen there.
 * The machine that drives a kart detects the crossing and calls Rpc_HandleLapFinish on all. The
 * caller's own lap counts at once; on other machines it becomes a claim, which Frame turns into a
 * lap once enough time has passed. Both ways end in CountLap.
 */
#include "game/online/cart/CartFinishLine.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/online/cart/CartCheckPointManager.h"
#include "game/online/cart/CartPlayerObject.h"
#include "game/online/cart/CartSceneManager.h"
#include "game/online/cart/RaceTrack.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(CartFinishLine);

void CartFinishLine::TriggerEntered(engine::Collider& other) {
	const auto* cart = other.Owner().GetInParents<CartPlayerObject>();
	if (!cart || !Network().IsSpawned() || !cart->HasStateAuthority()) return;
	// A crossing with a gate still missing is ignored and leaves the passed gates as they are.
	if (!CartCheckPointManager::instance->CheckPointsCompleted()) return;
	CartCheckPointManager::instance->ResetCheckPoints();  // so it can't count twice
	CallOn(Peers::All, "Rpc_HandleLapFinish");
}

int CartFinishLine::Laps(int player) const {
	const auto found = PlayersLapRecord.find(player);
	return found == PlayersLapRecord.end() ? 0 : found->second;
}

bool CartFinishLine::HasFinished(int player) const {
	return std::ranges::count(FinishedPlayers, player) > 0;
}

void CartFinishLine::Rpc_HandleLapFinish() {
	const int player = Session().Caller();
	if (player == Session().LocalPlayer()) return CountLap(player);
	CartPlayerObject* cart = CartSceneManager::TryGetPlayerObject(player);
	if (!cart || !cart->WasSeenGoRound()) return;
	// A claim that comes too early isn't lost but waits here. The cap keeps claims from piling up
	// beyond the length of the race.
	claimed_[player] = std::min(claimed_[player] + 1, NumberOfLaps());
}

// What others say counts as soon as it can be true.
void CartFinishLine::Frame() {
	for (const auto& [player, laps] : claimed_) {
		if (Laps(player) < laps && CanHaveDriven(Laps(player) + 1)) CountLap(player);
	}
}

bool CartFinishLine::CanHaveDriven(int laps) const {
	constexpr float byTheBestLine = 0.8f;  // of the time that the middle of the road takes
	const float fastest = Session().Properties().at("maxSpeed").get<float>();
	// With a maxSpeed of 10 and a track of 300 metres, two laps need 300 * 0.8 * 2 = 480 metres,
	// so the second can't count before 48 seconds.
	return CartSceneManager::instance->SecondsDriven() * fastest >=
		   RaceTrack::instance->LengthAlongAxes() * byTheBestLine * static_cast<float>(laps);
}

void CartFinishLine::CountLap(int player) {
	// Equality, not "at least", so a player is entered as finished just once.
	if (++PlayersLapRecord[player] == NumberOfLaps()) {
		FinishedPlayers.push_back(player);
		Finished(player);
	}
	CartPlayerObject* cart = CartSceneManager::TryGetPlayerObject(player);
	if (!cart) return;
	if (HasFinished(player)) TakeOutOfTheWay(*cart);
	cart->HandleLapEnd();
}

// Whoever is through stands in nobody's way, and nobody pushes them about.
void CartFinishLine::TakeOutOfTheWay(const CartPlayerObject& finished) {
	for (const CartPlayerObject* cart : CartSceneManager::GetPlayerObjects()) {
		if (cart->HasStateAuthority()) continue;
		// If another's kart is through, that one alone becomes a trigger. If the player's own is
		// through, all the others do, and its own collider stays solid.
		if (cart == &finished || finished.HasStateAuthority()) cart->Get<engine::Collider>()->SetTrigger(true);
	}
}

int CartFinishLine::NumberOfLaps() const {
	return Session().Properties().at("numberOfLaps").get<int>();
}

}  // namespace game::CartMiniGame
