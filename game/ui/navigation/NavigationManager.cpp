#include "game/ui/navigation/NavigationManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/content/Template.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/MissionTask.h"

namespace game {

REGISTER_COMPONENT(NavigationManager);

namespace {

glm::vec3 OnGround(const glm::vec3& point) {
	return {point.x, 0, point.z};
}

void Show(engine::Object* arrow, bool on) {
	if (arrow) arrow->SetActive(on);
}

bool IsShown(const engine::Object* arrow) {
	return arrow && arrow->IsActive();
}

}  // namespace

// --- its life

void NavigationManager::Created() {
	if (Instance)
		Owner().Destroy();
	else
		Instance = this;
}

void NavigationManager::Enabled() {
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &NavigationManager::OnRideCar);
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, this, &NavigationManager::OnExitCar);
}

void NavigationManager::Disabled() {
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->RemoveListener(GEvent::RideCar, this, &NavigationManager::OnRideCar);
	GlobalEventSystem::Instance->RemoveListener(GEvent::ExitCar, this, &NavigationManager::OnExitCar);
}

void NavigationManager::Init() {
	_targetArrow = &targetArrow->Spawn();
	_missionArrow = &missionArrow->Spawn();
	Show(_targetArrow, false);
	Show(_missionArrow, false);
}

void NavigationManager::SetPlayer(engine::Object* transform) {
	_player = transform;
	FollowPlayerPosition();
	isInitiated = true;
}

void NavigationManager::Frame() {
	if (!isInitiated || !_player) return;
	FollowPlayerPosition();
	Navigate();
}

// --- where to

void NavigationManager::ToggleCustomTrack(bool state) {
	_followTarget = state;
	leadsHome_ = false;
	Show(_targetArrow, state);
}

void NavigationManager::SetMisionTarget(engine::Object* transform) {
	_missionPosition = transform;
	_missionZonePosition = nullptr;
}

void NavigationManager::SetMisionZoneTarget(engine::Object* transform) {
	_missionZonePosition = transform;
}

void NavigationManager::SetActiveNavigationMission(MissionTask* task) {
	activeMissionTask = task;
}

void NavigationManager::ToggleMissionTrack(bool state) {
	if (!IsShown(_missionArrow) && !state) return;
	_followMission = state;
	Show(_missionArrow, state);
	state&& activeMissionTask ? OnArrowToggledOn() : OnArrowToggledOff();
}

void NavigationManager::ToggleMissionZoneTrack(bool state) {
	_followMission = state;
	Show(_missionArrow, state);
}

void NavigationManager::NavigateToHouse() {
	_targetPosition = wayIn_ ? wayIn_->Position() : housePos;
	ToggleCustomTrack(true);
	leadsHome_ = true;
}

bool NavigationManager::HasReached(const glm::vec3& target) const {
	return glm::distance(OnGround(target), OnGround(_player->Position())) < _naviagationMinDistance;
}

// The way home ends behind the door, which may be outside the picture from nearby.
bool NavigationManager::IsAtTarget() const {
	return leadsHome_ && wayIn_ && wayOut_ ? IsIndoors(_player->Position()) : HasReached(_targetPosition);
}

void NavigationManager::Navigate() {
	if (_followTarget) {
		if (IsAtTarget()) {
			ToggleCustomTrack(false);
			OnTargetReached();
		} else if (_targetArrow) {
			RotateTowards(*_targetArrow, _targetPosition);
		}
	}
	if (_followHouse && HasReached(_housePosition)) _followHouse = false;
	if (!_followMission) return;
	const engine::Object* place = _missionZonePosition ? _missionZonePosition.Get() : _missionPosition.Get();
	if (!place)
		_followMission = false;
	else if (_missionArrow)
		RotateTowards(*_missionArrow, place->Position());
}

bool NavigationManager::IsIndoors(const glm::vec3& place) const {
	constexpr float Rooms = 100;  // metres around the door
	return wayOut_ && glm::distance(wayOut_->Position(), place) < Rooms;
}

glm::vec3 NavigationManager::WayTo(const glm::vec3& target) const {
	const bool isIndoors = IsIndoors(_player->Position());
	const engine::Object* door = isIndoors ? wayOut_ : wayIn_;
	return door && IsIndoors(target) != isIndoors ? door->Position() : target;
}

void NavigationManager::RotateTowards(engine::Object& arrow, const glm::vec3& target) {
	const glm::vec3 way = engine::Normalised(OnGround(WayTo(target)) - OnGround(_player->Position()));
	const float part = std::min(_arrowRotSpeed * engine::Clock::Delta(), 1.0f);
	arrow.SetRotation(glm::slerp(arrow.Rotation(), engine::LookRotation(way), part));
}

// --- where the arrows are

void NavigationManager::FollowPlayerPosition() {
	if (!_player) return;
	if (inCar) {
		HandleCarMissionNavigation();
		HandleCarTargetNavigation();
	}
	const glm::vec3 place = _player->Position() + _arrowPosOffset;
	if (_targetArrow) _targetArrow->SetPosition(place);
	if (!_missionArrow) return;
	const float part = glm::clamp(engine::Clock::Delta() * 50, 0.0f, 1.0f);
	_missionArrow->SetPosition(glm::mix(_missionArrow->Position(), place, part));
}

void NavigationManager::MoveCarArrow(const glm::vec3& offset) {
	_arrowPosOffset = glm::mix(_arrowPosOffset, offset, glm::clamp(engine::Clock::Delta(), 0.0f, 1.0f));
}

void NavigationManager::HandleCarMissionNavigation() {
	if (!IsShown(_missionArrow) || !_missionPosition) return;
	const float angle = engine::Angle(_missionArrow->Forward(), _player->Forward());
	if (angle <= 60 || angle >= 120) return MoveCarArrow(originalOffset);
	const glm::vec3 way = engine::Normalised(_missionPosition->Position() - _player->Position());
	constexpr float Clearly = 0.8f;
	if (way.z < -Clearly)
		MoveCarArrow(topOffset);
	else if (way.z > Clearly)
		MoveCarArrow(bottomOffset);
	if (way.x < -Clearly)
		MoveCarArrow(rightOffset);
	else if (way.x > Clearly)
		MoveCarArrow(leftOffset);
}

void NavigationManager::HandleCarTargetNavigation() {
	if (!IsShown(_targetArrow)) return;
	const glm::vec3 ahead = _player->Forward();
	const float angle = engine::SignedAngle(_targetArrow->Forward() - ahead, ahead, engine::Up);
	engine::Log::Debug("The angle is: {}", angle);
	const float arrow = _targetArrow->Position().x;
	if (angle < -carAngle)
		MoveCarArrow(_targetPosition.x > arrow ? sideOffset : sideOffsetPositive);
	else if (angle <= carAngle)
		MoveCarArrow(originalOffset);
	else
		MoveCarArrow(_targetPosition.x >= arrow ? sideOffset : sideOffsetPositive);
}

void NavigationManager::OnRideCar() {
	PlaceArrowsAhead(_distanceFromCar);
	inCar = true;
}

void NavigationManager::OnExitCar() {
	PlaceArrowsAhead(_distanceFromPlayer);
	inCar = false;
	_arrowPosOffset = glm::vec3(0);
}

void NavigationManager::PlaceArrowsAhead(float distance) {
	for (engine::Object* arrow : {_targetArrow.Get(), _missionArrow.Get()}) {
		if (arrow && arrow->ChildCount() > 0) arrow->Child(0)->SetLocalPosition({0, 0, distance});
	}
}

// --- for others

void NavigationManager::ColorArrow(engine::Object& arrow, const engine::Colour& colour) {
	for (auto* mesh : arrow.GetAllInChildren<engine::MeshRenderer>(true)) mesh->values.Set("_BaseColor", colour);
}

void NavigationManager::SetupDebugCommands() {
	using engine::Console;
	Console::Add("TrackHouse", "Toggle house track", this, &NavigationManager::ToggleHouseTrack);
	Console::Add("TrackMission", "Toggle mission track", this, &NavigationManager::ToggleMissionTrack);
	Console::Add("TrackCustom", "Toggle custom track", this, &NavigationManager::ToggleCustomTrack);
	Console::Add("TC", "Activate custom track", this, &NavigationManager::ActivateCustomTrack);
}

void NavigationManager::ClearDebugCommands() {
	for (const char* name : {"TrackHouse", "TrackMission", "TrackCustom", "TC"}) engine::Console::Remove(name);
}

}  // namespace game
