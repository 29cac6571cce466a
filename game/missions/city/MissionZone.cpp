/*
 * Leads the player back when they leave the mission's zone, and stops once they return. leadsBack_
 * remembers that this zone started the guidance, so that entering ends nothing else.
 */
#include "game/missions/city/MissionZone.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/vehicle/Car.h"
#include "game/missions/MissionTask.h"
#include "game/missions/MissionsHandler.h"
#include "game/player/PlayerControllor.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(MissionZone);

namespace {

bool IsPlayer(const engine::Collider& other) {
	return other.Owner().GetInParents<PlayerControllor>() || other.Owner().GetInParents<engine::Car>();
}

}  // namespace

void MissionZone::TriggerLeft(engine::Collider& other) {
	NavigationManager* navigation = NavigationManager::Instance;
	// Guidance to the mission's own goal goes first, even when that lies outside the zone.
	if (!MissionsHandler::hasMissionStarted || !navigation || navigation->Guides(NavigationManager::Goal::Mission) ||
		!IsPlayer(other))
		return;
	leadsBack_ = true;
	navigation->Guide(NavigationManager::Goal::Zone, MissionsHandler::Instance->Owner());
}

void MissionZone::TriggerEntered(engine::Collider& other) {
	// The order matters: the flag is cleared just for the player or a car, so a passer-by walking
	// in doesn't use it up.
	if (!IsPlayer(other) || !std::exchange(leadsBack_, false) || !NavigationManager::Instance) return;
	NavigationManager::Instance->EndGuide(NavigationManager::Goal::Zone);
}

}  // namespace game
