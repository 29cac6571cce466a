/*
 * Gives a field to each string-table entry that code picks, so that callers write a member and not
 * a literal. Four plain structs hold the fields, each preset with its entry, and LocalizationKeys
 * joins them by inheritance, which puts all fields within reach of the one instance. A field holds
 * the key of an entry, not the text, so it still has to be looked up in its table. As the four
 * share one set of names, a field name may stand in only one of them, or its use through
 * LocalizationKeys becomes ambiguous.
 */
#pragma once

#include <string>

#include "engine/content/Content.h"

namespace game {

// Entries of "GameStrings" for what the game asks and tells the player.
struct DialogKeys {
	// The name of the table itself, not of an entry. ScreenKeys and AccountKeys have no such
	// field, though their entries are in this table as well. StringUtilities spells "GameStrings"
	// out for its time units, so another value here doesn't reach those.
	std::string GameStringsTable = "GameStrings";
	std::string Error = "Error";
	std::string ServerConnectionFailed = "ServerConnectionFailed";
	std::string NetworkError = "NetworkError";
	std::string RetryConnectionFailed = "RetryConnectionFailed";
	std::string Quit = "Quit";
	std::string PlayerAdded = "PlayerAdded";
	std::string LoginFailed = "LoginFailed";
	std::string LobbyInviteFailed = "LobbyInviteFailed";
	// The spelling is part of the key. Change it only together with the table's entry.
	std::string RetriveDataFailed = "RetriveDataFailed";
	std::string Failed = "Failed";
	std::string MissedIt = "MissedIt";
	std::string WantToTryAgain = "WantToTryAgain";
	std::string Revert = "Revert";
	std::string RevertDescription = "RevertDescription";
	std::string Abandon = "Abandon";
	std::string AbandonDescription = "AbandonDescription";
	std::string LeaveLobby = "LeaveLobby";
	std::string LeaveLobbyDescription = "LeaveLobbyDescription";
	std::string PlayerName = "PlayerName";
	std::string Submit = "Submit";
	std::string Cancel = "Cancel";
	std::string UseDailyGift = "UseDailyGift";
	std::string Use = "Use";
	std::string FreeDailyGifts = "FreeDailyGifts";
	std::string Free = "Free";
	std::string HireEditor = "HireEditor";
	std::string HireEditorDescription = "HireEditorDescription";
	std::string Retry = "Retry";
	std::string RetryMission = "RetryMission";
	std::string RetryMissionDesciption = "RetryMissionDesciption";
	std::string FreeRetryMissionDesciption = "FreeRetryMissionDesciption";
	std::string ConfirmPurchase = "ConfirmPurchase";

	// A new field needs two edits: the member and its place in this list. Left out here, it still
	// works in code with its preset, but whatever goes by the description of the class can't see
	// it.
	BOOST_DESCRIBE_CLASS(DialogKeys, (),
						 (GameStringsTable, Error, ServerConnectionFailed, NetworkError, RetryConnectionFailed, Quit,
						  PlayerAdded, LoginFailed, LobbyInviteFailed, RetriveDataFailed, Failed, MissedIt,
						  WantToTryAgain, Revert, RevertDescription, Abandon, AbandonDescription, LeaveLobby,
						  LeaveLobbyDescription, PlayerName, Submit, Cancel, UseDailyGift, Use, FreeDailyGifts, Free,
						  HireEditor, HireEditorDescription, Retry, RetryMission, RetryMissionDesciption,
						  FreeRetryMissionDesciption, ConfirmPurchase),
						 (), ())
};

// Entries of "GameStrings" for what stands on the screens.
struct ScreenKeys {
	std::string Owned = "Owned";
	std::string Call = "Call";
	std::string Lock = "Lock";
	std::string Equip = "Equip";
	std::string Equipped = "Equipped";
	// The only preset with a space in it. It is a key like the others, not the text to show.
	std::string MissionLocked = "Mission locked";
	// The field is shorter than its entry, so look for the value, not for the field's name, when
	// searching the table.
	std::string Customize = "CustomizeYourCharacter";
	std::string DailyReward = "DailyReward";
	std::string DailyRewardDescription = "DailyRewardDescription";
	std::string DailyTomorrowDescription = "DailyTomorrowDescription";
	// The two trophy fields drop their ending in the key: NoobieTrophy holds "Noobie",
	// NewLevelUpTrophy holds "NewLevelUp".
	std::string NoobieTrophy = "Noobie";
	std::string NewLevelUpTrophy = "NewLevelUp";
	// Singular in code, plural in the table; LevelReward does the same.
	std::string YourReward = "YourRewards";
	std::string PickVibe = "PickVibe";
	std::string LevelReward = "LevelRewards";
	std::string Level = "Level";
	std::string MobileDescription = "MobileDescription";
	std::string EditorDescription = "EditorDescription";
	std::string MapDescription = "MapDescription";
	std::string ManagerUnlocked = "ManagerUnlocked";
	std::string Manager = "Manager";
	// The key is abbreviated, unlike the field.
	std::string AdEnergyTitle = "Ad_En_Title";
	std::string FreeStore = "FreeStore";
	std::string BoostClaimedText = "BoostClaimedText";
	std::string BoostStore = "BoostStore";
	std::string Energy = "Energy";
	std::string Custom = "Custom";
	std::string EventRefresh = "EventRefresh";
	// Field and entry are spelled differently: callers write TimeExpiered, and the table is asked
	// for "TimeExpired".
	std::string TimeExpiered = "TimeExpired";
	std::string TryAgain = "TryAgain";
	std::string Claim = "Claim";
	// Easily mixed up with the next field: CheckIn_SK holds "CheckIn", while the field CheckIn
	// holds "CheckInSpot".
	std::string CheckIn_SK = "CheckIn";
	std::string CheckIn = "CheckInSpot";

	BOOST_DESCRIBE_CLASS(ScreenKeys, (),
						 (Owned, Call, Lock, Equip, Equipped, MissionLocked, Customize, DailyReward,
						  DailyRewardDescription, DailyTomorrowDescription, NoobieTrophy, NewLevelUpTrophy, YourReward,
						  PickVibe, LevelReward, Level, MobileDescription, EditorDescription, MapDescription,
						  ManagerUnlocked, Manager, AdEnergyTitle, FreeStore, BoostClaimedText, BoostStore, Energy,
						  Custom, EventRefresh, TimeExpiered, TryAgain, Claim, CheckIn_SK, CheckIn),
						 (), ())
};

// Entries of "GameStrings" around limits, names and the way into the game.
struct AccountKeys {
	std::string ForceUpdateTitle = "ForceUpdateTitle";
	std::string ForceUpdateDesc = "ForceUpdateDesc";
	// The three StorageFull keys have an underscore that the fields lack, and the one for Confirm
	// ends in "_Button".
	std::string StorageFullTitle = "StorageFull_Title";
	std::string StorageFullDescription = "StorageFull_Description";
	std::string StorageFullConfirm = "StorageFull_Button";
	std::string PossibleRewardsStore = "PossibleRewardsStore";
	std::string PossibleRewardsStoreAfterClaim = "PossibleRewardsStoreAfterClaim";
	std::string NameEmpty = "NameEmpty";
	std::string NameNotAllowed = "NameNotAllowed";
	std::string NameExceededLimitation = "NameExceededLimitation";
	std::string CollectFull = "CollectFull";
	std::string ResetIn = "ResetIn";
	std::string InsufficientCurrency = "InsufficientCurrency";
	std::string NotEnoughCurrency = "NotEnoughCurrency";
	std::string Go = "Go";
	std::string LoginGuest = "LoginGuest";
	std::string LoginTryAgain = "LoginTryAgain";
	// Google Play and Game Center have a guest entry and a failure entry each. Nothing here
	// chooses between them; the caller does.
	std::string GooglePlayGuestLogin = "GooglePlayGuestLogin";
	std::string GameCenterGuestLogin = "GameCenterGuestLogin";
	std::string GooglePlayLoginFailed = "GooglePlayLoginFailed";
	std::string GameCenterLoginFailed = "GameCenterLoginFailed";
	std::string AccountNotFound = "AccountNotFound";
	std::string Loading = "Loading";
	std::string LoadingLevels = "LoadingLevels";
	std::string Authenticating = "Authenticating";
	std::string PrepareingServices = "PrepareingServices";

	BOOST_DESCRIBE_CLASS(AccountKeys, (),
						 (ForceUpdateTitle, ForceUpdateDesc, StorageFullTitle, StorageFullDescription,
						  StorageFullConfirm, PossibleRewardsStore, PossibleRewardsStoreAfterClaim, NameEmpty,
						  NameNotAllowed, NameExceededLimitation, CollectFull, ResetIn, InsufficientCurrency,
						  NotEnoughCurrency, Go, LoginGuest, LoginTryAgain, GooglePlayGuestLogin, GameCenterGuestLogin,
						  GooglePlayLoginFailed, GameCenterLoginFailed, AccountNotFound, Loading, LoadingLevels,
						  Authenticating, PrepareingServices),
						 (), ())
};

// Entries of "MissionStrings".
struct MissionKeys {
	// The fields of this struct go with this table. Looked up in the one that GameStringsTable
	// names, they would be sought in the wrong place.
	std::string MissionsTable = "MissionStrings";
	std::string TaskDesc_SmackTarget = "TaskDesc_SmackTarget";
	std::string TaskDesc_AtTarget = "TaskDesc_AtTarget";
	std::string TaskDesc_SmackPeople = "TaskDesc_SmackPeople";
	std::string TaskDesc_AtPeople = "TaskDesc_AtPeople";
	std::string TaskDesc_InterruptSelfie = "TaskDesc_InterruptSelfie";
	std::string TaskDesc_Find_Hidden = "TaskDesc_Find_Hidden";
	std::string Obj_Smack = "Obj_Smack";
	std::string Obj_Throw = "Obj_Throw";
	std::string Obj_Use = "Obj_Use";
	std::string Obj_Slip = "Obj_Slip";
	std::string RandomHitTaskDesc = "RandomHitTaskDesc";
	std::string RandomThrowTaskDesc = "RandomThrowTaskDesc";
	// The field ends in "Desc" and its key doesn't, whereas RandomHitTaskChase is the same in
	// both.
	std::string RandomThrowTaskChaseDesc = "RandomThrowTaskChase";
	std::string RandomSlipTask = "RandomSlipTask";
	std::string RandomUseTask = "RandomUseTask";
	std::string RandomInterruptSelfieTask = "RandomInterruptSelfieTask";
	std::string RandomHitTaskChase = "RandomHitTaskChase";
	// The number in the field is the number in the key: Custom_Mission2_Desc holds "CM_2_Desc".
	// Numbers 0 to 3 are written out one by one, so a mission with number 4 needs two more fields,
	// and both in the list below.
	std::string Custom_Mission0_Name = "CM_0_Name";
	std::string Custom_Mission0_Desc = "CM_0_Desc";
	std::string Custom_Mission1_Name = "CM_1_Name";
	std::string Custom_Mission1_Desc = "CM_1_Desc";
	std::string Custom_Mission2_Name = "CM_2_Name";
	std::string Custom_Mission2_Desc = "CM_2_Desc";
	std::string Custom_Mission3_Name = "CM_3_Name";
	std::string Custom_Mission3_Desc = "CM_3_Desc";

	BOOST_DESCRIBE_CLASS(MissionKeys, (),
						 (MissionsTable, TaskDesc_SmackTarget, TaskDesc_AtTarget, TaskDesc_SmackPeople,
						  TaskDesc_AtPeople, TaskDesc_InterruptSelfie, TaskDesc_Find_Hidden, Obj_Smack, Obj_Throw,
						  Obj_Use, Obj_Slip, RandomHitTaskDesc, RandomThrowTaskDesc, RandomThrowTaskChaseDesc,
						  RandomSlipTask, RandomUseTask, RandomInterruptSelfieTask, RandomHitTaskChase,
						  Custom_Mission0_Name, Custom_Mission0_Desc, Custom_Mission1_Name, Custom_Mission1_Desc,
						  Custom_Mission2_Name, Custom_Mission2_Desc, Custom_Mission3_Name, Custom_Mission3_Desc),
						 (), ())
};

// The keys of all texts that code picks: LocalizationKeys::Instance().NetworkError
// The authored table "LocalizationKeys" may give a field another entry.
struct LocalizationKeys : DialogKeys, ScreenKeys, AccountKeys, MissionKeys {
	// Looks for the authored table at each call, so one that comes in later is used from then on.
	// The reference is const: callers read the fields and can't set them.
	static const LocalizationKeys& Instance();

	// Names bases and no members, since the fields come in through the descriptions of the four
	// structs. A fifth struct has to be added both to the inheritance above and to this list.
	BOOST_DESCRIBE_CLASS(LocalizationKeys, (DialogKeys, ScreenKeys, AccountKeys, MissionKeys), (), (), ())
};

}  // namespace game

// Must be declared before code uses the asset kind of this type. Here, each file that includes the
// type has it.
template <>
struct engine::AssetKind<game::LocalizationKeys> : engine::RecordAsset<game::LocalizationKeys> {
	// Names the kind, not the asset: Instance asks for the asset as "LocalizationKeys".
	static constexpr const char* Name = "keys";
};
