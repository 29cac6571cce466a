#pragma once

#include "engine/scene/Component.h"

namespace game {

class MiniGameSelfi;
class MissionFailedUI;
class MissionWinUI;

// What lies over the city for missions: how the last one ended, and the game for the perfect selfie.
class MissionHUD : public engine::Component {
public:
	static inline engine::Ref<MissionHUD> Instance;

	engine::Ref<MiniGameSelfi> missionInterruptSelfiUI;
	bool ShowsResult() const;

protected:
	void Created() override;

private:
	engine::Ref<engine::Object> display_;  // what goes when a shop has the screen
	engine::Ref<MissionWinUI> missionWinUI;
	engine::Ref<MissionFailedUI> missionFailedUI;

	BOOST_DESCRIBE_CLASS(MissionHUD, (engine::Component), (missionInterruptSelfiUI), (),
						 (display_, missionWinUI, missionFailedUI))
};

}  // namespace game
