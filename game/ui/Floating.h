#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace game {

// Lets its element drift, there and back or again and again from the start, while it is to be seen.
class Floating : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	glm::vec2 by{0, 20};
	float seconds = 3;  // one way
	float after = 0;    // seconds until it begins
	bool comesBack = true;
	engine::Tween drift_;
	BOOST_DESCRIBE_CLASS(Floating, (engine::Component), (), (), (by, seconds, after, comesBack))
};

}  // namespace game
