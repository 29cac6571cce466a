#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Sequence.h"

namespace engine {
class RectTransform;
}

namespace game {

// Lets a light sweep over a row now and then.
class LeaderboardGlowAnimation : public engine::Component {
public:
	void Show(float delay);  // seconds behind those above it
	void Hide();

protected:
	void Disabled() override { slideSequence.Kill(); }

private:
	engine::Ref<engine::RectTransform> glowVisual;
	float animationDuration = 0.5f;  // seconds
	float delayBetweenCycles = 5;    // seconds
	engine::Tween slideSequence;

	BOOST_DESCRIBE_CLASS(LeaderboardGlowAnimation, (engine::Component), (), (),
						 (glowVisual, animationDuration, delayBetweenCycles))
};

}  // namespace game
