#pragma once

#include <boost/describe.hpp>

namespace game {

// How far a newcomer has been led into the game. The account stores the number.
enum class OnBoardingPhase {
	CutScene,
	Customization,
	InitialMissions,
	VideoEditor,
	HouseCustomization,
	CarDealership,
	SecondMissions,
	StudioPhaseOne,
	ThirdMissions,
	LootBox,
	StudioPhaseTwo,
	LevelupMissionPhase,
	Checkin,
	FourthMissionsPhase,
	Store,
	LastMission,
	Ended
};
BOOST_DESCRIBE_ENUM(OnBoardingPhase, CutScene, Customization, InitialMissions, VideoEditor, HouseCustomization,
					CarDealership, SecondMissions, StudioPhaseOne, ThirdMissions, LootBox, StudioPhaseTwo,
					LevelupMissionPhase, Checkin, FourthMissionsPhase, Store, LastMission, Ended)

}  // namespace game
