#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

// The small clock under the energy counter, while energy comes back.
class EnergyTimerUI : public engine::Component {
public:
	void InitTimer(bool isFull);
	void ShowTimer();
	void HideTimer();
	void SetText(const std::string& time);
	bool IsShown() const { return canShowTimer; }

private:
	engine::Ref<engine::Label> _missionTimer;
	engine::Ref<engine::Object> _background;
	bool canShowTimer = false;

	BOOST_DESCRIBE_CLASS(EnergyTimerUI, (engine::Component), (), (), (_missionTimer, _background))
};

}  // namespace game
