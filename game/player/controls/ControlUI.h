#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Car;
}

namespace game {

// One way to drive with fingers. The player chooses one of them; the others stay hidden.
class ControlUI : public engine::Component {
public:
	void OnControlChanged(int id);

	// What the fingers want, from -1 to 1, and whether they want out.
	virtual float HorizontalAxis() const { return 0; }
	virtual float VerticalAxis() const { return 0; }
	virtual bool Exit() const { return false; }

	int ControlType = 0;
	engine::Ref<engine::Car> ControlledCar;

	BOOST_DESCRIBE_CLASS(ControlUI, (engine::Component), (ControlType), (), ())
};

}  // namespace game
