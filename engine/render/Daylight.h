#pragma once

#include <glm/glm.hpp>

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace engine {

// The sun, the sky and the air of a scene. Without one there is a clear afternoon.
class Daylight : public Component {
public:
	glm::vec2 sunAngles{48, 215};  // height above the horizon and the way it shines to, in degrees
	Colour sun{1.0f, 0.93f, 0.78f, 1};
	float sunStrength = 1.05f;
	Colour skyTop{0.28f, 0.58f, 0.93f, 1};
	Colour horizon{0.80f, 0.90f, 0.97f, 1};
	// What reaches places in the shade, from above and from below.
	Colour fromSky{0.62f, 0.71f, 0.90f, 1};
	Colour fromGround{0.55f, 0.50f, 0.52f, 1};
	float hazeBegins = 60;  // metres
	float hazeEnds = 420;
	float shadowDistance = 45;

	// From the sun to the ground.
	glm::vec3 SunDirection() const;

protected:
	void Enabled() override;
	void Disabled() override;

private:
	BOOST_DESCRIBE_CLASS(Daylight, (Component),
						 (sunAngles, sun, sunStrength, skyTop, horizon, fromSky, fromGround, hazeBegins, hazeEnds,
						  shadowDistance),
						 (), ())
};

}  // namespace engine
