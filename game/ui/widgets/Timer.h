#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

// Counts seconds up, with a colon before the last two digits: 75 s are 00:75.
class Timer : public engine::Component {
public:
	float timerValue = 0;

protected:
	void Frame() override;

private:
	engine::Ref<engine::Label> _timerText;
	BOOST_DESCRIBE_CLASS(Timer, (engine::Component), (timerValue), (), (_timerText))
};

}  // namespace game
