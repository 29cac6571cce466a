#pragma once

#include "engine/behaviour/Shared.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/IDamagable.h"
#include "game/core/kinds/ISlip.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/npc/StreetLife.h"
#include "game/npc/crowd/RoleSpecificNpc.h"

namespace engine {
class Animator;
class CapsuleCollider;
class Collider;
}  // namespace engine

namespace game {

class NPC_Visibility;
class NpcActivity;
class NpcCompany;
class NpcGait;
class NpcMoods;
class NpcScares;

// One person of the crowd: who it is, where it belongs, what drives it, and what a blow does to it. The rest is with
// its parts. The decisions are taken by the behaviour tree on the same object, which is told
//   "Player" and "CarThreat" (0..1) as variables, and "Reevaluate", "GotDamaged" and "Emote" as events.
// Whoever placed the person ticks it once a frame with UpdateNPC.
class NpcController : public engine::Component, public IDamagable, public ISlip, public ISoundEntity {
public:
	RoleSpecificNpc roleSpecific = RoleSpecificNpc::None;
	int Aggressiveness = 0;                       // 1..9, 10 for fighters
	bool IsSpecial = false;                       // does its own thing wherever it is placed
	int Happiness() const { return _happiness; }  // 0..10
	bool IsBrave() const;                         // this time

	// --- its parts
	engine::Ref<NpcActivity> Activity;
	engine::Ref<NpcCompany> Company;
	engine::Ref<NpcGait> Gait;
	engine::Ref<NpcMoods> Moods;
	engine::Ref<NpcScares> Scares;
	engine::Ref<engine::Animator> animator;
	engine::Ref<engine::CapsuleCollider> npcCollider;

	// --- its life on the street, which nobody else writes
	const StreetLife& Life() const { return life_; }
	void SetId(std::string id) { life_.npcId = std::move(id); }
	void SetInvincible(bool on) { life_.Invincible = on; }

	// --- where it belongs; the location alone says which one that is
	void SetPlace(Location* location, int slot);
	void SetArea(Area area) { life_.area = area; }
	void SetPatrolPath(game::Path* path);
	void SetHome(const glm::vec3& place, const glm::quat& rotation);
	void PutAt(const glm::vec3& place, const glm::quat& rotation);  // and that is its home from now on
	void GoTo(const glm::vec3& place);                              // as somebody who follows a path

	// --- what drives it
	engine::Ref<engine::Object> Player;
	void SetPlayer(engine::Object* player);
	bool TargetKnocked() const;
	bool TargetProtected() const;
	void SetAggroState(bool angry) { life_.IsAngry = angry; }
	void SetCowradState(bool scared) { life_.IsScared = scared; }
	void LeavePlace();  // for something that will lead it back there
	void ReturnToPlace() { life_.IsOutOfPlace = false; }
	void CoolOff();
	void EvaluateState();  // its goal, from the feelings above
	void ForgetGoal() { life_.CurrentGoal = NPCGoal::None; }
	void RevaluateState();  // has the tree choose anew
	engine::Event<NPCGoal, NpcController*> OnGoalChanged;
	engine::Event<NpcController*> onNpcReachedDestination;

	// --- what happens to it
	void Damage(engine::Object& attacker) override;
	void Slip() override;
	void EndSlip() { life_.IsSlipping = false; }
	void SetKnocked(bool down) { life_.isKnocked = down; }
	void ActivateHitBox();
	void DeactivateHitBox();
	engine::Event<engine::Object*> OnDamaged;  // the attacker
	engine::Event<> OnSlip;

	// --- its part in the crowd
	void UpdateNPC();
	void ResetNPC();
	bool Visible() const;
	void Release();       // it may go once nobody sees it
	void ForceRelease();  // it goes now
	engine::Event<NpcController*> OnNpcReleased;

protected:
	void Created() override;
	void Enabled() override;

private:
	void CheckHitReaction(engine::Object& attacker);
	void CheckVisibility();
	void CheckIfShouldDisableNPC();

	int _happiness = 0;
	StreetLife life_;
	float currentHideTime = 0;  // seconds

	engine::Ref<NPC_Visibility> _nPC_Visibility;
	engine::Ref<engine::Collider> _damageBox;

	BOOST_DESCRIBE_CLASS(NpcController, (engine::Component), (), (),
						 (roleSpecific, Aggressiveness, IsSpecial, _damageBox))
};

// What the tasks of a person's tree work on.
using SharedNpcController = engine::Shared<engine::Ref<NpcController>>;

}  // namespace game
