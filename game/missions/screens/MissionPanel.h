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

// The phone's app of missions. The offers are renewed twice a day, at noon and at midnight.
class MissionPanel : public engine::Component, public IApplication, public INotifier {
public:
	bool HasNotifcation() override;
	void Open();
	void Close();

protected:
	void Created() override;
	void Enabled() override;
	void Frame() override;

private:
	void CheckAndRefreshTimer();
	void ResetCurrentTime();
	std::string GetRefreshTime() const;  // 05:03:09

	engine::Ref<MissionSelectionUI> _overallMissions;
	engine::Ref<engine::LocalizedText> _timerText;
	engine::Ref<engine::Object> overallMissionsRefreshButton;
	engine::Ref<NotifcationEntity> dailyObjectiveNotification;  // on the way to the objectives of the day
	engine::Ref<engine::Object> nothing;                        // says so while nothing is on offer
	engine::Utc currentTime;                                    // of the next renewal

	BOOST_DESCRIBE_CLASS(MissionPanel, (engine::Component), (Open, Close), (),
						 (_overallMissions, _timerText, overallMissionsRefreshButton, dailyObjectiveNotification,
						  nothing))
};

}  // namespace game
