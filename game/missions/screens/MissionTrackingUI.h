#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "game/missions/MissionFailReason.h"

namespace engine {
class CanvasGroup;
class Object;
}  // namespace engine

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
	// Words over what was found, which then fly to the card; brings how many seconds that takes.
	float ShowTargetFound(const engine::Object& target);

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
	void OfferRetry(std::shared_ptr<const MissionData> mission, MissionFailReason reason);
	void ResetMissionUI(Mission& mission);

	engine::Ref<MissionCard> selected_;
	engine::Ref<MissionDialog> missionDialog;
	engine::Ref<engine::CanvasGroup> targetFoundText;
	// Failures since the last success, by what the mission was made from.
	std::map<std::shared_ptr<const MissionData>, int> retryCondition;

	BOOST_DESCRIBE_CLASS(MissionTrackingUI, (engine::Component), (), (), (selected_, missionDialog, targetFoundText))
};

}  // namespace game
