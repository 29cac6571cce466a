/*
 * Declares the calls with which features ask the backend to act, in two styles. A call that
 * returns an Answer is awaited and hands back an optional record; one that returns void leaves
 * nothing to await, so its outcome comes through the two functions passed in. The private
 * templates carry a function's name and its request for either style. The result types are only
 * declared here, which is enough to name them in signatures, but reading a record or calling
 * Succeeded needs the full type.
 */
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "rules/Awards.h"
#include "rules/Missions.h"

namespace rules {
struct AvatarUploadUrlResult;
struct CheckinRewardResult;
struct ClaimDailyObjectiveResult;
struct ClaimMeetAndGreetResult;
struct ClaimTrophyTitleResult;
struct DailyGiftResult;
struct DailyLoginRewardsResult;
struct DailyObjectiveResultBase;
struct EditorHireResult;
struct FriendsMiniProfileResult;
struct IdleGenResult;
struct LootBoxRollResult;
struct MeetAndGreetResult;
struct MissionAcceptedResultBase;
struct MissionResultBase;
struct NextAdvertisement;
struct PlayerDataResultBase;
struct PlayerMiniProfileResult;
struct PlayerTitleResult;
struct PrivateLobbyInviteRequest;
struct ResultBase;
struct ResultBaseStudioGSettings;
struct RotationStoreResult;
struct StoreItemResult;
struct StudioUpgradeResult;
struct TeamUpgradeResult;
struct VideoEditorInitialClipsResult;
struct VideoEditorReleaseResult;
struct VideoEditorRollResult;
struct WeeklyProgressionData;
namespace protocol {
struct Store;
}
}  // namespace rules

namespace game {

// The message is the backend's, the code an HTTP status.
using CloudFunctionErrorCallback = std::function<void(const std::string& errorMsg, int errorCode)>;

// Everything that the backend decides: one operation for each of its functions. Include rules/Results.h to read them.
//   const auto result = co_await CloudFunctionsHandler::UpgradeStudio();
//   if (CloudFunctionsHandler::Succeeded(result)) ...
// A refusal is an ordinary answer with another code than 200, and its message says why. A task gives nothing when the
// function gave no record, and throws PlayFabException or TimeoutError when the call failed. What changes the account
// is settled first, however long that takes: see Deeds.
class CloudFunctionsHandler {
public:
	// Awaiting unwraps the task alone. The optional inside must still be tested before a field is
	// read, because an empty one means that there was no record, which is not the same as a
	// refusal.
	template <class Result>
	using Answer = engine::Task<std::optional<Result>>;
	// A std::function knows nothing of the objects it captures, so a callback that holds a screen
	// must make sure itself that the screen still lives when the answer comes. It gets the bare
	// record, while Succeeded takes an optional: compare the code directly here.
	template <class Result>
	using OnSuccess = std::function<void(const Result&)>;

	// There is a record and its code is 200.
	template <class Result>
	static bool Succeeded(const std::optional<Result>& result) {
		// Records spell their code in two ways, and the compiler picks the one that the type has;
		// a type with neither doesn't compile. The optional is tested first, so an empty one gives
		// false without being read. A record with 200 gives true, one with 403 false.
		if constexpr (requires { result->responseCode; })
			return result && result->responseCode == 200;
		else
			return result && result->ResponseCode == 200;
	}

	// --- missions and energy
	static void HandleMissionRewards(OnSuccess<rules::MissionResultBase> onSuccess, CloudFunctionErrorCallback onFailed,
									 rules::MissionDifficulty missionDifficulty, bool isDoubleReward);
	static void MissionAccepted(OnSuccess<rules::MissionAcceptedResultBase> onSuccess,
								CloudFunctionErrorCallback onFailed, rules::MissionDifficulty missionDifficulty);
	// Answers with the same kind of record as MissionAccepted, so one success function can serve
	// both.
	static void AddEnergy(OnSuccess<rules::MissionAcceptedResultBase> onSuccess, CloudFunctionErrorCallback onFailed);
	// Without a source the optional stays empty, which is not the same as passing an empty string.
	static Answer<rules::ResultBase> GrantEnergyAd(rules::ClaimType claimType, std::optional<std::string> source = {});
	static Answer<rules::ResultBase> GrantStoreEnergy();
	static Answer<rules::NextAdvertisement> GetNextAdvertisement();
	static Answer<rules::ResultBase> DeductSkippits();
	static Answer<rules::MissionResultBase> GetMissionReward();

	// --- store and loot boxes
	static Answer<rules::DailyGiftResult> OpenDailyGift(rules::ClaimType claimType);
	// The three rolls take a tier and answer with the same kind of record, so one reader can serve
	// them all. Which of them is meant is decided by the call, not by an argument.
	static Answer<rules::LootBoxRollResult> RollRecycleLootBox(rules::Tier lootboxType);
	static Answer<rules::LootBoxRollResult> RollInventoryLootBox(rules::Tier lootboxType);
	static Answer<rules::LootBoxRollResult> RollGemsLootBox(rules::Tier lootboxType);
	static Answer<rules::StoreItemResult> CheckoutItem(std::string itemId);
	static Answer<rules::protocol::Store> BuyItemsWithGems(std::string itemId);
	static Answer<rules::RotationStoreResult> GetRotationStore();
	static Answer<rules::ResultBase> GrantItemShards(std::string catalogVersion, std::vector<std::string> itemsId);

	// --- check-ins and the login streak
	static Answer<rules::CheckinRewardResult> InitCheckinData();
	static Answer<rules::CheckinRewardResult> ApplyCheckinReward(int checkPointIndex, rules::ClaimType claimType);
	static Answer<rules::DailyLoginRewardsResult> ClaimDailyLogin(rules::ClaimType claimType);

	// --- objectives; they travel as the JSON text of one DailyObjectiveData or of the whole list
	static Answer<rules::DailyObjectiveResultBase> CreateDailyObjectivesEntries(std::string dailyObjectives);
	// Takes no objectives from the caller, unlike the calls beside it that are given JSON text.
	static void SetInitialDailyObjectives(OnSuccess<rules::DailyObjectiveResultBase> onSuccess,
										  CloudFunctionErrorCallback onFailed);
	static Answer<rules::DailyObjectiveResultBase> UpdateInitialDailyObjectivesEntries(std::string dailyObjectives);
	// The arguments choose the overload: a lone string gives a task to await, two functions before
	// the string give the callback style.
	static void UpdateInitialDailyObjectivesEntries(OnSuccess<rules::DailyObjectiveResultBase> onSuccess,
													CloudFunctionErrorCallback onFailed, std::string dailyObjectives);
	// Takes an id, while UpdateDailyObjectivesEntries takes JSON text. Both are plain strings, so
	// the compiler won't notice when one is passed for the other.
	static Answer<rules::ResultBase> UpdateDailyObjective(std::string dailyObjectiveId);
	static void UpdateDailyObjectivesEntries(OnSuccess<rules::ResultBase> onSuccess,
											 CloudFunctionErrorCallback onFailed, std::string dailyObjective);
	static Answer<rules::ClaimDailyObjectiveResult> ClaimDailyObjective(std::string dailyObjectiveId);
	static Answer<rules::ResultBase> ClaimWeeklyProgression(int lootBoxIndex);
	static Answer<rules::WeeklyProgressionData> ResetWeeklyProgression();

	// --- video editor; clips are positions in the stored list
	static Answer<rules::VideoEditorRollResult> VideoEditorRoll(std::vector<int> clipsIds);
	// A position names a clip only as long as the list keeps its order. If the clip at position 2
	// is taken out, the one that was at 5 is found at 4, so don't keep positions across a change
	// of the list.
	static Answer<rules::VideoEditorReleaseResult> VideoEditorRelease(std::vector<int> clipIds,
																	  rules::ClaimType claimType);
	static Answer<rules::VideoEditorInitialClipsResult> CreateVideoEditorData();

	// --- studio
	static Answer<rules::StudioUpgradeResult> UpgradeStudio();
	static Answer<rules::TeamUpgradeResult> UpgradeTeam();
	static Answer<rules::EditorHireResult> BuyEditor();
	static Answer<rules::IdleGenResult> WithdrawGeneration();
	static Answer<rules::IdleGenResult> WithdrawGenerationSuper(rules::ClaimType claimType);
	// Shares its record type with both withdrawals, so the type alone doesn't tell which of the
	// calls an answer belongs to.
	static Answer<rules::IdleGenResult> GeIdleGeneration();
	static Answer<rules::ResultBaseStudioGSettings> GetStudioSettings();

	// --- fame
	static Answer<rules::AvatarUploadUrlResult> GetProfileAvatarUploadUrl();
	static Answer<rules::ResultBase> ClaimLeaderBoardReward();
	static Answer<rules::MeetAndGreetResult> InitMeetAndGreetData();
	static Answer<rules::ClaimMeetAndGreetResult> ClaimMeetAndGreet(int scheduledNpcCount, bool isSuccess);
	static Answer<rules::ClaimTrophyTitleResult> ClaimTrophyTitles();

	// --- friends and lobbies; `playFabId` is the other player
	static Answer<rules::PlayerMiniProfileResult> GetPlayerProfileInfo(std::string playFabId);
	static void GetPlayerProfileInfo(OnSuccess<rules::PlayerMiniProfileResult> onSuccess,
									 CloudFunctionErrorCallback onFailed, std::string playfabId);
	static Answer<rules::ResultBase> SendFriendRequest(std::string playFabId);
	static Answer<rules::ResultBase> AcceptFriendRequest(std::string playFabId);
	static Answer<rules::ResultBase> DeclineFriendRequest(std::string playFabId);
	static Answer<rules::ResultBase> RemoveFriend(std::string playFabId);
	static Answer<rules::FriendsMiniProfileResult> GetFriendsList();
	// The state is a plain int, so the compiler checks neither its range nor its meaning. There is
	// no overload to await.
	static void SetPresenceState(OnSuccess<rules::ResultBase> onSuccess, CloudFunctionErrorCallback onFailed,
								 int presenceState);
	static Answer<rules::ResultBase> SendLobbyInvite(const rules::PrivateLobbyInviteRequest& req);
	static Answer<rules::ResultBase> JoinLobby(const rules::PrivateLobbyInviteRequest& req);  // without the name

	// --- the account
	static Answer<rules::PlayerDataResultBase> GetPlayerData();
	static void GetPlayerData(OnSuccess<rules::PlayerDataResultBase> onSuccess, CloudFunctionErrorCallback onFailed);
	static Answer<rules::PlayerTitleResult> PlayStreamEnsureShortCode();
	static Answer<rules::ResultBase> OnPlayerFinishedOnBoarding();
	static Answer<rules::PlayerDataResultBase> OnLoggedOut();
	// Not an exact twin of the task above: this one hands over a ResultBase, the task a
	// PlayerDataResultBase. Code that needs the player's data from the answer has to await the
	// other.
	static void OnLoggedOut(OnSuccess<rules::ResultBase> onSuccess, CloudFunctionErrorCallback onFailed);
	static Answer<rules::ResultBase> DeleteAccount();
	static Answer<rules::ResultBase> TestHelloWorld();
	static void TestHelloWorld(OnSuccess<rules::ResultBase> onSuccess, CloudFunctionErrorCallback onFailed);

private:
	// Result stands first because it can't be deduced from the arguments: a caller names it and
	// lets Request follow from what is passed. Name and request come by value, so that the task
	// can own them while it waits and doesn't depend on the caller's objects.
	template <class Result, class Request>
	static Answer<Result> ExecuteFunctionAsync(std::string functionName, Request functionParamater);
	// Name Result here too: a lambda is not yet a std::function, so nothing can be deduced from
	// it.
	template <class Result, class Request>
	static void ExecuteFunction(std::string functionName, const Request& functionParamater, OnSuccess<Result> onSuccess,
								CloudFunctionErrorCallback onFailed);
};

}  // namespace game
