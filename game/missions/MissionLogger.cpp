/*
 * Listens to the static events of MissionsHandler from its creation on and passes started, failed
 * and abandoned missions to the analytics.
 */
#include "game/missions/MissionLogger.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"

namespace game {

REGISTER_COMPONENT(MissionLogger);

namespace {

void Log(EventName event, const Mission& mission) {
	// "Mission_Name" carries the id, not missionName, which is an entry of the string table.
	FirebaseAnalyticsClient::LogEvent(event, {{"Mission_Name", mission.missionData->_missionId}}, true);
}

}  // namespace

void MissionLogger::Created() {
	MissionsHandler::MissionStarted.Add(this, [](Mission* mission) { Log(EventName::Started_Mission, *mission); });
	MissionsHandler::OnMissionFailed.Add(this, &MissionLogger::LogMissionFailed);
	MissionsHandler::MissionAbandoned.Add(this, [](Mission* mission) { Log(EventName::Abandoned_Mission, *mission); });
}

void MissionLogger::LogMissionFailed(Mission* mission, MissionFailReason reason) {
	// The reason is sent as the name of its enum value, such as "TimerExpired", so renaming a
	// value changes what is reported.
	FirebaseAnalyticsClient::LogEvent(
		EventName::Failed_Mission,
		{{"Mission_Name", mission->missionData->_missionId}, {"Fail_Reason", std::string(engine::EnumName(reason))}},
		true);
}

}  // namespace game
