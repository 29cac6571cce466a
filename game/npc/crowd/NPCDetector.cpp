/*
 * Each frame compares the player's position with a box around each location and switches its crowd
 * on or off. An empty location is tested against DetectSize, a filled one against UnloadRange as
 * well. Placing and removing people is left to NpcsManager.
 */
#include "game/npc/crowd/NPCDetector.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/player/CityPlayer.h"

namespace game {
namespace {

REGISTER_COMPONENT(NPCDetector);

// The size is the full extent: 10 reaches 5 to each side of the centre, border included.
bool IsWithin(const glm::vec3& place, const Location& location, const glm::vec3& size) {
	return glm::all(glm::lessThanEqual(glm::abs(place - location.Owner().Position()), size / 2.f));
}

}  // namespace

void NPCDetector::Frame() {
	if (!Player || !LocationManager::instance || !CityPlayer::HasBegun()) return;
	const glm::vec3 place = Player->Position();
	for (const auto& location : LocationManager::instance->locations) {
		if (!location) continue;
		if (IsWithin(place, *location, location->DetectSize())) {
			if (!location->Filled) Fill(*location);
		} else if (location->Filled && !IsWithin(place, *location, location->UnloadRange())) {
			engine::Log::Info("Clear");
			NpcsManager::Instance()->EmptyLocation(*location);
		}
	}
}

void NPCDetector::Fill(Location& location) {
	location.RandomCapacity();
	// Set before the filling starts, because HasRoom counts the current location differently from
	// the others.
	NpcsManager::Instance()->currentLocation = &location;
	if (PatrolManager::instance) PatrolManager::instance->ReleaseNpcForLocation();
	NpcsManager::Instance()->FillLocation(location);
	engine::Log::Info("Fill");
}

}  // namespace game
