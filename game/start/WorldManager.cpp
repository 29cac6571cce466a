#include "game/start/WorldManager.h"

#include "engine/base/Console.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/input/Input.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/vehicle/Car.h"
#include "game/account/profile/GameManager.h"
#include "game/career/ProfilePanel.h"
#include "game/core/events/CameraEventSO.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/customization/AvatarCustomizationLoad.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/CustomizationReader.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/PlayerEmoteShop.h"
#include "game/customization/ShopMenuV2.h"
#include "game/customization/house/HouseShopMenu.h"
#include "game/economy/cars/CarShop.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/npc/follower/NpcFollower.h"
#include "game/onboarding/OnBoardingPhases.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/FollowLocation.h"
#include "game/player/PlayerControllor.h"
#include "game/player/car/CallCar.h"
#include "game/player/car/GarageStatus.h"
#include "game/player/controls/Controls.h"
#include "game/player/controls/InputManager.h"
#include "game/sound/MusicSystem.h"
#include "game/ui/BlackScreen.h"
#include "game/ui/HapticFeedback.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/UIManager.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/world/WorldBuilding.h"
#include "game/world/occlusion/FadeBlockingObject.h"

namespace game {

REGISTER_COMPONENT(WorldManager);

// --- its life

void WorldManager::Created() {
	Instance = this;
	ICity::Current = this;
}

void WorldManager::Started() {
	engine::Console::Add("UIC", "Activate UI control", this, &WorldManager::ActivateUIControls);
	engine::Console::Add("HideUI", "Hide UI", this, &WorldManager::HideUI);
	engine::Console::Add("ShowUI", "Show UI", this, &WorldManager::ShowUI);
	engine::Console::Add("Capature", "Capature Player Photo", this, &WorldManager::CapaturePhoto);
	engine::Console::Add("CarS", "Activate Car Shop", this, &WorldManager::OpenCarShop);
	engine::Console::Add("KC", "Activate Keyboard control", this, &WorldManager::ActivateKeyboardControl);
	engine::Console::Add("Go", "Go to a place: x z", this, &WorldManager::Go);
	GlobalEventSystem::Instance->Listen(GEvent::FinishedAvatarCustomization, this,
										&WorldManager::CallApplyAvatarCustomziations);
	OnBoardingPhases::CityNeeded.Add(this, &WorldManager::RemoveFakeLoading);
	OnBoardingPhases::Over.Add(this, &WorldManager::OpenAfterIntroduction);
	FindParts();
	if (fakeLoading) fakeLoading->SetActive(true);
	_blackScreen->FadeIn(0);
}

void WorldManager::Disabled() {
	for (const char* command : {"UIC", "HideUI", "ShowUI", "KC", "Go", "Capature", "CarS"})
		engine::Console::Remove(command);
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->RemoveListener(GEvent::FinishedAvatarCustomization, this,
												&WorldManager::CallApplyAvatarCustomziations);
	GlobalEventSystem::Instance->RemoveListener(GEvent::RideCar, this, &WorldManager::OnPlayerRideCar);
	GlobalEventSystem::Instance->RemoveListener(GEvent::ExitCar, this, &WorldManager::OnPlayeExitCar);
}

void WorldManager::Destroyed() {
	for (const auto& pool : pools) pool->Clear();
}

void WorldManager::Frame() {
	if (_carController && _fadeBlockingObject) {
		const glm::vec3 velocity = _carController->Body().Velocity();
		const float speed = _carController->CurrentSpeed();
		_fadeBlockingObject->playerSpeed = speed;
		_fadeBlockingObject->playerDirection =
			speed < 1 ? 0 : (glm::dot(velocity, _carController->Owner().Forward()) > 0 ? 1 : -1);
	}
}

// --- the player's car

void WorldManager::OnPlayerRideCar() {
	if (_npcFollower) Fan()->SetActive(false);
	_fadeBlockingObject->ChangeTargetToPlayerCar();
	Change2CarCamera();
	InputManager::Instance->DisableInput(InputMap::Player);
	InputManager::Instance->EnableInput(InputMap::Car);
	_navigationManager->SetPlayer(&_carController->Owner());
	_carController->NormalState();
}

void WorldManager::OnPlayeExitCar() {
	PutFanBeside();
	Change2PlayerCamera();
	_fadeBlockingObject->ChangeTargetToPlayerCharacter();
	InputManager::Instance->DisableInput(InputMap::Car);
	InputManager::Instance->EnableInput(InputMap::Player);
	_navigationManager->SetPlayer(&_playerControllor->Owner());
	if (_carController) _carController->ForceStop();
}

engine::Object* WorldManager::CurrentPlayerTransform() const {
	return CityPlayer::Place();
}

bool WorldManager::InCar() const {
	return CityPlayer::IsInCar();
}

engine::Object* WorldManager::Fan() const {
	return _npcFollower ? &_npcFollower->Owner() : nullptr;
}

void WorldManager::PutFanBeside() {
	if (!_npcFollower) return;
	// The camera looks north: beside the player, never before them, and not in a car or a wall.
	const glm::vec3 player = _playerControllor->Owner().Position();
	glm::vec3 place = player + engine::Right;
	for (const glm::vec3& side : {engine::Right, -engine::Right, glm::vec3(1, 0, 1), glm::vec3(-1, 0, 1)}) {
		constexpr float room = 0.4f;  // metres, as low as a car is
		if (!engine::PhysicsWorld::Current().IsFree(player + side * 1.1f + engine::Up * 0.6f, room, engine::Layers::All,
													engine::Triggers::Ignored))
			continue;
		place = player + side * 1.1f;
		break;
	}
	Fan()->SetPosition(place);
	Fan()->SetActive(true);
}

void WorldManager::OnCarChange(const std::string& carAddress, const glm::vec3& position, const glm::quat& rotation) {
	carLoad_ = {};  // nobody wants the one that is still on its way
	if (_carController && carAddress == carAddress_) {
		_carController->Owner().SetActive(false);
		_carController->Owner().SetPose(position, rotation);
		_carController->Owner().SetActive(true);
		return;
	}
	LoadCar(carAddress, position, rotation);
}

void WorldManager::OnCarActive(bool isActive) {
	if (_carController) _carController->Owner().SetActive(isActive);
}

// --- houses

void WorldManager::OnHouseEnter(int spotIndex, WorldBuilding& building) {
	MusicSystem::Instance->OverrideLayers(MusicLayers::Percussion);
	_playerControllor->inHouse = true;
	DisablePlayerMovement();
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerEnteredHouse);
	Run(TransitionBuilding([this, spotIndex, inside = engine::Ref<WorldBuilding>(&building)] {
		ShowUpgradeHome(true);
		ParkCar(_garageStatusInHouse);
		if (inside) inside->OnBuildingEntered(spotIndex, _playerControllor->Owner(), Fan());
		EnablePlayerMovement();
	}));
}

void WorldManager::OnHouseExit(int spotIndex, WorldBuilding& building) {
	DisablePlayerMovement();
	LeaveHouse();
	Run(TransitionBuilding([this, spotIndex, left = engine::Ref<WorldBuilding>(&building)] {
		ParkCar(_garageStatusOutHouse);
		if (left) left->OnBuildingExit(spotIndex, _playerControllor->Owner(), Fan());
		EnablePlayerMovement();
	}));
}

void WorldManager::LeaveHouse() {
	_playerControllor->inHouse = false;
	MusicSystem::Instance->ReleaseOverride();
	ShowUpgradeHome(false);
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerExitHouse);
}

void WorldManager::ShowUpgradeHome(bool on) {
	if (_uiManager->PlayerHUD) _uiManager->PlayerHUD->b_UpgradeHome->Owner().SetActive(on);
}

// In real time: whoever pauses on the threshold must not find the pause menu under the black screen.
engine::Routine WorldManager::TransitionBuilding(std::function<void()> callback) {
	_blackScreen->Owner().SetActive(true);
	_blackScreen->FadeIn(fadeTime);
	co_await engine::RealSeconds(fadeTime);
	callback();
	CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
	co_await engine::RealSeconds(transitionTime);
	_blackScreen->FadeOut(fadeTime);
	co_await engine::RealSeconds(fadeTime);
	OnPlayerExitHouse();
}

void WorldManager::DisablePlayerMovement() {
	Controls::Current().Hold(*this);
}
void WorldManager::EnablePlayerMovement() {
	Controls::Current().LetGo(*this);
}

// --- screens

void WorldManager::OpenHouseCustomizationShop() {
	houseCustomizationShopUI_->OpenShopMenu();
}

// --- the map's journey

void WorldManager::TeleportPlayer(const glm::vec3& position) {
	Run(Teleport(position));
}

void WorldManager::Go(float x, float z) {
	ShouldTeleportPlayer = true;
	TeleportPlayer({x, 0.2f, z});
}

engine::Routine WorldManager::Teleport(glm::vec3 position) {
	co_await engine::EndOfFrame();
	if (!ShouldTeleportPlayer || !CityPlayer::Place()) co_return;
	// The place on the map may lie in a house.
	constexpr float farthest = 60;  // metres
	const auto ground = engine::NavMesh::Current().Nearest(
		position, farthest, InCar() ? engine::NavMesh::AreaMask("Street") : engine::NavMesh::AllAreas);
	if (!ground) co_return engine::Log::Warning("There is no ground near {} {}", position.x, position.z);
	const bool leavesHouse = _playerControllor->inHouse && !InCar();
	if (leavesHouse) LeaveHouse();  // no door does it
	_blackScreen->Owner().SetActive(true);
	_blackScreen->FadeIn(0);
	CityPlayer::Place()->SetPosition(ground->position + glm::vec3(0, 0.05f, 0));
	if (InCar()) {
		_callCar->ParkNear(*_carController, ground->position);
	} else {
		if (leavesHouse && _npcFollower) _npcFollower->OnPlayerLeftHouse(ground->position);
		PutFanBeside();
		CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
	}
	if (PatrolManager::instance) PatrolManager::instance->Arrive();
	constexpr float settles = 0.4f;  // seconds until the streets are as busy there
	co_await engine::RealSeconds(settles);
	_blackScreen->FadeOut(fadeTime);
}

// --- views and controls

void WorldManager::Change2CarCamera() {
	CameraEventSO::Channel().RaiseDisableCamera(CameraIDs::PlayerOut);
	CameraEventSO::Channel().RaiseEnableCamera(CameraIDs::Car);
}

void WorldManager::Change2PlayerCamera(CameraIDs disableCameraIDs) {
	CameraManager::Instance()->EnableCamera(CameraIDs::PlayerOut);
	CameraManager::Instance()->DisableCamera(disableCameraIDs);
}

void WorldManager::Change2HouseCamera(CameraIDs cameraIDs, bool disablePlayerCamera) {
	if (disablePlayerCamera) CameraEventSO::Channel().RaiseDisableCamera(CameraIDs::PlayerOut);
	CameraEventSO::Channel().RaiseEnableCamera(cameraIDs);
}

void WorldManager::EnableOnScreenControls() {
	_uiManager->EnableOnScreenControls(false);
}

void WorldManager::ActivateUIControls() {
	Controls::SetByTouch(true);
	EnableOnScreenControls();
}

void WorldManager::ActivateKeyboardControl() {
	Controls::SetByTouch(false);
}

void WorldManager::ShowUI() {
	ActivateUIControls();
	_uiManager->ShowUI();
}

void WorldManager::HideUI() {
	ActivateKeyboardControl();
	_uiManager->HideUI();
}

}  // namespace game
