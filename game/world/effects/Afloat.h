#pragma once

#include "engine/scene/Component.h"

namespace game {

// Rocks its object on the water, while anybody sees it.
class Afloat : public engine::Component {
protected:
	void Started() override;
	void Frame() override;

private:
	float rise = 0.07f;  // metres, up and down
	float tilt = 2.5f;   // degrees, to either side
	float period = 4;    // seconds
	glm::vec3 place_{0};
	glm::quat rotation_{1, 0, 0, 0};

	BOOST_DESCRIBE_CLASS(Afloat, (engine::Component), (), (), (rise, tilt, period))
};

}  // namespace game
