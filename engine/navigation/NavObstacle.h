#pragma once

#include "engine/scene/Component.h"

namespace engine {

// What agents steer round while it moves about by other means: the player, a car that rolls by.
class NavObstacle : public Component {
public:
	float radius = 0.4f;  // metres

protected:
	void Enabled() override;
	void Disabled() override;

private:
	friend class NavCrowd;
	int place_ = -1;
	glm::vec3 last_{0};

	BOOST_DESCRIBE_CLASS(NavObstacle, (Component), (radius), (), ())
};

}  // namespace engine
