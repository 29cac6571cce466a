/*
 * Moves the player without walking, through a house door or to a point on the map, and hides the
 * jump behind a black screen. Both house handlers hold the controls at once and give the rest to
 * TransitionBuilding as a callback, which runs in the dark and lets the controls go again.
 * Teleport has its own sequence: it looks for ground first, leaves the house if need be, then
 * moves either the car or the walker.
 */
#include "game/start/Journeys.h"

#include "engine/base/Console.h"
#include "engine/camera/VirtualCamera.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/vehicle/Car.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/player/CameraManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/car/CallCar.h"
#include "game/player/controls/Controls.h"
#include "game/sound/MusicSystem.h"
#include "game/start/LookFor.h"
#include "game/start/PlayersCar.h"
#include "game/ui/BlackScreen.h"
#include "game/ui/PlayerHUD.h"
#include "game/world/WorldBuilding.h"

namespace game {

REGISTER_COMPONENT(Journeys);

void Journeys::Created() {
	Current = this;
}

void Journeys::Started() {
	LookFor(_blackScreen);
	engine::Console::Add("Go", "Go to a place: x z", this, &Journeys::Go);
}

// --- houses

void Journeys::OnHouseEnter(int spotIndex, WorldBuilding& building) {
	MusicSystem::Instance->OverrideLayers(MusicLayers::Percussion);
	CityPlayer::Character()->inHouse = true;
	DisablePlayerMovement();
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerEnteredHouse);
	// The building is kept as a Ref and tested inside the callback, since that runs only after the
	// fade and the building may be gone by then. The controls come back either way.
	Run(TransitionBuilding([this, spotIndex, inside = engine::Ref<WorldBuilding>(&building)] {
		ShowUpgradeHome(true);
		Get<PlayersCar>()->ParkCar(true);
		if (inside) inside->OnBuildingEntered(spotIndex, CityPlayer::Character()->Owner(), CityPlayer::Fan());
		EnablePlayerMovement();
	}));
}

void Journeys::OnHouseExit(int spotIndex, WorldBuilding& building) {
	DisablePlayerMovement();
	LeaveHouse();
	Run(TransitionBuilding([this, spotIndex, left = engine::Ref<WorldBuilding>(&building)] {
		Get<PlayersCar>()->ParkCar(false);
		if (left) left->OnBuildingExit(spotIndex, CityPlayer::Character()->Owner(), CityPlayer::Fan());
		if (PatrolManager::instance) PatrolManager::instance->Arrive();
		EnablePlayerMovement();
	}));
}

// Undoes what OnHouseEnter set: the flag, the music override and the button. The door and Teleport
// share it, so that neither way out forgets a part.
void Journeys::LeaveHouse() {
	CityPlayer::Character()->inHouse = false;
	MusicSystem::Instance->ReleaseOverride();
	ShowUpgradeHome(false);
	GlobalEventSystem::Instance->CallEvent(GEvent::PlayerExitHouse);
}

void Journeys::ShowUpgradeHome(bool on) {
	if (PlayerHUD* hud = PlayerHUD::Current()) hud->b_UpgradeHome->Owner().SetActive(on);
}

// In real time: whoever pauses on the threshold must not find the pause menu under the black screen.
engine::Routine Journeys::TransitionBuilding(std::function<void()> callback) {
	_blackScreen->Owner().SetActive(true);
	_blackScreen->FadeIn(fadeTime);
	co_await engine::RealSeconds(fadeTime);
	// The screen has had fadeTime to turn black, so cars and people change places unseen. The
	// camera snaps only afterwards, when the player is at the new place. With the defaults the
	// whole takes about 0.2 + 0.2 + 0.2 = 0.6 seconds.
	callback();
	CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
	co_await engine::RealSeconds(transitionTime);
	_blackScreen->FadeOut(fadeTime);
	co_await engine::RealSeconds(fadeTime);
	OnPlayerExitHouse();
}

void Journeys::DisablePlayerMovement() {
	Controls::Current().Hold(*this);
}
void Journeys::EnablePlayerMovement() {
	Controls::Current().LetGo(*this);
}

// --- the map's journey

void Journeys::TeleportPlayer(const glm::vec3& position) {
	if (ShouldTeleportPlayer) Run(Teleport(position));
}

void Journeys::Go(float x, float z) {
	Run(Teleport({x, 0.2f, z}));
}

engine::Routine Journeys::Teleport(glm::vec3 position) {
	co_await engine::EndOfFrame();
	if (!CityPlayer::Place()) co_return;
	// The place on the map may lie in a house.
	constexpr float farthest = 60;  // metres
	// Read once, since it decides three things: which ground counts, whether a house is left, and
	// whether the car or the walker is moved. A driver needs ground of the Street area, a walker
	// may land on any.
	const bool drives = CityPlayer::IsInCar();
	const auto ground = engine::NavMesh::Current().Nearest(
		position, farthest, drives ? engine::NavMesh::AreaMask("Street") : engine::NavMesh::AllAreas);
	// The search comes before any change, so a journey without ground within 60 metres leaves the
	// player, the house and the screen as they were.
	if (!ground) co_return engine::Log::Warning("There is no ground near {} {}", position.x, position.z);
	const bool leavesHouse = CityPlayer::Character()->inHouse && !drives;
	if (leavesHouse) LeaveHouse();  // no door does it
	_blackScreen->Owner().SetActive(true);
	// The move follows without a wait, so this fade gets no time.
	_blackScreen->FadeIn(0);
	CityPlayer::Place()->SetPosition(ground->position + glm::vec3(0, 0.05f, 0));
	if (drives) {
		engine::World::Current().Find<CallCar>()->ParkNear(*CityPlayer::Car(), ground->position);
	} else {
		auto* fan = CityPlayer::Fan() ? CityPlayer::Fan()->Get<NpcFollower>() : nullptr;
		if (fan && leavesHouse) fan->OnPlayerLeftHouse(ground->position);
		if (fan) fan->StandBesidePlayer();
		CameraManager::Instance()->GetCam(CameraIDs::PlayerOut)->Snap();
	}
	if (PatrolManager::instance) PatrolManager::instance->Arrive();
	constexpr float settles = 0.4f;  // seconds until the streets are as busy there
	co_await engine::RealSeconds(settles);
	_blackScreen->FadeOut(fadeTime);
	if (leavesHouse) OnPlayerExitHouse();
}

}  // namespace game
