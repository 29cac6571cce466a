#pragma once

#include "game/world/WorldBuilding.h"

namespace game {

// The simplest building: people are just put inside and outside.
class Lobby : public WorldBuilding {
public:
	void OnBuildingEntered(int spotIndex, engine::Object& player, engine::Object* follower) override;
	void OnBuildingExit(int spotIndex, engine::Object& player, engine::Object* follower) override;

private:
	BOOST_DESCRIBE_CLASS(Lobby, (WorldBuilding), (), (), ())
};

}  // namespace game
