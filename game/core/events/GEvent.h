/*
 * Numbers the happenings under which GlobalEventSystem files its handlers: Listen adds to a
 * number's entry, and CallEvent looks up the same number before passing it to EventTriggered. The
 * details of a happening travel beside it in EventData. The values climb from 0 to 83 with three
 * gaps, and most follow from the line before, so the order of the lines matters as much as the
 * names. Each name stands a second time in the list for Boost.Describe, through which code can
 * turn names into values and back at run time.
 */
#pragma once

#include <boost/describe.hpp>

namespace game {

// What happens in the game that others may care about. Missions and objectives in `content` name these numbers, so
// they never change.
enum class GEvent {
	// Starts at 0, and a line without a number is one more than the line above. A name put in or
	// taken out here would shift those after it up to the next explicit number, and stored numbers
	// would then mean other events.
	RideCar,
	ExitCar,
	NpcKnocked,
	ObjectPickup,
	PointReached,
	// Leaves out 5: PointReached is 4, and NpcSlip goes on with 7.
	DropGrease = 6,
	NpcSlip,
	FinishedAvatarCustomization,
	NpcHitByThrowable,
	PlayerHit,
	RunForTime,
	ObjectThrown,
	CustomizationShopOpened,
	CustomizationShopClosed,
	ToolsShopOpened,
	ToolsShopClosed,
	// Jumps from 16 to 20. Should the block above ever grow past 19, its numbers would double
	// these, and C++ accepts equal enumerators without an error.
	Deliver = 20,
	// 21, a key of its own: raising it doesn't reach those who listen to NpcSlip, which is 7.
	MultiNpcSlip,
	HitRole,
	PlayerSlipped,
	// Jumps from 23 to 31. This is the last explicit number, so all later ones hang on it, such as
	// BulletHit at 41 and MissionStart at 53.
	EquipmentPurchased = 31,
	InteractableHit,
	NpcEffectedByInteractable,
	InterruptNpcSelfie,
	ThrowPickableAtPosition,
	ThrowableOffMissionArea,
	CarPurchased,
	CarShopOpened,
	CarShopClosed,
	ThrowTrashToTrashCan,
	BulletHit,
	NpcDance,
	HouseCustomizationShopOpened,
	HouseCustomizationShopClosed,
	NotificationRecieved,
	VideoEditorOpened,
	VideoEditorClosed,
	StudioOpened,
	PlayerHUDReady,
	PlayerEnteredHouse,
	PlayerSprint,
	CarPedal,
	MissionStart,
	MissionSucces,
	DisableUIControls,
	EnableUIControls,
	PlayerLevelChanged,
	EmoteShopOpened,
	EmoteShopClosed,
	// 60, while LootboxOpen further down is 77; handlers of the one don't hear the other.
	LootBoxOpened,
	ReleaseVideo,
	CheckinSuccess,
	MeetAndGreet,
	FollowersGained,
	StudioUpgraded,
	HouseUpgraded,
	StartLoading,
	MoneyUpdated,
	GemsUpdated,
	SkipitUpdated,
	DailyLoginClaimed,
	NewCustomizationOpened,
	OfferBought,
	CustomizationBought,
	GemBought,
	SkippitBought,
	LootboxOpen,
	MissionNotifcationEvent,
	OnMissionTaskFinished,
	insufficientEnergy,
	PlayerExitHouse,
	BoostersChanged,
	// Ends the range at 83. A new event put below it becomes 84 and moves no stored number. It
	// needs its entry in the list for Boost.Describe as well, since the compiler doesn't notice a
	// name left out there.
	StoreNotificationEvent
};
// So many that the one-line form has no room for them.
BOOST_DESCRIBE_ENUM_BEGIN(GEvent)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, RideCar)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, ExitCar)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, NpcKnocked)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, ObjectPickup)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, PointReached)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, DropGrease)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, NpcSlip)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, FinishedAvatarCustomization)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, NpcHitByThrowable)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, PlayerHit)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, RunForTime)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, ObjectThrown)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, CustomizationShopOpened)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, CustomizationShopClosed)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, ToolsShopOpened)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, ToolsShopClosed)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, Deliver)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, MultiNpcSlip)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, HitRole)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, PlayerSlipped)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, EquipmentPurchased)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, InteractableHit)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, NpcEffectedByInteractable)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, InterruptNpcSelfie)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, ThrowPickableAtPosition)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, ThrowableOffMissionArea)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, CarPurchased)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, CarShopOpened)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, CarShopClosed)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, ThrowTrashToTrashCan)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, BulletHit)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, NpcDance)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, HouseCustomizationShopOpened)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, HouseCustomizationShopClosed)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, NotificationRecieved)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, VideoEditorOpened)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, VideoEditorClosed)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, StudioOpened)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, PlayerHUDReady)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, PlayerEnteredHouse)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, PlayerSprint)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, CarPedal)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, MissionStart)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, MissionSucces)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, DisableUIControls)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, EnableUIControls)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, PlayerLevelChanged)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, EmoteShopOpened)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, EmoteShopClosed)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, LootBoxOpened)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, ReleaseVideo)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, CheckinSuccess)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, MeetAndGreet)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, FollowersGained)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, StudioUpgraded)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, HouseUpgraded)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, StartLoading)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, MoneyUpdated)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, GemsUpdated)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, SkipitUpdated)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, DailyLoginClaimed)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, NewCustomizationOpened)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, OfferBought)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, CustomizationBought)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, GemBought)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, SkippitBought)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, LootboxOpen)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, MissionNotifcationEvent)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, OnMissionTaskFinished)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, insufficientEnergy)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, PlayerExitHouse)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, BoostersChanged)
BOOST_DESCRIBE_ENUM_ENTRY(GEvent, StoreNotificationEvent)
BOOST_DESCRIBE_ENUM_END(GEvent)

}  // namespace game
