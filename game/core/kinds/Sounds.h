/*
 * Numbers the game's sounds from 0 to 86 and describes them to Boost.Describe, so that a sound can
 * be found by its number or by its name. The values follow from the order of the enumerators
 * alone, and an assertion after the enum checks the last one. A new sound goes in three places: at
 * the end of the enum, in that assertion and in the list of entries, which the compiler doesn't
 * compare with the enum for gaps.
 */
#pragma once

#include <boost/describe.hpp>

namespace game {

// Every sound of the game. The numbers stand in files and never change.
enum class Sounds {
	// Value 0, so Sounds{} or a zeroed field means this sound and not silence.
	PlayerSprintingSound,
	PlayerSlipSound,
	PlayerThrowSound,
	MaleOnPunchedSound,
	PunchMotion,
	PunchObject,
	PunchImpact,
	AmbienceSound,
	NpcPunchMotion,
	NpcPunchImpact,
	// The male reactions are 10 to 14 and the female ones 15 to 19, but in another order, so
	// adding 5 doesn't lead from one to the other: NpcMaleAngry is 14, and 14 + 5 = 19 is
	// NpcFemaleScared, while NpcFemaleAngry is 16.
	NpcMaleOnPunched,
	NpcMaleDisgusted,
	NpcMaleSurprised,
	NpcMaleScared,
	NpcMaleAngry,
	NpcFemaleOnPunched,
	NpcFemaleAngry,
	NpcFemaleDisgusted,
	NpcFemaleSurprised,
	NpcFemaleScared,
	FollowerSlipSound,
	FollowerPunchSound,
	FollowerWhistleSound,
	FollowerHighFiveImpact,
	ThrowOnImpactBook,
	// Value 25; its relatives ThrowOnImpactLiquidsThick and ThrowOnImpactLiquidsBig are 79 and 80,
	// so a range check over the ThrowOnImpact sounds here, 24 to 28, leaves those two out.
	ThrowOnImpactLiquids,
	ThrowOnImpactCardboard,
	ThrowOnImpactFood,
	ThrowOnImpactFruit,
	InteractablePropsSprinkler,
	InteractablePropsMusicBox,
	InteractablePropsTrash,
	InteractablePropsBalloon,
	InteractablePropsFountain,
	GameMusicOne,
	UnlockPanelMusic,
	UnlockSound,
	StarsSound,
	ConfetiExplosionSound,
	BoxHitGroundSound,
	BoxJumpSound,
	NewHouseItem,
	UpgradeHouse,
	DrumUse,
	VideoEditorRoll,
	VideoEditorEffect,
	VideoEditorResult,
	CameraShot,
	PaperRollUI,
	PhoneBuzz,
	// The five layers are 50 to 54 in a row, and an entry put between them would move all that
	// follow.
	BassLayer,
	ClubLayer,
	FunnyLayer,
	PercussionLayer,
	SpaceyLayer,
	FollowerGrunt,
	FollowerLaugh,
	StartSpriteEffect,
	ReachEndSpriteEffect,
	MissionWinFirst,
	MissionWinSecond,
	MissionLose,
	// The sounds with this prefix fill 62 to 76. Their endings count from 1, and some, such as
	// Brannoc_No, have none, so the number of variants differs from one reaction to the next.
	Brannoc_Disappoint_1,
	Brannoc_Disappoint_2,
	Brannoc_Disappoint_3,
	Brannoc_Disgust_1,
	Brannoc_Disgust_2,
	Brannoc_Laugh_1,
	Brannoc_Laugh_2,
	Brannoc_No,
	Brannoc_Ouch,
	Brannoc_Sad,
	Brannoc_Think,
	Brannoc_Yes_1,
	Brannoc_Yes_2,
	Brannoc_Yes_3,
	Brannoc_Yes_4,
	LeaderboardPopUp,
	UpgradeHouseItem,
	ThrowOnImpactLiquidsThick,
	ThrowOnImpactLiquidsBig,
	// Counts from 0, unlike the numbered voices above: Tile0 is 81, so tile n is 81 + n for n from
	// 0 to 2. A step further, 84, is already PlayerWalkingSound.
	Tile0,
	Tile1,
	Tile2,
	// Stays here at 84, away from PlayerSprintingSound. Moved up beside it, this would become 1
	// and push the sounds from 1 to 83 up by one, and the assertion below would still hold, since
	// OpenTrophy would keep its 86.
	PlayerWalkingSound,
	LevelUp,
	OpenTrophy
};
// Stops the build when a sound is put in or taken out before OpenTrophy without another change
// making up for it. It doesn't notice two sounds that swap places, nor one added after OpenTrophy,
// so it should name the new last sound and its number whenever the enum grows.
static_assert(static_cast<int>(Sounds::OpenTrophy) == 86);

// So many that the one-line form has no room for them.
BOOST_DESCRIBE_ENUM_BEGIN(Sounds)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PlayerSprintingSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PlayerSlipSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PlayerThrowSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, MaleOnPunchedSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PunchMotion)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PunchObject)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PunchImpact)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, AmbienceSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcPunchMotion)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcPunchImpact)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcMaleOnPunched)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcMaleDisgusted)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcMaleSurprised)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcMaleScared)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcMaleAngry)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcFemaleOnPunched)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcFemaleAngry)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcFemaleDisgusted)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcFemaleSurprised)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NpcFemaleScared)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, FollowerSlipSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, FollowerPunchSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, FollowerWhistleSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, FollowerHighFiveImpact)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ThrowOnImpactBook)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ThrowOnImpactLiquids)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ThrowOnImpactCardboard)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ThrowOnImpactFood)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ThrowOnImpactFruit)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, InteractablePropsSprinkler)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, InteractablePropsMusicBox)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, InteractablePropsTrash)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, InteractablePropsBalloon)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, InteractablePropsFountain)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, GameMusicOne)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, UnlockPanelMusic)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, UnlockSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, StarsSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ConfetiExplosionSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, BoxHitGroundSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, BoxJumpSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, NewHouseItem)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, UpgradeHouse)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, DrumUse)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, VideoEditorRoll)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, VideoEditorEffect)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, VideoEditorResult)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, CameraShot)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PaperRollUI)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PhoneBuzz)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, BassLayer)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ClubLayer)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, FunnyLayer)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PercussionLayer)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, SpaceyLayer)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, FollowerGrunt)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, FollowerLaugh)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, StartSpriteEffect)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ReachEndSpriteEffect)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, MissionWinFirst)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, MissionWinSecond)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, MissionLose)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Disappoint_1)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Disappoint_2)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Disappoint_3)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Disgust_1)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Disgust_2)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Laugh_1)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Laugh_2)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_No)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Ouch)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Sad)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Think)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Yes_1)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Yes_2)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Yes_3)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Brannoc_Yes_4)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, LeaderboardPopUp)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, UpgradeHouseItem)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ThrowOnImpactLiquidsThick)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, ThrowOnImpactLiquidsBig)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Tile0)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Tile1)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, Tile2)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, PlayerWalkingSound)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, LevelUp)
BOOST_DESCRIBE_ENUM_ENTRY(Sounds, OpenTrophy)
BOOST_DESCRIBE_ENUM_END(Sounds)

}  // namespace game
