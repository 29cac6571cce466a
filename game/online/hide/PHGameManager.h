#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/session/NetworkBehaviour.h"
#include "game/core/WeightedRandom.h"

namespace engine {
class NetworkObject;
}

namespace game {

class PlayerController;

enum class GameStateFlag { None, Setup, RoundStart, HidePhase, HuntPhase, RoundFinish, RestTime, CleanUp };
BOOST_DESCRIBE_ENUM(GameStateFlag, None, Setup, RoundStart, HidePhase, HuntPhase, RoundFinish, RestTime, CleanUp)

}  // namespace game

namespace game::PropHunt {

// Leads a game of hide-and-seek round by round, on the host's machine. In each round one looks for all the others.
class PHGameManager : public engine::NetworkBehaviour {
public:
	static inline engine::Ref<PHGameManager> Instance;

	// --- how it stands, for everybody
	GameStateFlag StateFlag = GameStateFlag::None;
	float tickTimer = 0;  // seconds left of the phase
	int CurrentRounds = 0;
	int remainingPlayers = 0;
	int hunter = 0;  // a player's number
	std::map<int, int> PlayersScores;
	std::map<int, std::string> Nicknames;
	NETWORKED(StateFlag, tickTimer, CurrentRounds, remainingPlayers, hunter, PlayersScores, Nicknames)
	engine::Event<> OnStateChanged;
	engine::Event<> OnLastMin;
	engine::Event<int> OnPropCaught;

	void PlayerFound(const PlayerController& prop);
	void FinishRound();  // at once; the host's alone

	void RPCSetName(const std::string& name);
	void RPCOnLastMinReward() { OnLastMin(); }
	void RPCPropCaught(int player);
	void RPCFinishSession();

protected:
	void Created() override { Instance = this; }
	void Spawned() override;
	void StateChanged() override;
	void Tick(float seconds) override;
	bool Accepts(std::string_view method, int player) const override {
		return method == "RPCSetName" || NetworkBehaviour::Accepts(method, player);
	}

private:
	void Enter(GameStateFlag state);
	void SpawnPlayers();
	int ChooseHunter();
	void LetMove(bool hiders, bool hunters);
	void RewardLastMinPlayers();
	void ScoreRound();
	void RemovePlayers();
	void FollowNextPlayer();
	PlayerController* CharacterOf(int player) const;

	std::string HunterPrefab;
	std::string RunnerPrefab;
	engine::Ref<engine::Object> hunterPosition;
	engine::Ref<engine::Object> playersPosition;  // its children
	int numberOfRounds = 3;
	float StartTime = 5;  // seconds
	float HideTime = 20;
	float RoundTime = 90;
	float RestTime = 5;

	GameStateFlag told_ = GameStateFlag::None;
	std::unique_ptr<WeightedRandom<int>> hunterProbabilty;
	std::map<int, float> PlayersCaptureTime;
	bool lastMinRewarded = false;

	BOOST_DESCRIBE_CLASS(PHGameManager, (engine::NetworkBehaviour),
						 (RPCSetName, RPCOnLastMinReward, RPCPropCaught, RPCFinishSession, FinishRound), (),
						 (HunterPrefab, RunnerPrefab, hunterPosition, playersPosition, numberOfRounds, StartTime,
						  HideTime, RoundTime, RestTime))
};

}  // namespace game::PropHunt
