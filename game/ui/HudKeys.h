#pragma once

#include "engine/scene/Component.h"

namespace engine {
class FocusArea;
}

namespace game {

// Lets keys and gamepads reach the buttons that lie over the city: Tab takes the arrows there and back again.
// It ends by itself when a button has opened something.
class HudKeys : public engine::Component {
public:
	void Enter();
	void Leave();

protected:
	void Frame() override;
	void Disabled() override { Leave(); }

private:
	engine::Ref<engine::FocusArea> area_;  // switched off until it is asked for
	bool held_ = false;
	bool inside_ = false;

	BOOST_DESCRIBE_CLASS(HudKeys, (engine::Component), (Leave), (), (area_))
};

}  // namespace game
