#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "game/core/kinds/ICity.h"

namespace game {

class BlackScreen;

// The ways that the player doesn't walk: through a door, and to a place on the map. The screen is black meanwhile.
class Journeys : public engine::Component, public ICity {
public:
	void OnHouseEnter(int spotIndex, WorldBuilding& building) override;
	void OnHouseExit(int spotIndex, WorldBuilding& building) override;
	void TeleportPlayer(const glm::vec3& position) override;
	// To this place, whatever the map's switch says.
	void Go(float x, float z);

protected:
	void Created() override;
	void Started() override;

private:
	void LeaveHouse();
	void ShowUpgradeHome(bool on);
	engine::Routine TransitionBuilding(std::function<void()> callback);
	engine::Routine Teleport(glm::vec3 position);
	void DisablePlayerMovement();
	void EnablePlayerMovement();

	engine::Ref<BlackScreen> _blackScreen;
	float transitionTime = 0.2f;  // seconds in the dark
	float fadeTime = 0.2f;        // seconds

	BOOST_DESCRIBE_CLASS(Journeys, (engine::Component), (), (), (_blackScreen, transitionTime, fadeTime))
};

}  // namespace game
