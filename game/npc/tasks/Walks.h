#pragma once

#include "game/npc/tasks/NpcTask.h"

namespace game::tree {

// Walks round the person's path, the one way or the other, for as long as patrolling is what the person does.
class Patrolling : public NpcTask {
public:
	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

	static int GetIndex(int currenIndex, int count, bool isChangeDir);

private:
	bool IsBlocked();
	void GoOn();
	void GetThrough();
	void MakeThin(bool thin);

	int currentIndexOfWaypoint_ = 0;
	bool changeDirMove_ = false;
	glm::vec3 stoodAt_{0};
	float waited_ = 0;  // seconds that there was no way through
	int tries_ = 0;     // what was of no use yet
	float radius_ = 0;  // metres, when nobody stands in the way
	glm::vec3 squeezedAt_{0};
	double restsUntil_ = 0;
	BOOST_DESCRIBE_CLASS(Patrolling, (NpcTask), (), (), ())
};

// Runs to the end of the person's path, or to its TargetPosition when there is none.
class MissionPatrolling : public NpcTask {
public:
	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

private:
	int currentIndexOfWaypoint_ = 0;
	BOOST_DESCRIBE_CLASS(MissionPatrolling, (NpcTask), (), (), ())
};

// Walks to the place where the person belongs, and waits beside a car that stands there.
class ReturnHomeAfterCarHitting : public NpcTask {
public:
	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

private:
	bool waits_ = false;
	BOOST_DESCRIBE_CLASS(ReturnHomeAfterCarHitting, (NpcTask), (), (), ())
};

// Stands and looks as at first; then the person is in its place again.
class ReturnToOriginalOrienation : public NpcTask {
public:
	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

private:
	double until_ = 0;  // when something that stands there now is reason enough to stand beside it
	BOOST_DESCRIBE_CLASS(ReturnToOriginalOrienation, (NpcTask), (), (), ())
};

// Goes on with the others, once all are ready.
class ReturnToActivity : public NpcTask {
public:
	void Begin() override;
	BOOST_DESCRIBE_CLASS(ReturnToActivity, (NpcTask), (), (), ())
};

class RotateTowards : public NpcTask {
public:
	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

protected:
	virtual glm::vec3 Target() const = 0;

private:
	glm::vec3 dir_{0};
	BOOST_DESCRIBE_CLASS(RotateTowards, (NpcTask), (), (), ())
};

class RotateTowardsPlayer : public RotateTowards {
	glm::vec3 Target() const override { return PlayerPosition(); }
	BOOST_DESCRIBE_CLASS(RotateTowardsPlayer, (RotateTowards), (), (), ())
};

// Towards the smell that holds the person.
class RotateTowardsEffect : public RotateTowards {
	glm::vec3 Target() const override;
	BOOST_DESCRIBE_CLASS(RotateTowardsEffect, (RotateTowards), (), (), ())
};

}  // namespace game::tree
