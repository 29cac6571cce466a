#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

// What a driver finds on the screen: pedals for fingers, and for others what the keys do, as long as the car stands.
class CarOnScreenControls : public engine::Component {
protected:
	void Enabled() override { Frame(); }
	void Frame() override;

private:
	engine::Ref<engine::Object> fingers;
	engine::Ref<engine::Object> hints;
	BOOST_DESCRIBE_CLASS(CarOnScreenControls, (engine::Component), (), (), (fingers, hints))
};

}  // namespace game
