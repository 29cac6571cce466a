#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// A thing in the city that the pointer at the edge of the screen can show the way to.
class IndicatorUI : public engine::Component {
public:
	engine::Asset<engine::Sprite> icon;

private:
	BOOST_DESCRIBE_CLASS(IndicatorUI, (engine::Component), (icon), (), ())
};

}  // namespace game
