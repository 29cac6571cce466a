#pragma once

namespace game {

class NpcFollower;

// One way of the fan to behave.
class FollowerState {
public:
	explicit FollowerState(NpcFollower& fan) : fan_(fan) {}
	virtual ~FollowerState() = default;
	virtual void OnEnter() {}
	virtual void OnExit() {}
	virtual void OnUpdate() {}

protected:
	NpcFollower& fan_;
};

}  // namespace game
