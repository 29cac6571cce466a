#pragma once

#include "engine/animation/Animator.h"
#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace game {

class NPCCustomizationHandler;
class NpcController;

// For developers: one person of the street close by, and a button for everything that can happen to them.
class NPCDemo : public engine::Component {
public:
	// --- what they are busy with; one clip after another stays loaded
	void LoadAnimation(int index);
	void ReleaseClip();
	void ReleaseClipAndReDoing();
	void EndRotateAndSAtartMoving();
	void Dress();

	// --- what happens to them
	void TriggerAvoidCar();
	void SetAvoidCarFalse();
	void Slip();
	void TakeDamage();
	void Paint();
	void Wash();
	void OtherPaint();

	// --- how they feel
	void OutOfPlace();
	void Angry();
	void Scared();
	void CoolOff();
	void DanceState();
	void AnnoyedState();
	void FrustrationState();
	void StopDanceState();
	void StopAnnoyedState();
	void StopFrustrationState();
	void EvaluateState();
	void ResetNPC();

protected:
	void Started() override;
	void Frame() override;

private:
	void DoAgain();

	engine::Ref<engine::Object> player;
	engine::Ref<engine::Object> car;
	engine::Ref<NpcController> npc;
	std::vector<std::string> animations;
	engine::Ref<NPCCustomizationHandler> wardrobe_;

	engine::Ref<engine::Animator> animator;
	std::string current;  // loaded last
	engine::AssetHandle<engine::AnimationClip> op;

	BOOST_DESCRIBE_CLASS(NPCDemo, (engine::Component),
						 (LoadAnimation, ReleaseClip, ReleaseClipAndReDoing, EndRotateAndSAtartMoving, Dress,
						  TriggerAvoidCar, SetAvoidCarFalse, Slip, TakeDamage, Paint, Wash, OtherPaint, OutOfPlace,
						  Angry, Scared, CoolOff, DanceState, AnnoyedState, FrustrationState, StopDanceState,
						  StopAnnoyedState, StopFrustrationState, EvaluateState, ResetNPC),
						 (), (player, car, npc, animations, wardrobe_))
};

}  // namespace game
