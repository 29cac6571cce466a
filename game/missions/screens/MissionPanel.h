#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"
#include "game/core/IApplication.h"
#include "game/core/INotifier.h"

namespace engine {
class LocalizedText;
}

namespace game {

class MissionSelectionUI;
class NotifcationEntity;
class TabController;

// The phone's app of missions: a page with the offers, which are renewed twice a day, at noon and at midnight, and one
// with the objectives of the day.
class MissionPanel : public engine::Component, public IApplication, public INotifier {
public:
	bool HasNotifcation() override;
	void Open();
	void OpenObjectives();
	void Close();

protected:
	void Created() override;
	void Enabled() override;
	void Frame() override;

private:
	void EnableDailyMissionTab();
	void CheckAndRefreshTimer();
	void ResetCurrentTime();
	std::string GetRefreshTime() const;  // 05:03:09

	engine::Ref<MissionSelectionUI> _overallMissions;
	engine::Ref<engine::LocalizedText> _timerText;
	engine::Ref<engine::Object> overallMissionsRefreshButton;
	engine::Ref<TabController> tabController;
	engine::Ref<engine::Object> dailyMissionTab;  // the way to the objectives of the day
	engine::Ref<NotifcationEntity> dailyObjectiveNotification;
	engine::Ref<engine::Object> nothing;  // says that nothing is on offer
	engine::Ref<engine::Object> busy;     // says that one mission is enough
	engine::Utc currentTime;              // of the next renewal

	BOOST_DESCRIBE_CLASS(MissionPanel, (engine::Component), (Open, OpenObjectives, Close), (),
						 (_overallMissions, _timerText, overallMissionsRefreshButton, tabController, dailyMissionTab,
						  dailyObjectiveNotification, nothing, busy))
};

}  // namespace game
