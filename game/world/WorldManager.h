#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

class BlackScreen;
class CityGenerator;
class PlayerControllor;
class WorldBuilding;
struct EventData;

// Brings the city to life, step by step, and then makes the changes that concern all of it: going into houses and out,
// moving the player, freezing the player while a shop is open.
class WorldManager : public engine::Component {
public:
	static inline engine::Ref<WorldManager> Instance;
	static inline engine::Event<> OnPlayerExitHouse;  // after every way through a door

	void Begin();
	engine::Event<> OnWorldInitialized;
	bool IsInitialized = false;

	PlayerControllor* Player() const { return playerControllor_; }
	engine::Object* CurrentPlayerTransform() const { return currentPlayerTransform; }

	// --- houses
	void OnHouseEnter(int spotIndex, WorldBuilding& building);
	void OnHouseExit(int spotIndex, WorldBuilding& building);
	void DisablePlayerMovement();
	void EnablePlayerMovement();

	// --- the map's journey
	bool ShouldTeleportPlayer = false;
	void TeleportPlayer(const glm::vec3& position);

protected:
	void Created() override;
	void Started() override;

private:
	engine::Routine SetupGame();
	engine::Routine TransitionBuilding(std::function<void()> callback);
	engine::Routine Teleport(glm::vec3 position);
	void SpawnPlayer();
	void InitializeSounds();
	void OnShopOpened() { DisablePlayerMovement(); }
	void OnShopClosed() { EnablePlayerMovement(); }

	engine::Asset<engine::Template> playerControllorPrefab;
	engine::Ref<engine::Object> playerSpawnPoint;
	engine::Ref<engine::Object> fakeLoading;
	engine::Ref<BlackScreen> blackScreen_;
	engine::Ref<PlayerControllor> playerControllor_;
	engine::Ref<engine::Object> currentPlayerTransform;
	float transitionTime = 1;  // seconds
	float fadeTime = 0.2f;     // seconds
	BOOST_DESCRIBE_CLASS(WorldManager, (engine::Component), (DisablePlayerMovement, EnablePlayerMovement), (),
						 (playerControllorPrefab, playerSpawnPoint, fakeLoading, blackScreen_, transitionTime,
						  fadeTime))
};

}  // namespace game
