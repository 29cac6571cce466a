/*
 * Damage raises the prop's own event and then tells the whole game. While enabled the prop listens
 * to itself, so the event leads through Answer to the virtual OnInteractableHit, which plays the
 * sound for its type. A derived class that overrides Enabled or Disabled must call these for that
 * link to hold.
 */
#include "game/world/props/InteractableProps.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(InteractableProps);

void InteractableProps::Enabled() {
	OnInteractalbeHit.Add(this, &InteractableProps::Answer);
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::interactablePropsSounds);
}

void InteractableProps::Disabled() {
	// Enabled subscribes each time, so this keeps a prop that was off and on again from answering
	// one hit twice.
	OnInteractalbeHit.Remove(this, &InteractableProps::Answer);
}

void InteractableProps::Damage(engine::Object&) {
	OnInteractalbeHit();
	// The id lets listeners tell two props of the same type apart.
	GlobalEventSystem::Instance->CallEvent(GEvent::InteractableHit, {.intData = static_cast<int>(interactableType),
																	 .stringData = std::to_string(Owner().Id())});
}

void InteractableProps::PlayInteractableAudio() {
	switch (interactableType) {
		case InteractableType::TrashCan: return OnSoundEmitted(Sounds::InteractablePropsTrash);
		case InteractableType::Sprinkler: return OnSoundEmitted(Sounds::InteractablePropsSprinkler);
		case InteractableType::Balloon: return OnSoundEmitted(Sounds::InteractablePropsBalloon);
		default: return;
	}
}

}  // namespace game
