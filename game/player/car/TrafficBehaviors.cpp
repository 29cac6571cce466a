#include "game/player/car/TrafficBehaviors.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "engine/vehicle/TrafficCar.h"
#include "game/npc/mood/EntityEmoji.h"

namespace game {

REGISTER_COMPONENT(TrafficBehaviors);

void TrafficBehaviors::Created() {
	_vehicleComponent = Get<engine::TrafficCar>();
	_entityEmoji = Get<EntityEmoji>();
	horn_ = Get<engine::AudioSource>();
}

void TrafficBehaviors::Frame() {
	CheckIfStopped();
	if (!Stopped || showingEmoji) return;
	boardLevel += engine::Clock::Delta();
	if (boardLevel <= emojiThreshold) return;
	boardLevel = 0;
	ShowEmoji();
}

void TrafficBehaviors::CheckIfStopped() {
	Stopped = _vehicleComponent->CurrentAction() == engine::DrivingAction::StopWithinDistance;
}

void TrafficBehaviors::ShowEmoji() {
	Run(Sulk());
}

engine::Routine TrafficBehaviors::Sulk() {
	showingEmoji = true;
	_entityEmoji->ShowRandomEmoji();
	if (horn_ && _vehicleComponent->IsObstructed()) horn_->Play();
	co_await engine::Seconds(emojiDuration);
	_entityEmoji->HideEmoji();
	showingEmoji = false;
}

void TrafficBehaviors::Disabled() {
	showingEmoji = false;
	if (_entityEmoji) _entityEmoji->ReleaseEmoji();
}

}  // namespace game
