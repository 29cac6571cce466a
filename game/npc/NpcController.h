#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include "engine/animation/AnimatorId.h"
#include "engine/behaviour/Shared.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/Area.h"
#include "game/core/kinds/Emotion.h"
#include "game/core/kinds/IDamagable.h"
#include "game/core/kinds/ISlip.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/core/kinds/NpcAction.h"
#include "game/npc/StreetLife.h"
#include "game/npc/crowd/RoleSpecificNpc.h"
#include "game/npc/mood/Stat.h"

namespace engine {
class Animator;
class AudioSource;
class BehaviourTree;
class CapsuleCollider;
class Collider;
class NavAgent;
class ParticleEffect;
class RigidBody;
}  // namespace engine

namespace game {

class Effect;
class EntityEmoji;
class NPCReactionVFX;
class NPC_Visibility;
class NpcItemHandler;
class Stats;
class SwapRole;

// One person of the crowd: what they are busy with, how they feel, where they go, and what a blow, a puddle, a car or a
// tune does to them. The decisions are taken by the behaviour tree on the same object, which is told
//   "Player" and "CarThreat" (0..1) as variables, and "Reevaluate", "GotDamaged" and "Emote" as events.
// Whoever placed the person ticks it once a frame with UpdateNPC.
class NpcController : public engine::Component,
					  public IDamagable,
					  public ISlip,
					  public ISoundEntity,
					  public StreetLife {
public:
	// --- who it is, and what it does here
	RoleSpecificNpc roleSpecific = RoleSpecificNpc::None;
	int Aggressiveness = 0;  // 1..9, 10 for fighters
	bool IsSpecial = false;  // does its own thing wherever it is placed
	NPCBehavior CurrentBehavior() const {
		return behaviorOverride != NPCBehavior::None ? behaviorOverride : mainBehavior;
	}
	NpcAction CurrentAction() const { return actionOverrRide != NpcAction::None ? actionOverrRide : activeAction; }
	int Happiness() const { return _happiness; }  // 0..10
	void SetAction(NpcAction action) { activeAction = action; }

	// --- where it belongs
	void SetPatrolPath(game::Path* path);
	engine::Ref<engine::Object> Player;
	void SetPlayer(engine::Object* player);

	// --- how it feels
	engine::Ref<Stats> StatsCtrl;
	bool CheckNPCStats = true;  // follows its moods
	void LeavePlace();          // for something that will lead it back there
	void EvaluateState();       // its goal, from the feelings above
	void RevaluateState();      // has the tree choose anew
	void SetAggroState(bool angry) { IsAngry = angry; }
	void SetCowradState(bool scared) { IsScared = scared; }
	void CoolOff();
	void ChangeEmote();
	void FollowPlayer();

	// --- what happens to it
	void Damage(engine::Object& attacker) override;
	void CheckHitReaction(engine::Object& attacker);
	void Slip() override;
	void ActivateHitBox();
	void DeactivateHitBox();
	engine::Event<engine::Object*> OnDamaged;  // the attacker
	engine::Event<> OnSlip;
	void OnNpcReachedDestination() { onNpcReachedDestination(this); }

	// --- moving; a new destination is faced first, then walked to
	engine::Ref<engine::NavAgent> Agent;
	engine::Ref<engine::Animator> animator;
	engine::Ref<engine::CapsuleCollider> npcCollider;
	glm::vec3 EscapePos{0};
	float lookatTaregetRotSpeed = 10;
	float slipSpeed = 4.5f;  // m/s
	bool SetDestination(const glm::vec3& destination);
	void RotateTowardsPosition(const glm::vec3& position);
	void StopMovement();
	void SetToRun();
	void SetToWalk();
	void SetRunSpeed();
	void SetNormalSpeed();
	void SetWalkSpeeds(float speed, float rotSpeed);  // m/s, degrees a second
	void SetRunSpeeds(float speed, float rotSpeed);
	void RunAway() { SetDestination(EscapePos); }
	bool ValidPosition(const glm::vec3& pos) const;
	void UpdateWalkAnim();
	float RotSpeed() const;
	float MaxChaseDis() const { return _maxChaseDis; }
	bool TargetKnocked() const;
	bool TargetProtected() const;

	// --- showing it
	bool CanPlayEmoji = true;
	void PlayEmoji(Emotion emotion);
	void PlayEmoji(Emotion emotion, float factor);  // with that chance, aloud, and in red when it was hit
	void PlayReactionEmoji(float factor);
	bool CheckIfEmojiPass(float factor) const;
	void StopEmoji();
	void PlayEmote();
	void PlayAudio(Emotion emotion);
	void PlaySurprisedAudio();
	engine::AudioSource* GetAudioSource() const { return _audioSource; }

	// --- what it is busy with, as one sees it
	void StopRoleAnimation();
	void HideHeldItem();
	void AssigningRole();
	void ResetState();
	void SetFallAnimForBehavior(NPCBehavior behavior);
	engine::Task<> EvaluateAnim();
	void SetRelevantAnim();
	void SetStandingAnim();
	void SetActionOveride(NpcAction npcAction);
	void ResetActionOverride() { SetActionOveride(NpcAction::None); }

	// --- moods, from Stats
	void StatsCheck(Stat stat, bool isExtraState);
	void HandleStat(bool active, NPCBehavior npcBehavior, NpcAction npcAction, bool isExtraState);
	void HandleStatActive(NPCBehavior npcBehavior, NpcAction npcAction, bool isExtraState);
	void HandleStatInActive(bool isExtraState);
	void SetActionOverideStat(NpcAction npcAction, bool isExtraState);
	void HandleClappingStat(bool active);
	void EvaluateAnimStat(bool isExtraState);

	// --- water, smells and glue; durations in seconds
	bool inSpecialOverride = false;  // a smell holds it
	engine::Ref<Effect> effect;      // which one
	engine::Ref<engine::ParticleEffect> onFootVFX;
	void SetVFXOnFoot(engine::ParticleEffect* vfx);
	engine::Task<bool> StandAndWaitIdle();  // whether it was sitting
	engine::Task<> RunFromSprinkler(int duration);
	engine::Task<> RunFromEffect(engine::Ref<Effect> sourceEffect, NpcAction npcAction, int duration,
								 const engine::Template* vfx);
	engine::Task<> RunFromEffectTutorial(NpcAction npcAction, int duration, glm::vec3 position,
										 const engine::Template* vfx);
	void EndEffect();
	void SetSpeedEffect(float speed, float animationSpeed);
	void StopSpeedEffect();
	bool IsSlowedDown() const { return isSpeedEffect; }

	// --- together with others; a blow at one of them stops them all, the last one back on its feet starts them again
	void AddConectedNPC(NpcController* other);
	void StopListenForNPC();
	void StopRole(engine::Object* npc);
	void EnableRole();
	void BackToActivity();
	bool IsPlayerInSelfieRange() const;
	bool IsPlayerWithinSelfieAngle() const;
	bool CheckPlayerSelfie();

	// --- its life in the crowd
	void UpdateNPC();
	void ResetNPC();
	void SetNPC_Visibility();
	bool Visible() const;
	void Release();       // it may go once nobody sees it
	void ForceRelease();  // it goes now
	void CheckIfShouldDisableNPC();
	engine::Event<NpcController*> OnNpcReleased;

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	void Turn();
	void CheckCarThreat();
	void CheckVisibility();
	void StepOnFoot();
	void AttachOnFoot(const engine::Template* vfx);
	void SetSpeeds(float speed, float rotSpeed, float shown);
	void LeaveStreet();

	static constexpr int k_minBStateValue = 1;
	static constexpr int k_maxBstateValue = 10;

	engine::Ref<EntityEmoji> _entityEmoji;
	engine::Ref<NPCReactionVFX> _nPCReactionVFX;
	engine::Ref<engine::BehaviourTree> _behaviorTree;
	engine::Ref<SwapRole> _swapRole;
	engine::Ref<NpcItemHandler> _npcItemHandler;
	engine::Ref<NPC_Visibility> _nPC_Visibility;
	engine::Ref<engine::AudioSource> _audioSource;
	engine::Ref<engine::Object> ObjectToHold;
	engine::Ref<engine::Collider> _damageBox;
	int _happiness = 0;
	int life_ = 0;  // grows whenever it leaves the street, so that a late reaction doesn't reach its next life

	float threatAngle = 20;  // degrees
	float threatCheckRate = 0.1f;
	float threatCheckCooldown = 0;
	float timetoHitThreshold = 2;
	float _normalSpeed = 5;
	float _runSpeed = 5;
	float _runRotSpeed = 200;
	float _walkRotSpeed = 200;
	float _maxChaseDis = 12;
	bool isSpeedEffect = false;
	float lastSpeed = 0;

	glm::vec3 rotatePosition{0};
	glm::vec3 dir{0};
	float rotationSpeed = 10;

	float timeToReleasewhenInvisible = 2;
	float currentHideTime = 0;
	float vfxOnFootCooldown = 0.25f;
	float currentVfxOnFootTime = 0;

	engine::AnimatorId idleHash;
	engine::AnimatorId gettingUpHash;
	bool _useSpecificData = false;  // always runs in the same way
	int _sprintId = 0;

	BOOST_DESCRIBE_CLASS(NpcController, (engine::Component), (), (),
						 (roleSpecific, mainBehavior, behaviorOverride, activeAction, Aggressiveness, IsSpecial,
						  Invincible, CheckNPCStats, ObjectToHold, _damageBox, _runSpeed, _useSpecificData, _sprintId))
};

// What the tasks of a person's tree work on.
using SharedNpcController = engine::Shared<engine::Ref<NpcController>>;

}  // namespace game
