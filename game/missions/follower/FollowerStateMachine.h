#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/missions/follower/FollowerState.h"

namespace game {

class InHouseState;

// Chooses how the fan behaves. A way that leads in from anywhere comes before those that lead on from the present
// state, also when it leads to the state that holds already: whoever lies on the ground stays there.
class FollowerStateMachine {
public:
	struct Transition {
		std::function<bool()> Condition;
		FollowerState* From = nullptr;  // none: from anywhere
		FollowerState* To = nullptr;
	};

	explicit FollowerStateMachine(NpcFollower& fan);
	~FollowerStateMachine();
	void Tick();
	InHouseState& InHouse() const { return *inHouseState; }
	const FollowerState& Current() const { return *currentState; }

private:
	const Transition* GetTransition() const;
	void SetState(FollowerState& state);

	std::unique_ptr<FollowerState> followState;
	std::unique_ptr<FollowerState> highFiveState;
	std::unique_ptr<FollowerState> idleState;
	std::unique_ptr<FollowerState> knockedState;
	std::unique_ptr<InHouseState> inHouseState;
	std::unique_ptr<FollowerState> stuckState;
	std::unique_ptr<FollowerState> slipState;
	FollowerState* currentState = nullptr;
	std::vector<Transition> anyTransitions;
	std::vector<Transition> transitions;
};

}  // namespace game
