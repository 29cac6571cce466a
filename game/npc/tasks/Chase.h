#pragma once

#include "game/npc/tasks/NpcTask.h"

namespace game::tree {

// Runs after the player until the player is within reach, or has got away.
class ChasePlayer : public NpcTask {
public:
	engine::Shared<float> attackRange = 1.2f;  // metres
	float reEvaluateTime = 0.3f;               // seconds between two looks at where the player is

	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

private:
	engine::TaskStatus GiveUp();

	float timer_ = 0;
	BOOST_DESCRIBE_CLASS(ChasePlayer, (NpcTask), (attackRange, reEvaluateTime), (), ())
};

// Keeps at the player's side.
class FollowPlayer : public NpcTask {
public:
	float reEvaluateTime = 0.5f;  // seconds

	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

private:
	float timer_ = 0;
	BOOST_DESCRIBE_CLASS(FollowPlayer, (NpcTask), (reEvaluateTime), (), ())
};

// Strikes once. The blow lands as its clip says.
class Attack : public NpcTask {
public:
	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;
	BOOST_DESCRIBE_CLASS(Attack, (NpcTask), (), (), ())
};

}  // namespace game::tree
