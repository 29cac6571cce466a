#pragma once

#include "engine/base/Colour.h"
#include "engine/base/DateTime.h"
#include "rules/Missions.h"

#include <boost/describe.hpp>

#include <optional>
#include <string>
#include <vector>

// The stored records of the influencer's career: clips and videos, the studio, meeting fans.
namespace rules {

struct VideoEditRewards {
	int money = 0;
	int followers = 0;

	bool IsValid() const { return money > 0 && followers > 0; }
	friend bool operator==(const VideoEditRewards&, const VideoEditRewards&) = default;
};
BOOST_DESCRIBE_STRUCT(VideoEditRewards, (), (money, followers))

// One clip: what a finished mission leaves behind.
struct VideoEditorMissionData {
	MissionGenre missionGenre = MissionGenre::Promotion;
	MissionDifficulty missionDifficulty = MissionDifficulty::Easy;
	engine::Utc time;
	VideoEditRewards rewards;
};
BOOST_DESCRIBE_STRUCT(VideoEditorMissionData, (), (missionGenre, missionDifficulty, time, rewards))

enum class EditRarity { Ok, Nice, Great };
BOOST_DESCRIBE_ENUM(EditRarity, Ok, Nice, Great)

struct EditData {
	EditRarity editRarity = EditRarity::Ok;
	int startingChance = 0;
	engine::Colour displayColor;
	int pointsAddition = 0;  // 2, 3 or 5
};
BOOST_DESCRIBE_STRUCT(EditData, (), (editRarity, startingChance, displayColor, pointsAddition))

// The video that was rolled and not yet released.
struct VideoEditorSavedData {
	std::vector<int> lockedVideos;  // positions in `clips`
	std::vector<EditData> editsData;
};
BOOST_DESCRIBE_STRUCT(VideoEditorSavedData, (), (lockedVideos, editsData))

// Under "VideoEditor". A clip's position in `clips` is its identity.
struct VideoEditorData {
	int storageLimit = 0;
	int clipCapacity = 0;
	bool autoEdit = false;
	float editsDrawChance = 0;
	int freeRolls = 0;
	engine::Utc freeRollResetTime;
	std::vector<VideoEditorMissionData> clips;
	std::optional<VideoEditorSavedData> savedData;
};
BOOST_DESCRIBE_STRUCT(VideoEditorData, (),
					  (storageLimit, clipCapacity, autoEdit, editsDrawChance, freeRolls, freeRollResetTime, clips,
					   savedData))

// Under "StudioData". The last four are what a new video editor starts with.
struct StudioData {
	int studioLevel = 0;
	int teamLevel = 0;
	int managerLevelCap = 0;
	int editorLevelCap = 1;
	int numberOfEditors = 0;
	engine::Utc lastTimeWithdraw;
	engine::Utc lastSuperWithdrawTime;  // midnight of that day
	int meetAndGreetLevel = 0;
	int checkInLevel = 0;
	int storageLimit = 6;
	int clipCapacity = 3;
	int editsDrawChance = 0;
	int freeRolls = 2;
};
BOOST_DESCRIBE_STRUCT(StudioData, (),
					  (studioLevel, teamLevel, managerLevelCap, editorLevelCap, numberOfEditors, lastTimeWithdraw,
					   lastSuperWithdrawTime, meetAndGreetLevel, checkInLevel, storageLimit, clipCapacity,
					   editsDrawChance, freeRolls))

// Under "MeetAndGreetFeature".
struct MeetAndGreetData {
	int unscheduledTakes = 0;
	int scheduledTakes = 0;
	engine::Utc activateUnscheduledDate;
	engine::Utc activateScheduledDate;
};
BOOST_DESCRIBE_STRUCT(MeetAndGreetData, (),
					  (unscheduledTakes, scheduledTakes, activateUnscheduledDate, activateScheduledDate))

// The constants behind the studio's earnings.
struct IdleGenData {
	float baseProduction = 0.4f;
	float levelShift = 3;
	float rateOfGrowth = 1.08f;
	float levelAdditionRate = 6;
	float CapGrowth = 1.01f;
	float baseCap = 13;
	float baseCleanUp = 100;
	float baseStart = 600;
};
BOOST_DESCRIBE_STRUCT(IdleGenData, (),
					  (baseProduction, levelShift, rateOfGrowth, levelAdditionRate, CapGrowth, baseCap, baseCleanUp,
					   baseStart))

// The constants behind the prices of studio, team and editors.
struct StudioUpgradeData {
	int StudioCap = 30;
	int InitialLevel = 1;
	float curveStudio = 2;
	float studioInitialCost = 0;
	float studioendCost = 40000;
	float cleanUpBaseStudio = 100;
	float teamInitialCost = 0;
	float teamEndCost = 20000;
	float curveTeam = 2;
	int teamCap = 30;
	float editorInitialCost = 0;
	float editorEndCost = 5000;
	float curveEditor = 1.5f;
	int initialEditorLevel = 1;
	int editorCap = 10;
	float cleanUpBaseEditor = 10;
};
BOOST_DESCRIBE_STRUCT(StudioUpgradeData, (),
					  (StudioCap, InitialLevel, curveStudio, studioInitialCost, studioendCost, cleanUpBaseStudio,
					   teamInitialCost, teamEndCost, curveTeam, teamCap, editorInitialCost, editorEndCost, curveEditor,
					   initialEditorLevel, editorCap, cleanUpBaseEditor))

struct StudioGSettings {
	StudioUpgradeData upgradeData;
	IdleGenData idleGenData;
};
BOOST_DESCRIBE_STRUCT(StudioGSettings, (), (upgradeData, idleGenData))

}  // namespace rules
