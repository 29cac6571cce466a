#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

class BlackScreen;
class FollowLocation;
class GameObjectPool;
class HapticFeedback;

// Brings the city to life, step by step. What it puts together goes on by itself: PlayersFigure, PlayersCar, Journeys
// and CityScreens stand beside it.
class WorldManager : public engine::Component {
public:
	static inline engine::Ref<WorldManager> Instance;

	void CallSetupGame() { Run(SetupGame()); }
	void CallSetupGameOnBoarding() { Run(SetupGameOnBoarding()); }
	engine::Event<> OnWorldInitialized;
	bool IsInitialized() const { return isInitialized_; }

	// --- what the introduction leaves for later
	void BringTraffic();
	void RemoveFakeLoading();

protected:
	void Created() override;
	void Started() override;
	void Destroyed() override;

private:
	struct Step;
	static const Step Steps[];
	engine::Routine SetupGame() { return Setup(false); }
	engine::Routine SetupGameOnBoarding() { return Setup(true); }
	engine::Routine Setup(bool introduction);

	// --- the steps that are nobody else's
	engine::Routine BuildCity();
	void SpawnPlayer();
	void PlaceCamera();
	void SpawnNpcFollower();
	void InitializeCrowd();
	void InitializeTrafficManager();
	void InitializePatrols();
	void SetupNavigation();
	void ShowHud();
	void FollowPlayer();
	void InitializeSounds();
	void InitializeHaptics();
	void InitializeCheckIn();
	void InitializeDailyObjectives();
	void InitializeMeetAndGreet();
	void InitializeLevelUpReward();
	void Uncover();
	void Begin();
	bool IsBeforeCutScene() const;
	engine::Routine LoadTraffic();
	void OpenAfterIntroduction();

	engine::Ref<BlackScreen> _blackScreen;
	engine::Ref<FollowLocation> audioListenerFollow;
	engine::Ref<engine::Object> playerSpawnPoint;
	engine::Ref<engine::Object> fakeLoading;
	std::vector<engine::Asset<GameObjectPool>> pools;  // emptied when the city ends
	glm::vec3 cameraOffset{0, 18, -25};                // metres
	engine::Asset<engine::Template> playerControllorPrefab;
	engine::Asset<engine::Template> npcFollowerPrefab;
	engine::Ref<HapticFeedback> _haptic;

	bool isInitialized_ = false;
	bool introduction_ = false;  // it leads the player through this start
	bool trafficComes_ = false;

	BOOST_DESCRIBE_CLASS(WorldManager, (engine::Component), (), (),
						 (_blackScreen, audioListenerFollow, playerSpawnPoint, fakeLoading, pools, cameraOffset,
						  playerControllorPrefab, npcFollowerPrefab))
};

}  // namespace game
