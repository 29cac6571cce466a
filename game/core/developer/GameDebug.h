#pragma once

#include "engine/scene/Component.h"

namespace game {

// For developers: three fingers on the screen, or F12, open a popup, and the console's "FPS"
// shows how fast frames come.
class GameDebug : public engine::Component {
public:
	engine::Ref<engine::Object> graphy;

	void ToggleDebugPopup();
	void ToggleFPSMonitor();

private:
	void Enabled() override;
	void Disabled() override;
	void Frame() override;
	engine::Routine CoolDown();

	bool _checkForActivation = true;
	bool keyWasDown_ = false;
	engine::Ref<engine::Object> _debugPopup;

	BOOST_DESCRIBE_CLASS(GameDebug, (engine::Component), (graphy, ToggleDebugPopup, ToggleFPSMonitor), (),
						 (_debugPopup))
};

}  // namespace game
