#pragma once

#include <glm/glm.hpp>

#include "engine/base/Event.h"
#include "engine/base/Ref.h"

namespace game {

class WorldBuilding;

// The ways that the player takes through the city without walking them. Empty where there is none.
class ICity {
public:
	static inline engine::Ref<ICity> Current;
	virtual ~ICity() = default;

	// --- the map's journey, for developers
	bool ShouldTeleportPlayer = false;
	virtual void TeleportPlayer(const glm::vec3& position) = 0;

	// --- houses
	virtual void OnHouseEnter(int spotIndex, WorldBuilding& building) = 0;
	virtual void OnHouseExit(int spotIndex, WorldBuilding& building) = 0;
	engine::Event<> OnPlayerExitHouse;  // after every way through a door, in or out
};

}  // namespace game
