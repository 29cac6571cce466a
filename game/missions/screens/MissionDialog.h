#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

class Mission;
class MissionTask;
struct MissionData;

// All about one mission: an offer, or the one that is running, which can be given up here.
class MissionDialog : public engine::Component {
public:
	void Initialize(Mission& mission);  // what it shows from now on when it is opened
	void ShowMissionDetails(const MissionData& missionData);
	void Open();  // on the running mission
	void Disable();
	void ResetDialog();
	void AbandonMission();

private:
	void SetMissionData(const MissionData& missionData);
	void AddTask(const MissionTask& task);

	engine::Ref<Mission> _mission;
	engine::Ref<engine::LocalizedText> _missionTitle;
	engine::Ref<engine::LocalizedText> _missionDescription;
	engine::Ref<engine::Label> _trendingPointsReward;
	engine::Ref<engine::Object> taskCheckItemParent;
	engine::Asset<engine::Template> taskCheckItem;
	engine::Ref<engine::Object> AbandonButton;

	BOOST_DESCRIBE_CLASS(MissionDialog, (engine::Component), (Open, Disable, AbandonMission), (),
						 (_missionTitle, _missionDescription, _trendingPointsReward, taskCheckItemParent, taskCheckItem,
						  AbandonButton))
};

}  // namespace game
