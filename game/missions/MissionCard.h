#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Picture;
}

namespace game {

class Mission;

// A running mission on the display over the city.
class MissionCard : public engine::Component {
public:
	engine::Ref<Mission> mission;
	engine::Ref<engine::Picture> ButtonImage;  // seen while it is the chosen one

private:
	BOOST_DESCRIBE_CLASS(MissionCard, (engine::Component), (ButtonImage), (), ())
};

}  // namespace game
