/*
 * Seats a driver by parenting the driver's object to the car, passes the "Car" input on to the
 * car's controls, and sets the driver down beside it again. driver_ decides which calls count:
 * while it is empty Frame and Leave return at once, and while it is set Board does.
 */
#include "game/start/ProvingCar.h"

#include "engine/animation/Animator.h"
#include "engine/base/Maths.h"
#include "engine/physics/CharacterMover.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/start/ProvingWalker.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ProvingCar);

void ProvingCar::Board(Object& driver) {
	if (driver_) return;
	driver_ = &driver;
	if (!input_) input_.emplace(ActionMaps::Load("GameInput"));
	SetOnFoot(false);
	driver.SetParent(&Owner());
	driver.SetLocalPosition(seat_);
	driver.SetLocalRotation({1, 0, 0, 0});
	driver.Get<Animator>()->CrossFade("Drive", 0.2f);
	(*input_)["Car"].Enable();
	if (chase_) chase_->SetActive(true);
}

void ProvingCar::Leave() {
	if (!driver_) return;
	(*input_)["Car"].Disable();
	// The last argument is the brake, as in Frame. Frame stops feeding the controls once driver_
	// is empty, so the standstill has to be ordered here.
	Get<Car>()->UpdateControls(0, 0, true);
	if (chase_) chase_->SetActive(false);
	driver_->SetParent(nullptr);
	driver_->SetPose(Owner().ToWorld({-1.6f, 0.1f, 0}), LookRotation(Owner().Forward() * glm::vec3(1, 0, 1)));
	driver_->Get<Animator>()->CrossFade("Idle", 0.2f);
	SetOnFoot(true);
	// Comes last, because SetOnFoot reaches the walker through driver_.
	driver_ = nullptr;
}

void ProvingCar::SetOnFoot(bool onFoot) {
	driver_->Get<ProvingWalker>()->SetEnabled(onFoot);
	driver_->Get<CharacterMover>()->SetEnabled(onFoot);
}

void ProvingCar::Frame() {
	if (!driver_) return;
	ActionMap& controls = (*input_)["Car"];
	if (controls["Exit"].WasPressedThisFrame()) return Leave();
	const glm::vec2 way = controls["Movement"].Value();
	Get<Car>()->UpdateControls(way.x, way.y, controls["Brake"].IsPressed());
}

}  // namespace game
