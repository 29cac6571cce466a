/*
 * Lets a traffic car show its temper. Each frame reads the action and the obstacle of the
 * TrafficCar, sounds brakes and horn at the player, and shows an emoji after enough standing. Two
 * times are kept apart: `boardLevel` grows while the car is stopped for whatever reason, `heldUp_`
 * only while the player or their car is the obstacle.
 */
#include "game/player/car/TrafficBehaviors.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "engine/vehicle/Car.h"
#include "engine/vehicle/TrafficCar.h"
#include "game/npc/mood/EntityEmoji.h"
#include "game/player/CityPlayer.h"

namespace game {

REGISTER_COMPONENT(TrafficBehaviors);

void TrafficBehaviors::Created() {
	_vehicleComponent = Get<engine::TrafficCar>();
	_entityEmoji = Get<EntityEmoji>();
	horn_ = Get<engine::AudioSource>();
}

void TrafficBehaviors::Frame() {
	CheckIfStopped();
	HeedPlayer();
	if (!Stopped || showingEmoji) return;
	// Frame does not clear this when the car drives on, so several short stops add up to one
	// emoji.
	boardLevel += engine::Clock::Delta();
	if (boardLevel <= emojiThreshold) return;
	boardLevel = 0;
	ShowEmoji();
}

void TrafficBehaviors::CheckIfStopped() {
	Stopped = _vehicleComponent->CurrentAction() == engine::DrivingAction::StopWithinDistance;
}

// Brakes are heard when the player makes it stop, and the horn when they stay; once for each time.
void TrafficBehaviors::HeedPlayer() {
	constexpr float patience = 0.8f;  // seconds
	const engine::Object* obstacle = _vehicleComponent->Obstacle();
	const engine::Object* player = obstacle ? CityPlayer::Place() : nullptr;
	const engine::Car* car = obstacle ? CityPlayer::Car() : nullptr;
	const bool isPlayers = (player && obstacle->IsWithin(*player)) || (car && obstacle->IsWithin(car->Owner()));
	// Stores the new time and keeps the old one, so that the lines below can tell the frame in
	// which a limit is crossed. From 0.75 to 0.85 seconds the horn sounds, from 0.85 to 0.95 it
	// does not. Once the way is clear the time falls to zero and both sounds can come again.
	const float before = std::exchange(heldUp_, isPlayers ? heldUp_ + engine::Clock::Delta() : 0);
	if (!horn_) return;
	constexpr float rolls = 1;  // m/s
	// A car that hardly rolls has nothing to brake, so it stays quiet.
	if (before == 0 && isPlayers && brakes_ && _vehicleComponent->CurrentSpeed() > rolls) horn_->PlayOneShot(*brakes_);
	if (before < patience && heldUp_ >= patience) horn_->Play();
}

void TrafficBehaviors::ShowEmoji() {
	Run(Sulk());
}

engine::Routine TrafficBehaviors::Sulk() {
	showingEmoji = true;
	_entityEmoji->ShowRandomEmoji();
	co_await engine::Seconds(emojiDuration);
	_entityEmoji->HideEmoji();
	showingEmoji = false;
}

void TrafficBehaviors::Disabled() {
	// Sulk may be cut off before its end, and a flag left set would keep Frame from showing
	// another emoji.
	showingEmoji = false;
	if (_entityEmoji) _entityEmoji->ReleaseEmoji();
}

}  // namespace game
