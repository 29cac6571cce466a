/*
 * Plays for effectDuration seconds and adds to a stat of those within effectRange. Use reaches
 * those already there with one overlap query, and the sphere trigger, on only while it plays,
 * catches those who come later. Both ways end in ApplyNpcEffect. canUsed is false from Use until
 * ResetEffect, which the routine calls at the end, or Disabled if that comes sooner.
 */
#include "game/player/things/Drum.h"

#include <set>

#include "engine/base/Clock.h"
#include "engine/base/Reflect.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/mood/Stats.h"
#include "game/player/FollowLocation.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/VFXManager.h"
#include "game/world/props/InteractablePropsNPC.h"

namespace game {

REGISTER_COMPONENT(Drum);

namespace {

// An NPC's Stats are found through its controller, so that is looked for first; anything else may
// have them on itself or a parent. Null when there are none.
Stats* MoodOf(const engine::Object& part) {
	auto* npc = part.GetInParents<NpcController>();
	return npc ? npc->Moods->StatsCtrl.Get() : part.GetInParents<Stats>();
}

}  // namespace

void Drum::Enabled() {
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::interactablePropsSounds);
	sphereCollider = Get<engine::SphereCollider>();
	// The same radius as the overlap query in Use, so both ways reach equally far.
	sphereCollider->SetRadius(effectRange);
	sphereCollider->SetEnabled(false);
}

void Drum::Frame() {
	if (!canUsed) currentTime += engine::Clock::Delta();
}

void Drum::Use(engine::Object& user) {
	if (!canUsed) return;
	canUsed = false;
	// Must be zero before ApplyNpcEffect runs, which works out the time left from it.
	currentTime = 0;
	sphereCollider->SetEnabled(true);
	if (musicVfx && VFXManager::Instance) {
		vfx = &VFXManager::Instance->GetEffect(*musicVfx);
		vfx->SetPosition(Owner().Position());
		vfx->SetLocalScale(glm::vec3(effectRange));
		vfx->GetOrAdd<FollowLocation>().Target = &Owner();
	}
	OnSoundEmitted(Sounds::DrumUse);

	std::array<engine::Ref<engine::Collider>, 64> near;
	const int count =
		engine::PhysicsWorld::Current().OverlapSphere(Owner().Position(), effectRange, near, targetLayers.bits);
	std::set<const Stats*> reached;  // each once, however many colliders somebody has
	for (int i = 0; i < count; ++i) {
		engine::Object& object = near[static_cast<std::size_t>(i)]->Owner();
		if (const Stats* mood = MoodOf(object); mood && reached.insert(mood).second) ApplyNpcEffect(object, user);
	}
	Run(RemoveEffect());
}

void Drum::ApplyNpcEffect(engine::Object& npc, engine::Object& user) {
	Stats* mood = MoodOf(npc);
	if (!mood) return;
	// Who comes 1.5 s into a tune of 2 s gets 0.5 s, so the effect ends with the music for
	// everybody.
	mood->AddStatValue(targetStat, effectPower, effectDuration - currentTime);
	if (user.Get<InteractablePropsNPC>()) return;  // which tells it itself
	GlobalEventSystem::Instance->CallEvent(GEvent::NpcDance,
										   {.intData = static_cast<int>(InteractableType::Boombox),
											.stringData = std::string(engine::EnumName(InteractableType::Boombox)),
											.npcController = mood->Owner().GetInParents<NpcController>()});
}

void Drum::TriggerEntered(engine::Collider& other) {
	if (canUsed) return;
	const Stats* mood = MoodOf(other.Owner());
	bool active = false;
	// Who has the stat active already is passed over, so a second collider of the same body does
	// not add it again. The drum itself stands in as the user here.
	if (mood && mood->CheckIfStateIsActive(targetStat, active) && !active) ApplyNpcEffect(other.Owner(), Owner());
}

engine::Routine Drum::RemoveEffect() {
	co_await engine::Seconds(effectDuration);
	ResetEffect();
}

void Drum::ResetEffect() {
	if (sphereCollider) sphereCollider->SetEnabled(false);
	if (vfx) {
		vfx->Get<FollowLocation>()->Target = nullptr;
		vfx->SetActive(false);
	}
	vfx = nullptr;
	canUsed = true;
}

void Drum::Disabled() {
	// Ends the tune at once, so the drum can be used again when it comes back.
	if (!canUsed) ResetEffect();
}

}  // namespace game
