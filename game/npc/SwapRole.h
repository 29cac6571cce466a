#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/Component.h"
#include "game/npc/NPCBehavior.h"
#include "game/npc/NpcAction.h"
#include "game/npc/NpcData.h"

namespace game {

class NpcController;

// Gives somebody's animator the clips that fit: the style of walking, how they stand, sit and fall, and what they are
// busy with. Clips that few people need are loaded when they are wanted.
class SwapRole : public engine::Component {
public:
	void Initialize();
	const game::NpcData& NpcData() const { return *_npcData; }

	// --- of the posture that goes with the behaviour; the other operations choose from them
	void SetMainAnimationClips(NPCBehavior npcBehavior);

	// --- walking and running; also set the speeds
	void SetWalkAniamtion(int happiness);
	void SetWalkAniamtion(NpcAction npcAction);
	void RandomSprintAnimationsClip();
	void SetSprintlAnimationsClip(int id);

	// --- standing, posing, falling
	void SetIdleOverride();
	void SetAngryAnim();
	void SetSelfiAnim();
	void OverrideFallAnimationsClip(bool overrideSitIdle);

	// --- what one is busy with, and what is played over it
	void OverrideRolesClip(NpcAction npcSubRole);
	void OverrideRolesClipExtra(NpcAction npcSubRole);
	void ReleaseOverrideRolesClipExtra();
	engine::Task<> SetFightingAnim(int index);

protected:
	void Disabled() override;

private:
	using Clip = engine::AssetHandle<engine::AnimationClip>;
	void Put(std::string_view slot, const engine::Asset<engine::AnimationClip>& clip);
	void Walk(const MovementData& style);
	void ReleaseClip(int index);

	engine::Asset<game::NpcData> _npcData;

	engine::Ref<NpcController> _npcController;
	engine::Ref<engine::Animator> animator;
	const MainAnimationClips* currentMainAnimationClips = nullptr;
	std::array<Clip, 2> op;  // what one is busy with; what is played over it, or between blows
	std::string currentAnimation;
	std::string currentAnimationExtra;

	BOOST_DESCRIBE_CLASS(SwapRole, (engine::Component), (), (), (_npcData))
};

}  // namespace game
