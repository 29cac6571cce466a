#pragma once

#include <array>
#include <span>

#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"

namespace game {

// Notices what is within the player's reach, a few times a second.
class PlayerDetector : public engine::Component {
public:
	// Each frame, except in one in which it looked and found nothing.
	engine::Event<> DetectionUpdated;

	// The nearest first. Some may have been destroyed since.
	std::span<const engine::Ref<engine::Collider>> DetectedItems() const { return {items_.data(), _numDetectedItems}; }

protected:
	void Frame() override;

private:
	void Detect();

	float _detectCooldown = 0.2f;  // seconds
	float _detectionRange = 2;     // metres
	engine::LayerMask _detectionLayer;

	float _currentdetectCd = 0;
	std::array<engine::Ref<engine::Collider>, 20> items_;
	std::size_t _numDetectedItems = 0;
	BOOST_DESCRIBE_CLASS(PlayerDetector, (engine::Component), (), (),
						 (_detectCooldown, _detectionRange, _detectionLayer))
};

}  // namespace game
