#include "game/online/hide/PHGameManager.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/online/OnlineCustomization.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/HunterController.h"
#include "game/online/hide/PlayerController.h"
#include "game/player/CameraManager.h"

namespace game::PropHunt {

REGISTER_COMPONENT(PHGameManager);

namespace {

constexpr float LastMinute = 60;
constexpr float SecondsOfVictory = 3;
constexpr float SecondsToGather = 4;
constexpr int FirstWeight = 50;

}  // namespace

// --- on every machine

void PHGameManager::Spawned() {
	CallOn(Peers::Authority, "RPCSetName", OnlineLook::OfPlayer().Nickname);
	if (HasStateAuthority()) tickTimer = SecondsToGather;
}

void PHGameManager::RPCSetName(const std::string& name) {
	const int player = Session().Caller();
	Nicknames[player] = name.substr(0, 16);
	PlayersScores.try_emplace(player, 0);
}

void PHGameManager::StateChanged() {
	if (std::exchange(told_, StateFlag) != StateFlag) OnStateChanged();
}

void PHGameManager::RPCPropCaught(int player) {
	OnPropCaught(player);
	if (player == Session().LocalPlayer()) Later(SecondsOfVictory, &PHGameManager::FollowNextPlayer);
}

// Who was caught looks over the shoulder of the next one.
void PHGameManager::FollowNextPlayer() {
	const auto hiders = engine::World::Current().FindAll<HideController>();
	if (!hiders.empty() && CameraManager::Instance())
		CameraManager::Instance()->SetTarget(&hiders.front()->Owner(), CameraIDs::PlayerOut);
}

// The host stays until the others have heard it.
void PHGameManager::RPCFinishSession() {
	engine::Session& session = Session();
	if (!HasStateAuthority()) return session.Shutdown();
	session.Later(SecondsOfVictory, [&session] { session.Shutdown(); });
}

// --- the host's rounds

void PHGameManager::Tick(float seconds) {
	if (StateFlag == GameStateFlag::CleanUp) return;
	tickTimer = std::max(0.f, tickTimer - seconds);
	if (StateFlag == GameStateFlag::HuntPhase && tickTimer < LastMinute) RewardLastMinPlayers();
	if (tickTimer > 0) return;
	switch (StateFlag) {
		case GameStateFlag::None: return Enter(GameStateFlag::Setup);
		case GameStateFlag::Setup: return Enter(GameStateFlag::RoundStart);
		case GameStateFlag::RoundStart: return Enter(GameStateFlag::HidePhase);
		case GameStateFlag::HidePhase: return Enter(GameStateFlag::HuntPhase);
		case GameStateFlag::HuntPhase: return Enter(GameStateFlag::RoundFinish);
		case GameStateFlag::RoundFinish: return Enter(GameStateFlag::RestTime);
		case GameStateFlag::RestTime:
			RemovePlayers();
			if (CurrentRounds < numberOfRounds) return Enter(GameStateFlag::Setup);
			Enter(GameStateFlag::CleanUp);
			return CallOn(Peers::All, "RPCFinishSession");
		case GameStateFlag::CleanUp: return;
	}
}

void PHGameManager::Enter(GameStateFlag state) {
	StateFlag = state;
	tickTimer = 0;
	switch (state) {
		case GameStateFlag::Setup: SpawnPlayers(); break;
		case GameStateFlag::RoundStart: tickTimer = StartTime; break;
		case GameStateFlag::HidePhase:
			tickTimer = HideTime;
			LetMove(true, false);
			break;
		case GameStateFlag::HuntPhase:
			tickTimer = RoundTime;
			lastMinRewarded = false;
			LetMove(true, true);
			break;
		case GameStateFlag::RoundFinish:
			tickTimer = SecondsOfVictory;
			ScoreRound();
			LetMove(false, false);
			break;
		case GameStateFlag::RestTime: tickTimer = RestTime; break;
		case GameStateFlag::None:
		case GameStateFlag::CleanUp: break;
	}
	StateChanged();
}

void PHGameManager::FinishRound() {
	if (HasStateAuthority() && StateFlag == GameStateFlag::HuntPhase) Enter(GameStateFlag::RoundFinish);
}

void PHGameManager::SpawnPlayers() {
	++CurrentRounds;
	PlayersCaptureTime.clear();
	hunter = ChooseHunter();
	int place = 0;
	for (const int player : Session().Players()) {
		const bool seeks = player == hunter;
		const engine::Object& start =
			seeks ? *hunterPosition : *playersPosition->Child(place++ % playersPosition->ChildCount());
		auto& character =
			Session().Spawn(seeks ? HunterPrefab : RunnerPrefab, start.Position(), start.Rotation(), player);
		if (auto* hider = character.Get<HideController>()) hider->ChangeBodyState();
	}
	remainingPlayers = place;
}

// Who was it last time will hardly be it again.
int PHGameManager::ChooseHunter() {
	const std::vector<int> players(Session().Players().begin(), Session().Players().end());
	if (!hunterProbabilty)
		hunterProbabilty =
			std::make_unique<WeightedRandom<int>>(players, std::vector<int>(players.size(), FirstWeight));
	for (int tries = 0; tries < 50; ++tries) {
		int chosen = 0;
		const int index = hunterProbabilty->GetRandomElement(chosen);
		if (!Session().Players().contains(chosen)) continue;
		hunterProbabilty->DecreaseElementChance(index, 30, 70);
		return chosen;
	}
	return Session().Master();
}

void PHGameManager::LetMove(bool hiders, bool hunters) {
	for (auto* character : engine::World::Current().FindAll<PlayerController>())
		character->CanMove = character->Get<HunterController>() ? hunters : hiders;
}

PlayerController* PHGameManager::CharacterOf(int player) const {
	for (auto* character : engine::World::Current().FindAll<PlayerController>()) {
		if (character->Player() == player) return character;
	}
	return nullptr;
}

void PHGameManager::PlayerFound(const PlayerController& prop) {
	const int player = prop.Player();
	if (!HasStateAuthority() || !PlayersCaptureTime.try_emplace(player, tickTimer).second) return;
	CallOn(Peers::All, "RPCPropCaught", player);
	++PlayersScores[hunter];
	--remainingPlayers;
	Session().Despawn(prop.Network());
	if (remainingPlayers <= 0) Enter(GameStateFlag::RoundFinish);
}

void PHGameManager::RewardLastMinPlayers() {
	if (std::exchange(lastMinRewarded, true)) return;
	CallOn(Peers::All, "RPCOnLastMinReward");
	for (auto& [player, score] : PlayersScores) {
		if (player != hunter && CharacterOf(player)) score += 2;
	}
}

// Whoever is still free has earned it, and of those who were caught the last one, if it was late.
void PHGameManager::ScoreRound() {
	if (remainingPlayers > 0) {
		for (const auto* hider : engine::World::Current().FindAll<HideController>())
			++PlayersScores[hider->Get<PlayerController>()->Player()];
		return;
	}
	const auto last =
		std::ranges::min_element(PlayersCaptureTime, {}, [](const auto& caught) { return caught.second; });
	if (last != PlayersCaptureTime.end() && last->second < LastMinute) ++PlayersScores[last->first];
}

void PHGameManager::RemovePlayers() {
	for (auto* character : engine::World::Current().FindAll<PlayerController>())
		Session().Despawn(character->Network());
}

}  // namespace game::PropHunt
