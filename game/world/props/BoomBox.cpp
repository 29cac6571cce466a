/*
 * A hit while the drum can be used starts the tune: people in reach react at once, and those who
 * enter the trigger while it plays react then. The end comes from a timed routine or from being
 * disabled, both through EndTune, which gives the music back and forgets who was counted.
 */
#include "game/world/props/BoomBox.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcController.h"
#include "game/player/things/Drum.h"
#include "game/sound/MusicSystem.h"

namespace game {

REGISTER_COMPONENT(BoomBox);

void BoomBox::Enabled() {
	InteractablePropsNPC::Enabled();
	_drum = Get<Drum>();
}

void BoomBox::Damage(engine::Object& attacker) {
	if (!_drum->canUsed) return;
	DetectNearbyObjects();
	// Goes past the direct base, whose Damage would run the detection a second time.
	InteractableProps::Damage(attacker);
	_drum->Use(Owner());
	playing_ = true;
	if (MusicSystem::Instance) MusicSystem::Instance->OverrideLayers(MusicLayers::BoomBox, 0.1f);
	Run(StopAfter(_drum->effectDuration));
}

void BoomBox::TriggerEntered(engine::Collider& other) {
	if (!playing_) return;
	if (auto* npc = other.Owner().Get<NpcController>()) SetNpcState(npc);
}

engine::Routine BoomBox::StopAfter(float seconds) {
	co_await engine::Seconds(seconds);
	EndTune();
}

void BoomBox::EndTune() {
	playing_ = false;
	if (MusicSystem::Instance) MusicSystem::Instance->ReleaseOverride();
	npcsEffected.clear();
	OnSoundStopped(Sounds::InteractablePropsMusicBox);
}

void BoomBox::Disabled() {
	// Without this the music would stay overridden after a tune cut short. The check avoids
	// releasing an override when no tune is on.
	if (playing_) EndTune();
	InteractablePropsNPC::Disabled();
}

}  // namespace game
