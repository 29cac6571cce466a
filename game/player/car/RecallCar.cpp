/*
 * Moves a car to the summoning point behind an orb: the orb grows over the car, the car is hidden
 * and moved, then shown again while the orb shrinks. `recalling` turns away further calls until
 * End clears it and resets the car. `called_` is checked at the steps because the car may vanish
 * on the way.
 */
#include "game/player/car/RecallCar.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/vehicle/Car.h"
#include "game/player/CityPlayer.h"

namespace game {

REGISTER_COMPONENT(RecallCar);

void RecallCar::Started() {
	orbEffect->SetActive(false);
	orbEffect->SetLocalScale(glm::vec3(0));
}

void RecallCar::Interact(engine::Object&) {
	SummonCar();
}

engine::Object* RecallCar::FindCar() const {
	if (car) return car;
	const engine::Car* own = CityPlayer::Car();
	return own ? &own->Owner() : nullptr;
}

void RecallCar::SummonCar() {
	if (recalling) return;
	called_ = FindCar();
	if (!called_) return;
	recalling = true;

	engine::Sequence sequence(this);
	// With `changeSizeTime` at 1 the whole run takes 0.1 + 1 + 0.5 + 1 + 1 = 3.6 seconds.
	sequence.Wait(0.1f)
		.Call([this] {
			if (!called_) return End();
			orbEffect->SetPosition(called_->Position());
			orbEffect->SetActive(true);
		})
		.Append(engine::ScaleTo(*orbEffect, size, changeSizeTime))
		.Call([this] { Swallow(); })
		.Wait(0.5f)
		.Call([this] {
			if (called_) called_->SetActive(true);
		})
		.Append(engine::ScaleTo(*orbEffect, 0, changeSizeTime))
		.Wait(changeSizeTime)
		.Call([this] { End(); });
	_callCarSequence = sequence;
}

void RecallCar::Swallow() {
	if (!called_) return End();
	// Hidden before it is moved, so nobody sees it jump; the sequence shows it again half a second
	// later.
	called_->SetActive(false);
	orbEffect->SetPosition(summonPos->Position());
	called_->SetPose(summonPos->Position(), summonPos->Rotation());  // out of the traffic's way
}

void RecallCar::End() {
	// End is also reached early when the car has vanished, and the steps still to come must not
	// run then.
	_callCarSequence.Kill();
	orbEffect->SetActive(false);
	recalling = false;
	if (called_) called_->Get<engine::Car>()->Reset();
}

}  // namespace game
