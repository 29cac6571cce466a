#pragma once

// Under which names the backend keeps things.
namespace rules {

// Written by the game through UpdateUserData; values are JSON texts.
struct PlayerDataKeys {
	static constexpr const char* EquipedCustomization = "EquipedCus";  // its presence marks an existing player
	static constexpr const char* EquipedEmote = "EquipedEmote";
	static constexpr const char* EquipedHouseCustomization = "EquipedHouseCus";
	static constexpr const char* PlayerTitle = "PlayerTitle";
	static constexpr const char* OnBoardingPhase = "OnBoarding";
	static constexpr const char* EquipedCar = "EquipedCar";
	static constexpr const char* LeaderBoardPlacement = "Trophy";
	static constexpr const char* OnBoardingMissions = "OB_Missions";
};

// Written by the backend alone; values are JSON texts.
struct PlayerReadonlyDataKeys {
	static constexpr const char* DailyObjectives = "DailyObjectives";
	static constexpr const char* WeeklyProgression = "WeeklyProgression";
	static constexpr const char* DailyGiftData = "DailyGiftData";
	static constexpr const char* DailyLogin = "DailyLogin";
	static constexpr const char* CheckinData = "CheckinData";
	static constexpr const char* ShortCode = "ShortCode";
	static constexpr const char* VideoEditor = "VideoEditor";
	static constexpr const char* StudioData = "StudioData";
	static constexpr const char* MeetAndGreetFeature = "MeetAndGreetFeature";
	static constexpr const char* FriendsData = "FriendsData";
};

struct TitleDataKeys {
	static constexpr const char* CatalogVersion = "CatalogVersion";
	static constexpr const char* CatalogSubVersion = "CatalogSubVersion";
	static constexpr const char* GameVersion = "GameVersion";
	static constexpr const char* InReview = "InReview";
	static constexpr const char* SkinRotationStore = "SkinRotationStore";
	static constexpr const char* OfferRotationStore = "OfferRotationStore";
	static constexpr const char* WeeklyObjectivePoints = "WeeklyObjectivePoints";
	static constexpr const char* WeeklyObjectiveRewards = "WeeklyObjectiveRewards";
};

inline constexpr const char* InfluencePointsStatistic = "InfluencePoints";  // and with a country code behind it

}  // namespace rules
