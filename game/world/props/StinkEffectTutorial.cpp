/*
 * Sends a person to escapePosition for npcWaitTime and announces them through OnEnterEffect,
 * passing over null, bouncers and those Holds already reports.
 */
#include "game/world/props/StinkEffectTutorial.h"

#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcScares.h"

namespace game {

REGISTER_COMPONENT(StinkEffectTutorial);

void StinkEffectTutorial::Startffect(NpcController* npc) {
	if (!npc || Holds(npc) || npc->roleSpecific == RoleSpecificNpc::Bouncer) return;
	npcsEffected.emplace_back(npc);
	OnEnterEffect(npc);
	npc->Scares->RunFromEffectTutorial(NpcAction::BadSmell, npcWaitTime, escapePosition, nullptr);
}

}  // namespace game
