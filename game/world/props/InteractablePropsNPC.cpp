/*
 * A hit first looks for people within `_radius` and passes each to SetNpcState, which derived
 * classes can replace, and then gives the usual reaction of a prop. Count announces a person to
 * the game and remembers them in `npcsEffected`, so that later calls for the same person do
 * nothing until the list is emptied.
 */
#include "game/world/props/InteractablePropsNPC.h"

#include "engine/base/Reflect.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/npc/NpcController.h"

namespace game {

REGISTER_COMPONENT(InteractablePropsNPC);

void InteractablePropsNPC::Enabled() {
	InteractableProps::Enabled();
	// A prop that is switched on again may count the same people anew.
	npcsEffected.clear();
}

void InteractablePropsNPC::Damage(engine::Object& attacker) {
	DetectNearbyObjects();
	InteractableProps::Damage(attacker);
}

void InteractablePropsNPC::DetectNearbyObjects() {
	std::array<engine::Ref<engine::Collider>, 64> near;  // people have several, and the city is among them
	const int count =
		engine::PhysicsWorld::Current().OverlapSphere(Owner().Position(), _radius, near, npcLayerMask.bits);
	for (int i = 0; i < count; ++i) {
		const auto& collider = near[static_cast<std::size_t>(i)];
		// One person can turn up through several colliders; Count ignores the repeats.
		if (auto* npc = collider ? collider->Owner().Get<NpcController>() : nullptr) SetNpcState(npc);
	}
}

bool InteractablePropsNPC::IsCounted(const NpcController* npc) const {
	return std::find(npcsEffected.begin(), npcsEffected.end(), npc) != npcsEffected.end();
}

bool InteractablePropsNPC::Count(NpcController* npc) {
	if (IsCounted(npc)) return false;
	// Noted before the event goes out, so a listener that leads back here finds the person already
	// counted.
	npcsEffected.emplace_back(npc);
	const bool music = interactableType == InteractableType::Boombox;
	GlobalEventSystem::Instance->CallEvent(music ? GEvent::NpcDance : GEvent::NpcEffectedByInteractable,
										   {.intData = static_cast<int>(interactableType),
											.stringData = std::string(engine::EnumName(interactableType)),
											.npcController = npc});
	return true;
}

}  // namespace game
