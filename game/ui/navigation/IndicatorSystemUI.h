#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace engine {
class Camera;
class Picture;
class RectTransform;
}  // namespace engine

namespace game {

class IndicatorUI;

// A pointer at the edge of the screen towards something that isn't in sight, such as the car that was called. It goes
// when the player is there, or after a while.
class IndicatorSystemUI : public engine::Component {
public:
	static inline engine::Ref<IndicatorSystemUI> instance;

	void SetIndicator(IndicatorUI* indicatorUI);
	void SetActive(bool flag);
	// The character, whose distance counts.
	void SetPlayer(engine::Object* player);

protected:
	void Created() override;
	void Frame() override;

private:
	engine::Object* Player() const;
	void MeasureScreen();

	engine::Ref<engine::RectTransform> indicator;
	engine::Ref<engine::Picture> icon;
	float minDistance = 8;  // metres
	float duration = 10;    // seconds
	bool active = false;
	engine::Ref<engine::Object> target;
	engine::Ref<engine::Object> player_;
	engine::Ref<engine::Camera> camera_;  // sees the target
	glm::vec3 positionScreen{0};
	float xMin = 0, xMax = 0, yMin = 0, yMax = 0;
	float edgeRadius = 25;       // pixels
	glm::vec2 hud{0.1f, 0.12f};  // parts of the screen that buttons take at the right and counters at the top
	float rotationY = 0;
	float currentTime = 0;

	BOOST_DESCRIBE_CLASS(IndicatorSystemUI, (engine::Component), (), (),
						 (indicator, icon, minDistance, duration, edgeRadius, hud))
};

}  // namespace game
