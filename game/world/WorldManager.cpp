/*
 * Brings the game up in a fixed order behind a black screen, and covers each way through a door
 * with the same screen. Begin starts SetupGame, which waits for the city and spawns the player
 * that the traffic, interface, camera and sounds then need. Entering or leaving a house freezes
 * the player and hands TransitionBuilding a callback, which moves the player in the dark and gives
 * movement back. Opening and closing shops use the same pair of movement calls.
 */
#include "game/world/WorldManager.h"

#include "engine/camera/VirtualCamera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioListener.h"
#include "engine/vehicle/Traffic.h"
#include "game/core/GameSettings.h"
#include "game/core/GlobalEventSystem.h"
#include "game/player/CameraManager.h"
#include "game/player/InputManager.h"
#include "game/player/PlayerControllor.h"
#include "game/services/HapticFeedback.h"
#include "game/ui/BlackScreen.h"
#include "game/ui/UIManager.h"
#include "game/world/WorldBuilding.h"
#include "game/world/city/CityGenerator.h"
#include "game/world/music/MusicSystem.h"
#include "game/world/occlusion/FadeBlockingObject.h"
#include "game/world/occlusion/Set_FadingObject.h"
#include "game/world/sound/SoundHandler.h"
#include "game/world/sound/SoundInitializer.h"
#include "game/world/sound/SoundManager.h"

namespace game {

REGISTER_COMPONENT(WorldManager);

void WorldManager::Created() {
	Instance = this;
}

void WorldManager::Started() {
	// GlobalEventSystem::Instance must be set before this runs.
	GlobalEventSystem& events = *GlobalEventSystem::Instance;
	for (const GEvent closed :
		 {GEvent::CustomizationShopClosed, GEvent::ToolsShopClosed, GEvent::CarShopClosed,
		  GEvent::HouseCustomizationShopClosed, GEvent::VideoEditorClosed, GEvent::EmoteShopClosed}) {
		events.Listen(closed, this, &WorldManager::OnShopClosed);
	}
	for (const GEvent opened :
		 {GEvent::CustomizationShopOpened, GEvent::ToolsShopOpened, GEvent::CarShopOpened,
		  GEvent::HouseCustomizationShopOpened, GEvent::VideoEditorOpened, GEvent::EmoteShopOpened}) {
		events.Listen(opened, this, &WorldManager::OnShopOpened);
	}
	if (fakeLoading) fakeLoading->SetActive(true);
	// A fade of zero seconds: the screen is black from the start, until the end of SetupGame.
	blackScreen_->FadeIn(0);
}

void WorldManager::Begin() {
	Run(SetupGame());
}

engine::Routine WorldManager::SetupGame() {
	// Nobody can stand on a street that isn't there yet.
	const auto* city = engine::World::Current().Find<CityGenerator>();
	// A scene without a generator doesn't wait.
	co_await engine::Until([city] { return !city || city->IsBuilt(); });
	Owner().GetOrAdd<Set_FadingObject>().SetBuildingDither();
	if (UIManager::Instance) UIManager::Instance->SetEnabled(true);
	co_await engine::EndOfFrame();

	// All steps below use playerControllor_ or currentPlayerTransform, which are set here.
	SpawnPlayer();
	co_await engine::EndOfFrame();

	if (auto* traffic = engine::World::Current().Find<engine::Traffic>())
		traffic->StartAround(playerControllor_->Owner());
	co_await engine::Seconds(1);

	// The interface is optional, but its controls are bound to the player and so can't be made
	// before the spawn.
	if (UIManager::Instance) {
		UIManager::Instance->GeneratePlayerUI();
		UIManager::Instance->SetupPlayerOnScreenControls(playerControllor_);
		UIManager::Instance->ActivatePlayerHud();
		UIManager::Instance->ShowUI();
	}
	co_await engine::EndOfFrame();

	CameraManager::Instance()->SetTarget(&playerControllor_->Owner(), CameraIDs::PlayerOut);
	// The camera has just got its target; it jumps there while the screen is still black.
	CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
	InputManager::Instance->EnableInput(InputMap::Player);
	// Gets OnWorldInitialized before it is raised below, so that it can still subscribe in time.
	if (GameSettings::Instance)
		engine::Content::Load<engine::Template>("HapticFeedback")
			.Spawn<HapticFeedback>(&Owner())
			.Init(OnWorldInitialized);
	InitializeSounds();
	if (auto* fader = engine::World::Current().Find<FadeBlockingObject>()) fader->SetPlayer(currentPlayerTransform);
	co_await engine::EndOfFrame();

	blackScreen_->FadeOut(2);
	if (fakeLoading) fakeLoading->SetActive(false);
	// Handlers of this event still see IsInitialized as false; code that comes later can test the
	// flag instead.
	OnWorldInitialized();
	IsInitialized = true;
}

void WorldManager::SpawnPlayer() {
	engine::Object& player = playerControllorPrefab->Spawn(playerSpawnPoint->Position(), playerSpawnPoint->Rotation());
	playerControllor_ = player.Get<PlayerControllor>();
	currentPlayerTransform = &player;
	// The player counts as indoors from the start, until OnHouseExit clears it.
	playerControllor_->inHouse = true;
	player.GetOrAdd<SoundHandler>().Initialize(*playerControllor_, SoundInitializer::playerSounds);
	// Heard from where the player stands, but left and right as on the screen.
	if (auto* ear = engine::World::Current().Find<engine::AudioListener>()) ear->SetTarget(&player);
}

void WorldManager::InitializeSounds() {
	if (MusicSystem::Instance) MusicSystem::Instance->EnableMusicSystem();
	const auto ambience = SoundInitializer::playerSounds.find(Sounds::AmbienceSound);
	// A missing entry only means no ambience. An entry that exists must hold at least one sound,
	// since the first is taken.
	if (!SoundManager::Instance || ambience == SoundInitializer::playerSounds.end()) return;
	SoundManager::Instance->CreateSound().WithSoundData(ambience->second.front()).Play();
}

// --- houses

void WorldManager::OnHouseEnter(int spotIndex, WorldBuilding& building) {
	// Needs a spawned player. The flag changes at once, before the screen is dark, while the move
	// itself waits for the callback.
	playerControllor_->inHouse = true;
	DisablePlayerMovement();
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerEnteredHouse);
	if (MusicSystem::Instance) MusicSystem::Instance->OverrideLayers(MusicLayers::Percussion);
	// The building is held as a Ref because it may be gone by the time the fade is over. Movement
	// comes back in either case, or the player would stay frozen.
	Run(TransitionBuilding([this, spotIndex, inside = engine::Ref<WorldBuilding>(&building)] {
		if (inside) inside->OnBuildingEntered(spotIndex, playerControllor_->Owner(), nullptr);
		EnablePlayerMovement();
	}));
}

void WorldManager::OnHouseExit(int spotIndex, WorldBuilding& building) {
	// Mirrors OnHouseEnter: the flag is cleared and the music override released before the fade,
	// and the exit places are used in the callback.
	playerControllor_->inHouse = false;
	DisablePlayerMovement();
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerExitHouse);
	if (MusicSystem::Instance) MusicSystem::Instance->ReleaseOverride();
	Run(TransitionBuilding([this, spotIndex, left = engine::Ref<WorldBuilding>(&building)] {
		if (left) left->OnBuildingExit(spotIndex, playerControllor_->Owner(), nullptr);
		EnablePlayerMovement();
	}));
}

engine::Routine WorldManager::TransitionBuilding(std::function<void()> callback) {
	blackScreen_->Owner().SetActive(true);
	blackScreen_->FadeIn(fadeTime);
	co_await engine::Seconds(fadeTime);
	callback();
	// Snaps after the callback, so that the camera jumps to the new place and not the old one.
	if (auto* camera = CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)) camera->Snap();
	co_await engine::Seconds(transitionTime);
	blackScreen_->FadeOut(fadeTime);
	co_await engine::Seconds(fadeTime);
	// Raised on the way in as well as on the way out.
	OnPlayerExitHouse();
}

void WorldManager::DisablePlayerMovement() {
	if (playerControllor_) playerControllor_->DisableMovement();
}
void WorldManager::EnablePlayerMovement() {
	if (playerControllor_) playerControllor_->EnableMovement();
}

void WorldManager::TeleportPlayer(const glm::vec3& position) {
	Run(Teleport(position));
}

// The position is a copy, because a reference could dangle across the wait.
engine::Routine WorldManager::Teleport(glm::vec3 position) {
	co_await engine::EndOfFrame();
	// The flag is read at the end of the frame, so the caller may still set or clear it after
	// TeleportPlayer in the same frame.
	if (ShouldTeleportPlayer && currentPlayerTransform) currentPlayerTransform->SetPosition(position);
}

}  // namespace game
