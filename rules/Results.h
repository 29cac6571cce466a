#pragma once

#include "engine/base/DateTime.h"
#include "rules/Awards.h"
#include "rules/Career.h"
#include "rules/Catalogue.h"
#include "rules/Daily.h"
#include "rules/Requests.h"

#include <boost/describe.hpp>

#include <map>
#include <string>
#include <vector>

// What the cloud functions answer. A response code of 200 alone means that it was done; else the message says why
// not. Read them with the ordinary style: names match without regard to case.
namespace rules {

struct ResultBase {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
};
BOOST_DESCRIBE_STRUCT(ResultBase, (), (responseCode, message, request))

struct AvatarUploadUrlResult : ResultBase {
	std::string uploadUrl;
	std::string finalUrl;
};
BOOST_DESCRIBE_STRUCT(AvatarUploadUrlResult, (ResultBase), (uploadUrl, finalUrl))

struct DailyGiftResult {
	int responseCode = 0;
	std::string message;
	std::map<std::string, std::string> dailyGiftResult;  // "Energy" or "Gem": a number; "LootBox": a LootBoxReward
};
BOOST_DESCRIBE_STRUCT(DailyGiftResult, (), (responseCode, message, dailyGiftResult))

struct LootBoxRollResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	std::optional<LootBoxReward> lootboxReward;
};
BOOST_DESCRIBE_STRUCT(LootBoxRollResult, (), (responseCode, message, request, lootboxReward))

struct StoreItemResult {
	CatalogStoreType catalogType = CatalogStoreType::Gem;
	int totalGemsValue = 0;
	int value = 0;  // what the purchase grants
};
BOOST_DESCRIBE_STRUCT(StoreItemResult, (), (catalogType, totalGemsValue, value))

struct StudioUpgradeResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	int studioLevel = 0;  // after the upgrade
};
BOOST_DESCRIBE_STRUCT(StudioUpgradeResult, (), (responseCode, message, request, studioLevel))

struct RotationStoreResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	RotationStores store;
};
BOOST_DESCRIBE_STRUCT(RotationStoreResult, (), (responseCode, message, request, store))

struct EditorHireResult {
	int responseCode = 0;
	std::string message;  // a refusal's is "CapReached" or "NoMoney"
	RequestsBase request;
	int EditorNumber = 0;
};
BOOST_DESCRIBE_STRUCT(EditorHireResult, (), (responseCode, message, request, EditorNumber))

struct TeamUpgradeResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	int teamLevel = 0;  // after the upgrade
};
BOOST_DESCRIBE_STRUCT(TeamUpgradeResult, (), (responseCode, message, request, teamLevel))

struct IdleGenResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	int amount = 0;  // money
};
BOOST_DESCRIBE_STRUCT(IdleGenResult, (), (responseCode, message, request, amount))

struct MissionResultBase {
	int ResponseCode = 0;
	std::string Message;
	float CurrentXp = 0;
	float XpToNextLevel = 0;
	int PlayerLevel = 0;  // after the grant, as everything "current"
	int MoneyAmount = 0;
	int FollowersAmount = 0;
	int XpAmount = 0;
	int CurrentMoneyAmount = 0;
	int CurrentFollowersAmount = 0;
	int CurrentXpAmount = 0;
	MissionRequestsBase Request;
};
BOOST_DESCRIBE_STRUCT(MissionResultBase, (),
					  (ResponseCode, Message, CurrentXp, XpToNextLevel, PlayerLevel, MoneyAmount, FollowersAmount,
					   XpAmount, CurrentMoneyAmount, CurrentFollowersAmount, CurrentXpAmount, Request))

struct VideoEditorInitialClipsResult {
	int responseCode = 0;
	std::vector<VideoEditorMissionData> missions;
};
BOOST_DESCRIBE_STRUCT(VideoEditorInitialClipsResult, (), (responseCode, missions))

struct ClaimDailyObjectiveResult {
	int responseCode = 0;
	std::string message;
};
BOOST_DESCRIBE_STRUCT(ClaimDailyObjectiveResult, (), (responseCode, message))

struct MissionAcceptedResultBase {
	int ResponseCode = 0;  // 400: not enough energy
	std::string Message;
	int EnergyAmount = 0;  // charged or added; 0 in a refusal
	int TotalEnergy = 0;
	MissionRequestsBase Request;
};
BOOST_DESCRIBE_STRUCT(MissionAcceptedResultBase, (), (ResponseCode, Message, EnergyAmount, TotalEnergy, Request))

struct PlayerDataResultBase {
	int ResponseCode = 0;
	std::string Message;
	int PlayerLevel = 0;
	float XpToNextLevel = 0;  // still missing
	float CurrentXp = 0;
	int DailyObjectiveSecondsReset = 0;
	RequestsBase request;
	std::optional<DailyLoginData> dailyLoginData;
	std::optional<WeeklyProgressionData> weeklyProgressionData;
	std::optional<DailyGiftData> dailyGiftData;
	std::optional<CheckInData> checkInData;
};
BOOST_DESCRIBE_STRUCT(PlayerDataResultBase, (),
					  (ResponseCode, Message, PlayerLevel, XpToNextLevel, CurrentXp, DailyObjectiveSecondsReset,
					   request, dailyLoginData, weeklyProgressionData, dailyGiftData, checkInData))

struct DailyObjectiveResultBase {
	int ResponseCode = 0;
	std::string Message;
	std::vector<DailyObjectiveData> DailyObjectives;
	RequestsBase Request;
};
BOOST_DESCRIBE_STRUCT(DailyObjectiveResultBase, (), (ResponseCode, Message, DailyObjectives, Request))

struct PlayerMiniProfileResult {
	int FollowersAmount = 0;
	int PlayerLevel = 0;
	std::string PlayerName;
	std::string ShortCode;
	int PlayerPlacementPosition = 0;
	std::string LeaderBoardCountry;
	std::optional<std::map<std::string, std::string>> CustomData;  // public entries, see PlayerDataKeys
	int ResponseCode = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerMiniProfileResult, (),
					  (FollowersAmount, PlayerLevel, PlayerName, ShortCode, PlayerPlacementPosition, LeaderBoardCountry,
					   CustomData, ResponseCode))

struct CheckinRewardResult {
	int ResponseCode = 0;
	std::string Message;
	std::optional<CheckInData> checkInData;
};
BOOST_DESCRIBE_STRUCT(CheckinRewardResult, (), (ResponseCode, Message, checkInData))

enum class FriendStatus { offline, online };
BOOST_DESCRIBE_ENUM(FriendStatus, offline, online)

// A friend in short; also what a friend request's message carries.
struct FriendMiniProfile {
	int FollowersAmount = 0;
	int PlayerLevel = 0;
	std::string PlayerTitle;
	std::string PlayerName;
	std::string PlayerId;
	int Status = 0;  // a FriendStatus
};
BOOST_DESCRIBE_STRUCT(FriendMiniProfile, (), (FollowersAmount, PlayerLevel, PlayerTitle, PlayerName, PlayerId, Status))

struct FriendsMiniProfileResult {
	int ResponseCode = 0;
	std::string Message;
	std::vector<FriendMiniProfile> friends;
};
BOOST_DESCRIBE_STRUCT(FriendsMiniProfileResult, (), (ResponseCode, Message, friends))

struct VideoEditorRollResult {
	int ResponseCode = 0;
	std::string Message;
	std::vector<EditData> editData;  // one for each slot
	engine::Utc rollDate;
};
BOOST_DESCRIBE_STRUCT(VideoEditorRollResult, (), (ResponseCode, Message, editData, rollDate))

struct VideoEditorReleaseResult {
	int ResponseCode = 0;
	std::string Message;
	int MoneyAmount = 0;
	int FollowersAmount = 0;
	int CurrentMoneyAmount = 0;
	int CurrentFollowersAmount = 0;
	VideoEditRewards videoEditRewards;
};
BOOST_DESCRIBE_STRUCT(VideoEditorReleaseResult, (),
					  (ResponseCode, Message, MoneyAmount, FollowersAmount, CurrentMoneyAmount, CurrentFollowersAmount,
					   videoEditRewards))

struct ResultBaseStudioGSettings {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	StudioGSettings studioSettings;
};
BOOST_DESCRIBE_STRUCT(ResultBaseStudioGSettings, (), (responseCode, message, request, studioSettings))

struct MeetAndGreetResult {
	int ResponseCode = 0;
	std::string Message;
	MeetAndGreetData meetAndGreetData;
};
BOOST_DESCRIBE_STRUCT(MeetAndGreetResult, (), (ResponseCode, Message, meetAndGreetData))

struct PlayerTitleResult {
	std::string playerId;  // the short code
};
BOOST_DESCRIBE_STRUCT(PlayerTitleResult, (), (playerId))

struct ClaimMeetAndGreetResult {
	int responseCode = 0;
	std::string message;
	int unscheduledTakes = 0;
	int scheduledTakes = 0;
	int PlayerLevel = 0;
	int MoneyAmount = 0;
	int FollowersAmount = 0;
	int XpAmount = 0;
	int Gems = 0;
};
BOOST_DESCRIBE_STRUCT(ClaimMeetAndGreetResult, (),
					  (responseCode, message, unscheduledTakes, scheduledTakes, PlayerLevel, MoneyAmount,
					   FollowersAmount, XpAmount, Gems))

struct ClaimTrophyTitleResult {
	int responseCode = 0;
	std::string message;
	int playerTitleIndex = 0;
};
BOOST_DESCRIBE_STRUCT(ClaimTrophyTitleResult, (), (responseCode, message, playerTitleIndex))

struct DailyLoginRewardsResult {
	int ResponseCode = 0;
	std::string Message;
	DailyLoginData dailyLoginData;
	Award award;
};
BOOST_DESCRIBE_STRUCT(DailyLoginRewardsResult, (), (ResponseCode, Message, dailyLoginData, award))

}  // namespace rules
