#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Slider;
}

namespace game {

// The bar on the card that empties while the player scores. It glides after the time that is left.
class MissionScoreUI : public engine::Component {
protected:
	void Frame() override;

private:
	engine::Ref<engine::Slider> _slider;
	BOOST_DESCRIBE_CLASS(MissionScoreUI, (engine::Component), (), (), (_slider))
};

}  // namespace game
