/*
 * Numbers the game's sounds by their position in one enum, with a compile-time check on the last
 * number.
 */
#pragma once

#include <boost/describe.hpp>

namespace game {

// Every sound of the game. The numbers stand in files and never change.
enum class Sounds {
	// Counting starts at 0 here, so AmbienceSound is 7. A sound put in or taken out anywhere but
	// at the end shifts all that follow, and numbers already stored would then mean other sounds.
	PlayerSprintingSound, PlayerSlipSound, PlayerThrowSound, MaleOnPunchedSound, PunchMotion, PunchObject, PunchImpact,
	AmbienceSound,
	NpcPunchMotion, NpcPunchImpact, NpcMaleOnPunched, NpcMaleDisgusted, NpcMaleSurprised, NpcMaleScared, NpcMaleAngry,
	NpcFemaleOnPunched, NpcFemaleAngry, NpcFemaleDisgusted, NpcFemaleSurprised, NpcFemaleScared,
	FollowerSlipSound, FollowerPunchSound, FollowerWhistleSound, FollowerHighFiveImpact,
	ThrowOnImpactBook, ThrowOnImpactLiquids, ThrowOnImpactCardboard, ThrowOnImpactFood, ThrowOnImpactFruit,
	InteractablePropsSprinkler, InteractablePropsMusicBox, InteractablePropsTrash, InteractablePropsBalloon,
	InteractablePropsFountain,
	GameMusicOne, UnlockPanelMusic, UnlockSound, StarsSound, ConfetiExplosionSound, BoxHitGroundSound, BoxJumpSound,
	NewHouseItem, UpgradeHouse, DrumUse, VideoEditorRoll, VideoEditorEffect, VideoEditorResult, CameraShot, PaperRollUI,
	PhoneBuzz,
	BassLayer, ClubLayer, FunnyLayer, PercussionLayer, SpaceyLayer,
	FollowerGrunt, FollowerLaugh, StartSpriteEffect, ReachEndSpriteEffect, MissionWinFirst, MissionWinSecond, MissionLose,
	Brannoc_Disappoint_1, Brannoc_Disappoint_2, Brannoc_Disappoint_3, Brannoc_Disgust_1, Brannoc_Disgust_2,
	Brannoc_Laugh_1, Brannoc_Laugh_2, Brannoc_No, Brannoc_Ouch, Brannoc_Sad, Brannoc_Think, Brannoc_Yes_1, Brannoc_Yes_2,
	Brannoc_Yes_3, Brannoc_Yes_4,
	// Tile0, Tile1 and Tile2 are consecutive: 81, 82 and 83.
	LeaderboardPopUp, UpgradeHouseItem, ThrowOnImpactLiquidsThick, ThrowOnImpactLiquidsBig, Tile0, Tile1, Tile2,
	PlayerWalkingSound, LevelUp, OpenTrophy
};
// Stops the build when the count before OpenTrophy changes. Two sounds that swap places, or one
// added after it, pass unnoticed.
static_assert(static_cast<int>(Sounds::OpenTrophy) == 86);

}  // namespace game
