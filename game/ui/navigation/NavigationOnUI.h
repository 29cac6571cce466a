#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Camera;
class RectTransform;
}  // namespace engine

namespace game {

// Keeps a marker on the screen beside somebody in the city, pointing away from them.
class NavigationOnUI : public engine::Component {
public:
	engine::Ref<engine::Object> player;
	float angle = 90;  // degrees, from the right
	engine::Ref<engine::RectTransform> indicator;
	engine::Ref<engine::Camera> cam;
	float offset = 80;  // pixels

protected:
	void Frame() override;

private:
	BOOST_DESCRIBE_CLASS(NavigationOnUI, (engine::Component), (player, angle, indicator, cam, offset), (), ())
};

}  // namespace game
