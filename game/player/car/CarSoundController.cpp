/*
 * Turns the car's revolutions and wheel slip into the pitch and volume of an engine source and a
 * tyre source. The ride and exit events switch `inCar`, and a frame does nothing until it is set.
 * While driving, each frame sets the engine's sound first and then either plays the tyres or stops
 * them.
 */
#include "game/player/car/CarSoundController.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "engine/vehicle/Car.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(CarSoundController);

void CarSoundController::Created() {
	CarController = Get<engine::Car>();
	Silence();
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &CarSoundController::PlayerInCar);
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, this, &CarSoundController::PlayerExitCar);
}

void CarSoundController::PlayerInCar() {
	inCar = true;
	EngineSource->Play();
}

void CarSoundController::PlayerExitCar() {
	inCar = false;
	Silence();
}

void CarSoundController::Silence() {
	EngineSource->Stop();
	SlipSource->Stop();
}

float CarSoundController::MaxRPM() const {
	return CarController->MaxRPM();
}
float CarSoundController::EngineRPM() const {
	return CarController->EngineRPM();
}

void CarSoundController::Frame() {
	if (!inCar) return;
	// Stopped time silences both sources but leaves `inCar` set, so the first frame with time
	// running again starts the engine below.
	if (engine::Clock::Scale() == 0) return Silence();
	if (!EngineSource->IsPlaying()) EngineSource->Play();  // it was hidden for a moment
	// With the default fields, half of the maximum revolutions give a part of 0.5: pitch 1.0 and
	// volume 0.45 + 0.55 * 0.5 = 0.725.
	const float part = EngineRPM() / MaxRPM();
	EngineSource->SetPitch(part + PitchOffset);
	EngineSource->SetVolume(engine::Lerp(idleVolume_, 1, part));
	const float slip = CarController->CurrentMaxSlip();
	if (slip > MinSlipSound)
		HearTyres(slip);
	else
		SlipSource->Stop();
}

void CarSoundController::HearTyres(float slip) {
	// The wheel that slips most decides the surface for the whole car. A wheel in the air has no
	// ground and counts as asphalt.
	const auto wheel = static_cast<std::size_t>(CarController->CurrentMaxSlipWheelIndex());
	const engine::Collider* ground = CarController->Wheels()[wheel].ground;
	const auto& clip = ground && brakingGround_.Has(ground->Owner().Layer()) ? groundSlip_ : asphaltSlip_;
	const bool changes = !(SlipSource->Clip() == clip);
	if (changes) SlipSource->SetClip(clip);
	// A slide that goes on over the same surface is left playing, not started afresh each frame.
	if (changes || !SlipSource->IsPlaying()) SlipSource->Play();
	// With a maximum of 1, a slip of 0.5 gives volume 0.25 and a pitch held at 0.75, while 0.9
	// gives 0.45 and 0.9.
	const float part = slip / MaxSlipForSound;
	SlipSource->SetVolume(part * 0.5f);
	SlipSource->SetPitch(std::clamp(part, 0.75f, 1.f));
}

}  // namespace game
