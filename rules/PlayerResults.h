/*
 * Plain records for answers about players: profiles, friends, titles and claims. The description
 * after each record lists its members for code that walks them by name, so a new member must be
 * added there as well. Some names begin with a capital and some don't; the reader matches them
 * without regard to case.
 */
#pragma once

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "rules/Career.h"
#include "rules/Daily.h"
#include "rules/Results.h"

// What the backend tells about players, the caller and others.
namespace rules {

// Code, message and request come from ResultBase, which the description must name as a base for
// them to be found.
struct AvatarUploadUrlResult : ResultBase {
	std::string uploadUrl;
	std::string finalUrl;
};
BOOST_DESCRIBE_STRUCT(AvatarUploadUrlResult, (ResultBase), (uploadUrl, finalUrl))

struct PlayerDataResultBase {
	// Stays 0 when the answer brings none, which counts as not done, since 200 alone means
	// success.
	int ResponseCode = 0;
	std::string Message;
	int PlayerLevel = 0;
	float XpToNextLevel = 0;  // still missing
	float CurrentXp = 0;
	int DailyObjectiveSecondsReset = 0;
	// Until an answer fills it, it holds the id of whoever was signed in when the record was made.
	RequestsBase request;
	// Empty when the answer has no such part, which differs from a part whose members are all at
	// their defaults.
	std::optional<DailyLoginData> dailyLoginData;
	std::optional<WeeklyProgressionData> weeklyProgressionData;
	std::optional<DailyGiftData> dailyGiftData;
	std::optional<CheckInData> checkInData;
};
BOOST_DESCRIBE_STRUCT(PlayerDataResultBase, (),
					  (ResponseCode, Message, PlayerLevel, XpToNextLevel, CurrentXp, DailyObjectiveSecondsReset,
					   request, dailyLoginData, weeklyProgressionData, dailyGiftData, checkInData))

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

enum class FriendStatus { offline, online };
// The order gives the numbers that Status holds: offline is 0, online 1.
BOOST_DESCRIBE_ENUM(FriendStatus, offline, online)

struct FriendMiniProfile {
	int FollowersAmount = 0;
	int PlayerLevel = 0;
	std::string PlayerTitle;
	std::string PlayerName;
	std::string PlayerId;
	// Being a plain number, it also takes values the enumeration lacks; a missing one reads as
	// offline.
	int Status = 0;  // a FriendStatus
};
BOOST_DESCRIBE_STRUCT(FriendMiniProfile, (), (FollowersAmount, PlayerLevel, PlayerTitle, PlayerName, PlayerId, Status))

struct FriendsMiniProfileResult {
	int ResponseCode = 0;
	std::string Message;
	std::vector<FriendMiniProfile> friends;
};
BOOST_DESCRIBE_STRUCT(FriendsMiniProfileResult, (), (ResponseCode, Message, friends))

struct MeetAndGreetResult {
	int ResponseCode = 0;
	std::string Message;
	// Not optional, so look at ResponseCode first: defaults here may only mean that nothing came.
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

}  // namespace rules
