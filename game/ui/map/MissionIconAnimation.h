#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "engine/tween/Curve.h"

namespace engine {
class Picture;
}

namespace game {

// Strikes a mission's icon when the player chooses the mission, and leaves it with a ring.
class MissionIconAnimation : public engine::Component {
public:
	void HighLightIcon();
	void ReturnToNormal();

private:
	engine::Picture* Image() const;
	glm::vec3 punch{1, 1, 1};
	int _vibrate = 4;
	float _elastisty = 0.5f;
	float duration = 0.6f;     // seconds
	float appearAfter = 0.1f;  // seconds
	engine::Curve curve = engine::Ease::OutQuad;
	bool playAnim = false;

	BOOST_DESCRIBE_CLASS(MissionIconAnimation, (engine::Component), (), (),
						 (punch, _vibrate, _elastisty, duration, appearAfter, curve))
};

}  // namespace game
