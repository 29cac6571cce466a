/*
 * Builds the fan's states and the conditions that lead from one to another, and lets the present
 * state act once per Tick. A Tick looks for a transition first, so a new state is entered and
 * updated in the same call. The conditions read the fan's flags and distances, which the states
 * and NpcFollower change.
 */
#include "game/missions/follower/FollowerStateMachine.h"

#include <algorithm>

#include "game/missions/follower/FollowState.h"
#include "game/missions/follower/HighFiveState.h"
#include "game/missions/follower/IdleState.h"
#include "game/missions/follower/InHouseState.h"
#include "game/missions/follower/KnockedState.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/missions/follower/SlipState.h"
#include "game/missions/follower/StuckState.h"

namespace game {

FollowerStateMachine::FollowerStateMachine(NpcFollower& fan)
	: followState(std::make_unique<FollowState>(fan)),
	  highFiveState(std::make_unique<HighFiveState>(fan)),
	  idleState(std::make_unique<IdleState>(fan)),
	  knockedState(std::make_unique<KnockedState>(fan)),
	  inHouseState(std::make_unique<InHouseState>(fan)),
	  stuckState(std::make_unique<StuckState>(fan)),
	  slipState(std::make_unique<SlipState>(fan)) {
	// The conditions refer to the fan itself, so it must outlive the machine. NpcFollower owns the
	// machine.
	FollowerState *follow = followState.get(), *idle = idleState.get(), *inHouse = inHouseState.get();
	// The order is the rank. A fan that is knocked down as the mission ends lies there first, and
	// offers its hand once isKnocked is false.
	anyTransitions = {
		{[&] { return fan.isSlipping; }, nullptr, slipState.get()},
		{[&] { return fan.isKnocked; }, nullptr, knockedState.get()},
		{[&] { return fan.IsFarBehind() && !fan.IsAtHomeWithPlayer(); }, nullptr, stuckState.get()},
		{[&] { return fan.isInHouse; }, nullptr, inHouse},
		{[&] { return fan.missionEnded; }, nullptr, highFiveState.get()},
	};
	// Asked only when nothing above holds. With a follow distance of 2 metres, say, it sets off at
	// 2.1 and stops at 1.9; at exactly 2 it stays as it is.
	transitions = {
		{[&] { return !fan.isInHouse; }, inHouse, follow},
		{[&] { return !fan.IsFarBehind(); }, stuckState.get(), follow},
		{[&] { return fan._dis > fan.FollowDistance(); }, idle, follow},
		{[&] { return fan._dis < fan.FollowDistance(); }, follow, idle},
		{[&] { return !fan.isKnocked; }, knockedState.get(), idle},
		{[&] { return !fan.isSlipping; }, slipState.get(), idle},
		{[&] { return fan.highfiveEnded; }, highFiveState.get(), idle},
	};
	currentState = idle;
	// Uses the fan's agent and animator, so both must be there before the machine is made.
	idle->OnEnter();
}

FollowerStateMachine::~FollowerStateMachine() = default;

void FollowerStateMachine::Tick() {
	if (const Transition* transition = GetTransition(); transition && transition->To != currentState)
		SetState(*transition->To);
	currentState->OnUpdate();
}

const FollowerStateMachine::Transition* FollowerStateMachine::GetTransition() const {
	for (const Transition& transition : anyTransitions) {
		if (transition.Condition()) return &transition;
	}
	const auto found = std::find_if(transitions.begin(), transitions.end(), [this](const Transition& transition) {
		return transition.From == currentState && transition.Condition();
	});
	return found == transitions.end() ? nullptr : &*found;
}

void FollowerStateMachine::SetState(FollowerState& state) {
	// The old state clears up before the new one begins, since both work on the same animator and
	// agent.
	currentState->OnExit();
	currentState = &state;
	currentState->OnEnter();
}

}  // namespace game
