#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

// Shows how many frames come a second, and how long the slowest of them took.
class FrameRateMonitor : public engine::Component {
private:
	void Frame() override;

	engine::Ref<engine::Label> text;
	int frames_ = 0;
	float seconds_ = 0;
	float slowest_ = 0;

	BOOST_DESCRIBE_CLASS(FrameRateMonitor, (engine::Component), (), (), (text))
};

}  // namespace game
