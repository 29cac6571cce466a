/*
 * Gathers the locations below its object and looks them up by area, for callers that accept none
 * and for those that don't.
 */
#include "game/npc/crowd/LocationManager.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(LocationManager);

void LocationManager::Enabled() {
	// The first instance stays; a later one destroys itself before touching the shared reference.
	if (instance && instance.Get() != this) return Destroy();
	instance = this;
	// Emptied first, so that enabling again does not list locations twice.
	locations.clear();
	for (Location* location : Owner().GetAllInChildren<Location>(true)) locations.emplace_back(location);
}

Location* LocationManager::GetAreaLocation(Area area) const {
	for (const auto& location : locations) {
		if (location && location->area == area) return location;
	}
	return nullptr;
}

Location& LocationManager::NeedAreaLocation(Area area) const {
	if (Location* location = GetAreaLocation(area)) return *location;
	throw std::invalid_argument(fmt::format("there is no location for the area {}", engine::EnumName(area)));
}

engine::Object* LocationManager::GetAreaPosition(Area area) const {
	const Location* location = GetAreaLocation(area);
	return location ? &location->Owner() : nullptr;
}

}  // namespace game
