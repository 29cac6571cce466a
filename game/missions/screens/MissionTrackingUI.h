#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "game/missions/MissionFailReason.h"

namespace game {

class Mission;
class MissionCard;
class MissionDialog;
class MissionTask;
struct MissionData;

// The mission on the display over the city: its card with what there is to do, and what follows when it is over.
class MissionTrackingUI : public engine::Component {
public:
	static inline engine::Ref<MissionTrackingUI> Instance;

	void MissionSelected(Mission& mission);
	void UpdateTaskProgress(MissionTask& task);
	MissionDialog& GetMissionDialog();
	// Between missions the card can say what else there is to do; entries of "MissionStrings".
	void SetMissionCardData(const std::string& missionTitle, const std::string& taskTitle);
	void RemoveMissionCardData();

	// Empty while none is followed.
	MissionCard* GetCurrentSelectedMissionB() const { return selected_; }
	// As if its card here had been tapped.
	void OnMissionClickedFromMap(Mission* mission);

protected:
	void Created() override;

private:
	void Select(MissionCard* card);
	void RemoveSelectedMission(Mission* mission, float time);
	void RemoveAbandonedMission(Mission* mission);
	void HandleFailedMission(Mission* mission, MissionFailReason reason);
	void OfferRetry(std::shared_ptr<const MissionData> mission);
	void ResetMissionUI(Mission& mission);

	engine::Ref<MissionCard> selected_;
	engine::Ref<MissionDialog> missionDialog;
	std::map<std::string, int> retryCondition;  // failures since the last success, by the mission's id

	BOOST_DESCRIBE_CLASS(MissionTrackingUI, (engine::Component), (), (), (selected_, missionDialog))
};

}  // namespace game
