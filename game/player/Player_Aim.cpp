/*
 * Turns mouse and stick into the orders to aim and to throw. While a mouse button is held,
 * AimWithMouse writes the way to the pointer into Input as a push of the right stick. Frame
 * compares that, or the stick's own push, with the frame before and tells Player_Input only of
 * changes. Empty hands, held controls or a window without focus end the aim without a throw.
 */
#include "game/player/Player_Aim.h"

#include <array>
#include <span>

#include "engine/base/Maths.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Layers.h"
#include "engine/ui/Pointers.h"
#include "engine/window/Window.h"
#include "game/core/kinds/IDamagable.h"
#include "game/player/CameraManager.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/ThrowAim.h"
#include "game/player/controls/Player_Input.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(Player_Aim);

namespace {

constexpr const char* Stick = "<Gamepad>/rightStick";
constexpr int Source = engine::Input::OnScreen - 1;  // the mouse, as one that moves the stick
// Two limits, so a stick trembling near one doesn't throw: a push of 0.25 doesn't begin to aim,
// but keeps an aim going.
constexpr float PushedFar = 0.3f;                    // a stick that aims
constexpr float NearlyLetGo = 0.2f;                  // and one that throws
constexpr float FarthestAim = 100;                   // metres from the camera

}  // namespace

void Player_Aim::Created() {
	player_ = Get<PlayerControllor>();
	input_ = Get<Player_Input>();
	hands_ = Get<Player_Pick>();
	aim_ = Get<ThrowAim>();
}

void Player_Aim::Frame() {
	// Whoever changes to another window while aiming doesn't mean to throw.
	const engine::Window* window = engine::Window::Current();
	const bool isAway = window && !window->HasFocus();
	if (!hands_->_isHolding || player_->Frozen() || isAway) {
		const bool aimed = std::exchange(aims_, false);
		// An aim begun with the stick on the screen leaves aims_ false, so on losing the window
		// ThrowAim itself is asked.
		if (aimed || (isAway && aim_->IsAiming())) aim_->DisableAim();
		// Still called to keep track of the button: one pressed with empty hands doesn't start
		// aiming when something is picked up before it is let go.
		AimWithMouse();
		return;
	}
	// A thumb on the aiming stick of the screen is told to the hands by that stick.
	if (!aims_ && input_->PlayerInput().aim) return;
	const float pushed = glm::length(input_->PlayerInput().throwInput);
	// The mouse comes first because its call must run each time; behind the || a pushed stick
	// would skip it.
	const bool aims = AimWithMouse() || pushed > (aims_ ? NearlyLetGo : PushedFar);
	if (aims == aims_) return;
	aims_ = aims;
	// Beginning sends aim without throw, ending sends throw without aim.
	input_->SetPlayerInputAimAndThrow(aims, !aims);
}

bool Player_Aim::AimWithMouse() {
	auto& input = engine::Input::Current();
	const bool pressed = input.IsPressed("<Mouse>/rightButton") || input.IsPressed("<Mouse>/leftButton");
	// Remembered so that the stick is let go once, when the mouse stops aiming, and isn't written
	// to after that.
	const bool before = mouse_;
	if (!pressed)
		mouse_ = false;
	else if (!held_)
		mouse_ = hands_->_isHolding && !engine::Pointers::Current().IsOverInterface(input.MousePosition());
	held_ = pressed;
	if (!mouse_) {
		if (before) input.Set(engine::Control(Stick), glm::vec2(0), Source);
		return false;
	}
	const glm::vec3 way = WayToPointer();
	// The ground's x and z become the stick's x and y.
	input.Set(engine::Control(Stick), {way.x, way.z}, Source);
	return true;
}

glm::vec3 Player_Aim::WayToPointer() const {
	const CameraManager* cameras = CameraManager::Instance();
	if (!cameras || !cameras->Eye()) return Owner().Forward();
	const engine::Ray ray = cameras->Eye()->ScreenToRay(engine::Input::Current().MousePosition());
	const glm::vec3 here = Owner().Position();
	// Whoever points at a head means that person, not the ground a few steps behind them.
	std::array<engine::Hit, 8> hits;
	const int count = engine::PhysicsWorld::Current().RaycastAll(ray.origin, ray.direction, FarthestAim, hits,
																 engine::Layers::All, engine::Triggers::Ignored);
	for (const engine::Hit& hit : std::span(hits).first(static_cast<std::size_t>(count))) {
		const engine::Object& thing = hit.collider->Owner();
		// Takes the way to the person's own position, not to the point hit. A throwable that can
		// be damaged doesn't count.
		if (thing.Get<IDamagable>() && !thing.Get<Throwable>()) return WayTo(thing.Position());
	}
	// A level or rising ray doesn't come down to the ground, and the division below would be by
	// nearly zero.
	if (ray.direction.y > -0.01f) return Owner().Forward();
	// Where the ray reaches the player's height: from 10 metres above, with a direction of -0.5 in
	// y, that is 20 metres along it.
	const glm::vec3 place = ray.origin + ray.direction * ((here.y - ray.origin.y) / ray.direction.y);
	return WayTo(place);
}

glm::vec3 Player_Aim::WayTo(const glm::vec3& place) const {
	const glm::vec3 way = place - Owner().Position();
	// Height is dropped before normalising, so a target above or below doesn't shorten the push.
	return engine::Normalised({way.x, 0, way.z});
}

void Player_Aim::Disabled() {
	// No later frame would let go of the stick, and it would stay pushed.
	if (std::exchange(mouse_, false)) engine::Input::Current().Set(engine::Control(Stick), glm::vec2(0), Source);
	aims_ = false;
}

}  // namespace game
