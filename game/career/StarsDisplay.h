#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {
class Picture;
}

namespace game {

// A video's points as stars: five points fill one.
class StarsDisplay : public engine::Component {
public:
	void UpdateStars(int points);

private:
	void Show(float points);

	std::vector<engine::Ref<engine::Picture>> _starElements;
	engine::Tween filling_;
	float shown_ = 0;

	BOOST_DESCRIBE_CLASS(StarsDisplay, (engine::Component), (), (), (_starElements))
};

}  // namespace game
