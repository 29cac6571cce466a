#pragma once

#include "rules/Awards.h"
#include "rules/Career.h"
#include "rules/Missions.h"

#include <boost/describe.hpp>

#include <optional>
#include <string>
#include <vector>

// What the cloud functions are given. Write them with enumerations by name:
//   ToJson(request, {.enumNames = true})
namespace rules {

struct RequestsBase {
	// Set at login, so that every request names its sender. The backend goes by the session all the same.
	static inline std::string signedInPlayer;

	std::string playFabId = signedInPlayer;
};
BOOST_DESCRIBE_STRUCT(RequestsBase, (), (playFabId))

struct MissionRequestsBase : RequestsBase {
	bool isDoubleRewards = false;
	MissionDifficulty missionDifficulty = MissionDifficulty::Easy;
};
BOOST_DESCRIBE_STRUCT(MissionRequestsBase, (RequestsBase), (isDoubleRewards, missionDifficulty))

struct StoreRequestBase : RequestsBase {
	std::string StoreItemId;
};
BOOST_DESCRIBE_STRUCT(StoreRequestBase, (RequestsBase), (StoreItemId))

struct WeeklyProgressionClaimRequest : RequestsBase {
	int weeklyProgressionIndex = 0;
};
BOOST_DESCRIBE_STRUCT(WeeklyProgressionClaimRequest, (RequestsBase), (weeklyProgressionIndex))

struct LootBoxRollRequest : RequestsBase {
	Tier lootBoxType = Tier::Common;
};
BOOST_DESCRIBE_STRUCT(LootBoxRollRequest, (RequestsBase), (lootBoxType))

struct DailyObjectiveInitialRequest : RequestsBase {
	std::optional<std::string> dailyObjectives;  // JSON text of a list of DailyObjectiveData
};
BOOST_DESCRIBE_STRUCT(DailyObjectiveInitialRequest, (RequestsBase), (dailyObjectives))

struct DailyObjectiveUpdateRequest : RequestsBase {
	int dailyObjectiveProgress = 0;  // always 0; the progress is inside the text
	std::string dailyObjective;      // JSON text of the objective's DailyObjectiveData
};
BOOST_DESCRIBE_STRUCT(DailyObjectiveUpdateRequest, (RequestsBase), (dailyObjectiveProgress, dailyObjective))

struct ClaimRequest : RequestsBase {
	int claimType = 0;  // a ClaimType
};
BOOST_DESCRIBE_STRUCT(ClaimRequest, (RequestsBase), (claimType))

struct CheckinRewardRequest : ClaimRequest {
	int checkInRewardIndex = 0;
};
BOOST_DESCRIBE_STRUCT(CheckinRewardRequest, (ClaimRequest), (checkInRewardIndex))

struct VideoEditorReleaseRequest : ClaimRequest {
	std::vector<int> clipsToRelease;  // positions in the stored list of clips
};
BOOST_DESCRIBE_STRUCT(VideoEditorReleaseRequest, (ClaimRequest), (clipsToRelease))

struct PlayerPlayFabIdRequest : RequestsBase {
	std::string playerPlayFabId;  // the other player
};
BOOST_DESCRIBE_STRUCT(PlayerPlayFabIdRequest, (RequestsBase), (playerPlayFabId))

struct PrivateLobbyInviteRequest : RequestsBase {
	std::string hostId;
	std::string invitedPlayerId;
	std::string lobbyId;
	std::optional<std::string> playerName;  // of who invites
};
BOOST_DESCRIBE_STRUCT(PrivateLobbyInviteRequest, (RequestsBase), (hostId, invitedPlayerId, lobbyId, playerName))

struct PresenceChangeRequest : RequestsBase {
	int presenceState = 0;
};
BOOST_DESCRIBE_STRUCT(PresenceChangeRequest, (RequestsBase), (presenceState))

struct VideoEditorRollRequest : RequestsBase {
	std::vector<int> clipsIdsLockedList;  // positions in the stored list of clips
};
BOOST_DESCRIBE_STRUCT(VideoEditorRollRequest, (RequestsBase), (clipsIdsLockedList))

struct VideoEditorClipAddRequest : RequestsBase {
	VideoEditorMissionData videoEditorMissionData;
};
BOOST_DESCRIBE_STRUCT(VideoEditorClipAddRequest, (RequestsBase), (videoEditorMissionData))

struct ClaimMeetAndGreetRequest : RequestsBase {
	int scheduledNpcCount = 0;  // 0 for an unscheduled event
	int isSuccess = 0;          // 1 or 0
};
BOOST_DESCRIBE_STRUCT(ClaimMeetAndGreetRequest, (RequestsBase), (scheduledNpcCount, isSuccess))

struct GrantFullItemShardsRequest : RequestsBase {
	std::string catalogVersion;
	std::vector<std::string> itemsId;
};
BOOST_DESCRIBE_STRUCT(GrantFullItemShardsRequest, (RequestsBase), (catalogVersion, itemsId))

}  // namespace rules
