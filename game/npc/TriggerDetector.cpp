/*
 * Clears a person's hit warning when a collider tagged as car avoider or car trigger leaves this
 * trigger.
 */
#include "game/npc/TriggerDetector.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcScares.h"

namespace game {

REGISTER_COMPONENT(TriggerDetector);

using Tags = ConstStrings::GameObjectsTags;

void TriggerDetector::Created() {
	npcController = Owner().GetInParents<NpcController>();
}

void TriggerDetector::TriggerLeft(engine::Collider& other) {
	const engine::Object& object = other.Owner();
	// Only the hitting flag falls; the car still counts as near, so NpcScares may raise it again.
	if (npcController && (object.HasTag(Tags::CARAVOIDER) || object.HasTag(Tags::CARTRIGGER)))
		npcController->Scares->CarMisses();
}

}  // namespace game
