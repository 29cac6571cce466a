#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
}

namespace game {

// Names the mission that was lost, above everything else over the city, until the player has said whether they try
// again.
class MissionFailedUI : public engine::Component {
public:
	void ShowMissionLoseUI(const std::string& missionName);
	void OnDialogClosed();

private:
	engine::Ref<engine::LocalizedText> descriptionStringEvent;  // the mission's name

	BOOST_DESCRIBE_CLASS(MissionFailedUI, (engine::Component), (), (), (descriptionStringEvent))
};

}  // namespace game
