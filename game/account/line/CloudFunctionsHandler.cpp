/*
 * Calls the backend's functions by name, each wrapper pairing a name with the record it sends and
 * the one it reads. There are two ways: ExecuteFunctionAsync gives a task to await,
 * ExecuteFunction takes callbacks. Both write the request as JSON and pack it into one
 * ExecuteFunction call, the first through PlayFabBridge, the second straight through
 * BackendClient. Either way the reply is unpacked twice, first the envelope and then the
 * function's own result. A refusal that comes with a record counts as an answer here, so the
 * caller must look at its code, as AskBackend does.
 */
#include "game/account/line/CloudFunctionsHandler.h"

#include "engine/base/Log.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabLogin.h"
#include "rules/DailyResults.h"
#include "rules/GrantEnergyRequest.h"
#include "rules/MissionResults.h"
#include "rules/NextAdvertisement.h"
#include "rules/PlayerResults.h"
#include "rules/Requests.h"
#include "rules/StoreResults.h"
#include "rules/StudioResults.h"

namespace game {

using namespace rules;

namespace {

// The whole talk, whatever is asked; nothing where the function gave nothing.
engine::Task<std::optional<engine::Json>> Ask(std::string functionName, engine::Json parameter) {
	// Nothing is sent before the player has signed in. Awaited through AskBackend, the exception
	// ends as a line in the log and the fallback answer. The callback way below has no such check.
	if (!PlayFabLogin::LoggedInPlayer) throw std::logic_error(functionName + " needs a signed-in player");
	const protocol::ExecuteFunction call{functionName, std::move(parameter)};
	const protocol::ExecuteFunctionResult answer = co_await PlayFabBridge::AsyncPlayFabMethod(call);
	co_return answer.functionResult;
}

// Reads the result and hands it on; false when there is none.
using Take = std::function<bool(const engine::Json&)>;

void Ask(const std::string& functionName, engine::Json parameter, const Take& take,
		 const CloudFunctionErrorCallback& onFailed) {
	// Failures of the line and of the reading come together here. A question that BackendClient
	// gives up arrives as status 503, and onFailed gets "The backend can't be reached" and 503.
	// The callback may be left out.
	const auto fail = [onFailed](const protocol::Error& error) {
		PlayFabBridge::PlayFabErrorCallback(error);
		if (onFailed) onFailed(error.message, error.status);
	};
	// Captures copies, because the answer comes on a later frame, when the references passed to
	// this call may be gone.
	const auto succeed = [=](const engine::Json& json) {
		bool taken = false;
		try {
			protocol::ExecuteFunctionResult answer;
			engine::ReadJson(json, answer);
			// An envelope without a result, a result that `take` doesn't accept and text that
			// can't be read all leave this false, and so end in the same 500 below.
			taken = answer.functionResult && take(*answer.functionResult);
		} catch (const engine::JsonError& error) {
			engine::Log::Error("{} answered what can't be read: {}", functionName, error.what());
		}
		if (!taken) fail({500, protocol::ErrorCode::Fault, functionName + " gave no result", ""});
	};
	const protocol::ExecuteFunction call{functionName, std::move(parameter)};
	// The ticket is the one held at the time of asking; after a new sign-in BackendClient puts the
	// new session into the waiting request itself. With an empty ticket the call counts as having
	// no session, and NotSignedIn goes straight to `fail`.
	BackendClient::Get().Send("ExecuteFunction", engine::ToJson(call),
							  PlayFabLogin::GetPlayFabAuthenticationContext().ClientSessionTicket, succeed, fail);
}

}  // namespace

// Defined in this source file and not in the header, so a wrapper for a new function belongs here
// too, where the template can be instantiated for its records.
template <class Result, class Request>
auto CloudFunctionsHandler::ExecuteFunctionAsync(std::string functionName, Request functionParamater)
	-> Answer<Result> {
	// Enumerations travel by name, so renaming a value changes what the backend receives. Whatever
	// a wrapper has cast to int stays a number.
	const auto asked = Ask(std::move(functionName), engine::ToJson(functionParamater, {.enumNames = true}));
	const std::optional<engine::Json> answer = co_await asked;
	std::optional<Result> result;
	// Without a function result the optional stays empty, which the caller must expect beside the
	// exceptions of a failed call.
	if (answer) engine::ReadJson(*answer, result);
	co_return result;
}

template <class Result, class Request>
void CloudFunctionsHandler::ExecuteFunction(std::string functionName, const Request& functionParamater,
											OnSuccess<Result> onSuccess, CloudFunctionErrorCallback onFailed) {
	// Reads the record and tells whether there was one. A missing onSuccess doesn't make it a
	// failure: the record was still taken.
	const auto take = [onSuccess = std::move(onSuccess)](const engine::Json& json) {
		std::optional<Result> result;
		engine::ReadJson(json, result);
		if (result && onSuccess) onSuccess(*result);
		return result.has_value();
	};
	Ask(functionName, engine::ToJson(functionParamater, {.enumNames = true}), take, onFailed);
}

// Missions and energy

void CloudFunctionsHandler::HandleMissionRewards(OnSuccess<MissionResultBase> onSuccess,
												 CloudFunctionErrorCallback onFailed,
												 MissionDifficulty missionDifficulty, bool isDoubleReward) {
	// The leading {} leaves the first part of the record at its defaults, and the fields after it
	// are filled by position. Were they reordered in the record, the wrappers that fill it so
	// would have to follow.
	ExecuteFunction<MissionResultBase>("HandleMissionRewards",
									   MissionRequestsBase{{}, isDoubleReward, missionDifficulty}, std::move(onSuccess),
									   std::move(onFailed));
}

void CloudFunctionsHandler::MissionAccepted(OnSuccess<MissionAcceptedResultBase> onSuccess,
											CloudFunctionErrorCallback onFailed, MissionDifficulty missionDifficulty) {
	// Shares its request with the reward call; accepting never asks for a double reward, hence the
	// false.
	ExecuteFunction<MissionAcceptedResultBase>("MissionAccepted", MissionRequestsBase{{}, false, missionDifficulty},
											   std::move(onSuccess), std::move(onFailed));
}

void CloudFunctionsHandler::AddEnergy(OnSuccess<MissionAcceptedResultBase> onSuccess,
									  CloudFunctionErrorCallback onFailed) {
	ExecuteFunction<MissionAcceptedResultBase>("AddEnergy", RequestsBase{}, std::move(onSuccess), std::move(onFailed));
}

auto CloudFunctionsHandler::GrantEnergyAd(ClaimType claimType, std::optional<std::string> source)
	-> Answer<ResultBase> {
	// Two levels of braces: the inner pair fills the part that a ClaimRequest would have, with the
	// claim type as a number, and the source follows. Without a source the field stays empty.
	return ExecuteFunctionAsync<ResultBase>("GrantEnergyAd",
											GrantEnergyRequest{{{}, static_cast<int>(claimType)}, std::move(source)});
}

auto CloudFunctionsHandler::GrantStoreEnergy() -> Answer<ResultBase> {
	return ExecuteFunctionAsync<ResultBase>("GrantStoreEnergy", RequestsBase{});
}

auto CloudFunctionsHandler::GetNextAdvertisement() -> Answer<NextAdvertisement> {
	return ExecuteFunctionAsync<NextAdvertisement>("GetNextAdvertisement", RequestsBase{});
}

auto CloudFunctionsHandler::DeductSkippits() -> Answer<ResultBase> {
	return ExecuteFunctionAsync<ResultBase>("DeductSkippits", RequestsBase{});
}

auto CloudFunctionsHandler::GetMissionReward() -> Answer<MissionResultBase> {
	// Sends the mission record with its defaults, so no difficulty is chosen here, unlike in
	// HandleMissionRewards.
	return ExecuteFunctionAsync<MissionResultBase>("GetMissionReward", MissionRequestsBase{});
}

// Store and loot boxes

auto CloudFunctionsHandler::OpenDailyGift(ClaimType claimType) -> Answer<DailyGiftResult> {
	// The record holds the claim type as a number, hence the cast. So the backend gets its value
	// and not its name, and the order of ClaimType's values matters.
	return ExecuteFunctionAsync<DailyGiftResult>("OpenDailyGift", ClaimRequest{{}, static_cast<int>(claimType)});
}

auto CloudFunctionsHandler::RollRecycleLootBox(Tier lootboxType) -> Answer<LootBoxRollResult> {
	// The three loot box rolls send the same record and read the same result. The function's name
	// alone tells the backend which kind is meant.
	return ExecuteFunctionAsync<LootBoxRollResult>("RollRecycleLootBox", LootBoxRollRequest{{}, lootboxType});
}

auto CloudFunctionsHandler::RollInventoryLootBox(Tier lootboxType) -> Answer<LootBoxRollResult> {
	return ExecuteFunctionAsync<LootBoxRollResult>("RollInventoryLootBox", LootBoxRollRequest{{}, lootboxType});
}

auto CloudFunctionsHandler::RollGemsLootBox(Tier lootboxType) -> Answer<LootBoxRollResult> {
	return ExecuteFunctionAsync<LootBoxRollResult>("RollGemsLootBox", LootBoxRollRequest{{}, lootboxType});
}

auto CloudFunctionsHandler::CheckoutItem(std::string itemId) -> Answer<StoreItemResult> {
	return ExecuteFunctionAsync<StoreItemResult>("CheckoutItem", StoreRequestBase{{}, std::move(itemId)});
}

auto CloudFunctionsHandler::BuyItemsWithGems(std::string itemId) -> Answer<protocol::Store> {
	// The backend's function has "Item" in the singular, unlike this method. It gives back a Store
	// and not a StoreItemResult as CheckoutItem does.
	return ExecuteFunctionAsync<protocol::Store>("BuyItemWithGems", StoreRequestBase{{}, std::move(itemId)});
}

auto CloudFunctionsHandler::GetRotationStore() -> Answer<RotationStoreResult> {
	return ExecuteFunctionAsync<RotationStoreResult>("GetRotationStore", RequestsBase{});
}

auto CloudFunctionsHandler::GrantItemShards(std::string catalogVersion, std::vector<std::string> itemsId)
	-> Answer<ResultBase> {
	// One catalogue version goes for all the ids in the list.
	return ExecuteFunctionAsync<ResultBase>(
		"GrantItemShards", GrantFullItemShardsRequest{{}, std::move(catalogVersion), std::move(itemsId)});
}

// Check-ins and the login streak

auto CloudFunctionsHandler::InitCheckinData() -> Answer<CheckinRewardResult> {
	return ExecuteFunctionAsync<CheckinRewardResult>("InitCheckinData", RequestsBase{});
}

auto CloudFunctionsHandler::ApplyCheckinReward(int checkPointIndex, ClaimType claimType)
	-> Answer<CheckinRewardResult> {
	// The index comes first among the parameters but last in the record, after the inner part with
	// the claim type.
	return ExecuteFunctionAsync<CheckinRewardResult>(
		"ApplyCheckinReward", CheckinRewardRequest{{{}, static_cast<int>(claimType)}, checkPointIndex});
}

auto CloudFunctionsHandler::ClaimDailyLogin(ClaimType claimType) -> Answer<DailyLoginRewardsResult> {
	return ExecuteFunctionAsync<DailyLoginRewardsResult>("ClaimDailyLogin",
														 ClaimRequest{{}, static_cast<int>(claimType)});
}

// Objectives

auto CloudFunctionsHandler::CreateDailyObjectivesEntries(std::string dailyObjectives)
	-> Answer<DailyObjectiveResultBase> {
	// The objectives travel as one string, which isn't looked into here.
	return ExecuteFunctionAsync<DailyObjectiveResultBase>("CreateDailyObjectivesEntries",
														  DailyObjectiveInitialRequest{{}, std::move(dailyObjectives)});
}

void CloudFunctionsHandler::SetInitialDailyObjectives(OnSuccess<DailyObjectiveResultBase> onSuccess,
													  CloudFunctionErrorCallback onFailed) {
	// Calls the same function as CreateDailyObjectivesEntries, but with the record's defaults in
	// place of a list from the caller.
	ExecuteFunction<DailyObjectiveResultBase>("CreateDailyObjectivesEntries", DailyObjectiveInitialRequest{},
											  std::move(onSuccess), std::move(onFailed));
}

auto CloudFunctionsHandler::UpdateInitialDailyObjectivesEntries(std::string dailyObjectives)
	-> Answer<DailyObjectiveResultBase> {
	return ExecuteFunctionAsync<DailyObjectiveResultBase>("UpdateInitialDailyObjectivesEntries",
														  DailyObjectiveInitialRequest{{}, std::move(dailyObjectives)});
}

void CloudFunctionsHandler::UpdateInitialDailyObjectivesEntries(OnSuccess<DailyObjectiveResultBase> onSuccess,
																CloudFunctionErrorCallback onFailed,
																std::string dailyObjectives) {
	// The callback form of the method above: same function, same record.
	ExecuteFunction<DailyObjectiveResultBase>("UpdateInitialDailyObjectivesEntries",
											  DailyObjectiveInitialRequest{{}, std::move(dailyObjectives)},
											  std::move(onSuccess), std::move(onFailed));
}

auto CloudFunctionsHandler::UpdateDailyObjective(std::string dailyObjectiveId) -> Answer<ResultBase> {
	// The number in the middle is 0 in all three calls that use this record; the objective is
	// named by its id alone.
	return ExecuteFunctionAsync<ResultBase>("UpdateDailyObjective",
											DailyObjectiveUpdateRequest{{}, 0, std::move(dailyObjectiveId)});
}

void CloudFunctionsHandler::UpdateDailyObjectivesEntries(OnSuccess<ResultBase> onSuccess,
														 CloudFunctionErrorCallback onFailed,
														 std::string dailyObjective) {
	// Despite its plural name this updates one objective, through the same function as
	// UpdateDailyObjective.
	ExecuteFunction<ResultBase>("UpdateDailyObjective", DailyObjectiveUpdateRequest{{}, 0, std::move(dailyObjective)},
								std::move(onSuccess), std::move(onFailed));
}

auto CloudFunctionsHandler::ClaimDailyObjective(std::string dailyObjectiveId) -> Answer<ClaimDailyObjectiveResult> {
	// Takes the record of an update, but the result is a type of its own for claims.
	return ExecuteFunctionAsync<ClaimDailyObjectiveResult>(
		"ClaimDailyObjective", DailyObjectiveUpdateRequest{{}, 0, std::move(dailyObjectiveId)});
}

auto CloudFunctionsHandler::ClaimWeeklyProgression(int lootBoxIndex) -> Answer<ResultBase> {
	return ExecuteFunctionAsync<ResultBase>("ClaimWeeklyProgression", WeeklyProgressionClaimRequest{{}, lootBoxIndex});
}

auto CloudFunctionsHandler::ResetWeeklyProgression() -> Answer<WeeklyProgressionData> {
	return ExecuteFunctionAsync<WeeklyProgressionData>("ResetWeeklyProgression", RequestsBase{});
}

// Video editor

auto CloudFunctionsHandler::VideoEditorRoll(std::vector<int> clipsIds) -> Answer<VideoEditorRollResult> {
	return ExecuteFunctionAsync<VideoEditorRollResult>("VideoEditorRoll",
													   VideoEditorRollRequest{{}, std::move(clipsIds)});
}

auto CloudFunctionsHandler::VideoEditorRelease(std::vector<int> clipIds, ClaimType claimType)
	-> Answer<VideoEditorReleaseResult> {
	// The ids come first among the parameters, while the record wants the claim type before them.
	// The list is moved, so it isn't copied on its way into the request.
	return ExecuteFunctionAsync<VideoEditorReleaseResult>(
		"VideoEditorRelease", VideoEditorReleaseRequest{{{}, static_cast<int>(claimType)}, std::move(clipIds)});
}

auto CloudFunctionsHandler::CreateVideoEditorData() -> Answer<VideoEditorInitialClipsResult> {
	return ExecuteFunctionAsync<VideoEditorInitialClipsResult>("CreateVideoEditorData", RequestsBase{});
}

// Studio

auto CloudFunctionsHandler::UpgradeStudio() -> Answer<StudioUpgradeResult> {
	return ExecuteFunctionAsync<StudioUpgradeResult>("UpgradeStudio", RequestsBase{});
}

auto CloudFunctionsHandler::UpgradeTeam() -> Answer<TeamUpgradeResult> {
	return ExecuteFunctionAsync<TeamUpgradeResult>("UpgradeTeam", RequestsBase{});
}

auto CloudFunctionsHandler::BuyEditor() -> Answer<EditorHireResult> {
	return ExecuteFunctionAsync<EditorHireResult>("BuyEditor", RequestsBase{});
}

auto CloudFunctionsHandler::WithdrawGeneration() -> Answer<IdleGenResult> {
	// Sends no claim type. WithdrawGenerationSuper is a function of its own that does, and both
	// read the same kind of result.
	return ExecuteFunctionAsync<IdleGenResult>("WithdrawGeneration", RequestsBase{});
}

auto CloudFunctionsHandler::WithdrawGenerationSuper(ClaimType claimType) -> Answer<IdleGenResult> {
	return ExecuteFunctionAsync<IdleGenResult>("WithdrawGenerationSuper",
											   ClaimRequest{{}, static_cast<int>(claimType)});
}

auto CloudFunctionsHandler::GeIdleGeneration() -> Answer<IdleGenResult> {
	// The backend calls it "GetGeneration". The result has the type of the two withdrawals, so
	// callers can treat all three alike.
	return ExecuteFunctionAsync<IdleGenResult>("GetGeneration", RequestsBase{});
}

auto CloudFunctionsHandler::GetStudioSettings() -> Answer<ResultBaseStudioGSettings> {
	return ExecuteFunctionAsync<ResultBaseStudioGSettings>("GetStudioSettings", RequestsBase{});
}

// Fame

auto CloudFunctionsHandler::GetProfileAvatarUploadUrl() -> Answer<AvatarUploadUrlResult> {
	return ExecuteFunctionAsync<AvatarUploadUrlResult>("GetProfileAvatarUploadUrl", RequestsBase{});
}

auto CloudFunctionsHandler::ClaimLeaderBoardReward() -> Answer<ResultBase> {
	// Written with a small b in "Leaderboard", other than in the method's name. The string is what
	// goes to the backend, so renaming the method must leave it alone.
	return ExecuteFunctionAsync<ResultBase>("ClaimLeaderboardReward", RequestsBase{});
}

auto CloudFunctionsHandler::InitMeetAndGreetData() -> Answer<MeetAndGreetResult> {
	return ExecuteFunctionAsync<MeetAndGreetResult>("InitMeetAndGreetData", RequestsBase{});
}

auto CloudFunctionsHandler::ClaimMeetAndGreet(int scheduledNpcCount, bool isSuccess)
	-> Answer<ClaimMeetAndGreetResult> {
	// The record takes the outcome as a number: a count of 3 and a success go out as 3 and 1, a
	// failure as 3 and 0.
	return ExecuteFunctionAsync<ClaimMeetAndGreetResult>(
		"ClaimMeetAndGreet", ClaimMeetAndGreetRequest{{}, scheduledNpcCount, isSuccess ? 1 : 0});
}

auto CloudFunctionsHandler::ClaimTrophyTitles() -> Answer<ClaimTrophyTitleResult> {
	return ExecuteFunctionAsync<ClaimTrophyTitleResult>("ClaimTrophyTitles", RequestsBase{});
}

// Friends and lobbies

auto CloudFunctionsHandler::GetPlayerProfileInfo(std::string playFabId) -> Answer<PlayerMiniProfileResult> {
	return ExecuteFunctionAsync<PlayerMiniProfileResult>("GetPlayerProfileInfo",
														 PlayerPlayFabIdRequest{{}, std::move(playFabId)});
}

void CloudFunctionsHandler::GetPlayerProfileInfo(OnSuccess<PlayerMiniProfileResult> onSuccess,
												 CloudFunctionErrorCallback onFailed, std::string playfabId) {
	// Asks the same function as the form above, for callers that don't await. The result is handed
	// to onSuccess only when there is one; otherwise onFailed hears of it.
	ExecuteFunction<PlayerMiniProfileResult>("GetPlayerProfileInfo", PlayerPlayFabIdRequest{{}, std::move(playfabId)},
											 std::move(onSuccess), std::move(onFailed));
}

auto CloudFunctionsHandler::SendFriendRequest(std::string playFabId) -> Answer<ResultBase> {
	// This and the three calls after it send the same record, an id alone. What happens to the
	// friendship hangs on the function's name.
	return ExecuteFunctionAsync<ResultBase>("SendFriendRequest", PlayerPlayFabIdRequest{{}, std::move(playFabId)});
}

auto CloudFunctionsHandler::AcceptFriendRequest(std::string playFabId) -> Answer<ResultBase> {
	return ExecuteFunctionAsync<ResultBase>("AcceptFriendRequest", PlayerPlayFabIdRequest{{}, std::move(playFabId)});
}

auto CloudFunctionsHandler::DeclineFriendRequest(std::string playFabId) -> Answer<ResultBase> {
	return ExecuteFunctionAsync<ResultBase>("DeclineFriendRequest", PlayerPlayFabIdRequest{{}, std::move(playFabId)});
}

auto CloudFunctionsHandler::RemoveFriend(std::string playFabId) -> Answer<ResultBase> {
	return ExecuteFunctionAsync<ResultBase>("RemoveFriend", PlayerPlayFabIdRequest{{}, std::move(playFabId)});
}

auto CloudFunctionsHandler::GetFriendsList() -> Answer<FriendsMiniProfileResult> {
	return ExecuteFunctionAsync<FriendsMiniProfileResult>("GetFriendsList", RequestsBase{});
}

void CloudFunctionsHandler::SetPresenceState(OnSuccess<ResultBase> onSuccess, CloudFunctionErrorCallback onFailed,
											 int presenceState) {
	// The state goes as the plain number the caller gives; no enumeration checks it on the way.
	ExecuteFunction<ResultBase>("SetPresenceState", PresenceChangeRequest{{}, presenceState}, std::move(onSuccess),
								std::move(onFailed));
}

auto CloudFunctionsHandler::SendLobbyInvite(const PrivateLobbyInviteRequest& req) -> Answer<ResultBase> {
	// Built anew instead of passing `req` on, so that the first part goes out with its defaults,
	// whatever the caller's record held there. A field added to the record must be added here as
	// well.
	return ExecuteFunctionAsync<ResultBase>(
		"SendLobbyInvite", PrivateLobbyInviteRequest{{}, req.hostId, req.invitedPlayerId, req.lobbyId, req.playerName});
}

auto CloudFunctionsHandler::JoinLobby(const PrivateLobbyInviteRequest& req) -> Answer<ResultBase> {
	// The same record as for the invitation, but the player's name is left out even when `req` has
	// one.
	return ExecuteFunctionAsync<ResultBase>(
		"JoinLobby", PrivateLobbyInviteRequest{{}, req.hostId, req.invitedPlayerId, req.lobbyId, std::nullopt});
}

// The account

auto CloudFunctionsHandler::GetPlayerData() -> Answer<PlayerDataResultBase> {
	// The function's name speaks of Xp, though the method and its result speak of the player's
	// data. The callback form below uses the same one.
	return ExecuteFunctionAsync<PlayerDataResultBase>("GetPlayerXpData", RequestsBase{});
}

void CloudFunctionsHandler::GetPlayerData(OnSuccess<PlayerDataResultBase> onSuccess,
										  CloudFunctionErrorCallback onFailed) {
	ExecuteFunction<PlayerDataResultBase>("GetPlayerXpData", RequestsBase{}, std::move(onSuccess), std::move(onFailed));
}

auto CloudFunctionsHandler::PlayStreamEnsureShortCode() -> Answer<PlayerTitleResult> {
	return ExecuteFunctionAsync<PlayerTitleResult>("PlayStreamEnsureShortCode", RequestsBase{});
}

auto CloudFunctionsHandler::OnPlayerFinishedOnBoarding() -> Answer<ResultBase> {
	return ExecuteFunctionAsync<ResultBase>("OnPlayerFinishedOnBoarding", RequestsBase{});
}

auto CloudFunctionsHandler::OnLoggedOut() -> Answer<PlayerDataResultBase> {
	// Reads the answer as player data, while the callback form below reads the same function's
	// answer as a plain ResultBase. A change of that function's result has to suit both.
	return ExecuteFunctionAsync<PlayerDataResultBase>("OnPlayerLoggedOut", RequestsBase{});
}

void CloudFunctionsHandler::OnLoggedOut(OnSuccess<ResultBase> onSuccess, CloudFunctionErrorCallback onFailed) {
	ExecuteFunction<ResultBase>("OnPlayerLoggedOut", RequestsBase{}, std::move(onSuccess), std::move(onFailed));
}

auto CloudFunctionsHandler::DeleteAccount() -> Answer<ResultBase> {
	return ExecuteFunctionAsync<ResultBase>("DeleteAccount", RequestsBase{});
}

auto CloudFunctionsHandler::TestHelloWorld() -> Answer<ResultBase> {
	// With a default request and a plain result, this and the form below go the two ways through
	// the handler with nothing of their own added.
	return ExecuteFunctionAsync<ResultBase>("TestHelloWorld", RequestsBase{});
}

void CloudFunctionsHandler::TestHelloWorld(OnSuccess<ResultBase> onSuccess, CloudFunctionErrorCallback onFailed) {
	ExecuteFunction<ResultBase>("TestHelloWorld", RequestsBase{}, std::move(onSuccess), std::move(onFailed));
}

}  // namespace game
