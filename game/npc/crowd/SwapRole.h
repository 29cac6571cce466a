#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/NpcAction.h"
#include "game/npc/NPCBehavior.h"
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
	void ReleaseOverrideRolesClipExtra() { ReleaseClip(Extra); }
	engine::Task<> SetFightingAnim(int index);

protected:
	void Disabled() override;

private:
	enum Use { Activity, Extra };
	using Clip = engine::AssetHandle<engine::AnimationClip>;

	const AnimationClips& Data() const { return _npcData->AnimationClips; }
	void Put(std::string_view slot, const ClipAsset& clip);
	bool PutAny(std::string_view slot, const Clips& clips);
	void Walk(const MovementData& style);
	void Load(Use use, const std::string& key, const char* slot);
	void ReleaseClip(Use use);

	engine::Asset<game::NpcData> _npcData;

	engine::Ref<NpcController> _npcController;
	engine::Ref<engine::Animator> animator;
	const MainAnimationClips* currentMainAnimationClips = nullptr;
	std::array<Clip, 2> op;
	std::array<std::string, 2> keys_;  // of what was loaded last

	BOOST_DESCRIBE_CLASS(SwapRole, (engine::Component), (), (), (_npcData))
};

}  // namespace game
