/*
 * Shows the direction of a throw with an aim object that trails behind the input and leans towards
 * a ThrowTarget near the aim. Aim detaches and shows that object, RotateAndMoveAim turns it and
 * keeps it at the player, and DisableAim hides it and hangs it back. Rotation returns the smoothed
 * direction, not the raw input.
 */
#include "game/player/ThrowAim.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/developer/OV_Debug.h"
#include "game/player/PlayerDetector.h"
#include "game/player/controls/Player_Input.h"
#include "game/player/things/ThrowTarget.h"

namespace game {

REGISTER_COMPONENT(ThrowAim);

using Moves = ConstStrings::PlayerAnimatorStrings;

void ThrowAim::Created() {
	_playerDetector = Get<PlayerDetector>();
	_playerInput = Get<Player_Input>();
}

void ThrowAim::Aim() {
	isAiming = true;
	Owner().GetInChildren<engine::Animator>(true)->SetBool(Moves::Aiming, true);
	// Without a parent it doesn't turn with the player, so RotateAndMoveAim has to bring its
	// position along.
	aimObject->SetParent(nullptr);
	aimObject->SetActive(true);
}

void ThrowAim::DisableAim() {
	if (_playerInput) _playerInput->SetPlayerInputAimAndThrow(false, false);
	isAiming = false;
	if (auto* animator = Owner().GetInChildren<engine::Animator>(true)) animator->SetBool(Moves::Aiming, false);
	if (!aimObject) return;
	aimObject->SetActive(false);
	aimObject->SetParent(&Owner());
	// The next aim begins where the player faces.
	aimObject->SetLocalPosition(glm::vec3(0));
	aimObject->SetLocalRotation({1, 0, 0, 0});
}

void ThrowAim::RotateAndMoveAim(const glm::vec3& aimDir) {
	if (glm::dot(aimDir, aimDir) > _throwInputDeadzone) {
		// At speed 12, a frame of 0.02 s covers 0.24 of the turn that is left; the cap stops long
		// frames from overshooting.
		const float part = std::min(engine::Clock::Delta() * _rotSpeed, 1.f);
		aimObject->SetRotation(glm::slerp(aimObject->Rotation(), engine::LookRotation(AimAssist(aimDir)), part));
	}
	aimObject->SetPosition(Owner().Position());
}

glm::quat ThrowAim::Rotation() const {
	return aimObject->Rotation();
}

glm::vec3 ThrowAim::AimAssist(const glm::vec3& aimDir) const {
	// The first match in the detector's order wins, even when a later one lies closer to the aim.
	for (const auto& collider : _playerDetector->DetectedItems()) {
		if (!collider || !collider->Owner().Get<ThrowTarget>()) continue;
		glm::vec3 way = collider->Owner().Position() - Owner().Position();
		way.y = 0;
		const float angle = engine::Angle(aimDir, way);
		OV_Debug::Log([&] { return fmt::format("Angle: {}", angle); });
		if (angle < helperAngle) return way;
	}
	return aimDir;
}

// --- help for authors

std::optional<float> ThrowAim::Angle_ToReachXY_InGravity_AtMagnitude(float x, float y, float g, float mag,
																	 bool preferSmall) {
	const float square = mag * mag;
	// For x 5, y 0, g 10 and mag 10 the root is 7500, which gives 15 degrees with preferSmall and
	// 75 without.
	const float root = square * square - (g * x * x + 2 * y * square) * g;
	if (root < 0) {
		engine::Log::Error("No available angle at mag {}", mag);
		return std::nullopt;
	}
	return glm::degrees(std::atan((square + (preferSmall ? -1.f : 1.f) * std::sqrt(root)) / (g * x)));
}

}  // namespace game
