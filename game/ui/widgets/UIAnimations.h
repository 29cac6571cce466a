/*
 * Declares a component whose described method takes the new state of a toggle and answers only
 * when it is on.
 */
#pragma once

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {
class Picture;
}

namespace game {

// Celebrates that a setting was switched on.
class UIAnimations : public engine::Component {
public:
	void SettingsToggle(bool isOn);

private:
	engine::Ref<engine::Picture> _image;
	engine::Colour _transitionColor;
	float _tranistionDuration = 0.7f;
	glm::vec3 punch{1, 1, 1};
	int _vibrate = 10;
	float _elastisty = 1;
	float duration = 0.3f;
	// Holds the scale punch alone, so that the next toggle can end one that still runs.
	engine::Tween lastTweener;
	BOOST_DESCRIBE_CLASS(UIAnimations, (engine::Component), (SettingsToggle), (),
						 (_image, _transitionColor, _tranistionDuration, punch, _vibrate, _elastisty, duration))
};

}  // namespace game
