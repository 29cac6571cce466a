#include "server/Call.h"

#include <map>

// Runs cloud functions by name.
namespace server {

namespace {

using namespace rules::protocol;

enum class RefusesWith { Record, Error };

// Every function that the game knows. A caller that doesn't look at the record's code must get an error instead.
const std::map<std::string_view, RefusesWith> Known{
	{"HandleMissionRewards", RefusesWith::Error},
	{"MissionAccepted", RefusesWith::Record},
	{"AddEnergy", RefusesWith::Error},
	{"GrantEnergyAd", RefusesWith::Record},
	{"GrantStoreEnergy", RefusesWith::Record},
	{"DeductSkippits", RefusesWith::Record},
	{"GetMissionReward", RefusesWith::Record},
	{"OpenDailyGift", RefusesWith::Record},
	{"RollRecycleLootBox", RefusesWith::Record},
	{"RollInventoryLootBox", RefusesWith::Record},
	{"RollGemsLootBox", RefusesWith::Record},
	{"CheckoutItem", RefusesWith::Error},
	{"BuyItemWithGems", RefusesWith::Error},
	{"GetRotationStore", RefusesWith::Record},
	{"GrantItemShards", RefusesWith::Record},
	{"InitCheckinData", RefusesWith::Record},
	{"ApplyCheckinReward", RefusesWith::Record},
	{"ClaimDailyLogin", RefusesWith::Record},
	{"CreateDailyObjectivesEntries", RefusesWith::Record},
	{"UpdateInitialDailyObjectivesEntries", RefusesWith::Record},
	{"UpdateDailyObjective", RefusesWith::Record},
	{"ClaimDailyObjective", RefusesWith::Record},
	{"ClaimWeeklyProgression", RefusesWith::Record},
	{"ResetWeeklyProgression", RefusesWith::Error},
	{"VideoEditorRoll", RefusesWith::Error},
	{"VideoEditorRelease", RefusesWith::Record},
	{"CreateVideoEditorData", RefusesWith::Record},
	{"UpgradeStudio", RefusesWith::Record},
	{"UpgradeTeam", RefusesWith::Record},
	{"BuyEditor", RefusesWith::Record},
	{"WithdrawGeneration", RefusesWith::Record},
	{"WithdrawGenerationSuper", RefusesWith::Record},
	{"GetGeneration", RefusesWith::Record},
	{"GetStudioSettings", RefusesWith::Record},
	{"GetProfileAvatarUploadUrl", RefusesWith::Record},
	{"ClaimLeaderboardReward", RefusesWith::Record},
	{"InitMeetAndGreetData", RefusesWith::Error},
	{"ClaimMeetAndGreet", RefusesWith::Record},
	{"ClaimTrophyTitles", RefusesWith::Record},
	{"GetPlayerProfileInfo", RefusesWith::Record},
	{"SendFriendRequest", RefusesWith::Record},
	{"AcceptFriendRequest", RefusesWith::Record},
	{"DeclineFriendRequest", RefusesWith::Record},
	{"RemoveFriend", RefusesWith::Record},
	{"GetFriendsList", RefusesWith::Record},
	{"SetPresenceState", RefusesWith::Record},
	{"SendLobbyInvite", RefusesWith::Record},
	{"JoinLobby", RefusesWith::Record},
	{"GetPlayerXpData", RefusesWith::Record},
	{"PlayStreamEnsureShortCode", RefusesWith::Error},
	{"OnPlayerFinishedOnBoarding", RefusesWith::Record},
	{"OnPlayerLoggedOut", RefusesWith::Record},
	{"DeleteAccount", RefusesWith::Record},
	{"TestHelloWorld", RefusesWith::Record},
};

ExecuteFunctionResult Execute(Call& call, const ExecuteFunction& request) {
	const auto known = Known.find(request.functionName);
	if (known == Known.end())
		throw Refusal("There is no function \"" + request.functionName + "\"", ErrorCode::NotFound, 404);
	if (const auto* function = Registry::FindFunction(request.functionName)) {
		engine::Json result = function->handler(call, request.functionParameter);
		return {request.functionName, std::move(result)};
	}
	const std::string message = request.functionName + " is not offered yet";
	if (known->second == RefusesWith::Error) throw Refusal(message, ErrorCode::Unavailable, 501);
	return {request.functionName, engine::Json{{"responseCode", 501}, {"message", message}}};
}
const Serves execute{Execute};

}  // namespace

}  // namespace server
