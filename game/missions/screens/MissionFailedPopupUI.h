#pragma once

#include <memory>

#include "engine/scene/Component.h"

namespace engine {
class Button;
}

namespace game {

class Mission;
struct MissionData;

// Lets developers try the last lost mission again for nothing, or go on without it. Players are asked by
// MissionTrackingUI, and pay from the second time on.
class MissionFailedPopupUI : public engine::Component {
public:
	void SetFailedMission(const Mission& failed);  // before it is taken away

protected:
	void Created() override;

private:
	void Open();
	void ClosePopup();
	void Retry();

	std::shared_ptr<const MissionData> mission;
	engine::Ref<engine::Object> popup;
	engine::Ref<engine::Button> continueButton;
	engine::Ref<engine::Button> retryButton;

	BOOST_DESCRIBE_CLASS(MissionFailedPopupUI, (engine::Component), (), (),
						 (ClosePopup, popup, continueButton, retryButton))
};

}  // namespace game
