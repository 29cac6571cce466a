/*
 * Holds what the fan's states share: its flags, its movement, its phone and its moods. Player has
 * to be set before Initialize, which makes the state machine and adds the listeners; from then on
 * Frame ticks the machine. Calls from outside, such as a blow or a house entered, mostly set a
 * flag that the machine reads at its next Tick. Slower changes run as routines or delayed calls,
 * and those that could get in each other's way are stopped first.
 */
#include "game/missions/follower/NpcFollower.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/CharacterMover.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/follower/FollowerInteractable.h"
#include "game/missions/follower/FollowerStateMachine.h"
#include "game/missions/follower/InHouseState.h"
#include "game/npc/NpcAnimatorStrings.h"
#include "game/npc/mood/EntityEmoji.h"
#include "game/player/PlayerControllor.h"
#include "game/player/PlayerFall.h"
#include "game/sound/VFXManager.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {
namespace {

REGISTER_COMPONENT(NpcFollower);

using Parameter = ConstStrings::AnimatorStrings;

}  // namespace

NpcFollower::NpcFollower() = default;
// The unique_ptr needs the whole type of FollowerStateMachine to delete it, and this file includes
// it.
NpcFollower::~NpcFollower() = default;

void NpcFollower::Created() {
	animator = Get<engine::Animator>();
	characterController = Get<engine::CharacterMover>();
	// Heard from creation on, so these can arrive before Initialize has made the state machine.
	MissionsHandler::MissionEnded.Add(this, [this] { OnMissionEnded(); });
	MissionsHandler::MissionAbandoned.Add(this, [this] { OnMissionNavigationToggledOn(); });
}

void NpcFollower::Initialize() {
	_followerStateMachine = std::make_unique<FollowerStateMachine>(*this);
	if (auto& arrows = NavigationManager::Instance) {
		arrows->OnArrowToggledOn.Add(this, &NpcFollower::OnMissionNavigationToggledOn);
		arrows->OnArrowToggledOff.Add(this, &NpcFollower::OnMissionNavigationToggledOff);
	}
	// In a narrow place there may be no room to step aside.
	if (auto* body = Player->Get<engine::CharacterMover>()) characterController->Ignore(*body);
	Player->Get<PlayerFall>()->PlayerKnocked.Add(this, &NpcFollower::HandlePlayerKnockedEmoji);
	if (auto& events = GlobalEventSystem::Instance) {
		events->Listen(GEvent::RideCar, this, &NpcFollower::Ride);
		events->Listen(GEvent::ExitCar, this, &NpcFollower::Leave);
	}
	emoji->Initialize();
	Run(PlayEmoji(Emotion::Happy));
	isInitialized = true;
}

void NpcFollower::Frame() {
	if (isInitialized && Player) _followerStateMachine->Tick();
}

// --- in the house

void NpcFollower::SetInHouseInteractable(engine::Object* prop) {
	// Set before the flag, so that the state finds its place when the next Tick enters it.
	_followerStateMachine->InHouse().interactableLocation = prop;
	isInHouse = true;
}
void NpcFollower::OnPlayerEnteredHouse() {
	_followerStateMachine->InHouse().isPlayerInHouse = true;
}
void NpcFollower::ChangeInHouseInteractable(engine::Object* prop) {
	_followerStateMachine->InHouse().ChangeInteractableLocation(prop);
}

void NpcFollower::OnPlayerLeftHouse(const glm::vec3& nearestExitSpot) {
	_followerStateMachine->InHouse().isPlayerInHouse = false;
	SetAgentOn(false);
	isInHouse = false;
	// Keeps its own copy of the spot, since it may run long after this call has returned.
	const auto leave = [this, nearestExitSpot] {
		animator->SetTrigger(NpcAnimatorStrings::EndHouseAnimation);
		Owner().SetPosition(nearestExitSpot);
	};
	// Whoever lies on the ground is moved only after getting up, when SetKnockedFalse fires the
	// event. The listener then clears the event, so that a later recovery doesn't bring the fan
	// back to this spot.
	if (!isKnocked) return leave();
	OnFollowerRecovered.Add(this, [this, leave] {
		leave();
		OnFollowerRecovered.Clear();
	});
}

// --- what happens to it

void NpcFollower::Damage(engine::Object&) {
	OnSoundEmitted(Sounds::FollowerPunchSound);
	isKnocked = true;
	animator->SetTrigger(NpcAnimatorStrings::Fall);
	animator->SetBool(NpcAnimatorStrings::Knocked, true);
	// Hit once more while it lies there, it stays down as long as after the first blow.
	CancelCalls(&NpcFollower::GetUp);
	// GetUp may already have run and left this call waiting, so both have to be cancelled.
	CancelCalls(&NpcFollower::SetKnockedFalse);
	Later(_timeToGetUp, &NpcFollower::GetUp);
}
void NpcFollower::GetUp() {
	animator->SetBool(Parameter::Dead, false);
	// isKnocked holds for these 4.5 seconds too, so the fan doesn't walk off while it is still
	// getting up. In all it is down for _timeToGetUp plus 4.5.
	Later(4.5, &NpcFollower::SetKnockedFalse);
}
void NpcFollower::SetKnockedFalse() {
	isKnocked = false;
	OnFollowerRecovered();
}

void NpcFollower::Slip() {
	isSlipping = true;
	OnSoundEmitted(Sounds::FollowerSlipSound);
}

// --- moving

bool NpcFollower::IsAtHomeWithPlayer() const {
	return isInHouse && Player->inHouse;
}

float NpcFollower::GetPlayerDistance() const {
	return glm::distance(Owner().Position(), Player->Owner().Position());
}

void NpcFollower::LookAtPlayer() {
	// Only the direction on the ground counts, or the fan would lean when the player stands
	// higher.
	const glm::vec3 way = (Player->Owner().Position() - Owner().Position()) * glm::vec3(1, 0, 1);
	// From the same spot there is no direction to turn to.
	if (glm::length(way) < 1e-3f) return;
	// The share of the turn made in this frame: a speed of 5 and a frame of 0.02 seconds give a
	// tenth. In a very long frame it stops at the whole turn.
	const float part = std::min(1.f, _rotSpeed * engine::Clock::Delta());
	Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(way), part));
}

// Turns at once, unlike LookAtPlayer, because the hands meet in the same update.
void NpcFollower::FacePlayer() {
	const glm::vec3 player = Player->Owner().Position();
	Owner().LookAt({player.x, Owner().Position().y, player.z});
}

// The camera looks north: beside the player, never before them, and not in a car or a wall.
void NpcFollower::StandBesidePlayer() {
	const glm::vec3 player = Player->Owner().Position();
	glm::vec3 place = player + engine::Right;
	// Right, left, then the two diagonals; the first free one is taken. If none is free, the place
	// one metre to the right remains.
	for (const glm::vec3& side : {engine::Right, -engine::Right, glm::vec3(1, 0, 1), glm::vec3(-1, 0, 1)}) {
		constexpr float room = 0.4f;  // metres, as low as a car is
		// The centre is 0.6 metres up and the room 0.4, so the check begins 0.2 metres above the
		// player's position and leaves out the ground.
		if (!engine::PhysicsWorld::Current().IsFree(player + side * 1.1f + engine::Up * 0.6f, room, engine::Layers::All,
													engine::Triggers::Ignored))
			continue;
		place = player + side * 1.1f;
		break;
	}
	Owner().SetPosition(place);
	Owner().SetActive(true);
}

// Goes where the fan looks, so callers turn it first.
void NpcFollower::WalkOn(float speed) {
	characterController->SimpleMove(Owner().Forward() * speed);
}

void NpcFollower::GiveWay() {
	constexpr float reach = 0.8f;  // metres
	constexpr float speed = 2.5f;  // m/s
	const glm::vec3 way = (Owner().Position() - Player->Owner().Position()) * glm::vec3(1, 0, 1);
	const glm::vec3 ahead = Player->Owner().Forward();
	constexpr float within = 0.45f;  // metres; the player has walked into it and stays there
	const float apart = glm::length(way);
	// Pushed straight away from the player. Closer than 5 centimetres that direction means little,
	// so it goes backwards as the player sees it.
	if (!Player->isMoving && apart < within)
		return void(characterController->SimpleMove((apart > 0.05f ? way / apart : -ahead) * speed));
	// A walking player needs room only from a fan that is near and in front of them.
	if (!Player->isMoving || apart > reach || glm::dot(way, ahead) <= 0) return;
	// For a player who looks along z this is (1, 0, 0). A fan 0.3 metres to that side has a
	// positive product and goes on to the same side, the shorter way out.
	const glm::vec3 aside = glm::cross(engine::Up, ahead);
	characterController->SimpleMove(aside * (glm::dot(way, aside) < 0 ? -speed : speed));
}

void NpcFollower::SetAgentOn(bool on) {
	if (agent->IsEnabled() != on) agent->SetEnabled(on);
}

bool NpcFollower::SetDestination(const glm::vec3& destination) {
	if (agent->IsEnabled()) {
		// It stands until it has turned; RotateTowardsWayPoint lets it go.
		agent->isStopped = true;
		// An earlier turn would go on towards the old place and set the agent free too soon.
		turn_.Stop();
		turn_ = Run(RotateTowardsWayPoint(destination));
	}
	return agent->SetDestination(destination);
}

engine::Routine NpcFollower::RotateTowardsWayPoint(glm::vec3 point) {
	const glm::vec3 way = (point - Owner().Position()) * glm::vec3(1, 0, 1);
	// The cosine of about 18 degrees: near enough to start walking.
	constexpr float faced = 0.95f;
	// If it already faces the point or stands on it, the loop is skipped and the agent is free at
	// once.
	while (glm::length(way) > 1e-2f && glm::dot(Owner().Forward(), glm::normalize(way)) <= faced) {
		co_await engine::PhysicsStep();
		// The agent may have been switched off during the wait, for instance on arrival or when
		// the player left the house.
		if (!agent->IsEnabled()) co_return;
		const float part = std::min(1.f, engine::World::PhysicsSeconds * _rotSpeed);
		Owner().SetRotation(glm::slerp(Owner().Rotation(), engine::LookRotation(way), part));
	}
	agent->isStopped = false;
}

void NpcFollower::SetWalkingAnimation(bool on) {
	animator->SetBool(Parameter::Walking, on);
}
void NpcFollower::SetRunningAnimation(bool on) {
	animator->SetBool(Parameter::Running, on);
}

// --- the phone

void NpcFollower::HoldPhone() {
	rec->SetActive(true);
	Phone->SetActive(true);
}
void NpcFollower::HidePhone() {
	rec->SetActive(false);
	Phone->SetActive(false);
}

float NpcFollower::Filming() const {
	// The animator's parameter is itself the record of this: 0 without filming, 1 with the phone
	// fully up, and between them during a ramp.
	return animator->GetFloat(Parameter::IsMissionActive);
}
void NpcFollower::SetFilming(float part) {
	// A ramp still running would write over the value in the next frame.
	filmingRamp_.Stop();
	animator->SetFloat(Parameter::IsMissionActive, part);
}

// The arrow is gone: the player has reached the place, and now there is something to film.
void NpcFollower::OnMissionNavigationToggledOff() {
	if (!IsActive()) return;
	if (isInHouse) {
		// Indoors the phone stays away. InHouseState takes this value up when it is left with the
		// player outside.
		_followerStateMachine->InHouse().originalPhoneAnimation = 1;
	} else if (Filming() < 1) {
		filmingRamp_.Stop();
		filmingRamp_ = Run(RampFilming(1));
		HoldPhone();
	}
}

void NpcFollower::OnMissionNavigationToggledOn() {
	// An abandoned mission can be reported before Initialize, when there is neither a state nor a
	// phone to change.
	if (!_followerStateMachine) return;
	if (isInHouse) {
		_followerStateMachine->InHouse().originalPhoneAnimation = 0;
	} else if (Filming() > 0) {
		HidePhone();
		// An inactive fan gets the value at once instead of over a ramp.
		if (!IsActive()) return SetFilming(0);
		filmingRamp_.Stop();
		filmingRamp_ = Run(RampFilming(0));
	}
}

engine::Routine NpcFollower::RampFilming(float to) {
	// Starts from the opposite end, so it suits only 0 and 1 as goals. With steps of 0.6 towards 1
	// it goes 0.6, 1: the last step is cut to the goal, and so the comparison ends the loop.
	for (float part = 1 - to; part != to;) {
		const float step = _phoneAnimationSpeed * engine::Clock::Delta();
		part = to > 0 ? std::min(to, part + step) : std::max(to, part - step);
		animator->SetFloat(Parameter::IsMissionActive, part);
		co_await engine::NextFrame();
	}
}

// --- moods

void NpcFollower::HandlePlayerKnockedEmoji() {
	if (IsActive()) Run(PlayEmoji(Emotion::Happy));
}

engine::Routine NpcFollower::PlayEmoji(Emotion emotion) {
	emoji->ShowEmoji(emotion);
	co_await engine::Seconds(4);
	emoji->HideEmoji();
}

void NpcFollower::CompleteHighFiveState() {
	Run(LoadVFX(hartVFX.Get(), highFiveCompleteDelay));
}
void NpcFollower::FailHighFiveState() {
	// Waits as long as the broken heart does, so the mission's end is dealt with at about the time
	// when it shows.
	Later(highFiveFailureDelay, &NpcFollower::SetMissionEnded);
	Run(LoadVFX(brokenHartVFX.Get(), highFiveFailureDelay));
}

engine::Routine NpcFollower::LoadVFX(const engine::Template* effect, float delay) {
	co_await engine::RealSeconds(delay);
	// Checked after the wait, when the effect is needed; without a template or a manager nothing
	// is shown.
	if (!effect || !VFXManager::Instance) co_return;
	engine::Object& shown = VFXManager::Instance->GetEffect(*effect);
	shown.SetPosition(Owner().Position() + engine::Up);
	// Attached once it is in place above the fan, so that it moves along with it.
	shown.SetParent(&Owner());
}

}  // namespace game
