#pragma once

namespace game::PropHunt {

class PHGameManager;

enum class GameStateStatus { Running, Finished };

// A part of a round, on the host's machine.
class GameState {
public:
	explicit GameState(PHGameManager& game) : game_(game) {}
	virtual ~GameState() = default;

	virtual GameStateStatus Tick();  // until its time is up
	virtual void OnEnter() {}
	virtual void OnExit() {}

protected:
	PHGameManager& game_;
};

// Everybody gets a character.
class GameSetup : public GameState {
public:
	using GameState::GameState;
	void OnEnter() override;

private:
	void SpawnPlayers();
};

// Everybody reads what they are.
class RoundStart : public GameState {
public:
	using GameState::GameState;
	void OnEnter() override;
	void OnExit() override;
};

class HidePhase : public GameState {
public:
	using GameState::GameState;
	void OnEnter() override;
	void OnExit() override;
};

class HuntPhase : public GameState {
public:
	using GameState::GameState;
	void OnEnter() override;
	GameStateStatus Tick() override;

private:
	void RewardLastMinPlayers();
	bool lastMinRewarded = false;
};

// The round is decided.
class RoundFinish : public GameState {
public:
	using GameState::GameState;
	void OnEnter() override;

private:
	void ScoreRound();
};

// Everybody reads how the points stand.
class RestTime : public GameState {
public:
	using GameState::GameState;
	void OnEnter() override;
	void OnExit() override;
};

}  // namespace game::PropHunt
