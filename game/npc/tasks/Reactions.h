#pragma once

#include "engine/behaviour/TreeComposite.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/tasks/NpcTask.h"

namespace game::tree {

// --- down and up again

// Lies there for a while; nothing can hit it meanwhile.
class KnockedDown : public NpcTask {
public:
	float kncokedTime = 2;  // seconds
	void Begin() override;
	engine::TaskStatus Tick() override;

private:
	float knockedTimer_ = 0;
	BOOST_DESCRIBE_CLASS(KnockedDown, (NpcTask), (kncokedTime), (), ())
};

// Slides on in the way it faces.
class Slip : public NpcTask {
public:
	engine::Shared<float> slipDur = 0.7f;  // seconds
	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;

private:
	float slipTimer_ = 0;
	BOOST_DESCRIBE_CLASS(Slip, (NpcTask), (slipDur), (), ())
};

class GetUp : public NpcTask {
public:
	void Begin() override;
	BOOST_DESCRIBE_CLASS(GetUp, (NpcTask), (), (), ())
};

class SetKnocked : public NpcTask {
public:
	bool isKnocked = false;
	void Begin() override { Npc().SetKnocked(isKnocked); }
	BOOST_DESCRIBE_CLASS(SetKnocked, (NpcTask), (isKnocked), (), ())
};

// The fall that goes with how the person spends its time.
class SetFallAnimIdle : public NpcTask {
public:
	void Begin() override { Npc().Activity->SetFallAnimForBehavior(Npc().Activity->CurrentBehavior()); }
	BOOST_DESCRIBE_CLASS(SetFallAnimIdle, (NpcTask), (), (), ())
};

// --- feelings

class CoolOff : public NpcTask {
public:
	void Begin() override { Npc().CoolOff(); }
	BOOST_DESCRIBE_CLASS(CoolOff, (NpcTask), (), (), ())
};

class NPC_CowardState : public NpcTask {
public:
	bool state = false;
	void Begin() override { Npc().SetCowradState(state); }
	BOOST_DESCRIBE_CLASS(NPC_CowardState, (NpcTask), (state), (), ())
};

class NPCEvaluate : public NpcTask {
public:
	void Begin() override { Npc().EvaluateState(); }
	BOOST_DESCRIBE_CLASS(NPCEvaluate, (NpcTask), (), (), ())
};

// --- what one sees of them

class NPCAnimEvaluate : public NpcTask {
public:
	void Begin() override { Npc().Activity->EvaluateAnim(); }
	BOOST_DESCRIBE_CLASS(NPCAnimEvaluate, (NpcTask), (), (), ())
};

class ResetNPCState : public NpcTask {
public:
	void Begin() override { Npc().Activity->ResetState(); }
	BOOST_DESCRIBE_CLASS(ResetNPCState, (NpcTask), (), (), ())
};

// Is busy with something else for a while; None: with its own things again.
class SetNpcAction : public NpcTask {
public:
	NpcAction action = NpcAction::None;
	void Begin() override { Npc().Activity->SetActionOveride(action); }
	BOOST_DESCRIBE_CLASS(SetNpcAction, (NpcTask), (action), (), ())
};

// A bubble over the head. Fear and anger show before anything else.
class Emote : public NpcTask {
public:
	Emotion emotion = Emotion::Happy;
	float factor = 1;  // the chance
	void Begin() override;
	BOOST_DESCRIBE_CLASS(Emote, (NpcTask), (emotion, factor), (), ())
};

class ReactionEmoji : public NpcTask {
public:
	float factor = 1;
	void Begin() override { Npc().Moods->PlayReactionEmoji(factor); }
	BOOST_DESCRIBE_CLASS(ReactionEmoji, (NpcTask), (factor), (), ())
};

class StopEmote : public NpcTask {
public:
	void Begin() override { Npc().Moods->StopEmoji(); }
	BOOST_DESCRIBE_CLASS(StopEmote, (NpcTask), (), (), ())
};

class PlayAnimationEmote : public NpcTask {
public:
	void Begin() override { Npc().Moods->PlayEmote(); }
	BOOST_DESCRIBE_CLASS(PlayAnimationEmote, (NpcTask), (), (), ())
};

// For as long as the player is near.
class CheerForPlayer : public NpcTask {
public:
	engine::Shared<float> targetRange = 5.f;  // metres
	void Begin() override;
	engine::TaskStatus Tick() override;
	void End() override;
	BOOST_DESCRIBE_CLASS(CheerForPlayer, (NpcTask), (targetRange), (), ())
};

// --- waiting

// Until the smell that holds the person is gone.
class WaitActiveEffect : public NpcTask {
public:
	engine::TaskStatus Tick() override;
	BOOST_DESCRIBE_CLASS(WaitActiveEffect, (NpcTask), (), (), ())
};

// Whoever takes a picture of a group notices the player in it, once.
class PlayerSelfieCheck : public NpcTask {
public:
	void Begin() override { doneCheck_ = false; }
	engine::TaskStatus Tick() override;

private:
	bool doneCheck_ = false;
	BOOST_DESCRIBE_CLASS(PlayerSelfieCheck, (NpcTask), (), (), ())
};

// --- the tree itself

// One of its children, drawn anew whenever a condition has led here. On the ordinary way nothing happens.
class NpcHitReaction : public engine::TreeComposite {
public:
	bool CanExecute() const override { return !childrenExecutionOrder_.empty() && !done_; }
	int CurrentChild() const override { return childrenExecutionOrder_.back(); }
	void ChildExecuted(int, engine::TaskStatus) override { done_ = true; }
	engine::TaskStatus Result(engine::TaskStatus) const override { return engine::TaskStatus::Success; }
	void ConditionalAborted(int child) override;
	void End() override { childrenExecutionOrder_.clear(), done_ = false; }

private:
	std::vector<int> childrenExecutionOrder_;
	bool done_ = false;
	BOOST_DESCRIBE_CLASS(NpcHitReaction, (engine::TreeComposite), (), (), ())
};

// Lets the tree hear an event again that it has just answered; `node` is the name of the task that waits for it.
class BehaviorTree_ResetEvent : public engine::TreeTask {
public:
	std::string node;
	void Begin() override;
	BOOST_DESCRIBE_CLASS(BehaviorTree_ResetEvent, (engine::TreeTask), (node), (), ())
};

}  // namespace game::tree
