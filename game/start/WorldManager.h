#pragma once

#include <glm/glm.hpp>

#include <map>
#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/CameraIDs.h"
#include "game/core/kinds/ICity.h"
#include "rules/Customization.h"

namespace engine {
class AudioListener;
class Camera;
class Car;
}  // namespace engine

namespace game {

class AvatarCustomizationLoad;
class AvatarManager;
class BlackScreen;
class CallCar;
class CarSelectUI;
class CarShop;
class CustomizationReader;
class CustomizationShop;
class CarShopUI;
class FadeBlockingObject;
class FollowLocation;
class GameObjectPool;
class GarageStatus;
class HapticFeedback;
class House;
class HouseCustomizationShop;
class HouseShopMenu;
class NavigationManager;
class NpcFollower;
class PlayerControllor;
class PlayerData;
class PlayerEmoteShop;
class ProfilePanel;
class ShopMenuV2;
class ToolsShopUI;
class UIManager;
class VideoEditorUI;
class WorldBuilding;

// Brings the city to life, step by step, and then makes the changes that concern all of it: getting into the car and
// out, going into houses, another car, a journey by the map, and the opening of shops.
class WorldManager : public engine::Component, public ICity {
public:
	static inline engine::Ref<WorldManager> Instance;
	static inline engine::Event<> OnPlayerExitHouse;  // after every way through a door, in or out

	// --- the start: the normal game's, and the one that leaves some of it to the introduction
	void CallSetupGame() { Run(Setup(false)); }
	void CallSetupGameOnBoarding() { Run(Setup(true)); }
	engine::Event<> OnWorldInitialized;
	bool IsInitialized() const { return isInitialized_; }
	void InitializeCheckIn();
	void InitializeDailyObjectives();
	void InitializeLevelUpReward();
	void InitializeMeetAndGreet();
	// The first walk has the streets to itself; after it they are as always.
	void BringTraffic();
	void RemoveFakeLoading();
	void BlackScreenFadeout();

	// --- who and what is in it
	PlayerControllor* Player() const { return _playerControllor; }
	engine::Object* CurrentPlayerTransform() const;                // the character or the car
	engine::Car* CarController() const { return _carController; }  // none without a car
	bool InCar() const;
	engine::Camera* mainCamera() const { return cam; }
	AvatarManager* Avatar() const { return avatarManager_; }
	HouseCustomizationShop* HouseShop() const override { return _houseCustomizationShop; }

	// --- the player's car
	engine::Event<engine::Car&> OnCarDestroy;  // it is about to be replaced
	engine::Event<engine::Car&> OnCarSpawned;
	void OnCarChange(const std::string& carAddress, const glm::vec3& position, const glm::quat& rotation);
	void OnCarActive(bool isActive);
	game::CallCar* CallCar() const { return _callCar; }

	// --- how the player looks; the first two do nothing while somebody else needs the player's second figure
	void OpenCustomizationShop();
	void OpenVideoEditor();
	void OpenToolsShopUI(engine::Object& spawnLocation);  // what is bought appears there
	void OpenProfilePanel(const std::string& playFabId = {}) override;
	void CapaturePhoto() override;
	void ApplyAvatarCustomziations(const std::map<rules::Customization, std::string>& equipped) override;
	void ApplyResetCustomizations() override;
	void ReleaseOtherAvatar() override;
	void LoadAvatarEmote(const std::string& id) override;
	void CallApplyAvatarCustomziations();
	CustomizationShop* AvatarShop() const { return _customizationshop; }
	// --- shops
	void OpenCarShop();
	void OpenCarSelectUI();

	// --- houses
	void OnHouseEnter(int spotIndex, WorldBuilding& building) override;
	void OnHouseExit(int spotIndex, WorldBuilding& building) override;
	void DisablePlayerMovement();
	void EnablePlayerMovement();

	// --- screens
	void OpenHouseCustomizationShop() override;

	// --- the map's journey
	void TeleportPlayer(const glm::vec3& position) override;

	// --- views and controls
	void Change2CarCamera();
	void Change2PlayerCamera() { Change2PlayerCamera(CameraIDs::Car); }
	void Change2PlayerCamera(CameraIDs disableCameraIDs);
	void Change2HouseCamera(CameraIDs cameraIDs, bool disablePlayerCamera);
	void EnableOnScreenControls();
	void ActivateUIControls();
	void ActivateKeyboardControl();
	void ShowUI();
	void HideUI();

protected:
	void Created() override;
	void Started() override;
	void Frame() override;
	void Disabled() override;
	void Destroyed() override;

private:
	// --- the steps of the start
	struct Step;
	static const Step Steps[];
	engine::Routine Setup(bool introduction);
	void FindParts();
	engine::Routine BuildCity();
	void BeginServices();
	void SpawnAvatar();
	void SpawnPlayer();
	void DressPlayer();
	void SpawnCustomizationShopUI();
	void SetupEmotes();
	void SpawnProfilePanel();
	engine::Task<> TakePhoto();
	void PlaceCamera();
	void SpawnNpcFollower();
	void SpawnCar();
	void InitializeCrowd();
	void InitializeTrafficManager();
	void ShowCarToTraffic();
	engine::Routine LoadTraffic();
	void InitializePatrols();
	void SetupPlayerUI();
	void FurnishHouse();
	void LoadToolsShopUI();
	void SetupVideoEditor();
	void InitializeCarShop();
	void SpawnCarShopUI();
	void SpawnCarSelectUI();
	void SpawnHouseCustomizationShopUI();
	void SetupNavigation();
	void ShowHud();
	bool IsBeforeCutScene() const;
	void LightBadges();
	void Uncover();
	void OpenDailyLogin();
	engine::Routine OfferGift();
	void OpenAfterIntroduction();
	void FollowPlayer();
	void Begin();
	void InitializeSounds();
	void InitializeHaptics();

	// --- later
	void OnPlayerRideCar();
	void OnPlayeExitCar();
	void LoadCar(const std::string& address, const glm::vec3& position, const glm::quat& rotation);
	void OnCarLoaded(const engine::Template& car, const std::string& address, const glm::vec3& position,
					 const glm::quat& rotation);
	void PrepareCar();
	void ParkCar(const GarageStatus* garage);
	void LeaveHouse();
	engine::Object* Fan() const;
	void PutFanBeside();
	void ShowUpgradeHome(bool on);
	engine::Routine TransitionBuilding(std::function<void()> callback);
	void Go(float x, float z);
	engine::Routine Teleport(glm::vec3 position);
	PlayerData& PlayerProfile() const;

	// Parts of the scene. Those that the scene's file doesn't name are looked for.
	engine::Ref<UIManager> _uiManager;
	engine::Ref<BlackScreen> _blackScreen;
	engine::Ref<NavigationManager> _navigationManager;
	engine::Ref<FadeBlockingObject> _fadeBlockingObject;
	engine::Ref<FollowLocation> audioListenerFollow;
	engine::Ref<game::House> House;
	engine::Ref<HouseCustomizationShop> _houseCustomizationShop;
	engine::Ref<CustomizationReader> _customizationReader;
	engine::Ref<CustomizationShop> _customizationshop;
	engine::Ref<PlayerEmoteShop> playerEmoteShop;
	engine::Ref<AvatarCustomizationLoad> avatarCustomziationLoader;             // for the player's character
	engine::Ref<AvatarCustomizationLoad> otherPlayerAvatarCustomziationLoader;  // for whoever's profile is open
	engine::Ref<engine::Camera> cam;
	engine::Ref<engine::Object> playerSpawnPoint;
	engine::Ref<engine::Object> fakeLoading;
	engine::Ref<CarShop> carsShop;
	engine::Ref<game::CallCar> _callCar;
	engine::Ref<GarageStatus> _garageStatusOutHouse;
	engine::Ref<GarageStatus> _garageStatusInHouse;
	std::vector<engine::Asset<GameObjectPool>> pools;  // emptied when the city ends
	glm::vec3 cameraOffset{0, 18, -25};                // metres
	float transitionTime = 1;                          // seconds
	float fadeTime = 0.2f;                             // seconds

	// What the start makes of its templates.
	engine::Asset<engine::Template> avatarManager;
	engine::Ref<AvatarManager> avatarManager_;
	engine::Asset<engine::Template> customizationShopUI;
	engine::Ref<ShopMenuV2> customizationShopUI_;
	engine::Asset<engine::Template> profilePanel;
	engine::Ref<ProfilePanel> profilePanel_;
	engine::Ref<ToolsShopUI> _toolsShopUI;
	engine::Ref<VideoEditorUI> _videoEditorUI;
	engine::Asset<engine::Template> houseCustomizationShopUI;
	engine::Ref<HouseShopMenu> houseCustomizationShopUI_;
	engine::Asset<engine::Template> playerControllorPrefab;
	engine::Asset<engine::Template> npcFollowerPrefab;
	engine::Ref<NpcFollower> _npcFollower;
	engine::Ref<PlayerControllor> _playerControllor;
	engine::Ref<HapticFeedback> _haptic;
	engine::Asset<engine::Template> _carDealerShipUI;
	engine::Ref<CarShopUI> carDealerShipUI_;
	engine::Asset<engine::Template> _carSelectUI;
	engine::Ref<CarSelectUI> carSelectUI_;
	engine::Ref<engine::Car> _carController;

	bool isInitialized_ = false;
	bool introduction_ = false;  // it leads the player through this start
	bool trafficComes_ = false;
	std::string carAddress_;  // of the car that is there
	engine::AssetHandle<engine::Template> carLoad_;

	BOOST_DESCRIBE_CLASS(WorldManager, (engine::Component),
						 (DisablePlayerMovement, EnablePlayerMovement, OpenCustomizationShop, OpenProfilePanel,
						  OpenCarShop, OpenCarSelectUI, OpenHouseCustomizationShop),
						 (),
						 (_uiManager, _blackScreen, _navigationManager, _fadeBlockingObject, audioListenerFollow, cam,
						  playerSpawnPoint, fakeLoading, carsShop, _carDealerShipUI, _carSelectUI, _callCar,
						  _garageStatusOutHouse, _garageStatusInHouse, pools, cameraOffset, transitionTime, fadeTime,
						  avatarManager, playerControllorPrefab, npcFollowerPrefab, customizationShopUI, profilePanel,
						  avatarCustomziationLoader, otherPlayerAvatarCustomziationLoader, houseCustomizationShopUI))
};

}  // namespace game
