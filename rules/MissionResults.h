/*
 * Plain answer records for playing missions and for editing and releasing videos. Each struct is
 * followed by its Boost.Describe list, which must name a new member before reflection can see it.
 * The numbers start at 0, so whatever an answer does not fill in reads as 0.
 */
#pragma once

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "rules/Career.h"
#include "rules/Results.h"

// What missions and the videos made of them bring.
namespace rules {

struct MissionResultBase {
	int ResponseCode = 0;
	std::string Message;
	float CurrentXp = 0;
	float XpToNextLevel = 0;
	// GetPlayerLevel starts at 1, so 0 can only mean that no level was filled in.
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

struct MissionAcceptedResultBase {
	int ResponseCode = 0;  // 400: not enough energy
	std::string Message;
	int EnergyAmount = 0;  // charged or added; 0 in a refusal
	// Not bound by Energy::MaxEnergy, since grants may go beyond it.
	int TotalEnergy = 0;
	MissionRequestsBase Request;
};
BOOST_DESCRIBE_STRUCT(MissionAcceptedResultBase, (), (ResponseCode, Message, EnergyAmount, TotalEnergy, Request))

struct VideoEditorInitialClipsResult {
	// Spelled with a small letter, unlike the ResponseCode of the other answers here.
	int responseCode = 0;
	std::vector<VideoEditorMissionData> missions;
};
BOOST_DESCRIBE_STRUCT(VideoEditorInitialClipsResult, (), (responseCode, missions))

struct VideoEditorRollResult {
	int ResponseCode = 0;
	std::string Message;
	std::vector<EditData> editData;  // one for each slot
	engine::Utc rollDate;
};
BOOST_DESCRIBE_STRUCT(VideoEditorRollResult, (), (ResponseCode, Message, editData, rollDate))

struct VideoEditorReleaseResult {
	// Has no fields for experience or level, unlike MissionResultBase: a release answers with
	// money and followers.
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

}  // namespace rules
