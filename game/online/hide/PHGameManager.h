#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "engine/content/TextAsset.h"
#include "engine/session/NetworkBehaviour.h"
#include "game/core/WeightedRandom.h"
#include "game/online/hide/GameState.h"

namespace game {

class Arena;
class PlayerController;

enum class GameStateFlag { None, Setup, RoundStart, HidePhase, HuntPhase, RoundFinish, RestTime, CleanUp };
BOOST_DESCRIBE_ENUM(GameStateFlag, None, Setup, RoundStart, HidePhase, HuntPhase, RoundFinish, RestTime, CleanUp)

}  // namespace game

namespace game::PropHunt {

// Leads a game of hide-and-seek round by round, on the host's machine. In each round one looks for all the others, in
// another place. Who plays, and how it stands for them, is in their PlayerObject.
class PHGameManager : public engine::NetworkBehaviour {
public:
	static inline engine::Ref<PHGameManager> Instance;

	// --- how it stands, for everybody
	GameStateFlag StateFlag = GameStateFlag::None;
	float tickTimer = 0;  // seconds left of the phase
	int CurrentRounds = 0;
	std::map<int, int> PlayersScores;
	int MapId = -1;         // of the arenas
	int GenerationID = -1;  // of the layouts of its things
	NETWORKED(StateFlag, tickTimer, CurrentRounds, PlayersScores, MapId, GenerationID)
	engine::Event<> OnStateChanged;
	engine::Event<> OnLastMin;
	engine::Event<int> OnPropCaught;
	engine::Event<const std::string&> OnNameLeft;  // who has left those who go on
	static bool CheckHunterWinner();               // nobody is free any more
	static int Hunter();                           // their number, or 0
	bool WaitsForHost() const;                     // whose machine has said nothing for a while
	bool IsLastRound() const { return CurrentRounds >= numberOfRounds; }
	Arena* currentArena() const { return currentArena_; }

	// --- the host's alone
	void PlayerFound(const PlayerController& prop);
	void FinishRound();  // at once
	int ChooseHunter();
	std::map<int, float> PlayersCaptureTime;  // seconds that were left of the phase

	void RPCOnLastMinReward() { OnLastMin(); }
	void RPCPropCaught(int player);
	void RPCTellWhoLeft(const std::string& name);
	void RPCFinishSession();

	// --- as authored
	std::string HunterPrefab;
	std::string RunnerPrefab;
	float StartTime = 5;  // seconds
	float HideTime = 20;
	float RoundTime = 120;
	float RestTime = 6;

protected:
	void Created() override { Instance = this; }
	void Spawned() override;
	void StateChanged() override;
	void Tick(float seconds) override;

private:
	void OnPlayerLeft(int player);
	static bool IsEverybodyThere();
	void ChangeState(GameStateFlag state);
	std::unique_ptr<GameState> MakeState();
	void CheckNextState();
	void ExitGame();
	void PutOffRound();  // it begins anew after a rest
	bool IsRoundOpen() const;
	void SelectArena();
	void ShowArena();
	engine::Routine LoadProps();
	static PlayerController* CharacterOf(int player);

	std::string playerObjectPrefab;
	std::vector<engine::Asset<engine::Template>> areas;
	std::vector<engine::Asset<engine::TextAsset>> propsVariation;
	std::string environment;  // its scene, where the things are built
	int numberOfRounds = 3;

	std::unique_ptr<GameState> currentState;
	GameStateFlag told_ = GameStateFlag::None;
	std::pair<int, int> shown_{-1, -1};  // arena and layout
	double shownAt_ = -1e9;              // seconds of real time
	double heardAt_ = 0;                 // from the host, in seconds of real time
	engine::Ref<Arena> currentArena_;
	std::unique_ptr<WeightedRandom<int>> hunterProbabilty;

	BOOST_DESCRIBE_CLASS(PHGameManager, (engine::NetworkBehaviour),
						 (RPCOnLastMinReward, RPCPropCaught, RPCTellWhoLeft, RPCFinishSession, FinishRound,
						  HunterPrefab, RunnerPrefab, StartTime, HideTime, RoundTime, RestTime),
						 (), (playerObjectPrefab, areas, propsVariation, environment, numberOfRounds))
};

}  // namespace game::PropHunt
