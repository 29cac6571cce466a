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
class MissionCardData;
class MissionDialog;
class MissionTask;
struct MissionData;

// The mission on the display over the city: its card with what there is to do, and another try when it is lost.
class MissionTrackingUI : public engine::Component {
public:
	static inline engine::Ref<MissionTrackingUI> Instance;
	static inline engine::Event<> OnDialogClosed;  // the player has said whether they try again

	MissionDialog& GetMissionDialog();
	// Between missions the card can say what else there is to do; entries of "MissionStrings".
	void SetMissionCardData(const std::string& missionTitle, const std::string& taskTitle);
	void RemoveMissionCardData();
	// Words over what was found, which then fly to the card; brings how many seconds that takes.
	float ShowTargetFound(const engine::Object& target);

	// Empty while none is followed.
	MissionCardData* GetCurrentSelectedMissionB() const { return selected_; }
	// As if its card here had been tapped.
	void OnMissionClickedFromMap(Mission* mission);

protected:
	void Created() override;

private:
	using Lost = std::shared_ptr<const MissionData>;

	void MissionSelected(Mission* mission);
	void UpdateTaskProgress(Mission* mission, MissionTask* task);
	void RemoveSelectedMission(Mission* mission, float time);
	void RemoveAbandonedMission(Mission* mission);
	void ResetMissionUI(Mission& mission);

	void HandleMissionTimerExpired(Mission* mission, MissionFailReason reason);
	void ShowRetryFree(const Lost& mission, const std::string& why);
	void ShowRetryWithWatchAd(const Lost& mission, const std::string& why);
	void RetryFree(const Lost& mission);
	void RetryAd(const Lost& mission);
	void RetryPaid(const Lost& mission);
	void FetchNewMission(const Lost& mission);

	engine::Ref<MissionCardData> selected_;
	engine::Ref<MissionDialog> missionDialog;
	engine::Ref<engine::CanvasGroup> targetFoundText;
	// Failures since the last success, by what the mission was made from.
	std::map<std::shared_ptr<const MissionData>, int> retryCondition;

	BOOST_DESCRIBE_CLASS(MissionTrackingUI, (engine::Component), (), (), (selected_, missionDialog, targetFoundText))
};

}  // namespace game
