#pragma once

#include "game/world/WorldBuilding.h"

namespace game {

class HouseDoor;
class HouseInteractable;
class NpcFollower;

// The player's house. While the player is at home the fan who goes along finds something to do there.
class House : public WorldBuilding {
public:
	static inline engine::Ref<House> Instance;

	// Where the fan may keep itself busy; another place every time.
	engine::Object* GetRandomInteractablePoint() const;
	// The fan is at home with the player from now on, busy at that point.
	void Initialize(engine::Object* interactable, NpcFollower& follower);
	void OnBuildingEntered(int spotIndex, engine::Object& player, engine::Object* follower) override;
	void OnBuildingExit(int spotIndex, engine::Object& player, engine::Object* follower) override;

protected:
	void Created() override { Instance = this; }

private:
	std::vector<engine::Ref<engine::Object>> interactableLocations;
	engine::Ref<NpcFollower> npcFollower;
	BOOST_DESCRIBE_CLASS(House, (WorldBuilding), (), (), (interactableLocations))
};

}  // namespace game
