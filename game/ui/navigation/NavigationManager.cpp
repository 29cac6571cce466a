/*
 * Turns up to three goals into two arrows that travel with the player. Guide stores a goal's
 * target as a Way in ways_, and from then on Frame first moves the arrows and then checks and
 * turns them. Chosen has an arrow of its own, while Mission and Zone share the other, so whatever
 * hides that one has to look at both. Events for entering and leaving a car change how far from
 * the player the arrows float. Init has to come before the first Guide, and nothing moves until
 * SetPlayer has named somebody.
 */
#include "game/ui/navigation/NavigationManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/base/Maths.h"
#include "engine/content/Template.h"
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
	// The first one stays in Instance; a later one destroys its own object and leaves Instance
	// alone.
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

// Hides both arrows whatever the goals say, so a goal begun earlier stays without a visible arrow
// until Guide is called for it again.
void NavigationManager::Init() {
	_targetArrow = &targetArrow->Spawn();
	_missionArrow = &missionArrow->Spawn();
	Show(_targetArrow, false);
	Show(_missionArrow, false);
}

void NavigationManager::SetPlayer(engine::Object* transform) {
	_player = transform;
	// Puts the arrows in place at once instead of at the next Frame.
	FollowPlayerPosition();
}

void NavigationManager::Frame() {
	if (!_player) return;
	FollowPlayerPosition();
	Navigate();
}

// --- where to

void NavigationManager::Guide(Goal goal, const glm::vec3& place) {
	Begin(goal, {.leads = true, .hasThing = false, .thing = {}, .place = place});
}

// Only the reference is kept. PlaceOf asks the thing for its position each time, so the arrow
// follows it when it moves.
void NavigationManager::Guide(Goal goal, engine::Object& thing) {
	Begin(goal, {.leads = true, .hasThing = true, .thing = &thing, .place = {}});
}

// Begins or replaces a goal. A mission ends the zone's lead, because Point would otherwise prefer
// the zone on the arrow they share. The event depends on activeMissionTask, so the task has to be
// set before the goal begins.
void NavigationManager::Begin(Goal goal, Way way) {
	Of(goal) = std::move(way);
	Show(ArrowOf(goal), true);
	if (goal == Goal::Chosen) leadsHome_ = false;
	if (goal != Goal::Mission) return;
	Of(Goal::Zone).leads = false;
	activeMissionTask ? OnArrowToggledOn() : OnArrowToggledOff();
}

void NavigationManager::EndGuide(Goal goal) {
	// Read before anything is hidden, or the mission's end would never be announced.
	const bool wasSeen = IsShown(ArrowOf(goal));
	// Only the flag goes. Thing and place stay, which lets TrackCustom and TrackMission lead there
	// again.
	Of(goal).leads = false;
	if (goal == Goal::Chosen) return Show(_targetArrow, false);
	if (!Guides(Goal::Mission) && !Guides(Goal::Zone)) Show(_missionArrow, false);
	if (goal == Goal::Mission && wasSeen) OnArrowToggledOff();
}

void NavigationManager::SetActiveNavigationMission(MissionTask* task) {
	activeMissionTask = task;
}

void NavigationManager::NavigateToHouse() {
	Guide(Goal::Chosen, wayIn_ ? wayIn_->Position() : housePos);
	// Has to follow Guide, since Begin clears it for each chosen goal.
	leadsHome_ = true;
}

glm::vec3 NavigationManager::PlaceOf(Goal goal) const {
	const Way& way = Of(goal);
	return way.thing ? way.thing->Position() : way.place;
}

// --- on the way

void NavigationManager::Navigate() {
	// A goal whose thing has gone ends here, before PlaceOf could fall back to the unused place.
	// The distance from the start of the array is the goal's number, so ways_ must keep the order
	// of Goal.
	for (Way& way : ways_) {
		if (way.leads && way.hasThing && !way.thing) EndGuide(static_cast<Goal>(&way - ways_.data()));
	}
	if (Guides(Goal::Chosen) && IsThere()) {
		// Ended before the event, so that a listener may choose a new place at once without losing
		// it again.
		EndGuide(Goal::Chosen);
		OnTargetReached();
	}
	Point(Goal::Chosen);
	Point(Guides(Goal::Zone) ? Goal::Zone : Goal::Mission);
}

// The way home ends behind the door, which may be outside the picture from nearby.
bool NavigationManager::IsThere() const {
	if (leadsHome_ && wayIn_ && wayOut_) return IsIndoors(_player->Position());
	// Height is left out: a target on a roof counts as reached from the street below it.
	const glm::vec3 place = OnGround(PlaceOf(Goal::Chosen));
	return glm::distance(place, OnGround(_player->Position())) < _naviagationMinDistance;
}

bool NavigationManager::IsIndoors(const glm::vec3& place) const {
	constexpr float Rooms = 100;  // metres around the door
	return wayOut_ && glm::distance(wayOut_->Position(), place) < Rooms;
}

glm::vec3 NavigationManager::InCity(const glm::vec3& place) const {
	return wayIn_ && IsIndoors(place) ? wayIn_->Position() : place;
}

// Gives the door on the player's side if the target is on the other one. A player in the city with
// a target in the rooms is led to wayIn_; both on the same side, or no such door, gives the target
// itself.
glm::vec3 NavigationManager::ByTheDoor(const glm::vec3& target) const {
	const bool isIndoors = IsIndoors(_player->Position());
	const engine::Object* door = isIndoors ? wayOut_ : wayIn_;
	return door && IsIndoors(target) != isIndoors ? door->Position() : target;
}

void NavigationManager::Point(Goal goal) {
	engine::Object* arrow = ArrowOf(goal);
	if (!arrow || !Guides(goal)) return;
	const glm::vec3 way = engine::Normalised(OnGround(ByTheDoor(PlaceOf(goal))) - OnGround(_player->Position()));
	// At a speed of 5 and a frame of 0.02 seconds the arrow turns a tenth of what is left. The cap
	// keeps a frame longer than 0.2 seconds from turning it too far.
	const float part = std::min(_arrowRotSpeed * engine::Clock::Delta(), 1.0f);
	arrow->SetRotation(glm::slerp(arrow->Rotation(), engine::LookRotation(way), part));
}

// --- where the arrows are

void NavigationManager::FollowPlayerPosition() {
	if (!_player) return;
	for (const Goal goal : {Goal::Mission, Goal::Chosen}) {
		const bool isSeen = inCar && IsShown(ArrowOf(goal)) && Guides(goal);
		const float part = glm::clamp(engine::Clock::Delta(), 0.0f, 1.0f);
		// Both arrows share this offset. If both are seen, it is drawn towards the mission's spot
		// first and then towards the chosen one's, within the same frame.
		if (isSeen) _arrowPosOffset = glm::mix(_arrowPosOffset, BesideCar(goal), part);
	}
	const glm::vec3 place = _player->Position() + _arrowPosOffset;
	if (_targetArrow) _targetArrow->SetPosition(place);
	if (!_missionArrow) return;
	// The mission's arrow glides after the player, though a frame of 0.02 seconds or more takes it
	// the whole way; the other arrow is set there directly.
	const float part = glm::clamp(engine::Clock::Delta() * 50, 0.0f, 1.0f);
	_missionArrow->SetPosition(glm::mix(_missionArrow->Position(), place, part));
}

// Over the roof, and nearer to it where the arrow points across the street.
glm::vec3 NavigationManager::BesideCar(Goal goal) const {
	const glm::vec3 above(0, sideOffset.y, 0);
	const float angle = engine::Angle(ArrowOf(goal)->Forward(), _player->Forward());
	// With carAngle at 120, only angles from 60 to 120 degrees count as sideways.
	if (angle < carAngle / 2 || angle > carAngle) return above;
	const glm::vec3 way = engine::Normalised(PlaceOf(goal) - _player->Position());
	// The shift runs along the world's axes, not the car's. For a way of (0.6, 0, 0.8) and a
	// sideOffset of (2, 0.2, 1) the result is (-2, 0.2, -0.8).
	return above - glm::vec3(std::copysign(sideOffset.x, way.x), 0, way.z * sideOffset.z);
}

void NavigationManager::OnRideCar() {
	PlaceArrowsAhead(_distanceFromCar);
	inCar = true;
	// Starts over the roof, from where FollowPlayerPosition blends on.
	_arrowPosOffset = {0, sideOffset.y, 0};
}

void NavigationManager::OnExitCar() {
	PlaceArrowsAhead(_distanceFromPlayer);
	inCar = false;
	_arrowPosOffset = glm::vec3(0);
}

void NavigationManager::PlaceArrowsAhead(float distance) {
	for (engine::Object* arrow : {_targetArrow.Get(), _missionArrow.Get()}) {
		// Only the first child moves, along the arrow's own forward axis, so it circles the player
		// as the arrow turns.
		if (arrow && arrow->ChildCount() > 0) arrow->Child(0)->SetLocalPosition({0, 0, distance});
	}
}

// --- for developers

void NavigationManager::TrackHouse(bool on) {
	on ? NavigateToHouse() : EndGuide(Goal::Chosen);
}

// To where it led last.
void NavigationManager::TrackCustom(bool on) {
	// The place is read before Begin overwrites the goal. A thing that was followed becomes a
	// fixed place, where it is now.
	on ? Guide(Goal::Chosen, PlaceOf(Goal::Chosen)) : EndGuide(Goal::Chosen);
}

void NavigationManager::TrackMission(bool on) {
	on ? Guide(Goal::Mission, PlaceOf(Goal::Mission)) : EndGuide(Goal::Mission);
}

void NavigationManager::SetupDebugCommands() {
	using engine::Console;
	Console::Add("TrackHouse", "Toggle house track", this, &NavigationManager::TrackHouse);
	Console::Add("TrackMission", "Toggle mission track", this, &NavigationManager::TrackMission);
	Console::Add("TrackCustom", "Toggle custom track", this, &NavigationManager::TrackCustom);
	Console::Add("TC", "Activate custom track", this, &NavigationManager::TrackAgain);
}

void NavigationManager::ClearDebugCommands() {
	// These names have to match those in SetupDebugCommands.
	for (const char* name : {"TrackHouse", "TrackMission", "TrackCustom", "TC"}) engine::Console::Remove(name);
}

}  // namespace game
