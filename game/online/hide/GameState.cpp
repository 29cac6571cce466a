/*
 * Runs the parts of a round: giving out characters, reading time, hiding, hunting, the result and
 * a rest. Each OnEnter but that of GameSetup sets tickTimer, which the base Tick only reads to
 * tell whether the part is over. OnExit does what has to wait until then, such as letting a team
 * move. The states share the timer, the scores and the capture times through the PHGameManager.
 */
#include "game/online/hide/GameState.h"

#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/online/hide/Arena.h"
#include "game/online/hide/HideController.h"
#include "game/online/hide/HunterController.h"
#include "game/online/hide/PHGameManager.h"
#include "game/online/hide/PlayerController.h"
#include "game/online/hide/PlayerObject.h"

namespace game::PropHunt {

namespace {

constexpr float LastMinute = 60;
constexpr float SecondsOfVictory = 3;

// Tells the sides apart by the HunterController on the character, not by CurrentTeam; whoever has
// none counts as a hider.
void LetMove(Team team, bool on) {
	for (auto* character : engine::Session::All<PlayerController>()) {
		const bool seeks = character->Get<HunterController>();
		if (seeks == (team == Team::Hunter)) character->CanMove = on;
	}
}

}  // namespace

GameStateStatus GameState::Tick() {
	return game_.tickTimer > 0 ? GameStateStatus::Running : GameStateStatus::Finished;
}

// --- before the hunt

void GameSetup::OnEnter() {
	++game_.CurrentRounds;
	// Left in place, old capture times would be taken for those of this round in ScoreRound.
	game_.PlayersCaptureTime.clear();
	SpawnPlayers();
}

void GameSetup::SpawnPlayers() {
	const int hunter = game_.ChooseHunter();
	int place = 0;
	for (PlayerObject* player : PlayerObject::All()) {
		const bool seeks = player->Player() == hunter;
		player->CurrentTeam = seeks ? Team::Hunter : Team::Hider;
		player->Alive = true;
		const Arena& arena = *game_.currentArena();
		// place goes up only for hiders, as the branch not chosen isn't evaluated: with the hunter
		// second of three, the hiders get places 0 and 1.
		const engine::Object& start = seeks ? arena.HunterPlace() : arena.HiderPlace(place++);
		auto& character = game_.Session().Spawn(seeks ? game_.HunterPrefab : game_.RunnerPrefab, start.Position(),
												start.Rotation(), player->Player());
		if (auto* hider = character.Get<HideController>()) hider->ChangeBodyState();
	}
}

void RoundStart::OnEnter() {
	game_.tickTimer = game_.StartTime;
}

void RoundStart::OnExit() {
	LetMove(Team::Hider, true);
}

void HidePhase::OnEnter() {
	game_.tickTimer = game_.HideTime;
}

void HidePhase::OnExit() {
	// Hiders could move since RoundStart ended, so HideTime is their head start.
	LetMove(Team::Hunter, true);
}

// --- the hunt

void HuntPhase::OnEnter() {
	game_.tickTimer = game_.RoundTime;
}

GameStateStatus HuntPhase::Tick() {
	// The flag is touched only once the timer is below 60, so the reward comes at the first such
	// tick and not again.
	if (game_.tickTimer < LastMinute && !std::exchange(lastMinRewarded, true)) RewardLastMinPlayers();
	return GameState::Tick();
}

void HuntPhase::RewardLastMinPlayers() {
	game_.CallOn(PHGameManager::Peers::All, "RPCOnLastMinReward");
	for (const PlayerObject* player : PlayerObject::All()) {
		if (player->IsFree()) game_.PlayersScores[player->Player()] += 2;
	}
}

// --- after the hunt

void RoundFinish::OnEnter() {
	game_.tickTimer = SecondsOfVictory;
	ScoreRound();
	LetMove(Team::Hider, false);
	LetMove(Team::Hunter, false);
}

// Whoever is still free has earned it, and the one whose catch ended the round, if little time was left. Those caught
// before have no character any more.
void RoundFinish::ScoreRound() {
	for (const auto* hider : engine::Session::All<HideController>()) {
		const int player = hider->Get<PlayerController>()->Player();
		const auto caught = game_.PlayersCaptureTime.find(player);
		// A capture time of 45 still earns the point, one of 75 doesn't.
		if (caught == game_.PlayersCaptureTime.end() || caught->second < LastMinute) ++game_.PlayersScores[player];
	}
}

void RestTime::OnEnter() {
	game_.tickTimer = game_.RestTime;
	LetMove(Team::Hider, false);  // a round that was put off hadn't stopped them
}

void RestTime::OnExit() {
	// GameSetup spawns new characters for each round, so the old ones have to go first.
	for (auto* character : engine::Session::All<PlayerController>()) game_.Session().Despawn(character->Network());
}

}  // namespace game::PropHunt
