/*
 * Yes-or-no questions for a behaviour tree. The base class turns the answer of Holds into Success
 * or Failure, and the derived classes supply just that answer, mostly by reading one value from
 * the person's parts. The fields named in the describe macros are the settings of each question.
 * Answers are worked out anew on every Tick, and nothing is remembered between two of them, apart
 * from the object that WithinRange hands out.
 */
#pragma once

#include "engine/behaviour/TreeTask.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcScares.h"

// What trees can ask about a person. None of these changes the person.
namespace game::tree {

// Tick is final, so a new condition overrides Holds and can't skip the null check.
class NpcCondition : public engine::TreeCondition {
public:
	SharedNpcController npcController;
	engine::TaskStatus Tick() final {
		// A missing controller counts as Failure, and Holds is then not called; it may rely on a
		// valid person.
		return npcController.Get() && Holds(*npcController.Get()) ? engine::TaskStatus::Success
																  : engine::TaskStatus::Failure;
	}

protected:
	// Gets the person as const, so an answer can't set the controller's own members.
	virtual bool Holds(const NpcController& npc) = 0;
	BOOST_DESCRIBE_CLASS(NpcCondition, (engine::TreeCondition), (npcController), (), ())
};

// Near enough for a chase, and not on a roof.
class CanReachPlayer : public NpcCondition {
	bool Holds(const NpcController& npc) override;
	BOOST_DESCRIBE_CLASS(CanReachPlayer, (NpcCondition), (), (), ())
};

class CheckNPCAction : public NpcCondition {
public:
	NpcAction targetAction = NpcAction::None;

private:
	bool Holds(const NpcController& npc) override { return npc.Activity->CurrentAction() == targetAction; }
	BOOST_DESCRIBE_CLASS(CheckNPCAction, (NpcCondition), (targetAction), (), ())
};

class CheckNPCBehavior : public NpcCondition {
public:
	NPCBehavior targetBehavior = NPCBehavior::None;

private:
	bool Holds(const NpcController& npc) override { return npc.Activity->CurrentBehavior() == targetBehavior; }
	BOOST_DESCRIBE_CLASS(CheckNPCBehavior, (NpcCondition), (targetBehavior), (), ())
};

class CheckNPCState : public NpcCondition {
public:
	NPCGoal targetState = NPCGoal::None;

private:
	bool Holds(const NpcController& npc) override { return npc.Life().CurrentGoal == targetState; }
	BOOST_DESCRIBE_CLASS(CheckNPCState, (NpcCondition), (targetState), (), ())
};

// Holds while there is an effect at all: the pointer from HeldBy becomes true when it isn't null,
// whether or not that effect is still active.
class CheckNPCInEffect : public NpcCondition {
	bool Holds(const NpcController& npc) override { return npc.Scares->HeldBy(); }
	BOOST_DESCRIBE_CLASS(CheckNPCInEffect, (NpcCondition), (), (), ())
};

class IsInGroup : public NpcCondition {
	bool Holds(const NpcController& npc) override { return !npc.Company->IsAlone(); }
	BOOST_DESCRIBE_CLASS(IsInGroup, (NpcCondition), (), (), ())
};

class GotRunOver : public NpcCondition {
	bool Holds(const NpcController& npc) override { return npc.Scares->IsCarHitting(); }
	BOOST_DESCRIBE_CLASS(GotRunOver, (NpcCondition), (), (), ())
};

class IsSlip : public NpcCondition {
	bool Holds(const NpcController& npc) override { return npc.Life().IsSlipping; }
	BOOST_DESCRIBE_CLASS(IsSlip, (NpcCondition), (), (), ())
};

class OutOfPlace : public NpcCondition {
	bool Holds(const NpcController& npc) override { return npc.Life().IsOutOfPlace; }
	BOOST_DESCRIBE_CLASS(OutOfPlace, (NpcCondition), (), (), ())
};

class PlayerKnocked : public NpcCondition {
	bool Holds(const NpcController& npc) override { return npc.TargetKnocked(); }
	BOOST_DESCRIBE_CLASS(PlayerKnocked, (NpcCondition), (), (), ())
};

class PlayerProtected : public NpcCondition {
	bool Holds(const NpcController& npc) override { return npc.TargetProtected(); }
	BOOST_DESCRIBE_CLASS(PlayerProtected, (NpcCondition), (), (), ())
};

// Whether the player is nearer than that, or isn't.
class DistanceCheck : public NpcCondition {
public:
	engine::Shared<float> targetRange = 1.f;  // metres
	// With a targetRange of 1 and the player 3 m away, true gives Failure and false gives Success.
	// Exactly 1 m counts as not nearer.
	bool lessThan = true;

private:
	bool Holds(const NpcController& npc) override;
	BOOST_DESCRIBE_CLASS(DistanceCheck, (NpcCondition), (targetRange, lessThan), (), ())
};

// Whether something is near on the map, and which; not while a mood shows.
class WithinRange : public NpcCondition {
public:
	engine::Shared<engine::Ref<engine::Object>> targetObject;
	engine::Shared<float> viewDistance = 1000.f;  // metres
	// Written by Holds: the target when it is near, null when it is missing or too far. While a
	// mood overrides the role, the last value stays.
	engine::Shared<engine::Ref<engine::Object>> returnedObject;

private:
	bool Holds(const NpcController& npc) override;
	BOOST_DESCRIBE_CLASS(WithinRange, (NpcCondition), (targetObject, viewDistance, returnedObject), (), ())
};

}  // namespace game::tree
