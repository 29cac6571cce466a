#pragma once

#include <vector>

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
class Template;
}

namespace game {

class Mission;
class MissionCardInMap;

// The running missions beside the map. Whichever is tapped there, or on the map, is followed from then on.
class MissionsOnMap : public engine::Component {
public:
	const std::vector<engine::Ref<MissionCardInMap>>& Cards() const { return missionCards; }

protected:
	void Created() override;
	void Enabled() override;
	void Frame() override { ShowRunning(); }

private:
	void ShowRunning();
	void CreateMissionButton(Mission& mission);
	void OnMissionIconClicked(int missionID);
	void OnMissionClicked(Mission& mission);
	void ChangeMissionIconHighlight(int id);
	static Mission* Followed();

	std::vector<engine::Ref<MissionCardInMap>> missionCards;
	engine::Asset<engine::Template> missionCard;
	engine::Ref<engine::Object> missionContainer;

	BOOST_DESCRIBE_CLASS(MissionsOnMap, (engine::Component), (), (), (missionCard, missionContainer))
};

}  // namespace game
