#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "engine/content/TextAsset.h"
#include "engine/session/NetworkBehaviour.h"
#include "game/core/WeightedRandom.h"

namespace game {

class Arena;
class PlayerController;

enum class GameStateFlag { None, Setup, RoundStart, HidePhase, HuntPhase, RoundFinish, RestTime, CleanUp };
BOOST_DESCRIBE_ENUM(GameStateFlag, None, Setup, RoundStart, HidePhase, HuntPhase, RoundFinish, RestTime, CleanUp)

}  // namespace game

namespace game::PropHunt {

// Leads a game of hide-and-seek round by round, on the host's machine. In each round one looks for all the others, in
// another place.
class PHGameManager : public engine::NetworkBehaviour {
public:
	static inline engine::Ref<PHGameManager> Instance;

	// --- how it stands, for everybody; players by their numbers
	GameStateFlag StateFlag = GameStateFlag::None;
	float tickTimer = 0;  // seconds left of the phase
	int CurrentRounds = 0;
	int hunter = 0;
	std::vector<int> hiders;  // who are still free
	std::vector<int> caught;
	std::map<int, int> PlayersScores;
	std::map<int, std::string> Nicknames;
	int MapId = -1;         // of the arenas
	int GenerationID = -1;  // of the layouts of its things
	NETWORKED(StateFlag, tickTimer, CurrentRounds, hunter, hiders, caught, PlayersScores, Nicknames, MapId,
			  GenerationID)
	engine::Event<> OnStateChanged;
	engine::Event<> OnLastMin;
	engine::Event<int> OnPropCaught;
	engine::Event<const std::string&> OnNameLeft;  // who has left those who go on
	std::string NameOf(int player) const;
	bool HunterWon() const { return hiders.empty(); }
	bool IsLastRound() const { return CurrentRounds >= numberOfRounds; }
	Arena* currentArena() const { return currentArena_; }

	void PlayerFound(const PlayerController& prop);
	void FinishRound();  // at once; the host's alone

	void RPCSetName(const std::string& name);
	void RPCOnLastMinReward() { OnLastMin(); }
	void RPCPropCaught(int player);
	void RPCTellWhoLeft(const std::string& name) { OnNameLeft(name); }
	void RPCFinishSession();

protected:
	void Created() override { Instance = this; }
	void Spawned() override;
	void StateChanged() override;
	void Tick(float seconds) override;
	bool Accepts(std::string_view method, int player) const override;

private:
	void OnPlayerLeft(int player);
	void Enter(GameStateFlag state);
	bool IsRoundOpen() const;
	void SelectArena();
	void ShowArena();
	engine::Routine LoadProps();
	void SpawnPlayers();
	int ChooseHunter();
	void LetMove(bool hiders, bool hunters);
	void RewardLastMinPlayers();
	void ScoreRound();
	void RemovePlayers();
	PlayerController* CharacterOf(int player) const;

	std::string HunterPrefab;
	std::string RunnerPrefab;
	std::vector<engine::Asset<engine::Template>> areas;
	std::vector<engine::Asset<engine::TextAsset>> propsVariation;
	std::string environment;  // its scene, where the things are built
	int numberOfRounds = 3;
	float StartTime = 5;  // seconds
	float HideTime = 20;
	float RoundTime = 120;
	float RestTime = 6;

	GameStateFlag told_ = GameStateFlag::None;
	std::pair<int, int> shown_{-1, -1};  // arena and layout
	engine::Ref<Arena> currentArena_;
	std::unique_ptr<WeightedRandom<int>> hunterProbabilty;
	std::map<int, float> PlayersCaptureTime;
	bool lastMinRewarded = false;

	BOOST_DESCRIBE_CLASS(PHGameManager, (engine::NetworkBehaviour),
						 (RPCSetName, RPCOnLastMinReward, RPCPropCaught, RPCTellWhoLeft, RPCFinishSession, FinishRound),
						 (),
						 (HunterPrefab, RunnerPrefab, areas, propsVariation, environment, numberOfRounds, StartTime,
						  HideTime, RoundTime, RestTime))
};

}  // namespace game::PropHunt
