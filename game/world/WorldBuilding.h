#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

// A building that can be entered: where people stand once they are in, and once they are out again.
class WorldBuilding : public engine::Component {
public:
	std::vector<engine::Ref<engine::Object>> BuildingEnterLocations;
	std::vector<engine::Ref<engine::Object>> BuildingExitLocations;

	virtual void OnBuildingEntered(int, engine::Object&, engine::Object*) {}
	virtual void OnBuildingExit(int, engine::Object&, engine::Object*) {}

protected:
	// The follower, if there is one, stands a metre beside.
	static void Put(const std::vector<engine::Ref<engine::Object>>& places, int spotIndex, engine::Object& player,
					engine::Object* follower);
	BOOST_DESCRIBE_CLASS(WorldBuilding, (engine::Component), (BuildingEnterLocations, BuildingExitLocations), (), ())
};

}  // namespace game
