/*
 * Looks around the player at intervals, keeps the colliders found in a fixed array sorted by
 * distance, and tells listeners through DetectionUpdated.
 */
#include "game/player/PlayerDetector.h"

#include "engine/base/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(PlayerDetector);

void PlayerDetector::Frame() {
	_currentdetectCd -= engine::Clock::Delta();
	if (_currentdetectCd <= 0) {
		_currentdetectCd = _detectCooldown;
		Detect();
		// The frames between two looks still tell listeners, so they learn of an empty list one
		// frame later.
		if (_numDetectedItems == 0) return;
	}
	DetectionUpdated();
}

void PlayerDetector::Detect() {
	const glm::vec3 here = Owner().Position();
	_numDetectedItems = static_cast<std::size_t>(
		engine::PhysicsWorld::Current().OverlapSphere(here, _detectionRange, items_, _detectionLayer.bits));
	const auto distance = [&](const auto& item) { return glm::distance(item->Owner().Position(), here); };
	// Sorts only the part just filled; behind it lie leftovers of earlier looks.
	std::stable_sort(items_.begin(), items_.begin() + static_cast<std::ptrdiff_t>(_numDetectedItems),
					 [&](const auto& a, const auto& b) { return distance(a) < distance(b); });
}

}  // namespace game
