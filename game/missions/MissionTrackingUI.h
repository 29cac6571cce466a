#pragma once

#include "engine/scene/Component.h"

namespace game {

class Mission;
class MissionCard;

// The running missions on the display over the city, one of which the player follows.
class MissionTrackingUI : public engine::Component {
public:
	static inline engine::Ref<MissionTrackingUI> Instance;

	// Empty while none is followed.
	MissionCard* GetCurrentSelectedMissionB() const { return selected_; }
	// As if its card here had been tapped.
	void OnMissionClickedFromMap(Mission* mission);

protected:
	void Created() override { Instance = this; }

private:
	void Select(MissionCard* card);

	engine::Ref<MissionCard> selected_;
	BOOST_DESCRIBE_CLASS(MissionTrackingUI, (engine::Component), (), (), (selected_))
};

}  // namespace game
