#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/NpcAction.h"
#include "game/npc/NPCBehavior.h"

namespace engine {
class Animator;
}

namespace game {

class NpcController;
class NpcItemHandler;
class SwapRole;

// What a person is busy with, and how one sees it: a way to spend the time, and something to do meanwhile. Both can be
// overridden for a while, and None as an override means that their own hold.
class NpcActivity : public engine::Component {
public:
	NPCBehavior CurrentBehavior() const {
		return behaviorOverride != NPCBehavior::None ? behaviorOverride : mainBehavior;
	}
	bool WalksAbout() const;  // has no place of its own
	NpcAction CurrentAction() const { return actionOverrRide != NpcAction::None ? actionOverrRide : activeAction; }

	// --- their own
	NPCBehavior MainBehavior() const { return mainBehavior; }
	void SetMainBehavior(NPCBehavior behavior) { mainBehavior = behavior; }
	NpcAction ActiveAction() const { return activeAction; }
	void SetAction(NpcAction action) { activeAction = action; }
	void TakeRole(NPCBehavior behavior, NpcAction action);  // and nothing overrides them any more
	void TakeSeat(bool sits);                               // to sit there, or to stand
	bool IsSitting() const { return isSitting_; }
	void SetSitting(bool sits) { isSitting_ = sits; }
	void Reset();  // for another life

	// --- for a while
	bool IsOverridden() const { return behaviorOverride != NPCBehavior::None; }
	void Override(NPCBehavior behavior) { behaviorOverride = behavior; }
	void OverrideAction(NpcAction action) { actionOverrRide = action; }
	void Override(NPCBehavior behavior, NpcAction action);
	void SetActionOveride(NpcAction npcAction);  // at once
	void ResetActionOverride() { SetActionOveride(NpcAction::None); }

	// --- as one sees it
	engine::Task<> EvaluateAnim();                          // begins anew, each a moment later than the other
	bool IsEvaluateAnim() const { return isEvaluateAnim; }  // is about to begin
	void AssigningRole();                                   // stops
	void StopRoleAnimation();
	void ResetState();
	void SetStandingAnim();
	void SetFallAnimForBehavior(NPCBehavior behavior);

protected:
	void Created() override;

private:
	void SetRelevantAnim();
	void HideHeldItem();

	NPCBehavior mainBehavior = NPCBehavior::None;
	NPCBehavior behaviorOverride = NPCBehavior::None;
	NpcAction activeAction = NpcAction::None;
	NpcAction actionOverrRide = NpcAction::None;
	bool _useSpecificData = false;  // always runs in the same way
	int _sprintId = 0;
	engine::Ref<engine::Object> ObjectToHold;

	bool isSitting_ = false;
	bool isEvaluateAnim = false;
	engine::Ref<NpcController> npc_;
	engine::Ref<engine::Animator> animator;
	engine::Ref<SwapRole> _swapRole;
	engine::Ref<NpcItemHandler> _npcItemHandler;

	BOOST_DESCRIBE_CLASS(NpcActivity, (engine::Component), (), (),
						 (mainBehavior, behaviorOverride, activeAction, _useSpecificData, _sprintId, ObjectToHold))
};

}  // namespace game
